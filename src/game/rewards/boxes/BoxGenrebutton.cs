namespace Quillon;

/// <summary>A box in its genre's colour: what it holds, and how full of cards it is.</summary>
public sealed class BoxGenrebutton : Component
{
    /// <summary>How wide one is meant to be in a landscape window, where its covers are larger.</summary>
    public const float WideWidth = 630;

    /// <summary>By the box's number, so that a genre keeps its colour.</summary>
    static readonly Color[] Colors =
    [
        Color.Hex(0xE0563C), Color.Hex(0x2F8FE8), Color.Hex(0xD9366F), Color.Hex(0x7B45E0), Color.Hex(0x0F9E8E),
        Color.Hex(0xD98A1E), Color.Hex(0x4A5BD8),
    ];

    /// <summary>Genres are categories of the catalogue, and named as there.</summary>
    public static string NameOf(string? genre) => $"ID_CATEGORY_{genre?.ToUpperInvariant()}";

    public static BoxGenrebutton AddTo(Node row, BoxDetails box)
    {
        const float Side = 32;
        var color = Colors[Math.Abs(box.id) % Colors.Length];
        int needed = Math.Max(1, box.requriredFillCount);
        bool isFull = box.presentFillCount >= needed;
        var tile = row.Panel($"Box{box.id}", 60, ShapeFill.Vertical(color, Color.Lerp(color, Palette.Night, 0.45f)));
        if (isFull) tile.Edged(8, Palette.Gold);
        var node = tile.Node;
        node.Words("Genre", NameOf(box.name), TextStyle.Name.Sized(48).Left).Place(Anchor.TopLeft, Side, -32, 320, 70);
        node.Words("Cards", "ID_BOXES_CARDS", TextStyle.Small.Sized(34).Left.In(Palette.Text), box.presentFillCount, needed)
            .Place(Anchor.BottomLeft, Side, 64, 400, 46);
        node.Bar("Bar", (float)box.presentFillCount / needed).Band(Anchor.Bottom, 34, 20, Side);
        node.PivotAt(Anchor.Centre).Pressable();
        Fan(node, box.songsInBox ?? []);
        return tile.Sized(-1, 388).Node.Add<BoxGenrebutton>();
    }

    /// <summary>The first songs' covers, side by side. What lacks in songs lies there face down.</summary>
    static void Fan(Node box, List<SongDetails> songs)
    {
        const int Count = 3;
        const float Size = 156, Smaller = 0.9f, Angle = 6, Radius = 44;
        var fan = box.Row("Songs", 14).Stretch(top: 108, bottom: 122).Node;
        fan.Arranged(() => fan.LocalScale = new Vector3(Page.IsWide ? 1 : Smaller));
        int faceDown = Math.Max(0, Count - songs.Count);
        for (int i = 0; i < Count; i++)
        {
            var card = fan.Box("Card", Palette.Violet, Radius).Shadowed().Sized(Size, Size).Node;
            card.LocalAngles = new Vector3(0, 0, Angle * (1 - i));
            if (i < faceDown) card.Icon("Sign", "music-notes", 80, Color.White.WithAlpha(0.4f)).Place(Anchor.Centre);
            else card.Art("Art", Radius).FetchCover(songs[i - faceDown], ImageResolutionType.SongSelectionButtonArt, () => true);
            card.Box("Edge", Color.Clear, Radius).Edged(6, Color.White);
        }
    }
}
