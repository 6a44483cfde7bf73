/*
 * Paints a portrait in layers, each over the last, so the order in Draw decides what is hidden.
 * The constructor takes colors and measures from Looks, and the drawing methods share them as
 * readonly fields. Coordinates are in the 240 box, mirrored around X, with a side of -1 or 1 for
 * parts that come in pairs. Shapes that would spill over, such as jersey patterns and short
 * beards, are painted inside a clip, and the outline follows to cover the cut edges.
 */
using static Game.Pen;
using static Game.Shape;

namespace Game;

/// <summary>Draws one face in a box of 240 by 240, from the back to the front.</summary>
sealed partial class FaceDrawing(Pen p, Looks looks)
{
    const float X = 120, EyeDistance = 23, Outline = 5;

    /// <summary>
    /// Looks.skin is the index, so it must be 0 to 5; any other number throws as soon as a
    /// FaceDrawing is constructed, before anything is painted.
    /// </summary>
    static readonly (uint light, uint shade)[] skins =
    [
        (0xFFDDC2, 0xF0B08C), (0xF8C79C, 0xE09A68), (0xE2A26C, 0xC07A45), (0xB87848, 0x8F5430), (0x8C5636, 0x653820), (0x633B28, 0x432414),
    ];

    /// <summary>
    /// Lets Winners paint raised arms in the same tone as the face.
    /// </summary>
    public static uint SkinOf(Looks looks) => skins[looks.skin].light;

    readonly uint skin = skins[looks.skin].light, shade = skins[looks.skin].shade;
    readonly uint hair = looks.hairColor, hairDark = Darker(looks.hairColor, 0.3f), hairLight = Lighter(looks.hairColor, 0.28f);
    readonly float width = looks.head.width, bottom = looks.head.bottom;

    public void Draw()
    {
        // Body and ears go before the head, which then hides the top of the neck and the inner
        // part of each ear.
        HairBehind();
        Body();
        Ears();
        Head();
        BeardBelow();
        MouthAndNose();
        // Sports glasses cover the place of the eyes and brows, so those are left out. The glasses
        // themselves come last, to lie over a helmet or cap.
        if (looks.eyewear != Eyewear.Sport) EyesAndBrows();
        if (looks.eyewear == Eyewear.Round) RoundGlasses();
        HairInFront();
        if (looks.headband is { } band) Headband(band);
        // A pattern with a pair in it does not match null, so without a helmet nothing is drawn.
        // The cap below works the same way.
        if (looks.helmet is var (shell, stripe)) Helmet(shell, stripe);
        if (looks.cap is var (cloth, middle)) Cap(cloth, middle);
        if (looks.eyewear == Eyewear.Sport) SportsGlasses();
    }

    void Solid(Shape shape, uint color, float outline = Outline) => p.Flat(shape, color, outline);

    void Body()
    {
        // The neck starts at 168, above even the highest chin at 182, so no gap can open beneath
        // the head.
        Solid("M98 168V206Q120 224 142 206V168z", shade);
        var (pattern, cloth, second) = looks.jersey;
        Shape body = "M-6 250C-4 214 36 202 84 196Q120 214 156 196C204 202 244 214 246 250z";
        p.Fill(body, cloth);
        p.Inside(body, () =>
        {
            JerseyPattern(pattern, second);
            p.Fill("M-10 242H250V260H-10z", Darker(cloth, 0.25f), 0.5f);
        });
        p.Line(body, Ink, Outline);
        // A collar in the color of the cloth would vanish, so when both colors are equal it takes
        // a darker cloth instead.
        Solid("M82 192Q120 216 158 192L162 204Q120 230 78 204z", second == cloth ? Darker(cloth, 0.2f) : second, 4.5f);
        p.Line("M120 218V244", Ink, 4);
    }

    /// <summary>
    /// Call it only inside the clip of the body: the shapes run past the jersey's edges and rely on
    /// being cut.
    /// </summary>
    void JerseyPattern(Pattern pattern, uint color)
    {
        if (pattern == Pattern.Dots)
        {
            ReadOnlySpan<(float x, float y)> places =
                [(30, 228), (62, 212), (66, 238), (98, 226), (142, 226), (174, 212), (178, 238), (210, 228), (120, 242)];
            foreach (var (x, y) in places) p.Dot(x, y, 7, color);
            return;
        }
        // Plain ends up as null and leaves the cloth bare, as would a new pattern without an arm
        // here.
        var shape = pattern switch
        {
            Pattern.Stripe => "M-10 218H250V232H-10z",
            Pattern.Sash => "M30 190L78 190L190 250H130z",
            Pattern.Halves => "M120 180H260V260H120z",
            Pattern.Chevron => "M-10 250L120 206L250 250V268L120 224L-10 268z",
            Pattern.Sleeves => "M-10 190H54L40 250H-10zM250 190H186L200 250H250z",
            _ => null,
        };
        if (shape != null) p.Fill(shape, color);
    }

