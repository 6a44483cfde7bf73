namespace Game;

/// <summary>Why a hand points, the most useful first.</summary>
public enum HandUse
{
    /// <summary>The player has just asked for it, so it needn't wait for the others.</summary>
    Answer,
    /// <summary>What is to be done on this screen.</summary>
    Step,
    Reward,
    /// <summary>The way to what has just opened.</summary>
    Lesson, Research, Upgrade, Area,
}

/// <summary>
/// The one place that decides which hand points. Whoever has something to show makes one; the most useful gets the turn, and keeps it until
/// it was followed or there is nothing more to show.
/// </summary>
public static class HandTurns
{
    /// <summary>So long after everything has come to rest, all have said what they would like to show.</summary>
    const float Gathering = 0.4f;

    static readonly List<(TutorialHand hand, HandUse use)> waiting = [];
    static TutorialHand? pointing;
    static double restless;
    static int frame;

    public static void Join(TutorialHand hand, HandUse use)
    {
        Leave(hand);
        waiting.Add((hand, use));
        if (use == HandUse.Answer) pointing = hand;
    }

    public static void Leave(TutorialHand hand)
    {
        waiting.RemoveAll(each => each.hand == hand);
        if (pointing == hand) pointing = null;
    }

    public static bool IsTurnOf(TutorialHand hand)
    {
        Choose();
        return pointing == hand && CanPoint(hand);
    }

    static void Choose()
    {
        if (frame == Time.frameCount) return;
        frame = Time.frameCount;
        if (!isQuiet) restless = Time.unscaledTime;
        if (Time.unscaledTime - restless < Gathering || pointing != null && CanPoint(pointing)) return;
        pointing = waiting.Where(static each => CanPoint(each.hand)).OrderBy(static each => each.use).Select(static each => each.hand)
            .FirstOrDefault() ?? pointing;
    }

    /// <summary>Nothing slides or loads, and nobody speaks.</summary>
    static bool isQuiet => ScreenManager.instance is not { inTransition: true } && !MetaTutorial.isShown && !LoadingBar.isShown;

    /// <summary>Never at what lies under a popup or the open menu, was scrolled away, or has left the screen with its bar.</summary>
    static bool CanPoint(TutorialHand hand) => isQuiet && hand.sceneObject.parent is { } goal && IsOnTop(goal)
        && !ScrollView.IsScrolledAway(goal)
        && (goal.rectTransform is not { } place || place.center.Y > -Screen.size.Y / 2);

    static bool IsOnTop(SceneObject goal)
    {
        if (AbstractPopup.top is { } popup) return goal.FindAbove<AbstractPopup>() == popup;
        return ScreenManager.instance?.openMenu is not { } menu || goal.FindAbove<QuickMenu>() == menu;
    }
}
