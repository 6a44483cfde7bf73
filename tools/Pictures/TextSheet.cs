/*
 * Draws one fixed page that puts the text engine through its features: sizes, tags, alignment,
 * fitted labels, gradients, and letters that are moved, recoloured or hidden. Draw works from top
 * to bottom with a running y that the blocks advance by the height they used, so a change in an
 * early block shifts what follows. Write lays out and draws one wrapped text and returns its
 * height for that sum; blocks that need other settings build their own TextLayout.
 */
using Engine;
using Game;
using SkiaSharp;

/// <summary>Everything that the text engine does, on one page of the canvas.</summary>
sealed class TextSheet : Graphic
{
    [Template("Samples/Text")]
    void Build() => this.Fill().Add(Kit.Caption("What a line of tags makes of a text", TextAlign.Center).Bottom(60, 40));

    static readonly SKColor ink = new(0xFF14233B), slate = new(0xFF52637F), brand = new(0xFFFFC928),
        greenLip = new(0xFF1B7A30), green = new(0xFF36B83C);
    /// <summary>
    /// Draw derives variants of these shared styles using "with", which makes a copy, so the styles
    /// themselves stay unchanged.
    /// </summary>
    static readonly TextStyle body = new() { size = 36, color = ink, lineHeight = 1.35f };
    static readonly TextStyle bold = new() { size = 44, weight = FontWeight.Bold, color = ink };
    static readonly TextStyle title = new()
    {
        size = 96, weight = FontWeight.Bold, skewed = true, tracking = -0.03f, wordSpace = 0.08f, color = SKColors.White,
        outline = new(new(0xFF0B4288)),
    };
    static readonly TextStyle small = new() { size = 24, weight = FontWeight.Bold, color = slate };

    protected override void Draw(CanvasSurface canvas, SKRect page)
    {
        canvas.Clear(new(0xFF62B6F3));
        Write(canvas, title, "Tarnwheel Victory!", 40, 20, 1000);
        // These four numbers are edges, not a size as in SKRect.Create. Texts at x 70 with width
        // 940 end at 1010, which leaves 40 on both sides of the card.
        canvas.Fill(new(30, 160, 1050, 1890), SKColors.White, 44);

        var y = 190f;
        foreach (var (size, weight, text) in new[]
        {
            (58f, FontWeight.Bold, "Green Valley 1,250 / 60k"), (44, FontWeight.Bold, "Your crew: To Te AV Ty 11:11 88:88"),
            (36, FontWeight.SemiBold, "Bonus for first wins, quick brown foxes"),
            (30, FontWeight.Bold, "Level 5  +1 in 3:12"), (24, FontWeight.Bold, "Small +1 in 3:12 €123.45 ©"),
        })
            y += Write(canvas, new() { size = size, weight = weight, color = ink }, text, 70, y, 940) + 4;

        // The markup is partly uneven: a size that is not closed, a style closed by a color tag,
        // an unknown tag and a bare "<" before a space.
        foreach (var text in new[]
        {
            "Plain <b>bold</b> <i>slanted</i> <u>under</u> <s>struck</s> <color=#E93B36>red</color> "
                + "<size=130%>larger <size=0.75em>smaller</size> larger",
            "Costs 9,500\u00A0<sprite name=gold> or <style=gems>20 gems</color> each, <style=powerGreen>+12 power</style>, "
                + "missing <sprite name=what> <style=nope>style</style>, 1 < 2 <unknown>",
            "Read the <link=tos><u>terms</u></link> <size=1.4em><sprite name=gold></size> "
                + "Größe, Łódź, Ελλάδα, Россия, ★ ₿ 日本語 עברית مرحبا",
        })
            y += Write(canvas, body, text, 70, y, 940) + 14;

        foreach (var align in Enum.GetValues<TextAlign>())
        {
            // The number of the enum value picks the column: 0 gives 70, 1 gives 390, so boxes 300
            // wide stand 20 apart. The same number is cast to TextPlace, which pairs each
            // alignment with one place.
            var left = 70 + 320 * (int)align;
            canvas.Fill(SKRect.Create(left, y, 300, 130), new(0xFFEEF3FA), 26);
            canvas.Draw(new TextLayout
            {
                style = body with { size = 30 }, text = "A long text that ends before its box does, whatever it says",
                width = 300, height = 130, align = align, place = (TextPlace)(int)align, ellipsis = true,
            }, left, y);
        }
        y += 150;

        for (var i = 0; i < 4; i++)
        {
            var box = SKRect.Create(70 + 240 * i, y, 220, 80);
            canvas.Fill(box, greenLip, 26);
            // Drawn over the taller box, this leaves the lowest 10 of its 80 visible as a darker
            // lip, so the order matters.
            canvas.Fill(SKRect.Create(box.Left, box.Top, 220, 70), green, 26);
            var text = new TextLayout
            {
                style = bold with { color = SKColors.White, outline = new(greenLip) },
                text = new[] { "Play", "Simulate", "Simulate all", "Simulate every race" }[i],
                width = 190, height = 70, align = TextAlign.Center, place = TextPlace.Middle, wraps = false,
            };
            // The labels get longer while the width stays 190 and wrapping is off, so only the
            // size can give way, and it must do so before drawing.
            text.Fit(20, 44);
            canvas.Draw(text, box.Left + 15, box.Top);
        }
        y += 100;

        var gradient = title with { gradient = new(new(0xFFFFE268), new(0xFFFF8A1F)), outline = new(ink) };
        canvas.Draw(new TextLayout { style = gradient, text = "Two-tone\nGradient" }, 70, y);
        var curved = new TextLayout { style = bold, text = "Bent along a curve", width = 460, align = TextAlign.Center };
        for (var i = 0; i < curved.characters.Length; i++)
        {
            // Maps the middle of a letter from 0..460 to -1..1. A middle at 345 gives 0.5, so that
            // letter moves down by 22.5 and turns by 11, while one at 230 stays put.
            var at = (curved.characters[i].x + curved.characters[i].width / 2 - 230) / 230;
            curved.Move(i, 0, 90 * at * at, 22 * at);
        }
        canvas.Draw(curved, 560, y + 20);
        var revealed = new TextLayout { style = body, text = "Typed letter by letter", visibleCharacters = 12 };
        // Counted from zero, characters 6 to 11 are the first "letter", and the 12 visible
        // characters end with it.
        revealed.Recolor(6, 6, new(0xFF1F8BEA));
        canvas.Draw(revealed, 600, y + 180);
        y += 260;

        Write(canvas, small, "Other players: ", 70, y, 940);
        canvas.Draw(new TextLayout { style = small, text = "<size=500><b>Not big</b> <sprite name=gold>", isLiteral = true }, 260, y);
        // Half opacity for the finished drawing, as against the half transparent colour given to
        // the next text. Restore must come before that one, or the layer would hold it too.
        canvas.Layer(0.5f);
        canvas.Draw(new TextLayout { style = bold with { outline = new(brand) }, text = "Half seen" }, 70, y + 50);
        canvas.Restore();
        var faded = new TextLayout { style = bold with { outline = new(brand) }, text = "Faded itself", color = ink.WithAlpha(128) };
        canvas.Draw(faded, 360, y + 50);
    }

    static float Write(CanvasSurface canvas, TextStyle style, string text, float x, float y, float width)
    {
        var layout = new TextLayout { style = style, text = text, width = width };
        canvas.Draw(layout, x, y);
        return layout.bounds.Height;
    }
}
