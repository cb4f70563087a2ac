/*
 * Lays out the screen on which a newcomer picks a first song, and switches it from waiting to
 * choosing. Build creates everything once: three breathing placeholder cards, and a hidden
 * carousel with its dots and play button. ShowSongs then replaces the placeholders with either the
 * plain list or the carousel. Build must run first, since ShowSongs and the backdrop's recolouring
 * use the nodes that it stores.
 */
namespace Quillon;

public sealed partial class TutorialUI
{
    const float CardsY = 20;

    /// <summary>The layout in which the songs stand one below the other.</summary>
    const string PlainList = "TS_1";

    LobbyMainCardsGenereator carousel = null!;

    /// <summary>All but the way to skip it.</summary>
    Node page = null!;

    Node waiting = null!;
    UITextLocalize caption = null!;
    RawImage backdrop = null!;

    public override void Build()
    {
        backdrop = Node.Backdrop();
        page = Node.AddChild("Page").Place(Anchor.Centre, 0, 0, Screen.Width, Screen.Height);
        // A landscape window has nothing else to show.
        page.Arranged(() => page.LocalScale = new Vector3(Page.IsWide ? 1.25f : 1));
        caption = page.Words("Caption", "ID_FIRST_PREPARING", TextStyle.Title).Band(Anchor.Top, -330, 110, 60);
        waiting = page.AddChild("Waiting").Band(Anchor.Centre, CardsY, Lobbysongcard.Height);
        // Stands in for the carousel: one card of full size in the middle, and one on either side
        // at 86 percent, a cardWidth away.
        for (int i = -1; i <= 1; i++)
        {
            var size = new Vector2(Lobbysongcard.Width, Lobbysongcard.Height) * (i == 0 ? 1 : 0.86f);
            waiting.Box($"Card{i}", Palette.Plum, 80).Place(Anchor.Centre, i * CustomScrollSnap.cardWidth, 0, size.X, size.Y);
        }
        // Opacity goes from 0.75 down to 0.35 at 0.9 seconds and back by 1.8; equal ends let the
        // loop repeat without a jump.
        var breathing = new MotionClip(length: 1.8f, loops: true)
            .Track("", Channel.GroupAlpha, (0, 0.75f), (0.9f, 0.35f, Ease.InOutSine), (1.8f, 0.75f, Ease.InOutSine));
        waiting.Add<CanvasGroup>();
        waiting.Add(new ClipPlayer { Clips = { ["Breathe"] = breathing }, PlayWhenShown = "Breathe" });

        carousel = LobbyMainCardsGenereator.AddTo(page, new CustomScrollHandler())
            .Band(Anchor.Centre, CardsY, Lobbysongcard.Height).Hidden();
        // Places the dots 44 below the cards' lower edge: half a card's height down from their
        // middle, then the gap.
        carousel.dots = page.Dots("Dots").Band(Anchor.Centre, CardsY - Lobbysongcard.Height / 2 - 44, 16);
        carousel.AddPlayButton(page).Place(Anchor.Centre, 0, CardsY - 560, 640, 180).Hidden().Node.FadesIn();
        carousel.Settled += OnTutorialSongSelected;
        Node.SecondaryButton("Skip", "ID_SKIP", textSize: 36).Place(Anchor.TopRight, -Places.Margin, -60, 190, 92)
            .Node.Active = Constants.IsSkipEnabledInTutorialUI;
    }

    void ShowSongs(List<SongDetails> choice)
    {
        waiting.Active = false;
        caption.Show("ID_FIRST_PICK");
        // The plain list is built only now, and the early return leaves the carousel hidden.
        if (TutorialSongsLoader.LayoutType == PlainList)
        {
            OV_Tutorial_UI.AddTo(page).InitializeSongCards(choice, playTheSong);
            return;
        }
        // The songs are set and the static flag is cleared before the carousel becomes active, so
        // that whatever runs on activation already finds the new choice.
        carousel.Choice = choice;
        LobbyMainCardsGenereator.isInitialized = false;
        carousel.Node.Active = true;
    }

    /// <summary>
    /// Runs whenever the carousel settles on a song, and tints the evening backdrop with a light
    /// made from that song's primary colour.
    /// </summary>
    void OnTutorialSongSelected(SongDetails song) =>
        backdrop.Fill = Surfaces.Evening(Surfaces.LightOf(song.GetSongPrimaryColor()));
}
