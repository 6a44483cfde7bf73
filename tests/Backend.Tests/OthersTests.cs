/*
 * Checks the simulated players and clubs around the real player, from two sides. Some tests build
 * Others straight from content and ask it about moments near the fixed now, so that the answers of
 * two instances, or for two times, can be compared. The rest register a Client, push
 * client.server.clockOffset forward and look at what the player then sees of his club, its chat,
 * its league and his opponents. The shared fields content and now are only read, and each test
 * makes its own Others or Client.
 */
namespace Backend.Tests;

public class OthersTests
{
    static readonly GameContent content = new();
    static readonly DateTime now = new(2026, 5, 20, 15, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// Takes a text key and gives the English text, or the key itself where the pack has none, so a
    /// missing text shows up in the chat and does not end the test.
    /// </summary>
    static string InEnglish(string text) => Localization.LanguagePacks.Get("en")![text] ?? text;

    [Fact]
    public void EveryBodyAgreesAboutAMoment()
    {
        var (one, other) = (new Others(content), new Others(content));
        // One instance is first asked about a moment thirty days ahead. If such a question left
        // traces in the instance, its answer about now would differ from that of the fresh one.
        other.Players(now.AddDays(30));
        Assert.Equal(RecordJson.Write(one.Clubs(now)), RecordJson.Write(other.Clubs(now)));
        Assert.All(one.Players(now), player => Assert.Equal(player.name, one.Player(player.id, now)!.name));

        var clubs = one.Clubs(now);
        // Clubs with leagueRank 0 are left out here. The others are counted by league and group
        // together, and each such group must be exactly full.
        Assert.All(clubs.Where(club => club.leagueRank > 0).GroupBy(club => (club.leagueRank, club.group)),
            group => Assert.Equal(content.game.cvc.clubsInLeagueGroup, group.Count()));
        Assert.Contains(clubs, club => club.member_count == club.max_member_count);
        Assert.Contains(clubs, club => club.min_member_power == 0 && club.member_count < club.max_member_count);
        // Both sides agree only if member_count matches the lists and nobody is in two clubs: a
        // player listed twice is counted once on the right, but twice on the left.
        Assert.Equal(clubs.Sum(club => club.member_count), clubs.SelectMany(club => club.clubMembers!).DistinctBy(member => member.user_id)
            .Count());
    }

    [Fact]
    public void TimeAwayShows()
    {
        var others = new Others(content);
        var (before, after) = (others.Players(now), others.Players(now.AddDays(7)));
        // Counts only those known a week earlier whose highest_power has grown since; newcomers
        // have no match in before and do not count.
        var stronger = after.Count(player => before.Any(known => known.id == player.id && known.highest_power < player.highest_power));
        // At least half must have grown, rounded down: of 101 players 50 are enough.
        Assert.InRange(stronger, before.Count / 2, before.Count);
        Assert.Contains(after, player => before.All(known => known.id != player.id));
        // Some were there within the last hour and some have been away for more than a day, so the
        // times of the last visit are really spread.
        Assert.Contains(before, player => player.updatedAt > now.AddHours(-1));
        Assert.Contains(before, player => player.updatedAt < now.AddDays(-1));

        var club = new ClubData { club = others.Clubs(now)[0] };
        var chat = others.Messages(club, now.AddDays(-3), now, InEnglish).ToList();
        Assert.InRange(chat.Count, 10, 60);
        Assert.Equal(chat.Select(message => message.id).Order(), chat.Select(message => message.id));
        // The window starts a day later but ends at the same moment. The newest five messages must
        // not depend on where the reader begins.
        Assert.Equal(chat.TakeLast(5).Select(message => message.message), others.Messages(club, now.AddDays(-2), now, InEnglish).TakeLast(5)
            .Select(message => message.message));
    }

    /// <summary>Each in his own manner, in the player's language.</summary>
    [Fact]
    public async Task MembersTalkAboutWhatHappens()
    {
        using var client = new Client();
        await client.Register();
        await client.api.JoinClub((await client.api.GetRecommendedClubs(""))!.First(static club => club.leagueRank > 0).id);
        // The welcome is over: of two who write in the same second only one is heard.
        client.server.clockOffset += TimeSpan.FromMinutes(3);
        var hello = (await client.api.SendClubChatMessages("Bonjour!"))!;
        client.server.clockOffset += TimeSpan.FromMinutes(3);
        // The whole chat is fetched each time, so only ids above that of the player's own greeting
        // can be answers to it.
        Assert.Contains(await Said("hello"), message => message.id > hello.id);
        var welcomes = await Said("welcome");
        Assert.NotEmpty(welcomes);
        // Some greet him without his name.
        Assert.DoesNotContain(welcomes, static message => message.message.Contains('{'));
        // The clock moves 28 hours and 48 minutes. A line from one of the three topics is enough,
        // so the test holds whichever way the club's league went.
        client.server.clockOffset += TimeSpan.FromDays(1.2);
        Assert.NotEmpty(await Said("up", "stay", "down"));

        // Finds the chat messages that could have been made from the English lines of the given
        // topics. It compares only the text around the placeholders, since the names filled in are
        // not known here.
        async Task<List<ClubChatMessageDb>> Said(params string[] topics)
        {
            // A text holds several variants separated by '|', and each is cut at its braces: "Hi
            // {0}, welcome!" becomes "Hi ", "0" and ", welcome!".
            var lines = Localization.LanguagePacks.Get("en")!.Dictionary!.Where(
                text => topics.Any(topic => text.Key.StartsWith($"talk_{topic}_", StringComparison.Ordinal)))
                .SelectMany(text => text.Value.Split('|', StringSplitOptions.TrimEntries)).Select(line => line.Split('{', '}')).ToList();
            // Only the first and the last piece are compared. A line without placeholders has one
            // piece, which must then both begin and end the message; a line that starts with a
            // placeholder has an empty first piece, which fits any beginning.
            return (await client.api.GetClubChatMessagesGreaterEqualThanId(0))
                .FindAll(message => lines.Exists(line => message.message.StartsWith(line[0], StringComparison.Ordinal)
                    && message.message.EndsWith(line[^1], StringComparison.Ordinal)));
        }
    }

    [Fact]
    public async Task NobodySpeaksInAClubBeforeHeHasJoinedIt()
    {
        using var client = new Client();
        await client.Register();
        await client.api.MakeTransactionAuthorized(new Transaction(gold: 100_000), "reward");
        await client.api.CreateClub("Cobbles", "", "ITA", 0);
        client.server.clockOffset += TimeSpan.FromDays(1);
        var chat = await client.api.GetClubChatMessagesGreaterEqualThanId(0);
        var talk = chat.FindAll(static message => message.messageType == ClubChatMessageType.PlayersMessage);
        Assert.NotEmpty(talk);
        // The talk was checked for being non-empty first, because this would pass on an empty
        // list. Each speaker needs a joining message of his own with a smaller id than what he
        // says.
        Assert.All(talk, message => Assert.Contains(chat, other => other.messageType == ClubChatMessageType.SystemPlayerJoined
            && other.userId == message.userId && other.id < message.id));
    }

    [Fact]
    public void TheTableForetellsTheNextRoundButNotBeforeTheLastEvening()
    {
        var (others, rounds, comebacks) = (new Others(content), new LeagueRounds(content.game.cvc), 0);
        // Goes through five rounds, beginning with the last one that had ended at now.
        for (var id = rounds.LastEnded(now); id < rounds.LastEnded(now) + 5; id++)
        {
            var round = rounds.At(id);
            // The evening is three quarters into the round, hour 18 if it lasts 24. The ranks in
            // next are read an hour after the end, when the clubs have already moved.
            var (evening, next) = (round.startAt + (round.endAt - round.startAt) * 0.75,
                others.Clubs(round.endAt.AddHours(1)).ToDictionary(club => club.id, club => club.leagueRank));
            foreach (var group in others.Clubs(evening).Where(club => club.leagueRank > 0).GroupBy(club => club.leagueRank))
            {
                // Best final points first. The top three must then stand one league higher, which
                // is a smaller number: from 3 to 2, while those in league 1 stay there.
                var table = group.Select(club => (club, before: Points(club, evening), after: Points(club, round.endAt)))
                    .OrderByDescending(row => row.after).ToList();
                // A club counts once if another led it by 200 points or more in the evening and
                // still finished behind it: 1000 against 1250 turning into 1900 against 1800 is a
                // comeback.
                comebacks += table.Count(row => table.Exists(other => other.before >= row.before + 200 && other.after < row.after));
                // Two with the same points may stand the other way round.
                if (table[2].after > table[3].after)
                    Assert.All(table.Take(3), row => Assert.Equal(Math.Max(1, group.Key - 1), next[row.club.id]));
                // Skip(7) starts at the eighth place, so seventh and eighth must differ for the
                // line between them to be certain. From there on clubs go to a higher league
                // number, except out of league 8, for which nothing is demanded.
                if (table[6].after > table[7].after)
                    Assert.All(table.Skip(7), row => Assert.True(next[row.club.id] > group.Key || group.Key == 8));
            }

            // Adds up the members listed in the club it is given. Both sums use the clubs as they
            // were in the evening, so before and after are about the same people.
            int Points(ClubDb club, DateTime time) =>
                club.clubMembers!.Sum(member => others.LeaguePoints(club.id, member.user, round, time));
        }
        // Too few comebacks would mean that the evening table already gives the result away, too
        // many that it says nothing about it.
        Assert.InRange(comebacks, 5, 100);
    }

    [Fact]
    public async Task ThePlayersClubMovesAsItsTableSays()
    {
        using var client = new Client();
        await client.Register();
        var club = (await client.api.JoinClub((await client.api.GetRecommendedClubs(""))!.First(static club => club.leagueRank > 0).id))!;
        for (var day = 0; day < 7; day++)
        {
            // The league must be kept before the club is read again, because that answer already
            // holds the rank after the movement.
            var league = club.leagueRank;
            client.server.clockOffset += TimeSpan.FromDays(1);
            club = (await client.api.GetPlayersClubDb())!;
            var way = ClubRules.LeagueMovement(content.game.cvc, league, club.lastRoundResult!.placement) switch
            {
                CvcLeagueMovement.Up => -1,
                CvcLeagueMovement.Down => 1,
                _ => 0,
            };
            // The round must be recorded under the old league, and the new rank must follow from
            // the placement: up from 5 gives 4, and down from 8 stays 8.
            Assert.Equal((league, Math.Min(league + way, 8)), (club.lastRoundResult.leagueRank, club.leagueRank));
            Assert.Equal(content.game.cvc.clubsInLeagueGroup, (await client.api.GetClubsInLeagueAndGroupLastRound())!.Count);
        }
    }

    [Fact]
    public async Task WhoeverChangesHisClubMeetsTheRivalsOfTheNewOne()
    {
        using var client = new Client();
        await client.Register();
        // One club is taken from each of two different groups. The list is complete before the
        // first club is joined, so joining cannot change the choice.
        foreach (var group in (await client.api.GetRecommendedClubs(""))!.Where(static club => club.leagueRank > 0)
            .GroupBy(static club => (club.leagueRank, club.group)).Take(2).ToList())
        {
            await client.api.JoinClub(group.First().id);
            var rivals = (await client.api.GetClubsInLeagueAndGroupLastRound())!.ConvertAll(static club => club.id);
            var opponents = (await client.api.GetCvCOpponents())!;
            Assert.InRange(opponents.Count, 5, 10);
            Assert.All(opponents, opponent => Assert.Contains(opponent.club_id, rivals));
            // He leaves at the end of each pass, so that the next club is joined by a player
            // without one.
            await client.api.LeaveClub();
        }
    }

    [Fact]
    public async Task AClubLivesOnWhenItsMembersStopPlaying()
    {
        using var client = new Client();
        await client.Register();
        var open = (await client.api.GetRecommendedClubs(""))!;
        Assert.All(open, static club => Assert.DoesNotContain("club_motto", club.description));
        var before = (await client.api.JoinClub(open[0].id))!;
        client.server.clockOffset += TimeSpan.FromDays(700);
        var after = (await client.api.GetPlayersClubDb())!;
        Assert.Equal(before.clubMembers!.Count, after.clubMembers!.Count);
        // The server's clock is 700 days ahead but the test's own is not, so UtcNow plus 600 days
        // lies 100 days back for the server. Nobody may have been idle that long except the
        // player, who really was away.
        Assert.Equal(0,
            after.clubMembers.Count(member => member.user.updatedAt < DateTime.UtcNow.AddDays(600) && member.user_id != client.user.id));
        Assert.Single(after.clubMembers, member => member.role == ClubRole.Leader);

        // Members left on days of their own, not all at the player's return.
        var chat = (await client.api.GetClubChatMessagesGreaterEqualThanId(0))
            .FindAll(message => message.messageType == ClubChatMessageType.SystemPlayerLeft);
        Assert.InRange(chat.DistinctBy(message => message.createdAt.Date).Count(), 5, chat.Count);
        // Sorting by id and sorting by time must give the same sequence: a departure that is
        // written down later may not carry an earlier time.
        Assert.Equal(chat.OrderBy(message => message.id).Select(message => message.createdAt),
            chat.Select(message => message.createdAt).Order());
    }

    /// <summary>A day's points count for the week and the month too, and none is lost while the league runs.</summary>
    [Fact]
    public void ScoresOfADayAWeekAndAMonthBelongTogether()
    {
        var others = new Others(content);
        var week = ContestLeague.At(content.game.pvp, PvpLeaderboardType.WEEKLY, now);
        foreach (var player in others.Players(now).Take(100))
        {
            // Seven windows of one day each, looked at from the end of the week, must add up
            // exactly to the score of the whole week.
            var days = Enumerable.Range(0, 7)
                .Sum(day => others.PvpScore(player, week.start.AddDays(day), week.start.AddDays(day + 1), week.end));
            Assert.Equal(days, others.PvpScore(player, week.start, week.end, week.end));
            // Looks at the running week every seven hours, from hour 0 to hour 161 of 168. The
            // score may stand still between two looks, but never fall.
            var scores = Enumerable.Range(0, 24)
                .Select(hour => others.PvpScore(player, week.start, week.end, week.start.AddHours(7 * hour)))
                .ToList();
            Assert.Equal(scores.Order(), scores);
        }
        // A month begins with its first hour, not with its first whole day.
        var month = ContestLeague.At(content.game.pvp, PvpLeaderboardType.MONTH, now);
        Assert.Contains(others.Players(month.start),
            player => others.PvpScore(player, month.start, month.end, month.start.AddHours(12)) > 0);
    }

    [Fact]
    public void ALeagueThatIsOverStaysAsItWas()
    {
        var others = new Others(content);
        var day = ContestLeague.At(content.game.pvp, PvpLeaderboardType.DAY, now.AddDays(-1));
        Assert.Equal(Table(day.end), Table(day.end.AddDays(3)));

        // The scores are always taken at the end of the day; only the moment at which the
        // contestants are listed changes. Rows without points are dropped and the rest sorted by
        // id, so neither idle contestants nor the order of the list matter.
        List<(string, int)> Table(DateTime time) =>
            [.. others.Contestants(day.end, time).Select(player => (player.id, others.PvpScore(player, day.start, day.end, day.end)))
                .Where(static row => row.Item2 > 0).Order()];
    }

    [Fact]
    public void FewSeeTheEndOfAnEventAndNobodyLosesATrack()
    {
        var (others, road) = (new Others(content), content.Roadmaps(now).Find(static road => road.startTime < now && road.endTime > now)!);
        // The same event after 0.9, 5, 10 and 11.5 days from its start.
        var (first, half, end, later) = (Table(0.9), Table(5), Table(10), Table(11.5));
        Assert.InRange(end.Values.Count(tracks => tracks == road.sprint_tracks.Count), 1, 20);
        Assert.InRange(end.Values.Count(tracks => tracks > 0 && tracks < road.sprint_tracks.Count), 1200, 1390);
        // Whoever is missing from the first table counts as having 0 tracks there, and whoever is
        // missing from the end table is held only to a limit of 12.
        Assert.All(half, row => Assert.InRange(row.Value, first.GetValueOrDefault(row.Key), end.GetValueOrDefault(row.Key, 12)));
        Assert.Equal(end, later);

        Dictionary<string, int> Table(double day)
        {
            var time = road.startTime!.Value.AddDays(day);
            return others.Contestants(road.endTime!.Value, time)
                .ToDictionary(static player => player.id, player => others.EventTracks(player, road, time));
        }
    }

    /// <summary>Tables of the past can be looked at for some time only; so long their medals must be in the profiles.</summary>
    [Theory]
    [InlineData(PvpLeaderboardType.DAY, MedalType.DailyPvP, 3)]
    [InlineData(PvpLeaderboardType.WEEKLY, MedalType.WeeklyPvP, 1)]
    [InlineData(PvpLeaderboardType.MONTH, MedalType.MonthlyPvP, 1)]
    public void ProfilesHaveTheMedalsOfThePastTables(PvpLeaderboardType type, MedalType medal, int tables)
    {
        var (others, league) = (new Others(content), ContestLeague.At(content.game.pvp, type, now));
        for (; tables > 0; tables--)
        {
            // A medal is worn until the table after its own ends, so this end is kept before
            // league steps back: a medal for yesterday expires with today's table.
            var end = league.end;
            // One second before the start lies in the preceding table, whatever the length of a
            // day, week or month.
            league = ContestLeague.At(content.game.pvp, type, league.start.AddSeconds(-1));
            var table = others.Contestants(league.end, now)
                .OrderByDescending(player => others.PvpScore(player, league.start, league.end, league.end)).ToList();
            // Index starts at 0, so places 1 to 10 must have the medal with just this expiry, and
            // places 11 to 30 must not.
            Assert.All(table.Take(30).Index(), row => Assert.Equal(row.Index < 10,
                others.Detail(row.Item, now).medals.Exists(won => won.medalType == medal && won.expiresAt == end)));
        }
    }

    /// <summary>What is still worn stands behind the name in every list, and nothing else.</summary>
    [Fact]
    public void AProfileShowsTheMedalsThatTheListsShow()
    {
        var others = new Others(content);
        var players = others.Players(now);
        // The first and the last player are added to those who wear medals, so the check does not
        // rest on wearers alone.
        Assert.All([.. players.Where(static player => player.medals.Count > 0), players[0], players[^1]], player =>
        {
            var medals = others.Detail(player, now).medals;
            Assert.Distinct(medals.Select(static medal => medal.id));
            // Compares in order as well: the active medals of the profile must come in the same
            // sequence as those in the list.
            Assert.Equal(player.medals, medals.Where(medal => medal.IsActive(now)));
        });
        Assert.InRange(others.Detail(players[0], now).medals.Count(static medal => medal.medalType >= MedalType.JerseyYellow), 10, 20);
    }
}
