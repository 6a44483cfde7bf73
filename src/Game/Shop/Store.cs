using System.Globalization;

namespace Game;

/// <summary>
/// Sells the products that have a price in money. On this machine nobody is charged: the first purchase says so, and the player
/// only confirms.
/// </summary>
public static class Store
{
    public const string Currency = "€";
    const string Explained = "store_explained";

    /// <summary>Empty for what the store doesn't sell.</summary>
    public static string PriceOf(Trade trade) => trade.store_id is { Length: > 0 } product ? InEuros(Price(product)) : "";

    /// <summary>As the player's language writes it: "€1.99", "1,99 €".</summary>
    public static string InEuros(decimal price, int digits = 2)
    {
        var format = (NumberFormatInfo)NumberFormatInfo.CurrentInfo.Clone();
        format.CurrencySymbol = Currency;
        return price.ToString($"C{digits}", format).Replace(' ', Formatting.NBSP);
    }

    /// <summary>What it would cost without its discount, in whole numbers.</summary>
    public static string? FullPriceOf(Trade trade) => trade is not { store_id.Length: > 0, discount: > 0 and < 100 } ? null
        : InEuros(Math.Round(Price(trade.store_id) * 100 / (100 - trade.discount)), digits: 0);

    /// <summary>True when it was bought. The server knows of it by then.</summary>
    public static async Task<bool> Buy(Trade trade)
    {
        if (trade.store_id is not { Length: > 0 } product) return false;
        var bought = false;
        RuntimeStorage.SetValue(product, PurchaseState.InProcess);
        try
        {
            return bought = await Confirm(trade) && await Pay(trade, product);
        }
        finally
        {
            RuntimeStorage.SetValue(product, bought ? PurchaseState.Completed : PurchaseState.None);
        }
    }

    static async Task<bool> Confirm(Trade trade)
    {
        var isFirst = AppLocalStorage.instance?.timeStamps.ContainsKey(Explained) == false;
        var pressed = await Dialog.ShowFull(Keys.Trade, $"{trade.NameGoods()}\n<b>{PriceOf(trade)}</b>",
            isFirst ? Keys.Store_charges_nobody : null, Keys.Buy, firstButtonStyle: ButtonStyle.Purple);
        if (isFirst)
        {
            AppLocalStorage.instance!.timeStamps[Explained] = ServerTime.UtcNow;
            AppLocalStorage.Save();
        }
        return pressed == DialogButton.First;
    }

    /// <summary>One purchase has one number, however often its answer gets lost.</summary>
    static async Task<bool> Pay(Trade trade, string product)
    {
        var purchase = $"{Guid.NewGuid()}";
        try
        {
            return await ServerApi.instance!.ReportStorePurchase(purchase, product).ShowLoadingBar() is { success: true };
        }
        catch (GraphQLException error)
        {
            Log.Exception(new GraphQLExceptionTW(error, logErorrs: true));
            await Dialog.ShowAlert(Keys.Info, OfferManager.EndIfOver(trade, error) ? Keys.Offer_is_over : Keys.Payment_failed);
            return false;
        }
    }

    /// <summary>Larger ones have higher numbers. The second pass of a season brings twice as much as the first.</summary>
    static decimal Price(string product) =>
        product == SeasonRules.TourPass ? 3.99m : char.IsAsciiDigit(product.LastOrDefault()) ? product[^1] - '0' - 0.01m : 1.99m;
}
