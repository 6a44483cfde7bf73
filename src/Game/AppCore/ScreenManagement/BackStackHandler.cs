namespace Game;

/// <summary>The history of opened screens, newest on top.</summary>
public class BackStackHandler : Component
{
    readonly Stack<Intent> screenStack = new();
    public bool verbose;

    public int stackSize => screenStack.Count;
    public bool CanGoBack() => screenStack.Count > 1;
    public bool ContainsScreen(ScreenType type) => screenStack.Any(intent => intent.screenType == type);

    public void AddToHistory(Intent intent)
    {
        if (intent.HasFlags(IntentFlags.NewRoot)) screenStack.Clear();
        if (screenStack.TryPeek(out var top))
        {
            if (top.screenType == ScreenType.None || top.HasFlags(IntentFlags.NoHistory)) screenStack.Pop();
            else if (top.Equals(intent)) return;
        }
        if (intent.HasFlags(IntentFlags.ClearTop) && ContainsScreen(intent.screenType))
            while (screenStack.Pop().screenType != intent.screenType) { }
        screenStack.Push(intent);
        if (verbose) Debug.LogGreen($"[BackStack] Added: {Names()}");
    }

    /// <summary>The screen is built anew from the request that opened it.</summary>
    public void GoBack()
    {
        // During a slide the manager ignores requests, and the entry would be lost.
        if (!CanGoBack() || ScreenManager.instance is not { inTransition: false } manager) return;
        screenStack.Pop();
        manager.ActivateScreen(screenStack.Peek().SetFlags(IntentFlags.LaunchedFromHistory));
        if (verbose) Debug.LogRed($"[BackStack] Going back: {Names()}");
    }

    string Names() => string.Join(" -> ", screenStack.Reverse().Select(intent => intent.screenType));
}
