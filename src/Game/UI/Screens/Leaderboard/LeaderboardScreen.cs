/*
 * Joins the leaderboards panel and the card of the player's own standing on one page. Build makes
 * both and passes the place that the panel finds on to the card; Init then fills them, so it needs
 * Build to have run.
 */
namespace Game;

/// <summary>The tables of the strongest players and clubs.</summary>
public sealed partial class LeaderboardScreen : UIScreen
{
    public LeaderboardsPanel leaderboardsPanel;
    public PushButton changeNameButton;
    readonly OwnStanding ownCard = new();

    public static void Open() => ScreenManager.instance?.ActivateScreen(ScreenType.Leaderboard);

    public override void Init(Intent intent)
    {
        base.Init(intent);
        ownCard.Show();
        leaderboardsPanel.Init();
        changeNameButton.active = !Login.IsUsernameChanged;
    }

    static void OnClickChangeName() => UsernameScreen.Open();

    [Template("Screens/LeaderboardScreen")]
    void Build()
    {
        changeNameButton = Kit.Button(Keys.Change_name, OnClickChangeName, Look.Green);
        var page = AddPage(ScreenType.Leaderboard, leaderboardsPanel = new(), right: changeNameButton.Sized(330, 108), beside: true);
        page.Add(ownCard);
        page.placed += isWide =>
        {
            PlaceAside(ownCard, isWide, 290, OwnStanding.Height);
            // Before there is an intent Init hasn't shown the card yet, and will do so itself.
            if (intent != null) ownCard.Show();
        };
        // Raised only for boards by power other than the country's, when the player is among the
        // rows.
        leaderboardsPanel.ownPlaceFound += ownCard.ShowPlace;
    }
}
