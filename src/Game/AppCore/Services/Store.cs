using System.Globalization;

namespace Game;

/// <summary>Sells the products that cost money. On this machine nobody is charged: the player only confirms.</summary>
public static class Store
{
    static readonly NumberFormatInfo euros = new() { CurrencySymbol = "€", CurrencyDecimalSeparator = ",", CurrencyPositivePattern = 2 };

    public static string PriceOf(Trade trade) => Price(trade.store_id ?? "").ToString("C", euros);

    /// <summary>True when it was bought. The server knows of it by then.</summary>
    public static async Task<bool> Buy(Trade trade)
    {
        if (trade.store_id is not { } product) return false;
        if (await Dialog.Show(Keys.Buy, $"{trade.label}\n{PriceOf(trade)}", Keys.Cancel, Keys.Buy, ButtonStyle.Red) != DialogButton.Second) return false;
        return await ServerApi.instance!.ReportStorePurchase($"{Guid.NewGuid()}", product) is { success: true };
    }

    /// <summary>Larger ones have higher numbers.</summary>
    static decimal Price(string product) => char.IsAsciiDigit(product.LastOrDefault()) ? product[^1] - '0' - 0.01m : 1.99m;
}
