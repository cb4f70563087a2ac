using Lyr;
using Lyr.LiveEvents;
using Quillon;
using Quillon.UI.Kit;

/// <summary>A song of a race with the points made on it: it can be heard, played and, if need be, bought.</summary>
public sealed class EventSongRow : Component
{
    SongItem song = null!;
    Button? play;
    Price? price;
    UITextLocalize points = null!;
    Action whenBought = null!;
    CurrencyType currency;

    public SongPreview Preview { get; private set; } = null!;

    /// <param name="list">The column that takes the row.</param>
    /// <param name="song">The song.</param>
    /// <param name="isMain">It is large, and the one that the player is to try first.</param>
    /// <param name="eventId">The race.</param>
    /// <param name="whenBought">Called when the player has bought the song.</param>
    public static EventSongRow AddTo(Node list, SongItem song, bool isMain, string eventId, Action whenBought)
    {
        string name = $"Song{song.songId}";
        var look = isMain ? list.Card(name, "", "").Sized(-1, 416) : list.ListRow(name, "", "").Sized(-1, 180);
        look.Title.ShowTitleOf(song);
        look.Art.FetchCover(song, ImageResolutionType.SongCollectionAlbumArt, isWanted: () => true);
        var node = look.Node;
        var preview = node.Add(new SongPreview { Song = song });
        var sign = PreviewSign.AddTo(isMain ? node : look.Art.Node, preview, isMain ? 110 : 84, shy: !isMain);
        if (isMain) sign.Place(Anchor.TopRight, -36, -36);
        (isMain ? sign.Node : look.Art.Node).Pressable().Reacts(-1, preview.Toggle);

        var row = node.Add(new EventSongRow { song = song, points = look.Detail, whenBought = whenBought, Preview = preview });
        if (song.owned || isMain)
        {
            row.play = isMain
                ? node.PrimaryButton("Play", "ID_PLAY", "play", 54).Place(Anchor.BottomRight, -40, 36, 336, 136)
                : look.RowButton("Play", Candy.Violet, "ID_PLAY", "play").Place(Anchor.Right, -30, -4, 234, 116);
            row.play.Reacts(-1, () => SongPlay.StartForEvent(song, eventId));
        }
        else row.AddOffer();
        return row;
    }

    public void ShowPoints(long sum) => points.Show(Constants.FormatNumbers(sum));

    /// <summary>Every second row is darker, and the event's colour runs down its right end.</summary>
    public void Stripe(bool isDark, Color color)
    {
        if (isDark) Node.Get<Shape>()!.Color = Palette.Night.WithAlpha(0.55f);
        Node.Box("Stripe", color, Picture.Round).Place(Anchor.Right, -10, 0, 8, 92);
    }

    /// <summary>Makes its button the one to press first.</summary>
    public void MakeGolden() => play?.Node.Get<ButtonBody>()!.Candy = Candy.Gold;

    void AddOffer()
    {
        if (song.productInfo is not { } product) return;
        currency = product.priceMap?.ContainsKey($"{CurrencyType.AD}") == true ? CurrencyType.AD : CurrencyType.GEMS;
        if (Sale.PriceOf(product, currency) is not { } amount) return;
        price = Node.PriceButton("Get", Candy.Violet, Sale.IconOf(currency), amount == 0 ? "ID_FREE" : $"{amount}");
        price.Button!.Place(Anchor.Right, -30, -4, 234, 116).Reacts(-1, Buy);
    }

    void Buy()
    {
        price!.Button!.Wait();
        SongSale.Start(this, song, currency, _ => whenBought(), left =>
        {
            price.Button!.Wait(false);
            price.Show(Sale.IconOf(currency), left == 0 ? "ID_FREE" : $"{left}");
        }, _ => price.Button!.Wait(false), isFromEvent: true);
    }
}
