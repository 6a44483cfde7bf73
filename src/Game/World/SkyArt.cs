/*
 * Paints a sky picture from back to front: a gradient, clouds, three ranges of land from far to
 * near, then mist over their feet. All drawing methods work in a space of 2048 by 1280 with the
 * horizon at Level, and Paint scales that down by half. Rise gives the height of a range above
 * Level, and both the ranges and the snow on them are traced from it, so they fit each other. The
 * picture repeats sideways, so whatever crosses the left or right edge has to match up with the
 * other side.
 */
using SkiaSharp;

namespace Game;

/// <summary>
/// The value picks a formula in Rise. Roofs also makes PaintRange draw steps instead of slopes, and
/// Peaks adds snow to the two farther ranges.
/// </summary>
public enum Horizon { Hills, Peaks, Sea, Roofs }

/// <summary>Colours of a sky from the upper edge down, its three hazy ranges from far to near, and what they are.</summary>
public sealed record SkyLook(Rgb top, Rgb middle, Rgb low, Rgb far, Rgb between, Rgb near, Horizon horizon = Horizon.Hills, int seed = 11)
{
    public static readonly SkyLook Summer = new(0x2A86E2, 0x62B6F3, 0xD6EEF9, 0xA9CFE8, 0x93C3D6, 0x86BFA8);
}

/// <summary>A quarter of the horizon that repeats: 52 degrees up at its upper edge, 6 down at its lower one.</summary>
static class SkyArt
{
    const int Width = 2048, Height = 1280;
    /// <summary>
    /// The row of the horizon: 1280 * 52 / 58 is about 1147.6, which leaves some 132 px for the 6
    /// degrees below it.
    /// </summary>
    const float Level = Height * 52f / 58;

    public static WorldTexture Paint(SkyLook look) => WorldTexture.Paint(Width / 2, Height / 2, canvas =>
    {
        canvas.Scale(0.5f);
        using (var air = Gradient(0, Level, [Brush.Color(look.top), Brush.Color(look.middle), Brush.Color(look.low)], [0.15f, 0.66f, 1]))
            canvas.DrawRect(0, 0, Width, Height, air);
        // The seed shapes the clouds alone; the ranges follow from the horizon and their number.
        // The same look therefore gives the same clouds each time.
        PaintClouds(canvas, new(look.seed));
        PaintRange(canvas, look, 0);
        PaintRange(canvas, look, 1);
        PaintRange(canvas, look, 2);
        // Drawn last so that it veils the feet of all three ranges. It thickens over the 60 px
        // above Level, and the clamped gradient keeps its full 170 below.
        using var mist = Gradient(Level - 60, Level, [Brush.Color(look.low, 0), Brush.Color(look.low, 170)], [0, 1]);
        canvas.DrawRect(0, Level - 60, Width, Height, mist);
    }, repeats: true, mipmaps: false, whitePatch: false);

    static SKPaint Gradient(float from, float to, SKColor[] colors, float[] stops) => new()
    {
        IsDither = true,
        Shader = SKShader.CreateLinearGradient(new(0, from), new(0, to), colors, stops, SKShaderTileMode.Clamp),
    };

    static void PaintClouds(SKCanvas canvas, Random random)
    {
        ReadOnlySpan<(float x, float y, float width)> clouds =
        [
            (210, 640, 300), (560, 760, 240), (860, 560, 380), (1240, 700, 280), (1560, 600, 340), (1900, 730, 260), (400, 430, 300),
                (1050, 340, 360),
            (1720, 380, 300), (90, 250, 260), (700, 180, 300), (1400, 160, 280), (330, 905, 190), (760, 930, 220), (1090, 890, 200),
                (1470, 930, 230),
            (1800, 900, 190), (60, 950, 170),
        ];
        // All clouds draw from one Random in turn, so a change to the width or place of one in the
        // list reshapes those after it. Clouds with their foot below row 850, close to the
        // horizon, are fainter.
        foreach (var (x, y, width) in clouds) PaintCloud(canvas, x, y, width, random, y > 850 ? (byte)175 : (byte)250);
    }

