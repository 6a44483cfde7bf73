/*
 * Paints glasses, headband, helmet and cap onto a face whose head is already drawn. Draw calls
 * each method only if the look asks for it, and its order decides what covers what. Outer edges
 * mostly follow width, half the head's breadth at the cheeks, so they fit narrow and wide heads
 * alike, while details with plain numbers stay put.
 */
using static Game.Pen;
using static Game.Shape;

namespace Game;

sealed partial class FaceDrawing
{
    void RoundGlasses()
    {
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            p.Dot(X + side * EyeDistance, 120, 18, 0xBFE6FF, 0.22f);
            p.Line(Circle(X + side * EyeDistance, 120, 18), looks.frame, 5);
        }
        // Joins the rims where they come closest: 120 - 23 + 18 = 115 and 120 + 23 - 18 = 125.
        // These numbers are fixed, so they must change along with EyeDistance or the radius.
        p.Line("M115 118Q120 114 125 118", looks.frame, 5);
    }

    void SportsGlasses()
    {
        var w = width;
        var lens = Data(
            $"M{X - w + 2} 106Q{X} 98 {X + w - 2} 106Q{X + w + 1} 130 {X + 28} 136Q{X + 14} 138 {X + 8} 128Q{X} 122 {X - 8} 128"
                + $"Q{X - 14} 138 {X - 28} 136Q{X - w - 1} 130 {X - w + 2} 106z");
        p.Blend(lens, looks.lens.Item1, looks.lens.Item2);
        p.Inside(lens, () => p.Fill("M84 96L98 96L80 140H66zM106 96H112L94 140H88zM150 96L162 96L144 140H132z", White, 0.55f));
        p.Line(lens, Ink, 5.4f);
    }

    /// <summary>
    /// Overlaps the head by 3 on each side: a width of 48 gives a band from 69 to 171.
    /// </summary>
    void Headband(uint color) =>
        Solid(Data($"M{X - width - 3} 92Q{X} 70 {X + width + 3} 92L{X + width + 3} 106Q{X} 86 {X - width - 3} 106z"), color, 4.5f);

    void Helmet(uint shell, uint stripe)
    {
        var w = width;
        p.Line(Data($"M{X - w + 2} 108Q{X - w + 10} 160 {X - 14} {bottom + 3}M{X + w - 2} 108Q{X + w - 10} 160 {X + 14} {bottom + 3}"), Ink,
            5);
        var helmet = Data(
            $"M{X - w - 13} 98C{X - w - 16} 44 {X - 36} 18 {X} 18C{X + 36} 18 {X + w + 16} 44 {X + w + 13} 98"
                + $"C{X + w + 8} 106 {X + w - 4} 102 {X + w - 12} 96C{X + 24} 86 {X - 24} 86 {X - w + 12} 96"
                + $"C{X - w + 4} 102 {X - w - 8} 106 {X - w - 13} 98z");
        p.Fill(helmet, shell);
        p.Inside(helmet, () =>
        {
            p.Fill("M107 10H133L138 100H102z", stripe);
            p.Fill(Data($"M{X + w - 8} 30C{X + w + 10} 60 {X + w + 14} 80 {X + w - 6} 110H{X + w + 30}V30z"), Darker(shell, 0.28f), 0.8f);
            p.Fill(Data($"M{X - w - 20} 88Q{X} 70 {X + w + 20} 88V96Q{X} 78 {X - w - 20} 96z"), Darker(shell, 0.25f), 0.55f);
        });
        p.Line(helmet, Ink, Outline);
        // The slots neither follow width nor get clipped. They reach 54 from the middle, which
        // still fits the narrowest head: there the rim lies at 45 + 13 = 58.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            p.Fill(Data(
                $"M{X + side * 24} 38Q{X + side * 34} 52 {X + side * 35} 76L{X + side * 26} 74Q{X + side * 27} 54 {X + side * 20} 40z"),
                Ink);
            p.Fill(Data(
                $"M{X + side * 42} 46Q{X + side * 54} 62 {X + side * 54} 82L{X + side * 46} 80Q{X + side * 46} 62 {X + side * 38} 50z"),
                Ink);
        }
        p.Fill("M115 32H125L126 66H114z", Ink);
        p.Line("M74 38Q86 27 102 25", White, 5, 0.75f);
    }

    void Cap(uint cloth, uint middle)
    {
        var w = width;
        var cap =
            Data($"M{X - w - 6} 94C{X - w - 10} 44 {X - 30} 32 {X} 32C{X + 30} 32 {X + w + 10} 44 {X + w + 6} 94Q{X} 74 {X - w - 6} 94z");
        p.Fill(cap, cloth);
        p.Inside(cap, () => p.Fill("M106 20H134V100H106z", middle));
        p.Line(cap, Ink, Outline);
        // The brim comes after the cap's outline to cover it, and keeps its size on every head.
        Solid("M74 88Q120 40 166 88Q120 68 74 88z", Darker(cloth, 0.12f));
        p.Line("M90 74Q120 52 150 74", Lighter(cloth, 0.4f), 4);
    }
}
