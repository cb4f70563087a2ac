/// <summary>One price of a store card, and the button that asks for it.</summary>
public sealed record CurrencyButtons(CurrencyType currency, Price price);
