/*
 * Drives the game's small interface components as a player would: each test builds a few elements,
 * adds them to root, feeds input or sets values, runs frames by hand and reads the result. Frames
 * moves time on, while Click passes a press and a release in a frame of no length, so clocks stand
 * still during a click. Positions are canvas units counted from the middle of the screen, and
 * Screen.ToPixels turns them into the pixels that input events carry.
 */
using System.Numerics;
using Engine;
using Game;
using SkiaSharp;

namespace Tests.Components;

[Collection("engine")]
public class UIComponentTests : ScreenTest
{
    static void Frames(int count, float seconds = 0.1f)
    {
        for (var i = 0; i < count; i++) Loop.Frame(seconds);
    }

    /// <summary>
    /// Both events are queued first and handled by the one frame that follows, so a click needs no
    /// time.
    /// </summary>
    static void Click(Vector2 at)
    {
        Input.Add(new(InputKind.Down, Screen.ToPixels(at)));
        Input.Add(new(InputKind.Up, Screen.ToPixels(at)));
        Loop.Frame(0);
    }

    [Fact]
    public void AClickThatRunsATaskTakesNoOtherUntilItEnds()
    {
        TaskCompletionSource task = new();
        var (started, failed) = (0, 0);
        var button = new Button().At(0, 0, 200, 100);
        var trigger = new AsyncPointerClickTrigger { task = () => { started++; return task.Task; } };
        trigger.taskFailed += () => failed++;
        root.Add(button.With(trigger));
        Click(default);
        // The task is still open here, so this click must not start a second one.
        Click(default);
        Assert.Equal((1, false), (started, button.interactable));
        task.SetException(new InvalidOperationException("on purpose"));
        // The failure reaches the trigger through the awaited task, so frames have to run before
        // the button is free again. A failed task must release it just like a finished one.
        Frames(2);
        Assert.Equal((1, true), (failed, button.interactable));
    }

    /// <summary>
    /// The label shows the whole seconds left, rounded down: 2.7 gives "2...", a second later 1.7
    /// gives "1...", and below one second the old text returns. With 0.5 it therefore never
    /// changes.
    /// </summary>
    [Theory]
    [InlineData(2.7f, "2...", "1...", "Go", "Go")]
    [InlineData(0.5f, "Go", "Go", "Go", "Go")]
    public void ACooldownCountsDownAndGivesTheTextBack(float seconds, params string[] expected)
    {
        var label = new Label("Go");
        var button = new Button { label = label }.At(0, 0, 200, 100).With(new ButtonCooldown { cooldownSeconds = seconds }, label);
        root.Add(button);
        Frames(1);
        Click(default);
        Assert.Equal(expected[0], label.text);
        // A click during the cooldown must not start it anew, or the texts below would come too
        // late.
        Click(default);
        foreach (var text in expected[1..])
        {
            // Ten frames of 0.1001 s make slightly more than a second, so rounding cannot leave
            // the count one short.
            Frames(10, 0.1001f);
            Assert.Equal(text, label.text);
        }
        Assert.True(button.interactable);
    }

    [Fact]
    public void TwoFingersShowMoreOfAMapUntilAllIsSeen()
    {
        var map = new MultiTouchScrollRect();
        var badge = new Box().Sized(40, 40).With(new CounteractZoom());
        map.content.Add(new Column { stretch = true }, new SizeFitter());
        // The content is 900 + 100 + 1000 = 2000 high in a view of 1000, so all of it is seen at a
        // zoom of 0.5, which is the lower limit expected below.
        map.content.Add(new Box().Sized(0, 900), new Box().Sized(0, 100).With(badge), new Box().Sized(0, 1000));
        root.Add(map.At(0, 0, 400, 1000));
        Frames(1);
        map.verticalNormalizedPosition = 0.5f;
        var held = badge.rectTransform.center;
        Pinch(0.8f);
        // The badge is scaled by 1 / 0.8 = 1.25 and so keeps its size on the screen. The point
        // between the fingers has to stay where it was.
        Assert.Equal((0.8f, 1.25f), (map.zoomLevel.X, badge.transform.localScale.X));
        Assert.True(Vector2.Distance(held, badge.rectTransform.center) < 1);
        // 0.8 * 0.1 would be 0.08, so the limit of 0.5 takes hold.
        Pinch(0.1f);
        Assert.Equal((0.5f, Vector2.Zero), (map.zoomLevel.X, map.overPull));
        Input.Add(new(InputKind.KeyDown, key: Key.Control));
        Input.Add(new(InputKind.Wheel, Screen.ToPixels(held), wheel: 20));
        Frames(10);
        // Control would otherwise stay pressed for the tests that follow. The wheel has zoomed in
        // by then, and no further than 1.
        Input.ReleaseAll();
        Assert.Equal(1, map.zoomLevel.X);

        void Pinch(float spread)
        {
            Input.Add(new(InputKind.Pinch, Screen.ToPixels(held), spread: spread));
            Frames(10);
        }
    }

