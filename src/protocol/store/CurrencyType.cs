/// <summary>What a price is paid in; the names are the keys of every price map. A price in AD is a number of ads.</summary>
public enum CurrencyType
{
    AD,
    COINS,
    GEMS,
    REALMONEY,
    NONE,
}
