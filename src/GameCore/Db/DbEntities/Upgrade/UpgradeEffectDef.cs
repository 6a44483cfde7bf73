/*
 * Wraps an UpgradeTypedDef so that its effect name can be read as a member of the building's own
 * enum. The constructor copies the row's fields once, while the description stays with the row.
 */
namespace GameCoreEngine;

/// <summary>A level of a building whose effects are those of T.</summary>
public abstract class UpgradeEffectDef<T> : UpgradeTypedDef where T : struct, Enum
{
    readonly UpgradeTypedDef row;
    /// <summary>
    /// Null until EffectType is first read; the parsed result is then kept, so a later change of
    /// effectType goes unnoticed.
    /// </summary>
    T? effect;

    protected UpgradeEffectDef(UpgradeTypedDef row)
    {
        this.row = row;
        id = row.id;
        level = row.level;
        costGold = row.costGold;
        costGems = row.costGems;
        type = row.type;
        value = row.value;
        effectType = row.effectType;
    }

    /// <summary>
    /// Forwards to the row, so InWords runs once, over there, and setting it changes the row as
    /// well.
    /// </summary>
    public override string description { get => row.description; set => row.description = value; }

    /// <summary>DEFAULT_NOTHING for a name that is no effect.</summary>
    public T EffectType => effect ??= Enum.TryParse<T>(effectType, out var found) ? found : default;
}

public class UpgradeCampDef(UpgradeTypedDef row) : UpgradeEffectDef<UpgradeCampType>(row);

public class UpgradeMergeDef(UpgradeTypedDef row) : UpgradeEffectDef<UpgradeMergeType>(row);

public class UpgradeRecruitmentDef(UpgradeTypedDef row) : UpgradeEffectDef<UpgradeRecruitmentType>(row);

public class UpgradeTechtreeDef(UpgradeTypedDef row) : UpgradeEffectDef<UpgradeTechtreeType>(row);
