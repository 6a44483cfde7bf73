/*
 * Shows a drawn film in a frame with round corners and starts it again whenever it ends. The
 * player makes the picture and the image fetches it through a function. The film keeps no state
 * between frames: Paint works out everything from the time, so its movements must fit the length
 * for the loop to close without a jump.
 */
using static Game.Shape;

namespace Game;

/// <summary>A short film about what else there is to do, over and over.</summary>
public sealed class CrossPromoBanner : Widget
{
    /// <summary>
    /// The same 16:9 as the film's 640 by 360, so filling the frame doesn't distort it.
    /// </summary>
    public const float Width = 704, Height = 396;

    public readonly FilmPlayer videoPlayer = new() { film = new DiscoveriesFilm() };
    public readonly RawImage videoTarget = new() { name = "Film", takesTouches = false };

    public CrossPromoBanner()
    {
        videoTarget.source = () => videoPlayer.picture;
        Add(videoPlayer, new Mask { radius = 24 }, videoTarget.Fill());
        videoPlayer.errorReceived += static (player, message) =>
        {
            Log.Error($"CrossPromoBanner video error: {message}");
            // After an error the film is stopped and not started again from here.
            player.Stop();
        };
        videoPlayer.endReached += static player => player.Play();
    }

    protected override void OnStarted() => videoPlayer.Play();
}

/// <summary>Three things hop out of a box, look around, and hop back.</summary>
sealed class DiscoveriesFilm() : DrawnFilm(Wide, High)
{
    const int Wide = 640, High = 360;
    /// <summary>
    /// Seconds. The first thing leaves at 0.5 and the last is back at 3.9 + 2 * 0.25 + 0.6 = 5.0,
    /// before the film ends at 5.6.
    /// </summary>
    const float Begin = 0.5f, Between = 0.25f, Jump = 0.6f, Home = 3.9f;
    static readonly (string icon, uint color)[] things = [("club", 0x1F8BEA), ("eventToken", 0x36B83C), ("seasonPass", 0x8246EA)];

    public override float length => 5.6f;

    protected override void Paint()
    {
        pen.Blend(Box(0, 0, Wide, High), 0xBC90FF, 0x8246EA);
        // Twelve rays, 30 degrees apart, make half a turn per film; 180 degrees is six gaps, so
        // the last frame meets the first.
        for (var ray = 0; ray < 12; ray++)
            pen.Placed(Wide / 2, 250, 1, static p => p.Fill("M0 0L-60 -520H60z", Pen.White, 0.13f), ray * 30 + time * 360 / length / 2);
        // Drawn before the box, which thus covers them as they come and go.
        for (var i = 0; i < things.Length; i++) DrawThing(i);
        // One hop in the first 0.3 of every 1.4 seconds; four such beats fill the film exactly.
        var bounce = MathF.Sin(MathF.PI * Math.Clamp(time % 1.4f / 0.3f, 0, 1));
        pen.Placed(Wide / 2 - 80, 184 - 14 * bounce, 2.5f, IconDrawings.Find("gift") ?? IconDrawings.Missing);
    }

    void DrawThing(int number)
    {
        const float Tile = 104;
        var (icon, color) = things[number];
        // 0 is in the box, 1 fully out. For number 1 it is 0.5 at 1.05 s on the way out, and again
        // at 4.45 s on the way home.
        var there = Math.Clamp((time - Begin - number * Between) / Jump, 0, 1) - Math.Clamp((time - Home - number * Between) / Jump, 0, 1);
        if (there <= 0) return;
        var way = Extensions.SmoothStep(0, 1, there);
        var x = Wide / 2 + (number - 1) * 200 * way;
        // The sine of the way bends the path into a hop and is zero at both ends; at rest the
        // things float around 105, at x 120, 320 and 520.
        var y = 250 - 145 * way - 50 * MathF.Sin(MathF.PI * way) + 5 * MathF.Sin(time * 4 + number * 2);
        pen.Placed(x, y, 0.3f + 0.9f * way, p =>
        {
            p.Flat(Box(-Tile / 2, -Tile / 2, Tile, Tile, 24), color, 5);
            p.Placed(-40, -40, 1.25f, IconDrawings.Find(icon) ?? IconDrawings.Missing);
        }, 8 * MathF.Sin(time * 2.5f + number));
    }
}
