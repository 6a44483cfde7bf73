namespace Game;

public enum CrewOrder { Power, Tier, Time }

/// <summary>In which order the crew stands. This machine remembers it.</summary>
public static class CrewOrders
{
    public static CrewOrder current
    {
        get => (CrewOrder)(AccountLocalStorage.instance?.crewOrder ?? 0);
        set
        {
            if (AccountLocalStorage.instance is { } storage) storage.crewOrder = (int)value;
        }
    }

    /// <summary>The best first. By time: who is done comes before who is soon done, and before the rest.</summary>
    public static List<Cyclist> Sort(IEnumerable<Cyclist> team, CrewOrder order)
    {
        var byPower = team.OrderByDescending(static rider => rider.power);
        return order switch
        {
            CrewOrder.Tier => [.. byPower.OrderByDescending(static rider => rider.tier).ThenByDescending(static rider => rider.level)],
            CrewOrder.Time => [.. byPower.OrderBy(static rider => GetEnd(rider) ?? DateTime.MaxValue)],
            _ => [.. byPower],
        };
    }

    /// <summary>When the rider needs the player next: the end of his training or of the work on his highest tier.</summary>
    public static DateTime? GetEnd(Cyclist rider) => rider.training_finish_at is { } trained
        && !(rider.max_tier_upgrade_finish_at < trained)
        ? trained
        : rider.max_tier_upgrade_finish_at;
}
