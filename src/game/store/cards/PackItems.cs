// Cards that only differ in what they sell: all of it comes with the player's balances.

/// <summary>A pack of gems.</summary>
public sealed class GemItem : StoreItem
{
    protected override StoreFace Build(Node node) => StoreFaces.Tile(node, Tiles.Teal);
}

/// <summary>A pack of coins.</summary>
public sealed class CoinItem : StoreItem
{
    static readonly ShapeFill Amber = ShapeFill.Vertical(Color.Hex(0xB9722B), Color.Hex(0x6A2F3F));

    protected override StoreFace Build(Node node) => StoreFaces.Tile(node, Amber);
}

/// <summary>Room for one more song.</summary>
public sealed class SongSlotItem : StoreItem
{
    static readonly ShapeFill Blue = ShapeFill.Vertical(Color.Hex(0x3F74D9), Color.Hex(0x2A2F96));

    protected override string TransactionId => "12345";

    // Its name counts them too: "Three song slots".
    protected override int Amount => -1;

    protected override StoreFace Build(Node node) => StoreFaces.Tile(node, Blue);
}

/// <summary>Boosters of one tier.</summary>
public sealed class StoreMultiplierItem : StoreItem
{
    /// <summary>Its strength is what it is bought for: "3X Silver booster".</summary>
    protected override string Title =>
        $"{productInfo.incrValTxt} {LocalizationManager.Instance.GetMultiLangText(base.Title) ?? base.Title}".TrimStart();

    protected override StoreFace Build(Node node) => StoreFaces.Tile(node, Tiles.Purple);
}

/// <summary>Shields of one tier, which differ in how many falls they take.</summary>
public sealed class StoreShieldItem : StoreItem
{
    public override void SetInfo(ProductInfo product)
    {
        base.SetInfo(product);
        if (product.incrValTxt is { } falls) Face.Header.Show("ID_SHIELD_TIMES", falls);
    }

    protected override StoreFace Build(Node node) => StoreFaces.Tile(node, Tiles.Purple);
}

/// <summary>Any other help for a run.</summary>
public sealed class PowerUpItem : StoreItem
{
    protected override string TransactionId => "12345";

    protected override StoreFace Build(Node node) => StoreFaces.Tile(node, Tiles.Purple);
}
