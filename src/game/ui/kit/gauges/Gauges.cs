namespace Quillon.UI.Kit;

/// <summary>Small things that show an amount.</summary>
public static class Gauges
{
    static readonly ShapeFill Warm = ShapeFill.Horizontal(Palette.Gold, Palette.Coral);

    /// <summary>A balance: dark glass, an icon on the left, a number. It grows away from the side it is pinned to.</summary>
    public static Pill Pill(this Node parent, string name, string icon, Color color, string text, float height = 72)
    {
        var ground = Growing(parent.Glass(name), height, new Insets(0.2f * height, 0, 0.36f * height, 0));
        var picture = ground.Node.Icon("Icon", icon, 0.66f * height, color);
        var label = ground.Node.Words("Text", text, TextStyle.Number.Sized(0.52f * height)).Node.Get<Label>()!;
        return ground.Node.Add(new Pill { Ground = ground, Icon = picture, Label = label });
    }

    /// <summary>A word on a small ground, by default of dark glass: a difficulty, a sale, "new".</summary>
    public static Pill Badge(this Node parent, string name, string text, Color ink, Color? color = null, float height = 56)
    {
        var ground = Growing(parent.Box(name, color ?? Palette.DarkGlass, Picture.Round), height, new Insets(0.43f * height, 0));
        var label = ground.Node.Words("Text", text, TextStyle.Number.Sized(0.54f * height).In(ink)).Node.Get<Label>()!;
        return ground.Node.Add(new Pill { Ground = ground, Label = label });
    }

    public static Bar Bar(this Node parent, string name, float value = 0)
    {
        // On dark ground only its edge shows an empty track.
        var track = parent.Box(name, Palette.DarkGlass, Picture.Round).Edged(2).Place(Anchor.Centre, 0, 0, 800, 28);
        var fill = track.Node.Box("Fill", Color.White, Picture.Round);
        (fill.Fill, fill.Kind, fill.FillFrom, fill.FillAmount) = (Warm, ImageKind.Filled, FillFrom.Left, value);
        return track.Node.Add(new Bar { Fill = fill });
    }

    /// <summary>A bar that runs clockwise round a dark disc.</summary>
    public static Bar Ring(this Node parent, string name, float size, Color color, float value = 0)
    {
        var disc = parent.Box(name, Palette.DarkGlass, Picture.Round).Edged(size / 9).Place(Anchor.Centre, 0, 0, size, size);
        var fill = disc.Node.Box("Fill", color, Picture.Round);
        (fill.RingWidth, fill.Kind, fill.FillFrom, fill.FillAmount) = (size / 9, ImageKind.Filled, FillFrom.Clockwise, value);
        return disc.Node.Add(new Bar { Fill = fill });
    }

    /// <summary>Steps to take, such as videos to watch; rising ones show how hard a song is.</summary>
    public static Steps Steps(this Node parent, string name, int done, int steps, Color? color = null, bool rising = false)
    {
        var node = parent.AddChild(name).Place(Anchor.Centre, 0, 0, rising ? 408 : 612, rising ? 43 : 34);
        var bar = node.Add(new Steps { DoneColor = color ?? Palette.Gold, Rises = rising, Gap = rising ? 7 : 16 });
        bar.Show(done, steps);
        return bar;
    }

    /// <summary>What a thing costs, on dark glass. The one to press is <see cref="Buttons.PriceButton"/>.</summary>
    public static Price Price(this Node parent, string name, float height = 58)
    {
        var pill = parent.Pill(name, "diamond", Palette.Mint, "", height);
        return pill.Node.Add(Priced(pill.Icon!, pill.Label));
    }

    /// <summary>A pink dot on the upper right corner of its parent, with or without a number.</summary>
    public static Count Count(this Node parent, string name, float height = 52)
    {
        var ground = parent.Box(name, Palette.Pink, Picture.Round).Edged(5, Palette.Night).Place(Anchor.TopRight, 4, 4, 0, 0);
        var number = ground.Node.Text("Number", "", TextStyle.Number.Sized(0.54f * height));
        return ground.Node.Add(new Count { Height = height, Number = number }).Hidden();
    }

    public static StarRow Stars(this Node parent, string name, float size, int earned = 0)
    {
        var node = parent.AddChild(name).Place(Anchor.Centre, 0, 0, 3 * size, size);
        var row = node.Add<StarRow>();
        row.Stars = [.. Enumerable.Range(0, 3)
            .Select(i => node.Icon($"Star{i + 1}", "star", size).Place(Anchor.Centre, (i - 1) * size))];
        row.Show(earned);
        return row;
    }

    public static PageDots Dots(this Node parent, string name) => parent.Row(name, 16).Node.Add<PageDots>();

    /// <summary>Puts room for an old price between an icon and an amount that stand in a row.</summary>
    internal static Price Priced(Image icon, Label amount)
    {
        const float LeastSize = 28;
        var style = TextStyle.Number.Sized(Math.Max(LeastSize, 0.66f * amount.FontSize)).In(amount.Color.WithAlpha(0.6f));
        var old = icon.Node.Parent!.Text("Old", "", style with { Style = FontStyle.Strikethrough }).Hidden();
        old.Node.SiblingIndex = amount.Node.SiblingIndex;
        return new Price { Icon = icon, Amount = amount.Node.Get<UITextLocalize>()!, OldAmount = old };
    }

    internal static Shape Growing(Shape ground, float height, Insets padding)
    {
        ground.Node.Place(Anchor.Centre, 0, 0, height, height).Prefer(height: height);
        ground.Node.Add(new RowLayout { Padding = padding, Spacing = 0.18f * height });
        ground.Node.Add(new FitToContent { Width = true, Height = false });
        return ground;
    }
}
