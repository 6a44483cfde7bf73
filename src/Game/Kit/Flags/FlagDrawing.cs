/*
 * Turns the signs of one flag into shapes on the pen. Draw cuts the text into signs, and Sign
 * reads the letter of each one and hands its values to the method for that shape. Nothing is
 * remembered between signs, so their order alone decides what covers what. ColorsOf reads the same
 * text without drawing, to name two colors of the flag.
 */
using System.Globalization;
using static Game.Flags;
using static Game.Shape;

namespace Game;

/// <summary>Draws a line of the <see cref="FlagTable"/>.</summary>
sealed class FlagDrawing(Pen p)
{
    /// <summary>
    /// K has no entry of its own: it gets the dark color at the end, as does any unknown letter, so
    /// a mistyped color shows up dark instead of throwing.
    /// </summary>
    static uint Color(char letter) => letter switch
    {
        'W' => 0xFFFFFF, 'R' => 0xE0313B, 'C' => 0xA3202E, 'M' => 0x8A1D45, 'O' => 0xFF8A1F, 'Y' => 0xFFCE2E, 'E' => 0xD9A520,
        'G' => 0x1F9E4B, 'D' => 0x0C6B3E, 'L' => 0x7BD957, 'T' => 0x1FA9A0, 'S' => 0x5BB8F0, 'B' => 0x2560C4, 'N' => 0x173A7E,
        'P' => 0x7A3BB0, 'Q' => 0x8A5A2E, 'A' => 0x9DACBE, _ => 0x1B2230,
    };

    /// <summary>
    /// Takes the capitals in the order of the signs, each once: "f,R DW,14 DK,9" gives R and W, as
    /// the D of a diagonal is dropped, and "U" gives N and R.
    /// </summary>
    public static (uint first, uint second) ColorsOf(string signs)
    {
        // Capitals are colors, but for the union flag and the falling diagonal, which stand before them.
        var colors = signs.Replace(" D", " ").Replace("U", "NR").Where(char.IsAsciiLetterUpper).Distinct().Select(Color).ToArray();
        // At least one color letter must be there, or the first index throws. White stands in when
        // there is no second color.
        return (colors[0], colors.Length > 1 ? colors[1] : Pen.White);
    }

    public void Draw(string signs)
    {
        // Dropping empty entries lets a comma follow the letter or not: "f,R" gives R alone,
        // "n21,W,7" gives 21, W and 7. Signs must be parted by exactly one space, as an empty sign
        // has no first letter.
        foreach (var sign in signs.Split(' ')) Sign(sign[0], sign[1..].Split(',', StringSplitOptions.RemoveEmptyEntries));
    }

    void Sign(char kind, string[] values)
    {
        // The invariant culture reads "4.5" alike on devices whose language writes a decimal
        // comma.
        float Number(int i) => float.Parse(values[i], CultureInfo.InvariantCulture);
        uint Tint(int i) => Color(values[i][0]);
        // A letter without a case draws nothing, but a value missing from a known sign throws.
        switch (kind)
        {
            case 'f': Bar(0, 0, Width, Height, Tint(0)); break;
            case 'h' or 'v': Stripes(values[0], upright: kind == 'v'); break;
            case 't': p.Fill(Polygon(0, 0, 0, Number(0), Height / 2, 0, Height), Tint(1)); break;
            case 'n': Cross(Number(0), Tint(1), Number(2)); break;
            case 'x': Diagonal(Tint(0), Number(1), true); Diagonal(Tint(0), Number(1), false); break;
            case 'd' or 'D': Diagonal(Tint(0), Number(1), kind == 'd'); break;
            case 'r': Bar(Number(0), Number(1), Number(2), Number(3), Tint(4)); break;
            case 'c': p.Dot(Number(0), Number(1), Number(2), Tint(3)); break;
            case 'b': LowerHalf(Number(0), Number(1), Number(2), Tint(3)); break;
            case 's': Star(Number(0), Number(1), Number(2), Tint(3), values.Length > 4 ? (int)Number(4) : 5); break;
            case 'o': StarRing(Number(0), Number(1), Number(2), Tint(3), (int)Number(4)); break;
            case 'w': Sun(Number(0), Number(1), Number(2), Tint(3)); break;
            case 'm': Crescent(Number(0), Number(1), Number(2), Tint(3), values.Length > 4 ? Number(4) : 0); break;
            // Here the color comes first, as the number of points is open; the rest are pairs of x
            // and y.
            case 'p':
                p.Fill(Polygon(0, [.. values.Skip(1).Select(value => float.Parse(value, CultureInfo.InvariantCulture))]), Tint(0));
                break;
            case '+': Plus(Number(0), Number(1), Number(2), Tint(3)); break;
            case 'e': Arms(Number(0), Number(1), Number(2), Tint(3), values.Length > 4 ? Tint(4) : Pen.Lighter(Tint(3), 0.45f)); break;
            case 'g': Eagle(Number(0), Number(1), Number(2), Tint(3)); break;
            case 'l': Leaf(Number(0), Number(1), Number(2), Tint(3)); break;
            case 'z': Teeth(Tint(0), Number(1), (int)Number(2)); break;
            // Half the size turns 60 by 40 into 30 by 20. The clip is needed because the diagonals
            // run out past the flag's corners.
            case 'u': p.Inside(Box(0, 0, 30, 20), () => p.Placed(0, 0, 0.5f, _ => Union())); break;
            case 'U': Union(); break;
        }
    }

