namespace Quillon.UI.Kit;

/// <summary>
/// The line with the player's picture and balances: across the top of a portrait page, and at the right end of a landscape one. There
/// the picture comes last, and so has the same place on every page, whatever that counts beside it.
/// </summary>
public sealed class TopLine : PageLayout
{
    public const float Height = 112;

    internal const float Top = 40;

    const float Width = Screen.Width - 2 * Places.Margin;

    [Copied]
    Node? picture;

    [Copied]
    Node gap = null!;

    /// <summary>It is part of a page, and not above all pages.</summary>
    [Copied]
    bool isOnPage;

    public TopLine() => Arrange = Place;

    /// <param name="parent">A page below a top bar, or what covers the window.</param>
    /// <param name="left">Adds what stands at the line's left end, the player's picture first.</param>
    /// <param name="right">Adds what stands at its right end.</param>
    public static TopLine AddTo(Node parent, string name, Action<Node> left, Action<Node> right)
    {
        var row = parent.Row(name, 22, Anchor.Right).Node;
        left(row);
        var picture = row.Children.FirstOrDefault();
        var gap = row.AddChild("Gap").Prefer(width: 12);
        right(row.Row("Balances", 22, Anchor.Right).Node);
        return row.Add(new TopLine { picture = picture, gap = gap, isOnPage = parent.Get<PageFrame>() is { Area: PageArea.Page } });
    }

    void Place()
    {
        gap.Flex(Page.IsWide ? 0 : 1);
        if (Page.IsWide) picture?.MoveToFront();
        else picture?.MoveToBack();
        if (Page.IsWide && isOnPage) Node.Place(Anchor.TopRight, -Places.Margin, -Top - PageFrame.TopBar, Width, Height);
        else if (Page.IsWide) Node.Place(Anchor.TopRight, -Places.Margin - Page.Air, -Top, Width, Height);
        else Node.Band(Anchor.Top, -Top, Height, Places.Margin);
    }
}
