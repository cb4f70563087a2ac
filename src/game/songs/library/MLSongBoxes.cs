/// <summary>The chests of the music library, with a song of one kind each.</summary>
public sealed class MLSongBoxes : Component
{
    const float Height = 372;
    const int Columns = 2;

    readonly List<MLSongBox> boxes = [];

    Node boxesParent = null!;
    FeatureAndGemsPopUp purchases = null!;

    public static MLSongBoxes AddTo(Node parent, FeatureAndGemsPopUp purchases)
    {
        var section = parent.AddChild("Chests");
        section.Add(new ColumnLayout { Spacing = 18 });
        section.Words("Title", "ID_PRODUCTTYPE_CHEST", TextStyle.Heading.Sized(48).Left).Sized(-1, 62);
        var grid = section.AddChild("Boxes").Add(new GridLayout
        {
            Columns = Columns,
            CellSize = new Vector2(Tiles.WidthOf(Columns), Height),
            Spacing = new Vector2(Tiles.Gap),
            Alignment = Anchor.TopLeft,
        });
        return section.Add(new MLSongBoxes { boxesParent = grid.Node, purchases = purchases });
    }

    /// <summary>A chest goes when the player has all songs of its kind.</summary>
    public void SetDataForOpenChest(MusicLibraryResponse library)
    {
        var chests = library.chestDetails ?? [];
        Node.Active = chests.Count > 0;
        while (boxes.Count < chests.Count) boxes.Add(MLSongBox.AddTo(boxesParent, purchases));
        foreach (var (i, box) in boxes.Index())
        {
            box.Node.Active = i < chests.Count;
            if (i < chests.Count) box.AssignData(chests[i]);
        }
    }
}
