namespace Quillon.UI.Kit;

/// <summary>
/// What a list is dragged by and seen in. As wide as the page, it goes on to the window's sides; in a column, on a sheet or beside
/// something else it keeps to its own.
/// </summary>
public sealed class ListWindow : Component
{
    [Copied]
    PointerArea area = null!;

    [Copied]
    Mask mask = null!;

    /// <summary>It lies on a sheet or panel, which ends within the window.</summary>
    bool isOnSheet;

    /// <param name="node">By any place of it the list is dragged.</param>
    /// <param name="seen">In which the list is seen, where that is not the same.</param>
    public static void AddTo(Node node, Node? seen = null) =>
        node.Add(new ListWindow { area = node.Add<PointerArea>(), mask = (seen ?? node).Add<Mask>() });

    protected override void OnEnabled() => isOnSheet = Ground.Behind(Node) is { FillsWindow: false };

    protected override void OnLateStep()
    {
        area.FillsWindow = mask.FillsWindow = !isOnSheet && Node.Rect.Width > Page.Area.Width - 1;

        // What stands behind an empty list, to say so, may have a button.
        area.CatchesPointer = Node.Get<ScrollView>() is not (RecycledList { Count: 0 } or { Content.Rect.Height: 0 });
    }
}
