/*
 * Draws the icons of the cyclists' skills, one method for each, onto the Pen. They share no
 * helper, only a way of layering: what lies behind comes first, and straps and poles are a wide
 * Ink stroke with a thinner light one on top. Some shapes are therefore written twice, and both
 * copies must change together.
 */
using static Game.Pen;
using static Game.Shape;

namespace Game;

static partial class IconDrawings
{
    static void SkillStarter(Pen p)
    {
        p.Line("M14 6V60", Ink, 9);
        p.Line("M14 7V59", 0xE8EEF6, 3.4f);
        // Follows the pole so that the cloth, which begins at x 17, overlaps the pole's right edge
        // at 18.5.
        p.Body("M17 8Q28 2 38 9Q47 15 58 9V36Q47 42 38 36Q28 30 17 36z", 0x3CC53A);
        p.Line("M27 15L35 22L27 29M38 17L46 24L38 31", White, 4.2f);
    }

    static void SkillExpert(Pen p)
    {
        p.Body("M15 30V45Q32 56 49 45V30z", 0x2B4C86);
        // The board comes after the cap beneath it and hides the cap's top; the tassel then starts
        // from the board's centre.
        p.Body(Polygon(3, 32, 8, 62, 24, 32, 40, 2, 24), 0x3F74C8);
        p.Line("M32 24L54 30V46", 0xFFD84A, 3.6f);
        p.Flat(Circle(54, 48, 4.4f), 0xFFD84A, 3.2f);
    }

    static void SkillBadlucker(Pen p)
    {
        p.Body("M18 40A12 12 0 0 1 15 17A15 15 0 0 1 43 13A13.5 13.5 0 0 1 47 40z", 0x8FA6C2);
        p.Line(Polygon(1.5f, 35, 30, 22, 47, 31, 47, 27, 62, 43, 43, 34, 43, 39, 30), Ink, 6);
        // Must repeat the corners of the stroke above. The fill hides the stroke's inner half, so
        // 3 of its 6 units stay as border.
        p.Fill(Polygon(1.5f, 35, 30, 22, 47, 31, 47, 27, 62, 43, 43, 34, 43, 39, 30), 0xFFD84A);
    }

    static void SkillGolddigger(Pen p)
    {
        p.Glyph("M12 56L40 24", 0xB9763A, 6, 3.6f);
        p.Body("M22 9Q44 8 53 20Q62 30 57 46Q50 32 42 23Q33 15 22 9z", 0xA9C3DD);
        p.Flat(Circle(14, 16, 7.5f), 0xFFC928, 3.6f);
    }

    static void SkillTeamplayer(Pen p)
    {
        // The paler figure stands behind, so it is painted before the front one, which overlaps
        // its left side.
        p.Body(Circle(44, 20, 9), 0x7FD0FF);
        p.Body("M30 58Q28 33 44 33Q61 33 60 58z", 0x7FD0FF);
        p.Body(Circle(22, 19, 11), 0x2F8FF0);
        p.Body("M4 59Q3 33 22 33Q41 33 40 59z", 0x2F8FF0);
    }

    static void SkillDomestique(Pen p)
    {
        p.Line("M14 30Q18 4 32 4Q46 4 50 30", Ink, 9);
        p.Line("M14 30Q18 5 32 5Q46 5 50 30", 0xFFF6E0, 3.4f);
        // Covers the ends of the strap, which reach y 30 while the bag begins at 27.
        p.Body("M8 27H56L53 55Q52 59 48 59H16Q12 59 11 55z", 0xFF8A1F);
        p.Fill(Box(28.6f, 32.5f, 6.8f, 6, 1.5f), White);
        p.Fill("M26 39.5H38Q41 41 41 44V53Q41 56 38 56H26Q23 56 23 53V44Q23 41 26 39.5z", White);
        p.Fill("M23 46.5H41V50H23z", 0x2FA8F5);
    }

    static void SkillPowertrain(Pen p)
    {
        p.Glyph("M11 14L25 32L11 50", 0xFFC928, 7.5f, 3.8f);
        // Each chevron is the previous one moved 15 to the right.
        p.Glyph("M26 14L40 32L26 50", 0xFF8A1F, 7.5f, 3.8f);
        p.Glyph("M41 14L55 32L41 50", 0xF2473F, 7.5f, 3.8f);
    }

    static void SkillReducer(Pen p) => p.Body(Polygon(4, 22, 6, 42, 6, 42, 30, 58, 30, 32, 59, 6, 30, 22, 30), 0xF2473F);

    static void SkillExplorer(Pen p)
    {
        p.Body(Circle(32, 32, 27), 0xF4F7FB);
        p.Line(Circle(32, 32, 19.5f), 0xA9C3DD, 3);
        p.Fill(Polygon(1, 44, 16, 37, 36, 27, 28), 0xF2473F);
        // Both halves of the needle share the edge from 37, 36 to 27, 28, whose middle is the
        // dial's centre; the dot covers the joint.
        p.Fill(Polygon(1, 20, 48, 37, 36, 27, 28), 0x2F6FD0);
        p.Dot(32, 32, 3.2f, Ink);
    }

    static void SkillTrainer(Pen p)
    {
        p.Body("M4 20H38V12H50V22Q60 28 60 40A19 19 0 1 1 23 34L4 32z", 0xFFC928);
        p.Dot(41, 40, 8.5f, Ink);
        p.Dot(41, 40, 4, 0xF2473F);
    }

    static void SkillRemover(Pen p)
    {
        p.Body("M8 40L34 12Q38 8 42 12L56 26Q60 30 56 34L36 54H20z", 0xFF9CC6);
        // This fill is not an inner one, so its own corners keep it inside the eraser's outline.
        // The line after it traces the edge between the two colours.
        p.Fill("M21.5 26L42.5 47L36 53H21L9 41z", 0xF4F7FB);
        p.Line("M21.5 26L42.5 47M8 40L20 54H36L56 34", Ink, 4);
    }
}
