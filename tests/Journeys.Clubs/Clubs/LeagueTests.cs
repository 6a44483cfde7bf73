/*
 * Plays the club league through the game's own screens: races, rounds, energy and boosters. Each
 * test begins with Join, which builds the account, moves the clock to noon, enters a club and
 * leaves a league page open. RaceFirst, BuyBooster and Look then go on from that page. The tests
 * note values from Player.instance and Game.Clubs.instance, tap, wait until a screen or value
 * appears, and compare. Several restart the game and compare again, to tell what is kept from what
 * only the running game held.
 */
using System.Runtime.CompilerServices;
using Backend;

namespace Journeys.Clubs;

public sealed class LeagueTests : IDisposable
{
    /// <summary>
    /// Null until Join assigns it, so a test has to call Join before it uses the player.
    /// </summary>
    GamePlayer player = null!;

    public void Dispose() => player.Dispose();

    /// <summary>
    /// A property rather than a field, so that each use reads the current Player.instance, also
    /// after a restart.
    /// </summary>
    static Player me => Player.instance;
    static int cost => Defs.game.cvc.fightEnergyCost;

    /// <summary>
    /// A member of a club, at noon, while a round runs, on a page of the league. Nobody beats his
    /// riders, and he gets only what the league brings.
    /// </summary>
    void Join(string page, Action<PlayerData>? become = null, [CallerMemberName] string journey = "")
    {
        // The attribute fills journey with the name of the test that calls Join, and that name
        // goes to At as its last argument.
        player = GamePlayer.At(ScreenType.Camp, (him, content) =>
        {
            LatePlayer.BecomeUndisturbed(him, content);
            // More energy than grows back by itself.
            him.user.energy = 200;
            // Both values rise by the same 9000, so the order of the riders and the gap between
            // base and current power stay as they were.
            foreach (var rider in him.user.cyclists) (rider.base_power, rider.power) = (rider.base_power + 9000, rider.power + 9000);
            // Runs last, so a test can overrule what is set above, such as the energy of 200.
            become?.Invoke(him);
        }, journey);
        var now = ServerTime.UtcNow;
        // Noon of the next UTC day, so the clock only moves forward, by 12 to 36 hours: at 15:00
        // it moves 21 hours, at 09:00 it moves 27.
        player.MoveClock(now.Date.AddDays(1).AddHours(12) - now);
        player.Open(ScreenType.Club);
        player.WaitFor<ClubCard>();
        player.Tap(GamePlayer.Find<ClubCard>()!.club.name);
        player.Tap("Join");
        player.WaitFor<ClubPanelWithClub>();
        player.Tap("League");
        player.Tap(page);
    }

    /// <summary>
    /// Needs the Races page. It waits for an opponent's entry and taps the button inside that
    /// entry, so a button elsewhere on the page can't be hit by mistake.
    /// </summary>
    void RaceFirst()
    {
        player.WaitFor<CvcChallengePlayerEntry>();
        // The page still slides in.
        player.Play(0.5f);
        player.Tap(GamePlayer.Find<CvcChallengePlayerEntry>()!.sceneObject.Find<PushButton>()!);
    }

