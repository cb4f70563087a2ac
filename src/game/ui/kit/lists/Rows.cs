namespace Quillon.UI.Kit;

/// <summary>Things that stand one below the other, as wide as the page.</summary>
public static class Rows
{
    static readonly ShapeFill OfferFill = ShapeFill.Horizontal(Color.Hex(0x8B3AC9), Color.Hex(0x5A1F9E));

    /// <summary>A player on a board; <see cref="RankRow.Show"/> gives it the look of its place.</summary>
    public static RankRow RankRow(this Node parent, string name)
    {
        var ground = parent.Plate(name).Place(Anchor.Centre, 0, 0, 1000, 140);
        var node = ground.Node;
        var number = TextStyle.Number.Sized(50).Wrapped with { LineSpacing = 1.05f };
        var row = new RankRow
        {
            Ground = ground,
            Medal = node.Icon("Medal", "medal", 84).Place(Anchor.Left, 25, -2),
            Rank = node.Words("Rank", "", number).Place(Anchor.Left, 27, 0, 80, 78),
            Portrait = node.Portrait("Portrait", 98).Place(Anchor.Left, 134),
            Name = node.Text("Name", "", TextStyle.Name.Left).Stretch(256, 14, 300, 68),
            Detail = node.Words("Detail", "", TextStyle.Small.Sized(32).Left).Stretch(256, 78, 300, 20),
            Score = node.Text("Score", "", TextStyle.Number.Sized(44).Right).Place(Anchor.Right, -42, 0, 250, 72),
        };
        row.Show(0);
        return node.Add(row);
    }

    /// <summary>
    /// Keeps the player's own row in view, above the lower end of a board. It stands out a little beside the others, across all their
    /// columns: no row shows beside it.
    /// </summary>
    public static T AtFoot<T>(this T own, float lift, float height) where T : Component
    {
        const float Outstanding = 6;
        return own.Band(Anchor.Bottom, lift, height, Places.Margin - Outstanding);
    }

    /// <summary>One of several things to do in turn: its number, and what it is.</summary>
    public static Node Step(this Node parent, int number, string sentence)
    {
        var step = parent.AddChild("Step").Stretch();
        var disc = step.Box("Disc", Palette.Mint, Picture.Round).Place(Anchor.Left, 36, 0, 92, 92);
        disc.Node.Text("Number", $"{number}", TextStyle.Number.Sized(50).In(Palette.Night));
        step.Words("Sentence", sentence, TextStyle.Name.Sized(40).Left.Wrapped with { LineSpacing = 1.2f }).Stretch(156, 10, 28, 10);
        return step;
    }

    /// <summary>Room in the middle of a row for a title and a small line below, which letters that hang deep push down.</summary>
    public static Node TwoLines(this Node row, float left, float right) =>
        row.Column("Lines", 3, Anchor.Left).Stretch(left, 0, right).Node;

    /// <summary>A row of a menu or of settings. The whole row is to be pressed, unless it has a switch.</summary>
    public static OptionRow OptionRow(this Node parent, string name, string icon, Candy candy, string title, string detail)
    {
        var node = parent.Plate(name).Place(Anchor.Centre, 0, 0, 1000, 164).Node;
        var tile = node.Box("Tile", candy.Rim, 32).Place(Anchor.Left, 29, 0, 100, 100);
        tile.Node.Box("Face", Color.White, 32).Stretch(top: 3).Fill = candy.Face;
        var arrow = node.Icon("Arrow", "caret-right", 40, Palette.FaintText).Place(Anchor.Right, -38);
        var lines = node.TwoLines(157, 200);
        return node.Add(new OptionRow
        {
            Tile = tile,
            Candy = candy,
            Icon = tile.Node.Icon("Icon", icon, 56),
            Title = lines.Words("Title", title, TextStyle.Name.Left),
            Detail = lines.Words("Detail", detail, TextStyle.Small.Sized(32).Left),
            Arrow = arrow,
            Count = node.Count("Count", 66).Place(Anchor.Right, -118),
        });
    }

    /// <summary>The row of a menu that leads somewhere, for a column of such rows.</summary>
    public static OptionRow Way(this Node rows, string name, string icon, Candy candy, string title, string detail)
    {
        var row = rows.OptionRow(name, icon, candy, title, detail).Sized(-1, 164);
        row.Node.Pressable();
        return row;
    }

    /// <summary>Shows that the row leads nowhere now.</summary>
    public static void Dull(this OptionRow row, bool dull = true)
    {
        row.Node.GetOrAdd<CanvasGroup>().Alpha = dull ? 0.45f : 1;
        row.Node.Get<Button>()?.Interactable = !dull;
    }

    /// <summary>Puts a switch at the end of the row.</summary>
    public static Toggle Switch(this OptionRow row, bool on)
    {
        row.Arrow.Node.Active = false;
        return row.Node.Switch("Switch", on).Place(Anchor.Right, -36);
    }

    /// <summary>Offers one thing across the page, such as a pass or a way to keep what was won.</summary>
    public static OfferStrip OfferStrip(this Node parent, string name, string icon, string title, string detail, string action,
        Candy? candy = null)
    {
        var node = parent.Panel(name, 68, OfferFill).Place(Anchor.Centre, 0, 0, 1000, 182).Node;
        var soft = TextStyle.Small.Sized(32).Left.In(Palette.Text.WithAlpha(0.8f));
        var lines = node.TwoLines(180, 322);
        return node.Add(new OfferStrip
        {
            Icon = node.Icon("Icon", icon, 100, Palette.Gold).Place(Anchor.Left, 44),
            Title = lines.Words("Title", title, TextStyle.Name.Sized(46).Left),
            Detail = lines.Words("Detail", detail, soft),
            Action = node.CandyButton("Action", candy ?? Candy.Violet, action, null, TextStyle.Button.Sized(46))
                .Place(Anchor.Right, -32, 0, 270, 118),
        });
    }

    /// <summary>
    /// A title and a row that scrolls sideways, to the edges of the screen. It stands within the page's margins; the height is
    /// that of the row.
    /// </summary>
    public static SideList SideList(this Node parent, string name, string title, float height, string? seeAll = null)
    {
        const float TitleHeight = 68, Gap = 16;
        var node = parent.AddChild(name).Place(Anchor.Centre, 0, 0, 1000, TitleHeight + Gap + height).Across();
        var line = node.Row("Line", 14).Band(Anchor.Top, 0, TitleHeight).Node;
        var list = new SideList { Title = line.Words("Title", title, TextStyle.Heading.Sized(48).Left).Flex() };
        if (seeAll is not null)
        {
            var more = line.Row("SeeAll", 14).Node;
            more.Words("Caption", seeAll, TextStyle.Name.Sized(34).In(Palette.SoftText));
            more.Icon("Arrow", "caret-right", 28, Palette.SoftText);
            list.SeeAll = more.Pressable();
        }

        var window = node.AddChild("Window").Band(Anchor.Bottom, 0, height, -Places.Margin);
        window.Add(new PointerArea { FillsWindow = true });
        var row = window.Row("Content", 24, Anchor.Left).Place(Anchor.Left, 0, 0, 0, height);
        row.Padding = new Insets(Places.Margin, 0);
        row.Node.Add(new FitToContent { Width = true, Height = false });
        list.View = window.Add(new SideScroll { Content = row.Node, Fades = true });
        return node.Add(list);
    }
}
