using Quillon;
using Quillon.AppEvents;

/// <summary>
/// The card of the vertical song lists: a tap on the cover lets the song be heard, the button plays or buys it, the medal
/// opens its board. A press beside them does what the button does.
/// </summary>
public sealed class SongCollectionSongCard : SongCard
{
    /// <summary>What a press beside the buttons does instead, where the song has another way to go.</summary>
    public Action? Chosen;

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
        if (Song is SongItem { owned: false } song) Row.Buy.Sell(song);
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
        Row.Whole.Reacts(-1, () => (Chosen ?? Choose)());
        Row.Play.Reacts(-1, PlaySong);
        Row.Hear.Reacts(-1, Hear);
        Row.Medal.Reacts(-1, () => Utils.EventAsync(new SongLeaderboardOpenEvent(Song)));
    }

    /// <summary>Plays the song, or asks whether the player wants it.</summary>
    void Choose()
    {
        if (Song is SongItem { owned: false } song) SongStorePopup.Ask(song, Row.Look.Art.Texture);
        else PlaySong();
    }

    void Hear()
    {
        // By the time it plays, the card may have been filled with another song.
        var heard = songModel;
        if (Row.Preview.State != PlayState.idle) Row.Preview.Stop();
        else PreviewSong(clip => heard.AudioClip = clip);
    }
}
