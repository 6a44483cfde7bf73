namespace Game;

/// <summary>
/// The leaderboards themselves. Beginners see how they do among beginners; later there are the best, the neighbours, the country and the
/// clubs, by power or by track.
/// </summary>
public sealed partial class LeaderboardsPanel : Widget
{
    enum Board { TopTen, AroundYou, Country, TopClubs, NewPlayer }

    /// <summary>The rows of a board, with whom they were fetched for and when.</summary>
    sealed record Fetched(List<LeaderboardResponse> rows, DateTime time, string userId, int power);

    const float RowGap = 8;
    static readonly TimeSpan refreshTime = TimeSpan.FromMinutes(3);
    /// <summary>The tables that were fetched, kept while the game runs.</summary>
    static readonly Dictionary<(Board, LeaderboardType), Fetched> data = [];

    public FeatureAvailability? advancedLeaderboardsAvailability = LocalDefs.instance.advancedLeaderboardsAvailability;
    public LeaderboardType selectedLeaderboardSortType { get; private set; } = LeaderboardType.PERMANENT_POWER;
    Board shown;

    /// <summary>The player's place in the world, by power.</summary>
    public event Action<int>? ownPlaceFound;

    static ServerApi api => ServerApi.instance!;
    static Player player => Player.instance;

    public bool isAdvancedPlayer => advancedLeaderboardsAvailability?.isAvailable != false;

    public void Init()
    {
        (leaderboardsForAdvancedPlayer.active, leaderboardsForNewPlayer.active) = (isAdvancedPlayer, !isAdvancedPlayer);
        countryButtonFlag.sprite = Flags.Get(player.country);
        if (!isAdvancedPlayer)
        {
            Open(Board.NewPlayer);
            return;
        }
        // Whoever is greeted with it sees another side of it each time.
        if (AccountLocalStorage.instance is { lastAppStartLeaderboardPopup: true })
            tabs.SetOpenTabAtStartIndex(Random.Shared.Next((int)Board.TopClubs));
        tabs.tabOpened += index => Open((Board)index);
    }

    void OnSelectLeaderboardSortType(int index)
    {
        selectedLeaderboardSortType = (LeaderboardType)index;
        Open(shown);
    }

    void Open(Board board)
    {
        shown = board;
        leaderboardSorter.active = board < Board.TopClubs;
        (board == Board.TopClubs ? ShowClubs()
            : Show(board, board == Board.NewPlayer ? LeaderboardType.TOTAL_POWER : selectedLeaderboardSortType)).Forget();
    }

    async Task Show(Board board, LeaderboardType type)
    {
        var (list, message, loading) = lists[(int)board];
        if (ShouldRefreshData(data.GetValueOrDefault((board, type))))
        {
            loading.active = true;
            message.active = false;
            var rows = await Fetch(board, type).OrNothing();
            if (rows != null) data[(board, type)] = new([.. rows.Order()], ServerTime.UtcNow, player.id_user, player.highest_power);
            if (!this.Exists()) return;
            loading.active = false;
            // Another order was wanted meanwhile.
            if (board != Board.NewPlayer && type != selectedLeaderboardSortType) return;
        }
        if (data.GetValueOrDefault((board, type)) is { } found) Fill(board, list, found.rows, type == LeaderboardType.BEST_TRACK);
        message.active = data.GetValueOrDefault((board, type))?.rows.Exists(static row => row.userId == player.id_user) != true;
    }

    /// <summary>Also when the player has grown stronger since: he wants to see it at once.</summary>
    static bool ShouldRefreshData(Fetched? known) =>
        known == null || ServerTime.UtcNow > known.time + refreshTime || known.userId != player.id_user
            || known.power != player.highest_power;

    static Task<List<LeaderboardResponse>?> Fetch(Board board, LeaderboardType type) => board switch
    {
        Board.TopTen => api.GetTopTenLeaderboardsAuthorized(type),
        Board.AroundYou => api.GetArroundYouLeaderboardsAuthorized(type),
        Board.Country => api.GetCountryLeaderboardsAuthorized(type),
        _ => api.GetLowLevelLeaderboardAuthorized(),
    };

    void Fill(Board board, LongList list, List<LeaderboardResponse> rows, bool isByTrack)
    {
        var own = rows.FindIndex(static row => row.userId == player.id_user);
        if (own < 0)
        {
            list.Set(0, LeaderboardEntry.Height, static _ => new Box());
            return;
        }
        rows[own].name = player.name;
        if (board != Board.Country && !isByTrack) ownPlaceFound?.Invoke(rows[own].placement);
        list.Set(rows.Count, LeaderboardEntry.Height, i => new LeaderboardEntry(rows[i], i == own, isByTrack), RowGap, own);
        if (board == Board.AroundYou) list.GoTo(own);
    }

    // Clubs

    ClubCard? activeClubCard;

    async Task ShowClubs()
    {
        if (topClubsContent.sceneObject.children.Count > 0) return;
        (clubsLoading.active, noClubsText.active) = (true, false);
        var clubs = await api.GetTopClubsLeaderboard().OrNothing();
        if (!this.Exists()) return;
        (clubsLoading.active, noClubsText.active) = (false, clubs == null);
        if (topClubsContent.sceneObject.children.Count > 0) return;
        foreach (var (i, club) in (clubs ?? []).Index())
        {
            var card = new ClubCard(club, i + 1);
            card.cardClicked += HandleClubCardClick;
            card.clubJoined += static _ => ClubScreen.Open();
            topClubsContent.sceneObject.Add(card);
        }
    }

    /// <summary>Folds the other cards: one at a time is open.</summary>
    void HandleClubCardClick(ClubCard card, bool unfolded)
    {
        if (unfolded && activeClubCard.Exists()) activeClubCard!.PackClubInfo();
        activeClubCard = unfolded ? card : null;
    }
}
