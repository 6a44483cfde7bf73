/*
 * Gathers placed glyphs in growing arrays and packs them into Skia runs. Use sets the font for the
 * Add calls that follow it, and closes the waiting run when the font changes. Build closes the
 * last run and hands out one blob of the runs since the previous Build, while arrays and font stay
 * for the next.
 */
using SkiaSharp;

namespace Engine;

/// <summary>Collects glyphs and packs them for Skia: a run for each font, and one object for all runs of a colour.</summary>
sealed class RunBuilder
{
    readonly SKTextBlobBuilder builder = new();
    readonly SKFont font = new() { Subpixel = true, LinearMetrics = true, Hinting = SKFontHinting.None, Edging = SKFontEdging.Antialias };
    ushort[] ids = new ushort[64];
    SKPoint[] points = new SKPoint[64];
    SKRotationScaleMatrix[] turns = new SKRotationScaleMatrix[64];
    int count;
    bool isTurned, isEmpty = true;

    public void Use(SKTypeface typeface, float size, float skew)
    {
        if (font.Typeface?.Handle == typeface.Handle && font.Size == size && font.SkewX == skew) return;
        EndRun();
        (font.Typeface, font.Size, font.SkewX) = (typeface, size, skew);
    }

    public void Add(in Glyph glyph, in TextCharacter character, in TextChange change)
    {
        // The three arrays share the index count, so they grow together.
        if (count == ids.Length)
        {
            Array.Resize(ref ids, count * 2);
            Array.Resize(ref points, count * 2);
            Array.Resize(ref turns, count * 2);
        }
        var (x, y) = (glyph.x * character.size, glyph.y * character.size);
        ids[count] = glyph.id;
        points[count] = new(character.x + change.x + x, character.baseline + change.y + y);
        // One turned glyph makes its whole run use the matrices, so both forms are filled in for
        // each glyph.
        isTurned |= change.angle != 0;
        var (sin, cos) = MathF.SinCos(change.angle * MathF.PI / 180);
        var middle = character.width / 2;
        // Turns about the middle of the baseline: with width 10 and 90 degrees, a glyph at x 0
        // lands 5 right of the character's left edge and 5 above the baseline. At angle 0 this
        // equals the point above.
        turns[count++] = new(cos, sin,
            character.x + change.x + middle + (x - middle) * cos - y * sin,
            character.baseline + change.y + (x - middle) * sin + y * cos);
    }

    /// <summary>All that was added since the last call, or null.</summary>
    public SKTextBlob? Build()
    {
        EndRun();
        if (isEmpty) return null;
        isEmpty = true;
        return builder.Build();
    }

    void EndRun()
    {
        if (count == 0) return;
        if (isTurned) builder.AddRotationScaleRun(ids.AsSpan(0, count), font, turns.AsSpan(0, count));
        else builder.AddPositionedRun(ids.AsSpan(0, count), font, points.AsSpan(0, count));
        (count, isTurned, isEmpty) = (0, false, false);
    }
}
