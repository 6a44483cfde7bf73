namespace Game;

/// <summary>Begins a lesson when its feature opens. Who meets it with the feature already open knows it.</summary>
public sealed class TutorialStarter : Component
{
    public TutorialType type;
    /// <summary>Off: the lesson counts as done as soon as it begins.</summary>
    public bool mustCompleteAllStages = true;
    public FeatureAvailability featureAvailability;

    public TutorialBlackboard? blackboard { get; private set; }

    protected override void OnStarted()
    {
        if (TutorialStorage.instance is not { } storage)
        {
            Log.Error($"Tutorial storage is null. Sequence tutorial {type} will not work.");
            return;
        }
        blackboard = storage.GetBlackboard(type);
        if (!blackboard.initialized) blackboard.Init(featureAvailability.isAvailable);
        CheckAndStartTutorial(featureAvailability);
        Follow(() => featureAvailability.availabilityChanged += CheckAndStartTutorial,
            () => featureAvailability.availabilityChanged -= CheckAndStartTutorial);
    }

    public void CheckAndStartTutorial(FeatureAvailability gate)
    {
        if (gate.isAvailable && blackboard is { isStarted: false, isFinished: false }) blackboard.StartTutorial(mustCompleteAllStages);
    }
}
