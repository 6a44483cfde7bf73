namespace Game;

/// <summary>Something that a step of a lesson shows.</summary>
public abstract class TutorialAction : Component
{
    public TargetSelector? targetSelector;

    /// <summary>The action has run its course. Some go on until they are stopped.</summary>
    public event Action<TutorialAction>? finished;

    public abstract void StartAction();
    public abstract void StopAction();

    protected void InvokeFinished() => finished?.Invoke(this);
}

/// <summary>Finds what a lesson is about where that is known only when it begins.</summary>
public abstract class TargetSelector : Component
{
    /// <summary>What to point at, or none.</summary>
    public abstract T? GetHintTarget<T>() where T : class;
    /// <summary>What the player is to press.</summary>
    public abstract Button? GetUserActionTarget();
}

/// <summary>The hand points at something until the player has pressed it.</summary>
public sealed class ActionHandHint : TutorialAction
{
    public bool awaitFadeIn;
    public RectTransform? target;
    TutorialHand? tutorialHand;

    public override void StartAction()
    {
        target ??= targetSelector?.GetHintTarget<RectTransform>();
        StopAction();
        if (target is not { sceneObject: { destroyed: false, activeInHierarchy: true } }) return;
        tutorialHand = TutorialHand.InstantiateHand(target, use: HandUse.Lesson);
        tutorialHand.MoveToLocalTargetAndClick(target.GetCenter(), awaitFadeIn: awaitFadeIn);
    }

    public override void StopAction()
    {
        tutorialHand?.Dispose();
        tutorialHand = null;
    }
}

public sealed class ActionScalarTween : TutorialAction
{
    public ScalarTween? target;

    public override void StartAction()
    {
        target ??= targetSelector?.GetHintTarget<ScalarTween>();
        StopAction();
        if (target == null) return;
        target.endReached += HandleEnd;
        target.Play();
    }

    public override void StopAction()
    {
        if (target == null) return;
        target.endReached -= HandleEnd;
        target.Stop();
    }

    void HandleEnd(ScalarTween tween)
    {
        if (!tween.looping) InvokeFinished();
    }
}

/// <summary>Brings the thing into sight.</summary>
public sealed class ActionScrollTo : TutorialAction
{
    public SmoothScrollToItem scroller;
    public SmoothScrollToItem.Strategy scrollStrategy;
    public float offset;
    public RectTransform? target;
    Routine? scrolling;

    public override void StartAction()
    {
        target ??= targetSelector?.GetHintTarget<RectTransform>();
        StopAction();
        if (target != null) scrolling = scroller.AnimateToItem(target, offset, InvokeFinished, scrollStrategy);
    }

    public override void StopAction()
    {
        scrolling?.Stop();
        scrolling = null;
    }
}
