/*
 * Drives text fields and drop-down lists the way a user would and checks what they hold and
 * report. Type, Press and Click queue input and then run one frame of 0.02 seconds, in which the
 * queued events take effect, so an assertion can follow the call directly. Positions are canvas
 * units from the middle of the canvas, turned into pixels before they are queued. Widgets must be
 * added to root before input can reach them.
 */
using System.Numerics;
using Engine;
using SkiaSharp;

namespace Tests.Interface;


[Collection("engine")]
public class FieldTests : ScreenTest
{
    /// <summary>
    /// Goes by runes, not chars, so a sign outside the basic plane arrives as one code instead of
    /// two surrogate halves. The whole text lands within a single frame.
    /// </summary>
    static void Type(string text)
    {
        foreach (var rune in text.EnumerateRunes()) Input.Add(new(InputKind.Text, code: rune.Value));
        Loop.Frame(0.02f);
    }

    /// <summary>
    /// Keys go down in the given order and come up in reverse, so in Press(Key.Control, Key.A)
    /// Control is still held when A goes down. Modifiers must therefore be named first.
    /// </summary>
    static void Press(params Key[] keys)
    {
        foreach (var key in keys) Input.Add(new(InputKind.KeyDown, key: key));
        foreach (var key in keys.Reverse()) Input.Add(new(InputKind.KeyUp, key: key));
        Loop.Frame(0.02f);
    }

    static void Click(Vector2 at)
    {
        Input.Add(new(InputKind.Down, Screen.ToPixels(at)));
        Input.Add(new(InputKind.Up, Screen.ToPixels(at)));
        Loop.Frame(0.02f);
    }

    [Fact]
    public void WritingSelectingAndTheClipboard()
    {
        var field = new InputField { characterLimit = 12 }.At(0, 0, 600, 92);
        root.Add(field);
        List<string> heard = [];
        field.changed += heard.Add;
        field.editEnded += text => heard.Add($"end {text}");
        Click(default);
        Type("Ada 🚴🏽");
        // The cyclist and its skin tone are two runes but one visible sign, and a single Backspace
        // has to take both.
        Press(Key.Backspace);
        Assert.Equal("Ada ", field.text);
        // The zero-width space is dropped, and the limit of 12 cuts the rest: "Ada " is 4, "<b>"
        // is 3, which leaves room for the 5 of "Lovel". The tag stays as plain text.
        Type("<b>Love\u200Blace");
        Assert.Equal("Ada <b>Lovel", field.text);
        Press(Key.Control, Key.A);
        Press(Key.Control, Key.X);
        Assert.Equal(("", "Ada <b>Lovel"), (field.text, Device.clipboard));
        Press(Key.Control, Key.V);
        // Left puts the caret before the final "l", and Shift with Home selects the 11 characters
        // ahead of it, so "x" replaces those and leaves "xl".
        Press(Key.Left);
        Press(Key.Shift, Key.Home);
        Type("x");
        Assert.Equal("xl", field.text);
        Press(Key.Control, Key.Z);
        Assert.Equal("Ada <b>Lovel", field.text);
        // The field reaches only 46 units above its middle, so this click lands outside it and
        // ends the editing.
        Click(new(0, 500));
        Assert.Equal("end Ada <b>Lovel", heard[^1]);
    }

