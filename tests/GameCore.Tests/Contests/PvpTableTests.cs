/*
 * Checks the tables of player against player: a leaderboard after a new score, the result of a
 * fight and the record of a past period. They find the player's own row by his id, so the
 * constructor first sets up a player called me.
 */
using GameCoreEngine;

namespace GameCore.Tests.Contests;

public class PvpTableTests
{
    public PvpTableTests() => _ = new Player(new() { cyclists = [] }, "me");

    /// <summary>
    /// The two scores have opposite signs, so a table that reads the wrong one gives itself away.
    /// </summary>
    static PvpTeamDb Row(string id, int position, int score) =>
        new() { userId = id, position = position, score = -score, weeklyScore = score, user = new() { name = id } };

    [Theory]
    [InlineData(90, 2, false), InlineData(100, 2, false), InlineData(60, 2, false)]
    [InlineData(101, 1, true), InlineData(59, 3, true)]
    public void ThePlayerMovesPastThoseWhomHeBeats(int newScore, int place, bool fetchAgain)
    {
        PvpLeaderboard board = new(PvpLeaderboardType.WEEKLY, [Row("last", 3, 60), Row("me", 2, 80), Row("first", 1, 100)], default);
        // A tie moves nobody: with 100 or 60 the player stays second. At 101 he passes the first
        // and at 59 he drops behind the last. The result is true when his place has changed.
        Assert.Equal(fetchAgain, board.SetSelfScore(newScore));
        Assert.Equal(place, board.selfPosition);
        Assert.Same(board.self, board.GetContestantByPosition(place));
        Assert.Equal([1, 2, 3], board.contestants.Select(contestant => contestant.position));
        // The right side is evaluated only if the left is null, so this holds only when both
        // places outside the table give null.
        Assert.Null(board.GetContestantByPosition(0) ?? board.GetContestantByPosition(4));
    }

    [Fact]
    public void WithoutThePlayerABoardIsFetchedAgain()
    {
        PvpLeaderboard board = new(PvpLeaderboardType.WEEKLY, [Row("other", 1, 60)], default);
        Assert.Equal((true, -1), (board.SetSelfScore(5), board.selfPosition));
    }

    [Fact]
    public void AFightShowsThePlayersOwnPlace()
    {
        PvpContestResult result = new([Row("c", 3, 1), Row("a", 1, 9), Row("me", 2, 4)]);
        Assert.Equal(["a", "me", "c"], result.contestants.Select(contestant => contestant.name));
        Assert.Equal((2, -4), (result.position, result.score));
        // A fight without the player's own row is refused.
        Assert.Throws<InvalidOperationException>(() => new PvpContestResult([Row("a", 1, 9)]));
    }

    [Fact]
    public void APastPeriodWithoutARewardHadNoPlace()
    {
        PvpHistoryDb row = new() { year = 2030, month = 1, day = 2, position = 4, leaderboard = [] };
        PvpHistory history = new(PvpHistoryLeaderboardType.DAY_1, row);
        // The row names position 4, but without a reward that doesn't count. Claiming still marks
        // the row and reports once.
        Assert.Equal((-1, false), (history.selfPosition, history.isValid));
        var claims = 0;
        history.rewardClaimed += _ => claims++;
        history.ClaimReward();
        Assert.True(row.rewardClaimed && claims == 1);
    }
}
