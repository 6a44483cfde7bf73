/*
 * Answers questions about the player's research by handing the stored tech rows and the static
 * definitions to Research, which holds the rules. Constructing a Techtree makes it the one that
 * the static members read, so it must exist before research or a skill total is asked for.
 * UpgradeableTechs, its affordable variant and IsResearching accept that there is none yet.
 */
namespace GameCoreEngine;

/// <summary>The player's research.</summary>
public class Techtree
{
    public static Techtree? instance { get; private set; }

    public Techtree(List<TechTreeRecordDb> techTreeRecordDbs, List<TechGroupRecordDb> techGroupRecordDbs)
    {
        this.techTreeRecordDbs = techTreeRecordDbs;
        this.techGroupRecordDbs = techGroupRecordDbs;
        instance = this;
    }

    public List<TechTreeRecordDb> techTreeRecordDbs { get; set; }
    public List<TechGroupRecordDb> techGroupRecordDbs { get; set; }

    /// <summary>
    /// Built anew on each read, so it picks up a record list that was replaced in the meantime.
    /// Throws while instance is null.
    /// </summary>
    public static Research research => new(instance!.techTreeRecordDbs, Defs.techTreeDictionary);

    public static int GetTotalValueOfType(SkillType type) => research.Total(type);

    public static int GetTotalValueOfType(SkillType type, Cyclist? cyclist) => research.Total(type, ToRider(cyclist));

    public static int GetTotalValueOfType(UpgradeTechtreeType type, int level, List<UpgradeTechtreeDef> upgrades) =>
        Research.BuildingTotal(type, level, upgrades);

    public static bool IsTechApplicableForCyclist(TechTreeDef def, Cyclist? cyclist) => Research.AppliesTo(def, ToRider(cyclist));

    public static int GetMaxLevel(TechTreeDef def, int techBikeCount) => Research.MaxLevel(def, techBikeCount);

    /// <summary>What can be researched now, by id, whatever it costs.</summary>
    public static Dictionary<int, TechTreeDef>? UpgradeableTechs()
    {
        if (instance == null) return null;
        var player = Player.instance;
        return research.Upgradeable(Defs.techGroups.Values, instance.techGroupRecordDbs, player.tech_bike_count, player.level);
    }

    /// <summary>The same without what the player can't pay. Discounts don't count.</summary>
    public static Dictionary<int, TechTreeDef>? AffordableUpgradeableTechs() => UpgradeableTechs()?.Values
        .Where(def => !(def.cost_gold > Player.instance.gold) && !(def.cost_tech_points > Player.instance.tech_points))
        .ToDictionary(def => def.id);

    public static bool IsResearching()
    {
        var now = ServerTime.UtcNow;
        // A tech whose finish time equals now no longer counts as running. Without an instance the
        // comparison with true gives false.
        return instance?.techTreeRecordDbs.Exists(record => record.upgradeFinishedAt > now) == true;
    }

    /// <summary>
    /// No cyclist stays null, so the conversion to Rider never runs on null.
    /// </summary>
    static Rider? ToRider(Cyclist? cyclist) => cyclist == null ? default(Rider?) : (Rider)cyclist;
}
