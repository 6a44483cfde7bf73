/*
 * Takes a player through a season: claiming on the free, classic and tour branches, buying the
 * pass and more levels, gaining progress, and the change to the next season. Each test begins with
 * ComeWith, which writes the wanted state into the player's data before the game opens on the
 * season screen. After that the tests tap, lose requests or move the clock, and read the result
 * through me and pass. Several restart the game at the end, to see that what was gained is stored
 * and not just shown.
 */
namespace Journeys.Gifts;

public sealed class SeasonTests : IDisposable
{
    const int Level = 3;
    GamePlayer player;

    public void Dispose() => player.Dispose();

    static Player me => Player.instance;
    /// <summary>
    /// Read anew at each use, because the next season brings another pass with another id.
    /// </summary>
    static SeasonPassDb pass => me.currentSeasonPass;

    /// <summary>
    /// Sets the same number of claimed rewards on all three branches. With level 23 and claimed 14,
    /// level 15 is the next to claim on each. Five wins at once come with the classic pass,
    /// otherwise none.
    /// </summary>
    void ComeWith(bool classic = false, bool tour = false, int claimed = 0, int level = Level, int gems = 500, int energy = 0) =>
        player = GamePlayer.At(ScreenType.SeasonPass, (him, content) =>
        {
            LatePlayer.BecomeUndisturbed(him, content);
            LatePlayer.InSeason(him, content, level);
            (him.user.gems, him.user.energy) = (gems, energy);
            (him.pass.boughtClassic, him.pass.boughtTour, him.pass.multi_quick_win) = (classic, tour, classic ? 5 : 0);
            him.pass.picked_reward_index_free = him.pass.picked_reward_index_classic = him.pass.picked_reward_index_tour = claimed;
        });

    /// <summary>A player who can't win several races at once yet is led to the reward that allows it.</summary>
    [Theory]
    [InlineData(Level)]
    [InlineData(0)]
    public void TheHandFindsManyWinsFarDownTheRoad(int level)
    {
        ComeWith(level: level);
        // Leaves the season screen first, so that the next call has to open it.
        player.Open(ScreenType.Camp);
        SeasonPassScreen.OpenAtSimulations();
        player.Until(static () => GamePlayer.Find<TutorialHand>() is { } hand && Eyes.IsVisible(hand.handImage));
    }

    /// <summary>Presses the button of a level's branch: "free", "classic" or "tour".</summary>
    void PressClaim(string branch, int level)
    {
        // Lines are found by labels such as "classic 1", and each must hold exactly one button.
        player.WaitFor($"{branch} {level}");
        player.Tap(player.Find($"{branch} {level}")!.sceneObject.FindAll<PushButton>().Single());
    }

    /// <summary>In the last days of a season he is asked once more.</summary>
    void Buy()
    {
        // Ends when the pass is bought. The "&& false" answers the further question if it comes,
        // but doesn't take that tap for the purchase.
        player.Tap("Buy for");
        player.Until(() => pass.boughtClassic || player.TryTap("Buy anyway", "Buy") && false);
    }

    /// <summary>Scrolls to a line of the road.</summary>
    void ScrollTo(int line)
    {
        GamePlayer.Find<LongList>()!.GoTo(line);
        player.Play(0.5f);
    }

    /// <summary>
    /// Tells how much the player now has of what a level's reward gives, so a test can compare
    /// before and after. Levels count from 1 and the list from 0: level 2 reads ids[1]. It looks at
    /// the first resource of the reward, and a type not listed here fails the test.
    /// </summary>
    static int Owned(SeasonPassType branch, int level)
    {
        var season = Defs.currentSeason;
        var ids = branch switch
        {
            SeasonPassType.FREE => season.rewards_free,
            SeasonPassType.CLASSIC => season.rewards_classic,
            _ => season.rewards_tour
        };
        return Defs.seasonRewards.Find(reward => reward.id == ids[level - 1])!.resources![0].type switch
        {
            ResourceType.gold => me.gold, ResourceType.gems => me.gems, ResourceType.energy => me.energy,
            var other => throw new NotSupportedException($"{other}"),
        };
    }

