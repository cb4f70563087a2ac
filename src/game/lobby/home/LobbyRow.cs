using Quillon;

/// <summary>
/// A place in the lobby's list, which shows whatever stands there: the way to the player's own music, one of his songs, or a song
/// of the catalogue. Most players never see the first two kinds of row, so these are made only when they are needed.
/// </summary>
public sealed class LobbyRow : Component
{
    public SongCollectionSongCard Song = null!;

    CustomSongCollectionSongCard? own;
    OwnMusicRow? offer;

    public static LobbyRow AddTo(Node parent)
    {
        var node = parent.AddChild("Row").Place(Anchor.Centre, 0, 0, 1000, 184);
        return node.Add(new LobbyRow { Song = SongCollectionSongCard.AddTo(node).Stretch() });
    }

    public void Show(SongCardModel song, int index)
    {
        Node.Name = $"Row{song.songDetails!.songId}";
        ShowOnly(Song);
        Song.SetSongCard(song, callback: null, index);
        Song.SongCardIndex = index;
    }

    public void Show(SongDetails ownSong)
    {
        Node.Name = $"Row{ownSong.songId}";
        own ??= CustomSongCollectionSongCard.AddTo(Node, "OwnSong").Stretch();
        ShowOnly(own);
        own.SetCardPreview(ownSong);
    }

    public void ShowOffer()
    {
        Node.Name = "AddSong";
        offer ??= OwnMusicRow.AddTo(Node).Stretch();
        ShowOnly(offer);
        offer.Show();
    }

    protected override void OnWake() =>
        Song.Chosen = () => MainMenuUIScreen.instance!.BringToFront(Song.GetSongDetails()!);

    void ShowOnly(Component part)
    {
        foreach (var other in (Component?[])[Song, own, offer]) other?.Node.Active = other == part;
    }
}
