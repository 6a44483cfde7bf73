/*
 * Changes sections: a click lights the new button and starts the swap, whose callback tells the
 * shown panel, and clicks during a swap are refused.
 */
namespace Game;

/// <summary>One section slides up out of view, the next one comes down.</summary>
partial class ClubScreen
{
    Routine? swap;

    bool OnControlPanelButtonClicked(TabButton? isActiveButton, Widget? isActivePanel, TabButton? willBeActiveButton,
        Widget? willBeActivePanel)
    {
        if (swap is { running: true }) return false;
        // Asks the server only if shouldRefreshClubInfo has been set.
        RefreshClubInfo().Forget();
        if (isActiveButton != null) isActiveButton.lit = false;
        if (willBeActiveButton != null) willBeActiveButton.lit = true;
        swap = Run(Motion.Swap(isActivePanel, willBeActivePanel, () => shownPanel?.PanelActivated(willBeActivePanel)));
        return true;
    }

    void StopSwap() => swap?.Stop();
}
