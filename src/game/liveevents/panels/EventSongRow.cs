using Quillon;

/// <summary>A song of a race with the points made on it: it can be heard, played and, if need be, bought.</summary>
public sealed class EventSongRow : Component
{
    const float Height = 180, MainHeight = 416;

    Button? play;
    UITextLocalize points = null!;

    public SongPreview Preview { get; private set; } = null!;

    /// <param name="list">The column that takes the row.</param>
    /// <param name="song">The song.</param>
    /// <param name="isMain">It is large, and the one that the player is to try first.</param>
    /// <param name="eventId">The race.</param>
    /// <param name="buy">Offers the song to the player.</param>
    public static EventSongRow AddTo(Node list, SongItem song, bool isMain, string eventId, Action<SongItem> buy)
    {
        string name = $"Song{song.songId}";
        var look = isMain ? list.Card(name, "", "", height: MainHeight).Sized(-1, MainHeight) : list.ListRow(name, "", "").Sized(-1, Height);
        look.Title.ShowTitleOf(song);
        look.Art.FetchCover(song, ImageResolutionType.SongCollectionAlbumArt, isWanted: () => true);
        var node = look.Node;
        var preview = node.Add(new SongPreview { Song = song });
        var sign = PreviewSign.AddTo(isMain ? node : look.Art.Node, preview, isMain ? 110 : 84, shy: !isMain);
        if (isMain) sign.Place(Anchor.TopRight, -36, -36);
        (isMain ? sign.Node : look.Art.Node).Pressable().Reacts(-1, preview.Toggle);

        var row = node.Add(new EventSongRow { points = look.Detail, Preview = preview });
        if (song.owned || isMain)
        {
            row.play = isMain
                ? node.PrimaryButton("Play", "ID_PLAY", "play", 54).Place(Anchor.BottomRight, -40, 36, 336, 136)
                : look.RowButton("Play", Candy.Violet, "ID_PLAY", "play").Place(Anchor.Right, -46, -4, 234, 116);
            row.play.Reacts(-1, () => SongPlay.StartForEvent(song, eventId));
        }
        else
        {
            var price = node.PriceButton("Get", Candy.Violet, "diamond", "");
            price.Button!.Place(Anchor.Right, -46, -4, 234, 116).Reacts(-1, () => buy(song));
            price.ShowOffer(song);
        }
        return row;
    }

    /// <summary>Until the race has brought points, the song's own record stands there.</summary>
    public void ShowPoints(long sum)
    {
        if (sum > 0) points.Show(Constants.FormatNumbers(sum));
        else points.ShowBestOf(Preview.Song!);
    }

    /// <summary>Makes its button the one to press first.</summary>
    public void MakeGolden() => play?.Node.Get<ButtonBody>()!.Candy = Candy.Gold;
}
