namespace Game;

/// <summary>Tells of rewards that wait in the season pass, and brings the next season when one ends.</summary>
public sealed class SeasonPassHandler : IDisposable
{
    static readonly TimeSpan shortestSeason = TimeSpan.FromMinutes(1), pauseWithoutLine = TimeSpan.FromSeconds(5);

    bool disposed;

    /// <summary>Between two seasons there is none, and the player's pass can have got lost on its way: then it is time to ask.</summary>
    static DateTime seasonEnd =>
        Defs.currentSeason is { } season && SeasonPass.currentSeasonPass is { id: > 0 } ? season.dateEnd : ServerTime.UtcNow;

    public static SeasonPassHandler? instance { get; private set; }

    public Timer? seasonEndTimer { get; private set; }
    public BadgeAlertFeatureSource? badgeAlertSource { get; private set; }

    public SeasonPassHandler()
    {
        instance = this;
        Init().Forget();
    }

    public void ReevaluateSeasonPass()
    {
        if (badgeAlertSource != null) badgeAlertSource.isOn = SeasonPass.IsUnclaimedRewardAvailable();
    }

    public void ReevaluateSeasonPass(UIScreen? activated) => ReevaluateSeasonPass();

    public void RefreshSeason(Timer timer) => Refresh(timer).Forget();

    public void Dispose()
    {
        disposed = true;
        ScreenManager.screenChanged -= ReevaluateSeasonPass;
        SeasonPassScreen.rewardClaimed -= ReevaluateSeasonPass;
        seasonEndTimer?.Dispose();
        badgeAlertSource?.Dispose();
    }

    async Task Init()
    {
        await GameCoreManager.gameReady;
        if (disposed) return;
        badgeAlertSource = new(LocalDefs.instance.seasonPassAvailability, AlertGroup.SeasonPass);
        ScreenManager.screenChanged += ReevaluateSeasonPass;
        SeasonPassScreen.rewardClaimed += ReevaluateSeasonPass;
        ReevaluateSeasonPass();
        seasonEndTimer = new(0, seasonEnd);
        seasonEndTimer.finished += RefreshSeason;
        if (seasonEndTimer.isFinished) RefreshSeason(seasonEndTimer);
    }

    async Task Refresh(Timer timer)
    {
        var pause = shortestSeason;
        try
        {
            var (season, rewards, pass) = await ServerApi.instance!.GetCurrentSeasonData();
            if (disposed) return;
            if (season != null)
            {
                Defs.instance.SetSeasonDefinitions(season, rewards ?? []);
                if (pass != null) Player.instance.currentSeasonPass = pass;
            }
        }
        catch (Exception error) when (error is HttpRequestException or GraphQLException)
        {
            Log.Warning($"The next season has to wait: {error.Message}");
            pause = pauseWithoutLine;
        }
        if (disposed) return;
        // A season that is over already would have the server asked without a pause.
        var soonest = ServerTime.UtcNow + pause;
        timer.UpdateFinishTime(seasonEnd > soonest ? seasonEnd : soonest);
        ReevaluateSeasonPass();
    }
}
