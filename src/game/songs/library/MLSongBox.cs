using Quillon;

/// <summary>A chest with a song of one kind that the player does not have yet.</summary>
public sealed class MLSongBox : Component
{
    /// <summary>A tile, and the banner that a landscape window has in its place. Each has its price.</summary>
    (StoreFace Face, Price Cost)[] looks = [];
    FeatureAndGemsPopUp purchases = null!;
    ChestDetails chest = null!;

    public static MLSongBox AddTo(Node parent, FeatureAndGemsPopUp purchases) => Template.Build(() =>
    {
        var node = parent.AddChild("SongBox");
        StoreFace tile = StoreFaces.Tile(node.AddChild("Tile").Stretch(), Tiles.Purple),
            banner = StoreFaces.Banner(node.AddChild("Banner").Stretch(), StoreFaces.Velvet);
        AddChest(tile, 124);
        AddChest(banner, 260);
        banner.ShowContents([("music-notes", 1)]);
        node.Arranged(() => (tile.Node.Active, banner.Node.Active) = (!Page.IsWide, Page.IsWide));
        return node.Add(new MLSongBox
        {
            looks =
            [
                (tile, tile.Foot.PriceButton("BuyBtn", Candy.Violet, "diamond", "", textSize: 40)),
                (banner, banner.AddPrice("BuyBtn", Candy.Violet)),
            ],
            purchases = purchases,
        });
    });

    public void AssignData(ChestDetails details)
    {
        chest = details;
        Node.Name = $"SongBox{details.productId}";
        foreach (var (face, cost) in looks)
        {
            face.Header.Show(BoxGenrebutton.NameOf(details.chestGenre));
            cost.Show("diamond", Constants.FormatNumbers(details.price));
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
