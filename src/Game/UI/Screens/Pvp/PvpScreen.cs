/*
 * Runs the duel screen from its opening until it is left. Init fills team, crew, prices and tables
 * and follows the events of the player and the model; leaving saves the team. A table is fetched
 * by one UpdateTable and drawn by the other, which the model's event also calls, and
 * `leaderboards` remembers what was drawn last. After a contest isBeforeRise keeps the old places
 * on show until the transition has finished and Rise has run. Changes of the team arrive through
 * powerUpdated and become a new number and a floating gain or loss.
 */
namespace Game;

/// <summary>Duels: the team for them, the three leagues that run at once, and the contests themselves.</summary>
public sealed partial class PvpScreen : UIScreen
{
    const int GainSize = 76;
    /// <summary>So long after the end of a league the server has counted its scores.</summary>
    public const float CountingSeconds = 2;

    public PvpHeaderUI headerUI;
    public TeamAssembler teamAssembler;
    public PvpTeam team;
    public Crew crew;
    public ChangingNumber teamPowerText;
    public Widget noviceRacePanel, advancedRacePanel;
    public Standings dailyTable, weeklyTable, monthlyTable;
    public FeatureAvailability? advancedFightAvailability = LocalDefs.instance.pvpFightsAvailability,
        multifightAvailability = LocalDefs.instance.pvpMultifightAvailability;
    /// <summary>
    /// The board last drawn for each type. A null entry is a fetch that brought nothing, so the
    /// next fetch shows the loading state again.
    /// </summary>
    readonly Dictionary<PvpLeaderboardType, PvpLeaderboard?> leaderboards = [];
    Pvp pvp;
    PvpDef def;
    /// <summary>
    /// The power shown last, from which UpdatePowerState works out the gain or loss.
    /// </summary>
    int oldTeamPower;
    /// <summary>After a contest the places are first those before it.</summary>
    bool isBeforeRise;

    public static void Open() => ScreenManager.instance?.ActivateScreen(ScreenType.Pvp);
    /// <summary>Leads back from a result, which nobody wants to see again.</summary>
    public static void Return() => ScreenManager.instance?.ActivateScreen(ScreenType.Pvp, IntentFlags.ClearTop);

    public override void Init(Intent intent)
    {
        base.Init(intent);
        (pvp, def) = (Pvp.instance!, Defs.game.pvp);
        // Has to be known before the header and the tables are filled, since both depend on it.
        isBeforeRise = ScreenManager.instance?.lastScreenType == ScreenType.PvpResult;
        headerUI.Init(isBeforeRise);
        team.Init();
        crew.Init([.. Cyclists.instance.GetCurrentTeam().OrderByDescending(static rider => rider.power)], team.HasCyclist);
        teamAssembler.Init();
        teamAssembler.ShowRidersOnTap();
        teamPowerText.SetNumber(oldTeamPower = shownPower);
        // Followed only after the saved riders have been placed and the number set, so that
        // opening the screen floats no gain.
        team.powerUpdated += UpdatePowerState;
        ShowCosts(0);
        // The novice panel needs a definite false; without an availability the advanced panel is
        // shown.
        noviceRacePanel.active = advancedFightAvailability?.isAvailable == false;
        advancedRacePanel.active = !noviceRacePanel.active;
        UpdateMultiRaceButtonsVisibility();
        // The handlers are removed from the objects they were added to, even if Player.instance or
        // the field pvp should refer to another one by then.
        var (player, model) = (Player.instance, pvp);
        Follow(() => player.energyChampChanged += ShowCosts, () => player.energyChampChanged -= ShowCosts);
        Follow(() => model.leaderboardUpdated += UpdateTable, () => model.leaderboardUpdated -= UpdateTable);
        Follow(() => model.leagueEnded += BeginNewLeague, () => model.leagueEnded -= BeginNewLeague);
        InitLeaderboards(forceRefresh: false);
        PvpNextOpponentsPopup.DownloadNextOpponents(Riders(), forceDownload: false).Forget();
    }

    public override void OnTransitionStarted(bool transitionIn)
    {
        if (!transitionIn) SaveTeam();
    }

    public override void OnTransitionFinished()
    {
        base.OnTransitionFinished();
        // The screen may be gone or covered by another by now; then nothing scrolls and no place
        // rises.
        if (!this.Exists() || ScreenManager.instance?.currentScreen != this) return;
        team.ScrollToFirstLockedBonusSlot();
        if (isBeforeRise) Run(Rise());
    }

    // The leagues

    void InitLeaderboards(bool forceRefresh)
    {
        foreach (var type in new[] { PvpLeaderboardType.DAY, PvpLeaderboardType.WEEKLY, PvpLeaderboardType.MONTH })
            UpdateTable(type, forceRefresh).Forget();
    }

    /// <summary>A new league may begin while the player looks.</summary>
    void BeginNewLeague() => Run(FetchNewLeague());

    IEnumerator<Wait?> FetchNewLeague()
    {
        yield return Wait.Seconds(CountingSeconds);
        InitLeaderboards(forceRefresh: true);
    }