    /// <summary>Circles that stand on one line, so its ends are round, in three tones from light to shade.</summary>
    static void PaintCloud(SKCanvas canvas, float x, float foot, float width, Random random, byte opacity)
    {
        // A wider cloud gets more circles, not just larger ones: a width of 300 gives 5 + 5 = 10.
        var count = 5 + (int)(width / 55);
        var circles = new List<(float x, float y, float radius)>();
        for (var i = 0; i < count; i++)
        {
            // The circle's place from the left end to the right, within -1 and 1: for ten circles
            // from -0.9 to 0.9 in steps of 0.2. Radii shrink towards both ends, and each centre
            // lies one radius above the foot, so that every circle touches it.
            var at = (i + 0.5f) / count * 2 - 1;
            var radius = width * (0.055f + 0.085f * MathF.Sqrt(MathF.Max(0.05f, 1 - at * at))) * (0.85f + 0.4f * random.NextSingle());
            circles.Add((x + at * width * 0.46f, foot - radius, radius));
        }
        for (var i = 0; i < count; i++)
        {
            var at = (i + 0.5f) / count * 2 - 1;
            // The second row heaps up the middle only: of ten places the six from -0.5 to 0.5
            // remain. These go behind the first row in the list, and PaintTones relies on the
            // list's first and last entry.
            if (MathF.Abs(at) > 0.62f) continue;
            circles.Add((x + at * width * 0.40f, foot - width * (0.16f + 0.10f * (1 - at * at) * (0.6f + 0.8f * random.NextSingle())),
                width * (0.07f + 0.07f * random.NextSingle())));
        }
        foreach (var shift in (ReadOnlySpan<int>)[-Width, 0, Width])
        {
            // A cloud over an edge is drawn again one width away. With x 1900 and width 260 it
            // reaches 2160, so the copy shifted by -2048 supplies the rest at the left. The
            // circles are rolled before this loop, so the copies are alike.
            if (x + shift + width < 0 || x + shift - width > Width) continue;
            PaintTones(canvas, circles, shift, new(x - width, foot - width, x + width, foot + 4), opacity);
        }
    }

    static void PaintTones(SKCanvas canvas, List<(float x, float y, float radius)> circles, float shift, SKRect area, byte opacity)
    {
        using var layer = new SKPaint { Color = SKColors.White.WithAlpha(opacity) };
        canvas.Save();
        canvas.Translate(shift, 0);
        // The cloud is built opaque in a layer and faded as a whole. With the opacity on each
        // circle, overlaps would show.
        canvas.SaveLayer(area, layer);
        using var outline = new SKPathBuilder();
        foreach (var (x, y, radius) in circles) outline.AddCircle(x, y, radius);
        // Closes the notches between the circles along the foot. The area ends 4 px below the foot
        // and is two cloud widths wide, so this box is 0.12 of the cloud's width high.
        outline.AddRect(new(circles[0].x, area.Bottom - 4 - area.Width * 0.06f, circles[^1].x, area.Bottom - 4));
        using var path = outline.Detach();
        canvas.ClipPath(path, SKClipOperation.Intersect, true);
        using var paint = Brush.Fill(0xB4D3EE);
        canvas.DrawRect(area, paint);
        // The clip is filled with shade first, then covered by two lighter sets of circles, each
        // moved further up. For a radius of 50 they move 11 px up, then 7 left and 21 up, so shade
        // stays along the underside. The clip stops them at the outline.
        foreach (var (tone, aside, above) in new[] { (0xD3E7F7, 0f, 0.22f), (0xFFFFFF, 0.14f, 0.42f) })
        {
            paint.Color = Brush.Color(tone);
            foreach (var (x, y, radius) in circles) canvas.DrawCircle(x - aside * radius, y - above * radius, radius, paint);
        }
        canvas.Restore();
        canvas.Restore();
    }

