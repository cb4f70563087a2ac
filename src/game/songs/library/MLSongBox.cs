using Quillon;

/// <summary>A chest with a song of one kind that the player does not have yet.</summary>
public sealed class MLSongBox : Component
{
    /// <summary>In a landscape window it is larger as a whole.</summary>
    public const float WideHeight = 652;

    StoreFace face = null!;
    Price cost = null!;
    FeatureAndGemsPopUp purchases = null!;
    ChestDetails chest = null!;

    public static MLSongBox AddTo(Node parent, FeatureAndGemsPopUp purchases) => Template.Build(() =>
    {
        var node = parent.AddChild("SongBox");
        var face = StoreFaces.Tile(node.AddChild("Face"), Tiles.Purple);
        node.Arranged(() => face.Node.Magnified(Page.IsWide ? WideHeight / LibraryShelves.BoxHeight : 1));
        face.Picture.Color = Color.Clear;
        face.Picture.Node.Icon("Chest", "treasure-chest", 124, Palette.Gold);
        var cost = face.Foot.PriceButton("BuyBtn", Candy.Violet, "diamond", "", textSize: 40);
        return node.Add(new MLSongBox { face = face, cost = cost, purchases = purchases });
    });

    public void AssignData(ChestDetails details)
    {
        chest = details;
        Node.Name = $"SongBox{details.productId}";
        face.Header.Show(BoxGenrebutton.NameOf(details.chestGenre));
        cost.Show("diamond", Constants.FormatNumbers(details.price));
    }

    protected override void OnWake() => cost.Button!.Reacts(-1, DisplayPurchasePanel);

    void DisplayPurchasePanel() => purchases.Show(chest, song: null, picture: null);
}