    void Bar(float x, float y, float width, float height, uint color) => p.Fill(Box(x, y, width, height), color);

    /// <summary>Color letters, each with its weight unless all are alike: "R1W2R1".</summary>
    void Stripes(string colors, bool upright)
    {
        var stripes = new List<(uint color, int weight)>();
        // A digit replaces the weight of the letter before it, so weights have one digit and a
        // text can't begin with one.
        foreach (var letter in colors)
            if (char.IsDigit(letter)) stripes[^1] = (stripes[^1].color, letter - '0');
            else stripes.Add((Color(letter), 1));
        // As a float, so that the shares below are not cut to whole numbers. "R1W2R1" sums to 4,
        // and its stripes begin at 0, 0.25 and 0.75 of the field.
        var whole = (float)stripes.Sum(stripe => stripe.weight);
        var at = 0f;
        foreach (var (color, weight) in stripes)
        {
            // Each reaches to the far edge, so that no seam shows between two.
            if (upright) Bar(at * Width, 0, Width, Height, color);
            else Bar(0, at * Height, Width, Height, color);
            at += weight / whole;
        }
    }

    /// <summary>
    /// The x is the middle of the upright bar; the level bar is always centered. With 21 and 7 the
    /// upright one covers 17.5 to 24.5.
    /// </summary>
    void Cross(float x, uint color, float thickness)
    {
        Bar(x - thickness / 2, 0, thickness, Height, color);
        Bar(0, (Height - thickness) / 2, Width, thickness, color);
    }

    /// <summary>
    /// Both lines pass exactly through the corners of a field of 60 by 40 and end 6 beyond its
    /// sides, so that a thick line has no blunt end inside.
    /// </summary>
    void Diagonal(uint color, float thickness, bool rising) =>
        p.Line(rising ? "M-6 44L66 -4" : "M-6 -4L66 44", color, thickness);

    void LowerHalf(float x, float y, float radius, uint color) =>
        p.Inside(Box(0, y, Width, Height), () => p.Dot(x, y, radius, color));

    /// <summary>
    /// The inner radius sets how sharp the points are: four points of radius 7 get 2.1, while stars
    /// with more than five points are blunter.
    /// </summary>
    void Star(float x, float y, float radius, uint color, int points) =>
        p.Fill(Shape.Star(x, y, radius, radius * (points < 5 ? 0.3f : points == 5 ? 0.42f : 0.58f), points, 0), color);

    void StarRing(float x, float y, float radius, uint color, int count)
    {
        for (var i = 0; i < count; i++)
        {
            // The quarter turn taken off puts the first star straight above the center.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / count - MathF.PI / 2);
            Star(x + cos * radius, y + sin * radius, MathF.Min(2.6f, radius * 0.5f), color, 5);
        }
    }