    [Fact]
    public void WhoeverIsRefusedWritesOn()
    {
        var field = new InputField().At(0, 0, 600, 92);
        root.Add(field);
        // The handler asks for focus again while Enter is still being dealt with. That request has
        // to outlast the submit, or "Ada" would go nowhere.
        field.submitted += _ => field.Focus();
        field.Focus();
        Press(Key.Enter);
        Type("Ada");
        Assert.Equal("Ada", field.text);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheEndOfALongTextIsSeen(bool multiline)
    {
        var field = new InputField { isMultiline = multiline }.At(0, 0, 600, 140);
        root.Add(field);
        // 1600 characters are far more than the field can show, so unless it scrolls to its end,
        // little beyond the caret might be drawn there.
        field.text = string.Concat(Enumerable.Repeat("Bicycle ", 200));
        field.Focus();
        using var surface = CanvasSurface.InMemory(1080, 1920);
        Loop.Frame(0.02f);
        surface.Clear(SKColors.Transparent);
        Stage.DrawFrame(surface);
        using var image = surface.Snapshot();
        using var pixels = SKBitmap.FromImage(image);
        // More than the caret.
        Assert.True(pixels.Pixels.Count(static pixel => pixel.Alpha > 0) > 1000);
    }

    [Fact]
    public void TheBackKeyLeavesAFieldOrAListFirst()
    {
        // Counts how often Escape gets past the widgets. The first press only takes focus from the
        // field or closes the list, and the next one reaches Keyboard.back.
        var back = 0;
        void Back() => back++;
        Keyboard.back += Back;
        var field = new InputField().At(0, 0, 600, 92);
        root.Add(field);
        field.Focus();
        Press(Key.Escape);
        Assert.Equal((false, 0), (field.isFocused, back));
        Press(Key.Escape);
        Assert.Equal(1, back);
        var list = new DropDown().At(0, 600, 400, 90);
        list.SetOptions([new("Chile"), new("Norway")]);
        root.Add(list);
        list.Show();
        Press(Key.Escape);
        Assert.Equal((false, 1), (list.isOpen, back));
        Press(Key.Escape);
        Assert.Equal(2, back);
        // Keyboard.back is static and would go on calling this handler in later tests.
        Keyboard.back -= Back;
    }

    [Fact]
    public void ADropDownOpensAtItsChoiceAndTakesAnother()
    {
        var dropDown = new DropDown { value = 0 }.At(0, 600, 400, 90);
        dropDown.SetOptions(Enumerable.Range(0, 250).Select(i => new DropDownOption($"Country {i}")));
        dropDown.SetWithoutNotify(200);
        root.Add(dropDown);
        List<int> heard = [];
        dropDown.changed += heard.Add;
        Click(new(0, 600));
        var lines = root.sceneObject.FindAll<Label>();
        // Only rows near the current choice exist as labels, not all 250. "Country 198" can be
        // found because the list opens around 200.
        Assert.True(lines.Count < 20);
        var wanted = lines.Find(l => l.text == "Country 198")!;
        Click(wanted.rectTransform.center);
        Assert.Equal([198], heard);
        Assert.False(dropDown.isOpen);
        Click(new(0, 600));
        // A click beside the open list closes it without a choice, so heard stays as it was.
        Click(new(0, 900));
        Assert.False(dropDown.isOpen);
        Assert.Equal([198], heard);

        Click(new(0, 600));
        // Typing ignores case and jumps to "Country 12" without filtering the list: Down then
        // leads to 13, not to 120, the next option that matches.
        Type("country 12");
        Press(Key.Down);
        Press(Key.Enter);
        Assert.Equal([198, 13], heard);
        Assert.False(dropDown.isOpen);
    }

    [Fact]
    public void InAWideWindowAClickBesideTheCanvasClosesAList()
    {
        var usual = Device.screen;
        Device.screen = (1280, 720);
        try
        {
            var dropDown = new DropDown().At(0, 0, 400, 90);
            dropDown.SetOptions([new("Chile"), new("Norway")]);
            root.Add(dropDown);
            Click(default);
            Assert.True(dropDown.isOpen);
            // The canvas reaches 540 units to either side of its middle, so -1600 is well beside
            // it. The list must still hear this click.
            Click(new(-1600, 0));
            Assert.False(dropDown.isOpen);
        }
        finally
        {
            // Device.screen is static, so it is put back even when an assertion fails, or later
            // tests would run in the wide window.
            Device.screen = usual;
        }
    }
}
