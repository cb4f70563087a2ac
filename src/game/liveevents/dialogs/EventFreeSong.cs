using Quillon;

/// <summary>A song that an event gives away: a row when it is the only one, else a cover with its name.</summary>
public static class EventFreeSong
{
    public const float WideHeight = 176, CoverHeight = 264;

    public static Node AddTo(Node row, SongDetails song, bool isOnly)
    {
        if (!isOnly)
        {
            var cover = row.Cover($"Song{song.songId}", size: 200, align: Anchor.Centre);
            cover.Title.ShowTitleOf(song);
            cover.Art.FetchCover(song, ImageResolutionType.LobbyMainCardArt, isWanted: () => true);
            return cover.Node;
        }
        var look = row.ListRow($"Song{song.songId}", "", SongFace.DifficultyWord(song)).Sized(0, WideHeight).Flex();
        look.Title.ShowTitleOf(song);
        look.Art.FetchCover(song, ImageResolutionType.LobbyMainCardArt, isWanted: () => true);
        if (!UserStates.Read<SongsCollectionState>().IsOwned(song.songId!))
            look.Node.Badge("Free", "ID_FREE", Palette.DarkText, Palette.Mint).Place(Anchor.Right, -36);
        return look.Node;
    }
}
