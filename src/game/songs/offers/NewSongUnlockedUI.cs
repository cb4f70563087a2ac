namespace Quillon;

/// <summary>Names the songs that the player can have from now on. The first shows its cover, and can be bought at once.</summary>
public sealed class NewSongUnlockedUI : BaseUI
{
    RawImage songcoverImage = null!;
    UITextLocalize songnameText = null!, singernameText = null!;
    Price price = null!;

    public static NewSongUnlockedUI AddTo(Node card)
    {
        var node = card.AddChild("NewSong");
        node.Add(new ColumnLayout { Spacing = 20 });
        return node.Add(new NewSongUnlockedUI
        {
            songcoverImage = node.Art("Cover", 52).Sized(240, 240),
            songnameText = node.Words("Songs", "", TextStyle.Name.In(Palette.Gold).Wrapped),
            singernameText = node.Words("Singer", "", TextStyle.Small.Sized(34)),
            price = node.PriceButton("Get", Candy.Violet, "diamond", "", textSize: 52).Sized(-1, 142),
        });
    }

    public void Getdetails(List<JourneySongsDetails> songs)
    {
        if (songs is not [{ songId: { } first }, ..])
        {
            Close();
            return;
        }
        Open();
        songnameText.Show("ID_LEVELUPPOP_SONGS", string.Join(", ", songs.Select(TitleOf)));
        var song = SongSelectionUIScreen.GetSongBySongID(first);
        songcoverImage.Node.Active = singernameText.Node.Active = price.Node.Active = song is not null;
        if (song is null) return;
        singernameText.UpdateKeyword(song.singerName, localize: false);
        songcoverImage.FetchCover(song, ImageResolutionType.SongCollectionAlbumArt, isWanted: () => true);
        price.Sell(this, song);
    }

    public override void Open() => Node.Active = true;

    public override void Close() => Node.Active = false;

    static string TitleOf(JourneySongsDetails song) =>
        SongTitles.Shown(new SongDetails { songId = song.songId, songName = song.name });
}
