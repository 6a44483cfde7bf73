namespace GameCoreEngine;

/// <summary>How fast people with something for the team come into the camp, how many of them wait, and what they bring.</summary>
public sealed class CampPace(GameDef game, List<UpgradeCampDef> upgrades, int level)
{
    /// <summary>Seconds between two of them, before and after the daily limit.</summary>
    public readonly int shortInterval =
        game.merge_camp_interval_seconds - CountOf(UpgradeCampType.SPAWNING_INTERVAL_REDUCTION, upgrades, level);
    public readonly int longInterval = game.merge_camp_interval_seconds_2
        - CountOf(UpgradeCampType.SPAWNING_INTERVAL_REDUCTION, upgrades, level);
    public readonly int dailyLimit = game.merge_camp_slower_limit + 2 * CountOf(UpgradeCampType.MAX_CAMP_ITEMS_DAY_LIMIT, upgrades, level);
    public readonly int maxAmount = game.camp_items_max_at_once + CountOf(UpgradeCampType.MAX_CAMP_ITEMS_AT_ONCE, upgrades, level);
    public readonly int gold = game.merge_camp_gold_amount + 3 * CountOf(UpgradeCampType.EXTRA_GOLD_IN_CAMP_ITEMS, upgrades, level);

    /// <summary>The levels so far that brought this effect.</summary>
    public static int CountOf(UpgradeCampType type, List<UpgradeCampDef> upgrades, int level) =>
        upgrades.Count(row => row.level <= level && row.EffectType == type);

    /// <param name="claimed">Since the day began.</param>
    public TimeSpan GetInterval(int claimed) => TimeSpan.FromSeconds(claimed < dailyLimit ? shortInterval : longInterval);

    /// <summary>Lets the guests come who are due by now. With the first of a new day the claims are counted anew.</summary>
    public CampState CatchUp(CampState state, DateTime now)
    {
        while (state.waiting < maxAmount && state.last + GetInterval(state.claimed) is var next && next < now)
            state = new(state.waiting + 1, next, next.Date > state.last.Date ? 0 : state.claimed);
        return state;
    }
}

/// <param name="waiting">People who are there.</param>
/// <param name="last">When the last of them came.</param>
/// <param name="claimed">Since the day began.</param>
public readonly record struct CampState(int waiting, DateTime last, int claimed)
{
    /// <summary>
    /// One of them gives what he has. Into a full camp nobody came, so the next one sets out only now, and on another day the claims are
    /// counted anew.
    /// </summary>
    public CampState Claim(bool wasFull, DateTime now) =>
        new(waiting - 1, wasFull ? now : last, wasFull && now.Date > last.Date ? 1 : claimed + 1);
}
