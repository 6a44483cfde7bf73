/*
 * Draws one test page of 1080 by 1920 units that puts the canvas through its operations, band by
 * band from top to bottom. The static pictures are the material, and Draw places them again and
 * again under changing conditions. The variable y holds the top of the current band: Note writes
 * its title there, and the content starts 50 below. The last band softens what is already drawn,
 * so it has to stay last.
 */
using Engine;
using SkiaSharp;

/// <summary>What the canvas does with pictures: kept skins, turned, scaled, tinted, stretched, tiled, masked and softened ones.</summary>
sealed class CanvasSheet : Graphic
{
    [Template("Samples/Canvas")]
    void Build() => this.Fill();

    static readonly SKColor ink = new(0xFF14233B), green = new(0xFF36B83C), greenHi = new(0xFF86E552), greenLip = new(0xFF1B7A30);
    static readonly TextStyle label = new() { size = 26, weight = FontWeight.Bold, color = ink };

    /// <summary>
    /// The shadow falls outside the size, which is what the bleed is for: 8 down and three times
    /// the blur of 7 make 29, just within 30.
    /// </summary>
    static readonly Picture button = new(static (canvas, size) =>
    {
        using var paint = new SKPaint { IsAntialias = true, Color = ink.WithAlpha(71) };
        paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 7);
        canvas.DrawRoundRect(0, 8, size.Width, size.Height, 34, 34, paint);
        (paint.MaskFilter, paint.Color) = (null, greenLip);
        // The lip has the full height and the face drawn over it is 12 shorter, so 12 units of
        // dark green remain visible at the foot.
        canvas.DrawRoundRect(0, 0, size.Width, size.Height, 34, 34, paint);
        paint.Shader = SKShader.CreateLinearGradient(default, new(0, size.Height - 12), [greenHi, green], SKShaderTileMode.Clamp);
        canvas.DrawRoundRect(0, 0, size.Width, size.Height - 12, 34, 34, paint);
        var style = new TextStyle { size = 40, color = SKColors.White, weight = FontWeight.Bold, outline = new(greenLip) };
        new TextLayout { text = "XP", style = style }.Draw(canvas, 20, 24);
    }) { bleed = 30, size = new(200, 116) };

    /// <summary>
    /// The edges of 25 are half the height of 50, so they hold the round ends whole, and only the
    /// 10 units between them stretch.
    /// </summary>
    static readonly Picture bar = new(static (canvas, size) =>
    {
        using var paint = new SKPaint { IsAntialias = true, Color = ink };
        canvas.DrawRoundRect(0, 0, size.Width, size.Height, size.Height / 2, size.Height / 2, paint);
        paint.Color = new(0xFFFFC928);
        canvas.DrawRoundRect(6, 6, size.Width - 12, size.Height - 12, size.Height / 2 - 6, size.Height / 2 - 6, paint);
    }) { size = new(60, 50), edges = new(25, 0, 25, 0) };

    /// <summary>
    /// White with its left half red; repeated side by side it becomes stripes. The odd width of 61
    /// puts the colour change at 30.5, between two whole units.
    /// </summary>
    static readonly Picture awning = new(static (canvas, size) =>
    {
        using var paint = new SKPaint { Color = SKColors.White };
        canvas.DrawRect(0, 0, size.Width, size.Height, paint);
        paint.Color = new(0xFFE93B36);
        canvas.DrawRect(0, 0, size.Width / 2, size.Height, paint);
    }) { size = new(61, 96) };

    protected override void Draw(CanvasSurface canvas, SKRect page)
    {
        canvas.Fill(new(0, 0, 1080, 1920), new(0xFF1A7BE0));
        canvas.Tile(awning, new(0, 0, 1080, 96), awning.size, new(-20, 0));
        canvas.Fill(new(30, 130, 1050, 1890), SKColors.White, 44);

        var y = 190f;
        Note(canvas, "kept at its size, pressed, tinted, grey", y);
        canvas.Draw(button, SKRect.Create(70, y + 50, 200, 116));
        canvas.Draw(button, SKRect.Create(300, y + 50, 200, 116), new(0xFFF0F0F0));
        canvas.Draw(button, SKRect.Create(530, y + 50, 200, 116), new(0xFFFFC0C0));
        // No tint here; the last argument alone turns the button grey.
        canvas.Draw(button, SKRect.Create(760, y + 50, 200, 116), null, 1);

        y += 220;
        Note(canvas, "turned, grown, shrunk, half seen", y);
        Turned(canvas, 170, y + 120, 12, 1);
        Turned(canvas, 420, y + 120, 0, 1.3f);
        Turned(canvas, 660, y + 120, 0, 0.82f);
        // Button and rectangle are first joined in a layer, which is then shown at half strength.
        // Drawn singly at half strength, the button would shine through the rectangle. The bounds
        // must enclose both.
        canvas.Layer(0.5f, bounds: new(750, y + 20, 1040, y + 220));
        Turned(canvas, 880, y + 120, 0, 1);
        canvas.Fill(SKRect.Create(880, y + 80, 100, 60), ink);
        canvas.Restore();

        y += 260;
        Note(canvas, "stretched between its edges", y);
        // The first bar has the picture's own width of 60; at 430 the middle part grows from 10 to
        // 380. The width of 240.5 tries an end that isn't on a whole unit.
        foreach (var (left, width) in new (float, float)[] { (70, 60), (150, 120), (290, 240.5f), (550, 430) })
            canvas.Draw(bar, SKRect.Create(left, y + 50, width, 50));

        y += 130;
        Note(canvas, "clipped, masked, masked the other way round", y);
        // The clip lasts until Restore; without this pair the later bands would be cut off too.
        canvas.Save();
        canvas.Clip(SKRect.Create(70, y + 50, 260, 160), 50);
        canvas.Tile(awning, SKRect.Create(70, y + 50, 260, 160), awning.size);
        canvas.Restore();
        foreach (var inverted in new[] { false, true })
        {
            var box = SKRect.Create(inverted ? 720 : 390, y + 50, 280, 160);
            canvas.Layer(bounds: box);
            canvas.Fill(box, greenLip);
            // The word drawn into this second layer decides what stays of the green box: only the
            // letters, or with inverted all but the letters.
            canvas.MaskLayer(inverted);
            var word = new TextLayout { text = "Mask", style = label with { size = 96 }, width = 280, align = TextAlign.Center };
            canvas.Draw(word, box.Left, box.Top + 10);
            // The first Restore applies the mask to the box, the second puts the masked box on the
            // page, so both are needed.
            canvas.Restore();
            canvas.Restore();
        }

        y += 250;
        Note(canvas, "all of it softened, as behind a popup", y);
        // Takes the page as it is at this moment, with all the bands above.
        using var soft = canvas.Soften(9);
        canvas.Draw(soft, SKRect.Create(70, y + 50, 400, 400 * 16 / 9f));
        // Only the top square of the softened page is taken, as wide as it is high, so it isn't
        // distorted in a square target. The one before shows the whole page at 9 to 16, 400 by
        // 711.
        canvas.Draw(soft, SKRect.Create(500, y + 50, 500, 500), new(0, 0, soft.Width, soft.Width));
    }

    /// <summary>
    /// Moves the origin to x, y before turning and scaling, and draws the button from -100, -58,
    /// half its size, so that it turns and grows around its own middle.
    /// </summary>
    static void Turned(CanvasSurface canvas, float x, float y, float angle, float scale)
    {
        canvas.Save();
        canvas.skia.Translate(x, y);
        canvas.skia.RotateDegrees(angle);
        canvas.skia.Scale(scale);
        canvas.Draw(button, SKRect.Create(-100, -58, 200, 116));
        canvas.Restore();
    }

    static void Note(CanvasSurface canvas, string text, float y) => canvas.Draw(new TextLayout { text = text, style = label }, 70, y);
}
