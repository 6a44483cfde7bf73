namespace Game;

/// <summary>Knows which sponsor's picture is due at a place, and asks for new ones every hour.</summary>
public sealed class DynamicBannersHandler : IDisposable
{
    static readonly TimeSpan refreshInterval = TimeSpan.FromMinutes(60);

    Timer? refreshTimer;
    bool isOver;

    public static DynamicBannersHandler? instance { get; private set; }

    /// <summary>There are definitions, perhaps new ones.</summary>
    public event Action? definitionsRefreshed;
    public bool initialized { get; private set; }

    public DynamicBannersHandler()
    {
        instance = this;
        if (Defs.isInitialized) Init();
        else Defs.initialized += Init;
    }

    /// <summary>The one that ends first; of equals the one that began last.</summary>
    public DynamicBannerDef? GetDefinitionForPlace(DynamicBannerPlace place)
    {
        var now = ServerTime.UtcNow;
        return Defs.dynamicBanners?.Where(banner => banner.place == place && banner.startTime <= now && now <= banner.endTime)
            .OrderBy(static banner => banner.endTime).ThenByDescending(static banner => banner.startTime).FirstOrDefault();
    }

    public void Dispose()
    {
        isOver = true;
        Defs.initialized -= Init;
        refreshTimer?.Dispose();
    }

    void Init()
    {
        Defs.initialized -= Init;
        refreshTimer = new(0, ServerTime.UtcNow + refreshInterval, 1000);
        refreshTimer.finished += _ => UpdateDefinitions().Forget();
        initialized = true;
        definitionsRefreshed?.Invoke();
    }

    public async Task UpdateDefinitions()
    {
        if (isOver || await ServerApi.instance!.GetDynamicBannerDefs() is not { } banners || isOver) return;
        Defs.instance.SetDynamicBanners(banners);
        refreshTimer!.UpdateFinishTime(ServerTime.UtcNow + refreshInterval);
        definitionsRefreshed?.Invoke();
    }
}
