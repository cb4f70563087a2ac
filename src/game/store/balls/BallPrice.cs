namespace Quillon;

/// <summary>What a ball costs: the first currency of its price, and no other.</summary>
public static class BallPrice
{
    public static CurrencyType? CurrencyOf(ProductInfo ball) =>
        Enum.TryParse(ball.priceMap?.Keys.FirstOrDefault(), out CurrencyType currency) ? currency : null;

    /// <summary>Shows the price, or how many of its videos were watched.</summary>
    public static void ShowPriceOf(this Price price, ProductInfo ball)
    {
        if (CurrencyOf(ball) is not { } currency) return;
        if (currency != CurrencyType.AD) price.Show(currency, Sale.PriceOf(ball, currency) ?? 0);
        else if (VideosOf(ball) is var (watched, all)) price.Show(currency, $"{watched}/{all}");
    }

    /// <summary>
    /// The videos watched for it, and all that it costs. The server tells only how many are left, so the most that it ever
    /// told is kept.
    /// </summary>
    public static (int Watched, int All) VideosOf(ProductInfo ball)
    {
        string key = ball.assetPath ?? "";
        int left = ball.priceMap?.GetValueOrDefault($"{CurrencyType.AD}") ?? 0, all = Math.Max(Prefs.GetInt(key), left);
        if (key != "") Prefs.SetInt(key, all);
        return (all - left, all);
    }
}