    /// <summary>Two quick taps are one claim, and an answer that is lost changes nothing.</summary>
    [Fact]
    public void EachBranchGivesItsRewardOnce()
    {
        ComeWith(classic: true, tour: true, claimed: 1);
        var lost = new HashSet<string>();
        // Add is true for a request not seen before, so each branch loses the answer to its first
        // claim and gets the one to its repetition.
        player.line.losesAnswer = request => request.Contains("seasonPassClaimReward") && lost.Add(request);
        player.TakePicture("season");
        foreach (var (branch, type) in new[] { ("free", SeasonPassType.FREE), ("classic", SeasonPassType.CLASSIC),
            ("tour", SeasonPassType.TOUR) })
        {
            var before = Owned(type, 2);
            PressClaim(branch, 2);
            // The second quick tap may find nothing to hit, so it is allowed to fail.
            player.TryTap($"{branch} 2");
            player.Tap("Try again");
            // Waits for exactly 2: a claim counted twice would go past it and the wait would fail.
            player.Until(() => Index(type) == 2);
            Assert.True(Owned(type, 2) > before);
            // A popup left open would lie over the button of the next branch.
            player.Until(static () => !AbstractPopup.isAnyOpen);
        }
        var all = (me.gold, me.gems, me.season_claimer, pass.picked_reward_index_free, pass.picked_reward_index_classic,
            pass.picked_reward_index_tour);
        player.Restart();
        player.WaitForHome();
        Assert.Equal(all, (me.gold, me.gems, me.season_claimer, pass.picked_reward_index_free, pass.picked_reward_index_classic,
            pass.picked_reward_index_tour));

        static int Index(SeasonPassType type) => type switch
        {
            SeasonPassType.FREE => pass.picked_reward_index_free, SeasonPassType.CLASSIC => pass.picked_reward_index_classic,
            _ => pass.picked_reward_index_tour,
        };
    }

    [Fact]
    public void APassOpensAlsoWhatWasReachedBefore()
    {
        // Three levels reached, nothing claimed and no pass: the first classic reward is earned
        // but closed.
        ComeWith();
        player.Tap("info");
        player.WaitFor("Those marked \"Free\" are for everybody");
        player.Press(Key.Escape);
        player.Until(static () => !AbstractPopup.isAnyOpen);
        // Without the pass this press leads to the offer; after the purchase the same press
        // claims.
        PressClaim("classic", 1);
        Buy();
        // Thanks may come first.
        player.Until(() => !player.TryTap("Collect") && Eyes.TryReach("Tour", out _));
        Assert.True(pass.boughtClassic);
        PressClaim("classic", 1);
        player.Until(static () => pass is { picked_reward_index_classic: 1, multi_quick_win: 5 });
        player.TakePicture("season-classic");
    }

    [Fact]
    public void MoreLevelsAreSoldOnceNearTheEndOfTheRoad()
    {
        // One claim short: with 14 rewards taken more levels are refused, and with the 15th they
        // are sold.
        ComeWith(level: 23, claimed: 14);
        ScrollTo(20);
        player.Tap("classic 22");
        player.WaitFor("More levels for 100");
        player.TakePicture("season-closed");
        player.Press(Key.Escape);
        player.Until(static () => !AbstractPopup.isAnyOpen);
        player.Tap("More levels");
        player.WaitFor("Not so fast");
        player.Press(Key.Escape);
        player.Until(static () => !AbstractPopup.isAnyOpen);
        ScrollTo(14);
        PressClaim("free", 15);
        player.Until(static () => pass.picked_reward_index_free == 15);
        // Read after the claim, since the reward itself could be gems and would blur the price.
        var gems = me.gems;
        var lost = 0;
        // The purchase is carried out but its answer is lost, so trying again must not cost
        // another 100.
        player.line.losesAnswer = request => request.Contains("seasonPassBuyNextTier") && lost++ == 0;
        ScrollTo(20);
        player.Tap(GamePlayer.Find<SeasonPassScreen>()!.buyNextTierButton!);
        player.Tap("Try again");
        player.Until(static () => SeasonPass.currentLastLevel == 30);
        player.Play(3);
        player.TakePicture("season-more");
        Assert.Equal(gems - 100, me.gems);
        player.Restart();
        player.WaitForHome();
        Assert.Equal((gems - 100, 30), (me.gems, SeasonPass.currentLastLevel));
    }

    /// <summary>Whatever the season asks for.</summary>
    [Fact]
    public void SeveralWinsAtOnceCountAsOften()
    {
        // The classic pass allows five wins at once, and the energy pays for them. With all
        // reached levels claimed, no old reward is left open.
        ComeWith(classic: true, claimed: Level, energy: 40);
        var track = Worldmap.instance.roadmaps[0].allTracks.OfType<SprintTrack>().First(static track => track.isCompleted);
        var (wins, progress) = (me.races_win, pass.progress);
        Assert.Equal(RaceStarter.Result.Success, player.Finish(RaceStarter.Simulate(track, 5, forceReturnToRoadmap: true)));
        // Taps away whatever the wins bring up, until the roadmap stands still.
        player.Until(() => ScreenManager.instance is { inTransition: false, currentScreen: RoadmapScreen }
            || player.TryTap("Continue", "Claim") && false);
        player.Open(ScreenType.SeasonPass);
        // What counts depends on the season. Five wins add 5, or the energy they cost: at 6 a race
        // that is 30. For another objective the progress must stay as it was.
        progress += Defs.currentSeason.seasonObjectiveType.type switch
        {
            "races_win" => 5,
            "spend_resource_energy" => 5 * track.energy_cost,
            _ => 0
        };
        player.Play(2);
        player.TakePicture("season-gain");
        Assert.Equal((wins + 5, progress), (me.races_win, pass.progress));
        player.Restart();
        player.WaitForHome();
        Assert.Equal((wins + 5, progress), (me.races_win, pass.progress));
    }

