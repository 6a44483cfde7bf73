namespace Game;

public enum PopupState { Opened, Closing, Closed }

/// <summary>
/// Base of every popup: opened from the template named after its class, closed by its animation, awaited by who opened it.
/// </summary>
public abstract class AbstractPopup : Widget
{
    protected const string closeTrigger = "Close";

    /// <summary>The one whose turn it is.</summary>
    static AbstractPopup? inTurn;

    static readonly List<AbstractPopup> opened = [];

    /// <summary>Popups that come by themselves appear one at a time, and not while the tutor speaks.</summary>
    public static bool popupShown => inTurn.Exists() || MetaTutorial.isShown;

    /// <summary>Whether a popup is open, of whatever kind and whoever opened it.</summary>
    public static bool isAnyOpen
    {
        get
        {
            opened.RemoveAll(static popup => popup.state == PopupState.Closed || !popup.Exists());
            return opened.Count > 0;
        }
    }

    /// <summary>What the player can press now lies in it.</summary>
    public static AbstractPopup? top => opened.FindLast(static popup => popup.state == PopupState.Opened && popup.Exists());

    /// <summary>
    /// Closes the popups under which the next screen would lie. So whoever leads to a screen needn't close anything himself.
    /// </summary>
    public static void MakeWay()
    {
        foreach (var popup in opened.ToArray())
            if (popup.Exists() && popup.makesWay) popup.OnClickClose();
    }

    public Animator? animator;
    /// <summary>As it closes, its buttons have done their work: a quick second tap gets no further than here.</summary>
    readonly Box cover = new Box { name = "Cover", takesTouches = true, active = false }.FillWindow();
    public bool isBeingDestroyed;
    protected Wait waitUntilClosed;

    public PopupState state
    {
        get;
        set
        {
            field = value;
            if (value == PopupState.Closing) Add(cover);
            cover.active = value == PopupState.Closing;
        }
    }

    protected AbstractPopup() => this.Fill().Add(new Canvas(Layer.Popups), new BackKey(() => OnAndroidBackButton(), () => OnEnter()));

    /// <summary>The sound with which the popup opens.</summary>
    protected virtual SoundClip? openingSound => AudioLibrary.popup;

    /// <summary>The popup asks something, so it takes no press from whoever hammers on: he hasn't read it.</summary>
    protected virtual bool isQuestion => false;

    /// <summary>Nothing on the screen has to do with it, so the player goes on there while it still fades.</summary>
    protected virtual bool comesByItself => false;

    /// <summary>Closes when the player is led to another screen.</summary>
    protected virtual bool makesWay => !comesByItself;

    protected override void OnCreated()
    {
        AudioPlayer.PlayOneShotSfx2D(openingSound);
        waitUntilClosed = Wait.Until(() => state is PopupState.Closing or PopupState.Closed);
        opened.Add(this);
        Pointer.Hold(untilStill: isQuestion);
    }

    protected override void OnStarted() { }

    protected override void OnDestroyed()
    {
        state = PopupState.Closed;
        isBeingDestroyed = true;
    }

    public static T Load<T>(string? folderPathOverride = null) where T : AbstractPopup =>
        Address.Instantiate<T>((folderPathOverride ?? "Popups/") + typeof(T).Name)
            ?? throw new KeyNotFoundException($"{typeof(T).Name} has no template");

    /// <summary>Opens a popup, and ends when it is gone again.</summary>
    /// <param name="fill">Before it is seen.</param>
    protected static async Task<T> Open<T>(Action<T>? fill = null, bool inTurn = false, string? folder = null) where T : AbstractPopup
    {
        var popup = inTurn ? await LoadGated<T>(folder) : Load<T>(folder);
        fill?.Invoke(popup);
        await popup.WaitUntilGone();
        return popup;
    }

    /// <summary>Waits for its turn, then keeps the others waiting until it is closed.</summary>
    protected static Task<T> LoadGated<T>(string? folderPathOverride = null) where T : AbstractPopup =>
        InTurn(() => Load<T>(folderPathOverride));

    /// <summary>
    /// For what isn't asked for at all: the player reads in peace what he has opened, and under a loading bar nobody could close it, while
    /// what loads may wait for just that. A race goes on under it, until its result is claimed. False when he has signed out meanwhile: it
    /// was for him alone.
    /// </summary>
    protected static async Task<bool> WaitForFreeScreen()
    {
        var session = ServerApi.instance;
        await Wait.Until(static () => !popupShown && !isAnyOpen && !LoadingBar.isShown
            && !SprintManager.instance.Exists() && !RuntimeStorage.GetBool(RaceKeys.Debriefing, false));
        return ServerApi.instance == session;
    }

    /// <summary>For thanks that can wait until the player has read what came in between.</summary>
    protected static Wait untilSurprisesAreRead =>
        Wait.Until(static () => !opened.Exists(static popup => popup.comesByItself && popup.state == PopupState.Opened && popup.Exists()));

    /// <summary>The same for a popup that is opened in another way. What still waits when the game begins anew is given up.</summary>
    public static async Task<T> InTurn<T>(Func<T> open) where T : AbstractPopup
    {
        var session = ServerApi.instance;
        if (popupShown) await Wait.Until(static () => !popupShown);
        if (ServerApi.instance != session) throw new ServerApi.SessionOver();
        var popup = open();
        inTurn = popup;
        return popup;
    }

    public async Task WaitUntilGone()
    {
        if (state != PopupState.Closed) await Wait.Until(() => state == PopupState.Closed);
    }

    public virtual void OnClickClose()
    {
        if (state != PopupState.Opened) return;
        state = PopupState.Closing;
        if (comesByItself) Add(new Group { takesTouches = false });
        if (animator != null) animator.SetTrigger(closeTrigger);
        else Address.ReleaseInstance(this);
    }

    public virtual void OnAnimEventFinishClosing()
    {
        state = PopupState.Closed;
        Address.ReleaseInstance(this);
    }

    protected virtual void OnAndroidBackButton() => OnClickClose();
    protected virtual void OnEnter() => BackButtonController.PressGreen();

    /// <summary>What nearly every popup's template is: the softened screen behind, the window, and their motion.</summary>
    protected void AddWindow(Widget window)
    {
        var dim = Kit.Dim();
        Add(dim, new PopupFrame(window).Fill().With(window), animator = Motion.Popup(window, dim, OnAnimEventFinishClosing));
    }
}
