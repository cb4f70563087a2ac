/*
 * Builds the node trees of song tiles, song covers and reward tiles, and returns for the first
 * three a component whose fields point at the parts, so that callers change a tile through it.
 * SongTile picks one of three layouts by size: a wide one, a list row, or a tile that shares its
 * line with one or two others. The three layouts end in the same two steps, AddMarks and
 * AddPrices, which hang hidden parts on the tile's node and fill in the remaining fields. Both
 * steps need the component to be on its node already. Mark builds the round corner signs of the
 * reward tile and returns a plain node.
 */
namespace Quillon.UI.Kit;

/// <summary>Songs and rewards, side by side.</summary>
public static class Tiles
{
    /// <summary>What is free between two of them.</summary>
    public const float Gap = 24;

    const string CollectText = "ID_DAILYREWARD_COLLECT";

    /// <summary>The ground of what is free, and of gems.</summary>
    public static readonly ShapeFill Teal = ShapeFill.Vertical(Color.Hex(0x2E7F9C), Color.Hex(0x1C3F82));

    /// <summary>The ground of what is special, as a pass is.</summary>
    public static readonly ShapeFill Purple = ShapeFill.Vertical(Color.Hex(0x8B3AC9), Color.Hex(0x561C98));

    /// <summary>How wide each of so many tiles is that fill a line of the page.</summary>
    public static float WidthOf(int columns, float line = Screen.Width - 2 * Places.Margin, float gap = Gap) =>
        (line + gap) / columns - gap;

    /// <summary>A song, alone in a line or with others. Whatever else it shows is set on the tile.</summary>
    public static SongTile SongTile(this Node parent, string name, TileSize size, string title = "", Texture? art = null)
    {
        if (size == TileSize.Wide) return parent.WideSongTile(name, title, art);
        if (size == TileSize.Line) return parent.SongLine(name, title, art);

        // Wide and Line have returned by now. Half gets the larger measures, and whatever else is
        // left gets those of three in a line.
        bool large = size == TileSize.Half;
        float radius = large ? 72 : 60, side = large ? 32 : 24, corner = large ? 26 : 18, height = large ? 474 : 400;
        // The title's band runs from 84 to 188 above the lower edge in a large tile, from 92 to
        // 180 in a small one. That keeps it clear of the detail, which ends at 32 + 44 = 76.
        // Change these together.
        float titleFoot = large ? 84 : 92, titleHeight = large ? 104 : 88;
        // The gaps lie only between tiles: on a line of 1000, three tiles get (1000 + 24) / 3 -
        // 24, about 317 each, and with two gaps they fill it again.
        var node = parent.AddChild(name).Place(Anchor.Centre, 0, 0, WidthOf(large ? 2 : 3), height);
        var ground = node.Box("Ground", Color.Clear, radius).Stretch(2, 2, 2, 2).Shadowed();
        var picture = node.Art("Art", radius, art);
        picture.Fit = PictureFit.Whole;

        var style = TextStyle.Name.Sized(large ? 46 : 36).Wrapped with { Align = Anchor.BottomLeft, LineSpacing = 1.1f };
        // Adding the component gives it the node that AddMarks and AddPrices build on, so this has
        // to come before them.
        var tile = node.Add(new SongTile
        {
            Art = picture,
            Ground = ground,
            LineHeight = titleFoot,
            Title = node.Words("Title", title, style).Band(Anchor.Bottom, titleFoot, titleHeight, side),
            Detail = node.Words("Detail", "", TextStyle.Small.Sized(32).Left.In(Palette.WarmText))
                .Place(Anchor.BottomLeft, side, 32, 220, 44),
        });
        tile.PlaceTitle(aboveLine: true);
        tile.AddMarks(corner, large ? 51 : 45);
        // The row ends at 20 + 58 = 78 above the lower edge, just under the title's band.
        tile.AddPrices(corner, 20, 58);
        return tile;
    }

