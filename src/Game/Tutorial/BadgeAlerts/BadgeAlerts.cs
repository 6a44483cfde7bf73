namespace Game;

/// <summary>
/// Everything that wants the player's attention, in groups. A group is any key: a member of <see cref="AlertGroup"/>, a text,
/// or the very object that it is about.
/// </summary>
public static class BadgeAlerts
{
    static readonly Dictionary<object, AlertGroupRouter> groupToRouter = [];
    static readonly Dictionary<BadgeAlertSource, List<object>> sourceGroups = [];

    public static AlertGroupRouter GetGroupRouter(object group)
    {
        if (!groupToRouter.TryGetValue(group, out var router)) groupToRouter[group] = router = new();
        return router;
    }

    /// <summary>The handler is also called at once.</summary>
    public static AlertGroupRouter SubscribeToGroup(Action<AlertGroupRouter> handler, object group)
    {
        var router = GetGroupRouter(group);
        router.routerChanged += handler;
        return router;
    }

    public static AlertGroupRouter Unsubscribe(Action<AlertGroupRouter> handler, object group)
    {
        var router = groupToRouter[group];
        router.routerChanged -= handler;
        return router;
    }

    public static List<AlertGroupRouter> Unsubscribe(Action<AlertGroupRouter> handler)
    {
        foreach (var router in groupToRouter.Values) router.routerChanged -= handler;
        return [.. groupToRouter.Values];
    }

    /// <summary>Without groups, a source is its own group.</summary>
    public static void AddSourceToGroups(BadgeAlertSource source, params IReadOnlyList<object> groups)
    {
        foreach (var group in groups.Count > 0 ? groups : [source])
        {
            GetGroupRouter(group).AddSource(source);
            if (!sourceGroups.TryGetValue(source, out var known)) sourceGroups[source] = known = [];
            if (!known.Contains(group)) known.Add(group);
        }
    }

    /// <summary>Takes a source out of its groups; without any named, out of all.</summary>
    public static void RemoveSource(BadgeAlertSource source, params IReadOnlyList<object> groups)
    {
        foreach (var group in groups)
        {
            if (groupToRouter.TryGetValue(group, out var router)) router.RemoveSource(source);
            if (sourceGroups.TryGetValue(source, out var known)) known.Remove(group);
        }
        if (groups.Count > 0) return;
        foreach (var router in groupToRouter.Values.ToArray()) router.RemoveSource(source);
        sourceGroups.Remove(source);
    }

    public static void RaiseSource(BadgeAlertSource source)
    {
        if (!sourceGroups.TryGetValue(source, out var groups)) return;
        foreach (var group in groups.ToArray()) groupToRouter[group].OnSourceChanged(source);
    }
}

/// <summary>The sources of one group, and who watches them.</summary>
public sealed class AlertGroupRouter
{
    readonly List<BadgeAlertSource> sources = [];
    Action<AlertGroupRouter>? changed;

    /// <summary>A new handler is called at once.</summary>
    public event Action<AlertGroupRouter> routerChanged
    {
        add
        {
            changed += value;
            value(this);
        }
        remove => changed -= value;
    }

    public int sourcesCount => sources.Count;
    public bool hasSources => sources.Count > 0;
    public bool isAnyOn => sources.Exists(static source => source.isOn);
    public int count => sources.Sum(static source => source.count);
    public int activeSourcesCount => sources.Count(static source => source.isOn);
    public List<BadgeAlertSource> timedSources => sources.FindAll(static source => source.finishedAt != null);
    public BadgeAlertSource? firstFinished => timedSources.Min();

    public bool IsAnyFinished(DateTime now) => sources.Exists(source => source.IsFinished(now));
    public bool IsAnyWaiting(DateTime now) => sources.Exists(source => source.IsWaiting(now));
    public bool IsWaiting(DateTime now) => IsAnyWaiting(now) && !IsAnyFinished(now);
    /// <summary>One for each timer that has ended; what counts by itself, such as merges, says how many.</summary>
    public int FinishedSourcesCount(DateTime now) => sources.Sum(source => source.IsFinished(now) ? Math.Max(source.count, 1) : 0);

    public void AddSource(BadgeAlertSource? source)
    {
        if (source == null || sources.Contains(source)) return;
        sources.Add(source);
        OnSourceChanged(source);
    }

    public void RemoveSource(BadgeAlertSource? source)
    {
        if (source == null) return;
        sources.Remove(source);
        OnSourceChanged(source);
    }

    public void OnSourceChanged(BadgeAlertSource source) => changed?.Invoke(this);
}
