/*
 * Checks how a Transaction combines and applies resources, and that the client's Transaction and
 * the server's Holdings reach the same player record. Apply takes no player: it changes the one of
 * the Fixture, which therefore has to be built first.
 */
using GameCoreEngine;
using Modules.GraphQL;

namespace GameCore.Tests.Players;

public class TransactionTests
{
    /// <summary>
    /// Gold gives 100 - 30 = 70 and gems 0 - 10 = -10, so a change may be negative. Merge items are
    /// not subtracted: those of both sides are listed, without the null. Combine leaves its two
    /// inputs as they were.
    /// </summary>
    [Fact]
    public void APurchaseIsTheRewardWithoutTheCost()
    {
        Fixture _ = new();
        MergeItemResource item = new(ResourceType.gold, 2);
        Transaction reward = new(gold: 100, mergeItems: item);
        Transaction cost = new(gold: 30, gems: 10, mergeItems: [item, null]);
        var change = reward.Combine(cost, asCost: true);

        Assert.Equal((70, -10), (change.GetAmount(ResourceType.gold), change.GetAmount(ResourceType.gems)));
        Assert.Equal([1, 1], change.mergeItemsNoNulls.Select(merged => merged.amount));
        Assert.Equal((100, 30), (reward.GetAmount(ResourceType.gold), cost.GetAmount(ResourceType.gold)));
        Assert.Same(item, reward.mergeItemsNoNulls[0]);
    }

    /// <summary>
    /// Apply works in list order and does not roll back: gold is already added when the multiplier
    /// throws, and gems are not reached.
    /// </summary>
    [Fact]
    public void ItemsBeforeAnUnsupportedOneStayApplied()
    {
        Fixture all = new();
        Transaction reward = new([(ResourceType.gold, 5), (ResourceType.event_tokens_multiplier, 2), (ResourceType.gems, 5)]);
        var error = Assert.Throws<NotImplementedException>(() => reward.Apply());
        Assert.Equal("Unsupported resource type: event_tokens_multiplier", error.Message);
        Assert.Equal((5, 0), (all.player.gold, all.player.gems));
    }

    [Fact]
    public void TheServerComesToTheSameAmounts()
    {
        // Each side needs a row of its own, or one side's changes would show in the other.
        static UserDb NewRow() => Fixture.Complete(new() { gold = 100, energy = 60, refreshers = 3 });
        Fixture all = new(NewRow());
        Holdings server = new(NewRow(), new(), all.game, all.player.currentSeasonPass);
        List<Resource> cost = [new SimpleResource(ResourceType.gold, 60), new SimpleResource(ResourceType.refreshers, 2)];
        List<Resource> reward =
        [
            new SimpleResource(ResourceType.gold, 20), new SimpleResource(ResourceType.energy, 50),
            new SimpleResource(ResourceType.skill_point_expert, 4), new SimpleResource(ResourceType.tech_bike, 1),
            new TemporaryResource(ResourceType.power, ServerTime.UtcNow.AddHours(1), 30),
            new CyclistResource { type = ResourceType.cyclist, cyclist = new() { id = 7, skills = [], hiredAt = ServerTime.UtcNow } },
        ];

        Assert.True(server.CanPay(cost));
        // Either half could be paid alone, but together they need 120 of 100 gold, so CanPay has
        // to add up equal resources.
        Assert.False(server.CanPay([.. cost, .. cost]));
        server.Pay(cost);
        server.Give(reward, ServerTime.UtcNow);
        Assert.True(new Transaction(cost).Apply(asCost: true) && new Transaction(reward).Apply());

        // The ids are made equal first, so that the comparison of the whole JSON turns on the
        // amounts.
        server.player.id = all.player.id_user;
        Assert.Equal(RecordJson.Write(server.player), RecordJson.Write(all.player.playerDb));
        // Energy ends at 70 and not at 60 + 50 = 110. Spent and earned gold are counted apart, 60
        // and 20, not as a net 40.
        Assert.Equal((60, 70, 60, 20), (all.player.gold, all.player.energy, all.player.spend_resource_gold, all.player.earn_resource_gold));
        Assert.Equal((4, 4), (server.skillPoints.expert, SkillPoints.instance.GetPoints(SkillType.EXPERT)));
    }
}
