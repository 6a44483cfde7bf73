/*
 * Checks when a trade may be bought, claimed and seen. The rule tests hand a TradeDef and an
 * explicit time to TradeRules. The tests that build a Trade create a Fixture first, because the
 * Trade is given no player and yet works with the fixture's one.
 */
using System.Globalization;
using GameCoreEngine;

namespace GameCore.Tests.Players;

public class TradeTests
{
    static readonly DateTime tenOClock = new(2026, 5, 4, 10, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// The third purchase fills the limit of 3, with reset_at at 10:00 plus 3600 seconds. At
    /// exactly 11:00 IsPurchaseLimitReached still holds and one tick later it does not, while
    /// AddRecord at 11:00 already starts again at 1 and clears reset_at.
    /// </summary>
    [Fact]
    public void AdsAreCountedPerIntervalFromTheLastPurchase()
    {
        Fixture all = new();
        Trade trade = new(new() { id = 5, ad_limit_per_interval = 3, ad_reset_interval_in_seconds = 3600, limit_per_day = 1 });
        TradeDef def = new() { ad_limit_per_interval = 3 };
        for (var i = 0; i < 3; i++) trade.AddRecord(tenOClock);
        var counter = Assert.Single(all.player.ad_trades_claimed_per_interval!);

        var end = tenOClock.AddHours(1);
        Assert.Equal((5, 3, end), (counter.trade_id, counter.count, counter.reset_at));
        Assert.True(TradeRules.IsPurchaseLimitReached(def, counter, end));
        Assert.False(TradeRules.IsPurchaseLimitReached(def, counter, end.AddTicks(1)));
        trade.AddRecord(end);
        Assert.Equal((1, null), (counter.count, counter.reset_at));
    }

    /// <summary>
    /// The stored purchases lie at 23:59 and 00:00, so one counts for today. With a limit of 2, one
    /// more reaches it; a limit of 0 means none, even after six purchases.
    /// </summary>
    [Theory]
    [InlineData(2, 0, false), InlineData(2, 1, true), InlineData(0, 5, false)]
    public void TheDailyLimitBeginsAtMidnight(int limit, int moreToday, bool reached)
    {
        TradeDef def = new() { limit_per_day = limit, record = new() { purchased_at = [tenOClock.Date.AddMinutes(-1), tenOClock.Date] } };
        for (var i = 0; i < moreToday; i++) TradeRules.AddPurchase(def, null, tenOClock);
        Assert.Equal(reached, TradeRules.IsPurchaseLimitReached(def, null, tenOClock));
    }

    /// <summary>
    /// Two purchases of 7 days allow 14 claims, so 13 leave one open. The row with 0 shows the rule
    /// of one claim a day: 13 are left after the added claim, but today's is taken.
    /// </summary>
    [Theory]
    [InlineData(13, false, true), InlineData(14, true, false), InlineData(0, false, true)]
    public void EachPurchasePaysOnSevenDays(int claims, bool depleted, bool canClaim)
    {
        TradeDef def = new()
        {
            retention_days = 7,
            record = new() { purchased_at = [tenOClock, tenOClock], claimed_at = [.. Enumerable.Repeat(tenOClock.AddDays(-1), claims)] },
        };
        Assert.Equal((depleted, canClaim), (TradeRules.IsRetentionDepleted(def), TradeRules.CanRetentionBeClaimedToday(def, tenOClock)));
        def.record.claimed_at.Add(tenOClock.Date);
        Assert.False(TradeRules.CanRetentionBeClaimedToday(def, tenOClock));
    }

    [Fact]
    public void ASpecialTradeHasThePlayersTimes()
    {
        Fixture _ = new(new() { activeTrades = [new() { tradeId = 5, startTime = tenOClock, endTime = tenOClock.AddHours(2) }] });
        Trade trade = new(new() { id = 5, isSpecialForUser = true, type = "season_pass" });
        Assert.Equal((TradeType.SEASON_PASS, int.MaxValue), (trade.type, trade.category.order));
        // The start is inside and the end outside: second 7200 is exactly two hours later.
        bool[] within = [.. new[] { -1, 0, 7199, 7200 }.Select(second =>
            TradeRules.IsWithinTimeBounds(trade.startsAt, trade.endsAt, tenOClock.AddSeconds(second)))];
        Assert.Equal([false, true, true, false], within);
    }

    /// <summary>
    /// The entries of the list must all hold, OR joins alternatives within one entry, and a leading
    /// ! negates. An empty list shows the trade; a path without a match or a broken expression
    /// hides it without throwing.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(true, "$.player[?(@.level >= 10)]")]
    [InlineData(false, "!$.player[?(@.level >= 10)]")]
    [InlineData(true, "!$.payments[0]", "$.player[?(@.daysSinceLastPayment == 999999)]")]
    [InlineData(false, "$.player[?(@.level > 10)]", "!$.payments[0]")]
    [InlineData(true, "$.player[?(@.level > 10)] OR $.player[?(@.iso3Country == 'NLD')]")]
    [InlineData(true, "$.currentTrade[?(@.id_trade == 5)]")]
    [InlineData(false, "$.currentTrade[?(@.id_trade == 6)]"), InlineData(false, "$..noSuchThing")]
    [InlineData(true, "$.player[?(@.createdAt > $['day-7'])]")]
    [InlineData(false, "$.player[?("), InlineData(false, ""), InlineData(false, "OR")]
    public void ConditionsDecideWhoSeesATrade(bool shown, params string[] conditions)
    {
        Fixture all = new(new() { level = 10, country = "NLD", createdAt = ServerTime.UtcNow.AddDays(-1) });
        all.game.a_b_test_config = new();
        _ = new Worldmap([], []);
        // A culture whose minus is no hyphen must not hide a trade.
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("sv-SE");
        Trade trade = new(new() { id = 5, show_condition = [.. conditions] });
        Trade other = new(new() { id = 6, show_condition = ["$.currentTrade[?(@.id_trade == 6)]"] });
        // Both trades share this player object, so currentTrade must follow the trade being
        // evaluated: 5 first, then 6.
        var player = Trade.GetPlayerObject(all.player, [trade, other]);
        Assert.Equal(shown, trade.EvaluateShowCondition(player));
        Assert.True(other.EvaluateShowCondition(player));
    }
}
