/*
 * Listens for screen changes and, when energy is low, offers either a club invitation or a
 * promotion for other games. TryToShowPopup checks what both have in common, then tries the club
 * and turns to the promotion only if the club was refused. Each offer has its own screens,
 * conditions and date of last showing in AccountLocalStorage. Nothing appears until secondsToWait
 * have passed since the first start.
 */
namespace Game;

/// <summary>
/// While the player is out of energy, a change of screens may bring an invitation: to join a club, or to our other games.
/// Each comes at most once in its period.
/// </summary>
public class MidGamePopupManager : Component
{
    static readonly TimeSpan clubPeriod = TimeSpan.FromDays(2), promoPeriod = TimeSpan.FromDays(1);
    /// <summary>
    /// Static, like firstStart, so the wait runs once per run of the game and doesn't begin again
    /// when the component is created anew.
    /// </summary>
    static DateTime timeAfterWait;
    static bool firstStart = true;

    public int secondsToWait = 60, energyLowerThan = 10;
    public FeatureAvailability? clubsAvailability = LocalDefs.instance.clubsAvailability;

    public static bool timePassed => !firstStart && timeAfterWait < ServerTime.UtcNow;

    protected override void OnStarted()
    {
        if (!firstStart) return;
        firstStart = false;
        timeAfterWait = ServerTime.UtcNow.AddSeconds(secondsToWait);
    }

    /// <summary>
    /// The event is static and would hold on to this component, so each activation needs its
    /// matching removal.
    /// </summary>
    protected override void OnActivated() => ScreenManager.screenChanged += TryToShowPopup;
    protected override void OnDeactivated() => ScreenManager.screenChanged -= TryToShowPopup;

    public void TryToShowPopup(UIScreen? screen)
    {
        if (GameCore.instance is not { isInitialized: true } || !timePassed || screen == null) return;
        if (Player.instance.energy >= energyLowerThan || AccountLocalStorage.instance is not { } seen) return;
        if (!TryToInviteToClub(screen.screenType, seen)) TryToShowPromo(screen.screenType, seen);
    }

    bool TryToInviteToClub(ScreenType screen, AccountLocalStorage seen)
    {
        // Only an explicit false rules clubs out. Where clubsAvailability is null, the invitation
        // may still come.
        if (clubsAvailability?.isAvailable == false || Player.instance.club != null
            || screen is not (ScreenType.Preplay or ScreenType.Roadmap))
            return false;
        // Someone who has been without a club, or last saw the invitation, 47 hours ago is left
        // alone; after 49 hours he may be asked.
        var before = ServerTime.UtcNow - clubPeriod;
        if (seen.playerNotInClubFromDate >= before || seen.joinClubPopupLastSeen >= before) return false;
        ShowOnceArrived(JoinClubPopup.Show).Forget();
        // Noted at once and not after showing, because the popup may still be waiting for a
        // transition and another screen change must not start a second one.
        seen.joinClubPopupLastSeen = ServerTime.UtcNow;
        return true;
    }

    static void TryToShowPromo(ScreenType screen, AccountLocalStorage seen)
    {
        if (!Defs.game.cross_promo_active || !CrossPromoPopup.hasSomething || Player.instance.isPayer
            || Player.instance.currentSeasonPass is { no_ads_this_season: true })
            return;
        // Roadmap is also a screen for the club invitation, which goes first there.
        if (screen is not (ScreenType.Camp or ScreenType.Roadmap or ScreenType.Merge or ScreenType.Shop)) return;
        if (seen.crossPromoPopupLastSeen >= ServerTime.UtcNow - promoPeriod) return;
        ShowOnceArrived(CrossPromoPopup.Show).Forget();
        seen.crossPromoPopupLastSeen = ServerTime.UtcNow;
    }

    /// <summary>What lies behind a popup is pictured once, and shouldn't be half a slide.</summary>
    static async Task ShowOnceArrived(Func<Task> show)
    {
        // Without a ScreenManager the pattern also holds, so the wait ends at once.
        await Wait.Until(static () => ScreenManager.instance is not { inTransition: true });
        await show();
    }
}
