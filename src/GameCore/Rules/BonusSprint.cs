namespace GameCoreEngine;

/// <summary>What a gate of a type gives, and how many times as much whoever takes the sponsor's deal gets of it.</summary>
public sealed record GateReward(ResourceType type, int amount, int premiumMultiplier = 2);

/// <summary>A sponsored sprint: the gates on its way, and what they give.</summary>
/// <param name="letters">One for each gate: gold, energy, refreshers, tier upgraders, gems (m).</param>
public sealed record BonusSprint(string letters, params GateReward[] rewards)
{
    /// <summary>All sprints, in the order of their tracks, which give more from tier to tier.</summary>
    public static BonusSprint[] all { get; } =
    [
        new("ggegrmeggerm", new(ResourceType.gold, 130), new(ResourceType.energy, 7), new(ResourceType.refreshers, 1),
            new(ResourceType.gems, 8)),
        new("ggegrmtggerm", new(ResourceType.gold, 210), new(ResourceType.energy, 9), new(ResourceType.refreshers, 2),
            new(ResourceType.tier_upgraders, 3), new(ResourceType.gems, 9)),
        new("gmegrmtggerm", new(ResourceType.gold, 600), new(ResourceType.energy, 11), new(ResourceType.refreshers, 3),
            new(ResourceType.tier_upgraders, 4), new(ResourceType.gems, 10)),
    ];

    public ResourceType[] gates { get; } = [.. letters.Select(letter => letter switch
    {
        'g' => ResourceType.gold,
        'e' => ResourceType.energy,
        'r' => ResourceType.refreshers,
        't' => ResourceType.tier_upgraders,
        _ => ResourceType.gems,
    })];

    /// <summary>The most that can be caught of a resource: from all gates.</summary>
    public int Most(ResourceType type, bool premium = false) =>
        rewards.Where(reward => reward.type == type).Sum(reward => reward.amount * (premium ? reward.premiumMultiplier : 1))
            * gates.Count(gate => gate == type);
}