    [Fact]
    public void ARaceThatIsWonForTheClubCountsInTheTableAlsoAfterARestart()
    {
        Join("Races");
        RaceFirst();
        // Nobody rides yet.
        player.Tap("OK");
        player.WaitFor<CvcTeamScreen>();
        // One rider for each turn. The first turn waits for a team of one, the second for a team
        // of two, and both until the dialog is gone, since it would lie over the next tap. The
        // first card is looked up anew each time.
        for (var i = 0; i < 2; i++)
        {
            player.Tap(GamePlayer.Find<CvcTeamScreen>()!.crew.crewCards[0].name);
            player.WaitFor<PreplayCyclistDialog>();
            player.Tap("Add");
            player.Until(() => GamePlayer.Find<CvcTeamScreen>()!.team.GetTeam(removeEmptyPositions: true).Count > i
                && GamePlayer.Find<PreplayCyclistDialog>() == null);
        }
        player.Tap("back");
        // Noted after the team is chosen and before the race, so that what changes from here on
        // comes from the race.
        var (energy, points) = (me.energy, me.club!.league_points);
        RaceFirst();
        player.WaitFor<CvcWinPanel>();
        player.Tap("Claim");
        player.WaitFor("Victory!");
        var won = me.clubMember!.leaguePointsEarned;
        // One price is paid and there is a single report, so the first attempt without a team left
        // none. His own points equal that report's gain, which also means that he had none before.
        Assert.Equal((energy - cost, Assert.Single(Game.Clubs.instance!.cvcReports).leaguePointsGain), (me.energy, won));
        Assert.InRange(won, 3, 60);
        // The upper end is open: the club may gain more than his points meanwhile, but not less.
        Assert.InRange(me.club!.league_points, points + won, int.MaxValue);

        player.Restart();
        player.WaitForHome();
        Assert.Equal((energy - cost, won), (me.energy, me.clubMember!.leaguePointsEarned));
        player.Open(ScreenType.Club);
        player.Tap("League");
        player.WaitFor<CvcGroupsClubEntry>();
        // N0 writes the number with group separators and no decimals, and the page has to show it
        // in the same form.
        player.WaitFor($"{me.club!.league_points:N0} {TmpIcons.leaguePoint}");
        player.Tap("Races");
        player.WaitFor("Victory!");

        // Every page of the league leads to the profiles of those whom it names.
        var opponent = Game.Clubs.instance!.cvcReports[0].opponent.name;
        Look(opponent);
        player.Tap("Results");
        Look(opponent);
        player.Tap("Boosters");
        player.Tap("down");
        // Skips himself, so that the profile looked at is another member's.
        Look(me.club.clubMembers!.First(static member => !Game.Clubs.IsPlayer(member)).user.name);
    }

    /// <summary>
    /// Opens a profile from the page, checks that it bears the tapped name, and closes it. It
    /// returns only when the popup is gone, so the next tap reaches the page below.
    /// </summary>
    void Look(string name)
    {
        player.Tap(name);
        player.Until(() => GamePlayer.Find<UserDetailPopup>()?.playerName.text == name);
        player.Play(0.5f);
        player.Press(Key.Escape);
        player.Until(static () => GamePlayer.Find<UserDetailPopup>() == null);
    }

    [Fact]
    public void ARoundThatEndsWhileItsPageIsOpenIsFollowedByTheNext()
    {
        Join("Races");
        player.WaitFor<CvcChallengePlayerEntry>();
        var (round, coins) = (Game.Clubs.instance!.currentRound!, me.club_coins);
        // One second past the end. With twelve hours left, the clock moves 12:00:01.
        player.MoveClock(round.endAt - ServerTime.UtcNow + TimeSpan.FromSeconds(1));
        player.Until(static () => GamePlayer.Find<CvcChallengePlayerEntry>() == null);
        player.WaitFor("Round starts in");
        // The result may come later than the countdown, and its coins can't be read before it is
        // there.
        player.Until(static () => me.club is { lastRoundResult: not null });
        var result = me.club!.lastRoundResult!;
        player.Until(() => me.club_coins == coins + result.clubCoinsGain);
        player.Tap("Results");
        player.WaitFor("Last round");

        player.Tap("Races");
        // The pause between two rounds lasts resetDurationSeconds; the 15 seconds on top lead
        // safely past the start of the next.
        player.MoveClock(TimeSpan.FromSeconds(Defs.game.cvc.resetDurationSeconds + 15));
        player.WaitFor<CvcChallengePlayerEntry>();
        player.WaitFor("Round ends in");
        Assert.Equal(round.id + 1, Game.Clubs.instance!.currentRound!.id);
        player.Restart();
        player.WaitForHome();
        // A second payment for the same round would show here, after the restart.
        Assert.Equal(coins + result.clubCoinsGain, me.club_coins);

        // The machine sleeps for three rounds.
        var before = me.club_coins;
        player.MoveClock(TimeSpan.FromDays(3));
        player.Until(() => me.club_coins > before);
        // Taken once coins have arrived for the time asleep. The restart may then neither add to
        // them nor take any away.
        before = me.club_coins;
        player.Restart();
        player.WaitForHome();
        Assert.Equal(before, me.club_coins);
    }

