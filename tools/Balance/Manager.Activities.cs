using GameCoreEngine;

namespace Balance;

/// <summary>The time that an activity takes, and what it brings less what it costs.</summary>
sealed class Activity
{
    public double minutes;
    public readonly long[] sums = new long[Manager.counted.Length];
}

partial class Manager
{
    /// <summary>What opens when, as LocalDefs of the game has it: with a track of the first road, or with the player's level.</summary>
    static readonly Dictionary<string, (int track, int level)> gates = new()
    {
        ["camp"] = (3, 0), ["hiring"] = (0, 0), ["daily reward"] = (4, 0), ["daily quests"] = (5, 0), ["merge board"] = (6, 0),
        ["season pass"] = (8, 0), ["deliveries"] = (10, 0), ["super tracks"] = (10, 0), ["research"] = (15, 0), ["events"] = (18, 8),
        ["achievements"] = (0, 2), ["level quests"] = (0, 2), ["sponsor's sprint"] = (0, 4), ["contests"] = (0, 5), ["club"] = (0, 6),
    };

    public static readonly ResourceType[] counted =
    [
        ResourceType.gold, ResourceType.gems, ResourceType.energy, ResourceType.experience, ResourceType.tier_upgraders,
        ResourceType.refreshers, ResourceType.tech_points, ResourceType.shards, ResourceType.event_tokens, ResourceType.club_coins,
    ];

    public readonly Dictionary<string, Activity> activities = [];
    readonly HashSet<string> opened = [];
    string current = "riders, buildings";

    Activity activity => activities.TryGetValue(current, out var known) ? known : activities[current] = new();

    /// <summary>Tells what has opened since the last race.</summary>
    void LookAround()
    {
        foreach (var feature in gates.Keys) Uses(feature);
    }

    bool Uses(string feature)
    {
        if (without.Contains(feature)) return false;
        if (!gates.TryGetValue(feature, out var gate)) return true;
        if (gate.track > 0 && !IsWon(gate.track) || user.level < gate.level) return false;
        if (opened.Add(feature)) Say($"  opens: {feature}");
        return true;
    }

    /// <summary>Does it if the feature is open, and books what it takes and brings.</summary>
    bool During(string feature, Func<bool> act)
    {
        if (!Uses(feature)) return false;
        var outer = current;
        current = feature;
        var result = act();
        current = outer;
        return result;
    }

    void During(string feature, Action act) => During(feature, () =>
    {
        act();
        return true;
    });

    long[] Wallet()
    {
        var row = user;
        return [.. counted.Select(type => type == ResourceType.experience ? 0L : ResourceRules.Amount(row, type))];
    }

    void Book(long[] before)
    {
        var (after, sums) = (Wallet(), activity.sums);
        for (var i = 0; i < sums.Length; i++) sums[i] += after[i] - before[i];
    }
}
