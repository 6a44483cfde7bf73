/*
 * Turns an arranged text into glyph pieces, bars and icons, and draws them. The first Draw after
 * Forget runs Build, which walks the lines and stores the parts in the text's own coordinates;
 * later draws just shift them by x and y. The text's colour and outline are read at each Draw, so
 * changing them needs no Build. What Build reads comes from the TextLayout, which arranges itself
 * before it draws and calls Forget when letters, gradient or effects change.
 */
using SkiaSharp;

namespace Engine;

/// <summary>The paints for texts; each thread has one set.</summary>
sealed class TextPaints
{
    /// <summary>
    /// An initializer would run for the first thread alone, so the set is made on first use in each
    /// thread.
    /// </summary>
    [ThreadStatic] static TextPaints? own;
    public static TextPaints shared => own ??= new();

    public SKPaint fill { get; } = new() { IsAntialias = true };
    public SKPaint outline { get; } = new()
    {
        IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeJoin = SKStrokeJoin.Round, StrokeCap = SKStrokeCap.Round,
    };
    public SKPaint layer { get; } = new();
}

/// <summary>What of a text is drawn: its glyphs in as few pieces as its colours allow, its lines and its icons.</summary>
sealed class TextInk(TextLayout text)
{
    /// <summary>
    /// Negative leans to the right, since y grows downwards.
    /// </summary>
    const float Skew = -0.176f;
    /// <summary>
    /// Shares of the character's size, with the middle of the bar measured from the baseline and
    /// negative above it.
    /// </summary>
    const float LineThickness = 0.07f, UnderlineAt = 0.14f, StrikeAt = -0.27f;
    /// <summary>
    /// The weight's number is the index, so the values of FontWeight must run from 0 without gaps.
    /// Width 0 means not looked up yet.
    /// </summary>
    static readonly (ushort glyph, float width)[] dots = [.. Enum.GetValues<FontWeight>().Select(_ => ((ushort)0, 0f))];
    [ThreadStatic] static RunBuilder? shared;

    /// <summary>
    /// Without a colour of its own a piece takes the text's colour when drawn. The line is the one
    /// it begins in, and matters for gradients.
    /// </summary>
    readonly record struct Piece(SKTextBlob glyphs, SKColor? color, int line);
    readonly record struct Bar(SKRect box, SKColor? color);
    readonly record struct Icon(Picture picture, SKRect box);

    readonly List<Piece> pieces = [];
    readonly List<Bar> bars = [];
    readonly List<Icon> icons = [];
    SKShader? shader;
    bool isBuilt;

    /// <summary>
    /// The width is for size 1, so callers multiply it by the font size. The ref local writes the
    /// answer back into the array.
    /// </summary>
    public static (ushort glyph, float width) Dots(FontWeight weight)
    {
        ref var known = ref dots[(int)weight];
        return known.width > 0 ? known : known = Fonts.Get(weight).Single('…');
    }

    /// <summary>
    /// Just marks the parts as stale; the next Build disposes the old blobs.
    /// </summary>
    public void Forget() => isBuilt = false;

    /// <summary>Within a frame the surface keeps the icons; a picture that is being painted has none.</summary>
    public void Draw(SKCanvas canvas, CanvasSurface? surface, float x, float y)
    {
        if (!isBuilt) Build();
        var color = text.color;
        if (color.Alpha == 0) return;
        var paints = TextPaints.shared;
        // Fill and outline overlap, so if each were half transparent, the outline would show
        // through the fill. Instead both are painted opaque into a layer, which is then blended
        // once with the text's alpha.
        var asOne = text.outline != null && color.Alpha < 255;
        if (asOne)
        {
            paints.layer.Color = SKColors.White.WithAlpha(color.Alpha);
            canvas.SaveLayer(paints.layer);
            color = color.WithAlpha(255);
        }
        if (text.outline is { } outline) DrawOutline(canvas, paints.outline, outline, x, y);
        DrawFill(canvas, paints.fill, color, x, y);
        foreach (var (picture, box) in icons)
        {
            var place = box;
            place.Offset(x, y);
            if (surface != null) surface.Draw(picture, place, SKColors.White.WithAlpha(color.Alpha));
            else picture.Paint(canvas, place);
        }
        if (asOne) canvas.Restore();
    }

    void DrawOutline(SKCanvas canvas, SKPaint paint, TextOutline outline, float x, float y)
    {
        paint.Color = outline.color;
        paint.StrokeWidth = outline.width * text.fontSize;
        // Runs twice if there is a lip, first shifted down and then in place: lip 0.1 at size 40
        // draws at 4, then at 0. Without a lip the first pass is the last.
        for (var lip = outline.lip * text.fontSize; ; lip = 0)
        {
            foreach (var piece in pieces) canvas.DrawText(piece.glyphs, x, y + lip, paint);
            foreach (var bar in bars) canvas.DrawRect(bar.box.Left + x, bar.box.Top + y + lip, bar.box.Width, bar.box.Height, paint);
            if (lip == 0) break;
        }
    }

    void DrawFill(SKCanvas canvas, SKPaint paint, SKColor color, float x, float y)
    {
        foreach (var piece in pieces)
        {
            // Own alpha 200 in a text of alpha 128 gives 200 * 128 / 255 = 100. Under a gradient
            // just the alpha of this colour counts, so the gradient fades too.
            paint.Color = Over(color, piece.color);
            if (shader == null || piece.color != null) canvas.DrawText(piece.glyphs, x, y, paint);
            else DrawGradient(canvas, paint, piece, x, y);
        }
        foreach (var bar in bars)
        {
            paint.Color = Over(color, bar.color);
            canvas.DrawRect(bar.box.Left + x, bar.box.Top + y, bar.box.Width, bar.box.Height, paint);
        }
    }

