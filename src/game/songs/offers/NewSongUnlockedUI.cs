/*
 * Shows a song's cover, title and singer in a column. AddTo builds the card with blank texts, and
 * Getdetails fills it from a song. Open and Close only switch the node on and off, so the contents
 * stay from one showing to the next.
 */
namespace Quillon;

/// <summary>A song that the player can have from now on.</summary>
public sealed class NewSongUnlockedUI : BaseUI
{
    RawImage songcoverImage = null!;
    UITextLocalize songnameText = null!, singernameText = null!;

    public static NewSongUnlockedUI AddTo(Node parent)
    {
        var node = parent.AddChild("NewSong");
        node.Add(new ColumnLayout { Spacing = 12 });
        return node.Add(new NewSongUnlockedUI
        {
            songcoverImage = node.Art("Cover", 52).Sized(220, 220),
            songnameText = node.Words("Name", "", TextStyle.Name),
            singernameText = node.Words("Singer", "", TextStyle.Small.Sized(34)),
        });
    }

    public void Getdetails(SongItem song)
    {
        Node.Name = $"NewSong{song.songId}";
        songnameText.ShowTitleOf(song);
        // A name is no key of the text table, so it is shown without translation.
        singernameText.UpdateKeyword(song.singerName, localize: false);
        songcoverImage.FetchCover(song, ImageResolutionType.SongCollectionAlbumArt, isWanted: () => true);
    }

    public override void Open() => Node.Active = true;

    public override void Close() => Node.Active = false;
}
