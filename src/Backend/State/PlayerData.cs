using System.Text.Json.Serialization;

namespace Backend;

/// <summary>Everything that the server keeps of one player.</summary>
public sealed class PlayerData : IJsonOnSerializing, IJsonOnSerialized
{
    /// <summary>The player's row. The club in it is put there for each request; it is kept by itself.</summary>
    public UserDb user = new();
    /// <summary>0 outside a club.</summary>
    public int clubId;
    /// <summary>False between the registration and the first start.</summary>
    public bool isInitialized;
    /// <summary>The day of the claimed chests.</summary>
    public DateTime chestsDay;
    public DateTime lastInvitation;
    public int sessions;
    /// <summary>What the game told afterwards about the last ones, by their ids.</summary>
    public Dictionary<long, SessionReport> sessionReports = [];
    /// <summary>Of the running session. What the server writes is written in it.</summary>
    public string language = "en";
    /// <summary>The last id given to a row of his.</summary>
    public int lastId;
    public Dictionary<ConsentType, ConsentAnswer> consents = [];
    public Dictionary<string, int> tutorials = [];
    public List<UserHandTutorialDb> handTutorials = [];

    public SkillPointsDb skillPoints = new();
    public List<TechGroupRecordDb> techGroups = [];
    public List<TechTreeRecordDb> techs = [];
    public List<DeliveryRecordDb> deliveries = [];
    /// <summary>The time for it has come, and it was not made yet.</summary>
    public bool hasFreeOffer;
    /// <summary>Extra skills that are paid, but not taken yet, by the riders' ids.</summary>
    public Dictionary<int, SkillDb> offeredSkills = [];

    public Dictionary<int, TrackStatisticsDb> tracks = [];
    public Dictionary<int, SuperTrackStatisticsDb> superTracks = [];
    public Dictionary<int, int[]> trackTeams = [];
    public HashSet<int> unlockedTracks = [];
    public List<TrophyDef> trophies = [];
    /// <summary>Events whose medal was given, or missed.</summary>
    public HashSet<int> eventsAwarded = [];
    public List<BonusMinigameRewardDb> bonusRewards = [];

    public Dictionary<int, TradeRecordDb> trades = [];
    /// <summary>The day on which he last looked at the shop.</summary>
    public DateTime tradesSeen;
    /// <summary>Levels whose reward the player has.</summary>
    public HashSet<int> paidLevels = [];
    /// <summary>Merge items of new levels and the like that the game draws, and that no board has brought yet.</summary>
    public int owedMergeItems;
    /// <summary>Those of unopened chests. The game doesn't know of them, so no board brings them before its next start.</summary>
    public int unopenedMergeItems;
    public DailyCount sponsoredSprints = new(), offersByAds = new();
    /// <summary>Purchases in the store that were already granted.</summary>
    public HashSet<string> purchases = [];
    public SeasonPassDb pass = new();
    public List<QuestDb> dailyQuests = [];
    public DateTime dailyQuestsDay;
    public int dailyQuestsSkipped;
    public HashSet<int> levelQuestsDone = [];
    public int levelQuest;
    /// <summary>The chain that his progress belongs to.</summary>
    public int legendaryChain;

    /// <summary>Messages for him alone.</summary>
    public List<InboxDef> inbox = [];
    public List<InboxRewardDb> inboxRewards = [];
    public HashSet<string> usedCodes = [];
    /// <summary>Titles of the letters that were written for something that happened. Null in saves from before there were any.</summary>
    public HashSet<string>? moments;

    /// <summary>When he last heard the news of a day, and what had happened; nothing on the day of a joke.</summary>
    public DateTime newsAsked;
    public string news = "";
    /// <summary>The league of the player's club that the news have told him last.</summary>
    public int leagueTold;
    /// <summary>The pass of the season before was paid.</summary>
    public bool hadPaidPass;

    public PvpData pvp = new();
    public CvcData cvc = new();

    /// <summary>Ids of the player's rows; unique for him.</summary>
    public int NextId() => ++lastId;

    ClubDb? club;
    void IJsonOnSerializing.OnSerializing() => (club, user.club) = (user.club, null);
    void IJsonOnSerialized.OnSerialized() => (user.club, club) = (club, null);
}

/// <summary>How a session went. Whatever the game doesn't know is left out.</summary>
public sealed record SessionReport(DateTime? end, float? loadTime, int leaderboardSeenTimes, int preplayPowerTimesClicked);

/// <summary>What can be done only so often a day.</summary>
public sealed class DailyCount
{
    public DateTime day;
    public int count;

    /// <summary>False when it was done often enough.</summary>
    public bool Add(DateTime now, int most)
    {
        if (day != now.Date) (day, count) = (now.Date, 0);
        return ++count <= most;
    }
}

public sealed class ConsentAnswer
{
    public ConsentState state;
    public DateTime createdAt;
}

/// <summary>The player in the contests: his scores in the running leagues, and what he won in those that ended.</summary>
public sealed class PvpData
{
    public Dictionary<PvpLeaderboardType, PvpResults> leagues = [];
    public List<string> opponents = [];
}

/// <summary>Scores of one kind of league, by the moment at which each period ends.</summary>
public sealed class PvpResults
{
    public Dictionary<DateTime, int> scores = [];
    /// <summary>Leagues that he has won.</summary>
    public int titles;
    public HashSet<DateTime> claimed = [];
    /// <summary>Looked at for a medal.</summary>
    public HashSet<DateTime> awarded = [];
}

/// <summary>The player in the running round of the club league.</summary>
public sealed class CvcData
{
    public int round;
    /// <summary>Ids of the members of other clubs whom he can fight.</summary>
    public List<int> opponents = [];
    /// <summary>Ids of the riders who race for his club.</summary>
    public List<int> team = [];
    public List<CvcReportDb> reports = [];
}
