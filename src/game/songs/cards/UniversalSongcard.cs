using Quillon.UI;

namespace Quillon;

/// <summary>
/// The song card of the song lists, the store, the journey and live events. Its kind decides what it shows and what a tap
/// does; its size is that of the template it was made from.
/// </summary>
public sealed partial class UniversalSongcard : Component
{
#pragma warning disable CS8981 // The names are part of the card's interface.
    public enum Cardtype
    {
        lobbybottomcard, songcollectionOwnedsongcard, songcollectionAvailablesongcard, songcollectionLockedsongcard,
        Tutorialsongcard, songcollectionNewLockedsongcard, songcollectionNewUnLockedsongcard, eventSongCard,
        eventStoreSongCard, eventBottomSongCard, Journetysongcard, songStoreItemcard,
    }

    /// <summary>What a card's template is for. The wide one sells a song by itself.</summary>
    public enum cardcateogry { card1, card2, Promotionalcard }
#pragma warning restore CS8981

    /// <summary>Reserved: nothing reads it.</summary>
    public sealed class Collectionoitem
    {
        public Node[] Colletionitems = [];
    }

    /// <summary>What a kind of card shows besides cover and title.</summary>
    [Flags]
    enum Shows
    {
        Difficulty = 1, Best = 2, Stars = 4, Medal = 8, Prices = 16, Lock = 32, Button = 64, Preview = 128,

        /// <summary>A heart for what the player owns, or one that marks a wish.</summary>
        Like = 256, Wish = 512,
    }

    const float HeartHeight = 72;

    static readonly Color Expired = new(0.36f, 0.33f, 0.42f);

    /// <summary>Run by the lobby once the song that a card has chosen can be played.</summary>
    public static Action? Onsongupdated;

    /// <summary>The play that waiting rewards have held back.</summary>
    public static Action? OnPlayClicked;

    /// <summary>Keeps the card that was filled last from making its song the lobby's.</summary>
    public static Action? Cancelbuttonfunctionality;

    /// <summary>Hears that a preview starts.</summary>
    public static Action<bool, SongDetails>? Onsongselect;

    public SongDetails songDetails = new();
    public Cardtype currentcardtype;
    public cardcateogry currentcardcateogry;

    /// <summary>The live event for which the card was filled, or empty.</summary>
    public string eventId = "";

    /// <summary>The card waits in a pool.</summary>
    public bool isreset;

    /// <summary>The cover, once it has come.</summary>
    public Texture? cachesongcover;

    public SongTile Tile = null!;
    public SongPreview Preview = null!;

    /// <summary>The whole card.</summary>
    public Button Songcoverbutton = null!;

    public Button Wishlistbutton = null!;

    /// <summary>Play or Get, on the cards that have it.</summary>
    public Button? playbutton;

    /// <summary>On the cards whose song can be heard.</summary>
    public Button? Previewbutton;

    public SongStoreCardBuyOptionUI? songStoreCardBuyOptionUI;

    /// <summary>A bright edge round a card that is chosen.</summary>
    public Shape? Tutorialselectedsongobj;

    string templateName = "";
    Node? eventBanner;

    /// <summary>The song as the catalogue has it, when the card was filled from there.</summary>
    public SongItem? Cachesongitem { get; private set; }

    /// <summary>The offer on the card is over.</summary>
    public bool SongExpired { get; private set; }

    /// <summary>The song can be had by now.</summary>
    public bool IsWithinReach => Cachesongitem is { } song && SongSelectionUIScreen.CheckSongUnlock(song);

    public bool HasBuyOption => songStoreCardBuyOptionUI != null;

    public RawImage songcoverimage => Tile.Art;

    /// <summary>The song can be had for less for a while.</summary>
    bool IsNewOffer => songDetails is NewSongDetails;

    /// <summary>The card stands on an event's own page, from which songs are played only with a connection.</summary>
    public bool IsOfAnEvent => currentcardtype is Cardtype.eventSongCard or Cardtype.eventStoreSongCard or Cardtype.eventBottomSongCard;

    Shows Parts => IsNewOffer ? Shows.Difficulty | Shows.Prices : PartsOf(currentcardtype);

    /// <summary>The points made for an event, in place of the song's record.</summary>
    public string songScoreVal { set => Tile.Detail.Show(value); }

