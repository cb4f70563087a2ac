namespace Quillon;

/// <summary>A box in its genre's colour: what it holds, and how full of cards it is.</summary>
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
        node.Words("Genre", NameOf(box.name), TextStyle.Name.Sized(48).Left).Place(Anchor.TopLeft, Side, -32, 320, 70);
        node.Words("Cards", "ID_BOXES_CARDS", TextStyle.Small.Sized(34).Left.In(Palette.Text), box.presentFillCount, needed)
            .Place(Anchor.BottomLeft, Side, 64, 400, 46);
        node.Bar("Bar", (float)box.presentFillCount / needed).Band(Anchor.Bottom, 34, 20, Side);
        node.PivotAt(Anchor.Centre).Pressable();
        Fan(node, box.songsInBox ?? []);
        node.Arranged(() => node.RowOrCard(388, 680));
        return node.Add<BoxGenrebutton>();
    }

    /// <summary>
    /// The first songs' covers, fanned out between the name and the number of cards: one below the other in a landscape window, and
    /// side by side in an upright one. What lacks in songs lies there face down.
    /// </summary>
    static void Fan(Node box, List<SongDetails> songs)
    {
        const int Count = 3;
        const float Angle = 6, Aside = 18, Radius = 50;
        // How much of one the next covers, and what each takes of the way.
        const float Covered = 0.3f, Share = 0.94f / (Count - (Count - 1) * Covered);
        var fan = box.AddChild("Songs");
        fan.Arranged(upright: () => fan.Stretch(24, 108, 24, 122), wide: () => fan.Stretch(top: 120, bottom: 130));
        int faceDown = Math.Max(0, Count - songs.Count);
        for (int i = 0; i < Count; i++)
        {
            float place = (Count - 1) / 2f - i, middle = 0.5f + place * (1 - Covered) * Share;
            var card = fan.Box("Card", Palette.Plum, Radius).Shadowed().Node;
            card.LocalAngles = new Vector3(0, 0, Angle * place);
            Image? sign = null;
            if (i >= faceDown) ShowCover(card.Art("Art", Radius), songs[i - faceDown]);
            else sign = card.Box("Back", Palette.Violet, Radius).Node.Icon("Sign", "music-notes", 0, Color.White.WithAlpha(0.4f));
            card.Box("Edge", Color.Clear, Radius).Edged(6, Color.White);
            card.Arranged(
                upright: () =>
                {
                    card.Rect.Set(new(1 - middle - Share / 2, 0), new(1 - middle + Share / 2, 1), new(0.5f), default, default);
                    sign?.Place(Anchor.Left, 24, 0, 80, 80);
                },
                wide: () =>
                {
                    card.Rect.Set(
                        new(0.5f, middle - Share / 2), new(0.5f, middle + Share / 2), new(0.5f), new(-Aside * place, 0), new(376, 0));
                    sign?.Place(Anchor.Top, 0, -50, 140, 140);
                });
        }

        static void ShowCover(RawImage art, SongDetails song)
        {
            art.Fit = PictureFit.CoverFromTop;
            art.FetchCover(song, ImageResolutionType.SongSelectionButtonArt, isWanted: () => true);
        }
    }
}
