using System.Collections.Concurrent;
using static Game.Pen;
using static Game.Shape;

namespace Game;

/// <summary>A rider who throws up the arms after a victory, 400 by 300, in the jersey of a trophy or of a country.</summary>
public static class Winners
{
    public const float Width = 400, Height = 300;

    static readonly ConcurrentDictionary<(string name, int? face), Picture> pictures = new();

    /// <summary>
    /// By the name of a jersey or medal ("JerseyYellow", "ZelDot"), or by a country's three letters; else in the game's own yellow.
    /// </summary>
    /// <param name="face">A rider's, as in <see cref="Portraits"/>.</param>
    public static Picture Get(string name, int? face = null) => pictures.GetOrAdd((name, face), static known => new((canvas, box) =>
    {
        canvas.Scale(box.Width / Width, box.Height / Height);
        Draw(new Pen(canvas), Cast.riders[((known.face ?? known.name.Sum(letter => letter)) & int.MaxValue) % Cast.riders.Length],
            JerseyOf(known.name));
    }) { size = new(Width, Height) });

    static void Draw(Pen p, Looks looks, (Pattern, uint cloth, uint second) jersey)
    {
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            float X(float by) => 200 + side * by;
            p.Glyph(Data($"M{X(128)} 132L{X(152)} 52"), FaceDrawing.SkinOf(looks), 26, 5);
            p.Flat(Circle(X(156), 36, 22, 24), jersey.second == White ? 0xF2473Fu : jersey.second, 5);
            p.Line(Data($"M{X(146)} 22L{X(147)} 34M{X(157)} 18L{X(158)} 32"), Ink, 4);
            p.Glyph(Data($"M{X(92)} 268Q{X(122)} 220 {X(128)} 148"), jersey.cloth, 48, 5);
        }
        p.Placed(80, 52, 1, pen => new FaceDrawing(pen,
            looks with { jersey = jersey, mouth = Mouth.Grin, beard = looks.beard == Beard.Long ? Beard.Full : looks.beard }).Draw());
    }

    static (Pattern, uint, uint) JerseyOf(string name)
    {
        if (name.Length == 3 && name != Countries.FALLBACK_COUNTRY && Flags.ColorsOf(name) is var (first, second))
            return (Pattern.Stripe, first, second);
        bool Has(string part) => name.EndsWith(part, StringComparison.OrdinalIgnoreCase);
        if (Has("dot")) return (Pattern.Dots, 0xF4F7FB, 0xF2473F);
        if (Has("green")) return (Pattern.Sash, 0x3CC53A, White);
        if (Has("white")) return (Pattern.Stripe, 0xF4F7FB, 0x2F8FF0);
        if (Has("red")) return (Pattern.Sash, 0xF2473F, Ink);
        if (Has("silver")) return (Pattern.Chevron, 0xC9D6E6, 0x2B4C86);
        if (Has("bronze")) return (Pattern.Chevron, 0xE0955A, White);
        if (Has("diamond")) return (Pattern.Chevron, 0x7FE3F5, White);
        return (Pattern.Stripe, 0xFFC928, White);
    }
}
