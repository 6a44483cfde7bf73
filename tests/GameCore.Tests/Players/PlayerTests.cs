/*
 * Checks what happens to the player's stocks, levels, limits and tutorial state, and above all
 * which events come and in which order. Most tests make a Fixture, change its player through a
 * resource, a transaction or a property, and compare the recorded texts. Fixtures replace the
 * static player, so a test works with one at a time.
 */
using GameCoreEngine;

namespace GameCore.Tests.Players;

public class PlayerTests
{
    [Fact]
    public void ATransactionAnnouncesItselfAndThenReportsItemByItem()
    {
        Fixture all = new(new() { gold = 150, gems = 50 });
        void Note(Transaction transaction, bool isAnimated) => all.events.Add($"applying, animated {isAnimated}");
        // The event is static and outlives the test, so the listener is taken off again even if an
        // assertion fails.
        Transaction.applyingTransaction += Note;
        try
        {
            // The gems would suffice but the gold doesn't, so the whole price is refused and
            // nothing is reported.
            Assert.False(PlayerResources.Apply(new(gold: 200, gems: 5), asCost: true, isAnimated: true));
            Assert.Empty(all.events);

            Transaction cost = new(gold: 100, gems: 5);
            Assert.True(PlayerResources.Apply(cost, asCost: true, isAnimated: true));
            // For each resource the spending counter comes first, while the stock is still the old
            // one, then the event of the resource and then the general one. Gold is finished
            // before gems begin, hence gold 50 in the second group.
            Assert.Equal(
                [
                    "applying, animated True",
                    "spend_resource_gold, gold 150", "gold -100", "any: gold -100",
                    "spend_resource_gems, gold 50", "gems -5", "any: gems -5",
                ],
                all.events);
            Assert.Equal((100, 5, true),
                (all.player.spend_resource_gold, all.player.spend_resource_gems, all.player.shouldRefreshClubInfo));
            // Applied as a cost, the transaction now holds negative amounts, and the positive
            // amount of such an entry is 0.
            Assert.Equal((-100, 0), (cost.GetAmount(ResourceType.gold), cost.GetPositiveAmount(ResourceType.gold)));
            Assert.False(cost.Apply());
        }
        finally
        {
            Transaction.applyingTransaction -= Note;
        }
    }

    [Fact]
    public void LevelsAreReportedBeforeTheGainThatBroughtThem()
    {
        // 90 + 30 = 120 pays 100 for level 4 and 10 for level 5. The remaining 10 don't reach the
        // 99 for level 6. The reward is only handed to listeners, so the player's gold stays 0.
        Fixture all = new(new() { level = 3, experience = 90 },
            [new() { level = 4, reqXp = 100, gold = 40 }, new() { level = 5, reqXp = 10, gold = 50 }, new() { level = 6, reqXp = 99 }]);
        all.player.experience += 30;
        Assert.Equal(
            [
                "experience -100", "any: experience -100", "level +1", "reached 4 for 40 gold",
                "experience -10", "any: experience -10", "level +1", "reached 5 for 50 gold",
                "experience +30", "any: experience +30",
            ],
            all.events);
        Assert.Equal((5, 10, 0), (all.player.level, all.player.experience, all.player.gold));
    }

    [Fact]
    public void AListenerThatFailsDoesNotEndAllLevels()
    {
        Fixture all = new(new() { level = 1 }, [new() { level = 2, reqXp = 10 }, new() { level = 3, reqXp = 10 }]);
        static void Fail(int level, Transaction reward) => throw new InvalidOperationException();
        all.player.leveledUp += Fail;
        // The exception of the listener comes out of the setter. The next gain must still raise
        // the level, which would fail if the player were left in the middle of a level-up.
        Assert.Throws<InvalidOperationException>(() => all.player.experience = 10);
        all.player.leveledUp -= Fail;
        all.player.experience = 10;
        Assert.Equal(3, all.player.level);
    }

    [Theory]
    [InlineData(ResourceType.energy, 55, 30, 15)] // up to 60, and 10 of the season pass
    [InlineData(ResourceType.energy, 80, 30, 0)]
    [InlineData(ResourceType.gems, 55, 30, 30)]
    public void ARewardOfEnergyStopsAtTheLimit(ResourceType type, int stock, int reward, int added)
    {
        Fixture all = new(new() { energy = stock, gems = stock });
        SimpleResource resource = new(type, reward);
        Assert.True(resource.Apply());
        // The limit is 60 + 10 = 70, so 15 of 30 fit onto 55. A stock of 80 gets nothing but isn't
        // cut down either. The resource's own amount becomes what was really added, so that it can
        // be shown.
        Assert.Equal((added, stock + added), (resource.amount, all.player.GetResourceAmount(type, false)));
    }

