namespace Game;

/// <summary>The timers of one kind, by id. What they report, it reports for all of them.</summary>
public class Timekeeper : IDisposable
{
    readonly Dictionary<int, Timer> timersById = [];
    readonly int tickInterval;
    Action? leave;

    public event Action? initialized;
    public event Action<Timer>? timerAdded;
    public event Action<Timer>? timerRemoved;
    public event Action<Timer>? timerSet;
    public event Action<Timer>? timerAltered;
    public event Action<Timer>? timerFinished;
    public event Action<Timer>? timerCancelled;

    public Timekeeper(bool initialize, int tickInterval)
    {
        this.tickInterval = tickInterval;
        if (initialize) Init();
    }

    public bool isInitialized { get; private set; }
    /// <summary>A copy.</summary>
    public List<Timer> timers => [.. timersById.Values];

    public virtual void Init() { }

    public virtual Timer SetTimer(int id, DateTime? finishTime)
    {
        if (!timersById.TryGetValue(id, out var timer)) return CreateTimer(id, finishTime)!;
        timer.UpdateFinishTime(finishTime);
        return timer;
    }

    /// <summary>Null where the id is taken.</summary>
    public virtual Timer? CreateTimer(int id, DateTime? finishTime)
    {
        if (timersById.ContainsKey(id)) return null;
        var timer = new Timer(id, finishTime, tickInterval);
        timersById.Add(id, timer);
        timer.set += it => timerSet?.Invoke(it);
        timer.altered += it => timerAltered?.Invoke(it);
        timer.finished += it => timerFinished?.Invoke(it);
        timer.cancelled += it => timerCancelled?.Invoke(it);
        timerAdded?.Invoke(timer);
        timerSet?.Invoke(timer);
        if (finishTime != null) timerAltered?.Invoke(timer);
        return timer;
    }

    public virtual Timer? RemoveTimer(int id)
    {
        if (!timersById.Remove(id, out var timer)) return null;
        timerRemoved?.Invoke(timer);
        timer.Dispose();
        return timer;
    }

    public Timer? GetTimer(int id) => timersById.GetValueOrDefault(id);

    public Timer? SubscribeToTimer(
        int id, Action<Timer>? timerFinished, Action<Timer, TimeSpan>? ticked, Action<Timer>? timerCancelled = null)
    {
        var timer = GetTimer(id);
        timer?.SubscribeEventHandlers(timerFinished, ticked, timerCancelled);
        return timer;
    }

    public void UnsubscribeFromTimer(
        int id, Action<Timer>? timerFinished, Action<Timer, TimeSpan>? ticked, Action<Timer>? timerCancelled = null) =>
        GetTimer(id)?.UnsubscribeEventHandlers(timerFinished, ticked, timerCancelled);

    public void Dispose()
    {
        leave?.Invoke();
        leave = null;
        foreach (var timer in timersById.Values) timer.Dispose();
        timersById.Clear();
        GC.SuppressFinalize(this);
    }

    /// <summary>Calls something now, if somebody plays, and again after every login.</summary>
    protected void LoadWithPlayer(Action load)
    {
        // A logout brings another manager, and leaves the last player's model behind.
        var accounts = AccountManager.instance;
        void Load(Player player) => load();
        accounts.playerSet += Load;
        AtEnd(() => accounts.playerSet -= Load);
        if (accounts.localAccount?.player != null) load();
    }

    /// <summary>Calls something now, or once the downloads are here.</summary>
    protected void LoadWithModel(Action load)
    {
        if (GameCore.instance is not { } core) return;
        if (core.isInitialized)
        {
            load();
            return;
        }
        void Load(bool success, AggregateException? error)
        {
            core.initialized -= Load;
            if (success) load();
        }
        core.initialized += Load;
        AtEnd(() => core.initialized -= Load);
    }

    /// <summary>What is to be undone when this timekeeper is replaced.</summary>
    protected void AtEnd(Action undo) => leave += undo;

    protected void OnLoaded()
    {
        isInitialized = true;
        initialized?.Invoke();
    }

    /// <summary>Badges that count all timers of a kind use the timekeeper as their group.</summary>
    protected Timer? Announce(Timer? timer, FeatureAvailability? gate = null)
    {
        if (timer == null) return null;
        timer.alertSource.SetAvailability(gate);
        timer.alertSource.AddToGroups(this);
        return timer;
    }
}
