namespace Game;

/// <summary>The history of opened screens, newest last. It has an end, so that home is never far.</summary>
public class BackStackHandler : Component
{
    const int Longest = 8;

    readonly List<Intent> screenStack = [];
    public bool verbose;

    public int stackSize => screenStack.Count;
    public bool CanGoBack() => screenStack.Count > 1;
    public bool ContainsScreen(ScreenType type) => screenStack.Exists(intent => intent.screenType == type);

    public void AddToHistory(Intent intent)
    {
        if (intent.HasFlags(IntentFlags.NewRoot)) screenStack.Clear();
        if (screenStack is [.., var top])
        {
            if (top.screenType == ScreenType.None || top.HasFlags(IntentFlags.NoHistory)) screenStack.RemoveAt(screenStack.Count - 1);
            else if (top.Equals(intent)) return;
        }
        if (intent.HasFlags(IntentFlags.ClearTop)
            && screenStack.FindLastIndex(earlier => earlier.screenType == intent.screenType) is >= 0 and var last)
            screenStack.RemoveRange(last, screenStack.Count - last);
        screenStack.Add(intent);
        // The first is home.
        if (screenStack.Count > Longest) screenStack.RemoveAt(1);
        if (verbose) Debug.LogGreen($"[BackStack] Added: {Names()}");
    }

    /// <summary>The screen is built anew from the request that opened it.</summary>
    public void GoBack()
    {
        // During a slide the manager ignores requests, and the entry would be lost.
        if (!CanGoBack() || ScreenManager.instance is not { inTransition: false } manager) return;
        screenStack.RemoveAt(screenStack.Count - 1);
        manager.ActivateScreen(screenStack[^1].SetFlags(IntentFlags.LaunchedFromHistory));
        if (verbose) Debug.LogRed($"[BackStack] Going back: {Names()}");
    }

    string Names() => string.Join(" -> ", screenStack.Select(intent => intent.screenType));
}
