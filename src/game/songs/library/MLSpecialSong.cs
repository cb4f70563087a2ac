/*
 * Sells an album's remaining songs as a banner with a fan of up to three covers, a price and a
 * countdown. AddTo builds the banner once; AssignData fills it and can do so again for another
 * offer. The offer kept there feeds the purchase panel, and a completed purchase adds the songs to
 * the player's goods.
 */
using Quillon;
using Quillon.UI;

/// <summary>All that the player lacks of an album, for coins and with some gems besides.</summary>
public sealed class MLSpecialSong : Component
{
    /// <summary>Covers that are shown, one behind the other.</summary>
    const int MostCovers = 3;

    const float CoverSize = 210;

    static readonly ShapeFill Evening = ShapeFill.Horizontal(Color.Hex(0x5A2BD0), Color.Hex(0xA23BD0), Palette.Pink);

    readonly RawImage[] covers = new RawImage[MostCovers];

    StoreFace face = null!;

    /// <summary>How much of the album the player has.</summary>
    Pill availableBoxes = null!;

    Price price = null!;
    FeatureAndGemsPopUp purchases = null!;
    SpecialSongDetail offer = new();

    /// <summary>
    /// Needs an offer with availableSongs. MLSpecials filters out those without songs or product
    /// before it assigns them.
    /// </summary>
    List<SongDetails> Songs => offer.availableSongs!.SongDetailContainer;

    public static MLSpecialSong AddTo(Node parent, FeatureAndGemsPopUp purchases) => Template.Build(() =>
    {
        var node = parent.AddChild("SpecialOffer").Prefer(height: StoreBannerPanel.Size.Y);
        var face = StoreFaces.Banner(node, Evening);
        face.Picture.Node.Active = false;
        var card = new MLSpecialSong
        {
            face = face,
            price = face.AddPrice("BuyBtn", Candy.Gold),
            availableBoxes = face.Foot.Pill("Owned", "check-circle", Color.White, ""),
            purchases = purchases,
        };
        // Counts down so that cover 0 is added last and lies in front. Cover 2 comes first, at -64
        // - 104 = -168 across and -18 + 16 = -2 down, turned by 14 degrees.
        for (int i = MostCovers - 1; i >= 0; i--)
        {
            card.covers[i] = node.Art($"Cover{i}", 44).Place(Anchor.Right, -64 - 52 * i, -18 + 8 * i, CoverSize, CoverSize);
            card.covers[i].Node.PivotAt(Anchor.Centre).LocalAngles = new Vector3(0, 0, 7 * i);
        }
        // The covers were added after the time, and would lie over it without this.
        face.Time!.Node.MoveToFront();
        return node.Add(card);
    });

    public void AssignData(SpecialSongDetail special)
    {
        offer = special;
        face.Header.Show(DiscoveryRow.Caption(offer.offerTitle ?? ""));
        face.ShowContents([("music-notes", offer.songOffered), ("diamond", offer.gemsOffered)]);
        availableBoxes.Label.Text = $"{offer.currentlyOpenedBoxes}/{offer.availableBoxesToOpen}";
        price.Show(CurrencyType.COINS, offer.priceInRupee);
        // A card is used again for later offers, and the end of an earlier countdown may have
        // locked its button.
        price.Button!.Interactable = true;
        // A refresh time that cannot be parsed starts no countdown, and the button stays open.
        if (DateTime.TryParse(offer.refreshTime, out var end)) face.CountTo(end, () => price.Button.Interactable = false);
        foreach (var (i, cover) in covers.Index())
        {
            cover.Node.Active = i < Songs.Count;
            if (i < Songs.Count) cover.FetchCover(Songs[i], ImageResolutionType.SongCollectionAlbumArt, isWanted: () => offer == special);
        }
    }

    protected override void OnWake() => price.Button!.Reacts(-1, DisplayPurchasePanel);

    void DisplayPurchasePanel()
    {
        // Held here so that the answer adds the songs the panel was opened with, even if another
        // offer is assigned meanwhile.
        var songs = Songs;
        purchases.Show(offer.productDetails!, song: null, covers[0].Texture, answer =>
        {
            if (answer is not null) songs.ForEach(StoreGoods.AddSong);
        }, contents: string.Join(", ", songs.Select(SongTitles.Shown)));
    }
}
