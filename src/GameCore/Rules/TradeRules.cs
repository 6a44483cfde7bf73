using System.Text.RegularExpressions;

namespace GameCoreEngine;

/// <summary>When and how often a trade can be made. "Today" begins at midnight UTC.</summary>
public static partial class TradeRules
{
    [GeneratedRegex(@"\$\.player\[\?\(@\.level >= (\d+)\)\]")]
    private static partial Regex levelCondition { get; }

    /// <summary>The least player level among the conditions under which a trade is shown.</summary>
    public static int MinimumLevel(TradeDef def) =>
        def.show_condition?.Select(condition => levelCondition.Match(condition)).Where(found => found.Success)
            .Select(found => int.Parse(found.Groups[1].Value)).DefaultIfEmpty().Max() ?? 0;

    /// <summary>A trade that pays for some days is sold again after the last one.</summary>
    public static bool IsStillPaying(TradeDef def) =>
        def is { retention_days: > 0, record.purchased_at.Count: > 0 } && !IsRetentionDepleted(def);

    public static bool IsWithinTimeBounds(DateTime? startsAt, DateTime? endsAt, DateTime now) => !(startsAt > now) && !(endsAt <= now);

    /// <summary>Whether a trade's ads are counted in intervals. Such a trade has no limit per day.</summary>
    public static bool HasAdLimitPerInterval(TradeDef def) => def.ad_limit_per_interval >= 0;

    public static int DailyCount(TradeDef def, DateTime now) => PurchasesSince(def, now.Date);

    /// <summary>How often the trade was bought since the date that it names, or at all.</summary>
    public static int CountFromDateLimit(TradeDef def) => PurchasesSince(def, def.purchase_limit_count_from ?? DateTime.MinValue);

    public static int IntervalCount(AdTrade? adTrade, DateTime now) => adTrade == null || now > adTrade.reset_at ? 0 : adTrade.count;

    public static bool IsDailyLimitReached(TradeDef def, DateTime now) =>
        def.limit_per_day >= 1 && DailyCount(def, now) >= def.limit_per_day;

    public static bool IsLimitFromDateReached(TradeDef def) => CountFromDateLimit(def) >= def.purchase_limit_count;

    public static bool IsIntervalLimitReached(TradeDef def, AdTrade? adTrade, DateTime now) =>
        adTrade != null && def.ad_limit_per_interval >= 1 && IntervalCount(adTrade, now) >= def.ad_limit_per_interval;

    public static bool IsPurchaseLimitReached(TradeDef def, AdTrade? adTrade, DateTime now) =>
        HasAdLimitPerInterval(def) ? IsIntervalLimitReached(def, adTrade, now) : IsDailyLimitReached(def, now);

    public static void AddPurchase(TradeDef def, AdTrade? adTrade, DateTime time)
    {
        def.record ??= new();
        (def.record.purchased_at ??= []).Add(time);
        if (adTrade != null && HasAdLimitPerInterval(def)) CountAds(def, adTrade, time);
    }

    /// <summary>The interval begins with the purchase that reaches the limit, and is over with the first one after its end.</summary>
    static void CountAds(TradeDef def, AdTrade adTrade, DateTime time)
    {
        if (time >= adTrade.reset_at) (adTrade.count, adTrade.reset_at) = (0, null);
        adTrade.count++;
        if (adTrade.count >= def.ad_limit_per_interval) adTrade.reset_at = time.AddSeconds(def.ad_reset_interval_in_seconds ?? -1);
    }

    /// <summary>Each purchase of a retention trade pays on as many days as the trade names.</summary>
    public static bool IsRetentionDepleted(TradeDef def) => def.retention_days == 0
        || def.record?.claimed_at is { Count: > 0 } claims && claims.Count >= def.retention_days * (def.record.purchased_at?.Count ?? 0);

    public static bool CanRetentionBeClaimedToday(TradeDef def, DateTime now) =>
        !IsRetentionDepleted(def) && !(def.record?.claimed_at is { Count: > 0 } claims && claims[^1].Date >= now.Date);

    static int PurchasesSince(TradeDef def, DateTime start) => def.record?.purchased_at?.Count(time => time >= start) ?? 0;
}
