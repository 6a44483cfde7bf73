/*
 * Draws the achievement badges on a square of 64 by 64 units. A badge method picks a ground and
 * lists things as drawing, middle and size, and Badge paints them from back to front: gold disc,
 * ground, ring, then the things in list order, so a later one covers an earlier one. Land is a
 * ground by itself, while Rays and Road take a color and return one. The things are mostly icon
 * methods from elsewhere in this class, so a change to such an icon shows in its badges too.
 */
using static Game.Pen;
using static Game.Shape;

namespace Game;

/// <summary>
/// A badge for each achievement: things from the player's day in front of a land, a ray of light or the stripes of the road.
/// </summary>
static partial class IconDrawings
{
    const uint Sky = 0x8ED3FF, Lawn = 0x7FD45A, Sun = 0xFFE27A, Dawn = 0xFFB98A, Rose = 0xFF9CC6, Lilac = 0xC9A6FF, Mint = 0x8CEBD8;

    static void RacesPlay(Pen p) => Badge(p, Land, (Finish, 42, 20, 0.46f), (Bike, 30, 37, 0.66f));
    static void RacesWin(Pen p) => Badge(p, Rays(Sun), (Laurel, 32, 34, 0.86f), (Trophy, 32, 30, 0.6f));
    static void RacesLose(Pen p) => Badge(p, Road(0xA9BDD6), (SkillBadlucker, 39, 22, 0.5f), (CampSmiley, 26, 39, 0.5f));
    static void RacesSimulate(Pen p) => Badge(p, Road(Sky), (Speed, 32, 27, 0.66f), (Simulate, 32, 47, 0.44f));
    static void TrackSingularity(Pen p) => Badge(p, Land, (Finish, 30, 26, 0.6f), (Refresher, 42, 43, 0.44f));

    static void CyclistUpgradeLevel(Pen p) => Badge(p, Rays(Sky), (Face, 29, 32, 0.68f), (ArrowUp, 47, 41, 0.42f));
    /// <summary>
    /// The big star comes last because it overlaps the small ones: at size 0.4 its points reach
    /// from about x 20 to 44, while the left star at size 0.3 reaches to about 25.
    /// </summary>
    static void CyclistUpgradeTier(Pen p) =>
        Badge(p, Rays(Dawn), (Face, 32, 39, 0.56f), (TierStar, 16, 23, 0.3f), (TierStar, 48, 23, 0.3f), (TierStar, 32, 14, 0.4f));
    static void PersonalTrainer(Pen p) => Badge(p, Rays(Dawn), (Power, 32, 23, 0.56f), (Training, 32, 41, 0.66f));
    static void TrainerOfTrainers(Pen p) => Badge(p, Road(Sun), (SkillTrainer, 32, 41, 0.62f), (SkillExpert, 32, 20, 0.54f));
    static void SkillEnthusiast(Pen p) => Badge(p, Rays(Lilac), (Book, 28, 33, 0.64f), (SkillPowertrain, 43, 42, 0.42f));
    static void RecruitBuyer(Pen p) => Badge(p, Road(Mint), (Cyclistcard, 27, 30, 0.64f), (Gold, 44, 43, 0.38f));
    static void RecruitRefresher(Pen p) => Badge(p, Road(Lilac), (Face, 27, 30, 0.64f), (Refresher, 43, 43, 0.44f));

    static void CampItemPicker(Pen p) => Badge(p, Land, (Camp, 26, 27, 0.6f), (CampSmiley, 43, 41, 0.42f));
    static void CityUpgrade(Pen p) => Badge(p, Land, (Villa, 27, 31, 0.64f), (ArrowUp, 47, 38, 0.42f));
    static void MergeBasic(Pen p) => Badge(p, Rays(Mint), (MergeBox, 20, 39, 0.44f), (MergeBox, 44, 39, 0.44f), (Sprint, 32, 20, 0.44f));
    static void MergeFinal(Pen p) => Badge(p, Rays(Sun), (GoldenChestOpened, 32, 37, 0.66f), (Gem, 32, 16, 0.32f));
    static void Techer(Pen p) => Badge(p, Road(Mint), (TechPoint, 41, 24, 0.46f), (Flask, 27, 35, 0.62f));
    static void TheCourier(Pen p) => Badge(p, Land, (Delivery, 32, 34, 0.72f));

    static void PickDailyRewards(Pen p) => Badge(p, Rays(Dawn), (Calendar, 26, 27, 0.56f), (Gift, 42, 41, 0.46f));
    static void SeasonClaimer(Pen p) => Badge(p, Rays(Lilac), (SeasonPass, 32, 25, 0.66f), (Gift, 32, 43, 0.42f));
    static void SeasonFinisher(Pen p) => Badge(p, Road(Lilac), (SeasonPass, 32, 40, 0.66f), (Crown, 32, 20, 0.5f));
    static void TournamentArc(Pen p) => Badge(p, Road(Dawn), (Pvp, 32, 36, 0.66f), (Crown, 32, 15, 0.36f));
    static void ClubMvp(Pen p) => Badge(p, Rays(Sky), (Laurel, 32, 34, 0.86f), (Club, 32, 30, 0.6f));
    static void TreasureHunter(Pen p) => Badge(p, Land, (Chest, 29, 36, 0.6f), (Key, 44, 23, 0.42f));

