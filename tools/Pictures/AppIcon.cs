/*
 * Draws one icon from vector shapes at seven sizes and stores it as a 256 pixel PNG and as an ICO
 * that holds a PNG for each size. Write asks Draw(int) for the encoded pictures, which sets up a
 * canvas and leaves the shapes to Draw(Pen, bool). WriteIco only wraps the finished bytes. The
 * shapes are painted from back to front, so the order of the calls decides what covers what.
 */
using Engine;
using Game;
using SkiaSharp;
using static Game.Shape;

/// <summary>
/// The game's sign on the desk: a wheel around a mountain lake. "icon" draws it into src/Tarnwheel, for the window and for the
/// program's file.
/// </summary>
static class AppIcon
{
    /// <summary>Smaller ones get bolder lines, and no spokes.</summary>
    const int Detailed = 40;
    static readonly int[] sizes = [16, 24, 32, 48, 64, 128, 256];

    public static int Write(string folder)
    {
        File.WriteAllBytes(Path.Combine(folder, "icon.png"), Draw(256));
        WriteIco(Path.Combine(folder, "icon.ico"), sizes.ToDictionary(static size => size, Draw));
        return 0;
    }

    static byte[] Draw(int pixels)
    {
        using var canvas = CanvasSurface.InMemory(pixels, pixels);
        // The shapes are laid out on 64 by 64 units: at 256 pixels a unit is 4 pixels, at 16 a
        // quarter of one.
        canvas.Begin(pixels / 64f);
        Draw(new(canvas.skia), bold: pixels < Detailed);
        canvas.End();
        using var image = canvas.Snapshot();
        using var data = image.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }

    static void Draw(Pen p, bool bold)
    {
        var (tyre, rim) = bold ? (7f, 5f) : (5.5f, 4f);
        // The view reaches half a unit under the rim, so no gap shows between them. With fine
        // lines its radius is 31 - 5.5 - 4 + 1 = 22.5, and the rim's inner edge is at 24 - 2 = 22.
        var view = Circle(32, 32, 31 - tyre - rim + 1);
        p.Dot(32, 32, 31.5f, Pen.Ink);
        p.Inside(view, () =>
        {
            p.Blend(Box(8, 4, 48, 40), 0x1F86E8, 0xC9F0FF);
            p.Fill("M2 43L20 24L27 31L38 15L62 43z", 0x4A6FB5);
            p.Fill("M38 15L62 43L45 43L40 32L43 27z", 0x35558C);
            p.Fill("M38 15L30 26.6L34 25L37.5 29L41 25L46 26z", 0xFFFFFF);
            p.Fill("M20 24L14.5 29.7L18 29L21 31.5L24 28z", 0xFFFFFF);
            p.Fill("M0 40Q14 35 30 40Q46 36 64 40L64 44L0 44z", 0x6CC653);
            p.Fill("M0 43L64 43L64 64L0 64z", 0x1FC2B0);
            // Leaves only this callback; the rim is still drawn after it.
            if (bold) return;
            p.Line("M20 47.5L32 47.5M38 50.5L46 50.5M24 53.5L34 53.5", 0xFFFFFF, 1.3f, 0.75f);
        });
        if (!bold)
            for (var i = 0; i < 12; i++)
            {
                // Twelve spokes stand 30 degrees apart, and 0.13 radians more keep them off the
                // exact horizontal and vertical.
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 12 + 0.13f);
                p.Line(Data($"M{32 + 4 * cos} {32 + 4 * sin}L{32 + 23 * cos} {32 + 23 * sin}"), Pen.White, 0.7f, 0.7f);
            }
        var middle = 31.5f - tyre - rim / 2;
        p.Line(Circle(32, 32, middle), 0xFFC928, rim);
        p.Line(Circle(32, 32, middle - rim / 2), Pen.Ink, bold ? 1.5f : 1.1f);
        if (!bold)
        {
            p.Line("M10.5 21A24 24 0 0 1 21 10.5", 0xFFF3C4, 1.8f);
            p.Line("M5.3 22.5A28.4 28.4 0 0 1 22.5 5.3", 0x52637F, 1.4f);
            p.Dot(32, 32, 4.6f, Pen.Ink);
            p.Dot(32, 32, 2.9f, 0xFFC928);
        }
    }

    /// <summary>A table of contents, and behind it the pictures as they are.</summary>
    static void WriteIco(string file, Dictionary<int, byte[]> pictures)
    {
        const int Head = 6, Entry = 16;
        using var writer = new BinaryWriter(File.Create(file));
        writer.Write([0, 0, 1, 0, (byte)pictures.Count, 0]);
        // The first picture starts right after the table: with seven sizes at 6 + 16 * 7 = 118.
        var place = Head + Entry * pictures.Count;
        foreach (var (size, picture) in pictures)
        {
            // 0 means 256.
            writer.Write([(byte)size, (byte)size, 0, 0, 1, 0, 32, 0]);
            // Length and place are four bytes each, low byte first; with the eight bytes above
            // they fill the 16 of an entry.
            writer.Write(picture.Length);
            writer.Write(place);
            place += picture.Length;
        }
        // Must keep the order of the entries, as each place was summed up in that order.
        foreach (var picture in pictures.Values) writer.Write(picture);
    }
}
