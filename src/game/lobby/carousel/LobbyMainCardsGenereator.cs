using System.Collections;
using Lyr;
using Quillon.AppEvents;
using Quillon.UI;

namespace Quillon;

/// <summary>
/// The lobby's carousel: a large card for each song of the catalogue. The song on which it comes to rest plays and becomes the
/// current one, and then the play button lights up.
/// </summary>
public sealed class LobbyMainCardsGenereator : Component
{
    /// <summary>As many as are in sight at once.</summary>
    const int Maxcardstocreate = 5;

    const int MostDots = 12;

    /// <summary>Cleared by whoever changes the songs: the carousel is built anew when it shows next.</summary>
    public static bool isInitialized;

    /// <summary>The carousel comes to rest on the card with this index.</summary>
    public static Action<int>? OnCardSnap;

    /// <summary>A song is about to be played, so the carousel holds still.</summary>
    public static Action? OnPlayButtonClicked;

    /// <summary>Builds the carousel anew right now.</summary>
    public static Action? OnSongChanged;

    public CustomScrollSnap customScrollSnap = null!;
    public Button PlayButton = null!;

    /// <summary>On the play button.</summary>
    Price price = null!;

    public PageDots dots = null!;

    /// <summary>Shown when there is no song at all.</summary>
    public Empty Nothing = null!;

    /// <summary>
    /// The songs of a screen that has its own, whose cards then bear nothing but the song. Otherwise they are the catalogue's.
    /// </summary>
    public List<SongDetails>? Choice;

    readonly List<Lobbysongcard> allitems = [];
    readonly List<Lobbysongcardvisiblehandler> alllobbyrefholder = [];
    List<SongDetails> allsongs = [];
    Template? lobbyCard;

    /// <summary>The id of the song that plays.</summary>
    string? heard;

    /// <summary>The id of the song that was loaded last.</summary>
    string? loaded;

    /// <summary>A tour holds the cards still.</summary>
    bool isTooltipsEnabled;

    /// <summary>What the play button does: play, fetch the song again, or nothing while there is no connection.</summary>
    public enum Readiness { Waiting, Ready, Failed, OutOfReach }

    /// <summary>Raised when a song has come to rest in the middle.</summary>
    public event Action<SongDetails>? Settled;

    public Readiness State { get; private set; }

    /// <summary>The song in the middle.</summary>
    public SongDetails? Song => allsongs.ElementAtOrDefault(customScrollSnap.index);

    /// <summary>The same, if the player has still to get it.</summary>
    public SongItem? SongForSale => Choice is null && Song is SongItem song && !SongPlay.IsOwned(song) ? song : null;

    static bool IsReachable(SongDetails song) =>
        NetworkUtils.IsConnected || APIManager.instance.GetClipAvailablityStatus(song);

    /// <param name="snap">How the cards move.</param>
    public static LobbyMainCardsGenereator AddTo(Node parent, CustomScrollSnap snap)
    {
        var view = parent.AddChild("Carousel");
        view.Add(new PointerArea { FillsWindow = true });
        var content = view.AddChild("Cards");
        content.Rect.Set(new(0, 0.5f), new(1, 0.5f), new(0, 0.5f), Vector2.Zero, new(0, Lobbysongcard.Height));
        var scroll = view.Add(new CustomScrollSnap.View { Content = content, Inertia = false, Snap = snap });
        var carousel = view.Add<LobbyMainCardsGenereator>();
        (snap.currentscrollrect, snap.contentHolder, snap.genereator) = (scroll, content, carousel);
        carousel.customScrollSnap = view.Add(snap);
        carousel.Nothing = view.Empty("NoSongs", "music-notes", "ID_LOBBY_NOSONGS").Hidden();
        return carousel;
    }

    /// <summary>Adds the button that plays the song in the middle, or says what it costs.</summary>
    public Button AddPlayButton(Node parent)
    {
        PlayButton = parent.PrimaryButton("Play", "ID_PLAY", "play", 76);
        PlayButton.Node.Get<ButtonBody>()!.Caption!.Style = FontStyle.UpperCase;
        price = PlayButton.WithPrice();
        return PlayButton;
    }

