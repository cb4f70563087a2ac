using Quillon.UI;

namespace Quillon;

/// <summary>A song in the lists of boxes, levels and wishes: it can be heard and liked there, but not played.</summary>
public sealed class SongSelectionButton : Component
{
    /// <summary>Seconds in which a second press on the heart does not count.</summary>
    const float HeartLock = 0.3f;

    /// <summary>A wish's.</summary>
    const float RowHeight = 184;

    /// <summary>Hears that a song of a level is about to be heard.</summary>
    public static Action<Button>? onSongPlay;

    public SongRow Row = null!;
    public Image Heart = null!;
    public Node LockBtn = null!;

    /// <summary>How long a new song is on offer, or that it is new.</summary>
    public Pill TimerText = null!;

    /// <summary>The heart.</summary>
    public Button LikeButton = null!;

    SongDetails song = new();

    public Button SongButton => Row.Whole;

    public Button PlayButton => Row.Hear;

    public Node StarObj => Row.Stars.Node;

    public static SongSelectionButton AddTo(Node parent, string name = "SongSelectionButton")
    {
        var row = SongRow.AddTo(parent, name);
        var heart = row.Node.Icon("Favorite", "heart", 64).Place(Anchor.Right, -50);
        return row.Node.Add(new SongSelectionButton
        {
            Row = row,
            Heart = heart,
            LikeButton = heart.Node.Pressable(),
            LockBtn = row.Node.Icon("Lock", "lock", 56, Palette.FaintText).Place(Anchor.Right, -54).Node,
            TimerText = row.Node.Badge("Timer", "", Color.White, Palette.Pink).Place(Anchor.Right, -30).Hidden(),
        });
    }

    /// <param name="playable">The song can be heard.</param>
    /// <param name="isNew">The song is on offer.</param>
    public void AssignData(SongDetails song, bool playable, bool isNew)
    {
        Timer.Stop();
        this.song = song;
        Row.Show(song);
        Row.Play.Node.Active = Row.Buy.Node.Active = false;
        Row.Hear.Interactable = playable;
        SongButton.Interactable = isNew;
        Heart.Node.Active = song.owned && !isNew;
        LockBtn.Active = !song.owned && !isNew;
        TimerText.Node.Active = isNew;
        ShowTimer("ID_LOBBY_NEWSONG");
        ShowHeart(SongLike.Read(song));
        Row.Look.Art.FetchCover(song, ImageResolutionType.SongSelectionButtonArt, isWanted: () => this.song == song);
    }

    public void AssignNewSongData(NewSongDetails song, bool playable)
    {
        AssignData(song, playable, isNew: true);
        if (song.owned || !DateTime.TryParse(song.endTimestamp, out var availablityTime)) return;
        Timer.CountTo(availablityTime, () =>
        {
            SongButton.Interactable = false;
            ShowTimer("ID_SONG_EXPIRED");
        });
    }

    /// <summary>Makes room for the heart beside the price. In a landscape window it is a card.</summary>
    public void AsWish()
    {
        Row.AsLargeCard();
        Node.Arranged(() => Node.RowOrCard(RowHeight, WishlistSongButton.CardHeight));
        Node.Arranged(
            upright: () =>
            {
                Heart.Place(Anchor.Right, -SongRow.PriceRoom - 18);
                Row.Look.Title.Stretch(192, 36, SongRow.PriceRoom + 98, 88);
                LockBtn.Place(Anchor.Right, -54, 0, 56, 56);
            },
            wide: () =>
            {
                Heart.Place(Anchor.TopRight, -SongRow.Side, -SongRow.Side);
                LockBtn.Place(Anchor.BottomLeft, SongRow.WordsLeft, 64, 56, 56);
            });
    }

    /// <summary>
    /// Shows a song that the player wishes for, with its price once he may buy it. The list decides what the heart does.
    /// </summary>
    public void AssignWish(SongItem song)
    {
        AssignData(song, playable: true, isNew: false);
        SongButton.Interactable = SongSelectionUIScreen.CheckSongUnlock(song) && Row.Buy.Sell(song);
        LockBtn.Active = !SongButton.Interactable;
        Heart.Node.Active = true;
        ShowHeart(liked: true);
    }

    /// <summary>Ends the preview, when another part of the screen has taken over.</summary>
    public void SetState(PlayState state)
    {
        if (state == PlayState.idle) Row.Preview.Stop();
    }

    /// <summary>Opens the offer of the song.</summary>
    public void UnlockNewSong()
    {
        if (song is NewSongDetails offer) SongUnlockUI_BaseScreenUI.UnlockedSong(Row.Look.Art.Texture, offer);
        else if (song is SongItem wish) SongStorePopup.Ask(wish, Row.Look.Art.Texture);
    }

    protected override void OnWake()
    {
        Row.Hear.Reacts(-1, () =>
        {
            if (Row.Preview.State == PlayState.idle) onSongPlay?.Invoke(Row.Hear);
            Row.Preview.Toggle();
        });
        LikeButton.Reacts(0, SetFavorite);
        SongButton.Reacts(0, UnlockNewSong);
    }

    void SetFavorite()
    {
        LikeButton.Interactable = false;
        AfterRealTime(HeartLock, () => LikeButton.Interactable = true);
        var liked = song;
        SongLike.Toggle(liked, () =>
        {
            if (Node != null && song == liked) ShowHeart(liked.isFavorite);
        });
    }

    void ShowHeart(bool liked) => Heart.Color = liked ? Palette.Pink : Palette.Unlit;

    Countdown Timer => TimerText.Label.Node.GetOrAdd<Countdown>();

    void ShowTimer(string text) => TimerText.Label.Node.Get<UITextLocalize>()!.Show(text);
}
