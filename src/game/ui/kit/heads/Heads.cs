namespace Quillon.UI.Kit;

/// <summary>The upper end of a screen: its title, what the player has, and the ways out.</summary>
public static class Heads
{
    internal const float ButtonSize = 76;

    /// <summary>Of the lower corners of an event's head.</summary>
    internal const float EventRadius = 92;

    internal const float LineHeight = 112;

    /// <summary>Where the things of a page begin whose title stands at its upper edge.</summary>
    internal const float BelowTitle = 192;

    /// <summary>What a landscape page leaves free below its things: as much as a list below its last row.</summary>
    internal const float WideFoot = Places.Margin;

    /// <summary>How far below the page's upper edge a title stands that has the top bar above it.</summary>
    internal const float BelowTopBar = 180;

    /// <summary>
    /// A title, to which <see cref="Balance"/>, <see cref="HeadButton"/> and <see cref="BackButton"/> add the rest.
    /// </summary>
    /// <param name="belowTopBar">The screen belongs to the bottom bar, and the player's picture and balances stand above.</param>
    public static ScreenHead ScreenHead(this Node parent, string name, string title, bool belowTopBar = false)
    {
        var head = parent.TitleLine(name, title, TextStyle.Title, 0);
        if (belowTopBar)
        {
            parent.Get<PageFrame>()?.IsBelowTopBar = true;
            head.Node.BesideTopBar().Arranged(() => head.Title.Flex(Page.IsWide ? 0 : 1));
        }
        // In a landscape window all titles stand level.
        else head.Node.Arranged(() => head.Band(Anchor.Top, Page.IsWide ? -TopLine.Top : -48, LineHeight, Places.Margin));
        return head;
    }

    /// <summary>For a line below the top bar: in a landscape window it stands beside that, and leaves it its room.</summary>
    public static Node BesideTopBar(this Node line) => line.Arranged(() =>
    {
        float top = Page.IsWide ? PageFrame.TopBar + TopLine.Top : BelowTopBar;
        line.Rect.SetOffsets(new(Places.Margin, -top - LineHeight), new(Page.IsWide ? -Screen.Width : -Places.Margin, -top));
    });

    /// <summary>The smaller head of a sheet.</summary>
    public static ScreenHead SheetHead(this Node sheet, string name, string title) =>
        sheet.TitleLine(name, title, TextStyle.Heading, 44);

    /// <summary>One of the player's balances, right of the title.</summary>
    public static Pill Balance(this ScreenHead head, string name, EconomyType kind) => head.Node.Balance(name, kind);

    /// <summary>A round button at the right end: close, search, information.</summary>
    public static Button HeadButton(this ScreenHead head, string name, string icon) =>
        head.Node.RoundButton(name, icon, ButtonSize);

    /// <summary>An arrow left of the title, for a page that was opened from another page.</summary>
    public static Button BackButton(this ScreenHead head, string name = "Back")
    {
        var button = head.Node.RoundButton(name, "arrow-left", ButtonSize);
        button.Node.MoveToBack();
        return button;
    }

    /// <summary>For a way that the menu's tabs show too: in a landscape window they stand beside the page, and it is left out.</summary>
    public static Button UnlessBesideTabs(this Button way) => way.OnlyUpright();

    /// <summary>
    /// The head of an event's dialog, in the event's colours. <see cref="EventHead.Top"/> takes balances and buttons.
    /// </summary>
    public static EventHead EventHead(this Node parent, string name, string title, string icon, ShapeFill colors)
    {
        var node = parent.AddChild(name);
        var ground = node.Box("Ground", Color.White, EventRadius).Shadowed().Stretch(top: -2 * EventRadius);
        (ground.Fill, ground.CatchesPointer, ground.FillsWindow) = (colors, true, true);
        ground.Node.IgnoreLayout();
        var sign = node.Icon("Sign", icon, 0);
        sign.Node.IgnoreLayout();
        var picture = node.AddChild("Picture").IgnoreLayout().Add(new RawImage()).Hidden();

        node.Add(new ColumnLayout { Spacing = 16, Alignment = Anchor.TopLeft });
        node.Add<FitToContent>();
        var soft = TextStyle.Name.Sized(34).Left.In(Palette.WarmText);
        var top = node.Row("Top", 0, Anchor.Right).Sized(-1, ButtonSize).Node;
        var words = top.Column("Words", 0).Flex().Node;
        var head = new EventHead
        {
            Sign = sign,
            Picture = picture,
            Top = top.Add(new ScreenHead { Title = words.Words("Title", "", soft) }),
            Title = node.Words("Title", title, TextStyle.Title.Left),
            Detail = node.Words("Detail", "", soft).Hidden(),
        };
        var times = node.Row("Times", 16, Anchor.Left).Sized(-1, 68).Node;
        head.Time = times.Pill("Time", "clock", Color.White, "", 66);
        head.Info = times.RoundButton("Info", "info", 66);
        return node.Add(head);
    }

    static ScreenHead TitleLine(this Node parent, string name, string title, TextStyle style, float fromTop)
    {
        var row = parent.Row(name, 22, Anchor.Left).Band(Anchor.Top, -fromTop, LineHeight, Places.Margin).Node;
        return row.Add(new ScreenHead { Title = row.Words("Title", title, style.Left).Flex() });
    }
}