    /// <summary>Takes the player's own songs and those of the stored catalogue, and goes to the current one.</summary>
    public void InitializeCard()
    {
        if (isInitialized) return;
        (isInitialized, heard) = (true, null);
        allsongs = SessionDataController.ProcessSongDetailsList(Choice ?? OfThePlayer());
        Nothing.Node.Active = allsongs.Count == 0;
        MakePlaces();
        if (allsongs.Count == 0)
        {
            SetState(Readiness.Waiting);
            return;
        }

        string? current = null;
        Utils.EventAsync(new GetCurrentSongEvent(song => current = song?.songId));
        BringToFront(current);
    }

    /// <summary>Goes to a song at once. An unknown one gives way to the first.</summary>
    public void BringToFront(string? songId)
    {
        int place = Math.Max(0, allsongs.FindIndex(song => song.songId == songId));
        customScrollSnap.SetPosition(place);
        OnCardSnapFuntion(place);
    }

    /// <summary>Shows what the songs have reached since then. The one that is heard plays on.</summary>
    public void Refresh()
    {
        foreach (var song in OfThePlayer())
        {
            int place = allsongs.FindIndex(each => each.songId == song.songId);
            if (place < 0) continue;
            allsongs[place] = alllobbyrefholder[place].songDetails = song;
            MainMenuUIScreen.OnSongUpdated?.Invoke(song);
        }
        ShowPlayButton();
    }

    /// <summary>Lets the song be heard on which the carousel comes to rest.</summary>
    public void OnCardSnapFuntion(int index)
    {
        if (allsongs.ElementAtOrDefault(index) is not { } song) return;
        int pages = Math.Min(allsongs.Count, MostDots);
        dots.Show(index * (pages - 1) / Math.Max(1, allsongs.Count - 1), pages);

        // Moved and let go again, the song plays on, unless a card of the list has taken its place.
        bool plays = song.songId == heard && HUDScreenUI.instance.OrNull()?.previewsong?.songId == heard;
        if (plays && State == Readiness.Ready) ShowPlayButton();
        else LoadAgain();
        Settled?.Invoke(song);
    }

    /// <summary>Fetches the song in the middle, which may have been out of reach before.</summary>
    public void LoadAgain()
    {
        if (Song is not { } song) return;
        StopRoutines();
        heard = null;
        // What could be played before another screen was open still can, and the button need not go out for a moment.
        bool wasReady = State == Readiness.Ready && song.songId == loaded;
        SetState(!IsReachable(song) ? Readiness.OutOfReach : wasReady ? Readiness.Ready : Readiness.Waiting);
        if (State != Readiness.OutOfReach) Run(Load(customScrollSnap.index));
    }

    /// <summary>Takes a free card and fills it; none when all are in use.</summary>
    public Lobbysongcard? getAvailableSongCar(SongDetails song)
    {
        if (allitems.Find(each => each.isAvalialble) is not { } card) return null;
        card.isAvalialble = false;
        card.Node.Active = true;
        card.Assigndetails(song);
        return card;
    }

    public void ResetLobbyCard(Lobbysongcard card)
    {
        card.isAvalialble = true;
        card.Node.Active = false;
        card.Node.SetParent(Node);
    }

    /// <summary>The card that tutorials point at.</summary>
    public Lobbysongcard? GetDefaultCard() => alllobbyrefholder.ElementAtOrDefault(customScrollSnap.index)?.currentcard;

    /// <summary>While the player moves the cards there is nothing to play.</summary>
    public void TogglePlayButton(bool status) => PlayButton.Interactable = status;

    protected override void OnWake()
    {
        Constants.GetLobbySongcard(template => lobbyCard = template);
        OnCardSnap = OnCardSnapFuntion;
        OnSongChanged = () =>
        {
            isInitialized = false;
            if (ActiveAndEnabled) InitializeCard();
        };
    }

