using System.Text.Json.Serialization;

namespace GameCoreEngine;

/// <summary>A skill of one rider.</summary>
public class SkillDb
{
    /// <summary>Unique within the rider.</summary>
    public int id_skill;
    public SkillType type;
    public int strength;
    public int level;

    public Argument[] GetInsertArguments() =>
    [
        new SimpleArgument("id_skill", id_skill),
        new SimpleArgument("type", (int)type),
        new SimpleArgument("strength", strength),
        new SimpleArgument("level", level),
    ];

    public List<Argument> GetInsertArgumentsAsList() => [.. GetInsertArguments()];

    public static List<QuerySection> GetQuerySection() => ["id_skill", "type", "strength", "level"];
}

/// <summary>The tuning of one kind of skill.</summary>
public class SkillDef
{
    public int id;
    [field: JsonInclude] public string name { get => field.InWords(); set; }
    public int minPlayerLevel;
    /// <summary>What a skill level adds to the strength.</summary>
    public int tierBonusMin;
    /// <summary>A new tier adds from tierBonusMin up to, but not including, this.</summary>
    public int tierBonusMax;
    public int baseMin;
    public int baseMax;
    public float bonusPerPlayerLevel;
    public int skillCoachCostMultiplier;
    public TypeDef<SkillType> skillType;

    public static List<QuerySection> GetQuerySection() =>
    [
        "id", "name", "minPlayerLevel", "tierBonusMin", "tierBonusMax", "baseMin", "baseMax", "bonusPerPlayerLevel",
        "skillCoachCostMultiplier",
        new("skillType", TypeDef<SkillType>.GetQuerySection()),
    ];
}

/// <summary>The player's stock of skill points.</summary>
public class SkillPointsDb
{
    public int team_player;
    public int power_train;
    public int domestique;
    public int reducer;
    public int gold_digger;
    public int starter;
    public int bad_lucker;
    public int expert;
    public int explorer;
    public int trainer;

    public static List<QuerySection> GetQuerySection() =>
    [
        "team_player", "power_train", "domestique", "reducer", "gold_digger", "starter", "bad_lucker", "expert", "explorer", "trainer",
    ];
}