    [Fact]
    public void WhoeverHasNoConnectionWhenARoundEndsHearsOfTheNextOneLater()
    {
        Join("Races");
        player.WaitFor<CvcChallengePlayerEntry>();
        var (round, coins) = (Game.Clubs.instance!.currentRound!, me.club_coins);
        // Cut before the clock passes the end, so the game can't hear of it in time. The ten
        // seconds of play let it notice, and only then does the line come back.
        player.line.isCut = true;
        player.MoveClock(round.endAt - ServerTime.UtcNow + TimeSpan.FromSeconds(1));
        player.Play(10);
        player.line.isCut = false;
        // Coins can arrive only after the game has asked again, hence a limit of its own.
        player.Until(() => me.club_coins > coins, seconds: 100);
        // A dialog may or may not lie over the page. The wait ends with the first of these buttons
        // that can be tapped or, without a dialog, with the countdown.
        player.Until(() => player.TryTap("Try again", "OK", "close") || player.Sees("Round starts in"));
        Assert.Equal(round.id + 1, Game.Clubs.instance.currentRound!.id);
    }

    [Fact]
    public void WithoutEnergyNobodyRacesUntilHeHasBoughtSome()
    {
        // The gems have to cover 3 * cost below, so this holds for a fightEnergyCost of 6 at most.
        Join("Races", static him => him.user.gems = 20);
        // Puts up to four riders of the current team straight into the stored league team, which
        // spares the way through the team screen.
        AccountLocalStorage.instance!.cvcTeamIds = [.. Cyclists.instance.GetCurrentTeam().Take(4).Select(static rider => rider.id)];
        // Set only now, because Join moves the clock by at least twelve hours, in which energy
        // grows back.
        me.energy = 0;
        RaceFirst();
        player.WaitFor<Dialog>();
        player.Tap("close");
        player.Until(static () => GamePlayer.Find<Dialog>() == null);
        // Closing the offer costs nothing and starts no race.
        Assert.Equal((0, 20, 0), (me.energy, me.gems, Game.Clubs.instance!.cvcReports.Count));

        RaceFirst();
        player.WaitFor<Dialog>();
        player.Tap($"for {3 * cost}");
        player.WaitFor<CvcWinPanel>();
        // The race uses up what was bought, so energy is at zero again. With a cost of 5, the
        // button would read "for 15" and 5 gems would be left.
        Assert.Equal((0, 20 - 3 * cost), (me.energy, me.gems));
    }

    [Fact]
    public void ARaceWhoseAnswerGotLostIsFoundOutAndPaidOnce()
    {
        Join("Races");
        AccountLocalStorage.instance!.cvcTeamIds = [.. Cyclists.instance.GetCurrentTeam().Take(4).Select(static rider => rider.id)];
        var (energy, isLost) = (me.energy, false);
        // Loses just one answer. Requests without "cvcFight" leave isLost false; the first one
        // with it sets isLost, and from then on the first half of the condition is false.
        player.line.losesAnswer = request => !isLost && (isLost = request.Contains("cvcFight"));
        RaceFirst();
        player.Tap("Try again");
        player.WaitFor("You won!");
        // One price in all, although the race was asked for again after the lost answer.
        player.Until(() => me.energy == energy - cost);
    }

    /// <summary>
    /// Needs the Boosters page. Buys the booster of the first entry found and returns when the page
    /// says so.
    /// </summary>
    void BuyBooster()
    {
        player.WaitFor<BoosterEntry>();
        player.Play(0.5f);
        player.Tap(GamePlayer.Find<BoosterEntry>()!.sceneObject.Find<PushButton>()!);
        player.Tap("Buy");
        player.Tap("OK");
        player.WaitFor("Bought");
    }

    [Fact]
    public void ABoosterEndsWithItsRound()
    {
        Join("Boosters");
        BuyBooster();
        // The game is closed while the day passes, so the round ends unseen and the next start has
        // to find the booster outdated.
        player.Close();
        player.MoveClock(TimeSpan.FromDays(1));
        player.Start().WaitForHome();
        Assert.True(me.cvcBoosters.Count == 0, "Yesterday's booster is back, and can't be bought anew");
    }

