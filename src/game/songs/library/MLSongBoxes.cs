using Quillon;

/// <summary>The chests of the music library, with a song of one kind each.</summary>
public sealed class MLSongBoxes : Component
{
    readonly List<MLSongBox> boxes = [];

    Node boxesParent = null!;
    FeatureAndGemsPopUp purchases = null!;

    public static MLSongBoxes AddTo(Node parent, FeatureAndGemsPopUp purchases)
    {
        var boxes = parent.LibraryShelf("Chests", "ID_PRODUCTTYPE_CHEST", columns: 2, wideColumns: 1);
        var shelf = boxes.Parent!.Add(new MLSongBoxes { boxesParent = boxes, purchases = purchases });
        boxes.Arranged(shelf.FitBoxes);
        return shelf;
    }

    /// <summary>A chest goes when the player has all songs of its kind.</summary>
    public void SetDataForOpenChest(MusicLibraryResponse library)
    {
        var catalogue = UserStates.Read<SongsCollectionState>();
        var songs = catalogue.songMetaDetails.Keys.Select(catalogue.CreateSongItemWithSongID).OfType<SongDetails>()
            .Where(song => song is SongItem { owned: false, isSongUnlocked: true }
                && library.featuredSongsDetails?.Exists(offer => offer.songDetails?.songId == song.songId) != true).ToList();
        Node.Active = boxes.Fill(library.chestDetails, () => MLSongBox.AddTo(boxesParent, purchases),
            (box, chest) => box.AssignData(chest, songs.FindAll(song => song.IsOf(chest.chestGenre ?? ""))));
        FitBoxes();
    }

    /// <summary>A single chest is as high as the two lines of packs beside it in a landscape window.</summary>
    void FitBoxes()
    {
        var grid = boxesParent.Get<GridLayout>()!;
        int lines = Page.IsWide && boxes.Count(box => box.Node.Active) == 1 ? 2 : 1;
        grid.CellSize = grid.CellSize with { Y = lines * (LibraryShelves.BoxHeight + Tiles.Gap) - Tiles.Gap };
        foreach (var box in boxes) box.SpreadCards(grid.CellSize);
    }
}
