using System.Text.Json.Serialization;

namespace GameCoreEngine;

/// <summary>The quest that is offered at a level of the player.</summary>
public class QuestForPlayerLevelDef
{
    public int id;
    public int level;
    public int hoursToComplete;
    public List<Resource> rewards;
    /// <summary>Given when the time runs out.</summary>
    public List<Resource> consolationPrize;
    public QuestObjectiveType objectiveType;
    public int requiredProgress;
    [field: JsonInclude] public string text { get => field.InWords(); set; }

    public static List<QuerySection> GetQuerySection() =>
        ["id", "level", "hoursToComplete", "rewards", "consolationPrize", "objectiveType", "requiredProgress", "text"];
}
