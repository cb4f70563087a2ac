namespace Quillon.UI.Kit;

/// <summary>For what has a layout of its own in a landscape window: makes it at once, and anew whenever the window changes.</summary>
public class PageLayout : Component
{
    /// <summary>For which page the layout was made, and for which width of what the node lies in.</summary>
    (Rect, float) made;

    public Action Arrange = () => { };

    protected override void OnEnabled() => Look();

    protected override void OnLateStep() => Look();

    protected override void OnCopied(Component original, Copier copier) =>
        Arrange = copier.Rebind(((PageLayout)original).Arrange)!;

    void Look()
    {
        var now = (Page.Area, Node.Parent?.Rect.Width ?? 0);
        if (made == now) return;
        made = now;
        Arrange();
        if (!Node.Active)
            throw new InvalidOperationException($"{Node.Path} has hidden itself, and would not return: see {nameof(Places.OnlyWide)}.");
    }
}
