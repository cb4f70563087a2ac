/*
 * Builds the nodes of the board and sets the fields that the rest of the class works with. AddTo
 * lays a root with its own canvas, group and animator, lets Build furnish a card below it, and
 * adds the screen to the root last, so that OnStart finds those fields set. The rows and the timer
 * get no data here; SetUpLeaderBoard and UpdateEventTimer fill them later.
 */
using Lyr.LiveEvents;
using Quillon.UI;

namespace Quillon;

public sealed partial class EventLeaderBoardScreenUI
{
    const float RowHeight = 140, Foot = 48, VeilHeight = 320;

    RecycledList list = null!;
    EventLeaderBoardItem ownRow = null!;
    UITextLocalize timerText = null!;

    /// <summary>The board could not be had, or the race is so young that nobody has a place yet.</summary>
    Empty failure = null!, nobody = null!;

    /// <summary>Keeps the player's own row in view, over the others.</summary>
    Node ownPlace = null!;

    /// <summary>Stands for the rows until there are any.</summary>
    Node waiting = null!;

    public static EventLeaderBoardScreenUI AddTo(Node parent, EventLeaderBoardServerData board)
    {
        var root = parent.AddChild("EventsLeaderBoard").Stretch();
        root.Add(new Canvas { Order = CanvasOrders.Dialog, OverridesOrder = true });
        // ClosePanel needs this group on the root: its Interactable flag lets only the first call
        // close the board.
        root.Add<CanvasGroup>();
        root.Add(new Animator { Chart = Dialogs.Covering });
        var screen = new EventLeaderBoardScreenUI { leaderBoardData = board };
        screen.Build(root.AddChild("Card").Stretch().Over(PageArea.Window));
        return root.Add(screen);
    }

    void Build(Node card)
    {
        var widget = new EventWidget("") { eventBgColors = Live.eventWidgetData?.eventBgColors };
        card.Backdrop().Fill = Surfaces.Evening(Color.Lerp(Palette.Plum, widget.ColorAt(1), 0.4f));
        list = card.LongList("Places", node => EventLeaderBoardItem.AddTo(node, "Place"));
        waiting = card.BlankRows("Waiting", RowHeight, list.Spacing.Y).Node;
        nobody = card.Empty("Nobody", "ranking", "ID_BOARD_NOBODY").Hidden();
        failure = card.Empty("Nothing", "wifi-slash", "ID_POP_NETWORKERRORDES1", "ID_RETRY").Hidden();
        failure.Action!.Reacts(-1, RefreshEventLeaderBoardData);
        var veil = ShapeFill.Vertical(Palette.Night.WithAlpha(0), Palette.Night.WithAlpha(0.9f), Palette.Night);
        ownPlace = card.AddChild("OwnPlace").Stretch();
        ownPlace.AddChild("Veil").Band(Anchor.Bottom, 0, VeilHeight).Add(new Image { Fill = veil });
        // Hidden until SetUpLeaderBoard has filled it. ShowOwnPlace switches the parent instead,
        // so the row shows only when both are active.
        ownRow = EventLeaderBoardItem.AddTo(ownPlace, "Own").AtFoot(Foot, RowHeight).Hidden();

        var head = card.EventHead("Head", Live.eventNameKey ?? Live.eventName ?? "", "ranking", widget.Fill);
        head.Top.Title.Show("ID_TAB_LEADERBOARD");
        head.Top.HeadButton("Close", "x").Reacts(-1, ClosePanel);
        head.Info.Reacts(-1, EventHelpPanelUIScreen.AddTo(card, Live).Open);
        timerText = head.Time.Label.Node.Get<UITextLocalize>()!;
        head.ShowPicture(Live.introDialogData?.dialogForegroundUrl);
        card.Arranged(() =>
        {
            list.Stretch(top: head.PageTop);
            // The foot keeps 140 + 2 * 48 = 236 free, so that the last place can be scrolled clear
            // of the player's own row, which lies over the list.
            list.Padding = new Insets(Places.Margin, EventPage.Top, Places.Margin, RowHeight + 2 * Foot);
            waiting.Stretch(Places.Margin, head.PageTop + EventPage.Top, Places.Margin);
            // Whether the own row is needed depends on Page.IsWide, so it is decided again with
            // each arrangement and not only when data comes.
            ShowOwnPlace();
        });
    }
}