    void Sun(float x, float y, float radius, uint color)
    {
        p.Fill(Shape.Star(x, y, radius * 1.7f, radius, 12, 0), color);
        p.Dot(x, y, radius, color);
    }

    /// <summary>
    /// Drawn around the origin with radius 1 and both tips at x 0.55, so it opens to the right at
    /// angle 0.
    /// </summary>
    void Crescent(float x, float y, float radius, uint color, float angle) => p.Placed(x, y, radius, pen =>
        pen.Fill("M0.55 -0.83A1 1 0 1 0 0.55 0.83A0.84 0.84 0 1 1 0.55 -0.83z", color), -angle);

    void Plus(float x, float y, float radius, uint color)
    {
        var thickness = radius * 0.62f;
        Bar(x - thickness / 2, y - radius, thickness, radius * 2, color);
        Bar(x - radius, y - thickness / 2, radius * 2, thickness, color);
    }

    void Arms(float x, float y, float size, uint color, uint second) => p.Placed(x, y, size, pen =>
    {
        Shape shield = "M-0.85 -1H0.85V0.1Q0.85 0.8 0 1.1Q-0.85 0.8 -0.85 0.1z";
        pen.Fill(shield, color);
        // The second color fills the upper right and lower left quarters, cut to the shield. The
        // outline comes last, to cover the edges of both fills.
        pen.Inside(shield, () => pen.Fill("M0 -1H1V0H0zM-1 0H0V1.2H-1z", second));
        pen.Line(shield, Pen.Ink, 0.16f, 0.45f);
    });

    void Eagle(float x, float y, float size, uint color) => p.Placed(x, y, size, pen => pen.Fill(
        "M0 -0.55L-0.12 -0.95L-0.45 -0.9L-0.25 -0.62L-0.25 -0.35L-0.6 -0.75L-0.95 -0.6L-0.85 0.2L-0.35 0.25L-0.5 0.7L-0.15 0.6L0 1"
            + "L0.15 0.6L0.5 0.7L0.35 0.25L0.85 0.2L0.95 -0.6L0.6 -0.75L0.25 -0.35L0.25 -0.62L0.45 -0.9L0.12 -0.95z", color));

    void Leaf(float x, float y, float size, uint color) => p.Placed(x, y, size, pen => pen.Fill(
        "M0 -1L0.2 -0.62L0.42 -0.72L0.32 -0.2L0.6 -0.5L0.66 -0.36L0.98 -0.4L0.86 -0.08L1 0L0.5 0.42L0.56 0.6L0.07 0.52L0.07 1H-0.07"
            + "L-0.07 0.52L-0.56 0.6L-0.5 0.42L-1 0L-0.86 -0.08L-0.98 -0.4L-0.66 -0.36L-0.6 -0.5L-0.32 -0.2L-0.42 -0.72L-0.2 -0.62z",
        color));

    void Teeth(uint color, float depth, int count)
    {
        Bar(0, 0, depth, Height, color);
        // For depth 18 and 5 teeth, each is 8 high with its tip at x 25. Their bases start 0.2
        // inside the bar, so that no gap shows between them.
        var tooth = Height / count;
        for (var i = 0; i < count; i++)
            p.Fill(Polygon(0, depth - 0.2f, i * tooth, depth + 7, (i + 0.5f) * tooth, depth - 0.2f, (i + 1) * tooth), color);
    }

    void Union()
    {
        // Both white diagonals come before the red ones, or the second white would cut through the
        // first red. Red is narrower, which leaves white edges of 2.8 beside the diagonals and 2.7
        // beside the cross.
        Bar(0, 0, Width, Height, Color('N'));
        Diagonal(Color('W'), 9, true);
        Diagonal(Color('W'), 9, false);
        Diagonal(Color('R'), 3.4f, true);
        Diagonal(Color('R'), 3.4f, false);
        Cross(30, Color('W'), 13);
        Cross(30, Color('R'), 7.6f);
    }
}