    [Fact]
    public void APassThatGetsLostOnItsWayComesSoonAfter()
    {
        ComeWith();
        // Started again by hand, so that the loss can be arranged before the game has come home.
        player.Close();
        player.Start();
        var lost = 0;
        player.line.loses = request => request.Contains("getCurrentSeasonPass") && lost++ == 0;
        player.WaitForHome();
        player.Until(static () => pass.finished_level == Level);
        // The counter goes up with each request for the pass, lost or not, so more than one means
        // that it was asked for again.
        Assert.True(lost > 1);
    }

    /// <summary>The player reads for weeks what he has bought, until his season is over.</summary>
    [Fact]
    public void APassEndsWithItsSeason()
    {
        ComeWith();
        var season = pass.id;
        player.Tap("Classic");
        Buy();
        // The thanks for the purchase stay open on purpose while the season ends beneath them, and
        // are collected after the change.
        player.WaitFor("Collect");
        player.MoveClock(TimeSpan.FromDays(28));
        player.Until(() => pass.id == season + 1, 90);
        player.Tap("Collect");
        player.Until(static () => GamePlayer.Find<AfterPurchasePopup>() == null);
        player.Play(1);
        // What was bought belongs to the old season; the new pass starts without it.
        Assert.False(pass.boughtClassic);
    }

    /// <summary>There is room for only so much at once, so it comes in more than one letter.</summary>
    [Fact]
    public void AllEnergyOfAForgottenPassComesByMail()
    {
        // Nothing is claimed, so 20 levels on three branches make 60 forgotten rewards.
        ComeWith(classic: true, tour: true, level: 20);
        var season = Defs.currentSeason;
        var ids = new[] { season.rewards_free, season.rewards_classic, season.rewards_tour }.SelectMany(static branch => branch.Take(20));
        // Added up before the clock moves, while the definitions are still those of this season. A
        // reward without resources counts as none.
        var earned = Energy(ids.SelectMany(static id => Defs.seasonRewards.Find(reward => reward.id == id)!.resources ?? []));
        player.MoveClock(TimeSpan.FromDays(28));
        player.Restart();
        player.WaitForHome();
        var letters = GameCore.instance.inboxRewardDbs.FindAll(static letter => letter.title == "The season and your pass are over");
        Assert.Equal(earned, Energy(letters.SelectMany(static letter => letter.rewards)));
        // If the most at once were 100, a letter could bring up to 50. Together the letters must
        // still make up all that was earned.
        Assert.All(letters, static letter => Assert.InRange(Energy(letter.rewards), 0, Defs.game.max_energy_reward / 2));

        static int Energy(IEnumerable<Resource> items) =>
            items.Where(static item => item.type == ResourceType.energy).Sum(static item => item.amount);
    }

    /// <summary>What was earned comes by mail; what would have needed a pass doesn't.</summary>
    [Fact]
    public void TheNextSeasonBeginsWhileThePlayerLooks()
    {
        ComeWith(claimed: 1);
        var (season, gold, gems) = (pass.id, me.gold, me.gems);
        // One of three levels is claimed, so the indexes 1 and 2 stand for levels 2 and 3. ToList
        // is needed: read later, the lazy query would take the rewards of the next season.
        var earned = Enumerable.Range(1, Level - 1).SelectMany(
            static index => Defs.seasonRewards.Find(reward => reward.id == Defs.currentSeason.rewards_free[index])!.resources!).ToList();
        // Leaves exactly one day of the season, so that the step of a day further down ends it.
        player.MoveClock(Defs.currentSeason.dateEnd - ServerTime.UtcNow - TimeSpan.FromDays(1));
        player.Open(ScreenType.Camp);
        player.Open(ScreenType.SeasonPass);
        player.WaitFor("Nearly over");
        player.TakePicture("season-ends");
        player.MoveClock(TimeSpan.FromDays(1));
        player.Until(() => pass.id == season + 1, 90);
        player.Play(2);
        player.TakePicture("season-next");
        // Gold and gems stay as they were, because the rewards wait in the mail until they are
        // collected.
        Assert.Equal((0, 0, gold, gems), (pass.finished_level, pass.picked_reward_index_free, me.gold, me.gems));
        player.Restart();
        player.WaitForHome();
        // One letter brings it with what else had waited.
        var letter = GameCore.instance.inboxRewardDbs.Single(static letter => letter.message.Contains("The season is over"));
        // Compared with "at least", since the same letter may bring more of a type.
        Assert.All(earned, item => Assert.Contains(letter.rewards, sent => sent.type == item.type && sent.amount >= item.amount));
    }
}
