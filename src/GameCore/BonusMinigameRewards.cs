namespace GameCoreEngine;

/// <summary>What the player has won in bonus sprints and not claimed yet, the oldest first.</summary>
public class BonusMinigameRewards
{
    public event Action? rewardsChanged;

    public BonusMinigameRewards() : this([]) { }

    public BonusMinigameRewards(List<BonusMinigameRewardDb> unclaimedBonusMinigameRewardDbs) =>
        unclaimedRewards = unclaimedBonusMinigameRewardDbs;

    public List<BonusMinigameRewardDb> unclaimedRewards { get; set; }

    /// <summary>Keeps the rewards' own resources, so a change there shows here.</summary>
    public BonusMinigameRewardDb Add(int id, int premiumTradeId, Transaction freeReward, Transaction premiumReward)
    {
        var added = new BonusMinigameRewardDb
        {
            id = id,
            premiumTradeId = premiumTradeId,
            createdAt = ServerTime.UtcNow,
            freeRewards = freeReward.resourcesNoNulls,
            premiumRewards = premiumReward.resourcesNoNulls,
        };
        unclaimedRewards.Add(added);
        rewardsChanged?.Invoke();
        return added;
    }

    public void Remove(int id)
    {
        unclaimedRewards.RemoveAll(reward => reward.id == id);
        rewardsChanged?.Invoke();
    }
}
