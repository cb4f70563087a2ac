/*
 * Builds one cover card and fills it through SetSongDetails. A card can be given another song
 * later, so songDetail records which one it shows, and both the early return and the late arrival
 * of a picture are judged by it.
 */
namespace Quillon;

/// <summary>A song of the tournament's carousel.</summary>
public sealed class SongCover : Component
{
    public const float Width = 600, Height = 660;

    RawImage songcoverimg = null!;
    UITextLocalize songName = null!, artist = null!;
    Pill difficulty = null!;

    /// <summary>Shows that there is a board behind the cover.</summary>
    public Shape Board { get; private set; } = null!;

    public Button Button { get; private set; } = null!;

    public SongDetails? songDetail { get; private set; }

    public static SongCover AddTo(Node parent)
    {
        var card = parent.Card("SongCover", "", "", height: Height).Place(Anchor.Centre, 0, 0, Width, Height);
        var board = card.Node.Glass("Board").Place(Anchor.TopRight, -36, -34, 88, 88);
        board.Node.Icon("Icon", "ranking", 48);
        return card.Node.Add(new SongCover
        {
            Board = board,
            songcoverimg = card.Art,
            songName = card.Title,
            artist = card.Detail,
            difficulty = card.Node.Badge("Difficulty", "", Color.White).Place(Anchor.TopLeft, 40, -40),
            Button = card.Node.PivotAt(Anchor.Centre).Pressable(),
        });
    }

    public void SetSongDetails(SongDetails song)
    {
        // The same songId leaves the card untouched and saves fetching the picture again.
        // songDetail then keeps the object it had, even if this one is new.
        if (songDetail?.songId == song.songId) return;
        songDetail = song;
        songName.ShowTitleOf(song);
        artist.UpdateKeyword(song.singerName, localize: false);
        difficulty.Label.Node.Get<UITextLocalize>()!.Show(SongFace.DifficultyWord(song));
        difficulty.Label.Color = SongFace.DifficultyColor(song);
        // The picture can arrive after the card has gone on to another song. The objects
        // themselves are compared, so a picture for an earlier one is not wanted any more.
        songcoverimg.FetchCover(song, ImageResolutionType.SongCoverSongArt, () => songDetail == song);
    }
}