    void Ears()
    {
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            // The middle lies 2 within the cheek and the radius is 11, so 9 of the ear stick out
            // once the head is painted.
            Solid(Circle(X + side * (width - 2), 128, 11, 14), skin);
            p.Line(Data($"M{X + side * width} 122q{side * 5} 6 {-side} 12"), shade, 3.6f);
            if (looks.earrings) Solid(Circle(X + side * (width + 2), 146, 4.5f), 0xFFC928, 3);
        }
    }

    void Head()
    {
        var (w, jaw, chin, low) = looks.head;
        // Runs down the right side and back up the left. Head.Oval (48, 39, 15, 188) spans 72 to
        // 168 at the cheeks, 84 to 156 at the jaw, and has a flat chin from 114 to 126 at 188.
        var head = Data($"M{X - w} 112C{X - w} 46 {X + w} 46 {X + w} 112C{X + w} 132 {X + jaw + 4} 150 {X + jaw - 3} 160"
            + $"C{X + jaw - 10} 174 {X + chin + 8} {low} {X + chin * 0.4f} {low}H{X - chin * 0.4f}"
            + $"C{X - chin - 8} {low} {X - jaw + 10} 174 {X - jaw + 3} 160C{X - jaw - 4} 150 {X - w} 132 {X - w} 112z");
        p.Inside(head, () =>
        {
            // The whole head is filled with shade, then again with skin moved up and left. What
            // stays uncovered is a shadow along the right and lower edge, and the clip stops the
            // moved copy from spilling out.
            p.Fill(head, shade);
            p.Placed(-6, -7, 1, pen => pen.Fill(head, skin));
            p.Fill(Circle(X - w + 16, 146, 13, 9), 0xFF6B5E, 0.32f);
            p.Fill(Circle(X + w - 16, 146, 13, 9), 0xFF6B5E, 0.32f);
            if (looks.beard == Beard.Stubble) Stubble();
            if (looks.beard == Beard.Full) FullBeard();
        });
        p.Line(head, Ink, Outline);
        if (looks.wrinkles)
            p.Line(Data($"M{X - 40} 134Q{X - 44} 140 {X - 42} 146M{X + 40} 134Q{X + 44} 140 {X + 42} 146M{X - 14} 88Q{X} 84 {X + 14} 88"),
                shade, 3.6f);
        if (looks.freckles)
            foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-30, 142), (-22, 147), (-36, 149), (30, 142), (22, 147), (36, 149)])
                p.Dot(X + x, y, 2.2f, shade);
    }

    /// <summary>
    /// Reaches down to 210, below any chin in Head, and gets its lower edge only from the clip in
    /// Head(). FullBeard depends on it too.
    /// </summary>
    void Stubble() => p.Fill(Data(
        $"M{X - width - 4} 134C{X - 32} 142 {X - 28} 150 {X - 22} 150Q{X} 142 {X + 22} 150"
            + $"C{X + 28} 150 {X + 32} 142 {X + width + 4} 134V210H{X - width - 4}z"),
        hairDark, 0.3f);

    void FullBeard()
    {
        // Repeats the upper border of the fill below, left open so that the dark line follows only
        // that border. Change both together.
        var edge = Data(
            $"M{X - width - 6} 116C{X - width + 10} 124 {X - 36} 148 {X - 24} 148Q{X} 136 {X + 24} 148"
                + $"C{X + 36} 148 {X + width - 10} 124 {X + width + 6} 116");
        p.Fill(Data(
            $"M{X - width - 6} 116C{X - width + 10} 124 {X - 36} 148 {X - 24} 148Q{X} 136 {X + 24} 148"
                + $"C{X + 36} 148 {X + width - 10} 124 {X + width + 6} 116V214H{X - width - 6}z"),
            hair);
        p.Line(edge, hairDark, 3.6f);
    }

    /// <summary>
    /// These beards hang below the chin, so they can't be painted in the head's clip and must
    /// follow its outline to cover it.
    /// </summary>
    void BeardBelow()
    {
        if (looks.beard == Beard.Goatee)
            Solid(Data($"M{X - 15} 170Q{X} 164 {X + 15} 170Q{X + 14} {bottom + 8} {X} {bottom + 10}Q{X - 14} {bottom + 8} {X - 15} 170z"),
                hair, 4);
        if (looks.beard != Beard.Long) return;
        Solid(Data(
            $"M{X - width + 1} 128C{X - width + 12} 140 {X - 34} 150 {X - 24} 149Q{X} 138 {X + 24} 149"
                + $"C{X + 34} 150 {X + width - 12} 140 {X + width - 1} 128C{X + width + 6} 176 {X + 26} 216 {X} 222"
                + $"C{X - 26} 216 {X - width - 6} 176 {X - width + 1} 128z"),
            hair);
        p.Line(Data($"M{X - 16} 184Q{X - 12} 200 {X - 4} 208M{X + 18} 182Q{X + 16} 196 {X + 8} 206"), hairDark, 4);
    }

    void MouthAndNose()
    {
        // Has to come after the beards: the upper edge of a long one lies at 143.5 in the middle,
        // so it would bury a mouth at 164.
        DrawMouth(looks.beard is Beard.Full or Beard.Long ? 164 : 163);
        if (looks.beard == Beard.Moustache)
            Solid("M120 150C112 142 100 146 88 158C100 164 114 162 120 157C126 162 140 164 152 158C140 146 128 142 120 150z", hair, 4);
        p.Line(looks.nose switch
        {
            Nose.Hook => "M122 120Q134 140 124 145H116",
            Nose.Wide => "M110 141Q112 148 120 147Q128 148 130 141",
            _ => "M114 143Q120 149 127 143",
        }, Mix(shade, Ink, 0.35f), 4.6f);
    }

    /// <summary>
    /// All mouths are placed relative to y. The deepest, the grin, ends at y + 14, so 163 gives
    /// 177, just above the chin of Head.Round at 182.
    /// </summary>
    void DrawMouth(float y)
    {
        const uint Inside = 0x7A1F2B;
        switch (looks.mouth)
        {
            case Mouth.Grin:
                var grin = Data(
                    $"M{X - 20} {y - 5}Q{X} {y - 1} {X + 20} {y - 5}Q{X + 17} {y + 14} {X} {y + 14}Q{X - 17} {y + 14} {X - 20} {y - 5}z");
                p.Fill(grin, Inside);
                p.Fill(Data($"M{X - 18} {y - 4.6f}Q{X} {y - 1} {X + 18} {y - 4.6f}L{X + 16} {y + 2}Q{X} {y + 5} {X - 16} {y + 2}z"), White);
                p.Line(grin, Ink, 4);
                break;
            case Mouth.Tongue:
                var open = Data($"M{X - 17} {y - 4}H{X + 17}Q{X + 14} {y + 12} {X} {y + 12}Q{X - 14} {y + 12} {X - 17} {y - 4}z");
                p.Fill(open, Inside);
                // The tongue is not clipped and reaches y + 14, while the mouth ends at y + 12.
                // The line drawn next covers the overlap.
                p.Fill(Circle(X + 3, y + 8, 8, 6), 0xFF7D8E);
                p.Line(open, Ink, 4);
                break;
            case Mouth.Oh:
                Solid(Circle(X, y + 2, 7, 8), Inside, 4);
                break;
            case Mouth.Smirk:
                p.Line(Data($"M{X - 13} {y + 3}Q{X + 6} {y + 7} {X + 18} {y - 5}"), Ink, 5);
                break;
            case Mouth.Calm:
                p.Line(Data($"M{X - 13} {y + 2}Q{X} {y + 6} {X + 13} {y + 2}"), Ink, 5);
                break;
            default:
                p.Line(Data($"M{X - 16} {y - 2}Q{X} {y + 12} {X + 16} {y - 2}"), Ink, 5);
                break;
        }
    }

    void EyesAndBrows()
    {
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            Eye(X + side * EyeDistance, side);
            // Multiplying by side mirrors each brow: an angry one falls from 97 at its outer end
            // to 106 near the nose on both sides.
            p.Line(looks.brows switch
            {
                Brows.Bold => Data($"M{X + side * 10} 103Q{X + side * 24} 95 {X + side * 36} 100"),
                Brows.Angry => Data($"M{X + side * 10} 106L{X + side * 35} 97"),
                Brows.Up => Data($"M{X + side * 12} 98Q{X + side * 25} 88 {X + side * 36} 96"),
                _ => Data($"M{X + side * 12} 101Q{X + side * 24} 94 {X + side * 35} 101"),
            }, hairDark, looks.brows == Brows.Bold ? 8 : 6);
        }
    }

    /// <summary>
    /// Only the lashes use side. The white lights sit at the same offset in both eyes, as if lit
    /// from one direction. Happy and sleepy eyes return early, so lashes show on open eyes only.
    /// </summary>
    void Eye(float x, int side)
    {
        if (looks.eyes == Eyes.Happy)
        {
            p.Line(Data($"M{x - 9} 125Q{x} 113 {x + 9} 125"), Ink, 5.4f);
            return;
        }
        if (looks.eyes == Eyes.Sleepy)
        {
            p.Fill(Circle(x, 121, 7, 8), Ink);
            p.Dot(x - 2, 119, 2.4f, White);
            p.Line(Data($"M{x - 11} 114H{x + 11}"), Ink, 5.4f);
            return;
        }
        p.Fill(Circle(x, 120, 7.6f, 10), Ink);
        p.Dot(x - 2.4f, 116, 3.2f, White);
        p.Dot(x + 2.4f, 124, 1.6f, White, 0.8f);
        if (looks.lashes) p.Line(Data($"M{x + side * 7} 113L{x + side * 14} 108M{x + side * 8} 118L{x + side * 15} 116"), Ink, 4);
    }
}
