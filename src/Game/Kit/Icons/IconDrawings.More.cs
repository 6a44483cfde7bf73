/*
 * Draws the remaining icons, among them chests, trucks, buildings, tools and signs for the
 * screens. Each method paints from back to front on a square of 64 units, so the order of its
 * calls decides what covers what. Chests and trucks come from shared shapes that take colors and,
 * for a truck, the icon of its load. Several of these icons, such as Crown, Flask, Key and
 * SeasonPass, also appear within badges, cups or trucks, so they must stay readable when small.
 */
using static Game.Pen;
using static Game.Shape;

namespace Game;

/// <summary>Chests, trucks, buildings and what else the screens show.</summary>
static partial class IconDrawings
{
    /// <summary>
    /// Leaves the canvas untouched, so the picture stays blank.
    /// </summary>
    static void None(Pen p) { }

    static void Crown(Pen p)
    {
        p.Body(Polygon(3.5f, 6, 17, 20, 29, 32, 8, 44, 29, 58, 17, 53, 54, 11, 54), 0xFFC928, () => p.Fill("M0 45H64V56H0z", 0xE8960C));
        // The jewels sit on the three tips of the crown and must follow the body to lie on top.
        p.Flat(Circle(32, 10, 4.6f), 0xF2473F, 3.4f);
        p.Flat(Circle(6.5f, 17, 4), 0x2FA8F5, 3.4f);
        p.Flat(Circle(57.5f, 17, 4), 0x2FA8F5, 3.4f);
        p.Dot(32, 50, 2.6f, 0xF2473F);
    }

    static void ClubPoint(Pen p)
    {
        // The shield has the same outline as in League, written out a second time, so the two have
        // to be changed together.
        p.Body("M32 4Q44 12 58 11V32Q58 50 32 61Q6 50 6 32V11Q20 12 32 4z", 0xFFC928);
        p.Flat(Star(32, 33, 15, 7), 0x2F6FD0, 3.4f);
    }

    static void LeaguePoint(Pen p)
    {
        p.Line("M12 6V60", Ink, 9);
        // The pale line is one unit shorter at both ends than the ink beneath, which helps to
        // close the pole at top and bottom.
        p.Line("M12 7V59", 0xE8EEF6, 3.4f);
        p.Body(Polygon(3, 15, 8, 60, 24, 15, 41), 0x2F8FF0);
        p.Fill(Star(27, 24.5f, 8.5f, 4), 0xFFD84A);
    }

    static void PvpScore(Pen p) => Coin(p, 0xF2473F, () => Bolt(p, 32, 32, 1, 0xFFD84A));

    static void Level(Pen p)
    {
        p.Body(Box(5, 5, 54, 54, 14), 0x2F8FF0);
        p.Glyph("M18 32L32 19L46 32M18 47L32 34L46 47", White, 6.5f, 3);
    }

    static void TechBike(Pen p)
    {
        // A single arc cannot end where it starts, so each wheel is made of two half circles with
        // radius 11.5. Their middles, (15, 42) and (49, 42), are where the frame's tubes end.
        const string Wheels =
            "M3.5 42A11.5 11.5 0 1 0 26.5 42A11.5 11.5 0 1 0 3.5 42zM37.5 42A11.5 11.5 0 1 0 60.5 42A11.5 11.5 0 1 0 37.5 42z";
        p.Line(Wheels, Ink, 7);
        p.Line(Wheels, 0xFFD84A, 2.6f);
        p.Glyph("M15 42L24 23H42L31 42H15M24 23L31 42M49 42L41 16H48", 0x1FC2B0, 4.2f, 2.8f);
        p.Line("M18 17H28", Ink, 6.5f);
        p.Placed(26, 0, 0.3f, TechPoint);
    }

    static void SeasonPass(Pen p)
    {
        // The sides curve inward like a ticket's notches. The darker stub starts at x 40, and the
        // dashes at 43 mark the tear line, so these two belong together.
        p.Body(
            "M7 14H57Q60 14 60 17V25Q53 27 53 32Q53 37 60 39V47Q60 50 57 50H7Q4 50 4 47V39Q11 37 11 32Q11 27 4 25V17Q4 14 7 14z", 0x9B5CF6,
            () => p.Fill("M40 0H64V64H40z", 0x7A3BE0));
        p.Flat(Star(27, 32.5f, 12, 5.7f), 0xFFD84A, 3.2f);
        p.Dashes("M43 17V48", White, 2.6f, 3, 5);
    }

