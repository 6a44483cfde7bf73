namespace Game;

/// <summary>
/// When the game's features open. Most open with a track of the first roadmap, so that one new thing follows after the other;
/// those with other players open with the player's level.
/// </summary>
public sealed class LocalDefs
{
    public static LocalDefs instance
    {
        get
        {
            if (field == null) new LocalDefs().Init();
            return field!;
        }
        set;
    }

    /// <summary>Null is open.</summary>
    public FeatureAvailability?
        achievementAvailability = Level("achievements", 2),
        campAvailability = Track("camp", 3),
        clubsAvailability = Level("clubs", Openings.LevelForClubs, visible: 4),
        dailyRewardAvailability = Track("daily reward", 4),
        cyclistsAvailability = Track("several cyclists", 4),
        deliveryAvailability = Track("delivery", 10, visible: 8),
        leaderboardsAvailability = Level("leaderboards", 5, visible: 3),
        advancedLeaderboardsAvailability = Level("all leaderboards", 10),
        // Duels begin with one way to race and five places in the team.
        pvpSlotsAvailability = Level("duel slots", 7),
        pvpFightsAvailability = Level("duel fights", 8),
        pvpMultifightAvailability = Level("several duels", 12),
        mergeAvailability = Track("merge", Openings.TrackForMerging, visible: 4),
        quickMenuAvailability = Track("quick menu", 5),
        // The second track needs two riders.
        recruitAvailability = Track("recruitment", 1),
        seasonPassAvailability = Track("season pass", Openings.TrackForSeason, visible: 7),
        techtreeAvailability = Track("tech tree", Openings.TrackForTechPoints, visible: 10),
        villaAvailability = Level("villa", 10, visible: 8),
        worldMapAvailability = Track("world map", 12, visible: 8),
        instantTrainingAvailability = Track("instant training", 12, visible: 9),
        maxTierAvailability = Track("max tier", 15, visible: 10),
        skillUpgradesAvailability = Track("skill upgrades", 7, visible: 4),
        tierUpgradingAvailability = Track("tier upgrades", 4),
        quickSimulationAvailability = Track("quick simulation", 5),
        trainersAvailability = Track("trainers", 18, visible: 12),
        interstitialsAvailability = Level("interstitials", 8),
        // The camp greets the player with the chain, so it opens early.
        legendaryChainAvailability = Track("legendary chain", 3);

    /// <summary>Scenes that a race can be run in.</summary>
    public StringList minigameLevels = new("Level1", "CoastRoad", "AutumnHills", "CityLoop", "MountainPass"),
        minigameLevelsZel = new("ValleyMorning", "CoastRoad", "MountainPass");

    /// <summary>The gates follow whoever logs in next.</summary>
    public void Init()
    {
        instance = this;
        foreach (var gate in Gates()) gate.Init();
    }

    IEnumerable<FeatureAvailability> Gates() => new[]
    {
        achievementAvailability, campAvailability, clubsAvailability, dailyRewardAvailability, deliveryAvailability,
        leaderboardsAvailability, advancedLeaderboardsAvailability, pvpSlotsAvailability, pvpFightsAvailability, pvpMultifightAvailability,
        mergeAvailability, quickMenuAvailability, recruitAvailability, seasonPassAvailability, techtreeAvailability, villaAvailability,
        worldMapAvailability, interstitialsAvailability, cyclistsAvailability, instantTrainingAvailability, maxTierAvailability,
        skillUpgradesAvailability, tierUpgradingAvailability, quickSimulationAvailability, trainersAvailability, legendaryChainAvailability,
    }.OfType<FeatureAvailability>();

    static AvailabilityTrack Track(string name, int at, int? visible = null) =>
        new() { name = name, visibleAt = visible ?? 0, availableAt = at, badgeAlertableAt = at };

    static AvailabilityPlayerLevel Level(string name, int at, int? visible = null) =>
        new() { name = name, visibleAt = visible ?? 0, availableAt = at, badgeAlertableAt = at };
}
