namespace Game;

/// <summary>
/// After the race: reports it, shows the result over it, and takes the result along into the meta scene, where the player
/// claims the reward.
/// </summary>
public sealed partial class Debriefing : Widget
{
    const int PollSeconds = 300;

    public AfterPlay afterPlay;
    public LosePanel losePanel;
    public WinPanel winPanel;
    public RaceReview review;
    /// <summary>Seconds in which the winner is seen.</summary>
    public float finishToDebriefingDelay = 1;
    /// <summary>Holds the panels, and is off until there is a result.</summary>
    public Widget canvas;

    SprintTrack track;
    IResultPanel? resultPanel;
    Finish finishLine;
    bool isReported, isClosing;

    static bool isInMeta => Scenes.active.name == SceneLoader.metaScene;

    protected override void OnStarted()
    {
        finishLine = SprintManager.instance!.finish;
        Finish.finished += Init;
    }

    protected override void OnDestroyed()
    {
        RuntimeStorage.SetValue(RaceKeys.Debriefing, false);
        Finish.finished -= Init;
        BackButtonController.instance?.UnregisterBackButtonListener(this);
    }

    /// <summary>The energy is paid: who closes the game in the middle of a race gives up, and gets what that brings.</summary>
    protected override void OnAppQuit()
    {
        if (isReported || isInMeta) return;
        isClosing = true;
        finishLine.Lose(forcedQuit: true);
    }

    public void Init()
    {
        Finish.finished -= Init;
        // Without a player nobody waits for a result.
        if (isReported || Player.instance == null || ServerApi.instance == null) return;
        isReported = true;
        ShowResult().Forget("the result of a race");
    }

    async Task ShowResult()
    {
        RuntimeStorage.SetValue(RaceKeys.Debriefing, true);
        track = RuntimeStorage.GetValue<SprintTrack?>(RaceKeys.Track, null) ?? SprintTrack.DefaultValue();
        var place = finishLine.hasPlayerFinished ? finishLine.place : -1;
        var today = DailyRaceLocalStorage.instance?.RaceFinished(place == 1, 1) ?? 0;
        var cyclists = RuntimeStorage.GetValue<List<Cyclist>>(RaceKeys.Cyclists, []);
        var reward = track.GetReward(place, false, cyclists, MergeItems.instance.remainingStorageSpace, place == 1 ? today : 0, 1);
        losePanel.advice = review.Advice(finishLine.hasPlayerQuit);
        winPanel.rider = cyclists.FirstOrDefault();
        ChoosePanel(place == 1);
        var processing = afterPlay.Init(track, cyclists, reward, place,
            RuntimeStorage.GetInt(RaceKeys.TeamPower, 0), RuntimeStorage.GetInt(RaceKeys.PermanentPower, 0), wasSimulated: false,
            timesSimulated: 1);
        if (place != 1 && !afterPlay.firstEverTutorialPlay) losePanel.OfferRevenge();
        await Wait.Seconds(finishToDebriefingDelay, Clock.Real);
        canvas.active = true;
        BackButtonController.instance?.Hold(this);
        resultPanel!.visibilityChanged += VisibilityChangedEventHandler;
        resultPanel.Init(reward, place, false, track.subTrophy, afterPlay.extraAdRewardMultiplier);
        // Whatever went wrong, nobody stays in a race that is over.
        await processing.Logged("the report of a race");
        // Nobody sees what follows. After the first race it would be the end of the lessons.
        if (!isClosing) await ReturnToMeta();
    }

    void ChoosePanel(bool won)
    {
        resultPanel = won ? winPanel : losePanel;
        if (won) winPanel.adWatched += afterPlay.RedeemExtraGoldReward;
        (won ? losePanel : (Widget)winPanel).sceneObject.Destroy();
    }

    /// <summary>The home scene is loaded behind the panel.</summary>
    public async Task ReturnToMeta()
    {
        await Wait.Until(() => resultPanel!.visibility == IResultPanel.Visibility.Shown);
        TransferToDontDestroyOnLoad();
        if (afterPlay.firstEverTutorialPlay)
        {
            await afterPlay.FinishTutorial().Logged("the end of the first race");
            await UsernameScreen.OpenAfterFirstRace();
        }
        else await SceneLoader.Home(ScreenType.Roadmap);
        TransferToMainScene();
    }

    public void TransferToDontDestroyOnLoad() => sceneObject.SurviveSceneLoads();
    public void TransferToMainScene() => sceneObject.MoveTo(Scenes.active);

    public void OnClickClaim() => Leave().Forget("claiming a race's reward");

    /// <summary>The reward comes along, and the team stands ready for the same track.</summary>
    public void OnClickAgain() => Leave(static track => PreplayScreen.Open(track)).Forget("claiming a race's reward");

    async Task Leave(Action<Track>? next = null)
    {
        await AwaitUntilIsInMeta().ShowLoadingBar(delay: 50, fadeInDuration: 0.25f);
        if (!this.Exists() || afterPlay.wasClaimed) return;
        await afterPlay.ClaimReward().Logged("claiming a race's reward");
        resultPanel!.Hide();
        RuntimeStorage.SetValue(RaceKeys.Debriefing, false);
        // Another screen would close what he is told then.
        if (!afterPlay.isRefused) next?.Invoke(track);
    }

    public async Task AwaitUntilIsInMeta()
    {
        while (!isInMeta) await Wait.Seconds(PollSeconds / 1000f, Clock.Real);
    }

    public void VisibilityChangedEventHandler(ResultPanel sender, IResultPanel.Visibility state)
    {
        if (state == IResultPanel.Visibility.Hidden) sceneObject.Destroy();
    }
}
