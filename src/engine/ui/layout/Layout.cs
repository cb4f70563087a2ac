namespace Kite;

/// <summary>
/// Runs the layout groups. A node in a group gets the size of its <see cref="LayoutHint"/>, else the size that it measures
/// (texts and groups do), else it keeps the size of its rectangle.
/// </summary>
public static class Layout
{
    // A layout can resize a plain node that holds further layouts, which the next pass then notices.
    const int MostPasses = 4;

    internal static readonly List<LayoutDriver> Live = [];
    internal static readonly List<ScrollView> Views = [];

    /// <summary>Says that the size which the node measures has changed.</summary>
    public static void Invalidate(Node node)
    {
        if (node.Get<FitToContent>() is { } fit) fit.IsStale = true;
        if (node.Parent?.Get<LayoutGroup>() is { } group) group.IsStale = true;
    }

    /// <summary>Lays out the node and all below it at once, for code that needs the sizes in this frame.</summary>
    public static void Now(Node node) => Arrange(Outermost(node));

    public static float PreferredWidth(Node node)
    {
        var hint = HintOf(node);
        float width =
            hint is { PreferredWidth: >= 0 } ? hint.PreferredWidth : MeasureOf(node)?.PreferredWidth ?? node.Rect.Size.X;
        return MathF.Max(width, hint?.MinWidth ?? 0);
    }

    public static float PreferredHeight(Node node, float width)
    {
        var hint = HintOf(node);
        float height = hint is { PreferredHeight: >= 0 } ? hint.PreferredHeight
            : MeasureOf(node)?.PreferredHeight(width) ?? node.Rect.Size.Y;
        return MathF.Max(height, hint?.MinHeight ?? 0);
    }

    /// <summary>How many columns of at least that width stand side by side, and never none.</summary>
    // The hundredth keeps rounding from costing a column that fits exactly.
    internal static int ColumnsIn(float room, float least, float gap) => Math.Max(1, (int)((room + gap + 0.01f) / (least + gap)));

    internal static LayoutHint? HintOf(Node node) => node.Get<LayoutHint>() is { Enabled: true } hint ? hint : null;

    internal static IMeasured? MeasureOf(Node node)
    {
        foreach (var component in node.Components)
            if (component is IMeasured measured && component.Enabled) return measured;
        return null;
    }

    internal static void Update()
    {
        Settle();
        bool moved = false;
        for (int i = 0; i < Views.Count; i++) moved |= Views[i].FollowWidth();
        if (moved) Settle();
    }

    static void Settle()
    {
        bool changed = true;
        for (int pass = 0; changed && pass < MostPasses; pass++)
        {
            changed = false;
            for (int i = 0; i < Live.Count; i++)
            {
                if (!Live[i].NeedsWork) continue;
                Now(Live[i].Node);
                changed = true;
            }
        }
    }

    static Node Outermost(Node node)
    {
        while (node.Parent?.Get<LayoutGroup>() is { Enabled: true } group) node = group.Node;
        return node;
    }

    static void Arrange(Node node)
    {
        var fit = node.Get<FitToContent>();
        var group = node.Get<LayoutGroup>();
        if (fit is { Enabled: true }) fit.Arrange();
        if (group is { Enabled: true }) group.Arrange();
        for (int i = 0; i < node.ChildCount; i++)
            if (node.Child(i) is { Active: true } child) Arrange(child);
        fit?.Settle();
        group?.Settle();
    }
}
