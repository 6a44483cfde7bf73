/*
 * Builds both faces of the panel: tabs with a sorter for advanced players, and a single list for
 * beginners. Init later activates one of them. List registers the widgets of each board under its
 * number, where Show looks them up; the clubs have their own fields, which ShowClubs uses.
 */
namespace Game;

partial class LeaderboardsPanel
{
    const float SorterHeight = 92;

    public Widget leaderboardsForAdvancedPlayer, leaderboardsForNewPlayer;
    public Image countryButtonFlag;
    public DropDown leaderboardSorter;
    Tabs tabs;
    RectTransform topClubsContent;
    Widget clubsLoading, noClubsText;
    /// <summary>By board: its rows, what is said without them, and what turns until they are there.</summary>
    readonly Dictionary<int, (LongList rows, Widget waitMessage, Widget loading)> lists = [];

    public LeaderboardsPanel()
    {
        var clubs = new Box { name = "Clubs" }.With(Kit.List(out topClubsContent, side: 0).Get<ScrollView>()!.Fill().BehindBar(),
            (noClubsText = Kit.Empty("podium", Keys.Leaderboard_refresh_message)).Fill(),
            (clubsLoading = Kit.Spinner()).At(0, 0, 150, 150));
        clubsLoading.active = noClubsText.active = false;
        // The order must match the Board enum, because Init casts the index of an opened tab to
        // Board: the third tab, index 2, is Country.
        tabs = Kit.Tabs((Keys.Top_ten, List(Board.TopTen)), (Keys.Around_you, List(Board.AroundYou)), (Keys.Country, List(Board.Country)),
            (Keys.Top_clubs, clubs));
        tabs.change = static (from, to) => Motion.Swap(from, to);
        // The lists slide out under the tabs, and reach under the bottom bar.
        tabs.tabsContainer.sceneObject.Add(new Mask { insets = new(-60, 0, -60, -BottomPanel.Height) });
        // Inactive buttons are searched too, so that the index still fits the enum if one is
        // hidden.
        tabs.tabButtonsGroup.sceneObject.FindAll<TabButton>(inactive: true)[(int)Board.Country]
            .Add((countryButtonFlag = Kit.Flag(null)).At(-10, 4, 42, 30, 1));
        leaderboardSorter = Kit.Choice(OnSelectLeaderboardSortType);
        // The chosen index is cast to LeaderboardType, so the options must stand in the order of
        // its values.
        leaderboardSorter.SetOptions([new(Keys.Power, Icons.Get("power")), new(Keys.Power_with_extra, Icons.Get("plus")),
            new(Keys.Player_best_finished_track, Icons.Get("road"))]);
        Add(leaderboardsForAdvancedPlayer = new Box { name = "Boards" }.Fill(28, 0, 28, 0)
            .With(tabs.sceneObject.Get<Widget>()!.Fill(), leaderboardSorter.Top(112, SorterHeight)),
            leaderboardsForNewPlayer = List(Board.NewPlayer).Fill(28, 0, 28, 0));
    }

    Box List(Board board)
    {
        var (rows, message, loading) =
            (Kit.LongList(side: 0).BehindBar(), Kit.Empty("podium", Keys.Leaderboard_refresh_message), Kit.Spinner());
        lists[(int)board] = (rows, message, loading);
        // Show turns these on when needed, so a board starts without spinner or message.
        loading.active = message.active = false;
        // Rows start 92 + 12 = 104 down to leave room for the sorter; the beginners' board has
        // none and starts at 0.
        return new Box { name = $"{board}" }
            .With(rows.Fill(top: board == Board.NewPlayer ? 0 : SorterHeight + 12), message.Fill(), loading.At(0, 0, 150, 150));
    }
}
