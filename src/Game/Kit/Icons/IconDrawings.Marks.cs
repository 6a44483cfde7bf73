/*
 * Changes finished icons: it shrinks them and adds a mark in the lower right corner, turns them
 * into grey shadows or strikes them out. The endings table pairs a name's ending with such a
 * change, which gets the pen and the icon's own drawing and decides when to run it. Marked is the
 * common path for corner marks: first the smaller icon, then the mark over it. Multi and Times
 * write their number with Digit.
 */
using static Game.Pen;
using static Game.Shape;

namespace Game;

/// <summary>Small marks in a corner or over an icon that change its meaning.</summary>
static partial class IconDrawings
{
    /// <summary>Endings that any name may carry.</summary>
    static readonly (string ending, Action<Pen, Action<Pen>> change)[] endings =
    [
        ("Temporary", (p, icon) => Marked(p, icon, ClockMark)),
        ("Dark", Shadowed), ("Silhouette", Shadowed),
        ("Locked", (p, icon) => { Shadowed(p, icon); p.Placed(17, 18, 0.5f, Lock); }),
    ];

    /// <summary>
    /// The icon is drawn on a layer of its own, and SrcIn swaps its colors for one grey as the
    /// layer is merged, while its transparency stays. Restore must come before anything else is
    /// drawn: the lock of "Locked" keeps its colors because it follows this call.
    /// </summary>
    static void Shadowed(Pen p, Action<Pen> icon)
    {
        using var grey = new SkiaSharp.SKPaint
        {
            ColorFilter = SkiaSharp.SKColorFilter.CreateBlendMode(Color(0x8FA3BD), SkiaSharp.SKBlendMode.SrcIn),
        };
        p.canvas.SaveLayer(grey);
        icon(p);
        p.canvas.Restore();
    }

    static void Marked(Pen p, Action<Pen> icon, Action<Pen> mark)
    {
        // At 0.88 the icon spans -1 to about 55, which frees the lower right corner for marks
        // around (48, 48).
        p.Placed(-1, -1, 0.88f, icon);
        mark(p);
    }

    /// <summary>
    /// The sign is given in icon units, not relative to the disc, so it has to fit within 13 of
    /// (48, 48). PlusMark, for one, runs from 41.5 to 54.5.
    /// </summary>
    static void Mark(Pen p, uint color, Shape sign, float width = 5)
    {
        p.Flat(Circle(48, 48, 13), color, 3.6f);
        p.Line(sign, White, width);
    }

    /// <summary>
    /// Draws its own disc because Mark makes its signs white, which would not show on a white clock
    /// face.
    /// </summary>
    static void ClockMark(Pen p)
    {
        p.Flat(Circle(48, 48, 13), White, 3.6f);
        p.Line("M48 40V48.5L53 52", 0xF2473F, 4);
    }

    static void PlusMark(Pen p) => Mark(p, 0x3CC53A, "M48 41.5V54.5M41.5 48H54.5");
    static void CheckMark(Pen p) => Mark(p, 0x3CC53A, "M41.5 48.5L46.5 53.5L54.5 43");
    static void QuestionMark(Pen p)
    {
        Mark(p, 0x9B5CF6, "M44.5 44Q45 40.5 48.5 40.5Q52.5 40.5 52 44.5Q51.5 47 48.3 48.3V49.5", 4);
        p.Dot(48.3f, 55, 2.3f, White);
    }

    static void NoMark(Pen p)
    {
        // The bar crosses the whole icon, so NoAds draws its picture at full size and skips
        // Marked. Ink of 13 under red of 6 leaves an edge of 3.5 on both sides.
        p.Line("M10 54L54 10", Ink, 13);
        p.Line("M10 54L54 10", 0xF2473F, 6);
    }

    static void NoAds(Pen p)
    {
        Video(p);
        NoMark(p);
    }

