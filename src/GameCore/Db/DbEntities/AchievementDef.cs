using System.Text.Json.Serialization;

namespace GameCoreEngine;

public class AchievementDef
{
    public int id;
    [field: JsonInclude] public string name { get => field.InWords(); set; }
    /// <summary>The counter that each level needs, ascending.</summary>
    public int[] values;
    public string icon;
    /// <summary>Named like the members of AchievementType.</summary>
    public TypeDef<string> gameAchievementType;

    public static List<QuerySection> GetQuerySection() =>
        ["id", "name", "values", "icon", new("gameAchievementType", TypeDef<string>.GetQuerySection())];

    public static List<QuerySection> GetQuerySectionFull() => [.. GetQuerySection(), "id"];
}
