/*
 * Checks how a push button fits its label and when it answers clicks. Add puts a button of 300 by
 * 116 on the screen and runs a frame, because the label's size and text layout are read right
 * afterwards. Its buttons share the clicks counter.
 */
using Engine;
using Game;

namespace Tests.Kit;

using Kit = Game.Kit;

[Collection("engine")]
public class ButtonTests : ScreenTest
{
    int clicks;

    PushButton Add(string text, string? icon = null)
    {
        var button = Kit.Button(text, () => clicks++, icon: icon).At(0, 0, 300, 116);
        root.Add(button);
        Loop.Frame(0.02f);
        return button;
    }

    [Theory]
    [InlineData("Go", null)]
    [InlineData("Simulate every race", null)]
    [InlineData("A label that nobody would have thought of in English", null)]
    [InlineData("Simulate every race", "simulate")]
    public void TextStaysInsideWhateverItsLength(string text, string? icon)
    {
        var label = Add(text, icon).label!;
        var bounds = label.laidOut.bounds;
        // The lower limit catches text that was not laid out at all; the upper one allows one unit
        // of rounding.
        Assert.InRange(bounds.Width, 1, label.rectTransform.size.X + 1);
        Assert.InRange(bounds.Height, 1, label.rectTransform.size.Y + 1);
        Assert.InRange(label.rectTransform.size.X, 1, 300);
    }

    [Fact]
    public void TextIsArrangedForTheSizeThatAButtonHasNow()
    {
        var button = new PushButton { text = "Free" };
        // The first layout happens at size zero. After resizing, the label must match that of a
        // button that had the full size from the start.
        root.Add(button.Sized(0, 0));
        Loop.Frame(0.02f);
        button.Sized(300, 116);
        Loop.Frame(0.02f);
        Assert.Equal(Add("Free").label!.rectTransform.size, button.label!.rectTransform.size);
    }

    [Fact]
    public void AGreyedButtonStillAnswersAndADisabledOneDoesNot()
    {
        var button = Add("Upgrade");
        button.greyed = true;
        button.Click();
        Assert.Equal(1, clicks);
        button.interactable = false;
        button.Click();
        Assert.Equal(1, clicks);
    }
}
