namespace Quillon.UI.Kit;

/// <summary>What things stand on. Each fills its parent until it is placed.</summary>
public static class Surfaces
{
    internal const float EdgeWidth = 3;

    const float SheetRadius = 64;

    static readonly Color SheetColor = Color.Hex(0x1B0D40);

    internal static readonly Color PanelTop = Color.Hex(0x3B1E82), PanelBottom = Color.Hex(0x26115A);

    static readonly ShapeFill PanelFill = ShapeFill.Vertical(PanelTop, PanelBottom);

    /// <summary>The light of an ordinary screen, for <see cref="Evening"/>.</summary>
    public static readonly Color PlumLight = Color.Hex(0x5A2399);

    static readonly ShapeFill PlumEvening = Evening(PlumLight);

    /// <summary>
    /// The ground of a screen: plum to dusk to night from the top centre. It stops the pointer. That of a page goes on behind the tabs,
    /// which have round corners.
    /// </summary>
    public static RawImage Backdrop(this Node parent, string name = "Backdrop")
    {
        float below = parent.InParents<PageFrame>() is { Area: PageArea.Page } ? TabBar.Height : 0;
        return parent.AddChild(name).Stretch(bottom: -below)
            .Add(new RawImage { Fill = PlumEvening, CatchesPointer = true, FillsWindow = true }).AsGround();
    }

    /// <summary>The same ground in another light, for a screen that takes its colour from something.</summary>
    /// <param name="light">The colour at the top centre.</param>
    public static ShapeFill Evening(Color light) => ShapeFill.Radial(
        new(0.5f, 1), new(1.2f, 0.58f), [light, Color.Lerp(Palette.Dusk, light, 0.15f), Palette.Night], [0, 0.45f, 1]);

    /// <summary>
    /// The light of an <see cref="Evening"/> that takes on a colour: its hue, since green or gold blended with plum is grey.
    /// </summary>
    public static Color LightOf(Color color)
    {
        // So dark a gold would be olive. It gives way to copper.
        const float Gold = 50;
        return Hues.ToColor(Hues.AwayFrom(Hues.Of(color), Gold, 25, brink: 2), 0.62f, 0.62f);
    }

    /// <summary>Over a <see cref="Backdrop"/>, lets what scrolls up fade away below the screen's head.</summary>
    public static RawImage HeadVeil(this Node parent, string name, float height)
    {
        float share = height / Screen.Height;
        return parent.AddChild(name).Band(Anchor.Top, 0, height)
            .Add(new RawImage { Fill = PlumEvening.Cut(new(0, 1 - share, 1, share)), Texture = Fading, FillsWindow = true });
    }

    /// <summary>Lets a list end in the night, for what stands above its foot.</summary>
    public static Image FootVeil(this Node parent, string name)
    {
        var night = Palette.Night;
        return parent.AddChild(name)
            .Add(new Image { Fill = ShapeFill.Vertical(night.WithAlpha(0), night.WithAlpha(0.94f), night, night) });
    }

    /// <summary>Darkens all behind a popup or sheet, and keeps the pointer and what is typed from it.</summary>
    public static Image Scrim(this Node parent, string name = "Scrim") => parent.AddChild(name).Stretch()
        .Add(new Scrim { Color = Color.Hex(0x0A041F, 0.78f), CatchesPointer = true, FillsWindow = true });

    /// <summary>A plain rounded box; <see cref="Picture.Round"/> makes its ends fully round.</summary>
    public static Shape Box(this Node parent, string name, Color color, float radius) =>
        parent.AddChild(name).Stretch().Add(new Shape { Color = color, Radius = radius });

    /// <summary>A violet panel with a light edge and a deep shadow; a fill gives it other colours.</summary>
    public static Shape Panel(this Node parent, string name, float radius = 88, ShapeFill? fill = null)
    {
        var panel = parent.Box(name, Color.White, radius).Edged(4).Shadowed();
        (panel.Fill, panel.CatchesPointer) = (fill ?? PanelFill, true);
        return panel.AsGround();
    }

    /// <summary>Dark glass with fully round ends, as under a balance.</summary>
    public static Shape Glass(this Node parent, string name, float radius = Picture.Round) =>
        parent.Box(name, Palette.DarkGlass, radius).Edged();

