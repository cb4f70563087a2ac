using Quillon;

/// <summary>The prices on a song card, and the lock on one that the player's level does not reach yet.</summary>
public sealed class SongStoreCardBuyOptionUI : Component
{
    /// <summary>Gems first: most players have some. A card has room for two prices.</summary>
    static readonly CurrencyType[] Order = [CurrencyType.GEMS, CurrencyType.AD, CurrencyType.COINS];

    public SongTile Tile = null!;

    public bool ToggleBuyOption { set => Tile.Prices[0].Node.Parent!.Active = value; }

    public bool ShowLockIcon { set => Tile.Lock.Node.Active = value; }

    public void UpdatePriceMapForSongCardUI(Dictionary<string, int>? priceMap, Dictionary<string, int>? salePriceMap)
    {
        var shown = Array.FindAll(Order, currency => Sale.PriceOf(priceMap, salePriceMap, currency) is not null);
        for (int i = 0; i < Tile.Prices.Length; i++)
        {
            Tile.Prices[i].Node.Active = i < shown.Length;
            if (i >= shown.Length) continue;
            int usual = priceMap![$"{shown[i]}"], price = Sale.PriceOf(priceMap, salePriceMap, shown[i]) ?? 0;
            Tile.Prices[i].Show(shown[i], price, usual);
            Tile.Prices[i].Node.Get<Pill>()!.Ground.Color = Price.IsReduced(price, usual) ? Palette.Pink : Palette.DarkGlass;
        }
    }

    /// <summary>A lock stands above. A slot is named in the price, and beside that a card has no room for a second one.</summary>
    public void ShowBarrier(SongBarrier barrier)
    {
        ShowLockIcon = barrier == SongBarrier.Level;
        if (barrier != SongBarrier.Slot) return;
        foreach (var price in Tile.Prices[1..]) price.Node.Active = false;
        Tile.Prices[0].ShowBarrier(barrier);
    }
}
