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
        node.Icon("Chest", "treasure-chest", 84, Palette.Text.WithAlpha(0.4f)).Place(Anchor.TopRight, -Side, -28).OnlyUpright();
        node.Words("Genre", NameOf(box.name), TextStyle.Name.Sized(48).Left).Place(Anchor.TopLeft, Side, -32, 320, 70);
        node.Words("Cards", "ID_BOXES_CARDS", TextStyle.Small.Sized(34).Left.In(Palette.Text), box.presentFillCount, needed)
            .Place(Anchor.BottomLeft, Side, 64, 400, 46);
        node.Bar("Bar", (float)box.presentFillCount / needed).Band(Anchor.Bottom, 34, 20, Side);
        node.PivotAt(Anchor.Centre).Pressable();
        Node? songs = null;
        node.Arranged(() =>
        {
            node.RowOrCard(236, 780);
            if (Page.IsWide) songs ??= Fan(node, box.songsInBox ?? []).OnlyWide();
        });
        return node.Add<BoxGenrebutton>();
    }

    /// <summary>
    /// The first songs' covers, fanned out over the height between the name and the number of cards. What lacks in songs lies there
    /// face down.
    /// </summary>
    static Node Fan(Node box, List<SongDetails> songs)
    {
        const int Count = 3;
        const float Width = 376, Angle = 6, Aside = 18, Radius = 50;
        // How much of one the next covers, and what each takes of the height.
        const float Covered = 0.3f, Height = 0.94f / (Count - (Count - 1) * Covered);
        var fan = box.AddChild("Songs").Stretch(top: 120, bottom: 130);
        int faceDown = Math.Max(0, Count - songs.Count);
        for (int i = 0; i < Count; i++)
        {
            float place = (Count - 1) / 2f - i, middle = 0.5f + place * (1 - Covered) * Height;
            var card = fan.Box("Card", Palette.Plum, Radius).Shadowed().Node;
            card.Rect.Set(new(0.5f, middle - Height / 2), new(0.5f, middle + Height / 2), new(0.5f), new(-Aside * place, 0), new(Width, 0));
            card.LocalAngles = new Vector3(0, 0, Angle * place);
            if (i < faceDown) card.Box("Back", Palette.Violet, Radius).Node.Icon("Sign", "music-notes", 140, Color.White.WithAlpha(0.4f)).Place(Anchor.Top, 0, -50);
            else ShowCover(card.Art("Art", Radius), songs[i - faceDown]);
            card.Box("Edge", Color.Clear, Radius).Edged(6, Color.White);
        }
        return fan;

        static void ShowCover(RawImage art, SongDetails song)
        {
            art.Fit = PictureFit.CoverFromTop;
            art.FetchCover(song, ImageResolutionType.SongSelectionButtonArt, isWanted: () => true);
        }
    }
}
