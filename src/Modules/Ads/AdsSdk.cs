namespace Modules;

/// <summary>What a service for ads reports of one kind of them.</summary>
public class AdChannel(AdType type)
{
    readonly HashSet<string> ready = [];

    /// <summary>With the id of the unit and what is known of the ad; both are missing when none came.</summary>
    public event Action<string?, string?>? loaded;
    public event Action<string>? loadFailed, displayFailed, clicked;
    public event Action? displayed, hidden, rewardReceived;
    public event Action<double, string>? revenuePaid;

    /// <summary>The sponsors of this game's own world are always ready.</summary>
    public virtual async void Load(string adUnitId)
    {
        await Task.Yield();
        ready.Add(adUnitId);
        ReportLoaded(adUnitId, type.ToString());
    }

    public virtual bool IsReady(string adUnitId) => ready.Contains(adUnitId);

    public virtual async void Show(string adUnitId)
    {
        ready.Remove(adUnitId);
        if (AdsSdk.panel is not { } panel)
        {
            displayFailed?.Invoke("NoPanel");
            return;
        }
        try
        {
            displayed?.Invoke();
            if (await panel(type)) rewardReceived?.Invoke();
            hidden?.Invoke();
        }
        catch (Exception error)
        {
            displayFailed?.Invoke(error.Message);
        }
    }

    protected void ReportLoaded(string? adUnitId, string? info) => loaded?.Invoke(adUnitId, info);
    protected void ReportLoadFailed(string error) => loadFailed?.Invoke(error);
    protected void ReportHidden() => hidden?.Invoke();
    protected void ReportReward() => rewardReceived?.Invoke();
    protected void ReportClicked(string adUnitId) => clicked?.Invoke(adUnitId);
    protected void ReportRevenue(double revenue, string country) => revenuePaid?.Invoke(revenue, country);
}

/// <summary>The service that brings the ads. There is one; tests put others into its places.</summary>
public static class AdsSdk
{
    /// <summary>Shows an ad over the whole screen and tells whether it was watched to its end. The game sets it.</summary>
    public static Func<AdType, Task<bool>>? panel { get; set; }

    public static AdChannel rewarded { get; set; } = new(AdType.Rewarded);
    public static AdChannel interstitial { get; set; } = new(AdType.Interstitial);
    public static bool hasUserConsent { get; set; }
    public static bool doNotSell { get; set; }

    public static event Action? initialized;

    public static async void Initialize()
    {
        await Task.Yield();
        initialized?.Invoke();
    }
}
