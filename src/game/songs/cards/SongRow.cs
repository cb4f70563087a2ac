using Quillon.UI;

namespace Quillon;

/// <summary>
/// The look of a song that stands across the page: the cover, which can be heard, the name, what the player has reached, and
/// a button at the right end.
/// </summary>
public sealed class SongRow : Component
{
    /// <summary>A card's, where a landscape window shows one in the row's place.</summary>
    public const float CardWidth = 530, CardHeight = 804;

    /// <summary>Where the words begin on a large card.</summary>
    public const float WordsLeft = 600;

    /// <summary>What a card leaves free at its edges.</summary>
    public const float Side = 36;

    /// <summary>What the price takes of a row, from its right end.</summary>
    public const float PriceRoom = 286;

    public Captioned Look = null!;
    public SongPreview Preview = null!;
    public StarRow Stars = null!;

    /// <summary>On the cover.</summary>
    public Button Hear = null!;

    /// <summary>The mastery medal; it leads to the song's board.</summary>
    public Button Medal = null!;

    public Button Play = null!;

    /// <summary>On the play button of a song that goes on in rounds.</summary>
    public Node EndlessIcon = null!;

    public Price Buy = null!;

    /// <summary>What lies beside the other buttons.</summary>
    public Button Whole = null!;

    SongDetails? song;

    /// <summary>It has a large picture now.</summary>
    public bool IsCard { get; private set; }

    public static SongRow AddTo(Node parent, string name)
    {
        var look = parent.ListRow(name, "", "");
        var node = look.Node;
        var preview = node.Add<SongPreview>();
        var play = look.RowButton("PlayBtn", Candy.Violet, null, "play");
        var row = node.Add(new SongRow
        {
            Look = look,
            Preview = preview,
            Hear = PreviewSign.AddTo(look.Art.Node, preview, 84, shy: true).Node.Parent!.Pressable(),
            Stars = node.Stars("Stars", 40),
            Medal = node.Icon("Medal", "medal", 56).Node.Pressable(),
            Play = play,
            EndlessIcon = play.Node.Mark("Endless", "infinity", Palette.DarkText, Palette.Gold)
                .Place(Anchor.TopRight, 8, 10, 52, 52),
            Buy = node.PriceButton("BuyBtn", Candy.Violet),
            Whole = node.PivotAt(Anchor.Centre).Pressable(),
        });
        row.Arrange(isCard: false);
        return row;
    }

    /// <summary>Lets it be a card in a landscape window, for a list that is one of cards there.</summary>
    public void AsCard() => Node.Arranged(ArrangeInPage);

    /// <summary>The same for a few large cards, on which the words stand beside the cover.</summary>
    public void AsLargeCard() => Node.Arranged(() =>
    {
        ArrangeInPage();
        if (!Page.IsWide) return;
        Look.Art.Node.Rect.Set(Vector2.Zero, Vector2.UnitY, new(0, 0.5f), new(Side, 0), new(WordsLeft - 2 * Side, -2 * Side));
        foreach (var words in (Node[])[Look.Title.Node, Look.Detail.Node, Buy.Button!.Node])
            words.Rect.OffsetMin = words.Rect.OffsetMin with { X = WordsLeft };
    });

    /// <summary>Shows what there is to do with the song: to play it, or to get it.</summary>
    public void Show(SongDetails song)
    {
        this.song = song;
        Look.Title.ShowTitleOf(song);
        Look.Detail.Node.Get<Countdown>()?.Stop();
        if (song is SongItem { owned: false, productInfo: { endTimeStamp: > 0 } offer } && !Sale.IsFree(offer)) ShowEnd(offer);
        else if (!song.owned) Look.Detail.UpdateKeyword(song.singerName, localize: false);
        else if (song.bestScore > 0) Look.Detail.Show("ID_BEST", Constants.FormatNumbers(song.bestScore));
        else Look.Detail.Show("ID_LOBBY_NEWSONG");
        Preview.Song = song;
        Play.Node.Active = song.owned;
        ShowReach();
        EndlessIcon.Active = Constants.IsEndless(song);
        Stars.Node.Active = song.owned;
        Stars.Show(song.starsEarned);
        Buy.Node.Active = !song.owned;

        var medal = song.owned ? SongMasteryConfig.ColorOf(song.achievedMedal) : null;
        Medal.Node.Active = song.owned;
        Medal.Node.Get<Image>()!.Color = medal ?? Palette.Unlit;
    }

    /// <summary>Tomorrow it costs more, or can't be had at all.</summary>
    void ShowEnd(ProductInfo offer)
    {
        var left = Look.Detail.Node.GetOrAdd<Countdown>();
        left.Words = "ID_SONG_TIMELEFT";
        left.CountTo(DateTimeOffset.FromUnixTimeMilliseconds(offer.endTimeStamp).UtcDateTime);
    }

    protected override void OnEnabled() => NetworkUtils.NetworkConnectionStatus += ShowReach;

    protected override void OnDisabled() => NetworkUtils.NetworkConnectionStatus -= ShowReach;

    void ArrangeInPage() => Arrange(Page.IsWide);

    void Arrange(bool isCard)
    {
        IsCard = isCard;
        Look.Art.Fit = isCard ? PictureFit.Inside : PictureFit.Cover;
        if (isCard)
        {
            Look.Art.Stretch(Side, Side, Side, 300);
            Look.Title.Band(Anchor.Bottom, 222, 60, Side);
            Look.Detail.Band(Anchor.Bottom, 172, 46, Side);
            Stars.Place(Anchor.BottomLeft, Side, 42);
            Medal.Place(Anchor.BottomLeft, Side, 92);
            Play.Place(Anchor.BottomRight, -Side, Side, 300, 112);
            Buy.Button!.Band(Anchor.Bottom, Side, 112, Side);
        }
        else
        {
            Look.Art.Place(Anchor.Left, 30, 0, 132, 132);
            Look.Title.Stretch(192, 36, 320, 88);
            Look.Detail.Stretch(192, 98, 390, 46);
            Stars.Place(Anchor.BottomRight, -252, 42);
            Medal.Place(Anchor.TopRight, -248, -30);
            Play.Place(Anchor.Right, -30, -6, 184, 112);
            Buy.Button!.Place(Anchor.Right, -30, -6, PriceRoom - 30, 112);
        }
    }

    /// <summary>Without a line only what is stored can be played.</summary>
    void ShowReach()
    {
        if (song is null) return;
        bool isThere = NetworkUtils.IsConnected || APIManager.instance.GetClipAvailablityStatus(song);
        Play.Node.Get<ButtonBody>()!.Icon!.Sprite = Icon.Named(isThere ? "play" : "cloud-slash");
    }
}
