/*
 * Draws the icons of people, smileys and hands onto a Pen, in coordinates centred near 32, 32 with
 * y growing downwards. Calls paint in order, so eyes and mouths must follow the body they lie on.
 * Two smileys share one routine, and the pressed hand reuses the plain one.
 */
using static Game.Pen;
using static Game.Shape;

namespace Game;

static partial class IconDrawings
{
    static void Face(Pen p)
    {
        p.Body("M8 60Q8 45 32 45Q56 45 56 60z", 0x2F8FF0, depth: 0.6f);
        p.Body("M17 26H47V34Q46 49 32 50Q18 49 17 34z", 0xF7C9A0, depth: 0.6f);
        p.Body("M13 30Q10 5 32 5Q54 5 51 30Q48 33 44 29Q32 24 20 29Q16 33 13 30z", 0xF2473F, () => p.Fill("M28 0H36V40H28z", White));
        p.Dot(26, 35.5f, 2.8f, Ink);
        p.Dot(38, 35.5f, 2.8f, Ink);
    }

    static void CampSmiley(Pen p) => Smiley(p, 0xFFC928, "M19 37Q32 53 45 37");
    /// <summary>
    /// The curve's control point at y 34 lies above its ends and bends the mouth down; the happy
    /// one has it below, at 53.
    /// </summary>
    static void SadSmiley(Pen p) => Smiley(p, 0x8FC4FF, "M20 45Q32 34 44 45");

    static void Smiley(Pen p, uint color, Shape mouth)
    {
        p.Body(Circle(32, 32, 27), color);
        p.Fill(Circle(23, 26, 3.8f, 5), Ink);
        p.Fill(Circle(41, 26, 3.8f, 5), Ink);
        p.Line(mouth, Ink, 5);
    }

    static void Hand(Pen p) => p.Placed(0, 0, 1, pen => pen.Body(
        "M24 8Q24 3 28.5 3Q33 3 33 8V26Q34 23 37.5 23.5Q41 24 41 28Q42 25.5 45.5 26.5Q48.5 27.5 48.5 31Q50 29.5 52.5 30.5Q55.5 32 55 36"
            + "V44Q54 61 38 61Q27 61 22 52L11 38Q8.5 34 12 31.5Q15 29.5 18.5 33L24 38.5z",
        White, light: White, dark: 0xC9D6E6));

    /// <summary>The same hand as it presses, with the waves of the touch.</summary>
    static void HandPressed(Pen p)
    {
        p.Line("M10 18Q8 12 11 7M46 18Q49 12 46 7M16 3Q28 -2 41 3", 0xFFC928, 5);
        // Shrinking leaves room for the waves above: the hand's lowest point, 61, lands at 61 *
        // 0.88 + 8, about 61.7.
        p.Placed(4, 8, 0.88f, Hand);
    }

    static void ThumbUp(Pen p)
    {
        p.Body(Box(5, 28, 14, 30, 4), 0x2F8FF0, depth: 0.6f);
        p.Body("M19 31Q28 24 28 12Q28 4 34 5Q41 7 39 18L38 24H52Q60 25 58 33L54 52Q52 58 45 58H27Q22 58 19 54z", 0xFFD9A0);
    }

    static void User(Pen p)
    {
        p.Body(Circle(32, 20, 14), 0x2F8FF0);
        p.Body("M7 60Q6 37 32 37Q58 37 57 60z", 0x2F8FF0);
    }
}
