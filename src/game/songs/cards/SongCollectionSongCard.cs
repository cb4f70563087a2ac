using Quillon;
using Quillon.AppEvents;

/// <summary>
/// The card of the vertical song lists: a tap on the cover lets the song be heard, the button plays or buys it, the medal
/// opens its board.
/// </summary>
public sealed class SongCollectionSongCard : SongCard
{
    CurrencyType? currency;

    public int CardIndex => SongCardIndex;

    public static SongCollectionSongCard AddTo(Node parent, string name = "SongCollectionSongCard")
    {
        var row = SongRow.AddTo(parent, name);
        return row.Node.Add(new SongCollectionSongCard { Row = row });
    }

    /// <summary>A page's list of them. In a landscape window each is a card.</summary>
    public static RecycledList ListIn(Node page) => page.LongList("Songs", view =>
    {
        var card = AddTo(view, "Song");
        card.Row.AsCard();
        return card;
    }).AsCards(SongRow.CardHeight, SongRow.CardWidth);

    public override void SetSongCard(SongCardModel songCardData, Action<Texture?>? callback, int index)
    {
        base.SetSongCard(songCardData, callback, index);
        ShowOffer();
    }

    public override void PlaySong()
    {
        HapticFeedback.Perform(HapticFeedback.Type.VIRTUAL_KEY);
        base.PlaySong();
    }

    public override void PreviewSong(Action<AudioClip>? callback)
    {
        base.PreviewSong(callback);
        SongDataController.Instance?.SetMainLobbySong(Song);
    }

    public override AudioClip? GetAudioClip() => songModel.AudioClip.OrNull();

    public override SongDetails? GetSongDetails() => songModel.songDetails;

    protected override void OnWake()
    {
        Row.Play.Reacts(-1, PlaySong);
        Row.Hear.Reacts(-1, Hear);
        Row.Medal.Reacts(-1, () => Utils.EventAsync(new SongLeaderboardOpenEvent(Song)));
        Row.Buy.Button!.Reacts(-1, Buy);
    }

    protected override void OnEnabled() => Sale.Settled += ShowOffer;

    protected override void OnDisabled() => Sale.Settled -= ShowOffer;

    void Hear()
    {
        // By the time it plays, the card may have been filled with another song.
        var heard = songModel;
        if (Row.Preview.State != PlayState.idle) Row.Preview.Stop();
        else PreviewSong(clip => heard.AudioClip = clip);
    }

    void ShowOffer()
    {
        if (songModel.Songitem is { owned: false } song) currency = Row.Buy.ShowSale(song);
    }

    void Buy()
    {
        var song = songModel.Songitem!;
        Row.Buy.Button!.Wait();
        SongSale.Start(this, song, currency!.Value, OnBought, _ => Show(), _ => Show(), tooLittle: Sale.LeadToGems);

        void OnBought(bool mayPlay)
        {
            Show();
            if (mayPlay && songModel.Songitem == song) PlaySong();
        }

        // By the time of an answer the card may have been filled with another song.
        void Show()
        {
            if (songModel.Songitem != song) return;
            SetsongData(song);
            ShowOffer();
        }
    }
}
