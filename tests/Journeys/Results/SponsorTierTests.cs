/*
 * Sets a stored sponsor tier, the day of its last change and perhaps a purchase, then checks which
 * tier UpdateTier returns and stores.
 */
namespace Journeys.Results;

public sealed class SponsorTierTests : IDisposable
{
    const int Never = -1;
    readonly Rider rider = new();

    public void Dispose() => rider.Dispose();

    /// <summary>Of three sponsors the first is patient for ever, the second for 3 days, the third for 2.</summary>
    [Theory]
    [InlineData(-1, Never, 0, 0), InlineData(0, 1, 1, 1), InlineData(1, 0, 0, 1), InlineData(2, 1, 1, 2)]
    [InlineData(2, 5, 1, 2), InlineData(2, 15, 11, 1), InlineData(1, Never, 4, 0), InlineData(0, Never, 90, 0), InlineData(7, 1, 1, 2)]
    public void WhoBuysFindsABetterSponsorAndWhoStaysAwayASmallerOne(int stored, int boughtDaysAgo, int changedDaysAgo, int expected)
    {
        var (store, today) = (AppLocalStorage.instance!, ServerTime.UtcNow.Date);
        (store.bonusMinigameTier, store.bonusMinigameTierChange) = (stored, today.AddDays(-changedDaysAgo));
        var trades = Defs.game.bonus_minigame.premium_trades;
        // The stored tier may lie outside the list, as -1 and 7 do; clamped to 0 and 2 they still
        // lead to a trade.
        var trade = GameCore.instance.trades.Find(trade => trade.id_trade == trades[Math.Clamp(stored, 0, trades.Count - 1)])!;
        if (boughtDaysAgo != Never) trade.AddRecord(today.AddDays(-boughtDaysAgo).AddHours(20));
        Assert.Equal(expected, BonusMinigameOfferButton.UpdateTier());
        Assert.Equal(expected, store.bonusMinigameTier);
        // A tier that changes gets today's date. From tier 2, changed 11 days ago, it falls a
        // single step to 1, however long the patience of 2 days has been over.
        if (expected != stored) Assert.Equal(today, store.bonusMinigameTierChange);
    }
}