    static void LegendaryChain(Pen p)
    {
        // The golden link is drawn second and lies over the grey one where they meet.
        Link(p, 22, 42, 0xA9C3DD);
        Link(p, 42, 22, 0xFFC928);

        static void Link(Pen p, float x, float y, uint color) => p.Placed(x, y, 1, pen =>
        {
            // Half of the ink's width of 14 goes inward from both long sides of the 17 high box,
            // so a hole of 3 stays open. A wider stroke would soon close it.
            pen.Line(Box(-15, -8.5f, 30, 17, 8.5f), Ink, 14);
            pen.Line(Box(-15, -8.5f, 30, 17, 8.5f), color, 6.5f);
        }, -45);
    }

    static void Others(Pen p)
    {
        p.Body(Box(6, 6, 23, 23, 7), 0x2FA8F5);
        p.Body(Box(35, 6, 23, 23, 7), 0xFFC928);
        p.Body(Box(6, 35, 23, 23, 7), 0x3CC53A);
        p.Body(Box(35, 35, 23, 23, 7), 0xF2473F);
    }

    static void TechTree(Pen p)
    {
        // The lines run to the middles of the hexagons, which are drawn afterwards and hide the
        // ends.
        p.Line("M32 16L15 46M32 16L49 46", Ink, 10);
        p.Line("M32 16L15 46M32 16L49 46", 0x7FE3D8, 4);
        p.Body(Hexagon(32, 16, 13, round: 3), 0xFFC928, depth: 0.7f);
        p.Body(Hexagon(15, 46, 13, round: 3), 0x1FC2B0, depth: 0.7f);
        p.Body(Hexagon(49, 46, 13, round: 3), 0x1FC2B0, depth: 0.7f);
    }

    static void Villa(Pen p)
    {
        p.Body("M11 30H53V57Q53 60 50 60H14Q11 60 11 57z", 0xFFF6E0);
        p.Flat(Box(26, 40, 13, 20, 2), 0x9B5CF6, 3.4f);
        // The roof comes after the walls and overlaps their top edge, reaching down to y 33 while
        // they begin at 30.
        p.Body(Polygon(4, 32, 4, 62, 33, 2, 33), 0xF2473F);
        p.Flat(Circle(32, 22.5f, 4.6f), 0x7FD0FF, 3.2f);
    }

    static void Cave(Pen p)
    {
        p.Body("M4 58Q2 36 14 26Q18 8 33 7Q48 6 51 24Q63 34 60 58z", 0x8FA6C2, () => p.Fill("M44 0Q38 30 52 64H64V0z", 0x6F87A6));
        p.Flat("M19 58Q17 32 32 31Q47 32 45 58z", 0x2A2430);
        p.Dot(27, 45, 2.8f, 0xFFD84A);
        p.Dot(37, 45, 2.8f, 0xFFD84A);
    }

    static void Bridge(Pen p)
    {
        p.Body("M3 24Q32 10 61 24V50H51Q50 34 32 34Q14 34 13 50H3z", 0xE0955A);
        // The water follows the bridge, so that it lies in front of the feet of the arch.
        p.Line("M5 56Q11 52 18 56T32 56T46 56T59 56", Ink, 9);
        p.Line("M5 56Q11 52 18 56T32 56T46 56T59 56", 0x2FA8F5, 4);
    }

    /// <summary>
    /// An opened chest repeats the two colors of its closed one, so change them in pairs to keep
    /// both the same chest.
    /// </summary>
    static void WoodenChest(Pen p) => ClosedChest(p, 0xC9853F, 0xA9B8CC);
    static void GoldenChest(Pen p) => ClosedChest(p, 0xFFC928, 0xF2473F);
    static void DiamondChest(Pen p) => ClosedChest(p, 0x3FB4F5, 0xC6F3FF);
    static void WoodenChestOpened(Pen p) => OpenChest(p, 0xC9853F, 0xA9B8CC);
    static void GoldenChestOpened(Pen p) => OpenChest(p, 0xFFC928, 0xF2473F);
    static void DiamondChestOpened(Pen p) => OpenChest(p, 0x3FB4F5, 0xC6F3FF);

    static void ClosedChest(Pen p, uint body, uint metal)
    {
        // The metal bands use the same x, 12 to 19 and 45 to 52, on the lid and the box, so that
        // they run on across the gap.
        p.Body("M5 30Q5 9 22 9H42Q59 9 59 30z", Darker(body, 0.12f), () => p.Fill("M12 0h7v40h-7zM45 0h7v40h-7z", metal));
        p.Body(Box(5, 29, 54, 30, 4), body, () => p.Fill("M12 20h7v48h-7zM45 20h7v48h-7z", metal));
        // The lock spans y 23 to 40, across the seam between lid and box at about 29, and so has
        // to come after both.
        p.Body(Box(25, 23, 14, 17, 4), 0xFFE27A, depth: 0.5f);
        p.Dot(32, 31, 2.8f, Ink);
    }