    /// <summary>
    /// The two smaller bolts go first, so that the larger middle one stands in front.
    /// </summary>
    static void SpendResourceEnergy(Pen p) => Badge(p, Rays(Sky), (Energy, 21, 33, 0.5f), (Energy, 43, 33, 0.5f), (Energy, 32, 35, 0.64f));
    static void BuyResourceEnergy(Pen p) => Badge(p, Road(Sky), (Shop, 32, 25, 0.62f), (Energy, 32, 42, 0.44f));
    static void SpendResourceGold(Pen p) =>
        Badge(p, Rays(Sun), (Bag, 32, 28, 0.64f), (Gold, 19, 43, 0.34f), (Gold, 45, 43, 0.34f), (Gold, 32, 46, 0.38f));
    static void SpendResourceGems(Pen p) => Badge(p, Rays(Rose), (Gem, 20, 38, 0.42f), (Gem, 44, 38, 0.42f), (Gem, 32, 27, 0.56f));
    static void WatchAds(Pen p) => Badge(p, Road(Rose), (Video, 32, 28, 0.66f), (Heart, 45, 43, 0.36f));
    static void PlayTime(Pen p) => Badge(p, Rays(Rose), (Clock, 32, 29, 0.64f), (Heart, 32, 45, 0.4f));

    /// <summary>Things stand where their middles are, and may reach over the edge.</summary>
    static void Badge(Pen p, Action<Pen> ground, params ReadOnlySpan<(Action<Pen> draw, float x, float y, float size)> things)
    {
        // The disc has radius 29 and the ground 24, which leaves a gold rim 5 units wide.
        p.Body(Circle(32, 32, 29), GoldMetal);
        // Grounds paint the whole square and count on this clip to become round.
        p.Inside(Circle(32, 32, 24), () => ground(p));
        p.Line(Circle(32, 32, 24), Darker(GoldMetal, 0.45f), 2);
        // Icons are drawn around (32, 32), so half the scaled square is taken off to bring that
        // middle to x, y. The bike of RacesPlay at (30, 37) with size 0.66 starts at 30 - 21.12 =
        // 8.88 and 37 - 21.12 = 15.88.
        foreach (var (draw, x, y, size) in things) p.Placed(x - 32 * size, y - 32 * size, size, draw);
    }

    static void Land(Pen p)
    {
        p.Fill("M0 0H64V64H0z", Sky);
        p.Dot(16, 17, 5, 0xFFF6E0);
        // The paler hill must come before the green one, which covers its lower part and so looks
        // nearer.
        p.Fill("M0 40Q18 24 34 36Q50 26 64 36V64H0z", Lighter(Lawn, 0.35f));
        p.Fill("M0 46Q32 36 64 46V64H0z", Lawn);
    }

    static Action<Pen> Rays(uint color) => p =>
    {
        p.Fill("M0 0H64V64H0z", color);
        // Eight wedges, 45 degrees apart and turned by 12, stand at 12, 57 and so on up to 327.
        // They are 40 long, so their outer ends fall beyond the badge's circle of 24 and are cut
        // off there.
        for (var i = 0; i < 8; i++) p.Placed(32, 32, 1, static p => p.Fill("M0 0L-6 -40H6z", White, 0.5f), i * 45 + 12);
    };

    static Action<Pen> Road(uint color) => p =>
    {
        p.Fill("M0 0H64V64H0z", color);
        // Two slanted stripes in one path, 16 and 6 wide with a gap of 5. Both move 16 to the left
        // from top to bottom, which keeps them parallel.
        p.Fill("M22 0H38L22 64H6zM43 0H49L33 64H27z", White, 0.45f);
    };

    static void Laurel(Pen p)
    {
        for (var side = -1; side <= 1; side += 2)
            for (var i = 0; i < 5; i++)
            {
                // The angle counts from the top, so the leaves go from 150 degrees, low at y 54.5,
                // up to 54 degrees at y 16.7. That leaves the wreath open at the top.
                var angle = (150 - i * 24) * MathF.PI / 180;
                var (x, y) = (32 + side * 26 * MathF.Sin(angle), 32 - 26 * MathF.Cos(angle));
                // The leaf is drawn around (0, 0), so x and y need no shift by half a square. It
                // is symmetrical, so turning it the other way is enough to mirror a side; the tilt
                // runs from 40 to -56 degrees.
                p.Placed(x, y, 1, static p => p.Flat("M0 -8Q6 0 0 8Q-6 0 0 -8z", 0x3CC53A, 3), side * (40 - i * 24));
            }
    }
}