    /// <summary>
    /// Gold from a trade goes into the stock but not into the counter of earned gold, which
    /// achievements use.
    /// </summary>
    [Theory]
    [InlineData(ResourceOrigin.Unknown, 50), InlineData(ResourceOrigin.Trade, 0)]
    public void BoughtGoldIsNotEarned(ResourceOrigin origin, int earned)
    {
        Fixture all = new();
        new SimpleResource(ResourceType.gold, 50) { origin = origin }.Apply();
        Assert.Equal((50, earned), (all.player.gold, all.player.earn_resource_gold));
    }

    /// <summary>
    /// The fixture's pass has id 1 and 10 extra energy. The same id with 20 reports only the
    /// difference, and another id reports the pass as well, after the limits. A limit that stays
    /// the same is not mentioned.
    /// </summary>
    [Theory]
    [InlineData(1, 20, 0, "energy limit +10")]
    [InlineData(2, 10, -5, "champ limit -5", "pass")]
    [InlineData(2, 10, 0, "pass")]
    public void ANewSeasonPassMovesTheLimits(int id, int energy, int champ, params string[] expected)
    {
        Fixture all = new();
        all.player.currentSeasonPass = new() { id = id, extra_energy_cap = energy, extra_energy_champ_cap = champ };
        Assert.Equal(expected, all.events);
    }

    [Fact]
    public void TemporaryPowerCountsUntilItsTime()
    {
        Fixture all = new();
        var now = ServerTime.UtcNow;
        TemporaryResource Power(int amount, int minutes) => new(ResourceType.power, now.AddMinutes(minutes), amount);
        // Power that has already expired is refused and leaves no event.
        Assert.False(Power(5, -1).Apply());
        Assert.True(Power(20, 5).Apply());
        Assert.Equal(["power +20 for a time", "temporary power +20", "any: power +20"], all.events);

        // Added directly to the list, past Apply, so expired entries can get in and no events are
        // raised.
        all.player.temporaryResources.AddRange([Power(30, 9), Power(100, -1), Power(7, -2)]);
        // Only the living entries count: 20 + 30 = 50. The largest is 30, and the 20 end first, in
        // five minutes.
        Assert.Equal(50, all.player.GetResourceAmount(ResourceType.power, includeTemporary: true));
        Assert.Equal(30, all.player.GetMaxTemporaryResourceAmount(ResourceType.power));
        Assert.Equal(20, all.player.GetEarliestExpirationResource(ResourceType.power)!.amount);

        all.events.Clear();
        all.player.RefreshTemporaryResources();
        // Refreshing takes out the two expired entries, 7 before 100, and reports each as a loss.
        // The 20 and 30 stay.
        Assert.Equal(["temporary power -7", "any: power -7", "temporary power -100", "any: power -100"], all.events);
    }

    [Fact]
    public void TutorialStepsAreBits()
    {
        Fixture all = new(new() { tutorial_state = 2 });
        // The steps are joined bit by bit: 2 with 6 gives 6, and true says that something new was
        // added. The next step is contained in 6 already, so it gives false.
        Assert.True(all.player.SetTutorialComplete((TutorialState)6));
        Assert.False(all.player.SetTutorialComplete(TutorialState.MergeTutorialFinished));
        Assert.Equal((6, true), (all.player.tutorial_state, all.player.IsTutorialComplete(TutorialState.Empty)));
    }

    /// <summary>
    /// The results fit a base of 5, one place for each five gym levels begun, and the bought slots:
    /// level 6 gives 5 + 2 = 7, and level 10 with two bought gives 5 + 2 + 2 = 9.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 6), InlineData(5, 0, 6), InlineData(6, 0, 7), InlineData(10, 2, 9)]
    public void TheGymMakesRoomForTheTeam(int gym, int bought, int expected) =>
        Assert.Equal(expected, new Fixture(new() { level_gym = gym, extra_gym_slots = bought }).player.maxCyclistCount);
}
