namespace Game;

/// <summary>Races that the power of the team decides, with luck.</summary>
public static partial class RaceStarter
{
    /// <summary>Chances of the first places, as parts of the power balance.</summary>
    static readonly float[] chances = [0.9f, 0.7f, 0.6f, 0.5f, 0];

    public static async Task<Result> Simulate(Track track, int timesSimulated, bool forceReturnToRoadmap)
    {
        var team = track.GetTrackCyclists();
        var budget = GetPowerBudget(track, team, GameMode.Standard, false);
        if (CanRace(track, team, budget.team, budget.min, timesSimulated) is not Result.Success and var refusal) return refusal;
        var place = DrawPlace(Roadmap.PowerBalance(budget.team, budget.min, track.power), track.CyclistsCount());
        var won = place == 1;
        var today = (DailyRaceLocalStorage.instance?.GetTodayResultCount(won) ?? 0) + timesSimulated;
        List<Cyclist> teamNotNull = [.. team.OfType<Cyclist>()];
        var reward = track.GetReward(place, true, teamNotNull, MergeItems.instance.remainingStorageSpace, won ? today : 0, timesSimulated);
        Log.Info($"Simulating track {track.id_track} x{timesSimulated} with force return to roadmap: {forceReturnToRoadmap}");
        var sent = await SendSimulation(track, reward, teamNotNull, place, budget.team, budget.permanent, timesSimulated);
        if (sent != Result.Success) return sent;
        DailyRaceLocalStorage.instance?.RaceFinished(won, timesSimulated);
        await Wait.Until(static () => Achievements.instance is not { isCheckingAchievement: true } && !AbstractPopup.popupShown
            && ScreenManager.instance is not { inTransition: true });
        AppLocalStorage.instance?.SetLastPlayedTrackOfRoadmap(track.roadmap!.id_roadmap, track.id_track);
        PlayResult(won);
        AfterSimulationScreen.Open(track, reward, place, teamNotNull, budget.team, budget.permanent, timesSimulated, forceReturnToRoadmap);
        return Result.Success;
    }

    /// <summary>The place of a simulated race; -1 for a team that didn't finish. Whoever is as strong as the track always wins.</summary>
    public static int DrawPlace(float balance, int riders)
    {
        if (balance >= 1) return 1;
        for (var i = 0; i < chances.Length; i++)
            if (GameCore.random.NextSingle() <= chances[i] * balance) return Math.Min(i + 1, riders);
        return -1;
    }

    /// <summary>Takes a moment at least, as races do.</summary>
    public static async Task<Result> SendSimulation(
        Track track, Transaction reward, List<Cyclist>? cyclists, int place, int power, int permanentPower, int timesSimulate)
    {
        try
        {
            await Task.WhenAll(Report(), Moment())
                .ShowLoadingBar(delay: 0, fadeInDuration: 0.25f, progressBarDuration: (int)(simulationDuration * 1000));
            return Result.Success;
        }
        catch (GraphQLException refusal)
        {
            var error = new GraphQLExceptionTW(refusal, logErorrs: true);
            Log.Error($"SendSimulation. Track: {track.id_track}, place: {place}, cyclists: {(cyclists == null ? "null" : cyclists.Count)}, "
                + $"have energy: {Player.instance.energy},reward: {reward.simpleResources.Serialize(stringEnums: true)}");
            Log.Exception(error);
            return GetResultFromException(error);
        }

        // The energy is gone at once: what the server counts a moment later doesn't have it any more.
        async Task Report()
        {
            await ServerApi.instance!.TrackSimulated(track.id_track, reward, cyclists ?? [], place, power, permanentPower, timesSimulate);
            PlayerResources.Apply(GetEnergyCostTransaction(track, timesSimulate), asCost: true);
        }
    }

    /// <summary>A refusal without a reason is one all the same.</summary>
    public static Result GetResultFromException(GraphQLExceptionTW exception) => exception.mainErrorCode switch
    {
        ErrorCode.NO_ENOUGH_RESOURCES => Result.NotEnoughEnergyServer,
        ErrorCode.NO_CYCLIST_SPECIFIED => Result.NoMainCyclist,
        _ => Result.OtherFail,
    };

    /// <summary>The season pass allows several at once, but on a super track none beyond the end of its cycle.</summary>
    public static int GetNumberOfPossibleSimulations(Track? track)
    {
        var most = Player.instance.currentSeasonPass?.multi_quick_win ?? 0;
        return track is SuperTrack super ? Math.Min(most, Math.Max(super.currentCycleMax - super.cycleWins, 0)) : most;
    }

    static async Task Moment() => await Wait.Seconds(simulationDuration, Clock.Real);

    static void PlayResult(bool won)
    {
        AudioPlayer.PlaySpecial(won ? AudioPlayer.library.winSound : AudioPlayer.library.loseSound, volume: 0.5f, spatialBlend: 0);
        if (won) AudioPlayer.PlayOneShotSfx2D(AudioPlayer.library.winCrowd);
    }
}