    protected override void OnEnabled()
    {
        OnPlayButtonClicked += Disablescroll;
        Sale.Changed += ShowPlayButton;
        UniversalSongcard.Onsongselect += OnPreview;
        customScrollSnap.ScrollRectEnableStatus(!isTooltipsEnabled);
        InitializeCard();
    }

    /// <summary>What a tour says is true of the song in front.</summary>
    protected override void OnStep()
    {
        if (isTooltipsEnabled == TutorialManager.IsRunning) return;
        isTooltipsEnabled = !isTooltipsEnabled;
        customScrollSnap.ScrollRectEnableStatus(!isTooltipsEnabled);
    }

    protected override void OnDisabled()
    {
        OnPlayButtonClicked -= Disablescroll;
        Sale.Changed -= ShowPlayButton;
        UniversalSongcard.Onsongselect -= OnPreview;
    }

    static IEnumerable<SongDetails> OfThePlayer() => OwnSongs.All.Concat(
        SongSelectionUIScreen.Getavailablesongs(UserStates.Read<SongsCollectionState>().GetSongsCollectionResponse()) ?? []);

    void OnPreview(bool starts, SongDetails song) => GetDefaultCard()?.ToggleEquilizer(false);

    void Disablescroll() => customScrollSnap.ScrollRectEnableStatus(false);

    void MakePlaces()
    {
        while (allitems.Count < Maxcardstocreate)
        {
            var card = lobbyCard!.Make(Node).Get<Lobbysongcard>()!;
            card.Node.Get<Button>()!.OnClick.Add(() => customScrollSnap.Press(card));
            if (Choice is not null) card.ShowOnlyTheSong();
            allitems.Add(card);
            ResetLobbyCard(card);
        }

        var content = customScrollSnap.contentHolder;
        while (alllobbyrefholder.Count < allsongs.Count)
        {
            var place = content.AddChild("Place").Place(Anchor.Centre, 0, 0, Lobbysongcard.Width, Lobbysongcard.Height);
            alllobbyrefholder.Add(place.Add(new Lobbysongcardvisiblehandler { cardsGenereator = this }));
        }
        for (int i = 0; i < alllobbyrefholder.Count; i++)
        {
            var place = alllobbyrefholder[i];
            place.ResetCard();
            place.songDetails = allsongs.ElementAtOrDefault(i);
            place.Node.Name = $"Card{place.songDetails?.songId}";
        }
        customScrollSnap.lobbysongcardvisiblehandlers = alllobbyrefholder[..allsongs.Count];
        customScrollSnap.Initialize(allsongs.Count - 1);
    }

    IEnumerator Load(int index)
    {
        var place = alllobbyrefholder[index];
        if (!place.GetCardStatus()) yield return Wait.Until(place.GetCardStatus);
        place.currentcard!.LoadSong(came =>
        {
            if (index != customScrollSnap.index) return;
            heard = loaded = came ? place.songDetails!.songId : null;
            SetState(came ? Readiness.Ready : Readiness.Failed);
        });
    }

    void SetState(Readiness state)
    {
        State = state;
        Constants.mainLobbySongCardDownloaded = state == Readiness.Ready;
        ShowPlayButton();

        // A newcomer's first one comes once it does something.
        if (state != Readiness.Waiting) PlayButton.Node.Active = true;
    }

    /// <summary>Says what the song costs or whether it can be played, as its row in the list does.</summary>
    void ShowPlayButton()
    {
        var body = PlayButton.Node.Get<ButtonBody>()!;
        if (SongForSale is { } song)
        {
            body.Candy = Candy.Violet;
            price.ShowOffer(song);
        }
        else
        {
            body.Candy = Candy.Gold;
            price.Show(State switch
            {
                Readiness.Failed => "arrows-clockwise",
                Readiness.OutOfReach => "cloud-slash",
                _ => "play",
            }, "ID_PLAY");
            PlayButton.Wait(false);
            TogglePlayButton(State is Readiness.Ready or Readiness.Failed);
        }
        if (customScrollSnap.DragBegun) TogglePlayButton(false);
    }
}
