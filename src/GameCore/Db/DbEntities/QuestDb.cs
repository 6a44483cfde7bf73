using System.Text.Json.Serialization;

namespace GameCoreEngine;

/// <summary>A daily quest of the player.</summary>
public class QuestDb
{
    public int id;
    public int dailyQuestObjectiveTypeId;
    /// <summary>What the objective's counter was when the quest was given.</summary>
    public int startValue;
    public int requiredProgress;
    public int level;
    public string userId;
    public QuestGiverType questGiverType;
    public DateTime createdAt;
    public DateTime? finishedAt;
    public bool isRewardClaimed;
    public List<Resource> rewards;
    public QuestObjectiveType type;
    [field: JsonInclude] public string text { get => field.InWords(); set; }

    public static List<QuerySection> GetQuerySection() =>
    [
        "id", "dailyQuestObjectiveTypeId", "startValue", "requiredProgress", "level", "userId", "questGiverType", "createdAt",
        "finishedAt", "isRewardClaimed", new("rewards", Resource.GetQuerySection()), "type", "text",
    ];

    /// <summary>What a quest wants to be given. Others count what the player does.</summary>
    public static ResourceType? GetSinkResourceType(QuestObjectiveType type) => type switch
    {
        QuestObjectiveType.SINK_TECH_POINTS => ResourceType.tech_points,
        QuestObjectiveType.SINK_TIER_UPGRADERS => ResourceType.tier_upgraders,
        QuestObjectiveType.SINK_GOLD => ResourceType.gold,
        QuestObjectiveType.SINK_ENERGY => ResourceType.energy,
        QuestObjectiveType.SINK_CHAMP_ENERGY => ResourceType.energy_champ,
        _ => null,
    };
}

public class DailyQuestsConfig
{
    public int maxQuestLevel;
    public int maxSkipCount;
    /// <summary>The track from which there are daily quests.</summary>
    public int availableFromTrack;
    public Resource skipCost;
}

/// <summary>Where the giver of quests stands on a roadmap.</summary>
public class QuestGiverDef
{
    public int x;
    public int y;
    public int width;
    public int height;
}