    /// <summary>The caption of the button: "PLAY" or "GET".</summary>
    public string PlayButtonText { set => Tile.Action?.Show($"ID_{value}"); }

    /// <param name="songposter">None to have the cover fetched; the callback hears it.</param>
    public void Initializesongcard(
        SongDetails currentsong, Cardtype currentcardtype, ImageResolutionType imageSizeType, string eventId = "",
        Texture? songposter = null, Action<Texture?>? callback = null, SongItem? songItem = null)
    {
        // Whatever another song was waiting for must not happen to this one.
        if (currentsong.songId != songDetails.songId) CancelCalls();
        (songDetails, this.currentcardtype, this.eventId) = (currentsong, currentcardtype, eventId);
        (Cachesongitem, SongExpired) = (songItem, false);
        Preview.Song = currentsong;
        Cancelbuttonfunctionality = () => CancelCalls(Assignmainsong);
        if (templateName == "") templateName = Node.Name;
        Node.Name = $"{templateName} {currentsong.songId}";
        Node.Active = Songcoverbutton.Interactable = true;
        Tile.Action?.Interactable = true;

        Tile.Title.ShowTitleOf(currentsong);
        var parts = Parts;
        Show(parts);
        ShowEvent();
        ShowCover(songposter, imageSizeType, callback);
        CountTo(parts.HasFlag(Shows.Prices) && songItem?.productInfo is { } product && !Sale.IsFree(product) ? product.endTimeStamp : 0);
    }

    /// <summary>Callers that shrink or enlarge a whole line of cards set it after filling them.</summary>
    public void SetCurrentscale(float value) => Node.LocalScale = new Vector3(value);

    public Vector3 GetCurrentScale() => Node.LocalScale;

    /// <summary>The colour of the song's difficulty.</summary>
    public Color ModColor() => SongFace.DifficultyColor(songDetails);

    /// <summary>Shows the prices anew, after an ad has lowered them.</summary>
    public void UpdatePrice()
    {
        if (Cachesongitem?.productInfo is { } product)
        {
            songStoreCardBuyOptionUI?.UpdatePriceMapForSongCardUI(product.priceMap, product.salePriceMap);
            songStoreCardBuyOptionUI?.ShowBarrier(SongSale.BarrierOf(Cachesongitem));
        }
        else Lyr.Log.Error("Carditem OR productinfo is null in the songdetails");
    }

    public void TutorialSeletedImageStatus(bool chosen) => Tutorialselectedsongobj?.Node.Active = chosen;

    protected override void OnWake()
    {
        Songcoverbutton.Reacts(0, OnCoverTap);
        Wishlistbutton.Reacts(0, OnHeartTap);
        playbutton?.Reacts(-1, OnButtonTap);
        Previewbutton?.Reacts(-1, Preview.Toggle);
    }

    protected override void OnEnabled() => Sale.Changed += OnSale;

    protected override void OnDisabled()
    {
        Sale.Changed -= OnSale;
        Songcoverbutton.Interactable = true;
        eventBanner.OrNull()?.Destroy();
        eventBanner = null;
    }

    static Shows PartsOf(Cardtype kind) => kind switch
    {
        Cardtype.lobbybottomcard => Shows.Difficulty | Shows.Best | Shows.Stars | Shows.Button,
        Cardtype.songcollectionOwnedsongcard or Cardtype.songcollectionNewUnLockedsongcard =>
            Shows.Difficulty | Shows.Like | Shows.Best | Shows.Medal | Shows.Stars,
        Cardtype.songcollectionAvailablesongcard or Cardtype.songcollectionLockedsongcard =>
            Shows.Difficulty | Shows.Wish | Shows.Lock,
        Cardtype.songcollectionNewLockedsongcard => Shows.Difficulty | Shows.Wish,
        Cardtype.Tutorialsongcard => Shows.Difficulty | Shows.Preview,
        Cardtype.eventSongCard or Cardtype.eventStoreSongCard => Shows.Best | Shows.Button | Shows.Preview,
        Cardtype.eventBottomSongCard => Shows.Difficulty | Shows.Best,
        Cardtype.Journetysongcard => Shows.Preview,
        _ => Shows.Difficulty | Shows.Prices,
    };