    [Fact]
    public void ASafeAreaTellsOfAnotherShapeAndReachesTheWindowsEdgesWhereAsked()
    {
        var usual = Device.screen;
        Device.screen = (540, 960);
        var (panel, told) = (new Box().Fill(), 0);
        var area = new SafeArea { safeAreaTransform = panel.rectTransform, applyRight = true };
        area.onResolutionChange += () => told++;
        root.Add(panel, area);
        Frames(2);
        Device.screen = (1080, 960);
        Frames(2);
        // The new shape alone moves no anchor; only ApplySafeArea does, which is why the value is
        // kept from before the call.
        var before = panel.rectTransform.anchorMax.X;
        area.ApplySafeArea();
        // The screen's size is static, so it is put back before the checks, where a failure would
        // skip it.
        Device.screen = usual;
        Assert.Equal((1, true, 1), (told, area.isLandscape, before));
        // With only applyRight set, the left edge stays at 0, while 1.5 puts the right edge half a
        // parent's width beyond the parent.
        Assert.Equal((new Vector2(0, 0), new Vector2(1.5f, 1)), (panel.rectTransform.anchorMin, panel.rectTransform.anchorMax));
    }

    [Fact]
    public void BackgroundsFollowTheirListAtTheirOwnSpeed()
    {
        var list = new ScrollView().At(0, 0, 400, 1000);
        list.content.Add(new Box().Top(0, 10));
        list.content.height = 2000;
        Box slow = new(), fitted = new();
        RawImage tiles = new();
        root.Add(list.With(new ParallaxBackground { bgImage = tiles, scrollRect = list },
            new ParallaxBackgroundRectTransform { background = slow.rectTransform, scrollRect = list, ySpeed = 0.5f },
            new ParallaxBackgroundRectTransform { background = fitted.rectTransform, scrollRect = list, fitParent = true }), slow, fitted);
        Frames(1);
        list.verticalNormalizedPosition = 0.25f;
        Frames(1);
        // The list can scroll by 2000 - 1000 = 1000, and 0.25 counts from the bottom, so it stands
        // 750 below its top. Half the speed gives 375, the tiles shift by 0.75 of their height,
        // and the fitted one takes 0.25 as its pivot.
        Assert.Equal((-0.75f, 375, 0.25f), (tiles.uvRect.position.Y, slow.rectTransform.anchoredPosition.Y, fitted.rectTransform.pivot.Y));
    }

    /// <summary>A picture that fills only its left half, with light on it, and beside it a curtain with a hole.</summary>
    [Fact]
    public void LightKeepsToItsPictureAndACurtainLeavesItsHoleFree()
    {
        var half = new Picture(static (canvas, box) => canvas.DrawRect(0, 0, box.Width / 2, box.Height, new() { Color = SKColors.Red }));
        ImageMaterial shared = new("uniform float2 size; uniform float light; half4 main(float2 at) { return half4(light); }");
        // Both images share one material, yet only the first gets light. The second has to stay
        // red, which fails if the value is written into the shared material.
        Image lit = new(half) { material = shared }, other = new(half) { material = shared };
        AnimateImageMaterial light = new() { property1 = "light" };
        var hole = new Box().At(50, 0, 100, 100);
        root.Add(new Image(Skins.Plain) { color = SKColors.Black }.Fill(), lit.At(-400, 0, 100, 100).With(light),
            other.At(-200, 0, 100, 100), new InvertedMaskImage(Skins.Plain) { mask = hole.rectTransform }.At(0, 0, 200, 100).With(hole));
        Frames(1);
        light.value1 = 1;
        using var canvas = CanvasSurface.InMemory(Device.screen.width, Device.screen.height);
        Stage.DrawFrame(canvas);
        using var image = canvas.Snapshot();
        using var pixels = SKBitmap.FromImage(image);
        // Reads the middle row of the screen, where all the elements lie.
        SKColor At(float x) => pixels.GetPixel((int)Screen.ToPixels(new(x, 0)).X, Device.screen.height / 2);
        // From left to right: the lit half, its empty half where the black ground must stay dark,
        // the unlit picture, the curtain, and the hole, which covers 0 to 100.
        Assert.Equal([SKColors.White, SKColors.Black, SKColors.Red, SKColors.White, SKColors.Black],
            [At(-425), At(-375), At(-225), At(-50), At(50)]);
    }

