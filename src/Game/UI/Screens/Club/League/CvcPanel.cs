/*
 * Keeps the head of the league section current and switches between its pages. ActivateLeaguesTab
 * is the way in from outside; it leads to OpenTab, which turns the last page off, turns the new
 * one on and lets it fill itself. The totals are written anew when club data are refreshed, a page
 * has been filled, a booster is bought, prestige points are claimed or the round timer fires.
 * OnActivated has to run before the countdown can be shown, because it sets the clubs that
 * ShowRoundTime reads.
 */
namespace Game;

/// <summary>The league of clubs: when the round ends, what the club has reached, and four pages.</summary>
public sealed partial class CvcPanel : Widget
{
    ClubTab selectedTab = ClubTab.Info;
    Clubs clubs;

    public event Action? boosterBought;

    static Player player => Player.instance;
    static Timer? cvcRoundTimer => TimekeeperManager.instance.miscellaneous?.GetTimer(MiscellaneousTimekeeper.CVC_ROUND);

    /// <summary>The section has come into view.</summary>
    public void ActivateLeaguesTab(ClubTab initTab)
    {
        UpdateAllPoints();
        // A tab without a page of its own is refused here, because OpenTab looks it up with an
        // indexer after it has already closed the last page.
        if (!tabs.ContainsKey(initTab)) throw new ArgumentException("This tab type should have been activated elsewhere.", nameof(initTab));
        OpenTab(initTab);
    }

    protected override void OnCreated()
    {
        cvcTabBoosters.boosterBought += OnBoosterBought;
        cvcTabRaces.buyBoosterClicked += OnBuyBoosterClicked;
        cvcTabResults.prestigePointsClaimed += UpdateAllPoints;
        // With the pages turned off at the start, OpenTab has just one page to close, the selected
        // one.
        foreach (var (_, tab) in tabs.Values) tab.DeactivateTab();
    }

    protected override void OnActivated()
    {
        // The instance is kept in a field so that OnDeactivated unsubscribes from the same object,
        // even if Clubs.instance has changed by then.
        clubs = Clubs.instance!;
        ClubScreen.clubInfoRefreshed += UpdateAllPoints;
        clubs.clubDataRefreshed += UpdateAllPoints;
        if (cvcRoundTimer is { } timer)
        {
            timer.finished += OnCvCRoundTimerFinished;
            timer.set += OnCvCRoundTimerFinished;
        }
        ShowRoundTime();
    }

    protected override void OnDeactivated()
    {
        ClubScreen.clubInfoRefreshed -= UpdateAllPoints;
        clubs.clubDataRefreshed -= UpdateAllPoints;
        // This must stay the last step, as it returns early when there is no timer.
        if (cvcRoundTimer is not { } timer) return;
        timer.finished -= OnCvCRoundTimerFinished;
        timer.set -= OnCvCRoundTimerFinished;
    }

    void OpenTab(ClubTab which)
    {
        // The selected tab may have no page, so a miss is allowed. Opening the page that is
        // already open closes and refills it, which is how a bought booster comes to be shown.
        if (tabs.TryGetValue(selectedTab, out var last))
        {
            last.tab.DeactivateTab();
            last.button.lit = false;
        }
        var (button, tab) = tabs[which];
        selectedTab = which;
        // The page must be active before Fill, since ActivateTab returns at once for a page that
        // isn't shown.
        tab.active = button.lit = true;
        Fill(tab, refreshData: which is ClubTab.LeagueGroup or ClubTab.LeagueResults).Forget();
    }

    /// <summary>The table may know more about the club than the header.</summary>
    async Task Fill(CvcTab tab, bool refreshData)
    {
        await tab.ActivateTab(refreshData);
        // Filling can wait for the server, and the panel may be destroyed meanwhile.
        if (this.Exists()) UpdateAllPoints();
    }

    void OnCvCRoundTimerFinished(Timer timer)
    {
        UpdateAllPoints();
        ShowRoundTime();
    }

    void ShowRoundTime()
    {
        // A round that exists but isn't active counts as none, so the text and the time both
        // switch to the next start.
        var running = clubs.currentRound is { isActive: true } round ? round : null;
        cvcRoundTimingText.Say(running != null ? Keys.Round_ends_in : Keys.Round_starts_in);
        var next = running?.endAt ?? clubs.NextCvcRoundStart();
        // A default time means that no start is known, and the countdown is hidden.
        cvcRoundCountdown.active = next != default;
        if (cvcRoundCountdown.active) cvcRoundCountdown.CountdownToTargetTime(next, TimeFormat.StringShort);
    }

    void UpdateAllPoints()
    {
        // Without a club the labels keep what they last showed.
        if (player.club is not { } club) return;
        (prestigePointsText.text, leaguePointsText.text, clubCoinsText.text) =
            ($"{club.prestige_points:N0}", $"{club.league_points:N0}", $"{player.club_coins:N0}");
        clubCoinsPanel.active = Defs.game.feature_flags.areClubCoinsEnabled;
    }

    /// <summary>The page shows what it has changed.</summary>
    void OnBoosterBought()
    {
        UpdateAllPoints();
        OpenTab(ClubTab.LeagueBoosters);
        boosterBought?.Invoke();
    }

    void OnBuyBoosterClicked()
    {
        UpdateAllPoints();
        OpenTab(ClubTab.LeagueBoosters);
    }

    static void OnClickInfo() => CvcInfoPopup.Show().Forget();
    static void OnClickPrestigePoints() => Dialog.Show(ResourceType.prestige_points.GlyphTitled(), Keys.Prestige_points_info).Forget();
    static void OnClickLeaguePoints() => Dialog.Show($"{TmpIcons.leaguePoint} {Keys.League_points}", Keys.League_points_info).Forget();
    static void OnClickClubCoins() => ExplainClubCoins().Forget();

    static async Task ExplainClubCoins()
    {
        if (await Dialog.Show(ResourceType.club_coins.GlyphTitled(), Keys.Club_coin_description, Keys.Go_to_shop) == DialogButton.First)
            ShopScreen.Open(ShopScreen.Section.ClubShop);
    }
}
