namespace Game;

/// <summary>
/// Gives the back key and Enter to the newest screen or popup, and to no other. Where that has no use of its own for Enter, it presses
/// what is green.
/// </summary>
public class BackButtonController : Component
{
    record BackButtonListener(Action? action, object owner, int priority, Action? accept);

    readonly List<BackButtonListener> registeredListeners = [];
    /// <summary>Presses that came while screens were sliding.</summary>
    int early;

    public static BackButtonController? instance { get; private set; }
    public int listenersCount => registeredListeners.Count;
    /// <summary>The part that Escape and Enter reach now.</summary>
    public object? first => registeredListeners.Count > 0 ? registeredListeners[^1].owner : null;

    protected override void OnCreated()
    {
        if (instance.Exists())
        {
            sceneObject.Destroy();
            return;
        }
        instance = this;
        sceneObject.SurviveSceneLoads();
        Follow(() => Keyboard.back += OnClickBack, () => Keyboard.back -= OnClickBack);
        Follow(() => Keyboard.accept += OnAccept, () => Keyboard.accept -= OnAccept);
    }

    protected override void OnDestroyed()
    {
        if (instance == this) instance = null;
    }

    public void RegisterBackButtonListener(object owner, Action? action, int priority = -1, Action? accept = null)
    {
        if (registeredListeners.Exists(listener => listener.owner == owner))
        {
            Log.Info("BackButtonController: Trying to register listener that is already registered");
            return;
        }
        if (priority == -1) priority = registeredListeners.Select(listener => listener.priority).DefaultIfEmpty(-1).Max() + 1;
        registeredListeners.Insert(registeredListeners.FindLastIndex(listener => listener.priority <= priority) + 1,
            new(action, owner, priority, accept));
    }

    /// <summary>For what lies over all screens, also over those that come later: the back key doesn't reach them.</summary>
    public void Hold(object owner)
    {
        UnregisterBackButtonListener(owner);
        RegisterBackButtonListener(owner, null, (int)Layer.Bars);
    }

    public void UnregisterBackButtonListener(object owner)
    {
        var index = registeredListeners.FindIndex(listener => listener.owner == owner);
        if (index >= 0) registeredListeners.RemoveAt(index);
    }

    /// <summary>Whoever presses faster than screens slide means every press.</summary>
    public void OnClickBack()
    {
        if (ScreenManager.instance is { inTransition: true }) early++;
        else if (registeredListeners.Count > 0) registeredListeners[^1].action?.Invoke();
    }

    protected override void OnFrame()
    {
        if (early == 0 || ScreenManager.instance is { inTransition: true }) return;
        early--;
        OnClickBack();
    }

    void OnAccept()
    {
        if (registeredListeners.Count > 0 && registeredListeners[^1].accept is { } accept) accept();
        else PressGreen();
    }

    /// <summary>
    /// Green is what the game would like the player to do next. He must be able to press it with the pointer, too, and of several it is
    /// the one that gives something, then the largest: in a list of equals he has to choose himself. What
    /// he has saved up is spent by the pointer only.
    /// </summary>
    public static void PressGreen()
    {
        var (found, largest) = (default(PushButton), 0f);
        foreach (var button in Scenes.active.FindAll<PushButton>().Concat(Scenes.persistent.FindAll<PushButton>()))
        {
            if (!button.isActiveAndEnabled || button.look != Look.Green || button.greyed || !button.IsInteractable() || !IsOnTop(button))
                continue;
            // Nobody buys by a key that he hit to close something.
            if (button.text.Contains(Store.Currency) || button.sceneObject.FindAbove<OfferBanner>() != null) continue;
            var size = button.gives ? float.MaxValue : button.rectTransform.size.X * button.rectTransform.size.Y;
            if (size >= largest) (found, largest) = (size > largest ? button : null, size);
        }
        if (found is { costs: false }) found.Click();
    }

    static bool IsOnTop(PushButton button) =>
        Stage.Hit(Screen.ToPixels(button.rectTransform.center)) is { } hit
            && Pointer.HandlerOf(hit.sceneObject, PointerMoment.Click) == button.sceneObject;
}
