using System.Text.Json.Serialization;

namespace GameCoreEngine;

/// <summary>What the shop sells or gives.</summary>
public class TradeDef
{
    public int id;
    [field: JsonInclude] public string description { get => field.InWords(); set; }
    public List<Resource>? cost;
    public List<Resource>? reward;
    /// <summary>A former amount of the reward, shown in its place.</summary>
    public int? oldReward;
    /// <summary>What each later day of a retention trade gives.</summary>
    public List<Resource>? periodic_reward;
    /// <summary>Ads to watch in place of the cost.</summary>
    public int cost_ad;
    /// <summary>Days that one purchase pays the periodic reward on.</summary>
    public int retention_days;
    public string icon;
    [field: JsonInclude] public string label { get => field.InWords(); set; }
    /// <summary>Purchases a day; below 1 without limit.</summary>
    public int limit_per_day;
    public ShopCategory? category;
    public int row;
    public int column;
    public float flexible_width;
    public bool show_reward_type_string;
    public List<string>? show_condition;
    /// <summary>A member of TradeType.</summary>
    public string type;
    public DateTime? endsAt;
    public string? old_cost;
    public List<Resource>? old_values;
    public string? extra_bonus;
    public string? extra_value;
    /// <summary>In percent.</summary>
    public int? discount;
    public int? ad_limit_per_interval;
    /// <summary>Counted from the purchase that reached the limit.</summary>
    public int? ad_reset_interval_in_seconds;
    /// <summary>Set for what is bought through the store.</summary>
    public string? android_store_id;
    public SpecialTag special_tag;
    public TradeRecordDb? record;
    public int? purchase_limit_count;
    /// <summary>None to count every purchase.</summary>
    public DateTime? purchase_limit_count_from;
    /// <summary>The player has his own start and end times for it.</summary>
    public bool isSpecialForUser;
    public bool showAmongPopups;

    public string? store_id => android_store_id;

    public static List<QuerySection> GetQuerySection() =>
    [
        "id", "description", "cost", "reward", "oldReward", "periodic_reward", "cost_ad", "retention_days", "icon", "label",
        "limit_per_day", new("category", ShopCategory.GetQuerySection()), "row", "column", "flexible_width", "show_reward_type_string",
        "show_condition", "special_tag", "type", "endsAt", "old_cost", "old_values", "extra_bonus", "extra_value", "discount",
        "ad_limit_per_interval", "ad_reset_interval_in_seconds", "android_store_id", "record", "purchase_limit_count",
        "purchase_limit_count_from", "isSpecialForUser", "showAmongPopups",
    ];
}

public class ShopCategory
{
    public int id;
    [field: JsonInclude] public string? label { get => field.InWords(); set; }
    public int order;
    /// <summary>Whether the category shows how long its trades still last.</summary>
    public bool isTimerAllowed;
    [field: JsonInclude] public string? description { get => field.InWords(); set; }
    public CategoryType type;

    public static List<QuerySection> GetQuerySection() => ["id", "label", "order", "isTimerAllowed", "description", "type"];
}