    static void OpenChest(Pen p, uint body, uint metal)
    {
        // The lid is darkened by 0.4, against 0.12 on the closed chest, because its inner side is
        // seen.
        p.Body("M7 22Q6 4 22 4H42Q58 4 57 22L53 30H11z", Darker(body, 0.4f), () => p.Fill("M13 0h6v40h-6zM45 0h6v40h-6z", metal));
        p.Flat("M9 34Q14 20 22 24Q30 14 38 23Q48 18 55 34z", 0xFFD84A, 3.4f);
        p.Dot(24, 30, 3, 0xFFF6B8);
        p.Dot(41, 29, 3, 0xFFF6B8);
        // The box comes after the treasure and covers its flat lower edge at y 34.
        p.Body(Box(5, 33, 54, 26, 4), body, () => p.Fill("M12 20h7v48h-7zM45 20h7v48h-7z", metal));
        p.Body(Box(25, 36, 14, 13, 4), 0xFFE27A, depth: 0.5f);
    }

    static void GemTruck(Pen p) => Truck(p, 0xFF9CC6, 0x9B5CF6, Gem);
    static void GoldTruck(Pen p) => Truck(p, 0xFFD84A, 0xF2473F, Gold);
    static void EnergyTruck(Pen p) => Truck(p, 0xBFE6FF, 0x2FA8F5, Energy);
    static void LabTruck(Pen p) => Truck(p, 0xD6F5F1, 0x1FC2B0, Flask);
    static void TechTruck(Pen p) => Truck(p, 0xA9C3DD, 0x1FC2B0, TechPoint);
    static void TierTruck(Pen p) => Truck(p, 0xA9F08C, 0x3CC53A, TierUpgrader);
    static void MergeTruck(Pen p) => Truck(p, 0xFFE9C8, 0xE0955A, MergeBox);

    static void Truck(Pen p, uint cargo, uint cab, Action<Pen> load)
    {
        p.Body(Box(3, 12, 37, 36, 4), cargo);
        // At 0.4 the load is 25.6 wide and lies at x 9 to 34.6 and y 17 to 42.6, about centered on
        // the cargo box.
        p.Placed(9, 17, 0.4f, load);
        p.Body("M40 24H50Q53 24 55 27L61 36V48H40z", cab, () => p.Fill("M45 28H50L55 36H45z", White));
        // Wheels come last, over the lower edges of the cargo box and the cab.
        Wheel(17);
        Wheel(49);

        void Wheel(float x)
        {
            p.Body(Circle(x, 50, 8), 0x52637F, depth: 0.5f);
            p.Dot(x, 50, 2.6f, White);
        }
    }

    static void RecruitCabrio(Pen p)
    {
        // The face goes first, so that the car's body, from y 29 down, hides its lower edge and
        // the rider seems to sit inside.
        p.Placed(19, 3, 0.44f, Face);
        p.Line("M44 30L39 17", Ink, 5);
        p.Body("M4 33Q4 29 9 29H45L58 33Q62 35 61 42V46Q61 50 57 50H7Q3 50 3 46z", 0xF2473F, () => p.Fill("M0 40H64V43H0z", White));
        p.Body(Circle(17, 50, 8), 0x52637F, depth: 0.5f);
        p.Body(Circle(48, 50, 8), 0x52637F, depth: 0.5f);
        p.Dot(17, 50, 2.6f, White);
        p.Dot(48, 50, 2.6f, White);
    }

    static void Flask(Pen p)
    {
        // The liquid's surface is a wave: T mirrors the first curve, so it swells up on the left
        // and dips on the right. Its fill reaches the square's edges and relies on the body to
        // hold it in the glass.
        p.Body("M25 6H39V24L56 51Q59 60 50 60H14Q5 60 8 51L25 24z", 0xE8F3FF, () => p.Fill("M0 40Q16 34 32 40T64 40V64H0z", 0x1FC2B0));
        p.Line("M21 6H43", Ink, 5);
        p.Dot(25, 50, 3, White);
        p.Dot(38, 47, 2.2f, White);
    }

    static void Key(Pen p)
    {
        p.Glyph("M27 37L54 10M45 19L52 26M37 27L43 33", 0xFFC928, 6);
        // The round bow follows the shaft and covers the end at (27, 37).
        p.Body(Circle(20, 44, 14), 0xFFC928);
        p.Flat(Circle(18, 46, 4.6f), 0xFFF6E0, 3.4f);
    }

    static void Mountain(Pen p)
    {
        // The snow starts above both peaks and is cut by the rock's outline, so only its zigzag
        // lower edge needs to be exact.
        p.Body(Polygon(3, 4, 56, 24, 12, 36, 34, 43, 24, 60, 56), 0x7388A6,
            () => p.Fill("M14 0H34L32 28L26 24L21 29L15 25zM36 20H50L51 37L44 33L38 37z", White));
        p.Line("M5 57H59", 0x3CC53A, 5);
    }

