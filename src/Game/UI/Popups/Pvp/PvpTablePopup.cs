/*
 * Shows the daily, weekly and monthly tables and keeps them fresh while the popup is open. The
 * arrays types and tables and the tabs in Build share one order, so they must be changed together.
 * Init listens for updates, fetches each board once and starts Refresh, which drops the answers it
 * gets: later boards reach ShowTable only through leaderboardUpdated.
 */
namespace Game;

/// <summary>The whole tables of the leagues that run, with everybody's profile one press away.</summary>
public sealed class PvpTablePopup : AbstractPopup
{
    static readonly PvpLeaderboardType[] types = [PvpLeaderboardType.DAY, PvpLeaderboardType.WEEKLY, PvpLeaderboardType.MONTH];

    readonly PvpTable[] tables = [new(side: 0), new(side: 0), new(side: 0)];
    Tabs tabs;
    Label refreshInfoText;

    public static async Task Show(PvpLeaderboardType type)
    {
        var popup = Load<PvpTablePopup>();
        // The type must be one of types, since IndexOf gives -1 for any other.
        popup.tabs.SetOpenTabAtStartIndex(Array.IndexOf(types, type));
        popup.Init(Pvp.instance!);
        await popup.WaitUntilGone();
    }

    void Init(Pvp pvp)
    {
        // At least 1, because a lifespan of 0.3 seconds would round to 0.
        var seconds = (int)Math.Max(Math.Round(Pvp.leaderboardLifespan.TotalSeconds), 1);
        refreshInfoText.text = Keys.pvp_leaderboard_refresh_info_time_sesconds.Translate(("{number}", $"{seconds}"));
        Follow(() => pvp.leaderboardUpdated += ShowTable, () => pvp.leaderboardUpdated -= ShowTable);
        foreach (var type in types) Fetch(pvp, type).Forget();
        Run(Refresh(pvp));
    }

    static IEnumerator<Wait?> Refresh(Pvp pvp)
    {
        while (true)
        {
            // Waits before the first round, as Init has just fetched the boards.
            yield return Wait.Seconds((float)Pvp.leaderboardLifespan.TotalSeconds);
            foreach (var type in types) pvp.GetLeaderboard(type, forceRefresh: true).Forget();
        }
    }

    async Task Fetch(Pvp pvp, PvpLeaderboardType type)
    {
        tables[Array.IndexOf(types, type)].ShowLoading(true);
        var board = await pvp.GetLeaderboard(type);
        // The popup may have been closed during the request.
        if (this.Exists()) ShowTable(type, board);
    }

    void ShowTable(PvpLeaderboardType type, PvpLeaderboard? board) => tables[Array.IndexOf(types, type)].Init(board, 0);

    [Template("Popups/PvpTablePopup")]
    void Build()
    {
        var window = Kit.Window(Keys.Championships, OnClickClose, height: 1560).Wide(1300);
        tabs = Kit.Tabs((Keys.Daily_score, tables[0]), (Keys.Weekly_score, tables[1]), (Keys.Monthly_score, tables[2]));
        refreshInfoText = Kit.Caption(default, TextAlign.Center);
        window.body.Add(tabs.sceneObject.Get<Widget>()!.Fill(-16, -10, -16, 26), refreshInfoText.Bottom(-26, 36));
        AddWindow(window);
    }
}
