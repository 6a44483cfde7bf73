/*
 * Carries the tuning of clubs: limits, energy, the objectives and the chests that club points
 * open. ClubDef.GetQuerySection names the fields to request and nests the sections of
 * ClubObjectiveDef and ClubChestDef, so a new field needs its name in the matching list.
 * objectiveIds picks and orders the running objectives, while objectiveDefinitions describes them;
 * the two lookups join both by id.
 */
using System.Text.Json.Serialization;

namespace GameCoreEngine;

public class ClubDef
{
    public int creationPrice;
    public int maxMessageLength;
    public int clubEnergyBase;
    public int clubEnergyMaxBoost;
    /// <summary>The running objectives. Clubs and members list their progress in this order.</summary>
    public List<int> objectiveIds;
    public List<ClubObjectiveDef> objectiveDefinitions;
    public List<ClubChestDef> chestDefinitions;

    /// <summary>The club points at which chests open, ascending.</summary>
    public List<int> chestBoundaries => [.. chestDefinitions.Select(chest => chest.clubPointsRequired).Order()];

    public ClubObjectiveDef? GetObjectiveDefinitionById(int id) => objectiveDefinitions.Find(objective => objective.id == id);

    /// <summary>
    /// The index counts in objectiveIds, not in objectiveDefinitions. With objectiveIds [7, 3],
    /// index 1 looks for id 3. An index outside the list throws; an id without a definition gives
    /// null.
    /// </summary>
    public ClubObjectiveDef? GetObjectiveDefinitionByIndex(int index) => GetObjectiveDefinitionById(objectiveIds[index]);

    public static List<QuerySection> GetQuerySection() =>
    [
        "creationPrice", "maxMessageLength", "clubEnergyBase", "clubEnergyMaxBoost", "objectiveIds",
        new("objectiveDefinitions", ClubObjectiveDef.GetQuerySection()),
        new("chestDefinitions", ClubChestDef.GetQuerySection()),
    ];
}

public class ClubObjectiveDef
{
    public int id;
    [field: JsonInclude] public string name { get => field.InWords(); set; }
    public int objectiveStatusMax;
    /// <summary>
    /// Stays 500 unless the loaded data brings its own value.
    /// </summary>
    public int maxClubPoints = 500;

    /// <summary>
    /// The id doubles as the enum value. The cast checks nothing, so an id unknown to
    /// ClubObjectiveType passes through as an unnamed value.
    /// </summary>
    public ClubObjectiveType type => (ClubObjectiveType)id;

    public static List<QuerySection> GetQuerySection() => ["id", "name", "objectiveStatusMax", "maxClubPoints"];
}

/// <summary>A chest on the bar of club points. Its contents are drawn between From and To, both included.</summary>
public class ClubChestDef
{
    public int id;
    public int clubPointsRequired;
    public int goldFrom;
    public int goldTo;
    public int experienceFrom;
    public int experienceTo;
    public int gemsFrom;
    public int gemsTo;
    public int tierUpgradersChance;
    public int techPointsFrom;
    public int techPointsTo;
    public int mergeitemsFrom;
    public int mergeitemsTo;
    public int prestigePointsFrom;
    public int prestigePointsTo;

    public ChestType type => (ChestType)id;

    public static List<QuerySection> GetQuerySection() =>
    [
        "id", "clubPointsRequired", "goldFrom", "goldTo", "experienceFrom", "experienceTo", "gemsFrom", "gemsTo",
        "tierUpgradersChance", "techPointsFrom", "techPointsTo", "mergeitemsFrom", "mergeitemsTo",
        "prestigePointsFrom", "prestigePointsTo",
    ];
}
