/*
 * Shows five finished leagues, three days, a week and a month, one bloc under the other with the
 * player's current scores above. Build creates the blocs and the header, and Init fills them and
 * listens for the end of a league. Each load refreshes all five blocs together, then decides
 * between them and the empty notice and scrolls to the first reward that can be claimed. When a
 * league ends, the same load runs again after a pause.
 */
namespace Game;

/// <summary>The winners of past days, weeks and months, and what the player has won among them.</summary>
public sealed partial class PvpHistoryScreen : UIScreen
{
    public PvpHeaderUI headerUI;
    public Widget noDataPanel;
    public PvpHistoryBloc historyDayOne, historyDayTwo, historyDayThree, historyWeek, historyMonth;

    public static void Open() => ScreenManager.instance?.ActivateScreen(ScreenType.PvpHistory);

    public override void Init(Intent intent)
    {
        base.Init(intent);
        headerUI.Init(scoreChanged: false);
        ShowAll();
        var pvp = Pvp.instance!;
        Follow(() => pvp.leagueEnded += BeginNewLeague, () => pvp.leagueEnded -= BeginNewLeague);
    }

    void ShowAll() => LoadAll().Forget();

    async Task LoadAll()
    {
        // A reload may find results where there were none, so the notice is taken away before each
        // load.
        noDataPanel.active = false;
        // The blocs load side by side, but the notice and the scrolling need the outcome of all
        // five, so both wait for the slowest.
        await Task.WhenAll(historyDayOne.Init(PvpHistoryLeaderboardType.DAY_1), historyDayTwo.Init(PvpHistoryLeaderboardType.DAY_2),
            historyDayThree.Init(PvpHistoryLeaderboardType.DAY_3), historyWeek.Init(PvpHistoryLeaderboardType.WEEK_1),
            historyMonth.Init(PvpHistoryLeaderboardType.MONTH_1));
        if (!this.Exists()) return;
        // In the order of the page, so the first match below is the topmost: with rewards waiting
        // for two days ago and for last week, it scrolls to two days ago.
        PvpHistoryBloc[] all = [historyDayOne, historyDayTwo, historyDayThree, historyWeek, historyMonth];
        noDataPanel.active = !all.Any(static bloc => bloc.active);
        if (all.Select(static bloc => bloc.waitingReward).FirstOrDefault(static reward => reward != null) is { } reward)
            Run(ShowReward(reward));
    }

    /// <summary>What waits to be claimed may lie some days further down.</summary>
    static IEnumerator<Wait?> ShowReward(Widget reward)
    {
        // The blocs have only just changed their heights, so the scrolling starts a frame later;
        // the panel may be gone by then and is checked again.
        yield return null;
        if (reward.Exists()) reward.sceneObject.FindAbove<SmoothScrollToItem>()
            ?.AnimateToItem(reward.rectTransform, 40, strategy: SmoothScrollToItem.Strategy.LeastEnergy);
    }

    /// <summary>A new league may begin while the player looks: today's results are yesterday's then.</summary>
    void BeginNewLeague() => Run(ShowNext());

    /// <summary>
    /// The event does not say which league ended, so all blocs are loaded anew.
    /// </summary>
    IEnumerator<Wait?> ShowNext()
    {
        yield return Wait.Seconds(PvpScreen.CountingSeconds);
        ShowAll();
    }

    [Template("Screens/PvpHistoryScreen")]
    void Build()
    {
        var summary = Kit.Summary(("", Keys.Daily_score), ("", Keys.Weekly_score), ("", Keys.Monthly_score));
        // The scores come out in the order of the summary, and the header takes them by index:
        // daily, weekly, monthly. Changing one order without the other would put points under the
        // wrong title.
        var scores = Array.ConvertAll(summary.numbers, static place =>
        {
            var score = new ChangingNumber(Lettering.BigNumber) { icon = Icons.Get("pvpScore"), iconSize = 52, align = TextAlign.Center };
            place.Add(score.Fill());
            return score;
        });
        // No energy texts are given, so the header shows scores only.
        headerUI = new() { dailyScoreText = scores[0], weeklyScoreText = scores[1], monthlyScoreText = scores[2] };
        var list = Kit.ColumnList(out var rows, gap: 26);
        rows.sceneObject.Add(historyDayOne = new(Keys.Top_number_yesterday), historyDayTwo = new(Keys.Top_number_two_days_ago),
            historyDayThree = new(Keys.Top_number_three_days_ago), historyWeek = new(Keys.Top_number_last_week),
            historyMonth = new(Keys.Top_number_last_month));
        AddPage(ScreenType.PvpHistory, list, summary: summary);
        Add(headerUI, new Spread().With(noDataPanel = Kit.Empty("podium", Keys.Championship_info).Fill()));
        noDataPanel.active = false;
    }
}
