using Quillon;
using Quillon.UI;

/// <summary>The two layouts of store cards.</summary>
public static class StoreFaces
{
    /// <summary>The warm ground of an offer.</summary>
    public static readonly ShapeFill Sunset = ShapeFill.Horizontal(Palette.Pink, Palette.Coral, Color.Hex(0xFF9A2E));

    /// <summary>The ground of a banner for a chest.</summary>
    public static readonly ShapeFill Velvet = ShapeFill.Horizontal(Color.Hex(0x5A1E8C), Color.Hex(0xA8327A));

    /// <summary>The ground of a song's card in its colour. On a banner white and a gold button stand on it.</summary>
    public static ShapeFill Glow(Color color, bool isBanner) =>
        isBanner ? SongTile.Glow(color) : ShapeFill.Vertical(color, Color.Lerp(Palette.Dusk, color, 0.45f));

    /// <summary>Its prices fit a third of the page, until it is told another width.</summary>
    /// <param name="hasAmount">False when the name says it all.</param>
    public static StoreFace Tile(Node node, ShapeFill fill, bool hasAmount = true)
    {
        var ground = node.Box("Ground", Color.White, 58).Edged(4, Color.White.WithAlpha(0.25f)).Shadowed();
        ground.Fill = fill;
        var face = node.Add(new StoreFace
        {
            HasAmount = hasAmount,
            Ground = ground,
            Picture = node.AddChild("Picture").Add(new RawImage { Fit = PictureFit.Inside, Radius = 36 }),
            Header = node.Words("Header", "", TextStyle.Heading.Sized(50)),
            Foot = node.AddChild("Prices").Stretch().Add(new GridLayout { Alignment = Anchor.Bottom }).Node,
            SaleTag = SaleTag(node),
        });
        face.Fit(Tiles.WidthOf(3));
        return face;
    }

    public static StoreFace Banner(Node node, ShapeFill fill)
    {
        // An upright page shows several offers with the next one looking in: their words end before the picture.
        const float Side = 56, Words = 548;
        var ground = node.Box("Ground", Color.White, 84).Edged(4, Color.White.WithAlpha(0.3f)).Shadowed();
        ground.Fill = fill;
        var soft = TextStyle.Name.Sized(38).Left.In(Palette.Text.WithAlpha(0.9f));
        var picture = node.Art("Picture", 50);
        var time = node.Pill("Time", "clock", Color.White, "", 58).Place(Anchor.TopRight, -40, -24).Hidden();
        time.Label.Node.Add<Countdown>();
        var face = node.Add(new StoreFace
        {
            Ground = ground,
            Picture = picture,
            Header = node.Words("Header", "", TextStyle.Heading.Left).Place(Anchor.TopLeft, Side, -26, Words, 78),
            Contents = node.Row("Contents", 14, Anchor.Left).Place(Anchor.TopLeft, Side, -110, Words, 62).Node,
            Parts = node.Row("Parts", 48, Anchor.Top).Stretch(Side + Words, 0, 92 + StoreFace.LargePicture).Node,
            Detail = node.Words("Detail", "", soft).Place(Anchor.TopLeft, Side, -110, Words, 62),
            Foot = node.Row("Prices", 20, Anchor.Left).Place(Anchor.BottomLeft, Side, 34, 660, 118).Node,
            SaleTag = SaleTag(node),
            Time = time,
        });
        ground.Node.Arranged(face.ArrangeProduct);
        // In a landscape window the sale tag is in its corner, and a title may need the room beside that.
        node.Arranged(() =>
        {
            time.Node.SetParent(Page.IsWide ? face.Foot : node);
            if (Page.IsWide) return;
            time.Place(Anchor.TopRight, -40, -24);
            face.SaleTag.Node.MoveToFront();
        });
        return face;
    }

    /// <summary>Adds one thing of a bundle to a row: its picture above its name.</summary>
    public static void AddPart(Node row, ProductInfo part, float size)
    {
        var picture = Template.Build(() =>
        {
            var place = row.Column("Part", 16).Sized(0, -1).Flex().Node;
            var art = place.AddChild("Picture").Add(new RawImage { Fit = PictureFit.Inside, Radius = 50, Texture = part.Drawing()?.icon });
            place.Words("Name", part.NameAsPart(), TextStyle.Name.Sized(36).Wrapped);
            return art.Sized(-1, size);
        });
        APIManager.instance?.DownloadImage(part.image, texture => StoreFace.ShowOn(picture, texture));
    }

    static Pill SaleTag(Node node)
    {
        var tag = node.Badge("Sale", "", Color.White, Palette.Pink, 58).Hidden();
        tag.Node.LocalAngles = new Vector3(0, 0, -4);
        // In a landscape window a shelf's name can be as long as to stand right above it, and the picture is near.
        node.Arranged(() => tag.Place(Anchor.TopRight, Page.IsWide ? 16 : 10, Page.IsWide ? -4 : 16)
            .Node.LocalScale = new Vector3(Page.IsWide ? 0.84f : 1));
        return tag;
    }
}
