namespace GameCoreEngine;

public enum AlertGroup
{
    Merge = 0,
    SeasonPass = 1,
    LowEnergy = 3,
    CampCyclists = 4,
    Inbox = 5,
    ClubChest = 6,
    ClubChatMessage = 7,
    ClubUpgrade = 8,
    ClubLeague = 9,
    Worldmap = 10,
    MaxEnergyChamp = 11,
    PvpReward = 12,
}

/// <summary>The camp's buildings that lead to screens.</summary>
public enum CampBuildingType
{
    None = 0,
    Camp = 2,
    ShopDelivery = 3,
    GymRecruit = 4,
    RoadmapSeasonPass = 5,
    MergeTechTree = 6,
    AchievementsLeaderboard = 7,
    Club = 8,
    Cave = 9,
    Bridge = 10,
    Pvp = 11,
    Event = 12,
}

/// <summary>Which daily counter of watched videos an ad raises.</summary>
public enum AdWatchedType { None = 0, TrackWin = 1, FinalMerge = 2, NewProspects = 3 }

public enum ClubTab { Info = 0, Upgrades = 1, LeagueGroup = 2, LeagueBoosters = 3, LeagueResults = 4, LeagueRaces = 5 }

/// <summary>A club's move between leagues.</summary>
public enum CvcLeagueMovement { None = 0, Up = 1, Down = 2, Stay = 3 }

/// <summary>The paid options of an extra skill.</summary>
public enum ExtraSkillChoiceCategory { Gold = 0, Gem1 = 1, Gem2 = 2 }

/// <summary>The row that the season pass screen scrolls to first.</summary>
public enum SeasonPassScrollPriority { None = 0, RoadState = 1, FreeState = 2, ClassicState = 3, TourState = 4 }

public enum LeaderboardType { PERMANENT_POWER = 0, TOTAL_POWER = 1, BEST_TRACK = 2 }