    static void NoAdCollect(Pen p) => Marked(p, Gift, CheckMark);
    static void MergeItemRandom(Pen p) => Marked(p, MergeBox, QuestionMark);
    static void Automerge(Pen p) => Marked(p, Merge, pen => Mark(pen, 0xFF8A1F, "M44.5 42.5L53 48L44.5 53.5z", 4));
    static void Prospect(Pen p) => Marked(p, Face, QuestionMark);
    static void Recruitment(Pen p) => Marked(p, Face, PlusMark);
    /// <summary>
    /// The gift takes the place of a round mark: at 0.54 it spans 29 to about 63.6 in both
    /// directions.
    /// </summary>
    static void DailyReward(Pen p) => Marked(p, Calendar, pen => pen.Placed(29, 29, 0.54f, Gift));
    static void DailyGems(Pen p) => Marked(p, Calendar, pen => pen.Placed(29, 30, 0.54f, Gem));
    static void EventTokensMultiplier(Pen p) => Marked(p, EventToken, PlusMark);
    static void EventTokensDouble(Pen p) => Marked(p, EventToken, pen => Times(pen, 2));
    static void EventTokensFour(Pen p) => Marked(p, EventToken, pen => Times(pen, 4));

    /// <summary>
    /// The skill points reuse the skill icons, so a redrawn skill changes its point as well.
    /// </summary>
    static void SkillPointStarter(Pen p) => Marked(p, SkillStarter, PlusMark);
    static void SkillPointExpert(Pen p) => Marked(p, SkillExpert, PlusMark);
    static void SkillPointBadLucker(Pen p) => Marked(p, SkillBadlucker, PlusMark);
    static void SkillPointGoldDigger(Pen p) => Marked(p, SkillGolddigger, PlusMark);
    static void SkillPointTeamPlayer(Pen p) => Marked(p, SkillTeamplayer, PlusMark);
    static void SkillPointDomestique(Pen p) => Marked(p, SkillDomestique, PlusMark);
    static void SkillPointPowerTrain(Pen p) => Marked(p, SkillPowertrain, PlusMark);
    static void SkillPointReducer(Pen p) => Marked(p, SkillReducer, PlusMark);
    static void SkillPointExplorer(Pen p) => Marked(p, SkillExplorer, PlusMark);
    static void SkillPointTrainer(Pen p) => Marked(p, SkillTrainer, PlusMark);

    static void MultiButton(Pen p) => Multi(p, 5);
    static void MultiButton3(Pen p) => Multi(p, 3);

    /// <summary>A race ridden several times at once.</summary>
    static void Multi(Pen p, int times)
    {
        p.Body(Box(3, 8, 58, 48, 14), 0xFFC928);
        // Placing scales the stroke too, so 7.5 * 0.78 gives about 5.85, which matches the cross
        // beside it. Digit knows 1 to 4 and draws a 5 for any other number, so times must stay
        // within 1 to 5.
        p.Placed(2, 7, 0.78f, pen => pen.Line(Digit(times), Ink, 7.5f));
        p.Line("M40 27L52 39M52 27L40 39", Ink, 5.8f);
    }

    static void Times(Pen p, int count)
    {
        p.Flat(Circle(47, 47, 14.5f), 0xF2473F, 3.6f);
        // The figures are centered near (31, 33) in their own square, so this offset and size
        // bring them to about (46.5, 47), the middle of the disc.
        p.Placed(33.5f, 33, 0.42f, pen => pen.Line(Digit(count), White, 8.5f));
    }

    /// <summary>The few figures that belong to pictures; the text engine draws all others.</summary>
    static Shape Digit(int digit) => digit switch
    {
        1 => "M24 24L32 18V48",
        2 => "M22 25Q23 17 31 17Q40 17 39 26Q38 32 22 47H40",
        3 => "M22 18H39L30 29Q41 30 40 39Q38 48 30 47.5Q23 47.5 21 43",
        4 => "M35 48V17L20 39H42",
        _ => "M39 18H25L23 31Q41 27 40 38.5Q39 48 30 47.5Q23 47.5 21 43",
    };
}
