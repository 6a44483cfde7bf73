/*
 * Carries the amounts of a reward and names the fields to query for each kind of reward. A field
 * that a query leaves out stays null, which is different from an amount of 0.
 */
namespace GameCoreEngine;

/// <summary>The amounts in a reward; merge is a number of merge items.</summary>
public class AllRewardResponse
{
    public int? gold;
    public int? experience;
    public int? gems;
    public int? merge;
    public int? energy;
    public int? tier_upgraders;
    public int? tech_points;
    public int? prestige_points;
    public int? event_tokens;
    public int? club_coins;

    public static List<QuerySection> GetQuerySection() =>
    [
        "gold", "experience", "gems", "merge", "energy", "tier_upgraders", "tech_points", "prestige_points", "event_tokens", "club_coins",
    ];

    public static List<QuerySection> GetDailyRewardQuerySection() => ["gold", "gems", "merge", "tier_upgraders", "tech_points", "energy"];

    /// <summary>
    /// Leaves out energy, event tokens and club coins, but asks for experience and prestige points,
    /// which the daily reward does not.
    /// </summary>
    public static List<QuerySection> GetClubChestRewardQuerySection() =>
        ["gold", "experience", "gems", "tier_upgraders", "merge", "tech_points", "prestige_points"];
}
