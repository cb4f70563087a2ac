namespace Quillon.UI.Kit;

/// <summary>The two kinds of tabs: chips above a list, and those of the menu's bar.</summary>
public static class Tabs
{
    const float ChipHeight = 72;

    /// <summary>A line of chips that can be dragged sideways when it is too long; fill it with <see cref="Chip"/>.</summary>
    public static TabStrip Chips(this Node parent, string name)
    {
        var view = parent.AddChild(name).Band(Anchor.Centre, 0, ChipHeight);
        view.AsListWindow();
        var row = view.Row("Content", 16, Anchor.Left).Place(Anchor.Left, 0, 0, 0, ChipHeight);
        row.Padding = new Insets(Places.Margin, 0);
        row.Node.Add(new FitToContent { Width = true, Height = false });
        view.Add(new SideScroll { Content = row.Node, Fades = true });
        return view.Add<TabStrip>();
    }

    public static Button Chip(this TabStrip chips, string name, string caption)
    {
        var node = chips.Node.Get<ScrollView>()!.Content!.Row(name, 0).Node;
        Node Look(string look, Color color, Color ink)
        {
            var ground = Gauges.Growing(node.Box(look, color, Picture.Round), ChipHeight, new Insets(32, 0));
            ground.Node.Words("Caption", caption, TextStyle.Name.Sized(34).In(ink));
            return ground.Node;
        }
        return chips.Add(node, Look("Chosen", Color.White, Palette.Dusk),
            Look("Plain", Color.White.WithAlpha(0.1f), Palette.SoftText));
    }

    /// <summary>One of the menu's tabs.</summary>
    public static Button BarTab(this TabBar bar, string name, string caption, string icon)
    {
        var node = bar.Node.AddChild(name);
        var (chosen, plain) = (node.AddChild("Chosen").Stretch(), node.AddChild("Plain").Stretch());
        chosen.Add(Buttons.Body(chosen, Candy.Violet, 52));
        // A long word that stands on no body may come a little nearer to its neighbours.
        foreach (var (look, ink, wideInk, margin, wideMargin) in new[]
        {
            (chosen, Palette.Text, Palette.Text, 4, 20), (plain, Palette.FaintText, Palette.SoftText, -4, 8),
        })
        {
            var sign = look.Icon("Icon", icon, 60, ink).Place(Anchor.Top, 0, -20);
            var words = look.Words("Caption", caption, TextStyle.Name.Sized(27).In(ink)).Node;

            // A landscape window shows everything smaller, and has more room for its tabs. The margins are enlarged with the name.
            node.Arranged(() =>
            {
                words.Band(Anchor.Top, -86, 40, Page.IsWide ? wideMargin : margin);
                words.LocalScale = new Vector3(Page.IsWide ? 1.18f : 1);
                sign.Color = words.Get<Label>()!.Color = Page.IsWide ? wideInk : ink;
            });
        }
        return bar.Node.Get<TabStrip>()!.Add(node, chosen, plain);
    }
}
