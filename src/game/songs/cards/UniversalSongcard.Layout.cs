namespace Quillon;

// The card in its sizes. Screens ask for them by the name of a template, or set one directly on a page.
public sealed partial class UniversalSongcard
{
    public static void Register()
    {
        Register("MySongCard", (parent, name) => Tiled(parent, name, TileSize.Half));
        Register("MyStoreCard", (parent, name) => Tiled(parent, name, TileSize.Third));
        Register("MyPromotionCard", (parent, name) => Tiled(parent, name, TileSize.Wide, cardcateogry.Promotionalcard));
        Register("JourneySongCard", (parent, name) => Tiled(parent, name, TileSize.Half));
        Register("SongCardPrefab", Large);
        RegisterRoot("EventBanner", (parent, name) =>
        {
            var disc = parent.Glass(name).Sized(44, 44).Node;
            disc.Icon("Icon", "trophy", 26, Palette.Gold);
            return disc;
        });
    }

    /// <summary>Alone in a line or with others. The wide card has a button of its own.</summary>
    public static UniversalSongcard Tiled(Node parent, string name, TileSize size, cardcateogry category = default)
    {
        var tile = parent.SongTile(name, size);
        var card = On(tile);
        card.currentcardcateogry = category;
        if (size != TileSize.Half) card.songStoreCardBuyOptionUI = tile.Node.Add(new SongStoreCardBuyOptionUI { Tile = tile });
        return card;
    }

    /// <summary>As large as the lobby's, with an edge for the one that is chosen.</summary>
    public static UniversalSongcard Large(Node parent, string name)
    {
        var look = parent.Card(name, "", "");
        var node = look.Node;
        var edge = node.Box("Chosen", Color.Clear, 86).Edged(8, Color.White).Stretch(-6, -6, -6, -6).Hidden();
        var top = node.Row("Top", 12, Anchor.Left).Band(Anchor.Top, -40, 56, 44).Node;
        var card = On(node.Add(new SongTile
        {
            Art = look.Art,
            Title = look.Title,
            Detail = look.Detail,
            Badge = top.Badge("Badge", "", Color.White).Hidden(),
            Stored = top.Icon("Stored", "stored", 40).Hidden(),
            Heart = node.Icon("Heart", "heart", 68).Place(Anchor.TopRight, -36, -34).Hidden(),
            Lock = node.Glass("Lock").Place(Anchor.TopRight, -36, -34, 72, 72).Hidden(),
            Medal = node.Icon("Medal", "medal", 72).Place(Anchor.BottomRight, -36, 120).Hidden(),
            Stars = node.Stars("Stars", 60).Place(Anchor.BottomRight, -36, 46).Hidden(),
        }));
        card.Tutorialselectedsongobj = edge;
        return card;
    }

    static UniversalSongcard On(SongTile tile)
    {
        var node = tile.Node.PivotAt(Anchor.Centre);
        var whole = node.Pressable();
        var heart = node.AddChild("Like").Place(Anchor.TopRight, 0, 0, 120, 120).Pressable();
        return node.Add(new UniversalSongcard
        {
            Tile = tile,
            Preview = node.Add<SongPreview>(),
            Songcoverbutton = whole,
            Wishlistbutton = heart,
            playbutton = tile.Action,
        });
    }

    static void Register(string name, Func<Node, string, UniversalSongcard> build) =>
        RegisterRoot(name, (parent, title) => build(parent, title).Node);

    /// <summary>The kit builds below a node, but a template is to be what it has built.</summary>
    static void RegisterRoot(string name, Func<Node, string, Node> build) =>
        Content.RegisterTemplate(name, () =>
        {
            var holder = new Node();
            var root = build(holder, name);
            root.SetParent(null);
            holder.DestroyNow();
            return root;
        });

    Button AddPlayButton()
    {
        var button = Node.CandyButton("PlayButton", Candy.Violet, null, "play", TextStyle.Number.Sized(44))
            .Place(Anchor.TopRight, -20, -20, 120, 96);
        button.Reacts(-1, OnButtonTap);
        return button;
    }

    Button AddPreviewButton()
    {
        // A wide card has its words in the middle, and a line a small cover.
        var sign = Tile.Wash is not null ? PreviewSign.AddTo(Node, Preview, 110).Place(Anchor.TopRight, -36, -36)
            : Tile.Art.Node.Rect.Height > 200 ? PreviewSign.AddTo(Node, Preview, 132).Place(Anchor.Centre, 0, 40)
            : PreviewSign.AddTo(Tile.Art.Node, Preview, 84, shy: true);
        var button = sign.Node.PivotAt(Anchor.Centre).Pressable();
        button.Reacts(-1, Preview.Toggle);
        return button;
    }
}
