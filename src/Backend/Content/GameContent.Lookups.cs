namespace Backend;

/// <summary>The definitions as the rules want them.</summary>
public sealed partial class GameContent
{
    public Dictionary<int, TechTreeDef> techById => field ??= techTree.ToDictionary(def => def.id);
    public Dictionary<SkillType, SkillDef> skillByType => field ??= skills.ToDictionary(def => def.skillType.type);
    public List<UpgradeRecruitmentDef> recruitmentUpgrades =>
        field ??= Levels(UpgradeTypedDef.UpgradeType.recruitment, row => new UpgradeRecruitmentDef(row));
    public List<UpgradeTechtreeDef> techtreeUpgrades =>
        field ??= Levels(UpgradeTypedDef.UpgradeType.tech_tree, row => new UpgradeTechtreeDef(row));
    public List<UpgradeMergeDef> mergeUpgrades => field ??= Levels(UpgradeTypedDef.UpgradeType.merge, row => new UpgradeMergeDef(row));

    List<T> Levels<T>(UpgradeTypedDef.UpgradeType type, Func<UpgradeTypedDef, T> make) =>
        [.. upgrades.Where(row => row.type == type).Select(make)];
}
