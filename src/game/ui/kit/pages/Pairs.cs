namespace Quillon.UI.Kit;

/// <summary>
/// What belongs together, such as a player and his board: one stands above the other, and in a landscape window beside it. There the
/// first keeps the width of a portrait page, and with it its layout.
/// </summary>
public static class Pairs
{
    /// <summary>Below a page's head.</summary>
    const float Top = 176;

    /// <summary>Places two parts of a page. The second is a list, which scrolls alone.</summary>
    /// <param name="page">Has a head above them in a landscape window. In a portrait one the first reaches its upper edge.</param>
    /// <param name="first">Stands above or on the left.</param>
    /// <param name="height">What it takes.</param>
    /// <param name="list">Gets the rest.</param>
    /// <param name="beyond">How far the first reaches above its upper edge in a landscape window, which has it in the middle.</param>
    public static void Pair(this Node page, Node first, float height, Node list, float beyond = 0) => page.Arranged(
        upright: () =>
        {
            first.Band(Anchor.Top, 0, height);
            list.Stretch(top: height);
        },
        wide: () =>
        {
            first.Place(Anchor.Left, 0, -(Top + beyond) / 2, Screen.Width, height);
            list.Stretch(Screen.Width, Top);
        });

    /// <summary>
    /// Puts something above the list's rows, which scrolls away with them; in a landscape window it stands beside them and stays, as
    /// high as they are seen.
    /// </summary>
    /// <param name="list">Fills the page's width.</param>
    /// <param name="lead">Comes first.</param>
    /// <param name="height">What it takes of the rows' way.</param>
    /// <param name="head">How much of the list's window the page's head covers in a landscape window.</param>
    public static void LeadBy(this RecycledList list, Node lead, float height, float head = 0)
    {
        var window = list.Node.Rect;
        var page = list.Node.Parent!;
        LeaveRoom();
        page.Arranged(() =>
        {
            lead.SetParent(Page.IsWide ? page : list.Content);
            if (Page.IsWide)
            {
                lead.SiblingIndex = list.Node.SiblingIndex + 1;
                lead.Place(Anchor.TopLeft, 0, window.OffsetMax.Y - head, Screen.Width, list.Node.Rect.Height - head);
            }
            else lead.Band(Anchor.Top, 0, height);
            // Both have a margin there, and one is enough.
            window.OffsetMin = window.OffsetMin with { X = Page.IsWide ? Screen.Width - Places.Margin : 0 };
            LeaveRoom();
            list.Reload();
        });

        // Also before the page is first shown: rows that find no room would keep their place when it comes.
        void LeaveRoom() => list.Padding = list.Padding with { Top = Page.IsWide ? head : height };
    }
}
