namespace Game;

/// <summary>
/// After a bonus sprint: shows what was caught, and takes it along into the meta scene. Without a catch there is nothing to tell.
/// </summary>
public sealed partial class DebriefingBonusMinigame : Widget
{
    public SprintRewardsCollector collector;
    public ResultPanelBonusMinigame resultPanel;
    /// <summary>Off until there is a result.</summary>
    public Widget canvas;
    public float finishToDebriefingDelay = 1;
    bool isOver;
    SprintManager? race;

    protected override void OnStarted() => Finish.finished += Begin;

    protected override void OnDestroyed()
    {
        Finish.finished -= Begin;
        BackButtonController.instance?.UnregisterBackButtonListener(this);
    }

    /// <summary>What was caught until then waits in the inbox.</summary>
    protected override void OnAppQuit()
    {
        if (!isOver) SprintManager.instance?.finish.Lose(forcedQuit: true);
    }

    void Begin()
    {
        Finish.finished -= Begin;
        (isOver, race) = (true, SprintManager.instance);
        // Without a player nobody waits for a result.
        if (Player.instance == null || ServerApi.instance == null) return;
        var placeId = RuntimeStorage.GetValue<string?>(RaceKeys.CommercialPlace, null);
        RuntimeStorage.Remove(RaceKeys.CommercialPlace);
        Conclude(collector.GetReward(premium: false), placeId).Forget("the result of a bonus sprint");
    }

    async Task Conclude(Transaction reward, string? placeId)
    {
        if (reward.hasPositiveResource) await ShowResult(reward, placeId);
        await ReturnToMeta(showRoadmap: RuntimeStorage.GetBool(RaceKeys.WasOnRoad, false), waitForResultPanel: reward.hasPositiveResource);
    }

    async Task ShowResult(Transaction reward, string? placeId)
    {
        resultPanel.visibilityChanged += HandleResultPanelVisibilityChanged;
        resultPanel.Init(reward, collector.GetReward(premium: true), placeId, fromRoadmap: placeId != null).Forget();
        await Wait.Seconds(finishToDebriefingDelay, Clock.Real);
        canvas.active = true;
        BackButtonController.instance?.Hold(this);
    }

    async Task ReturnToMeta(bool showRoadmap, bool waitForResultPanel)
    {
        // Who is quick has claimed it before the home scene is there.
        if (waitForResultPanel) await Wait.Until(() => !this.Exists() || resultPanel.visibility);
        // The player has left for another scene already.
        if (SprintManager.instance != race) return;
        if (this.Exists()) sceneObject.SurviveSceneLoads();
        await SceneLoader.Home(showRoadmap ? ScreenType.Roadmap : ScreenType.Shop);
        if (!this.Exists()) return;
        if (!waitForResultPanel)
        {
            sceneObject.Destroy();
            return;
        }
        sceneObject.MoveTo(Scenes.active);
    }

    void HandleResultPanelVisibilityChanged(bool visible)
    {
        if (!visible) sceneObject.Destroy();
    }

    void Build()
    {
        resultPanel = Template.Make<ResultPanelBonusMinigame>();
        canvas = new Box { name = "Result", active = false }.Fill().With(resultPanel);
        this.Fill().Add(new Canvas(Layer.Popups), canvas);
    }
}
