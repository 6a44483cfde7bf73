namespace Game;

/// <summary>Starts races: checks, takes the energy, leaves the race what it needs, and opens its scene.</summary>
public static partial class RaceStarter
{
    /// <summary>A track of this scene is raced anywhere.</summary>
    public const string RANDOM_LEVEL_KEYWORD = "random_track";
    public const float simulationDuration = 1;
    const float SameCountry = 0.8f;

    public static Task<Result> StartMinigame(SprintTrack track, string? sceneOverride = null) =>
        BehindBar(() => RunMinigameTask(track, sceneOverride));

    public static async Task<Result> RunMinigameTask(SprintTrack track, string? sceneOverride = null)
    {
        var team = track.GetTrackCyclists();
        var budget = GetPowerBudget(track, team, GameMode.Standard, false);
        if (CanRace(track, team, budget.team, budget.min, 1) is not Result.Success and var refusal) return refusal;
        // The team may have grown since the last race, and its rivals with it.
        track.areMinigameDefsAvailable = false;
        await PrepareForMinigame(track);
        if (await DeductEnergyCost(track) is not Result.Success and var unpaid) return unpaid;
        AppLocalStorage.instance?.SetLastPlayedTrackOfRoadmap(track.roadmap!.id_roadmap, track.id_track);
        HandOver(track, [.. team.OfType<Cyclist>()], budget.team, budget.permanent, budget.min);
        if (!string.IsNullOrEmpty(sceneOverride)) Log.Warning("Overriding scene isn't allowed on device. Ignoring.");
        var scene = GetMinigameLevelName(track);
        Log.Info($"Starting minigame for track {track.id_track} in scene {scene}");
        return await Open(scene);
    }

    /// <summary>What the race will ask for.</summary>
    public static void HandOver(SprintTrack track, List<Cyclist> team, int teamPower, int permanentPower, int minPower)
    {
        RuntimeStorage.SetValue(RaceKeys.Track, track);
        RuntimeStorage.SetValue(RaceKeys.Cyclists, team);
        RuntimeStorage.SetValue(RaceKeys.TeamPower, teamPower);
        RuntimeStorage.SetValue(RaceKeys.PermanentPower, permanentPower);
        RuntimeStorage.SetValue(RaceKeys.MinPower, minPower);
    }

    /// <summary>Pays the race's energy: first on the server, then in the game.</summary>
    public static async Task<Result> DeductEnergyCost(Track track)
    {
        var cost = new Transaction(ResourceType.energy, -track.energy_cost);
        if (!await ResourcesHandler.SendToServer(cost, "minigame_energy_cost")) return Result.OtherFail;
        PlayerResources.Apply(cost);
        await Wait.Until(static () => Achievements.instance is not { isCheckingAchievement: true } && !AbstractPopup.popupShown);
        return Result.Success;
    }

    /// <summary>Asks how a track plays, unless that is known.</summary>
    public static async Task PrepareForMinigame(SprintTrack track)
    {
        if (track.areMinigameDefsAvailable) return;
        track.SetMinigameDefs(await ServerApi.instance!.GetMinigameDefs(track.id_track)
            ?? throw new InvalidDataException($"Nobody knows how track {track.id_track} plays"));
    }

    public static string GetMinigameLevelName(SprintTrack track, string? sceneOverride = null)
    {
        if (track.engine_scene_name != RANDOM_LEVEL_KEYWORD) return track.engine_scene_name;
        var defs = LocalDefs.instance;
        var isUsual = track.roadmap is not { isEvent: true } && RuntimeStorage.GetBool(RaceKeys.ZelPlayed, false)
            && GameCore.random.NextSingle() <= SameCountry;
        if (!isUsual) RuntimeStorage.SetValue(RaceKeys.ZelPlayed, true);
        var levels = isUsual ? defs.minigameLevels : defs.minigameLevelsZel;
        return levels[track.id_track % levels.Count];
    }

    public static Task<Result> StartBonusMinigame(int tier, int premiumTradeId)
    {
        // A billboard's sprint may not have begun.
        RuntimeStorage.Remove(RaceKeys.CommercialPlace);
        return BehindBar(() => StartBonusMinigame(BonusRoadmap.sprintTracks[tier], premiumTradeId));
    }

    /// <summary>Starts the sponsored sprint of a billboard beside the road.</summary>
    public static Task<Result> StartRoadmapBonusMinigame(int trackId, int premiumTradeId, string commercialPlaceId)
    {
        if (BonusRoadmap.GetTrackById(trackId) is not SprintTrack track) throw new ArgumentException($"Track {trackId} is no bonus sprint");
        RuntimeStorage.SetValue(RaceKeys.CommercialPlace, commercialPlaceId);
        return BehindBar(() => StartBonusMinigame(track, premiumTradeId));
    }

    /// <summary>Starts a sponsored sprint, which is free and open to everybody.</summary>
    public static async Task<Result> StartBonusMinigame(SprintTrack track, int premiumTradeId)
    {
        var scene = GetMinigameLevelName(track);
        RuntimeStorage.SetValue(RaceKeys.Track, track);
        RuntimeStorage.SetValue(RaceKeys.PremiumTrade, premiumTradeId);
        RuntimeStorage.SetValue(RaceKeys.WasOnRoad, ScreenManager.instance?.currentScreenType == ScreenType.Roadmap);
        await PrepareForMinigame(track);
        Log.Info($"Starting bonus minigame for track {track.id_track} in scene {scene}.");
        return await Open(scene);
    }

    public static Task PrepareForBonusMinigame(int tier) => PrepareForMinigame(BonusRoadmap.sprintTracks[tier]);

    static Roadmap BonusRoadmap => Worldmap.instance.GetRoadmap(Defs.game.bonus_minigame.roadmap_id)
        ?? throw new InvalidOperationException("There is no roadmap for bonus sprints");

    /// <summary>The bar stays until there is something to see.</summary>
    static async Task<Result> Open(string scene)
    {
        await SceneLoader.Load(scene, showLoading: false);
        if (SprintManager.instance is not { } race) return Result.OtherFail;
        await race.ready;
        return Result.Success;
    }

    static async Task<Result> BehindBar(Func<Task<Result>> start)
    {
        // A race waits until a popup is closed, and under the bar nobody could close it.
        if (AbstractPopup.popupShown) await Wait.Until(static () => !AbstractPopup.popupShown);
        return await start().ShowLoadingBar(delay: 0, fadeInDuration: 0.25f, progressBarDuration: (int)(simulationDuration * 1000));
    }
}