    void Show(Shows parts)
    {
        bool isOwned = songDetails.owned;
        Tile.Clear();
        if (parts.HasFlag(Shows.Difficulty) && SongFace.DifficultyWord(songDetails) is { Length: > 0 } word)
            Tile.ShowBadge(word, ModColor());
        Tile.Stored.Node.Active = isOwned && !IsOfAnEvent && APIManager.instance.GetClipAvailablityStatus(songDetails);
        if (parts.HasFlag(Shows.Best))
            Tile.Detail.Show(songDetails.bestScore > 0 ? Constants.FormatNumbers(songDetails.bestScore) : "ID_LOBBY_NEWSONG");
        if (parts.HasFlag(Shows.Stars) && isOwned) Tile.ShowStars(songDetails.starsEarned);
        if (parts.HasFlag(Shows.Medal) && isOwned && SongMasteryConfig.ColorOf(songDetails.achievedMedal) is { } metal)
            Tile.ShowMedal(metal);

        bool hasHeart = Wishlistbutton.Node.Active = parts.HasFlag(Shows.Like) || parts.HasFlag(Shows.Wish) && !isOwned;
        if (hasHeart) Tile.ShowHeart(isOwned ? SongLike.Read(songDetails) : SongSelectionUIScreen.IsWished(songDetails.songId));
        Tile.Lock.Node.Active = parts.HasFlag(Shows.Lock) && !isOwned;
        Tile.Lock.Node.Rect.AnchoredPosition = Tile.Heart.Node.Rect.AnchoredPosition - new Vector2(0, hasHeart ? HeartHeight : 0);

        if (parts.HasFlag(Shows.Button)) playbutton ??= AddPlayButton();
        playbutton?.Node.Active = parts.HasFlag(Shows.Button) || playbutton == Tile.Action;
        if (parts.HasFlag(Shows.Preview)) Previewbutton ??= AddPreviewButton();
        Previewbutton?.Node.Active = parts.HasFlag(Shows.Preview);
        PlayButtonText = IsNewOffer || currentcardtype is Cardtype.eventStoreSongCard or Cardtype.songStoreItemcard ? "GET" : "PLAY";
        TutorialSeletedImageStatus(false);
        if (parts.HasFlag(Shows.Prices)) ShowOffer();
    }

    /// <summary>A video may have been watched for the song.</summary>
    void OnSale()
    {
        if (Cachesongitem is not null && Parts.HasFlag(Shows.Prices)) UpdatePrice();
    }

    void ShowOffer()
    {
        if (songStoreCardBuyOptionUI is not { } offer) return;
        offer.ToggleBuyOption = true;
        UpdatePrice();
    }

    /// <summary>The badge tells how long the offer lasts; a song whose offer is over is dark and has no price.</summary>
    void CountTo(long endTimeStamp)
    {
        var badge = Tile.Badge.Label.Node.GetOrAdd<Countdown>();
        badge.Stop();
        if (endTimeStamp <= 0) return;
        Tile.ShowBadge("", Color.White, Palette.Pink);
        badge.Words = "ID_SONG_TIMELEFT";
        badge.CountTo(DateTimeOffset.FromUnixTimeMilliseconds(endTimeStamp).UtcDateTime, () =>
        {
            SongExpired = true;
            Tile.ShowBadge("ID_SONG_OFFEROVER", Palette.SoftText);
            Tile.Art.Color = Expired;
            Tile.Action?.Interactable = false;
            songStoreCardBuyOptionUI?.ToggleBuyOption = false;
        });
    }

    void ShowEvent()
    {
        eventBanner.OrNull()?.DestroyNow();
        eventBanner = null;
        if (eventId == "" || IsOfAnEvent || currentcardtype == Cardtype.songcollectionLockedsongcard) return;

        Constants.GetPrefab("EventBanner", banner => eventBanner = banner?.Make(Tile.Badge.Node.Parent!));
    }

    void ShowCover(Texture? poster, ImageResolutionType size, Action<Texture?>? callback)
    {
        cachesongcover = poster;
        Tile.ShowTint(songDetails.GetSongPrimaryColor());
        if (poster != null)
        {
            Tile.Art.ShowCover(poster);
            return;
        }

        var song = songDetails;
        Tile.Art.FetchCover(song, size, isWanted: () => songDetails == song, cover =>
        {
            cachesongcover = cover;
            if (SongExpired) Tile.Art.Color = Expired;
            callback?.Invoke(cover);
        });
    }
}
