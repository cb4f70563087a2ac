/*
 * Lays out the first menu's screen and fills it from the stored states. Build makes the fixed
 * parts once; Refresh then calls ShowBalances and ShowSongs, which puts up each song twice, as a
 * card in the carousel and as a row in the list. Cards, rows and songs share one order, so a
 * single index finds all three, and MarkRows and ScrollTo rely on that.
 */
using Lyr;
using Quillon.UI;

namespace Quillon;

public sealed partial class FirstMenu
{
    static readonly ShapeFill ListEdge = ShapeFill.Vertical(Palette.Night, Palette.Night.WithAlpha(0));

    /// <summary>
    /// A click is traced to its song by the place of the clicked row in this list.
    /// </summary>
    readonly List<Captioned> rows = [];
    Pill stars = null!, coins = null!, gems = null!;
    FirstMenuCarousel carousel = null!;
    PageDots dots = null!;
    ScrollView list = null!;
    SelfClosingDialog languages = null!;
    AudioSource preview = null!;

    /// <summary>
    /// OnEnabled and Refresh use the fields set here without a null check, so the menu may be shown
    /// only once this has finished. OnClick tells the buttons apart by the node names given here.
    /// </summary>
    public static void Build(Node parent)
    {
        var screen = parent.AddChild("FirstMenu").Stretch();
        var menu = screen.Add(new FirstMenu { screenID = MainMenuScreenType.MainMenuPanel, addToPreviousStack = true }).Hidden();
        screen.Backdrop();
        menu.preview = screen.Add(new AudioSource { Loop = true });
        menu.AddBalances(screen);
        menu.carousel = FirstMenuCarousel.AddTo(screen).Band(Anchor.Top, -184, 744);
        menu.dots = screen.Dots("Dots").Band(Anchor.Top, -960, 16);

        menu.list = screen.ScrollList("Songs").Stretch(top: 1220);
        menu.list.Content!.Get<ColumnLayout>()!.Padding = new Insets(Places.Margin, 36, Places.Margin, Places.Margin);
        // The fade ends 1256 below the top (1218 + 38), just where the first row begins at rest:
        // the list starts at 1220 and pads 36.
        screen.Box("ListEdge", Color.White, 0).Band(Anchor.Top, -1218, 38).Fill = ListEdge;

        var play = screen.PrimaryButton("Play", "ID_PLAY", "play", 76).Place(Anchor.Top, 0, -1016, 640, 180);
        play.Node.Get<ButtonBody>()!.Caption!.Style = FontStyle.UpperCase;
        menu.languages = AddLanguages(screen);
    }

    void AddBalances(Node screen)
    {
        var row = screen.Row("Balances", 20, Anchor.Left).Band(Anchor.Top, -52, 88, Places.Margin).Node;
        stars = row.Pill("Stars", "star", Palette.Gold, "", 80);
        coins = row.Pill("Coins", "coin", Palette.Gold, "", 80);
        gems = row.Pill("Gems", "diamond", Palette.Mint, "", 80);
        screen.RoundButton("Language", "translate", 96).Place(Anchor.TopRight, -Places.Margin, -48);
    }

    static SelfClosingDialog AddLanguages(Node screen)
    {
        var dialog = SelfClosingDialog.OnCard(screen, "LanguageDialog");
        dialog.Card.Get<ColumnLayout>()!.Padding = new Insets(40, 156, 40, 60);
        dialog.Card.Medallion("Medallion", "translate", Candy.Sky).OnTheRim();
        dialog.Card.Words("Title", "ID_LANGUAGE", TextStyle.Title);
        // Building the choice of languages also places it in the column, below the title, so this
        // line has to stay between its neighbours.
        dialog.Closed += GameLanguageUISelection.Build(dialog.Card).Report;
        dialog.Card.AddChild("Gap").Prefer(height: 0);
        dialog.Card.PrimaryButton("CloseLanguages", "ID_DONE", "check");
        return dialog;
    }

    void ShowBalances(UserProfileState profile)
    {
        stars.Label.Text = NumberDescriptor.ShortenValue(profile.Stars);
        coins.Label.Text = NumberDescriptor.ShortenValue(profile.Coins);
        gems.Label.Text = NumberDescriptor.ShortenValue(profile.Diamonds);
    }

