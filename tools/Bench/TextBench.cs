/*
 * Times text and pictures drawn through the engine, and beside them what Skia needs for the same
 * by its own calls. Run goes through the measurements in a fixed order on one canvas in memory,
 * because the first draw has to meet fonts that nothing has used yet. The label and the paragraph
 * laid out there are handed on to Draw, which times each of them against a bare SKFont. PaintCard
 * serves both sides of the last comparison.
 */
using Engine;
using SkiaSharp;

/// <summary>Texts and skins as the engine draws them, beside the same drawn by Skia alone.</summary>
static class TextBench
{
    const string Short = "1,250 / 60k";
    const string Long = "Win the sprint in <b>Green Valley</b> to earn <color=#E93B36>1,250</color> gold "
        + "and a chance to find a rare cyclist for your crew.";

    public static void Run()
    {
        using var canvas = CanvasSurface.InMemory(1080, 1920);
        canvas.Begin(1);
        TextStyle style = new() { size = 36 };
        TextLayout label = new() { style = style, text = Short };
        Measure.Once("first text: fonts, shaping, drawing", () => canvas.Draw(label));
        TextLayout bold = new() { style = style with { weight = FontWeight.Bold }, text = Short };
        Measure.Once("first text in bold", () => canvas.Draw(bold));

        var number = 0;
        Measure.Each("new text in a label, laid out", () =>
        {
            // The counter goes on through both layout measurements, so each call sets a text that
            // differs from the one before and the layout can't be taken over.
            label.text = number++ % 2 == 0 ? Short : "1,251 / 60k";
            _ = label.bounds;
        });
        TextLayout paragraph = new() { style = style, width = 600, height = 300 };
        Measure.Each("new paragraph of 110 letters, tags, 5 lines, laid out", () =>
        {
            paragraph.text = number++ % 2 == 0 ? Long : Long + ".";
            _ = paragraph.bounds;
        });
        Measure.Each("paragraph fitted between 20 and 60", () => paragraph.Fit(20, 60));
        // Back to 36 after the fitting, the size of the SKFont in Draw, so that both sides draw
        // letters of equal size.
        paragraph.fontSize = 36;

        Draw("a label", canvas, label, Short);
        Draw("a paragraph", canvas, paragraph, "Win the sprint in Green Valley to earn 1,250 gold and a chance to find a rare cyclist");
        TextLayout title = new() { style = style with { size = 52, outline = new(SKColors.Navy) }, text = "Collect" };
        Measure.Each("drawing an outlined title", () => canvas.Draw(title, 100, 100));

        // The shadow in PaintCard leaves the card's own size: it lies 22 lower and its blur
        // spreads further, hence the bleed.
        Picture card = new(PaintCard) { bleed = 40 };
        Measure.Each("drawing a kept card with its shadow, 500 x 300", () => canvas.Draw(card, SKRect.Create(100, 100, 500, 300)));
        Measure.Each("the same painted anew by Skia", () => card.Paint(canvas.skia, SKRect.Create(100, 100, 500, 300)), 40);
        canvas.End();
    }

    static void Draw(string name, CanvasSurface canvas, TextLayout text, string plain)
    {
        Measure.Each($"drawing {name}", () => canvas.Draw(text, 100, 100));
        using var font = new SKFont(Fonts.Typeface(FontWeight.SemiBold), 36) { Subpixel = true, Hinting = SKFontHinting.None };
        using var paint = new SKPaint { IsAntialias = true };
        Measure.Each($"{name} in one line by Skia alone", () => canvas.skia.DrawText(plain, 100, 100, SKTextAlign.Left, font, paint));
    }

    static void PaintCard(SKCanvas canvas, SKSize size)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = new(0x4714233B) };
        paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 17);
        canvas.DrawRoundRect(0, 22, size.Width, size.Height, 44, 44, paint);
        // Without this the white card, painted with the same paint over its shadow, would be
        // blurred too.
        paint.MaskFilter = null;
        paint.Color = SKColors.White;
        canvas.DrawRoundRect(0, 0, size.Width, size.Height, 44, 44, paint);
    }
}
