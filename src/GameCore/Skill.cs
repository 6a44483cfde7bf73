/*
 * Wraps a rider's skill row, reads the static values from the definition of its type, and reports
 * changes of level and strength through events. Skills sort by a priority fixed at construction.
 */
namespace GameCoreEngine;

/// <summary>A rider's skill over its row.</summary>
public class Skill : IComparable<Skill>
{
    static readonly SkillType[] skillPriorityList =
    [
        SkillType.POWER_TRAIN, SkillType.DOMESTIQUE, SkillType.TEAM_PLAYER, SkillType.GOLD_DIGGER, SkillType.STARTER,
        SkillType.EXPLORER, SkillType.EXPERT, SkillType.BAD_LUCKER, SkillType.REDUCER, SkillType.TRAINER,
    ];

    public event Action<Skill, int>? levelChanged;
    public event Action<Skill, int>? strengthChanged;

    public readonly SkillDb skillDb;
    /// <summary>The lowest comes first; -1 for a skill that riders do not usually have.</summary>
    public readonly int priority;
    /// <summary>
    /// Filled on the first read of skillDef, so a Skill can be built before Defs.skills is loaded,
    /// and the lookup runs only once.
    /// </summary>
    SkillDef? _skillDef;

    public Skill(SkillDb skillDb)
    {
        this.skillDb = skillDb;
        // The index in the list is the rank: POWER_TRAIN gets 0, TRAINER 9, and an unlisted type
        // gets -1 and so sorts ahead of them all.
        priority = Array.IndexOf(skillPriorityList, skillDb.type);
    }

    public SkillDef skillDef => _skillDef ??= Defs.skills[type];
    public SkillType type => skillDb.type;
    public int id_skill => skillDb.id_skill;
    public string name => skillDef.name;
    public string description => skillDef.skillType.description;
    public int min_player_level => skillDef.minPlayerLevel;
    public int tier_bonus_min => skillDef.tierBonusMin;
    public int tier_bonus_max => skillDef.tierBonusMax;
    public int base_min => skillDef.baseMin;
    public int base_max => skillDef.baseMax;
    public float bonus_per_player_level => skillDef.bonusPerPlayerLevel;
    public int skill_coach_cost_multiplier => skillDef.skillCoachCostMultiplier;

    public int strength
    {
        get => skillDb.strength;
        set
        {
            // Listeners get the difference, not the new value: going from 3 to 5 sends 2. The row
            // is written first, so they already read 5.
            var change = value - skillDb.strength;
            if (change == 0) return;
            skillDb.strength = value;
            strengthChanged?.Invoke(this, change);
        }
    }

    public int level
    {
        get => skillDb.level;
        set
        {
            var change = value - skillDb.level;
            if (change == 0) return;
            skillDb.level = value;
            levelChanged?.Invoke(this, change);
        }
    }

    /// <summary>
    /// Two skills of one type compare as 0 even when their levels differ; other must not be null.
    /// </summary>
    public int CompareTo(Skill? other) => priority - other!.priority;
}
