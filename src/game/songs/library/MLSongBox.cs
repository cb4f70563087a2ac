using Quillon;

/// <summary>A chest with a song of one kind that the player does not have yet.</summary>
public sealed class MLSongBox : Component
{
    /// <summary>How many cards lie beside a banner's chest.</summary>
    const int Cards = 3;

    /// <summary>What a banner's words take, and its chest with the air around it.</summary>
    const float Words = 424, Chest = 360;

    const float CardSize = 270, CardRadius = 50;

    readonly RawImage[] covers = new RawImage[Cards];

    Node cards = null!;

    /// <summary>A tile, and the banner that a landscape window has in its place. Each has its price.</summary>
    (StoreFace Face, Price Cost)[] looks = [];
    FeatureAndGemsPopUp purchases = null!;
    ChestDetails chest = null!;

    public static MLSongBox AddTo(Node parent, FeatureAndGemsPopUp purchases) => Template.Build(() =>
    {
        var node = parent.AddChild("SongBox");
        StoreFace tile = StoreFaces.Tile(node.AddChild("Tile").Stretch().OnlyUpright(), Tiles.Purple),
            banner = StoreFaces.Banner(node.AddChild("Banner").Stretch().OnlyWide(), StoreFaces.Velvet);
        AddChest(tile, 124);
        AddChest(banner, 260);
        banner.ShowContents([("music-notes", 1)]);
        banner.Header.Node.Rect.Size = new(Words - 80, 78);
        var box = new MLSongBox
        {
            looks =
            [
                (tile, tile.Foot.PriceButton("BuyBtn", Candy.Violet, textSize: 40)),
                (banner, banner.AddPrice("BuyBtn", Candy.Violet)),
            ],
            purchases = purchases,
        };
        box.AddCards(banner.Node);
        return node.Add(box);
    });

    /// <summary>
    /// They lie as far apart as the banner is long, and are so large that much of each shows. Where the banner is high, they lie below
    /// the title.
    /// </summary>
    /// <param name="banner">Its size.</param>
    public void SpreadCards(Vector2 banner)
    {
        const float LeastStep = 0.55f, Side = 56;
        bool isHigh = banner.Y > LibraryShelves.BoxHeight;
        float left = isHigh ? Side : Words, room = banner.X - left - Chest;
        float size = Math.Min(isHigh ? 1.45f * CardSize : CardSize, room / (1 + (Cards - 1) * LeastStep));
        cards.Stretch(left + size / 2, 0, Chest + size / 2, 0);
        foreach (var card in cards.Children) card.LocalScale = new Vector3(size / CardSize);
    }

    /// <summary>One without a cover lies face down.</summary>
    void AddCards(Node banner)
    {
        cards = banner.AddChild("Cards");
        for (int i = Cards - 1; i >= 0; i--)
        {
            var card = cards.Box($"Card{i}", Palette.Violet, CardRadius).Shadowed().Node;
            var place = new Vector2((float)i / (Cards - 1), 0.5f);
            card.Rect.Set(place, place, new(0.5f), default, new(CardSize));
            card.LocalAngles = new Vector3(0, 0, 5 - 5 * i);
            card.Icon("Back", "music-notes", 110, Color.White.WithAlpha(0.4f));
            covers[i] = card.Art("Cover", CardRadius);
            card.Box("Edge", Color.Clear, CardRadius).Edged(5, Color.White);
        }
    }

    /// <param name="details">The chest.</param>
    /// <param name="songs">Those that may be in it.</param>
    public void AssignData(ChestDetails details, List<SongDetails> songs)
    {
        chest = details;
        Node.Name = $"SongBox{details.productId}";
        foreach (var (face, cost) in looks)
        {
            face.Header.Show(BoxGenrebutton.NameOf(details.chestGenre));
            cost.Show(CurrencyType.GEMS, details.price);
        }
        foreach (var (i, cover) in covers.Index())
        {
            cover.Node.Active = i < songs.Count;
            if (i < songs.Count)
                cover.FetchCover(songs[i], ImageResolutionType.SongSelectionButtonArt, isWanted: () => chest == details);
        }
    }

    protected override void OnWake()
    {
        foreach (var (_, cost) in looks) cost.Button!.Reacts(-1, DisplayPurchasePanel);
    }

    static void AddChest(StoreFace face, float size)
    {
        face.Picture.Color = Color.Clear;
        face.Picture.Node.Icon("Chest", "treasure-chest", size, Palette.Gold);
    }

    void DisplayPurchasePanel() => purchases.Show(chest, song: null, picture: null);
}
