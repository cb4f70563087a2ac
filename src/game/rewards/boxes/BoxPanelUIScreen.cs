/*
 * The layout is built once, while the boxes are requested anew each time the screen is enabled. A
 * successful answer replaces the whole list, the player's own boxes first and then those of each
 * venue. Tapping a box opens a sheet that is shared by all of them.
 */
using Lyr;
using Lyr.UI;

namespace Quillon;

/// <summary>The boxes of the genres: cards from the lobby's cases fill them, and a full one gives a song.</summary>
[Screen(MainMenuScreenType.BoxesPanel)]
public sealed class BoxPanelUIScreen : BaseScreenUI<MainMenuScreenType>
{
    Node container = null!;
    Image waiting = null!;
    Empty none = null!;
    BoxDescriptionPanel? DescriptionPanel;

    public override void Build()
    {
        Node.Backdrop();
        var list = Node.ScrollList("Boxes", Tiles.Gap).Stretch(top: 176);
        list.Node.Arranged(() => Enlarged.Fold(list, Page.IsWide ? BoxGenrebutton.WideWidth : Tiles.WidthOf(2)));
        container = list.Content!;
        EveningBelow.AddTo(list);
        waiting = Node.Spinner("Waiting");
        none = Node.Empty("None", "treasure-chest", "ID_BOXES_EMPTY").Hidden();
        var head = Node.ScreenHead("Head", "ID_BOXES");
        head.BackButton();
        head.HeadButton("Home", "x").UnlessBesideTabs();
        uIPairs = [new("Home", (int)MainMenuScreenType.MainMenuPanel)];
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Boxes from an earlier visit stay visible while the new answer is on its way, so the
        // spinner shows only over an empty list.
        waiting.Node.Active = container.ChildCount == 0;
        Constants.CallApi<BoxesResponse>(new BoxesRequest(), answer =>
        {
            // The answer may arrive after the player has left the screen; it is then dropped, and
            // the next visit asks again.
            if (!ActiveAndEnabled) return;
            waiting.Node.Active = false;
            if (answer.Succeeded) SetData(answer);
            else Constants.ShowError(answer, null);
        });
    }

    void SetData(BoxesResponse boxes)
    {
        // Old boxes go before anything is added, as the child count below decides whether the list
        // is empty.
        foreach (var old in container.Children) old.DestroyNow();
        // A group without boxes gets no heading either, so a heading alone never makes the list
        // look filled.
        if (boxes.userBoxes is { Count: > 0 } own) AddSection("ID_BOXES_YOURS", null, own);
        foreach (var venue in boxes.availableInVenue ?? [])
        {
            // A newcomer has no level yet.
            string title = venue.venueNum > 0 ? "ID_JOURNEY_LEVEL" : "ID_BOXES_MORE";
            if (venue.boxDetails is { Count: > 0 } others) AddSection(title, venue.venueNum, others);
        }
        // One venue with two boxes gives three children, its heading included, and keeps the empty
        // notice hidden.
        none.Node.Active = container.ChildCount == 0;
        // The hint is added only after the count, since it is a child of the list too and would
        // hide the empty notice.
        if (!none.Node.Active) container.Words("Hint", "ID_BOXES_HINT", TextStyle.Body.Left).Node.Across().MoveToBack();
    }

    void AddSection(string title, int? level, List<BoxDetails> boxes)
    {
        container.Words("Title", title, TextStyle.Heading.Sized(48).Left, level).Sized(-1, 76).Node.Across();
        foreach (var box in boxes)
            BoxGenrebutton.AddTo(container, box).Node.Get<Button>()!.Reacts(0, () => OpenDescriptionPanel(box));
    }

    void OpenDescriptionPanel(BoxDetails box)
    {
        // Made at the first tap and kept, so later boxes reuse the same sheet.
        DescriptionPanel ??= BoxDescriptionPanel.AddTo(Node);
        DescriptionPanel.Show(box);
    }
}
