namespace Backend;

/// <summary>The definitions as the rules want them.</summary>
public sealed partial class GameContent
{
    /// <summary>The roads that players travel from the first to the last; the bonus sprints lie on one that nobody sees.</summary>
    public List<RoadmapDef> lastingRoads => field ??= roadmaps.FindAll(roadmap => roadmap.player_level_visible < 1000);
    public Dictionary<int, TechTreeDef> techById => field ??= techTree.ToDictionary(def => def.id);
    public Dictionary<SkillType, SkillDef> skillByType => field ??= skills.ToDictionary(def => def.skillType.type);
    public List<UpgradeRecruitmentDef> recruitmentUpgrades =>
        field ??= Levels(UpgradeTypedDef.UpgradeType.recruitment, row => new UpgradeRecruitmentDef(row));
    public List<UpgradeTechtreeDef> techtreeUpgrades =>
        field ??= Levels(UpgradeTypedDef.UpgradeType.tech_tree, row => new UpgradeTechtreeDef(row));
    public List<UpgradeCampDef> campUpgrades => field ??= Levels(UpgradeTypedDef.UpgradeType.camp, row => new UpgradeCampDef(row));
    public List<UpgradeMergeDef> mergeUpgrades => field ??= Levels(UpgradeTypedDef.UpgradeType.merge, row => new UpgradeMergeDef(row));

    List<T> Levels<T>(UpgradeTypedDef.UpgradeType type, Func<UpgradeTypedDef, T> make) =>
        [.. upgrades.Where(row => row.type == type).Select(make)];
}
