/*
 * Checks the state that Node.GetState gives a technology from its definition, its record, the
 * player's level and bicycles, and the technology above it. Each row of cases starts with the
 * expected state; a null parent means that nothing stands above.
 */
using Game;
using GameCoreEngine;
using static Game.Node.State;

namespace Tests.UI;

public sealed class ResearchStateTests
{
    /// <summary>
    /// The two differ only in the price in gems, so that alone makes the Locked row.
    /// </summary>
    static readonly TechTreeDef plain = new() { requires_player_level = 5, requires_tech_bike_count = 1 },
        sold = new() { requires_player_level = 5, requires_tech_bike_count = 1, unlock_cost_gems = 20 };

    /// <summary>
    /// Without hours no upgrade is running. Zero hours give an end that has been reached by the
    /// time the state is asked for, which leads to Claim.
    /// </summary>
    static TechTreeRecordDb Record(int level, double? hoursLeft = null) =>
        new() { level = level, upgradeFinishedAt = hoursLeft is { } hours ? ServerTime.UtcNow.AddHours(hours) : null };

    public static TheoryData<Node.State, TechTreeDef, TechTreeRecordDb?, int, int, (Node.State state, int level)?> cases => new()
    {
        { UpgradableIdle, plain, null, 5, 1, null },
        { Unavailable, plain, null, 4, 1, null },
        // Whoever paid for it needs the level no more, but still the bicycle.
        { UpgradableIdle, plain, Record(0), 4, 1, null },
        { Unavailable, plain, Record(1), 5, 0, null },
        { Locked, sold, null, 5, 1, (UpgradableIdle, 0) },
        { Unavailable, plain, Record(1), 5, 1, (Locked, 0) },
        { NotUpgradable, plain, Record(0), 5, 1, (Upgrading, 0) },
        { UpgradableIdle, plain, Record(2), 5, 1, (Upgrading, 1) },
        // The research of the last level runs to its end first.
        { Upgrading, plain, Record(3, 1), 5, 1, null },
        { Claim, plain, Record(0, 0), 5, 1, null },
        { Max, plain, Record(3), 5, 1, null },
    };

    /// <summary>
    /// The rows are read when the test runs, not at discovery, so the hours in Record count from
    /// then. With maxLevel 3, Record(3) gives Max only without a running upgrade.
    /// </summary>
    [Theory, MemberData(nameof(cases), DisableDiscoveryEnumeration = true)]
    public void ATechnologyStandsAsItsRecordAndTheOneAboveItSay(
        Node.State expected, TechTreeDef tech, TechTreeRecordDb? record, int playerLevel, int bikes,
        (Node.State state, int level)? parent) =>
        Assert.Equal(expected, Node.GetState(tech, record, maxLevel: 3, playerLevel, bikes, parent?.state, parent?.level));
}