    [Fact]
    public void ABoosterBoughtAsARoundBeginsLastsForIt()
    {
        Join("Boosters");
        player.WaitFor<BoosterEntry>();
        var round = Game.Clubs.instance!.currentRound!;
        player.MoveClock(round.endAt - ServerTime.UtcNow + TimeSpan.FromSeconds(1));
        player.WaitFor("Round starts in");
        // The next round becomes the current one during the pause, while its start still lies
        // ahead. Its startAt is needed for the next step, so this wait has to come first.
        player.Until(() => Game.Clubs.instance.currentRound!.id > round.id);
        player.MoveClock(Game.Clubs.instance.currentRound!.startAt - ServerTime.UtcNow + TimeSpan.FromSeconds(1));
        player.Tap("Boosters");
        BuyBooster();
        player.MoveClock(TimeSpan.FromSeconds(12));
        player.WaitFor("Round ends in");
        player.Play(2);
        // Still there after the page has moved on to the running round.
        Assert.Single(me.cvcBoosters);
    }

    [Fact]
    public void ABoosterIsBoughtOnceAndRacesAllOpponentsAtOnce()
    {
        // Replaces the 200 that Join sets.
        Join("Boosters", static him => him.user.energy = 60);
        AccountLocalStorage.instance!.cvcTeamIds = [.. Cyclists.instance.GetCurrentTeam().Take(4).Select(static rider => rider.id)];
        BuyBooster();
        Assert.Single(me.cvcBoosters);

        player.Tap("Races");
        player.Tap("Race all");
        // Energy comes while they ride, and the server counts without the price already.
        player.Until(() => player.line.requests.Exists(static request => request.Contains("cvcFightAll")) && !GraphQLClient.anyPending);
        player.MoveClock(TimeSpan.FromSeconds(Defs.game.one_energy_per_x_seconds));
        player.WaitFor<CvcWinPanel>();
        player.Play(2);
        player.Tap("Claim");
        player.WaitFor<CvcChallengePlayerEntry>();
        player.Play(1);
        var raced = me.clubMember!.cvc_challenged_players.Count;
        // Compares three counts crosswise: opponents with those raced, and those raced with the
        // reports.
        Assert.Equal((Game.Clubs.instance!.allOpponents!.Count, raced), (raced, Game.Clubs.instance.cvcReports.Count));
        // No opponent is left; others come for their price.
        player.Tap("Refresh");
        player.Until(static () => me.clubMember!.cvc_challenged_players.Count == 0);
        // Noted after the refresh has gone through, so its price is included. A sum that only the
        // running game believed in would differ after the restart.
        var before = (me.gems, me.energy, me.club_coins, me.clubMember!.leaguePointsEarned);
        player.Restart();
        player.WaitForHome();
        Assert.Equal(before, (me.gems, me.energy, me.club_coins, me.clubMember!.leaguePointsEarned));
    }

    [Fact]
    public void AnExplorerInTheTeamFindsAPointWithTheBooster()
    {
        // The weakest one, whom nobody would guess to ride.
        Join("Races", static him =>
        {
            him.user.level = 30;
            // Takes all skills away first, so that the one given next is the only one in the team.
            foreach (var rider in him.user.cyclists) rider.skills = [];
            him.user.cyclists.Where(static rider => rider.status == CyclistRecruitState.TeamMember).MinBy(
                static rider => rider.power)!.skills =
                [new() { id_skill = 1, type = SkillType.EXPLORER, strength = 1, level = 1 }];
        });
        player.WaitFor<CvcChallengePlayerEntry>();
        // The same rider as above, found again by the lowest power, now rides alone.
        AccountLocalStorage.instance!.cvcTeamIds = [Cyclists.instance.GetCurrentTeam().MinBy(static rider => rider.power)!.id];
        // Bought by a direct call instead of on the page, so the test itself has to add the
        // booster to the player's list.
        me.cvcBoosters.Add(player.Finish(ServerApi.instance!.BuyCvCBooster(CvCBoosterEffectType.POINT_EXPLORATION))!);
        RaceFirst();
        player.WaitFor<CvcWinPanel>();
        var report = Assert.Single(Game.Clubs.instance!.cvcReports);
        // Exactly one point more than a win over this opponent brings: where PointsForWin gives
        // 10, the report has to say 11.
        Assert.Equal(Backend.Others.PointsForWin(report.opponent.highest_power) + 1, report.leaguePointsGain);
    }
}
