namespace Game;

/// <summary>The player's progress in one lesson. The server hears of each step, and nobody waits for its answer.</summary>
public sealed class TutorialBlackboard
{
    public TutorialType type { get; }
    /// <summary>Whether he still has to learn this has been settled.</summary>
    public bool initialized { get; private set; }
    /// <summary>-1 for a lesson that he has never had, 0 for one that has begun.</summary>
    public int completedStage { get; private set; } = -1;
    public bool isFinished { get; private set; }
    /// <summary>Since the game was started.</summary>
    public bool isStarted { get; private set; }

    public event Action<TutorialBlackboard>? started, completedStageChanged, finished;

    public TutorialBlackboard(TutorialType type) => this.type = type;

    public TutorialBlackboard(UserHandTutorialDb row) : this(row.type) =>
        (completedStage, isFinished, initialized) = (row.completedStage, row.isFinished, true);

    public void Init(bool initAsFinished)
    {
        if (initialized) return;
        (isFinished, initialized) = (initAsFinished, true);
        if (initAsFinished) Report(completedStage, true);
    }

    /// <summary>From the first stage, also when an earlier evening ended in the middle.</summary>
    public void StartTutorial(bool mustCompleteAllStages)
    {
        var (stage, wasFinished) = (completedStage, isFinished);
        (isFinished, isStarted) = (false, true);
        if (stage != 0)
        {
            completedStage = 0;
            completedStageChanged?.Invoke(this);
        }
        if (mustCompleteAllStages && (stage != 0 || wasFinished)) Report(0, false);
        started?.Invoke(this);
        if (!mustCompleteAllStages) FinishTutorial();
    }

    public void FinishTutorial()
    {
        if (isFinished) return;
        isFinished = true;
        Report(completedStage, true);
        finished?.Invoke(this);
    }

    public void AdvanceProgress(int finishedStage, bool isFinalStage)
    {
        if (completedStage < finishedStage)
        {
            completedStage = finishedStage;
            if (!isFinalStage || isFinished) Report(finishedStage, isFinished);
            completedStageChanged?.Invoke(this);
        }
        else Log.Warning(
            $"Tutorial of type '{type}' is currently at stage {completedStage}, but you want to advance from already passed stage "
                + $"{finishedStage}. Ignoring.");
        if (isFinalStage) FinishTutorial();
    }

    void Report(int stage, bool isFinal) =>
        ServerApi.instance!.AdvanceSequenceTutorialProgress(type, stage, isFinal).Forget("a lesson's progress");
}
