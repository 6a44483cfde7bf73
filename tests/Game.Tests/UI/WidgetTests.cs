/*
 * Checks single widgets by adding them to the root, running frames and reading what they then
 * show. A frame stands for a sixtieth of a second, so Frames(60) plays one second of an animation
 * without waiting for it.
 */
using Engine;
using Game;
using GameCoreEngine;

namespace Tests.UI;

[Collection("engine")]
public class WidgetTests : ScreenTest
{
    static void Frames(int count)
    {
        for (var i = 0; i < count; i++) Loop.Frame(1 / 60f);
    }

    /// <summary>
    /// From 0 to 23 in five steps each step is 23 / 5 = 4, rounded down, and the last one jumps
    /// from 16 to 23. A distance shorter than the step count, such as 10 to 7, goes by ones.
    /// Without a distance nothing changes and the callback is not called.
    /// </summary>
    [Theory]
    [InlineData(0, 23, 5, "4 8 12 16 23"), InlineData(10, 7, 5, "9 8 7"), InlineData(100, 101, 5, "101")]
    [InlineData(0, 23, 1, "23"), InlineData(5, 5, 5, "")]
    public void ANumberCountsInAFewSteps(int from, int to, int steps, string expected)
    {
        var (seen, ends) = (new List<string>(), 0);
        var number = new ChangingNumber { maxChanges = steps };
        root.Add(number);
        number.SetNumber(from);
        number.ChangeNumber(to, _ => ends++);
        for (var i = 0; i < 60; i++)
        {
            Frames(1);
            // A text is noted only when it differs from the last one noted, or from the start
            // while there is none, so frames without a change leave no trace.
            if (number.text != (seen.LastOrDefault() ?? from.ToString())) seen.Add(number.text);
        }
        Assert.Equal((expected, from == to ? 0 : 1), (string.Join(' ', seen), ends));
    }

    [Fact]
    public void ANumberThatGetsANewTargetOnItsWayEndsThere()
    {
        var number = new ChangingNumber();
        root.Add(number);
        number.ChangeNumber(1000);
        Frames(20);
        // The new count has to replace the running one, or a later step toward 1000 would
        // overwrite the 10.
        number.ChangeNumber(10);
        Frames(60);
        Assert.Equal(("10", 10), (number.text, number.number));
    }

    [Fact]
    public void ACountdownTellsItsEndOnce()
    {
        var ends = 0;
        var timer = new TimerUI();
        root.Add(timer);
        // The three countdowns share one counter, so the single call expected below holds for all
        // of them together, including the one that is replaced before its end.
        timer.CountdownForDuration(0, TimeFormat.String, () => ends++);
        Assert.False(timer.isRunning);
        timer.CountdownToTargetTime(ServerTime.UtcNow.AddMinutes(91), TimeFormat.Decimal, () => ends++);
        Frames(2);
        Assert.True(timer.isRunning);
        // Some time has passed since the target was set, so only hours and minutes are compared:
        // 91 minutes have become 1:30 and some seconds.
        Assert.StartsWith("1:30:", timer.timeText.text);
        // This is one day after the Unix epoch, long past, so the timer stops.
        timer.CountdownToUnixTimestamp(86400, TimeFormat.String, () => ends++);
        Frames(2);
        Assert.Equal((false, 1), (timer.isRunning, ends));
    }

    [Fact]
    public void TextsOfAGroupGetTheSmallestSize()
    {
        Label[] texts = [.. new[] { 40, 36, 44, 20 }.Select(size => new Label("word", new() { size = size }))];
        // The inactive text would be the smallest with 20, but it is neither counted nor changed,
        // so the others meet at 36.
        texts[3].active = false;
        root.Add(texts);
        root.Add(new TextBestSizeGroup { texts = [.. texts] });
        Frames(1);
        Assert.Equal([36, 36, 36, 20], texts.Select(text => text.fontSize));
    }

    [Fact]
    public void IconsOfARewardAreUsedAgain()
    {
        // Up to 6 there is one icon for each unit; then the number grows slowly: 20 still gives 6,
        // 21 to 100 give 7, and 101 gives 10.
        Assert.Equal([1, 5, 6, 6, 7, 7, 10], new[] { 1, 5, 6, 20, 21, 100, 101 }.Select(RewardAnimator.CountOf));
        var animator = Template.Make<RewardAnimator>();
        root.Add(animator);
        var reward = new Transaction(gold: 100, gems: 3);
        for (var round = 0; round < 2; round++)
        {
            animator.Animate(reward, Screen.pixels / 2);
            Frames(150);
            var icons = animator.sceneObject.FindAll<RewardSubItem>(inactive: true);
            // 100 gold give 7 icons and 3 gems give 3, together 10. The second round still finds
            // 10, so it took the free ones instead of making more.
            Assert.Equal((10, true), (icons.Count, icons.TrueForAll(icon => icon.isFree && !icon.active)));
        }
    }

    /// <summary>
    /// The last direction decides, not the distance: pulled 200 and moved back 20, the finger is
    /// still 180 away, yet the menu closes. With no way back the third move stays in place and does
    /// not undo the opening.
    /// </summary>
    [Theory]
    [InlineData(200, 0, true), InlineData(200, -20, false)]
    public void TheQuickMenuGoesWhereTheFingerWentLast(float pull, float back, bool opens)
    {
        var (menu, touches, handle) = (Template.Make<QuickMenu>(), new Group(), new Button().At(0, -800, 100, 100));
        menu.Add(touches);
        handle.Add(new QuickMenuDragging { quickMenu = menu, quickMenuCanvasGroup = touches });
        root.Add(menu, handle);
        Frames(1);
        var at = Screen.ToPixels(handle.rectTransform.center);
        Input.Add(new(InputKind.Down, at));
        foreach (var way in new[] { pull / 2, pull, pull + back })
        {
            // Input works in pixels, so the way is multiplied by the screen's scale.
            Input.Add(new(InputKind.Move, at + new System.Numerics.Vector2(0, way * Screen.scale)));
            Frames(1);
        }
        Input.Add(new(InputKind.Up, at + new System.Numerics.Vector2(0, (pull + back) * Screen.scale)));
        Frames(60);
        // The group takes touches again at the end, whether the menu opened or not.
        Assert.Equal((opens, opens, true), (menu.showingOrShown, menu.active, touches.takesTouches));
    }
}
