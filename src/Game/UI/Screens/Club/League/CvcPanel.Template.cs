/*
 * Builds the league panel: a header with the round's time and the counters, below it a row of tab
 * buttons, and under that the masked pages. AddTab ties a button and its page to one ClubTab in
 * the dictionary tabs, and a click hands that key to OpenTab. The labels and the countdown are
 * kept in fields so that their values can be set later without a search.
 */
namespace Game;

partial class CvcPanel
{
    /// <summary>
    /// Each offset rests on the one above: the buttons start at 12 + 204 + 12 = 228 and the pages
    /// at 228 + 92 + 12 = 332. A higher header moves both.
    /// </summary>
    const float HeaderTop = 12, HeaderHeight = 204, TabsTop = HeaderTop + HeaderHeight + 12, ButtonsHeight = 92;

    public CvcTabGroup cvcTabGroup;
    public CvcTabBoosters cvcTabBoosters;
    public CvcTabResults cvcTabResults;
    public CvcTabRaces cvcTabRaces;
    public Label cvcRoundTimingText, prestigePointsText, leaguePointsText, clubCoinsText;
    public TimerText cvcRoundCountdown;
    public Widget clubCoinsPanel;
    readonly Dictionary<ClubTab, (TabButton button, CvcTab tab)> tabs = [];

    void Build()
    {
        var buttons = new Box { name = "Tabs" }.Top(TabsTop, ButtonsHeight, 28, 28)
            .With(new Row { gap = 8, stretch = true, expand = true }, new SameSize());
        var pages = new Box { name = "Pages" }.Fill(top: TabsTop + ButtonsHeight + 12).With(new Mask());
        AddTab(ClubTab.LeagueGroup, Keys.League_groups, cvcTabGroup = Template.Make<CvcTabGroup>());
        AddTab(ClubTab.LeagueBoosters, Keys.Boosters, cvcTabBoosters = Template.Make<CvcTabBoosters>());
        AddTab(ClubTab.LeagueResults, Keys.Results, cvcTabResults = Template.Make<CvcTabResults>());
        AddTab(ClubTab.LeagueRaces, Keys.Races, cvcTabRaces = Template.Make<CvcTabRaces>());
        Add(BuildHeader().Top(HeaderTop, HeaderHeight, 28, 28), pages, buttons,
            new Image(Skins.TabLine).Top(TabsTop + ButtonsHeight, 12, 28, 28));

        void AddTab(ClubTab which, LocalText name, CvcTab tab)
        {
            var button = new TabButton { name = $"{which}" };
            button.label!.Say(name);
            button.clicked += () => OpenTab(which);
            buttons.Add(button.Flexible());
            pages.Add(tab.Fill());
            // The dictionary throws on a key it already has, so each page needs a ClubTab of its
            // own.
            tabs.Add(which, (button, tab));
        }
    }

    Image BuildHeader()
    {
        // Starts without text; the countdown beside it follows in the same row, 20 apart.
        cvcRoundTimingText = Kit.Line(default, Lettering.Heading);
        cvcRoundCountdown = Kit.Timer();
        return Kit.Card(onColor: true).With(
            new Box { name = "Round" }.Top(16, 60, 34, 110)
                .With(new Row { gap = 20, align = new(0, 0.5f) }, cvcRoundTimingText, cvcRoundCountdown),
            Kit.IconButton("info", OnClickInfo).At(-16, -12, 80, 84, 1, 1),
            new Box { name = "Counters" }.Bottom(22, 84, 26, 26).With(new Row { gap = 12, stretch = true, expand = true },
                Kit.Pressable(Kit.Counter("prestige", Keys.Prestige_points, out prestigePointsText), OnClickPrestigePoints).Flexible(),
                Kit.Pressable(Kit.Counter("leaguePoint", Keys.League_points, out leaguePointsText), OnClickLeaguePoints).Flexible(),
                clubCoinsPanel = Kit.Pressable(Kit.Counter("clubCoin", Keys.Club_coins, out clubCoinsText), OnClickClubCoins).Flexible()));
    }
}
