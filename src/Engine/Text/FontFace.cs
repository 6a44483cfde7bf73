/*
 * Opens one typeface in both Skia and HarfBuzz, from bytes in memory or from a Skia typeface whose
 * tables are handed over on request. Both constructors set the typeface, then let Open make the
 * HarfBuzz font and Measure read the heights through Skia. Widths and heights are divided down to
 * a font size of 1, so callers multiply by their own size.
 */
using System.Runtime.InteropServices;
using HarfBuzzSharp;
using SkiaSharp;

namespace Engine;

/// <summary>
/// One cut of a typeface: Skia draws its glyphs, HarfBuzz chooses and spaces them. All measures are parts of the font size.
/// </summary>
sealed unsafe class FontFace
{
    readonly Font font;

    /// <summary>The data must stay where it is.</summary>
    public FontFace(nint data, int length)
    {
        using var bytes = SKData.Create(data, length);
        typeface = SKTypeface.FromData(bytes) ?? throw new InvalidDataException("The typeface is damaged");
        using var blob = new Blob(data, length, MemoryMode.ReadOnly);
        font = Open(new Face(blob, 0));
        (ascent, descent, capHeight) = Measure();
    }

    public FontFace(SKTypeface typeface)
    {
        this.typeface = typeface;
        font = Open(new Face((_, tag) => Table(typeface, tag)));
        (ascent, descent, capHeight) = Measure();
    }

    public SKTypeface typeface { get; }
    public float ascent { get; }
    public float descent { get; }
    public float capHeight { get; }
    public float unitsPerEm { get; private set; }

    /// <summary>A letter by itself: its glyph and its width.</summary>
    public (ushort glyph, float width) Single(int code)
    {
        // A letter that the typeface lacks gives glyph 0; ask Has first to tell.
        font.TryGetNominalGlyph(code, out var glyph);
        return ((ushort)glyph, font.GetHorizontalGlyphAdvance(glyph) / unitsPerEm);
    }

    public bool Has(int code) => font.TryGetNominalGlyph(code, out _);

    public void Shape(HarfBuzzSharp.Buffer buffer, Feature[] features) => font.Shape(buffer, features);

    Font Open(Face face)
    {
        unitsPerEm = face.UnitsPerEm;
        var made = new Font(face);
        // Advances now come in the typeface's own units: 1024 of 2048 units per em is a width of
        // 0.5 in Single.
        made.SetScale(face.UnitsPerEm, face.UnitsPerEm);
        made.SetFunctionsOpenType();
        return made;
    }

    (float, float, float) Measure()
    {
        const float Large = 1000;
        using var large = new SKFont(typeface, Large);
        var metrics = large.Metrics;
        // Skia counts downwards, so its ascent is negative: -970 at size 1000 becomes 0.97. A
        // typeface that names no height of capitals gets 0.72.
        return (-metrics.Ascent / Large, metrics.Descent / Large, metrics.CapHeight > 0 ? metrics.CapHeight / Large : 0.72f);
    }

    static Blob Table(SKTypeface typeface, Tag tag)
    {
        var size = typeface.GetTableSize(tag);
        if (size <= 0) return Blob.Empty;
        var memory = Marshal.AllocHGlobal(size);
        typeface.TryGetTableData(tag, 0, size, memory);
        // The blob owns the copied table and frees the memory when HarfBuzz lets go of it.
        return new Blob(memory, size, MemoryMode.ReadOnly, () => Marshal.FreeHGlobal(memory));
    }
}
