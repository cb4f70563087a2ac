namespace Quillon.UI.Kit;

/// <summary>
/// The words of <see cref="Placing"/> for what the kit hands back, so that one line makes, places and keeps a thing.
/// </summary>
public static class Places
{
    /// <summary>What a screen leaves free at its sides.</summary>
    public const float Margin = 40;

    public static T Place<T>(this T part, Anchor anchor, float x, float y, float width, float height) where T : Component =>
        Placed(part, part.Node.Place(anchor, x, y, width, height));

    /// <summary>Places a thing in the size it has.</summary>
    public static T Place<T>(this T part, Anchor anchor, float x = 0, float y = 0) where T : Component =>
        part.Place(anchor, x, y, part.Node.Rect.Width, part.Node.Rect.Height);

    public static T Band<T>(this T part, Anchor anchor, float y, float height, float margin = 0) where T : Component =>
        Placed(part, part.Node.Band(anchor, y, height, margin));

    public static T Stretch<T>(this T part, float left = 0, float top = 0, float right = 0, float bottom = 0)
        where T : Component =>
        Placed(part, part.Node.Stretch(left, top, right, bottom));

    /// <summary>Gives a thing its size, also in a row or column.</summary>
    public static T Sized<T>(this T part, float width, float height) where T : Component
    {
        part.Node.Prefer(width, height).Rect.Size = new Vector2(width, height);
        return part;
    }

    public static T Flex<T>(this T part, float share = 1) where T : Component => Placed(part, part.Node.Flex(share));

    public static T Hidden<T>(this T part) where T : Component
    {
        part.Node.Active = false;
        return part;
    }

    /// <summary>Keeps the node over its part of the window, whatever that becomes.</summary>
    public static Node Over(this Node node, PageArea area)
    {
        node.GetOrAdd<PageFrame>().Area = area;
        return node;
    }

    /// <summary>A child for the buttons that stand in the corners of the window, whatever its parent takes of a landscape one.</summary>
    public static Node Corners(this Node parent) => parent.AddChild("Corners").Stretch().Over(PageArea.Window);

    /// <summary>
    /// Arranges what has a layout of its own in a landscape window: now, and anew whenever the window gives the pages other room.
    /// </summary>
    public static Node Arranged(this Node node, Action arrange)
    {
        node.Add(new PageLayout { Arrange = arrange });
        return node;
    }

    /// <summary>The same for what stands differently in each kind of window.</summary>
    public static Node Arranged(this Node node, Action upright, Action wide) =>
        node.Arranged(() => (Page.IsWide ? wide : upright)());

    /// <summary>Shows a thing in a landscape window only. Nothing else may show or hide it, and it stays as long as its parent.</summary>
    public static Node OnlyWide(this Node node) => Only(node, node, wide: true);

    public static T OnlyWide<T>(this T part) where T : Component => Only(part, part.Node, wide: true);

    /// <summary>The same for an upright window.</summary>
    public static Node OnlyUpright(this Node node) => Only(node, node, wide: false);

    public static T OnlyUpright<T>(this T part) where T : Component => Only(part, part.Node, wide: false);

    /// <summary>Shows larger what fills its parent. It does so still, and has that much less room for its own things.</summary>
    public static Node Magnified(this Node node, float scale)
    {
        float beyond = (1 - 1 / scale) / 2;
        node.Rect.Set(new(beyond), new(1 - beyond), new(0.5f), default, default);
        node.LocalScale = new Vector3(scale);
        return node;
    }

    /// <summary>A child that lines its own children up from left to right.</summary>
    public static RowLayout Row(this Node parent, string name, float spacing, Anchor gather = Anchor.Centre) =>
        parent.AddChild(name).Stretch().Add(new RowLayout { Spacing = spacing, Alignment = gather });

    /// <summary>A child that stacks its own children from the top down, each as wide as itself.</summary>
    public static ColumnLayout Column(this Node parent, string name, float spacing, Anchor gather = Anchor.Top) =>
        parent.AddChild(name).Stretch().Add(new ColumnLayout { Spacing = spacing, Alignment = gather });

