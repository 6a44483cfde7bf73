namespace Game;

/// <summary>After the race: reports it, tells the result, and goes back to the roads. So far with a plain dialog.</summary>
public sealed class Debriefing : Component
{
    public AfterPlay afterPlay;
    /// <summary>Seconds in which the winner is seen.</summary>
    public float finishToDebriefingDelay = 2.5f;

    bool isReported;

    static SprintTrack? track => RuntimeStorage.GetValue<SprintTrack?>(RaceKeys.Track, null);
    static List<Cyclist> cyclists => RuntimeStorage.GetValue<List<Cyclist>>(RaceKeys.Cyclists, []);

    protected override void OnStarted() => Finish.finished += Begin;

    protected override void OnDestroyed()
    {
        Finish.finished -= Begin;
        RuntimeStorage.SetValue(RaceKeys.Debriefing, false);
    }

    /// <summary>The energy is paid: who closes the game in the middle of a race gives up, and gets what that brings.</summary>
    protected override void OnAppQuit()
    {
        if (!isReported) SprintManager.instance?.finish.Lose(forcedQuit: true);
    }

    void Begin()
    {
        Finish.finished -= Begin;
        // Without a player nobody waits for a result.
        if (Player.instance != null && ServerApi.instance != null && track is { } raced) Report(raced).Forget();
    }

    async Task Report(SprintTrack raced)
    {
        isReported = true;
        RuntimeStorage.SetValue(RaceKeys.Debriefing, true);
        var finish = SprintManager.instance!.finish;
        var place = finish.hasPlayerFinished ? finish.place : -1;
        var winsToday = DailyRaceLocalStorage.instance?.RaceFinished(place == 1, 1) ?? 0;
        var reward = raced.GetReward(place, false, cyclists, MergeItems.instance?.remainingStorageSpace ?? 0, place == 1 ? winsToday : 0, 1);
        var processing = afterPlay.Init(raced, cyclists, reward, place,
            RuntimeStorage.GetInt(RaceKeys.TeamPower, 0), RuntimeStorage.GetInt(RaceKeys.PermanentPower, 0), false, 1);
        await Wait.Seconds(finishToDebriefingDelay, Clock.Real);
        await processing;
        await Dialog.Show(place == 1 ? Keys.You_won : place < 0 ? Keys.You_havent_finished : Keys.You_finished_place.Translate(("{number}", $"{place}")),
            $"+{reward.GetAmount(ResourceType.gold):N0}<sprite name=gold>  +{reward.GetAmount(ResourceType.experience):N0}<sprite name=experience>", Keys.Ok);
        await ReturnToMeta();
    }

    async Task ReturnToMeta()
    {
        var isFirst = afterPlay.firstEverTutorialPlay;
        if (isFirst) await afterPlay.FinishTutorial();
        await afterPlay.ClaimReward();
        RuntimeStorage.SetValue("start_screen", isFirst ? ScreenType.Username : ScreenType.Roadmap);
        if (isFirst)
        {
            var payload = new Bundle();
            payload.PutData(PayloadKeys.IS_FIRST_RUN, true);
            RuntimeStorage.SetValue("start_screen_payload", payload);
        }
        await SceneLoader.Load(SceneLoader.metaScene, showLoading: false);
    }
}