    /// <summary>The gradient begins anew in each line, so the baseline becomes 0.</summary>
    void DrawGradient(SKCanvas canvas, SKPaint paint, Piece piece, float x, float y)
    {
        // The two shifts cancel out for the glyphs, +50 and -50 at baseline 50, but the shader
        // sees the moved origin.
        var baseline = text.lines[piece.line].baseline;
        canvas.Save();
        canvas.Translate(x, y + baseline);
        paint.Shader = shader;
        canvas.DrawText(piece.glyphs, 0, -baseline, paint);
        // The paint is shared by the texts of this thread, so the gradient must not stay in it.
        paint.Shader = null;
        canvas.Restore();
    }

    /// <summary>A text that fades takes its coloured words along.</summary>
    static SKColor Over(SKColor main, SKColor? own) => own is { } color ? color.WithAlpha((byte)(color.Alpha * main.Alpha / 255)) : main;

    void Build()
    {
        isBuilt = true;
        foreach (var piece in pieces) piece.glyphs.Dispose();
        pieces.Clear();
        bars.Clear();
        icons.Clear();
        shader?.Dispose();
        // The gradient runs from the height of the capitals down to the baseline; Clamp gives what
        // hangs below the bottom colour.
        var top = new SKPoint(0, Fonts.Get(text.weight).capHeight * -text.fontSize);
        shader = text.gradient is { } gradient
            ? SKShader.CreateLinearGradient(top, default, [gradient.top, gradient.bottom], SKShaderTileMode.Clamp)
            : null;

        var runs = shared ??= new();
        var (line, color) = (0, (SKColor?)null);
        for (var number = 0; number < text.lines.Length; number++)
        {
            var current = text.lines[number];
            var written = current.end;
            while (written > current.first && char.IsWhiteSpace(text.characters[written - 1].letter)) written--;
            for (var i = current.first; i < current.end && i < text.visibleCharacters; i++)
            {
                ref readonly var format = ref text.content.Format(i);
                var change = text.Changed(i);
                var own = change?.color ?? format.color;
                // A new colour begins a new piece. With a gradient a new line does too, as
                // DrawGradient can move a piece to one baseline only; without one, a piece may
                // span several lines.
                if (own != color || shader != null && number != line)
                {
                    // The waiting glyphs still belong to the old colour and line, so they are
                    // packed before both change. If none wait, no piece is made.
                    Finish(runs, color, line);
                    (line, color) = (number, own);
                }
                Add(runs, i, format, change ?? default, current.letterSize);
                // The space at which a line breaks has no line under it.
                if (i >= written) continue;
                if (format.underlined) AddBar(text.characters[i], change ?? default, UnderlineAt, own);
                if (format.struck) AddBar(text.characters[i], change ?? default, StrikeAt, own);
            }
            // The dots count as the character after the cut: with end 10 they show from 11 visible
            // characters on. They join the open piece and so take its colour.
            if (current.cut && current.end < text.visibleCharacters) AddDots(runs, current);
        }
        Finish(runs, color, line);
    }

    void Finish(RunBuilder runs, SKColor? color, int line)
    {
        if (runs.Build() is { } glyphs) pieces.Add(new(glyphs, color, line));
    }

    void Add(RunBuilder runs, int index, in TextFormat format, in TextChange change, float letterSize)
    {
        ref readonly var character = ref text.characters[index];
        if (format.sprite is { } picture)
        {
            // The icon is centred on the height that the line breaker gives for its middle,
            // measured upwards from the baseline.
            var height = LineBreaker.IconHeight * character.size;
            var middle = character.baseline - text.measure.IconMiddle(character.size, letterSize);
            icons.Add(new(picture, SKRect.Create(character.x + change.x, middle - height / 2 + change.y, character.width, height)));
        }
        ref readonly var letter = ref text.glyphs.shaped[index];
        if (letter.glyphCount > 0)
        {
            // Called for each letter, yet a run ends only where face, size or skew differ from the
            // letter before.
            runs.Use(text.glyphs.Face(letter).typeface, character.size, text.style.skewed || format.italic ? Skew : 0);
            foreach (ref readonly var glyph in text.glyphs.Glyphs(letter)) runs.Add(glyph, character, change);
        }
    }

    void AddDots(RunBuilder runs, in TextLine line)
    {
        var (glyph, width) = Dots(text.weight);
        // The width of a cut line already includes the dots, so they end at its right edge: left
        // 10, width 200 and dots of 16 give x 194.
        var x = line.left + line.width - width * text.fontSize;
        runs.Use(Fonts.Get(text.weight).typeface, text.fontSize, text.style.skewed ? Skew : 0);
        runs.Add(new(glyph, 0, 0), new('…', 0, x, width * text.fontSize, line.baseline, text.fontSize), default);
    }

    void AddBar(in TextCharacter character, in TextChange change, float at, SKColor? color)
    {
        // At size 100 and baseline 100 an underline reaches from 110.5 to 117.5.
        var top = character.baseline + change.y + (at - LineThickness / 2) * character.size;
        var box = new SKRect(character.x + change.x, top, character.x + change.x + character.width, top + LineThickness * character.size);
        var last = bars.Count > 0 ? bars[^1] : default;
        // A bar that touches the last one at the same height and in the same colour lengthens it,
        // so a word gets one bar without seams or outlines between its letters. A moved letter or
        // another size changes the top and begins a new bar.
        var goesOn = last.color == color && last.box.Top == box.Top && MathF.Abs(last.box.Right - box.Left) < 0.01f;
        if (goesOn) bars[^1] = new(last.box with { Right = box.Right }, color);
        else bars.Add(new(box, color));
    }
}
