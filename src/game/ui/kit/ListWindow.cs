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

    /// <param name="node">By any place of it the list is dragged.</param>
    /// <param name="seen">In which the list is seen, where that is not the same.</param>
    public static void AddTo(Node node, Node? seen = null) =>
        node.Add(new ListWindow { area = node.Add<PointerArea>(), mask = (seen ?? node).Add<Mask>() });

    protected override void OnLateStep() => area.FillsWindow = mask.FillsWindow = Node.Rect.Width > Page.Area.Width - 1;
}
