/*
 * Shows two ranked lists for an event, one of players and one of clubs, on two tabs. Show loads
 * the popup, starts Init without waiting for it and returns when the popup is gone, so the window
 * with its spinner is there while the lists load. Init fetches both lists, turns them into rows
 * and fits the window to the longer one. Build must have run before, as it creates the contents
 * and notices that Init fills.
 */
namespace Game;

/// <summary>Who has won the most on an event: the players, and the clubs with the wins of all their members.</summary>
public sealed class EventLeaderboardPopup : AbstractPopup
{
    const float TabsHeight = 70;

    public RectTransform playerEntriesContent, clubEntriesContent;
    public Widget loadingAnimator, noPlayersText, noClubsText;
    Roadmap roadmap;
    DialogWindow window;

    static Player? player => Player.instance;

    public static async Task<EventLeaderboardPopup> Show(Roadmap roadmap)
    {
        var popup = Load<EventLeaderboardPopup>();
        // Set before Init, which needs the roadmap for its requests and for the totals in the
        // rows.
        popup.roadmap = roadmap;
        popup.Init().Forget();
        await popup.WaitUntilGone();
        return popup;
    }

    async Task Init()
    {
        // Without an answer a list stays empty; the other one is shown all the same.
        var (players, clubs) = (ServerApi.instance!.GetEventLeaderboardData(roadmap.id_roadmap).OrNothing(),
            ServerApi.instance!.GetTopClubEventLeaderboardData(roadmap.id_roadmap).OrNothing());
        // Both requests are already running, so the wait lasts as long as the slower one, not the
        // sum.
        await Task.WhenAll(players, clubs);
        // The player may have closed the popup during the wait, and its widgets must not be
        // touched then.
        if (!this.Exists()) return;
        loadingAnimator.active = false;
        // A missing answer is treated as an empty list, which shows the notice for no players.
        // Sorting matters for AddRow, which finds gaps by comparing neighbours.
        CreatePlayerTabEntries([.. (players.Result ?? []).OrderBy(static row => row.order)]);
        CreateClubTabEntries([.. (clubs.Result ?? []).OrderBy(static row => row.placement)]);
        window.FitWide(Math.Max(playerEntriesContent.size.Y, clubEntriesContent.size.Y), TabsHeight);
    }

    void CreatePlayerTabEntries(List<EventLeaderboardResponse> rows)
    {
        noPlayersText.active = rows.Count == 0;
        var last = 0;
        foreach (var data in rows)
        {
            var isPlayer = data.userId == player?.id_user;
            var row = new PersonRow();
            row.nameText.isLiteral = false;
            // For the player's own row the country comes from the local player and not from the
            // server's list.
            row.Show(data.order, PlayerName.WithMedals(data.name, data.activeMedals), isPlayer ? player!.country : data.country, "",
                $"{data.tracksPassed:N0} / {roadmap.sprintTracks.Count}", isPlayer);
            AddRow(playerEntriesContent, ref last, data.order, Kit.Pressable(row, () => UserDetailPopup.Show(data.userId).Forget()));
        }
    }

    /// <summary>The player's own place may lie far below the best.</summary>
    static void AddRow(RectTransform content, ref int last, int place, Widget row)
    {
        // After places 1, 2 and 3 a row for place 57 gets dots above it, because 57 > 3 + 1. Place
        // 1 gets none, as last starts at 0, and equal places get none either.
        if (place > last + 1) content.sceneObject.Add(new Box { name = "Gap" }.Sized(0, 30)
            .With(Kit.Line("•  •  •", Lettering.Label.In(Palette.Slate), TextAlign.Center).Fill()));
        content.sceneObject.Add(row);
        last = place;
    }

    void CreateClubTabEntries(List<TopClubsEventLeaderboardResponse> rows)
    {
        noClubsText.active = rows.Count == 0;
        // The most wins a single member can have. With 20 sprint tracks and 10 possible plays of
        // super tracks that is 30, so a club of 5 is measured against 150.
        var (most, last) = (roadmap.sprintTracks.Count + roadmap.CountOfAllSuperTracksPossiblePlays(), 0);
        foreach (var data in rows)
        {
            var isOwn = player?.club?.id == data.id;
            var row = new PersonRow();
            row.Show(data.placement, data.name, isOwn ? player!.club!.country : data.country,
                $"<sprite name=people> {data.memberCount}/{data.maxMemberCount}",
                $"{data.points:N0} / {most * data.memberCount:N0}", isOwn, emblem: LeagueBadge.Small(data.leagueRank, data.group, isOwn));
            AddRow(clubEntriesContent, ref last, data.placement, Kit.Pressable(row, () => ClubDetailPopup.Show(data.id).Forget()));
        }
    }

    [Template("Popups/EventLeaderboardPopup")]
    void Build()
    {
        window = Kit.Window(Keys.Event_leaderboard, OnClickClose, height: 1500).Wide(1300);
        var (players, clubs) = (Page(out playerEntriesContent, out noPlayersText), Page(out clubEntriesContent, out noClubsText));
        var tabs = Kit.Tabs((Keys.Top_players, players), (Keys.Top_clubs, clubs));
        // The spinner is added after the tabs and so lies over them until Init hides it.
        window.body.Add(tabs.sceneObject.Get<Widget>()!.Fill(-16, -10, -16, -26), (loadingAnimator = Kit.Spinner()).At(0, 0, 170, 170));
        AddWindow(window);
    }

    /// <summary>
    /// The notice starts hidden, so the list isn't called empty while its data is still on the way.
    /// </summary>
    static Box Page(out RectTransform content, out Widget nobody)
    {
        (nobody = Kit.Empty("podium", Keys.Leaderboard_refresh_message)).active = false;
        return new Box { name = "Page" }.With(Kit.List(out content, gap: 8, side: 0).Get<ScrollView>()!.Fill(), nobody.Fill());
    }
}
