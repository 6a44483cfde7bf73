/*
 * Publishes the level lists of the buildings as static properties. Constructing an object replaces
 * them for the whole program, and the object itself holds no data. Before the first construction
 * they are null.
 */
namespace GameCoreEngine;

/// <summary>The levels of the buildings, each list from the lowest up.</summary>
public class UpgradeDefs
{
    public static UpgradeDefs instance { get; private set; }

    public static List<UpgradeCampDef> camp { get; private set; }
    public static List<UpgradeDef> roadmap { get; private set; }
    public static List<UpgradeDef> gym { get; private set; }
    public static List<UpgradeRecruitmentDef> recruitment { get; private set; }
    public static List<UpgradeMergeDef> merge { get; private set; }
    public static List<UpgradeTechtreeDef> techtree { get; private set; }

    public UpgradeDefs(
        List<UpgradeCampDef> camp, List<UpgradeDef> roadmap, List<UpgradeDef> gym,
        List<UpgradeRecruitmentDef> recruitment, List<UpgradeMergeDef> merge, List<UpgradeTechtreeDef> techtree)
    {
        // The lists are kept as passed, not copied, so later changes by the caller show here.
        UpgradeDefs.camp = camp;
        UpgradeDefs.roadmap = roadmap;
        UpgradeDefs.gym = gym;
        UpgradeDefs.recruitment = recruitment;
        UpgradeDefs.merge = merge;
        UpgradeDefs.techtree = techtree;
        // Set last, when the lists are already in place.
        instance = this;
    }
}
