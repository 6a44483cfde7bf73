namespace Game;

/// <summary>One step of a lesson: what it shows, one thing after the other, and the button that the player shall press himself.</summary>
public sealed class TutorialStage : Component
{
    public TutorialType type;
    /// <summary>From 1.</summary>
    public int stage;
    public bool isFinalStage;
    public float delayBeforeStart = 0.3f;
    public List<TutorialAction> actions = [];
    public Button? targetButton;
    public TargetSelector? targetSelector;
    /// <summary>Whoever has come here has passed the steps before, whichever way he took.</summary>
    public bool includesEarlierStages;

    TutorialBlackboard? blackboard;
    int actionIndex = -1;
    TutorialAction? currentAction;
    Routine? delay;

    protected override void OnCreated()
    {
        if (stage < 1) Log.Error($"Stage must be set to positive number in Tutorial on '{sceneObject.name}'");
    }

    protected override void OnActivated()
    {
        if (TutorialStorage.instance is not { } storage) return;
        blackboard ??= storage.GetBlackboard(type);
        actionIndex = -1;
        blackboard.completedStageChanged += CheckAndStartTutorial;
        blackboard.started += CheckAndStartTutorial;
        CheckAndStartTutorial(blackboard);
    }

    protected override void OnDeactivated()
    {
        Leave();
        if (blackboard == null) return;
        blackboard.completedStageChanged -= CheckAndStartTutorial;
        blackboard.started -= CheckAndStartTutorial;
    }

    public void CheckAndStartTutorial(TutorialBlackboard blackboard)
    {
        if (stage < 1 || !blackboard.isStarted || delay is { running: true } || actionIndex >= 0) return;
        var missing = stage - 1 - blackboard.completedStage;
        if (missing < 0 || missing > 0 && !includesEarlierStages) return;
        // The progress calls this method again, for the stage itself.
        if (missing > 0) blackboard.AdvanceProgress(stage - 1, false);
        else if (delayBeforeStart > 0) delay = Run(StartLater());
        else StartTutorial();
    }

    IEnumerator<Wait?> StartLater()
    {
        yield return Wait.Seconds(delayBeforeStart);
        StartTutorial();
    }

    public void StartTutorial()
    {
        if (targetButton == null && targetSelector != null)
        {
            targetButton = targetSelector.GetUserActionTarget();
            if (targetButton == null)
            {
                // There is nothing that he could press: he is not kept waiting, today or ever.
                blackboard!.FinishTutorial();
                return;
            }
        }
        if (targetButton != null) targetButton.clicked += CompleteTutorial;
        StartNextTutorialAction();
    }

    public void StartNextTutorialAction()
    {
        if (currentAction != null) currentAction.finished -= HandleActionFinished;
        if (actionIndex + 1 < actions.Count)
        {
            currentAction = actions[++actionIndex];
            currentAction.finished += HandleActionFinished;
            currentAction.StartAction();
        }
        else if (targetButton == null) CompleteTutorial();
    }

    public void HandleActionFinished(TutorialAction action) => StartNextTutorialAction();

    public void CompleteTutorial()
    {
        if (!this.Exists() || !isActiveAndEnabled) return;
        Leave();
        // The press itself may have led on, and the next step counted this one.
        if (isFinalStage || blackboard!.completedStage < stage) blackboard!.AdvanceProgress(stage, isFinalStage);
    }

    void Leave()
    {
        delay?.Stop();
        if (currentAction != null) currentAction.finished -= HandleActionFinished;
        currentAction?.StopAction();
        currentAction = null;
        if (targetButton != null) targetButton.clicked -= CompleteTutorial;
    }
}
