/*
 * Builds the page of opponents: the card of the player's team, the scrolling list, and the buttons
 * for racing all and for refreshing. The opponents are added to the list later, and ShowOpponents
 * decides which buttons are seen.
 */
namespace Game;

partial class CvcTabRaces
{
    const float TeamHeight = 150, ActionHeight = 116;

    public Widget list, loadingAnimator, loadingAnimation;
    public RectTransform challengeablePlayersContent;
    public Label cvcLeagueText, teamPowerText, playersListInfo;
    public LeagueBadge leagueBadge;
    public PushButton raceAllButton, panelRefreshButton, listRefreshButton;
    readonly Group buttons = new();

    void Build()
    {
        var content = Kit.List(out challengeablePlayersContent, gap: 10);
        (cvcLeagueText, teamPowerText) = (Kit.Line(default, Lettering.RowTitle), Kit.Line(default, Lettering.BigNumber));
        leagueBadge = new LeagueBadge(108);
        raceAllButton = Kit.Button(Keys.Race_all, OnClickRaceAll, Look.Green, "energy", "0");
        (panelRefreshButton, listRefreshButton) = (RefreshButton(Look.Green), RefreshButton(Look.White));
        var topPanel = Kit.Card(onColor: true).Sized(0, TeamHeight).With(leagueBadge.At(26, 4, 108, 120, 0),
            cvcLeagueText.Top(22, 44, 160, 330), teamPowerText.Top(68, 62, 160, 330),
            Kit.Button(Keys.Team, OnClickTeam, Look.Yellow, icon: "crew").At(-20, 4, 290, 110, 1));
        // The opponents are added behind these three, so ShowOpponents has to move the refresh
        // button to the end again.
        challengeablePlayersContent.sceneObject.Add(topPanel,
            playersListInfo = Kit.Line(Keys.Challenge_players, Lettering.Label.In(Palette.White)).Sized(0, 40),
            listRefreshButton.Sized(0, 100));
        const float Bottom = BottomPanel.Height + 18;
        // The list ends 8 above the action button. Both buttons share one place, which works
        // because ShowOpponents activates one and hides the other.
        list = new Box { name = "Opponents" }.Fill().With(content.Get<ScrollView>()!.Fill(bottom: Bottom + ActionHeight + 8),
            raceAllButton.Bottom(Bottom, ActionHeight, 28, 28), panelRefreshButton.Bottom(Bottom, ActionHeight, 28, 28));
        Add(buttons, list, loadingAnimator = Kit.Spinner().At(0, 60, 190, 190), loadingAnimation = BuildPause());
    }

    /// <summary>
    /// If the definitions aren't there yet, the price is an empty text and building still succeeds.
    /// </summary>
    PushButton RefreshButton(Look look) =>
        Kit.Button(Keys.Refresh, OnClickRefresh, look, "energy", $"{Defs.game?.cvc?.cvcEnergyRefreshCost}");
}
