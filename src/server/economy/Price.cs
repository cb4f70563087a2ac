namespace Quillon.Server;

/// <summary>Amounts by currency, any one of which buys the thing.</summary>
sealed class Price : Dictionary<string, int>
{
    public const string Gems = nameof(CurrencyType.GEMS), Coins = nameof(CurrencyType.COINS), Ads = nameof(CurrencyType.AD);

    public static Price Of(string currency, int amount) => new() { [currency] = amount };
}
