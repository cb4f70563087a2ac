using Lyr;

namespace Quillon;

public sealed partial class MainMenuUIScreen
{
    /// <summary>What the top bar takes.</summary>
    const float Top = 162;

    const float TintSeconds = 0.4f;

    RawImage backdrop = null!;

    /// <summary>All that stands below the front song, and the events.</summary>
    Node controls = null!;

    EventActiveLobbyPanel events = null!;

    Color tint = Surfaces.PlumLight;

    /// <summary>The ball in use; it leads to the others.</summary>
    Button ballButton = null!;

    BallView ball = null!;

    /// <summary>The next level, with the stars that lead there.</summary>
    public JourneyTracker journeyTracker = null!;

    /// <summary>How many songs the player can still get.</summary>
    Pill slots = null!;

    public LobbyMainCardsGenereator cardgenerator = null!;
    public CustomRecyclableScroll customRecyclableScroll = null!;

    public static void Build(Node parent)
    {
        var screen = parent.AddChild("Lobby").Stretch().Over(PageArea.Page);
        var lobby = screen.Add(new MainMenuUIScreen { screenID = MainMenuScreenType.MainMenuPanel, addToPreviousStack = true });
        lobby.backdrop = screen.Backdrop();
        lobby.customRecyclableScroll = CustomRecyclableScroll.AddTo(screen, Top);

        var head = lobby.customRecyclableScroll.Head;
        lobby.cardgenerator = LobbyMainCardsGenereator.AddTo(head, new CustomScrollHandler { EndsUpright = true })
            .Band(Anchor.Top, -34, Lobbysongcard.Height);
        lobby.controls = head.AddChild("Controls").Stretch();
        lobby.events = EventActiveLobbyPanel.AddTo(lobby.controls, lobby.cardgenerator.customScrollSnap);
        lobby.cardgenerator.dots = lobby.controls.Dots("Dots").Band(Anchor.Top, -758, 16);
        lobby.AddPlay(lobby.controls);
        lobby.AddProgress(lobby.controls);
        lobby.AddFilters();
        lobby.MarkForTours();
        var heard = MainCard.AddTo(screen);
        lobby.customRecyclableScroll.scrollRect.OnValueChanged.Add(
            _ => heard.Show(lobby.customRecyclableScroll.ContentShifted && !Page.IsWide));
        screen.Arranged(lobby.ArrangeHead);
        lobby.Hidden();
    }

    /// <summary>
    /// On the stage of a landscape window the front song is as large as it goes, and what stands round it grows a little too.
    /// </summary>
    void ArrangeHead()
    {
        var (cards, snap) = (cardgenerator.Node, cardgenerator.customScrollSnap);
        if (!Page.IsWide)
        {
            cards.LocalScale = controls.LocalScale = Vector3.One;
            cards.Band(Anchor.Top, -34, Lobbysongcard.Height);
            controls.Stretch();
            events.Arrange(0, 166, lines: 3);
            snap.FitStage(0);
            return;
        }

        // Where the controls begin and end on their page, what is free round all, and how large the controls become at most.
        const float Top = 758, Bottom = 1165, Air = 76, Side = 44, Largest = 1.3f;
        float stage = CustomRecyclableScroll.StageWidth, width = Screen.Width, bottom = Bottom;

        // The covers stay free: the events stand beside the controls, or on a narrow stage in a line below them.
        const float EventsWidth = EventActiveLobbyPanel.Width + 20;
        if (stage >= width + 2 * EventsWidth)
        {
            width += 2 * EventsWidth;
            // The first line is that of the ball, the second that of the cases.
            events.Arrange(Places.Margin - EventsWidth, 813, lines: 2, pitch: 197);
        }
        else
        {
            events.Arrange(137, Bottom + 16, lines: 1, inLine: 2);
            bottom += EventActiveLobbyPanel.Height + 16;
        }

        float scale = Math.Min(Largest, stage / width), below = (30 + bottom - Top) * scale;
        float cover = Math.Min(stage / Screen.Width, (Screen.Height - 2 * Air - below) / Lobbysongcard.Height);
        float height = cover * Lobbysongcard.Height, air = (Screen.Height - height - below) / 2;
        Put(cards, air, (stage - 2 * Side) / cover, Lobbysongcard.Height, cover);
        Put(controls, Screen.Height - air - bottom * scale, Screen.Width, bottom, scale);
        snap.FitStage((stage / 2 - Side) / cover);

        static void Put(Node part, float top, float width, float height, float scale)
        {
            part.Place(Anchor.Top, 0, -top, width, height);
            part.LocalScale = new Vector3(scale);
        }
    }

    void AddPlay(Node head)
    {
        const float Y = -806, Size = 128, Side = 48;
        cardgenerator.AddPlayButton(head).Place(Anchor.Top, 0, Y, 640, 180);

        var disc = head.Glass("BallSelectionButton").Place(Anchor.TopLeft, Side, Y - 32, Size, Size);
        MenuSongVisualization.AddTo(disc.Node, Size / 2);
        ball = BallView.Build(disc.Node, "Ball", 84);
        ball.FollowsMusic = true;
        ball.Node.Add(new AudioSyncScale
        {
            // A bass drum reaches this level; softer notes do not.
            bias = 0.2f,
            timeStep = 0.35f,
            timeToBeat = 0.07f,
            restSmoothTime = 6,
            beatScale = new Vector3(1.14f),
            restScale = Vector3.One,
            isQuiet = true,
        });
        ballButton = disc.Node.PivotAt(Anchor.Centre).Pressable();
        goalsButton = head.SecondaryButton("Goals", null, "target", 0.52f * Size)
            .Place(Anchor.TopRight, -Side, Y - 32, Size, Size + ButtonBody.FootHeight);
        goalsCount = goalsButton.Node.Count("Count");
    }

    void AddProgress(Node head)
    {
        var row = head.AddChild("Progress").Band(Anchor.Top, -1033, 132, Places.Margin);
        row.Add(new RowLayout { Spacing = 16, ShareEqually = true, StretchAcross = true });
        journeyTracker = JourneyTracker.AddTo(row);
        RewardManager.AddTo(row);
    }

    void AddFilters()
    {
        var line = customRecyclableScroll.languageScroller;
        line.Chips("Chips").Stretch();
        slots = line.Pill("SlotCountCard", "playlist", Palette.Sky, "").Place(Anchor.Right, -Places.Margin).Hidden();
        slots.Node.Pressable();
    }

    void MarkForTours()
    {
        (Component Part, string Id)[] targets =
        [
            (cardgenerator, "lobby-songs"), (cardgenerator.PlayButton, "lobby-play"), (journeyTracker, "lobby-level"),
            (goalsButton, "lobby-goals"), (slots, "lobby-slots"),
        ];
        foreach (var (part, id) in targets) part.Node.Add(new TutorialTarget(id));
    }

    /// <summary>The evening above the lobby takes on the colour of the song in front.</summary>
    void TakeColourOf(SongDetails song)
    {
        var (from, to) = (tint, Surfaces.LightOf(song.GetSongPrimaryColor()));
        Tween.KillAll(backdrop);
        Tween.Between(backdrop, 0, 1, TintSeconds, share =>
        {
            tint = Color.Lerp(from, to, share);
            backdrop.Fill = Surfaces.Evening(tint);
        });
    }
}