    static void PaintRange(SKCanvas canvas, SkyLook look, int range)
    {
        using var paint = Brush.Fill(range == 0 ? look.far : range == 1 ? look.between : look.near);
        using var outline = new SKPathBuilder();
        outline.MoveTo(0, Height);
        var step = look.horizon == Horizon.Roofs ? 32 : 8;
        for (var x = 0; x <= Width; x += step)
        {
            var y = Level - Rise(look.horizon, range, MathF.Tau * x / Width);
            outline.LineTo(x, y);
            // A level line to the next step makes a flat roof, and the following point then adds
            // an upright wall.
            if (look.horizon == Horizon.Roofs) outline.LineTo(x + step, y);
        }
        outline.LineTo(Width, Height);
        outline.Close();
        using var path = outline.Detach();
        canvas.DrawPath(path, paint);
        if (look.horizon == Horizon.Peaks && range < 2) PaintSnow(canvas, look, range);
    }

    /// <summary>
    /// Height in pixels above Level, where turn runs from 0 to a full circle across the picture.
    /// Both ends must give fitting heights, as they meet when the picture repeats.
    /// </summary>
    static float Rise(Horizon horizon, int range, float turn)
    {
        float phase = range * 1.7f, height = range == 0 ? 92 : range == 1 ? 64 : 36;
        switch (horizon)
        {
            case Horizon.Sea:
                // An island or two, then open water.
                return range switch
                {
                    0 => MathF.Max(0, 46 * MathF.Sin(turn * 2 + 1) - 18),
                    1 => MathF.Max(0, 30 * MathF.Sin(turn * 3 + 4) - 16),
                    _ => 1
                };
            case Horizon.Peaks:
                var ridge = 1 - MathF.Abs(MathF.Sin(turn * 2.5f + phase)) * 0.6f - MathF.Abs(MathF.Sin(turn * 6.5f + phase * 2)) * 0.25f
                    - MathF.Abs(MathF.Sin(turn * 17 + phase)) * 0.08f;
                // Whole turns only, or the seam would show a step.
                var seam = MathF.Min(1, MathF.Min(turn, MathF.Tau - turn) * 3);
                // seam falls to 0 within a third of a radian, about 109 px, of either edge. Both
                // edges thus end at 0.35 of the scale: 92 * 2.5 * 0.35 = 80.5 for the far range.
                return height * (range == 2 ? 1 : 2.5f) * (0.35f + 0.65f * MathF.Max(0, ridge) * seam);
            case Horizon.Roofs:
                // Floor holds the height for a tenth of a radian, about 33 px, close to the 32 px
                // step in PaintRange. The sine scatters the heights between 0.45 and 1 without a
                // Random.
                return height * (0.45f + 0.55f * MathF.Abs(MathF.Sin(MathF.Floor(turn * 10) * 12.9898f + phase * 7)));
            default:
                // The factors of turn are whole numbers, so the waves end as they began.
                var wave = 0.5f + 0.24f * MathF.Sin(turn * 3 + phase) + 0.16f * MathF.Sin(turn * 7 + phase * 2);
                return height * (wave + (range == 0 ? 0.10f * MathF.Abs(MathF.Sin(turn * 11 + 1)) : 0.05f * MathF.Sin(turn * 13)));
        }
    }

    static void PaintSnow(SKCanvas canvas, SkyLook look, int range)
    {
        using var snow = Brush.Fill(range == 0 ? 0xF4FAFF : 0xE6F2FC, 235);
        using var outline = new SKPathBuilder();
        var line = range == 0 ? 118 : 96;
        outline.MoveTo(0, Level - line);
        // The upper edge follows the ridge where it is above the snow line and the line itself
        // elsewhere.
        for (var x = 0; x <= Width; x += 8) outline.LineTo(x, Level - MathF.Max(line, Rise(look.horizon, range, MathF.Tau * x / Width)));
        for (var x = Width; x >= 0; x -= 24)
        {
            var top = Rise(look.horizon, range, MathF.Tau * x / Width);
            // The way back is the ragged lower edge, 0 and 14 px above the line in turn, but no
            // higher than the ridge. For a line of 118, a ridge at 150 has its snow end at 118 or
            // 132. Where the ridge is below the line both edges coincide and nothing is filled.
            outline.LineTo(x, Level - MathF.Min(MathF.Max(line, top), line + (x / 24 % 2) * 14));
        }
        outline.Close();
        using var path = outline.Detach();
        canvas.DrawPath(path, snow);
    }
}
