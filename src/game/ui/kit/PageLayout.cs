namespace Quillon.UI.Kit;

/// <summary>For what has a layout of its own in a landscape window: makes it at once, and anew whenever the window changes.</summary>
public class PageLayout : Component
{
    Rect made;

    public Action Arrange = () => { };

    protected override void OnEnabled() => Look();

    protected override void OnLateStep() => Look();

    protected override void OnCopied(Component original, Copier copier) =>
        Arrange = copier.Rebind(((PageLayout)original).Arrange)!;

    void Look()
    {
        if (made == Page.Area) return;
        made = Page.Area;
        Arrange();
    }
}