    static void Wind(Pen p) =>
        p.Glyph("M6 24H40Q50 24 50 16Q50 9 43 9Q38 9 37 14M6 36H50Q59 36 58 44Q57 51 50 51Q45 51 44 46M6 48H30", 0x7FD0FF, 5.6f, 3.4f);

    static void Sprint(Pen p) => Bolt(p, 32, 32, 2, 0xFFD84A);

    static void Target(Pen p)
    {
        p.Body(Circle(32, 32, 27), White, light: White, dark: 0xC9D6E6);
        // The discs shrink from 27 to 20, 12.5 and 6 and must be painted in that order, or a
        // larger one would hide those inside it.
        p.Dot(32, 32, 20, RedCloth);
        p.Dot(32, 32, 12.5f, White);
        p.Dot(32, 32, 6, RedCloth);
    }

    static void Spa(Pen p)
    {
        p.Line("M20 8Q14 16 20 22M32 4Q26 13 32 21M44 8Q38 16 44 22", Ink, 8);
        p.Line("M20 8Q14 16 20 22M32 4Q26 13 32 21M44 8Q38 16 44 22", White, 3.4f);
        p.Body("M5 30H59Q59 58 40 58H24Q5 58 5 30z", 0x7FD0FF, () => p.Fill("M0 28H64V36H0z", 0xBFE6FF));
    }

    static void Send(Pen p)
    {
        p.Body(Polygon(3, 5, 30, 59, 6, 43, 58, 28, 42), 0x7FD0FF);
        p.Line("M28 42L57 8M28 42L26 56L35 49", Ink, 4);
    }

    static void Copy(Pen p)
    {
        p.Body(Box(20, 5, 36, 42, 6), 0xA9C3DD);
        // The front sheet has the size of the back one, moved 12 to the left and 12 down, and must
        // follow it.
        p.Body(Box(8, 17, 36, 42, 6), 0xF4F7FB);
        p.Line("M17 31H35M17 40H35M17 49H28", 0x7388A6, 4);
    }

    static void Exit(Pen p)
    {
        p.Body(Box(6, 5, 32, 54, 5), 0xC9853F);
        p.Dot(30, 33, 3, Ink);
        p.Glyph("M34 32H56M48 22L58 32L48 42", 0xF2473F, 6);
    }

    static void Pin(Pen p)
    {
        // The needle goes first, so that the head covers its upper end.
        p.Line("M26 38L9 55", Ink, 6);
        p.Body("M36 5L59 28L50 31L41 42L42 51L13 22L22 23L33 14z", 0xF2473F);
    }

    static void Sort(Pen p) => p.Glyph("M18 12V50M8 40L18 51L28 40M38 16H57M38 31H52M38 46H46", White, 6, 3.6f);

    static void Camera(Pen p)
    {
        p.Body("M7 18H20L25 9H39L44 18H57Q61 18 61 22V51Q61 55 57 55H7Q3 55 3 51V22Q3 18 7 18z", 0x52637F);
        p.Flat(Circle(32, 36, 12), 0x7FD0FF);
        p.Dot(28, 32, 3.4f, White);
    }

    static void Language(Pen p)
    {
        p.Body("M11 6H53Q60 6 60 13V39Q60 46 53 46H30L17 58V46H11Q4 46 4 39V13Q4 6 11 6z", 0x2F8FF0);
        p.Line("M22 38L32 14L42 38M25.5 31H38.5", White, 5);
    }

    static void Connection(Pen p)
    {
        p.Glyph("M6 25Q32 2 58 25M16 36Q32 22 48 36", 0xA9C3DD, 7, 3.6f);
        p.Flat(Circle(32, 49, 6), 0xA9C3DD);
        // The strike is part of the icon and comes last, so this one shows a lost connection.
        NoMark(p);
    }

    static void Community(Pen p)
    {
        p.Body("M8 6H42Q48 6 48 12V30Q48 36 42 36H25L14 46V36H8Q2 36 2 30V12Q2 6 8 6z", 0x9B5CF6);
        // The second bubble overlaps the first and carries the dots, so it stays in front.
        p.Body("M28 25H56Q62 25 62 31V45Q62 51 56 51H53V60L43 51H28Q22 51 22 45V31Q22 25 28 25z", 0xF4F7FB);
        p.Dot(33, 38, 3, Ink);
        p.Dot(42, 38, 3, Ink);
        p.Dot(51, 38, 3, Ink);
    }

    static void Question(Pen p)
    {
        p.Body(Circle(32, 32, 27), 0x9B5CF6);
        p.Line("M23 25Q23 16.5 32 16.5Q41.5 16.5 41 25.5Q40.5 31 32 34V37", White, 6.5f);
        p.Dot(32, 47, 4.2f, White);
    }
}
