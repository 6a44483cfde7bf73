/*
 * Plays duels on the Pvp screen and checks their price, their points and the rewards of past days.
 * Open prepares an account whose scores, energy and team strength are known, and ChooseTeam puts a
 * single rider into the empty team. The tests then ride, cut the line or move the clock, and
 * compare what Pvp.instance and Player.instance hold with values noted before. Each test owns its
 * player through a using declaration, so the game is closed even when an assertion fails.
 */
using Backend;

namespace Journeys.Contests;

/// <summary>Duels with other players: ridden, counted in three leagues, and paid when a league is over.</summary>
public sealed class DuelTests
{
    /// <summary>
    /// Opens a screen as somebody with enough to ride for a while, a team that beats everybody or nobody, and no reward that waits.
    /// </summary>
    static GamePlayer Open(ScreenType screen, bool isStrong = true) => GamePlayer.At(screen, (him, content) =>
    {
        LatePlayer.BecomeUndisturbed(him, content);
        // Today he is among the best, too.
        var today = him.pvp.leagues[PvpLeaderboardType.DAY].scores;
        // The largest key is the latest day in the table.
        today[today.Keys.Max()] = 900;
        // In the middle of the week's table one victory passes somebody, also on a Monday.
        var (others, now) = (new Others(content), DateTime.UtcNow);
        var week = ContestLeague.At(content.game.pvp, PvpLeaderboardType.WEEKLY, now);
        var scores = others.Contestants(week.end, now).Select(player => others.PvpScore(player, week.start, week.end, now))
            .Order().ToList();
        // The score in the middle of the sorted ones: of 101 scores, the one at index 50. It is at
        // least 1, because early in the week that score may still be 0, and a test below needs a
        // score above zero.
        him.pvp.leagues[PvpLeaderboardType.WEEKLY].scores[week.end] = Math.Max(1, scores[scores.Count / 2]);
        him.user.energy_champ = 28;
        foreach (var rider in him.user.cyclists) rider.power = rider.base_power = isStrong ? 9000 : 1;
        // The same for both kinds of team, so that strong and weak differ only in their riders.
        him.user.highest_power = him.user.highest_permanent_power = 4000;
    });

    /// <summary>
    /// Needs the Pvp screen and an empty team, since it waits for exactly one rider.
    /// </summary>
    static void ChooseTeam(GamePlayer player)
    {
        var screen = GamePlayer.Find<PvpScreen>()!;
        var strongest = screen.crew.crewCards[0].name;
        player.Tap(strongest);
        player.Tap("Add");
        player.Until(() => screen.team.GetTeam(removeEmptyPositions: true).Count == 1);
    }

    [Theory]
    [InlineData(true, "You won!"), InlineData(false, "Place #10")]
    public void AContestIsPaidAndCountsInEveryLeague(bool isStrong, string result)
    {
        using var player = Open(ScreenType.Pvp, isStrong);
        var (pvp, energy) = (Pvp.instance!, Player.instance.energy_champ);
        var before = (pvp.dailyScore, pvp.weeklyScore, pvp.monthlyScore);
        // Without a team the contest is refused. The energy noted above is compared only after the
        // real contest, so a price taken here would show.
        player.Tap("Normal");
        player.WaitFor("Your team needs a leader");
        player.Tap("close");
        Assert.Equal("0", GamePlayer.Find<PvpScreen>()!.teamPowerText.text);
        ChooseTeam(player);
        player.TakePicture($"duels-{isStrong}");
        player.Tap("Normal");
        player.WaitFor<ContestFilm>();
        player.Play(1.5f);
        player.TakePicture($"duel-ridden-{isStrong}");
        player.WaitFor(result);
        player.Play(0.6f);
        player.TakePicture($"duel-result-{isStrong}");
        var gain = pvp.lastScoreGain;
        // One gain counts in all three leagues, and the price of 3 is paid once.
        Assert.Equal((before.dailyScore + gain, before.weeklyScore + gain, before.monthlyScore + gain, energy - 3),
            (pvp.dailyScore, pvp.weeklyScore, pvp.monthlyScore, Player.instance.energy_champ));
        // Checks both sides: a victory has to bring more than 20 points, the tenth place 20 at
        // most.
        Assert.Equal(isStrong, gain > 20);
        player.Tap("Claim");
        player.WaitFor($"+{gain}");
        // The victory has to improve his place by one at least: from 50 to 49 or better. Whoever
        // was first already can only stay first, hence the Math.Max.
        if (isStrong) Assert.InRange(player.Finish(pvp.GetLeaderboard(PvpLeaderboardType.WEEKLY))!.selfPosition, 1,
            Math.Max(1, pvp.GetPlaceBefore(PvpLeaderboardType.WEEKLY) - 1));
        player.Restart();
        player.WaitForHome();
        player.Open(ScreenType.Pvp);
        // The team, the points and the price are kept.
        Assert.Equal((before.dailyScore + gain, energy - 3), (Pvp.instance!.dailyScore, Player.instance.energy_champ));
        Assert.Single(GamePlayer.Find<PvpScreen>()!.team.GetTeam(removeEmptyPositions: true));
        Assert.True(!player.errors.Any(), string.Join("\n", player.errors));
    }

