namespace GameCoreEngine;

public static class ClubRules
{
    public const int HighestLeague = 1, MembersForLeague = 5, ShortestName = 3, LongestName = 13, LongestDescription = 300;
    /// <summary>What a club has room for before its first upgrade.</summary>
    public const int Members = 20, Prestige = 500;

    /// <summary>The clubs' day ends so long before midnight (UTC).</summary>
    public static readonly TimeSpan endsBefore = TimeSpan.FromHours(2);

    /// <summary>The day that a club's tasks and chests belong to.</summary>
    public static DateTime DayOf(DateTime time) => (time + endsBefore).Date;

    public static ClubUpgradeDef? CurrentUpgrade(ClubDb club, ClubUpgradeEffectType type, List<ClubUpgradeDef> defs) =>
        defs.Find(def => def.type == type && club.currentUpgradeIds.Contains(def.id));

    public static ClubUpgradeDef? NextUpgrade(ClubDb club, ClubUpgradeEffectType type, List<ClubUpgradeDef> defs)
    {
        var level = (CurrentUpgrade(club, type, defs)?.level ?? 0) + 1;
        return defs.Find(def => def.type == type && def.level == level);
    }

    /// <summary>Where the place in its group takes a club when the round ends.</summary>
    public static CvcLeagueMovement LeagueMovement(CvcDef def, int leagueRank, int placement)
    {
        if (placement < 1) return CvcLeagueMovement.None;
        if (leagueRank != HighestLeague && placement <= def.rankUpClubsCount) return CvcLeagueMovement.Up;
        return placement > def.clubsInLeagueGroup - def.derankClubsCount ? CvcLeagueMovement.Down : CvcLeagueMovement.Stay;
    }

    /// <summary>The first one that runs, or none, also without a club.</summary>
    public static ClubBenefitDb? ActiveBenefit(ClubDb? club, ClubBenefitEffectType type, DateTime now) =>
        club?.clubClubBenefits?.Find(benefit => benefit.clubBenefit.type == type && benefit.IsActive(now));
}
