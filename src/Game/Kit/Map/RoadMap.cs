using SkiaSharp;

namespace Game;

/// <summary>
/// The country behind a road map's stones, with the road that leads from one to the next. It grows upwards from its lower edge,
/// however high its box is; each strip of it is drawn once.
/// </summary>
public sealed class RoadMap(MapLandscape landscape) : Graphic
{
    /// <summary>Strips reach into each other, because their edges seldom fall on whole pixels.</summary>
    const float Strip = 240, Overlap = 4;
    readonly List<Picture> strips = [];
    readonly HashSet<int> painted = [];
    MapPainter painter = new(landscape, [], [], 0);
    (float left, float right)? known;

    /// <summary>How far the country goes on at both sides of its box.</summary>
    (float left, float right) seen => known ?? (Screen.sideMargin, Screen.sideMargin);

    /// <summary>Where the road goes, from its start on, in canvas units from the lower left corner with y up.</summary>
    public void Lay(params ReadOnlySpan<Vector2> stops) => Lay(stops, [], null);

    /// <param name="stops">Where the road goes.</param>
    /// <param name="taken">Where boards and words stand, in the coordinates of the road: there grows nothing.</param>
    /// <param name="seen">
    /// How far the country goes on at both sides of its box: by default, to the edges of the window around a canvas in its middle.
    /// </param>
    public void Lay(ReadOnlySpan<Vector2> stops, Vector2[] taken, (float left, float right)? seen)
    {
        known = seen;
        painter = new(landscape, stops, taken, seen?.right ?? 0);
        strips.Clear();
        painted.Clear();
    }

    /// <summary>One strip a frame is painted before it comes into sight, so that scrolling never waits for several.</summary>
    protected override void Draw(CanvasSurface surface, SKRect box)
    {
        var (left, right) = seen;
        var hasPaintedAhead = false;
        for (var i = 0; i * Strip < box.Height; i++)
        {
            var part = new SKRect(-left, box.Bottom - (i + 1) * Strip, box.Right + right, box.Bottom - i * Strip);
            if (surface.skia.QuickReject(part))
            {
                if (hasPaintedAhead || painted.Contains(i) || surface.skia.QuickReject(SKRect.Inflate(part, 0, 2 * Strip))) continue;
                hasPaintedAhead = true;
            }
            painted.Add(i);
            while (strips.Count <= i) strips.Add(MakeStrip(strips.Count));
            surface.Draw(strips[i], part, color, grey);
        }
    }

    Picture MakeStrip(int number)
    {
        var painter = this.painter;
        return new((canvas, size) =>
        {
            // The painter's (0, 0) is the lower left corner of the map; what is further up lies at negative y.
            var left = seen.left;
            canvas.Translate(left, (number + 1) * Strip);
            painter.Paint(canvas, -left - Overlap, size.Width - left + Overlap, number * Strip - Overlap, (number + 1) * Strip + Overlap);
        }) { bleed = Overlap };
    }
}
