namespace GameCoreEngine;

/// <summary>The tuning of the club leagues.</summary>
public class CvcDef
{
    public int fightEnergyCost;
    public int cvcEnergyRefreshCost;
    /// <summary>Prestige points by league rank; the first of each list is for the first place.</summary>
    public Dictionary<int, List<int>> roundPlacementRewards;
    public int rankUpClubsCount;
    public int derankClubsCount;
    public int clubsInLeagueGroup;
    public int roundDurationSeconds;
    /// <summary>The pause between two rounds.</summary>
    public int resetDurationSeconds;
    public ClubCoinsFightReward clubCoinsFightReward;
    /// <summary>Club coins, laid out like roundPlacementRewards.</summary>
    public Dictionary<int, List<int>> clubCoinsPlacementReward;

    public static List<QuerySection> GetQuerySection() =>
    [
        "fightEnergyCost", "cvcEnergyRefreshCost", "roundPlacementRewards", "rankUpClubsCount", "derankClubsCount",
        "clubsInLeagueGroup", "roundDurationSeconds", "resetDurationSeconds", "clubCoinsFightReward", "clubCoinsPlacementReward",
    ];
}

public class ClubCoinsFightReward
{
    public int win;
    public int lose;
}
