/*
 * Shows a trade's definition as flat values and puts a default where the definition leaves a field
 * empty. Most getters read tradeDef at the moment of the call, so they change as soon as Renew
 * swaps it, while category, type, adTrade and cyclistReward are stored and change only when Renew
 * runs. Costs and rewards can be read as transactions or as summed amounts of one resource. What
 * depends on time asks ServerTime on each read, so two reads can differ.
 */
namespace GameCoreEngine;

// The show conditions read these by their names.
public partial class Trade
{
    public int id_trade => tradeDef.id;
    public string description => tradeDef.description;
    /// <summary>A new transaction on every read, like the rewards.</summary>
    public Transaction cost => tradeDef.cost ?? [];
    /// <summary>
    /// The conversion to Transaction clones each item, so applying or changing the result leaves
    /// the definition alone. A missing list becomes an empty transaction.
    /// </summary>
    public Transaction reward => tradeDef.reward ?? [];
    public int oldReward => tradeDef.oldReward ?? -1;
    public Transaction rewardPeriodic => tradeDef.periodic_reward ?? [];
    public int cost_ad => tradeDef.cost_ad;
    public int retention_days => tradeDef.retention_days;
    public string icon => tradeDef.icon;
    public string label => tradeDef.label;
    public int limit_per_day => tradeDef.limit_per_day;
    public int row => tradeDef.row;
    public int column => tradeDef.column;
    /// <summary>
    /// -1 where the definition sets none. GetPurchaseLimit returns this number only when
    /// hasAdLimitPerInterval holds, and otherwise the daily limit.
    /// </summary>
    public int ad_limit_per_interval => tradeDef.ad_limit_per_interval ?? -1;
    public int ad_reset_interval_in_seconds => tradeDef.ad_reset_interval_in_seconds ?? -1;
    public float flexible_width => tradeDef.flexible_width;
    public bool show_reward_type_string => tradeDef.show_reward_type_string;
    public List<string>? show_condition => tradeDef.show_condition;
    public string? store_id => tradeDef.store_id;
    public SpecialTag special_tag => tradeDef.special_tag;
    public string tradeSourceID => $"trade{id_trade}";
    public string? old_cost => tradeDef.old_cost;
    public List<Resource>? old_values => tradeDef.old_values;
    public string? extra_bonus => tradeDef.extra_bonus;
    public string? extra_value => tradeDef.extra_value;
    public int discount => tradeDef.discount ?? 0;
    /// <summary>Whether the trade is bought through the store.</summary>
    public bool isIap => tradeDef.android_store_id != null;
    public ShopCategory category { get; private set; }
    /// <summary>
    /// NONE where the definition's text matches no TradeType; upper and lower case are treated
    /// alike.
    /// </summary>
    public TradeType type { get; private set; }
    /// <summary>Only special trades have a start.</summary>
    public DateTime? startsAt { get; private set; }
    /// <summary>
    /// Lives in the definition, where End and the times of a special trade overwrite it.
    /// </summary>
    public DateTime? endsAt => tradeDef.endsAt;
    public bool isWithinTimeBounds => TradeRules.IsWithinTimeBounds(startsAt, endsAt, ServerTime.UtcNow);
    /// <summary>
    /// A minigame is an offer whatever its other fields say. Any other trade must be shown among
    /// the popups, have a store id and be neither NONE nor BASIC_PACK.
    /// </summary>
    public bool isOffer => type == TradeType.MINIGAME
        || tradeDef.showAmongPopups && type is not (TradeType.NONE or TradeType.BASIC_PACK) && isIap;
    public bool isResourceType => type == TradeType.RESOURCE;
    /// <summary>
    /// Null without an interval limit. Otherwise the very counter in the player's list, so what is
    /// counted here is counted there.
    /// </summary>
    public AdTrade? adTrade { get; private set; }
    /// <summary>
    /// Only the first cyclist in the reward, or null.
    /// </summary>
    public CyclistDb? cyclistReward { get; private set; }
    /// <summary>
    /// Kept in the definition, so Renew has to carry it over when the new definition knows fewer
    /// purchases.
    /// </summary>
    public TradeRecordDb? record { get => tradeDef.record; set => tradeDef.record = value; }
    public int? purchase_limit_count => tradeDef.purchase_limit_count;
    public DateTime? purchase_limit_count_from => tradeDef.purchase_limit_count_from;
    public bool isSpecialForPlayer => tradeDef.isSpecialForUser;
    public int gemCost => Sum(tradeDef.cost, ResourceType.gems);
    public int eventTokensCost => Sum(tradeDef.cost, ResourceType.event_tokens);
    public int clubCoinsCost => Sum(tradeDef.cost, ResourceType.club_coins);
    public int goldReward => Sum(tradeDef.reward, ResourceType.gold);
    public int gemsReward => Sum(tradeDef.reward, ResourceType.gems);
    public int periodicGemsReward => Sum(tradeDef.periodic_reward, ResourceType.gems);
    public int tierUpgradersReward => Sum(tradeDef.reward, ResourceType.tier_upgraders);
    public int energyReward => Sum(tradeDef.reward, ResourceType.energy);
    public int techPointsReward => Sum(tradeDef.reward, ResourceType.tech_points);
    public int eventTokensReward => Sum(tradeDef.reward, ResourceType.event_tokens);
    public int clubCoinsReward => Sum(tradeDef.reward, ResourceType.club_coins);
    public int earlyAccessReward => Sum(tradeDef.reward, ResourceType.early_access_event);
    public bool hasAdLimitPerInterval => TradeRules.HasAdLimitPerInterval(tradeDef);
    public bool isRetentionDepleted => TradeRules.IsRetentionDepleted(tradeDef);
    public bool canRetentionBeClaimedToday => TradeRules.CanRetentionBeClaimedToday(tradeDef, ServerTime.UtcNow);

    /// <summary>
    /// Adds up only positive amounts of the type: 100, -30 and 50 gold give 150. A missing list
    /// gives 0.
    /// </summary>
    static int Sum(List<Resource>? resources, ResourceType type)
    {
        var sum = 0;
        foreach (var resource in resources ?? [])
            if (resource.type == type && resource.amount > 0) sum += resource.amount;
        return sum;
    }
}
