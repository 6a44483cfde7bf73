/*
 * Shows the same won medals in three panels that differ in title and flags. Build only places
 * them; OnStarted hands each the one list.
 */
using Engine;
using Game;
using GameCoreEngine;

/// <summary>What somebody has won, what of all there is that makes, and how many of each.</summary>
sealed class MedalSheet : Widget
{
    readonly MedalsPanel own = new("Medals") { hideMedalForZeroCount = true }, all = new(),
        counted = new("All medals") { alwaysShowMedalCount = true };

    [Template("Samples/Medals")]
    void Build() => this.Fill().Add(Kit.Backdrop(Hue.Club), own.Top(40, 0, 40, 40), all.Top(240, 0, 40, 40), counted.Top(860, 0, 40, 40));

    protected override void OnStarted()
    {
        // ZelDot is in the list twice on purpose of the count: five entries make four kinds, one
        // of them with two.
        List<MedalDb> medals =
            [.. new[] { MedalType.JerseyYellow, MedalType.ZelDot, MedalType.ZelDot, MedalType.PellornGold, MedalType.MonthlyPvP }
                .Select(static type => new MedalDb { medalType = type })];
        foreach (var panel in new[] { own, all, counted }) panel.Init(medals);
    }
}
