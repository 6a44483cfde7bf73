namespace GameCoreEngine;

/// <summary>A rider: in the team, a trainer, or on offer.</summary>
public class CyclistDb
{
    public int id;
    public CyclistRecruitState status;
    public string? name;
    public int power;
    public byte tier;
    /// <summary>The highest tier that can be reached now.</summary>
    public byte max_tier;
    public int level = 1;
    /// <summary>The price on offer.</summary>
    public int cost_gold;
    /// <summary>Premium riders have one.</summary>
    public int? cost_gems;
    public List<SkillDb>? skills;
    /// <summary>The parts of the portrait.</summary>
    public List<short> face_composition;
    public DateTime? hiredAt;
    public int races_played;
    public int races_won;
    /// <summary>Before levels, tiers and training.</summary>
    public int base_power;
    public int training_points;
    public DateTime? training_finish_at;
    public int training_times_trained;
    public DateTime? max_tier_upgrade_finish_at;
    public Rarity rarity;
    public string country;
    /// <summary>The level of the recruitment building that hiring needs.</summary>
    public int recruitment_level;
    public DateTime? quickTrainingAt;
    public int skill_coachings_used;
    public DateTime? trainer_since;
    /// <summary>Taken off the roster. Only this device knows it.</summary>
    public bool isDisposed;

    /// <summary>For a new row, without the time of hiring.</summary>
    public List<Argument> GetInsertArgumentsNoCreatedAt()
    {
        List<Argument> arguments =
        [
            new SimpleArgument("status", (byte)status),
            new SimpleArgument("power", power),
            new SimpleArgument("tier", tier),
            new SimpleArgument("max_tier", max_tier),
            new SimpleArgument("level", level),
            new SimpleArgument("cost_gold", cost_gold),
            new ArrayArgument("face_composition", face_composition.Cast<object>().ToArray()),
            new SimpleArgument("base_power", base_power),
            new SimpleArgument("rarity", (short)rarity),
            new SimpleArgument("country", country),
            new SimpleArgument("recruitment_level", recruitment_level),
            new ArrayArgument("skills", skills!.Select(skill => skill.GetInsertArguments()).ToArray()),
        ];
        if (name != null) arguments.Add(new SimpleArgument("name", name));
        if (cost_gems != null) arguments.Add(new SimpleArgument("cost_gems", cost_gems));
        return arguments;
    }

    public List<Argument> GetInsertArguments() => [.. GetInsertArgumentsNoCreatedAt(), new SimpleArgument("hiredAt", hiredAt)];

    public static List<QuerySection> GetQuerySection() =>
    [
        "id", "status", "name", "power", "tier", "max_tier", "level", "cost_gold", "cost_gems", "face_composition", "hiredAt",
        "races_played", "races_won", "base_power", "training_points", "training_finish_at", "training_times_trained",
        "max_tier_upgrade_finish_at", "rarity", "country", "recruitment_level", "quickTrainingAt", "skills",
        "skill_coachings_used", "trainer_since",
    ];

    public static List<QuerySection> GetQuerySectionForOtherPlayerInfo() => ["name", "country", "power", "face_composition", "skills"];

    public static List<QuerySection> GetQuerySectionForChangeBio() => ["id", "country", "name"];
}
