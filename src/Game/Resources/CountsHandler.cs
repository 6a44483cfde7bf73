namespace Game;

/// <summary>
/// Much is counted here before the server has agreed: what a merge pays, a guest's gift, a rider's level. When it refuses a change, the
/// player gets the server's own counts in the next quiet moment. So he has the same before and after a restart.
/// </summary>
public sealed class CountsHandler : IDisposable
{
    const float Rest = 2, PauseAfterFailure = 30;

    bool isDoubtful, isDisposed;

    /// <summary>What was paid or won is counted on both sides, and nobody is about to change it.</summary>
    static bool isQuiet => ScreenManager.IsInGameplayScreen() && ScreenManager.instance is { inTransition: false }
        && !ScreenManager.IsResultShown() && !AbstractPopup.isAnyOpen && !AbstractPopup.popupShown && !LoadingBar.isShown
        && !GraphQLClient.anyPending && !UpgradeBuffer.isAnyWaiting && PlayerResources.unread.Count == 0;

    public void Dispose() => isDisposed = true;

    public void OnRefused()
    {
        if (!isDoubtful && GameCore.instance is { isInitialized: true }) Correct(Player.instance).Forget("the server's counts");
    }

    async Task Correct(Player player)
    {
        isDoubtful = true;
        try
        {
            while (!await TryCorrect(player)) { }
        }
        finally
        {
            isDoubtful = false;
        }
    }

    /// <summary>False when something has changed while the answer was on its way.</summary>
    async Task<bool> TryCorrect(Player player)
    {
        for (var since = Time.unscaledTime; Time.unscaledTime - since < Rest; await Wait.Frame)
        {
            if (isDisposed) return true;
            if (!isQuiet) since = Time.unscaledTime;
        }
        var (server, hasChanged) = (ServerApi.instance!, false);
        player.resourcesChanged += Note;
        try
        {
            // It may have refused the merge board, or the perks of a season pass.
            await AppManager.SendWhatWaits();
            var (known, pass) = (await server.GetCounts(), await server.GetCurrentSeasonPassAuthorized());
            if (isDisposed) return true;
            if (hasChanged || !isQuiet || known == null) return false;
            player.Correct(known);
            if (pass?.id == player.currentSeasonPass.id) player.currentSeasonPass = pass;
            return true;
        }
        catch (Exception error) when (error is GraphQLException or HttpRequestException)
        {
            // On a full disk it refuses this, too, for a long time.
            await Wait.Seconds(PauseAfterFailure, Clock.Real);
            return isDisposed;
        }
        finally
        {
            player.resourcesChanged -= Note;
        }

        void Note(ResourceType type, int change) => hasChanged = true;
    }
}
