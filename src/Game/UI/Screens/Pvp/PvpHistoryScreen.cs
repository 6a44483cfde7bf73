namespace Game;

/// <summary>The winners of past days, weeks and months, and what the player has won among them.</summary>
public sealed partial class PvpHistoryScreen : UIScreen
{
    public PvpHeaderUI headerUI;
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

    void ShowAll()
    {
        historyDayOne.Init(PvpHistoryLeaderboardType.DAY_1).Forget();
        historyDayTwo.Init(PvpHistoryLeaderboardType.DAY_2).Forget();
        historyDayThree.Init(PvpHistoryLeaderboardType.DAY_3).Forget();
        historyWeek.Init(PvpHistoryLeaderboardType.WEEK_1).Forget();
        historyMonth.Init(PvpHistoryLeaderboardType.MONTH_1).Forget();
    }

    /// <summary>What was today is yesterday now.</summary>
    void BeginNewLeague() => Run(ShowNext());

    IEnumerator<Wait?> ShowNext()
    {
        yield return Wait.Seconds(PvpScreen.CountingSeconds);
        ShowAll();
    }

    [Template("Screens/PvpHistoryScreen")]
    void Build()
    {
        var summary = Kit.Summary(("", Keys.Daily_score), ("", Keys.Weekly_score), ("", Keys.Monthly_score));
        var scores = Array.ConvertAll(summary.numbers, static place =>
        {
            var score = new ChangingNumber(Lettering.BigNumber) { icon = Icons.Get("pvpScore"), iconSize = 52, align = TextAlign.Center };
            place.Add(score.Fill());
            return score;
        });
        headerUI = new() { dailyScoreText = scores[0], weeklyScoreText = scores[1], monthlyScoreText = scores[2] };
        var list = Kit.List(out var rows, gap: 26);
        rows.sceneObject.Add(historyDayOne = new(Keys.Top_number_yesterday, Look.Yellow), historyDayTwo = new(Keys.Top_number_two_days_ago, Look.Yellow),
            historyDayThree = new(Keys.Top_number_three_days_ago, Look.Yellow), historyWeek = new(Keys.Top_number_last_week, Look.Blue), historyMonth = new(Keys.Top_number_last_month, Look.Purple));
        AddPage(ScreenType.PvpHistory, list, summary: summary);
        Add(headerUI);
    }
}
