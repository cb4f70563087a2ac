namespace Quillon.UI.Kit;

/// <summary>Things in the lobby that show how far something has come.</summary>
public static class Progress
{
    /// <summary>A running event at the edge of the lobby, in the event's colours.</summary>
    public static EventDisc EventDisc(this Node parent, string name, string icon, ShapeFill colors)
    {
        const float Size = 138;
        var node = parent.AddChild(name).Place(Anchor.Centre, 0, 0, Size, Size);
        var ring = node.Ring("Ring", Size, Color.White);
        ring.Node.Get<Shape>()!.Edged(0).Color = Palette.Night;
        var face = node.Box("Face", Color.White, Picture.Round).Edged(3, Color.White.WithAlpha(0.35f)).Stretch(15, 15, 15, 15);
        face.Fill = colors;
        var gift = node.Box("Gift", Palette.Pink, Picture.Round).Edged(5, Palette.Night)
            .Place(Anchor.TopRight, 6, 6, 52, 52).Hidden();
        gift.Node.Icon("Icon", "gift", 26);
        return node.Add(new EventDisc
        {
            Ring = ring,
            Icon = face.Node.Icon("Icon", icon, 66),
            Gift = gift.Node,
            Pill = node.Badge("Pill", "", Color.White, Palette.Night, 46).Place(Anchor.Bottom, 0, -12).Hidden(),
        });
    }

    /// <summary>A small thing that fills up: the next level, a case. The whole cell is to be pressed.</summary>
    public static ProgressCell ProgressCell(this Node parent, string name, string icon, Color color)
    {
        var ground = parent.Plate(name, 48).Place(Anchor.Centre, 0, 0, 232, 132);
        var bar = ground.Node.Bar("Bar").Place(Anchor.BottomRight, -20, 34, 104, 16).Hidden();
        // On a dark plate the usual track would not be seen.
        bar.Node.Get<Shape>()!.Color = Color.White.WithAlpha(0.24f);
        return ground.Node.Add(new ProgressCell
        {
            Ground = ground,
            Icon = ground.Node.Icon("Icon", icon, 72, color).Place(Anchor.Left, 24),
            Text = ground.Node.Words("Text", "", TextStyle.Number.Sized(30).Left).Stretch(108, 0, 18, 0),
            Bar = bar,
        });
    }
}
