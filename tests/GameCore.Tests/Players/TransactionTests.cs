using GameCoreEngine;

namespace GameCore.Tests.Players;

public class TransactionTests
{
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
    public void TheServerKeepsTheSameBooksInItsRows()
    {
        Fixture all = new(new() { gold = 100, energy = 60, refreshers = 3 });
        UserDb row = new() { gold = 100, energy = 60, refreshers = 3 };
        Holdings rows = new(row, new(), all.game, all.player.currentSeasonPass);
        foreach (var (type, amount) in new[]
        {
            (ResourceType.gold, -60), (ResourceType.gold, 20), (ResourceType.energy, 50), (ResourceType.refreshers, -2),
            (ResourceType.skill_point_expert, 4), (ResourceType.tech_bike, 1),
        })
        {
            new SimpleResource(type, amount).Apply();
            ResourceRules.Change(rows, type, amount);
        }
        var mirrored = all.player.playerDb;
        Assert.Equal(
            (mirrored.gold, mirrored.spend_resource_gold, mirrored.earn_resource_gold, mirrored.energy, mirrored.refreshers),
            (row.gold, row.spend_resource_gold, row.earn_resource_gold, row.energy, row.refreshers));
        Assert.Equal((60, 60, 20, 70, 1, 2, 1), (row.gold, row.spend_resource_gold, row.earn_resource_gold, row.energy, row.refreshers,
            row.spend_resource_refreshers, row.tech_bike_count));
        Assert.Equal((4, 4), (rows.skillPoints.expert, SkillPoints.instance.GetPoints(SkillType.EXPERT)));
    }
}
