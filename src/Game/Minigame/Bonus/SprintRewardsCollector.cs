/*
 * Hears the gates of a bonus sprint and keeps two running totals for each resource type, one free
 * and one premium. A catch goes through CollectReward, which looks up its worth in gateRewards,
 * raises both totals and shows a floating text. GetReward then hands out either sum as a
 * Transaction.
 */
namespace Game;

/// <summary>Adds up what the player catches in a bonus sprint.</summary>
public sealed class SprintRewardsCollector : Component
{
    const int TextSize = 90;

    public GateReward[] gateRewards = [];
    public float rewardTextOffset = 130, rewardTextWiggle = 70;
    bool rewardTextIsLeft;

    // In the order in which the types were first caught.
    public OrderedDictionary<ResourceType, int> rewards { get; } = [];
    public OrderedDictionary<ResourceType, int> rewardsPremium { get; } = [];

    protected override void OnStarted()
    {
        foreach (var gate in Scenes.active.FindAll<Gate>()) gate.collected += CollectReward;
    }

    public void CollectReward(ResourceType type)
    {
        if (Array.Find(gateRewards, reward => reward.type == type) is not { } found)
        {
            Log.Error($"Nobody knows what a gate of {type} gives");
            return;
        }
        // Premium is worked out anew from the free total, not added up by itself: two catches of 5
        // with a multiplier of 3 leave 10 and 30.
        var total = rewards.GetValueOrDefault(type) + found.amount;
        (rewards[type], rewardsPremium[type]) = (total, total * found.premiumMultiplier);
        ShowCatch(found);
    }

    public Transaction GetReward(bool premium) =>
        new([.. (premium ? rewardsPremium : rewards).Select(static entry => (entry.Key, entry.Value))]);

    /// <summary>At both sides of the rider in turn.</summary>
    void ShowCatch(GateReward caught)
    {
        if (MinigameCanvas.instance is not { } canvas) return;
        // A random point on a circle beside the middle: with the default 130 and 70, x stays 60 to
        // 200 away from it, so left and right don't mix.
        var (sin, cos) = MathF.SinCos(Random.Shared.NextSingle() * MathF.Tau);
        var side = rewardTextIsLeft ? rewardTextOffset : -rewardTextOffset;
        rewardTextIsLeft = !rewardTextIsLeft;
        FloatingText.Show($"{caught.amount} {caught.type.Glyph()}", TextSize, new(side + cos * rewardTextWiggle, sin * rewardTextWiggle, 0),
            canvas.transform);
    }
}
