using SkiaSharp;

namespace Game;

/// <summary>
/// The face of the game over the valley: its name, and three who have won already, or five in a wide window. The loading screen shows
/// it too, so that one goes over into the other.
/// </summary>
sealed class SplashPicture : Widget
{
    /// <summary>The riders stand on the lower edge; whatever comes there lifts them.</summary>
    public readonly Widget riders;
    readonly double madeAt = Time.unscaledTime;
    bool? isWide;

    public SplashPicture()
    {
        var (clouds, rays) = (new Backdrop(SplashArt.Clouds) { takesTouches = false }, Picture(SplashArt.Rays));
        riders = new Box { name = "Riders" };
        PlaceRiders();
        Add(clouds.Top(0, 900, -80, -80), rays.At(0, 500, 1700, 1700), Logo().At(0, 480, 1080, 330), riders.Bottom(0, 640),
            Motion.Turn(rays, 60), Drift(clouds));
    }

    /// <summary>For how many seconds the picture has been seen.</summary>
    public double seconds => Time.unscaledTime - madeAt;

    protected override void OnFrame() => PlaceRiders();

    /// <summary>They take the room that there is, at first and whenever the window gets another shape.</summary>
    void PlaceRiders()
    {
        if (isWide == Spread.isWindowWide) return;
        isWide = Spread.isWindowWide;
        foreach (var old in riders.sceneObject.children.ToArray()) old.Destroy();
        if (isWide == true)
            riders.Add(Winner("JerseyDot", -1180, -60, 600, 0.7f), Winner("JerseyWhite", 1180, -60, 600, 0.3f),
                Winner("JerseyGreen", -630, -50, 700, 0.5f), Winner("JerseyRed", 630, -50, 700, 0.9f));
        else riders.Add(Winner("JerseyGreen", -320, 26, 560, 0.5f), Winner("JerseyRed", 330, 10, 560, 0.9f));
        riders.Add(Winner("JerseyYellow", 0, -40, isWide == true ? 840 : 760, 0));
    }

    /// <summary>The game's name under its wheel, 1080 by 330.</summary>
    public static Widget Logo()
    {
        var (wheel, band) = (Picture(Icons.GetRimmed("wheel")),
            new ResultBand("TARNWHEEL", Look.Navy with { face = Palette.Ink }) { takesTouches = false });
        band.titleText.style = Lettering.Display.Sized(150).Outlined(Look.Blue.lip);
        band.titleText.Fill(140, -26, 140, 16);
        return new Box { name = "Logo" }.With(wheel.At(0, 150, 330, 330), band.Fill(-140, 190, -140, 0), Motion.Turn(wheel, 6));
    }

    /// <summary>Draws the picture once in small, unseen: the first time costs as much as a hundred others.</summary>
    internal static void Rehearse()
    {
        using var unseen = CanvasSurface.InMemory(135, 240);
        unseen.Begin(0.125f);
        foreach (var picture in new[] { SplashArt.Valley, SplashArt.Clouds, SplashArt.Rays, Winners.Get("JerseyYellow"),
            Icons.GetRimmed("wheel"), Skins.RewardBand(Palette.Ink) })
            unseen.Draw(picture, SKRect.Create(1080, 1920));
        unseen.End();
    }

    static Image Picture(Picture picture) => new(picture) { takesTouches = false };

    static Image Winner(string jersey, float x, float y, float width, float delay)
    {
        var rider = Picture(Winners.Get(jersey)).At(x, y, width, width * Winners.Height / Winners.Width, 0.5f, 0);
        rider.Add(Hop(rider, delay));
        return rider;
    }

    /// <summary>The riders hop for joy.</summary>
    static ScalarTween Hop(Widget widget, float delay) => new()
    {
        playOnEnable = true, clock = Clock.Real, apply = t => widget.shift = new(0, 26 * t),
        curve = new(new(0, 0), new(delay + 0.01f, 0), new(delay + 0.18f, 1), new(delay + 0.36f, 0), new(1.6f, 0)),
    };

    static ScalarTween Drift(Widget widget) => new()
    {
        playOnEnable = true, clock = Clock.Real, apply = t => widget.shift = new(-60 * t, 0),
        curve = new(new(0, 0), new(30, 1), new(60, 0)),
    };
}
