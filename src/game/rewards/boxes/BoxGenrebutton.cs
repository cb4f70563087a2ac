namespace Quillon;

/// <summary>A box in its genre's colour, and how full of cards it is. In a landscape window it is higher, with a large chest.</summary>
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
        var chest = node.Icon("Chest", "treasure-chest", 84, Palette.Text.WithAlpha(0.4f)).Node;
        node.Words("Genre", NameOf(box.name), TextStyle.Name.Sized(48).Left).Place(Anchor.TopLeft, Side, -32, 320, 70);
        node.Words("Cards", "ID_BOXES_CARDS", TextStyle.Small.Sized(34).Left.In(Palette.Text), box.presentFillCount, needed)
            .Place(Anchor.BottomLeft, Side, 64, 400, 46);
        node.Bar("Bar", (float)box.presentFillCount / needed).Band(Anchor.Bottom, 34, 20, Side);
        node.PivotAt(Anchor.Centre).Pressable();
        node.Arranged(() =>
        {
            node.RowOrCard(236, 720);
            if (Page.IsWide) chest.Place(Anchor.Centre, 0, 0, 300, 300);
            else chest.Place(Anchor.TopRight, -Side, -28, 84, 84);
        });
        return node.Add<BoxGenrebutton>();
    }
}