    /// <summary>A square cover with its song's name below, as rows that scroll sideways have them.</summary>
    public static Cover Cover(this Node parent, string name, string title = "", Texture? art = null, float size = 261,
        Anchor align = Anchor.Left)
    {
        float radius = 0.24f * size;
        // The node is higher than the square picture by the name's height. The frame keeps to the
        // top square, and the title hangs below the frame's lower edge into that strip.
        var node = parent.AddChild(name).Place(Anchor.Centre, 0, 0, size, size + Kit.Cover.NameHeight);
        var frame = node.AddChild("Frame").Place(Anchor.Top, 0, 0, size, size);
        frame.Box("Shadow", Color.Clear, radius).Stretch(2, 2, 2, 2).Shadowed();
        // The ring reaches 6 beyond the picture on each side, and its radius is larger by the same
        // 6, so that the two curves stay parallel.
        return node.Add(new Cover
        {
            Art = frame.Art("Art", radius, art),
            Ring = frame.Box("Ring", Color.Clear, radius + 6).Edged(6, Palette.Mint).Stretch(-6, -6, -6, -6).Hidden(),
            Lock = frame.Icon("Lock", "lock", 0.32f * size, Color.Hex(0xE4DAFF)).Hidden(),
            Title = frame.Words("Title", title, TextStyle.Name.Sized(33).ForNames with { Align = align, LineSpacing = 1.15f })
                .Band(Anchor.Bottom, -Kit.Cover.NameHeight, 52, 5),
        });
    }

    /// <summary>A reward in any size; texts and marks follow it. A detail names the reward below the amount.</summary>
    public static RewardTile RewardTile(this Node parent, string name, string icon, string amount, ShapeFill fill,
        float width = 320, float height = 256, string? detail = null)
    {
        // Corners, texts and the button are shares of the height, so a tile of another size keeps
        // its proportions. At 256 the radius is about 59 and the button about 90 high.
        float radius = 0.23f * height;
        var node = parent.AddChild(name).Place(Anchor.Centre, 0, 0, width, height);
        var ground = node.Box("Ground", Color.White, radius).Edged(4, Color.White.WithAlpha(0.25f));
        ground.Fill = fill;
        var ring = node.Box("Ring", Color.Clear, radius + 8).Edged(8, Palette.Gold).Stretch(-7, -7, -7, -7);
        (ring.ShadowColor, ring.ShadowBlur) = (Palette.Gold.WithAlpha(0.45f), 40);
        // The ring was added after the ground, so it is moved behind it; otherwise it would lie
        // over the ground's edge.
        ring.Node.MoveToBack();
        var tile = new RewardTile
        {
            Ground = ground,
            Ring = ring,
            Light = node.Box("Light", Color.White.WithAlpha(0.14f), Picture.Round),
            Icon = node.Icon("Icon", icon, 0, Palette.Of(icon)),
            Amount = node.Words("Amount", amount, TextStyle.Number.Sized(0.17f * height)),
            Collect = node.CandyButton("Collect", Candy.Gold, CollectText, null, TextStyle.Number.Sized(0.15f * height))
                .Place(Anchor.Bottom, 0, 0.06f * height, width - 0.17f * height, 0.35f * height),
            Lock = node.Mark("Lock", "lock", Palette.SoftText, Color.Hex(0x1B1038)),
            Tick = node.Mark("Tick", "check", Color.White, Color.Hex(0x1FC7AC)),
        };
        // Without a detail the field stays unset, so code that uses it has to allow for that. An
        // empty string still makes a label.
        if (detail is not null)
        {
            tile.Detail = node.Words("Detail", detail, TextStyle.Small.Sized(0.105f * height).In(Palette.Text))
                .Band(Anchor.Bottom, 0.1f * height, 0.14f * height, 8);
        }
        return node.Add(tile);
    }

    /// <summary>A small round mark on the upper right corner of a tile: locked, taken, chosen.</summary>
    public static Node Mark(this Node parent, string name, string icon, Color ink, Color ground)
    {
        // Positive offsets lead outwards here: the disc sticks out 8 to the right and 10 above the
        // corner.
        var disc = parent.Box(name, ground, Picture.Round).Edged(4, Palette.Edge).Place(Anchor.TopRight, 8, 10, 64, 64);
        disc.Node.Icon("Icon", icon, 34, ink);
        return disc.Node;
    }

