namespace Game;

/// <summary>One section slides up out of view, the next one comes down.</summary>
partial class ClubScreen
{
    public float tabSwapDuration = 0.3f, panelsInactiveHeight = 1700;

    Routine? swap;

    bool OnControlPanelButtonClicked(TabButton? isActiveButton, Widget? isActivePanel, TabButton? willBeActiveButton, Widget? willBeActivePanel)
    {
        if (swap is { running: true }) return false;
        RefreshClubInfo().Forget();
        if (isActiveButton != null) isActiveButton.lit = false;
        if (willBeActiveButton != null) willBeActiveButton.lit = true;
        swap = Run(SwapActivePanel(isActivePanel, willBeActivePanel));
        return true;
    }

    IEnumerator<Wait?> SwapActivePanel(Widget? isActivePanel, Widget? willBeActivePanel)
    {
        if (isActivePanel != null)
        {
            for (var t = 0f; t < 1; t += Time.unscaledDeltaTime / (tabSwapDuration / 2))
            {
                isActivePanel.shift = new(0, panelsInactiveHeight * Ease.InOut(t));
                yield return null;
            }
            isActivePanel.active = false;
            isActivePanel.shift = default;
        }
        if (willBeActivePanel != null) willBeActivePanel.active = true;
        shownPanel?.PanelActivated(willBeActivePanel);
        // The first one comes with its screen.
        if (willBeActivePanel == null || isActivePanel == null) yield break;
        for (var t = 0f; t < 1; t += Time.unscaledDeltaTime / (tabSwapDuration / 2))
        {
            willBeActivePanel.shift = new(0, panelsInactiveHeight * (1 - Ease.Out(t)));
            yield return null;
        }
        willBeActivePanel.shift = default;
    }

    void StopSwap() => swap?.Stop();
}
