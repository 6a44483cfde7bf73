/*
 * Builds the page with the list that Init fills with rows.
 */
namespace Game;

partial class AchievementsScreen
{
    [Template("Screens/AchievementsScreen")]
    void Build() => AddPage(ScreenType.Achievements, Kit.List(out rows));
}