    [Fact]
    public void SeveralContestsAtOnceAndAFurtherPlaceInTheTeam()
    {
        using var player = Open(ScreenType.Pvp);
        var (energy, gold) = (Player.instance.energy_champ, Player.instance.gold);
        ChooseTeam(player);
        player.Tap("10k");
        player.Tap("Unlock");
        player.Until(static () => Player.instance.pvp_bonus_slots_unlocked == 1);
        // The button's "10k" stands for 10,000 gold.
        Assert.Equal(gold - 10_000, Player.instance.gold);
        // Buying a place sends nobody home.
        Assert.Single(GamePlayer.Find<PvpScreen>()!.team.GetTeam(removeEmptyPositions: true));
        // Cut before the tap, so the contests can't be asked for. The energy has to stay untouched
        // until the line is back and he tries again.
        player.line.isCut = true;
        player.Tap("15");
        player.WaitFor("connection", 60);
        Assert.Equal(energy, Player.instance.energy_champ);
        player.line.isCut = false;
        player.Tap("Try again");
        player.WaitFor("You earned");
        player.TakePicture("duels-several");
        // Paid once, although it took two attempts.
        Assert.Equal(energy - 15, Player.instance.energy_champ);
        player.Tap("Claim");
        player.WaitFor("Team power");
    }

    /// <summary>The server counts without the price already.</summary>
    [Fact]
    public void EnergyThatComesWhileTheyRideIsCountedOnce()
    {
        using var player = Open(ScreenType.Pvp);
        ChooseTeam(player);
        var before = Player.instance.energy_champ;
        player.Tap("Normal");
        // The answer has come but the film hasn't begun. This is the moment at which one more
        // energy grows.
        player.Until(() => player.line.requests.Exists(static request => request.Contains("pvpFightSingle")) && !GraphQLClient.anyPending);
        player.MoveClock(TimeSpan.FromSeconds(Defs.game.one_energy_champ_per_x_seconds));
        player.WaitFor<ContestFilm>();
        // Three for the contest and one grown back: 28 becomes 26. Taking the price from the
        // server's number once more would give less.
        Assert.Equal(before - 3 + 1, Player.instance.energy_champ);
    }

    [Theory]
    [InlineData(PvpLeaderboardType.WEEKLY), InlineData(PvpLeaderboardType.MONTH)]
    public void ALongLeagueEndsWhileSomebodyLooks(PvpLeaderboardType type)
    {
        using var player = Open(ScreenType.Pvp);
        var pvp = Pvp.instance!;
        Assert.True(pvp.GetScore(type) > 0);
        var (end, isNewTable) = (pvp.GetLeagueEndTime(type, ServerTime.UtcNow), false);
        // Subscribed before the clock moves, so the new table can't be missed. Once a table of
        // this league made after the end has been seen, |= keeps the flag true.
        pvp.leaderboardUpdated += (which, table) => isNewTable |= which == type && table.creationTime > end;
        player.MoveClock(end - ServerTime.UtcNow + TimeSpan.FromSeconds(1));
        // The score falls to zero at the end of the league; the new table is waited for
        // separately, as it may come later.
        player.Until(() => pvp.GetScore(type) == 0);
        player.Until(() => isNewTable);
        Assert.True(!player.errors.Any(), string.Join("\n", player.errors));
    }

    [Fact]
    public void TheDayEndsWhileSomebodyLooksAndItsRewardIsTakenOnce()
    {
        using var player = Open(ScreenType.PvpHistory);
        var gems = Player.instance.gems;
        player.WaitFor("Best of yesterday");
        player.Tap("Claim");
        player.Until(() => Player.instance.gems > gems);
        // The gems after the first reward, kept as the least he may have at the end.
        var yesterday = Player.instance.gems;
        player.WaitFor("Claimed");
        player.Open(ScreenType.Pvp);
        var pvp = Pvp.instance!;
        Assert.True(pvp.dailyScore > 0 && pvp.weeklyScore > 0);
        player.MoveClock(pvp.GetLeagueEndTime(PvpLeaderboardType.DAY, ServerTime.UtcNow) - ServerTime.UtcNow + TimeSpan.FromMinutes(2));
        player.Until(() => pvp.dailyScore == 0);
        player.Open(ScreenType.PvpHistory);
        // Waits until the day just ended has moved into DAY_1, with a place and a reward not yet
        // taken.
        player.Until(() => pvp.GetAllHistories()[PvpHistoryLeaderboardType.DAY_1] is { isRewardClaimed: false, selfPosition: > 0 });
        player.Play(1);
        player.TakePicture("duels-past");
        player.Tap("Claim");
        player.Until(() => pvp.GetAllHistories()[PvpHistoryLeaderboardType.DAY_1].isRewardClaimed);
        // The day claimed at the start is now DAY_2, and its mark has to move along with it.
        Assert.True(pvp.GetAllHistories()[PvpHistoryLeaderboardType.DAY_2].isRewardClaimed);
        player.Restart();
        player.WaitForHome();
        Assert.True(Pvp.instance!.GetAllHistories()[PvpHistoryLeaderboardType.DAY_1].isRewardClaimed);
        // A lower bound, since the second reward may have added gems.
        Assert.True(Player.instance.gems >= yesterday);
    }
}
