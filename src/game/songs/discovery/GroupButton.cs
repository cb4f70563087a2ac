/*
 * Shows one discovery group as a tile in one of three shapes: round for artists, square for albums
 * and coloured for other kinds. AddTo builds the shape without content, and SetDetails fills it
 * and may be called again with another group when a list reuses the tile. Tap and picture download
 * both rely on the group field, so they follow what the tile shows now. SetDetails has to run
 * before the tile can be tapped.
 */
using Quillon;

/// <summary>A tile for an artist, album, language or genre, which opens the list of its songs.</summary>
public sealed class GroupButton : Component
{
    /// <summary>Of a coloured tile on a landscape page that has nothing but them.</summary>
    public const float CardHeight = 280;

    /// <summary>
    /// ColoredHeight is also the size at which a coloured tile's art has a scale of 1.
    /// </summary>
    const float ColoredHeight = 165, RoundSize = 208, CoverSize = 261, NameHeight = 96;

    static readonly ShapeFill[] Colors =
    [
        Fill(0x6CCBFF, 0x2B4FC8), Fill(0xFF4F8B, 0x7A2BC4), Fill(0xE063FF, 0x4A2BB0),
        Fill(0x9BE05A, 0x14807C), Fill(0xFFB347, 0xC9344F), Fill(0x2EE6C5, 0x27509E),
    ];

    public Button atristButton = null!;
    public RawImage songPoster = null!;
    public UITextLocalize buttonName = null!;

    /// <summary>The colour of a tile that has one.</summary>
    public Shape? Face;

    /// <summary>
    /// What the tile shows at present. The tap handler reads it, and a finished download is
    /// compared with it.
    /// </summary>
    DiscoveryGroup? group;
    ArtistPanel artistPanel = null!;

    /// <summary>
    /// Gives 208 + 96 = 304 for artists, 261 + 64 = 325 for albums and 165 otherwise. The cases
    /// must match those in AddTo, or a row's height won't fit its tiles.
    /// </summary>
    public static float HeightOf(GroupKind kind) => kind switch
    {
        GroupKind.Artist => RoundSize + NameHeight,
        GroupKind.Albums => CoverSize + 64,
        _ => ColoredHeight,
    };

    public static GroupButton AddTo(Node parent, GroupKind kind) => Template.Build(() => kind switch
    {
        GroupKind.Artist => Round(parent),
        GroupKind.Albums => Square(parent),
        _ => Colored(parent),
    });

    public void SetDetails(DiscoveryGroup shown, ArtistPanel panel)
    {
        (group, artistPanel) = (shown, panel);
        Node.Name = $"Group {shown.Name}";
        buttonName.Show(DiscoveryRow.Caption(shown.Name));
        // Only coloured tiles have a face; for the others nothing is assigned. The place wraps
        // round the six fills, so place 8 takes index 2.
        Face?.Fill = Colors[shown.Place % Colors.Length];
        SetSongPoster(shown);
    }

    /// <summary>
    /// The group is read at the tap, not when the handler is set, so a reused tile opens the songs
    /// of its latest group.
    /// </summary>
    protected override void OnWake() =>
        atristButton.Reacts(0, () => artistPanel.Open(DiscoveryRow.Caption(group!.Name), null, group.Songs));

    static GroupButton Colored(Node parent)
    {
        const float Radius = 48;
        var node = parent.AddChild("Group").Place(Anchor.Centre, 0, 0, 288, ColoredHeight).PivotAt(Anchor.Centre);
        node.Box("Shadow", Color.Clear, Radius).Stretch(2, 2, 2, 2).Shadowed();
        var window = node.AddChild("Window").Stretch();
        window.Add(new Mask { Radius = Radius });
        var face = window.Box("Face", Color.White, Radius);
        var art = window.Art("Art", 28);
        art.Node.LocalAngles = new Vector3(0, 0, -14);
        node.Arranged(() =>
        {
            // The art grows with the tile: at a height of 280 the scale is about 1.7, which makes
            // the art about 217 wide instead of 128.
            float scale = node.Rect.Height / ColoredHeight, size = 128 * scale;
            art.Place(Anchor.BottomRight, 22 * scale, -38 * scale, size, size).Node.PivotAt(Anchor.Centre);
        });
        node.Box("Edge", Color.Clear, Radius).Edged(3, Color.White.WithAlpha(0.25f));
        return node.Add(new GroupButton
        {
            atristButton = node.Pressable(),
            songPoster = art,
            buttonName = node.Words("Name", "", TextStyle.Name.Sized(38).Left).Band(Anchor.Top, -18, 52, 26),
            Face = face,
        });
    }

    static GroupButton Round(Node parent)
    {
        var node = parent.AddChild("Group").Place(Anchor.Centre, 0, 0, RoundSize + 40, HeightOf(GroupKind.Artist))
            .PivotAt(Anchor.Centre);
        // The picture is inset by 7 on each side, so 194 of the 208 are art and the rest shows as
        // a ring.
        var ring = node.Box("Ring", Palette.Edge, Picture.Round).Place(Anchor.Top, 0, 0, RoundSize, RoundSize);
        return node.Add(new GroupButton
        {
            atristButton = node.Pressable(),
            songPoster = ring.Node.Art("Art", Picture.Round).Stretch(7, 7, 7, 7),
            buttonName = node.Words("Name", "", TextStyle.Name.Sized(32).Wrapped with { Align = Anchor.Top, LineSpacing = 1.1f })
                .Band(Anchor.Bottom, 0, NameHeight - 10),
        });
    }

    static GroupButton Square(Node parent)
    {
        var cover = parent.Cover("Group", size: CoverSize);
        return cover.Node.Add(new GroupButton
        {
            atristButton = cover.Node.PivotAt(Anchor.Centre).Pressable(),
            songPoster = cover.Art,
            buttonName = cover.Title,
        });
    }

    static ShapeFill Fill(uint from, uint to) => ShapeFill.Diagonal(Color.Hex(from), Color.Hex(to));

    void SetSongPoster(DiscoveryGroup shown)
    {
        // Resets the picture before anything else, so a reused tile doesn't keep the former
        // group's art. A group without a poster stays in this state.
        songPoster.AwaitCover();
        if (string.IsNullOrEmpty(shown.Poster)) return;
        APIManager.instance.DownloadAndSaveInLocalImage(shown.Poster, Songs.CoverFolder, picture =>
        {
            // The download may end after the tile was destroyed or given another group. If A's
            // picture arrives once the tile shows B, it is dropped; so is a null picture.
            if (this != null && group == shown && picture != null) songPoster.RevealCover(picture);
        });
    }
}
