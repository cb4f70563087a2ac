/*
 * Lays out the popup that sells a song and shows how difficult the song is. Build makes a canvas
 * of its own, puts the dialog's card, a line of balances and the panel for a finished purchase on
 * it, and hands the pieces to the new component through its fields. The card has one column for
 * prices and another for the case that no song slot is free. ShowDifficulty then sets the badge
 * and the meter for a given song.
 */
using Quillon;
using Quillon.UI;

public sealed partial class SongStorePopup
{
    /// <summary>
    /// Frame is the border's width around the art. The art's corners get 88 - 16 = 72 as their
    /// radius, so that both curves run parallel.
    /// </summary>
    const float CoverSize = 452, CoverRadius = 88, Frame = 16;

    SelfClosingDialog dialog = null!;
    SoldPanel soldPanel = null!;
    SongPreview preview = null!;
    Shape songBorder = null!;
    RawImage songIcon = null!;
    UITextLocalize songName = null!;
    Pill songType = null!;
    DifficultyMeter modeColor = null!;
    Node currencyUnlockSection = null!, noSongSlotsSection = null!, songSlots = null!;
    Price[] prices = [];
    UITextLocalize videosToday = null!;
    Button getSlot = null!;

    /// <summary>
    /// How long the song costs less gems. It sits on their button, which comes first: videos count for the song beyond that.
    /// </summary>
    Pill offerEnds = null!;

    /// <summary>With the panel that celebrates a purchase, over all screens of the scene.</summary>
    static SongStorePopup Build()
    {
        var screen = new Node("SongStore").Add(new Canvas { Order = CanvasOrders.Dialog }).Node;
        var dialog = SelfClosingDialog.OnCard(screen, "SongStorePopup");
        var card = dialog.Card;
        // The cover sits on the card's upper rim, so its lower half reaches into the card. The top
        // padding of 452 / 2 + 70 = 296 keeps the name clear of it.
        card.Get<ColumnLayout>()!.Padding = new Insets(72, CoverSize / 2 + 70, 72, 60);
        var border = card.Box("Border", Color.White, CoverRadius).Shadowed().Place(Anchor.Top, 0, 0, CoverSize, CoverSize).OnTheRim();
        var name = card.Words("Name", "", TextStyle.Heading.Wrapped with { LineSpacing = 1.1f });

        var difficulty = card.Row("Difficulty", 30).Sized(-1, 84).Node;
        var sale = card.Column("Prices", 30).Node;
        var help = card.Column("NoSlot", 34).Node;
        help.Words("Text", "ID_POP_DES_NOSLOTSAVAILABLE", TextStyle.Body).Sized(-1, 130);

        // Over those of the screen below, which has a button at their right.
        var line = TopLine.AddTo(dialog.Node, "TopLine", left: _ => { }, right: balances =>
        {
            balances.Balance("Slots", EconomyType.SONGSLOT);
            balances.Balance("Stars", EconomyType.STARS);
            balances.Balance("Coins", EconomyType.COINS);
            balances.Balance("Gems", EconomyType.DIAMONDS);
            balances.AddChild("Gap").Prefer(width: 76);
        });
        // A landscape window has room for both, and the menu's own are enough. After a run there are none.
        dialog.Node.Arranged(() => line.Node.Active = !Page.IsWide || HUDScreenUI.instance == null);

        // The initialisers run from top to bottom and add nodes as they go, so their order is part
        // of the layout: the three prices stand above the text about videos, and the sold panel
        // comes after the dialog on the screen. The timer's holder ignores the column's layout and
        // is stretched over it, so the badge takes no room between the buttons.
        return screen.Add(new SongStorePopup
        {
            dialog = dialog,
            soldPanel = SoldPanel.AddTo(screen),
            preview = dialog.Node.Add<SongPreview>(),
            songBorder = border,
            songIcon = border.Node.Art("Art", CoverRadius - Frame).Stretch(Frame, Frame, Frame, Frame),
            songName = name,
            songType = difficulty.Badge("Type", "", Color.White, height: 58),
            modeColor = DifficultyMeter.AddTo(difficulty, "Steps").Sized(408, 43),
            currencyUnlockSection = sale,
            noSongSlotsSection = help,
            prices =
            [
                sale.PriceButton("Best", Candy.Gold, textSize: 62).Sized(-1, 164),
                sale.PriceButton("Second", Candy.Violet, textSize: 52).Sized(-1, 142),
                sale.PriceButton("Third", Candy.Violet, textSize: 52).Sized(-1, 142),
            ],
            offerEnds = sale.AddChild("Ends").IgnoreLayout().Stretch()
                .Badge("Timer", "", Color.White, Palette.Pink, 56).Place(Anchor.TopRight, -36, 28),
            videosToday = sale.Words("VideosToday", "", TextStyle.Body).Hidden(),
            songSlots = line.Node.Find("Slots")!,
            getSlot = help.PrimaryButton("GetSlot", "ID_STORE_GETSLOT", textSize: 56).Sized(-1, 164),
        });
    }

    /// <summary>
    /// The badge and the meter are hidden separately: the badge when the song has no difficulty
    /// word, the meter when it has no share. The 0 passed for a missing share only sets a meter
    /// that is hidden already.
    /// </summary>
    void ShowDifficulty(SongDetails song)
    {
        string word = SongFace.DifficultyWord(song);
        songType.Node.Active = word != "";
        songType.Label.Node.Get<UITextLocalize>()!.Show(word);
        // Both ends of the meter's colour range get the same value, so it has one colour at any
        // share, and the badge's words match it.
        modeColor.minColor = modeColor.maxColor = songType.Label.Color = SongFace.DifficultyColor(song);
        int? share = SongFace.DifficultyShare(song);
        modeColor.Node.Active = share is not null;
        modeColor.SetProgress(share ?? 0);
    }
}
