namespace Quillon;

/// <summary>A box in its genre's colour, and how full of cards it is. In a landscape window it is higher, and shows what it holds.</summary>
public sealed class BoxGenrebutton : Component
{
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
        var chest = node.Icon("Chest", "treasure-chest", 84, Palette.Text.WithAlpha(0.4f)).Place(Anchor.TopRight, -Side, -28).Node;
        node.Words("Genre", NameOf(box.name), TextStyle.Name.Sized(48).Left).Place(Anchor.TopLeft, Side, -32, 320, 70);
        node.Words("Cards", "ID_BOXES_CARDS", TextStyle.Small.Sized(34).Left.In(Palette.Text), box.presentFillCount, needed)
            .Place(Anchor.BottomLeft, Side, 64, 400, 46);
        node.Bar("Bar", (float)box.presentFillCount / needed).Band(Anchor.Bottom, 34, 20, Side);
        node.PivotAt(Anchor.Centre).Pressable();
        Node? songs = null;
        node.Arranged(() =>
        {
            node.RowOrCard(236, 780);
            if (Page.IsWide) songs ??= Fan(node, box.songsInBox ?? []);
            chest.Active = !Page.IsWide;
            songs?.Active = Page.IsWide;
        });
        return node.Add<BoxGenrebutton>();
    }

    /// <summary>The first songs' covers, fanned out over the height between the name and the number of cards.</summary>
    static Node Fan(Node box, List<SongDetails> songs)
    {
        const float Width = 340, Angle = 7, Aside = 24, Radius = 50;
        // How much of one the next covers, and the most that one takes of the height.
        const float Covered = 0.3f, Most = 0.5f;
        var fan = box.AddChild("Songs").Stretch(top: 120, bottom: 130);
        int count = Math.Min(3, songs.Count);
        float height = Math.Min(Most, 0.94f / (count - (count - 1) * Covered));
        for (int i = 0; i < count; i++)
        {
            float place = (count - 1) / 2f - i, middle = 0.5f + place * (1 - Covered) * height;
            var card = fan.Box("Card", Palette.Plum, Radius).Shadowed().Node;
            card.Rect.Set(new(0.5f, middle - height / 2), new(0.5f, middle + height / 2), new(0.5f), new(-Aside * place, 0), new(Width, 0));
            card.LocalAngles = new Vector3(0, 0, Angle * place);
            card.Art("Art", Radius).FetchCover(songs[i], ImageResolutionType.SongSelectionButtonArt, isWanted: () => true);
            card.Box("Edge", Color.Clear, Radius).Edged(6, Color.White);
        }
        return fan;
    }
}
