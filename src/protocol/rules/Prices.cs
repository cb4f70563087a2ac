namespace Quillon;

/// <summary>No price travels with a purchase, so the server charges by the rule that the game's cards follow.</summary>
public static class Prices
{
    /// <summary>The balance that a price in this currency is taken from. Videos are watched, and money is the server's affair.</summary>
    public static EconomyType? BalanceOf(CurrencyType currency) => currency switch
    {
        CurrencyType.GEMS => EconomyType.DIAMONDS,
        CurrencyType.COINS => EconomyType.COINS,
        _ => null,
    };

    /// <summary>What is paid now: the sale price, if it is the lower one. None when it is not sold for that currency.</summary>
    /// <param name="sales">A negative one stands for a currency without a sale.</param>
    public static int? Now(Dictionary<string, int>? prices, Dictionary<string, int>? sales, string currency)
    {
        if (prices?.TryGetValue(currency, out int price) != true) return null;
        return sales?.TryGetValue(currency, out int sale) == true && sale >= 0 ? Math.Min(sale, price) : price;
    }
}
