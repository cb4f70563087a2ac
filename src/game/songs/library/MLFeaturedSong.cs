/*
 * Puts one offered song on a wide tile with a gem price and sells it. AddTo builds the tile once,
 * hidden action button included, and AssignData fills it. AssignData has to run before the price
 * button is pressed, because the purchase panel takes the song and the product from the offer kept
 * there. After a purchase the card hides itself and asks for the song collection again.
 */
using Quillon;

/// <summary>The song of the day, for fewer gems than on other days.</summary>
public sealed class MLFeaturedSong : Component
{
    SongTile tile = null!;
    Price priceTxt = null!;
    FeatureAndGemsPopUp purchases = null!;
    FeaturedSongsDetails featured = null!;

    public static MLFeaturedSong AddTo(Node parent, FeatureAndGemsPopUp purchases) => Template.Build(() =>
    {
        var tile = parent.SongTile("FeaturedSong", TileSize.Wide);
        tile.Clear();
        tile.Action!.Node.Active = false;
        tile.Title.Place(Anchor.TopLeft, 48, -108).Node.Rect.Height = 116;
        tile.Detail.Place(Anchor.TopLeft, 48, -226);
        // In a landscape window it stands beside the specials, and the shelves below both begin in one line.
        float height = tile.Node.Rect.Height;
        tile.Node.Arranged(() => tile.Node.Prefer(height: Page.IsWide ? MLSpecials.Height : height));
        var price = tile.Node.PriceButton("BuyBtn", Candy.Gold, textSize: 50);
        price.Button!.Place(Anchor.BottomLeft, 48, 36, 270, 112);
        return tile.Node.Add(new MLFeaturedSong { tile = tile, priceTxt = price, purchases = purchases });
    });

    public void AssignData(FeaturedSongsDetails offer)
    {
        featured = offer;
        var (song, product) = (offer.songDetails!, offer.productDetails!);
        tile.Title.ShowTitleOf(song);
        tile.Detail.Show(song.singerName ?? "");
        tile.ShowBadge("ID_FEATUREDSONG", Color.White, Palette.Pink);
        tile.ShowTint(song.GetSongPrimaryColor());
        // Once another offer is assigned this test turns false, so a cover that comes late for the
        // earlier song counts as unwanted.
        tile.Art.FetchCover(song, ImageResolutionType.FeatureSongAlbumArt, isWanted: () => featured == offer);
        // The usual gem price, or 0 when the catalogue has no entry, no price map or no gem price
        // for the song.
        int usual = UserStates.Read<SongsCollectionState>().GetSongPriceInfoWithSongID(song.songId)?.priceMap?
            .GetValueOrDefault(nameof(CurrencyType.GEMS)) ?? 0;
        priceTxt.Show(CurrencyType.GEMS, product.price, usual);
    }

    protected override void OnWake() => priceTxt.Button!.Reacts(-1, DisplayPurchasePanel);

    void DisplayPurchasePanel()
    {
        var song = featured.songDetails!;
        purchases.Show(featured.productDetails!, song, tile.Art.Texture, answer =>
        {
            // No answer leaves the card as it was. Otherwise the answer's song goes first, or the
            // one shown when the panel opened.
            if (answer is null) return;
            StoreGoods.PutInFront(answer.songDetail ?? song);
            Node.Active = false;
            APIManager.instance.SendSongCollectionRequest();
        });
    }
}