    /// <summary>
    /// A list that scrolls up and down; add the rows to its <see cref="ScrollView.Content"/>. On a wide page they stand in as many
    /// columns as there is room for; what needs a whole line says <see cref="Placing.Across"/>. A few rows are <see cref="Enlarged"/>.
    /// </summary>
    public static ScrollView ScrollList(this Node parent, string name, float spacing = 20)
    {
        var view = parent.AddChild(name).Stretch();
        view.AsListWindow();
        var content = view.AddChild("Content").Band(Anchor.Top, 0, 0);
        content.Add(new ColumnLayout
        {
            Spacing = spacing,
            Padding = new Insets(Margin, 0, Margin, Margin),
            LeastColumn = Page.LeastColumn(1, spacing),
        });
        content.Add<FitToContent>();
        var list = view.Add(new ScrollView { Content = content });
        Enlarged.AddTo(list, Tiles.WidthOf(1), spacing);
        Veil.AddTo(view, list);
        return list;
    }

    /// <summary>
    /// A list of any length, which has only as many cells as are seen. Build one cell, as high as a row, and give the list its
    /// items with <see cref="RecycledList.Initialize"/>. What is seen are copies of that cell: they lack what it has in private
    /// fields, unless these are marked <see cref="CopiedAttribute"/>. A wide page has more columns.
    /// </summary>
    public static RecycledList LongList(this Node parent, string name, Func<Node, Component> cell, int columns = 1,
        float spacing = 18)
    {
        var view = parent.AddChild(name).Stretch();
        view.AsListWindow();
        var list = view.Add(new RecycledList
        {
            Content = view.AddChild("Content").Band(Anchor.Top, 0, 0),
            CellTemplate = cell(view).Hidden().Node,
            Columns = columns,
            LeastColumn = Page.LeastColumn(columns, spacing),
            Spacing = new Vector2(spacing),
            Padding = new Insets(Margin, 0, Margin, Margin),
        });
        Enlarged.AddTo(list, (Tiles.WidthOf(1) + spacing) / columns - spacing, spacing);
        Veil.AddTo(view, list);
        return list;
    }

    /// <summary>
    /// Lets the cells be cards in a landscape window, which a few rows would leave empty. They arrange themselves for that height.
    /// </summary>
    /// <param name="list">As it is in a portrait window.</param>
    /// <param name="height">A card's.</param>
    /// <param name="leastWidth">A card's; without one it is as wide as a row.</param>
    public static RecycledList AsCards(this RecycledList list, float height, float? leastWidth = null)
    {
        var cell = list.CellTemplate!.Rect;
        float rowHeight = cell.Height, rowWidth = list.LeastColumn;
        list.Node.Arranged(() =>
        {
            cell.Node.RowOrCard(rowHeight, height);
            Enlarged.Fold(list, Page.IsWide ? leastWidth ?? rowWidth : rowWidth);
            list.Reload();
        });
        return list;
    }

    /// <summary>
    /// Makes something in a list as high as a row, or in a landscape window at least as high as a card: if all cards are seen at once,
    /// they take the height that is left.
    /// </summary>
    public static void RowOrCard(this Node node, float row, float card)
    {
        var hint = node.GetOrAdd<LayoutHint>();
        float least = Page.IsWide ? card : 0;
        // What it has been given of the list's room stays.
        if (hint.PreferredHeight >= 0 && hint.MinHeight == least) return;
        hint.MinHeight = least;
        hint.PreferredHeight = node.Rect.Height = Page.IsWide ? card : row;
    }

    /// <summary>Lets a list be dragged by any place of its window, and be seen there alone.</summary>
    public static void AsListWindow(this Node window) => ListWindow.AddTo(window);

    // What it lies in sees to that: hidden, it would hear of no other window.
    static T Only<T>(T thing, Node node, bool wide)
    {
        node.Parent!.Arranged(() => node.Active = Page.IsWide == wide);
        return thing;
    }

    // What is pressed shrinks towards its middle, wherever it is pinned.
    static T Placed<T>(T part, Node node)
    {
        if (part is Control) node.PivotAt(Anchor.Centre);
        return part;
    }
}
