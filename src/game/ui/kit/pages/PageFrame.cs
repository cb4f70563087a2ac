namespace Quillon.UI.Kit;

/// <summary>Keeps a node over its part of the window, whatever that becomes and whatever the node lies in.</summary>
public sealed class PageFrame : Component
{
    /// <summary>A page leaves so much free for the bar above it, which in a landscape window stands beside the title.</summary>
    internal const float TopBar = 112;

    public PageArea Area;

    /// <summary>The page's title stands below the player's picture and balances.</summary>
    public bool IsBelowTopBar;

    Insets placed;

    protected override void OnEnabled() => Fit();

    protected override void OnLateStep() => Fit();

    void Fit()
    {
        // What is a canvas of its own fits itself to the screen.
        if (Node.Parent is not { } parent) return;
        var now = Margins(parent.ScreenBox());
        if (now == placed) return;
        placed = now;
        Node.Stretch(now.Left, now.Top, now.Right, now.Bottom);
    }

    Insets Margins(Rect around)
    {
        var area = Page.BoxOf(Area);

        // What a page leaves free for the top bar lies outside a window that has it beside the title.
        float above = IsBelowTopBar && Page.IsWide ? TopBar : 0;
        return new(area.Min.X - around.Min.X, around.Max.Y - area.Max.Y - above, around.Max.X - area.Max.X, area.Min.Y - around.Min.Y);
    }
}