    /// <summary>
    /// The second argument picks the overload: a bool fetches a board, a board is drawn. If the
    /// screen closes during the fetch, the answer isn't drawn.
    /// </summary>
    async Task UpdateTable(PvpLeaderboardType type, bool forceRefresh)
    {
        // A table that is there stays until the next one comes.
        if (leaderboards.GetValueOrDefault(type) == null) GetTableObject(type).ShowLoading();
        var board = await pvp.GetLeaderboard(type, forceRefresh);
        if (this.Exists()) UpdateTable(type, board);
    }

    void UpdateTable(PvpLeaderboardType type, PvpLeaderboard? leaderboard)
    {
        // The same board can come both from the event and from the fetch; the second time there is
        // nothing to do. A null goes on, so that the message replaces the loading state.
        if (leaderboard != null && leaderboards.GetValueOrDefault(type) == leaderboard) return;
        leaderboards[type] = leaderboard;
        var table = GetTableObject(type);
        table.Clear(leaderboard == null ? Keys.Leaderboard_refresh_message
            : leaderboard.contestants.Count == 0 ? Keys.Pvp_leaderboards_reset : default);
        foreach (var (i, leader) in (leaderboard?.contestants ?? []).Take(3).Index())
            table.ShowLeader(i + 1, leader.name, Short(leader.score), leader == leaderboard!.self);
        ShowOwnPlace(type);
        table.timer.active = leaderboard != null;
        if (leaderboard != null)
            table.timer.CountdownToTargetTime(pvp.GetLeagueEndTime(type, leaderboard.creationTime), TimeFormat.StringShort);
    }

    void ShowOwnPlace(PvpLeaderboardType type)
    {
        // Before the rise a known earlier place goes first: from 12 to 9 the table shows 12 until
        // Rise has run. An earlier place of 0 or less counts as unknown, and without a board the
        // place is 0.
        var place = isBeforeRise && pvp.GetPlaceBefore(type) is > 0 and var before ? before
            : leaderboards.GetValueOrDefault(type)?.selfPosition ?? 0;
        GetTableObject(type).ShowOwn(place, Player.instance.name, Short(pvp.GetScore(type)));
    }

    /// <summary>Lets the player's places rise, together with the points of the contest.</summary>
    IEnumerator<Wait?> Rise()
    {
        yield return Wait.Seconds(PvpHeaderUI.Delay);
        // Cleared before the loop, as ShowOwnPlace would otherwise pick the old places again. A
        // board that arrives later finds it cleared and shows the present place at once. The loop
        // walks the keys of leaderboards, so ShowOwnPlace must not add any.
        isBeforeRise = false;
        foreach (var type in leaderboards.Keys) ShowOwnPlace(type);
    }

    /// <summary>
    /// The thousands are cut, not rounded: 99,999 stays whole, 100,000 becomes 100k and 199,999
    /// becomes 199k.
    /// </summary>
    static string Short(int score) => score < 100_000 ? $"{score:N0}" : $"{score / 1000:N0}k";

    Standings GetTableObject(PvpLeaderboardType type) => type switch
    {
        PvpLeaderboardType.DAY => dailyTable,
        PvpLeaderboardType.WEEKLY => weeklyTable,
        PvpLeaderboardType.MONTH => monthlyTable,
        _ => throw new NotImplementedException($"Pvp type {type} not implement"),
    };

    void OnClickLeader(PvpLeaderboardType type, int place)
    {
        // Places count from 1, the list from 0. A tap on a place without a contestant, or before
        // the board is there, does nothing.
        if (leaderboards.GetValueOrDefault(type)?.contestants.ElementAtOrDefault(place - 1) is { } leader)
            UserDetailPopup.Show(leader.userId).Forget();
    }

    static void OnClickShowLeagues() => PvpHistoryScreen.Open();
    static void OnClickShowNextOpponents() => PvpNextOpponentsPopup.Show().Forget();

    void OnClickShowRewards()
    {
        PvpRewardsPopup.Show(PlaceIn(PvpLeaderboardType.DAY), PlaceIn(PvpLeaderboardType.WEEKLY), PlaceIn(PvpLeaderboardType.MONTH))
            .Forget();

        // Without a board this gives -1, not the 0 of ShowOwnPlace.
        int PlaceIn(PvpLeaderboardType type) => leaderboards.GetValueOrDefault(type)?.selfPosition ?? -1;
    }

    // The team

    /// <summary>A rider who is still in the air belongs to it, too.</summary>
    void SaveTeam()
    {
        teamAssembler.Finish();
        team.SaveTeam();
    }

    /// <summary>
    /// OfType drops nulls, so the count is that of real riders; StartCompetition and shownPower
    /// rely on it to recognise an empty team.
    /// </summary>
    List<Cyclist> Riders() => [.. team.GetTeam(removeEmptyPositions: true).OfType<Cyclist>()];

    /// <summary>The power on the panel. Without riders it is 0: the player's own power makes no team yet.</summary>
    int shownPower => Riders().Count == 0 ? 0 : team.teamPower;

    void UpdatePowerState()
    {
        // Taken before oldTeamPower is overwritten. From 1,000 to 2,500 floats +1,500 in green,
        // back again -1,500 in the other colour, and an unchanged power floats nothing.
        var change = shownPower - oldTeamPower;
        oldTeamPower = shownPower;
        teamPowerText.ChangeNumber(shownPower);
        if (change != 0) FloatingText.Show(change.ToString("+#,#;-#,#"), change > 0 ? FloatingText.green : Palette.TooDear, GainSize,
            new(250, -40, 0), teamPowerText.transform);
    }
}