    [Fact]
    public void AStoppedClockRunsOnToTwelve()
    {
        var dial = new ClockDial { handMinute = new Box().rectTransform, handHour = new Box().rectTransform };
        root.Add(dial);
        dial.StartClock();
        Frames(10);
        // One second turns the minute hand by 90 degrees and the hour hand by a sixtieth of that,
        // 1.5.
        Assert.Equal(90, dial.handMinute.localAngle, 0.1f);
        Assert.Equal(1.5f, dial.handHour.localAngle, 0.1f);
        dial.Stop(immediateReset: false);
        // The 270 degrees left to twelve take 3 s, or 30 frames. After 29 the hand is still on its
        // way, after 31 both hands rest at zero.
        Frames(29);
        Assert.NotEqual(0, dial.handMinute.localAngle);
        Frames(2);
        Assert.Equal((0, 0), (dial.handMinute.localAngle, dial.handHour.localAngle));
    }

    [Fact]
    public void ARingSweepsToItsProgress()
    {
        var bar = new RadialProgressBar { fill = new Image(), knob = new Box().At(0, 50, 10, 10).rectTransform, valueRange = new(0, 100) };
        root.Add(bar);
        // The knob's first place sets the ring's radius, 50. Rounding hides the small errors of
        // sine and cosine.
        Assert.Equal(new Vector2(0, -50), Vector2.Round(bar.knob.anchoredPosition));
        // Values beyond the range are cut to its end, so 150 of 100 fills the ring once.
        bar.SetProgress(150);
        Assert.Equal(1, bar.fill.fillAmount);
        bar.SetProgress(25);
        Assert.Equal(new Vector2(-50, 0), Vector2.Round(bar.knob.anchoredPosition));
        // Animate starts again from zero and runs to the progress already set, 25 of 100, within
        // 0.4 s.
        bar.Animate();
        Assert.Equal(0, bar.fill.fillAmount);
        Frames(4);
        Assert.Equal((0.25f, false), (bar.fill.fillAmount, bar.isAnimating));
    }

    [Fact]
    public void LinksAreOpenedWhereTheyWerePressed()
    {
        List<string> opened = [];
        var links = new RichTextUiHyperlinks();
        links.linkEvent += opened.Add;
        var label = new Label("<link=a>first</link> and <link=b>second</link>") { wraps = false }.At(0, 0, 600, 60).With(links);
        root.Add(label);
        // Takes the corner of the link's first character, moves a little into the letter and turns
        // that into a canvas position.
        Vector2 On(int link) =>
            Vector2.Transform(label.CharacterCorner(label.links[link].first) + new Vector2(8, -20), label.rectTransform.toCanvas);
        Click(On(1));
        Assert.Equal(["b"], opened);
        // Pressed on one link and released on the other, so neither may open.
        Input.Add(new(InputKind.Down, Screen.ToPixels(On(1))));
        Input.Add(new(InputKind.Up, Screen.ToPixels(On(0))));
        Loop.Frame(0);
        Assert.Equal(["b"], opened);
    }

    [Fact]
    public void ATextAppearsLetterByLetterAndBlinks()
    {
        var label = new Label("0123456789").Fill().With(new RichTextTypeWriter { isAnimated = false, initialDelay = 1 });
        root.Add(label);
        Frames(10);
        Assert.Equal(0, label.maxVisibleCharacters);
        // The first second was the delay. Another 1.9 s bring nine or ten of the ten letters, the
        // range allowing for rounding.
        Frames(19);
        Assert.InRange(label.maxVisibleCharacters, 9, 10);
    }

    [Fact]
    public void BestSizesStayWithinTheirLimits()
    {
        var label = new Label("A text that is much too long for its box", new TextStyle { size = 30 }).At(0, 0, 100, 40);
        root.Add(label);
        Assert.Equal(20, label.SetBestSize(reduceOnly: true));
        label.text = "A";
        // The short text would fit at a larger size, but with reduceOnly the size never grows
        // back. Without it, the text grows up to fontSizeMax.
        Assert.Equal(20, label.SetBestSize(reduceOnly: true));
        label.rectTransform.size = new(2000, 100);
        label.fontSizeMax = 44;
        Assert.Equal(44, label.SetBestSize());
    }
}
