/*
 * Shows one pack of gems as a store tile with an icon, an amount and a price button. AddTo builds
 * the tile with a placeholder diamond of size 0, and AssignData gives it the pack's icon, size and
 * colour. The button opens the shared purchase popup with the pack assigned last, so a box can be
 * filled again for another pack.
 */
using Quillon;

/// <summary>A pack of gems. The larger it is, the richer it looks.</summary>
public sealed class MLGemBox : Component
{
    /// <summary>The packs' ids begin here.</summary>
    const int FirstId = 4;

    static readonly (string Icon, float Share)[] gemSprites =
    [
        ("diamond", 0.66f), ("diamond", 0.84f), ("diamonds-four", 0.76f), ("diamonds-four", 0.96f), ("treasure-chest", 0.86f),
        ("treasure-chest", 1.06f),
    ];

    StoreFace face = null!;
    Image gemImg = null!;
    Price price = null!;
    FeatureAndGemsPopUp purchases = null!;
    ProductDetails product = null!;

    public static MLGemBox AddTo(Node parent, FeatureAndGemsPopUp purchases) => Template.Build(() =>
    {
        var node = parent.AddChild("GemBox");
        var face = StoreFaces.Tile(node, Tiles.Teal);
        face.Picture.Color = Color.Clear;
        var price = face.Foot.PriceButton("BuyBtn", Candy.Violet, textSize: 40);
        return node.Add(new MLGemBox
        {
            face = face,
            gemImg = face.Picture.Node.Icon("Gems", "diamond", 0),
            price = price,
            purchases = purchases,
        });
    });

    public void AssignData(ProductDetails pack)
    {
        const float LargestIcon = 128;
        product = pack;
        Node.Name = $"GemBox{pack.productId}";
        // The id picks the look and is held within the table: 4 gives the first entry, a diamond
        // of 0.66 * 128 = 84.48, and 9 or more the last, a chest of 1.06 * 128 = 135.68.
        var (icon, share) = gemSprites[Math.Clamp(pack.productId - FirstId, 0, gemSprites.Length - 1)];
        gemImg.Sprite = Icon.Named(icon);
        gemImg.Color = icon == "treasure-chest" ? Palette.Gold : Palette.Mint;
        gemImg.Node.Rect.Size = new Vector2(share * LargestIcon);
        face.Header.Show("ID_REWARD_ARG", pack.quantity);
        // Each currency but gems, a missing one included, is shown as coins.
        price.Show(pack.currencyType == nameof(CurrencyType.GEMS) ? CurrencyType.GEMS : CurrencyType.COINS, pack.price);
    }

    protected override void OnWake() => price.Button!.Reacts(-1, DisplayPopup);

    void DisplayPopup() =>
        purchases.Show(product, null, EconomyType.DIAMONDS.Item().icon);
}
