/*
 * Shows one song as a cover with title, badge and price button, and handles the tap on it. AddTo
 * builds the parts, then Setdetails fills them and must run before a tap, since PlaySong uses the
 * song it stores.
 */
using Quillon;

/// <summary>A cover in the rows of discovery: a tap plays the song, or asks whether the player wants it.</summary>
public sealed class RecentSongButton : Component
{
    public const float Height = 325;

    /// <summary>Of the price; on sale the usual one stands beside it.</summary>
    const float Width = 138, LongWidth = 208;

    Cover cover = null!;
    Button whole = null!;
    Price buy = null!;
    Pill songLabel = null!;
    SongItem song = null!;

    public static RecentSongButton AddTo(Node parent)
    {
        var cover = parent.Cover("Song");
        var frame = cover.Art.Node.Parent!;
        var buy = frame.PriceButton("BuyBtn", Candy.Violet, textSize: 32);
        return cover.Node.Add(new RecentSongButton
        {
            cover = cover,
            whole = cover.Node.PivotAt(Anchor.Centre).Pressable(),
            buy = buy,
            songLabel = frame.Badge("Label", "", Color.White, Palette.Pink, 44).Place(Anchor.TopLeft, 14, -14).Hidden(),
        });
    }

    public void Setdetails(SongItem shown)
    {
        song = shown;
        Node.Name = $"Song{song.songId}";
        cover.Title.ShowTitleOf(song);
        songLabel.Node.Active = !string.IsNullOrEmpty(song.label) && Constants.isSongTagActiveInDiscover;
        songLabel.Label.Text = song.label ?? "";
        // The song field serves as the check: once Setdetails has stored another song, the picture
        // for the former one is no longer wanted.
        cover.Art.FetchCover(song, ImageResolutionType.SongCollectionAlbumArt, isWanted: () => song == shown);
        buy.Sell(song);
        // Comes after Sell, since the width depends on IsLong for the song now on sale: 208 if
        // long, otherwise 138.
        buy.Button!.Place(Anchor.BottomRight, -14, 18, buy.IsLong ? LongWidth : Width, 74);
    }

    protected override void OnWake() => whole.Reacts(-1, PlaySong);

    void PlaySong()
    {
        // The shared flag takes the result of Start, so after a true result further taps start
        // nothing until it is reset, as enabling the discovery screen does. A false result leaves
        // the next tap free to try again.
        if (!SongPlay.IsOwned(song)) SongStorePopup.Ask(song, cover.Art.Texture);
        else if (!SongCard.playbuttonclickForMainCard) SongCard.playbuttonclickForMainCard = SongPlay.Start(song);
    }
}