    /// <summary>
    /// Texts and button stand on the left, and a square cover as high as the tile on the right.
    /// </summary>
    static SongTile WideSongTile(this Node parent, string name, string title, Texture? art)
    {
        const float Radius = 80, Side = 48;
        var node = parent.AddChild(name).Place(Anchor.Centre, 0, 0, 1000, 440);
        node.Box("Shadow", Color.Clear, Radius).Stretch(2, 2, 2, 2).Shadowed();
        var wash = node.Box("Wash", Color.White, Radius);
        var picture = node.Art("Art", Radius, art);

        var tile = node.Add(new SongTile
        {
            Art = picture,
            Wash = wash,
            Title = node.Words("Title", title, TextStyle.Heading.Left.Wrapped with { LineSpacing = 1.1f })
                .Place(Anchor.BottomLeft, Side, 188, 0, 140),
            Detail = node.Words("Detail", "", TextStyle.Small.Sized(36).Left.In(Palette.WarmText))
                .Place(Anchor.BottomLeft, Side, 158, 0, 44),
            Action = node.CandyButton("Action", Candy.Gold, "", null, TextStyle.Title.Sized(50))
                .Place(Anchor.BottomLeft, Side, 36, 234, 112),
        });
        tile.AddMarks(Side, 54);
        // The button ends at 48 + 234 = 282, so the prices begin 20 after it.
        tile.AddPrices(Side + 254, 64, 66);
        // Title and detail were placed with no width and get it here, from the tile's real size.
        // At 1000 by 440 the cover is 440 wide and the texts 1000 - 440 - 72 = 488: they run from
        // 48 to 536, which leaves 24 before the cover at 560.
        picture.Node.Arranged(() =>
        {
            float cover = node.Rect.Height;
            picture.Rect.Set(Vector2.UnitX, Vector2.One, new(1, 0.5f), default, new(cover, 0));
            tile.Title.Node.Rect.Width = tile.Detail.Node.Rect.Width = node.Rect.Width - cover - 1.5f * Side;
        });
        return tile;
    }

    static SongTile SongLine(this Node parent, string name, string title, Texture? art)
    {
        var row = parent.ListRow(name, title, "", art);
        // The 300 on the right is for the button, which takes 46 + 234 = 280. The 88 below leaves
        // room for the prices, which end at 28 + 56 = 84.
        row.Title.Stretch(192, 36, 300, 88);
        var tile = row.Node.Add(new SongTile
        {
            Art = row.Art,
            Title = row.Title,
            Detail = row.Detail,
            Action = row.RowButton("Action", Candy.Violet, "", null).Place(Anchor.Right, -46, -4, 234, 116),
        });
        // Badge and stored icon share one row, so moving the badge's parent below takes both
        // along.
        tile.AddMarks(24, 45);

        // The cover has no room for it.
        tile.Badge.Node.Parent!.Place(Anchor.BottomRight, -300, 40, 200, 45);
        tile.AddPrices(192, 28, 56);
        return tile;
    }

    static void AddMarks(this SongTile tile, float corner, float badgeHeight)
    {
        const float Star = 44;
        var node = tile.Node;
        var top = node.Row("Top", 12, Anchor.Left).Band(Anchor.Top, -corner, badgeHeight, corner).Node;
        tile.Badge = top.Badge("Badge", "", Color.White, height: badgeHeight).Hidden();
        tile.Stored = top.Icon("Stored", "stored", 40).Hidden();
        tile.Heart = node.Icon("Heart", "heart", 58).Place(Anchor.TopRight, -corner, -corner).Hidden();
        // The lock has the heart's corner, so the two would overlap if both were shown.
        tile.Lock = node.Glass("Lock").Place(Anchor.TopRight, -corner, -corner, 62, 62).Hidden();
        tile.Lock.Node.Icon("Icon", "lock", 34);
        // The stars are three times Star wide, and the medal ends 8 to the left of them: with a
        // corner of 24 that is 24 + 132 + 8 = 164 from the right edge.
        tile.Medal = node.Icon("Medal", "medal", 52).Place(Anchor.BottomRight, -corner - 3 * Star - 8, 26).Hidden();
        tile.Stars = node.Stars("Stars", Star).Place(Anchor.BottomRight, -corner, 30).Hidden();
    }

    static void AddPrices(this SongTile tile, float left, float bottom, float height)
    {
        var row = tile.Node.Row("Prices", 10, Anchor.Left).Place(Anchor.BottomLeft, left, bottom, 400, height).Node;
        // Makes two prices, Price1 and Price2, as high as the row. Both stay hidden until a caller
        // shows them.
        tile.Prices = [.. Enumerable.Range(1, 2).Select(i => row.Price($"Price{i}", height).Hidden())];
    }
}