    /// <summary>
    /// Expects songs to be set already. The new rows carry no mark yet, so Choose has to follow
    /// unless there are no songs.
    /// </summary>
    void ShowSongs()
    {
        foreach (var row in rows) row.Node.DestroyNow();
        rows.Clear();
        carousel.Clear();
        foreach (var song in songs)
        {
            var (card, row) = (AddCard(song), AddRow(song));
            rows.Add(row);
            // Both views keep the plain art until the cover arrives, and for good if it comes as
            // null.
            APIManager.instance.CheckTimeStamp_DownloadImage(song.GetUrl(ImageResolutionType.DefaultCardArt, true), song, cover =>
            {
                if (cover != null) card.Art.Texture = row.Art.Texture = cover;
            });
        }
    }

    Captioned AddCard(SongItem song)
    {
        var card = Describe(carousel.Node.Card($"Card{song.songId}", "", ""), song);
        // Title, detail, badges and stars share a layer with a CanvasGroup of its own, so the
        // carousel can fade them at the side while the picture stays.
        var words = card.Node.AddChild("Words").Stretch();
        card.Title.Node.SetParent(words);
        card.Detail.Node.SetParent(words);
        var badges = words.Row("Badges", 12, Anchor.Left).Band(Anchor.Top, -40, 56, 44).Node;
        badges.Badge("Difficulty", $"ID_{song.songType}", song.songType switch
        {
            "EASY" => Palette.Mint,
            "HARD" => Palette.Coral,
            _ => Palette.Gold,
        });
        if (Constants.IsEndless(song)) badges.Badge("Endless", "ID_LOBBY_ENDLESS", Palette.Text);
        words.Stars("Stars", 60, song.starsEarned).Place(Anchor.BottomRight, -36, 46);
        carousel.Add(card, words.Add<CanvasGroup>());
        return card;
    }

    Captioned AddRow(SongItem song)
    {
        var row = Describe(list.Content!.ListRow($"Row{song.songId}", "", ""), song);
        row.Detail.Stretch(192, 98, 380, 46);
        row.Node.Stars("Stars", 40, song.starsEarned).Place(Anchor.BottomRight, -244, 46);
        var play = row.RowButton("PlayRow", Candy.Violet, null, "play");
        // The button has the same name in each row, so OnClick finds the song by the row around
        // it. A tap elsewhere on the row only chooses the song.
        ReassignListenersToButtons(row.Node.PivotAt(Anchor.Centre).Pressable(), play);
        return row;
    }

    static Captioned Describe(Captioned view, SongItem song)
    {
        view.Art.Texture = song.PlainArt();
        view.Title.ShowTitleOf(song);
        if (song.bestScore > 0) view.Detail.UpdateKeyword("ID_BEST", true, Constants.FormatNumbers(song.bestScore));
        else view.Detail.UpdateKeyword("ID_LOBBY_NEWSONG", true);
        return view;
    }

    /// <summary>Rings the chosen song, and crosses out the buttons of those that need a connection which is not there.</summary>
    void MarkRows()
    {
        foreach (var (index, row) in rows.Index())
        {
            row.Node.Get<Shape>()!.EdgeColor = index == chosen ? Palette.SoftText : Palette.Edge;
            string sign = FirstMenuSongs.CanStart(songs[index]) ? "play" : "cloud-slash";
            row.Node.InChildren<ButtonBody>()!.Icon!.Sprite = Icon.Named(sign);
        }
    }

    void ScrollTo(int index, float seconds)
    {
        // The rows may have been built a moment ago, and the list can be placed rightly only once
        // their layout is worked out.
        Canvas.RefreshAll();
        list.StopMoving();
        Tween.KillAll(list);
        // The first song lies at 1 and the last at 0: of five songs, index 1 gives 1 - 1/4 = 0.75.
        // The Max keeps a single song from dividing zero by zero.
        list.ScrollTo(new Vector2(0, 1 - index / Math.Max(1f, songs.Count - 1)), seconds);
    }
}