    /// <summary>A faint plate, as under a row of a list.</summary>
    public static Shape Plate(this Node parent, string name, float radius = 56) =>
        parent.Box(name, Palette.LightGlass, radius).Edged();

    /// <summary>A panel that rises from the bottom of its parent, round only at the top.</summary>
    public static Node Sheet(this Node parent, string name, float height)
    {
        var sheet = parent.AddChild(name);
        var ground = sheet.Box("Ground", SheetColor, SheetRadius).Edged();
        ground.AsGround().CatchesPointer = true;
        ground.Node.IgnoreLayout();
        sheet.Rect.Size = new Vector2(Screen.Width, height);
        return sheet.StandAt(Anchor.Bottom);
    }

    /// <summary>
    /// Moves a sheet to the bottom of its parent, or to its middle. In a landscape window it is round all about, and ends above the
    /// edge.
    /// </summary>
    internal static Node StandAt(this Node sheet, Anchor anchor)
    {
        // The lower corners lie off the screen, and stay there while the sheet overshoots on its way up.
        float below = anchor == Anchor.Centre ? 0 : Page.IsWide ? -24 : 3 * SheetRadius;
        sheet.Find("Ground")!.Stretch(-EdgeWidth, 0, -EdgeWidth, -below);
        return sheet.Place(anchor, 0, 0, sheet.Rect.Width, sheet.Rect.Height);
    }

    /// <summary>Lets a list on a sheet fade away at its lower end, so far above the sheet's.</summary>
    public static Image FootVeil(this Node sheet, string name, float foot) => sheet.AddChild(name).Band(Anchor.Bottom, foot, 72)
        .Add(new Image { Fill = ShapeFill.Vertical(SheetColor.WithAlpha(0), SheetColor) });

    /// <summary>A picture with round corners that covers its rectangle; plum until it has a texture.</summary>
    public static RawImage Art(this Node parent, string name, float radius, Texture? texture = null) =>
        parent.AddChild(name).Stretch().Add(new RawImage { Texture = texture ?? NoArt, Radius = radius, Fit = PictureFit.Cover });

    /// <summary>Light that turns behind a prize; place it where the prize is.</summary>
    public static Rays Rays(this Node parent, string name, Color? color = null) =>
        parent.AddChild(name).Place(Anchor.Centre, 0, 0, 0, 0).Add(new Rays { Color = color ?? Color.Hex(0xB58CFF, 0.45f) });

    /// <summary>Scraps of paper that burst once from the middle of the node, each time they are shown.</summary>
    public static Confetti Confetti(this Node parent, string name) => parent.AddChild(name).Stretch().Add<Confetti>();

    /// <summary>Changes the picture; one that has been waited for appears out of plum, or an icon out of nothing.</summary>
    public static void Reveal(this RawImage art, Texture texture, float seconds = 0.2f)
    {
        art.Texture = texture;
        if (art.Fit == PictureFit.Inside)
        {
            art.Node.Appear(seconds);
            return;
        }
        var veil = art.Node.Box("Veil", Palette.Plum, art.Radius);
        veil.FadeTo(0, seconds).OnComplete(veil.Node.Destroy);
    }

    public static Shape Edged(this Shape shape, float width = EdgeWidth, Color? color = null)
    {
        (shape.EdgeWidth, shape.EdgeColor) = (width, color ?? Palette.Edge);
        return shape;
    }

    public static Shape Shadowed(this Shape shape)
    {
        (shape.ShadowColor, shape.ShadowBlur, shape.ShadowOffset) = (Palette.Shadow, 70, new Vector2(0, -30));
        return shape;
    }

    static T AsGround<T>(this T picture) where T : Picture
    {
        picture.Node.Add<Ground>();
        return picture;
    }

    // Solid for most of its height, then clear towards the lower end.
    static Texture Fading => field = field.OrNull() ?? Texture.FromPixels(
        1, 64, [.. Enumerable.Range(0, 64).Select(row => Color.White.WithAlpha(Maths.Clamp01(row / 12f)))]);

    // Made anew when somebody has destroyed it along with the covers that took its place.
    static Texture NoArt => field = field.OrNull() ?? Texture.Paint(1, 1, canvas => canvas.Clear(Palette.Plum.ToSkia()));
}
