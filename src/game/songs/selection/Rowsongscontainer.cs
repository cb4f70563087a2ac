using static Quillon.UniversalSongcard;

namespace Quillon;

/// <summary>A line of song cards. There are only as many lines as can be seen, which show other songs when the page moves.</summary>
public sealed class Rowsongscontainer : Component
{
    public const float Gap = 24;

    UniversalSongcard[] songcards = [];

    public IReadOnlyList<UniversalSongcard> Cards => songcards;

    public static int CardsIn(bool isOwn) => Page.Columns(UsualCards(isOwn), Page.Room, Gap);

    /// <summary>How large a card is that keeps its shape, if so many stand in a line.</summary>
    public static Vector2 SizeOf(bool isOwn, int cards) =>
        UsualSize(isOwn) * (Tiles.WidthOf(cards, Page.Room) / UsualSize(isOwn).X);

    /// <summary>
    /// The largest card in that room that shows its cover whole, with the words on and below it, or else beside it. None if they would
    /// have to be too small.
    /// </summary>
    public static Vector2 SizeIn(Vector2 room, bool isOwn)
    {
        // The height is a share of the width: below the cover there are only a few words.
        const float Widest = 1560, Highest = 1.6f, LeastScale = 0.88f;
        float width = Math.Min(Widest, room.X), beside = width - LeastScale * UsualSize(isOwn).X;
        var size = new Vector2(width, Math.Min(room.Y, HasWordsBeside(new(width, room.Y)) ? beside : Highest * width));
        return ScaleOf(isOwn, size) < LeastScale ? default : size;
    }

    /// <summary>A card that is a little wider than high passes for square.</summary>
    static bool HasWordsBeside(Vector2 size) => size.X > 1.06f * size.Y;

    /// <summary>How much larger than on a portrait page all is that stands on a card of that size.</summary>
    static float ScaleOf(bool isOwn, Vector2 size)
    {
        // Words beside a cover need less height than on it.
        const float Most = 2.2f, HeightOfWords = 0.7f;
        var growth = (HasWordsBeside(size) ? new(size.X - size.Y, size.Y / HeightOfWords) : size) / UsualSize(isOwn);
        return Math.Min(Most, Math.Min(growth.X, growth.Y));
    }

    public static Rowsongscontainer AddTo(Node parent, bool isOwn, int cards, Vector2 size)
    {
        float scale = ScaleOf(isOwn, size), width = size.X / scale, height = size.Y / scale;
        var row = parent.AddChild("Row").Band(Anchor.Top, 0, size.Y, Places.Margin).Add<Rowsongscontainer>();
        var line = row.Node.AddChild("Cards").Place(Anchor.Top, 0, 0, cards * (width + Gap / scale) - Gap / scale, height);
        line.LocalScale = new Vector3(scale);
        row.songcards = [.. Enumerable.Range(0, cards).Select(i =>
        {
            var card = Tiled(line, "Song", isOwn ? TileSize.Half : TileSize.Third);
            card.Place(Anchor.TopLeft, i * (width + Gap / scale), 0, width, height).Node.PivotAt(Anchor.Centre);
            if (HasWordsBeside(size)) card.Tile.PutWordsBeside(height);
            return card;
        })];
        return row;
    }

    /// <summary>On a portrait page the player's own songs stand two in a line, those to get three.</summary>
    static int UsualCards(bool isOwn) => isOwn ? 2 : 3;

    static Vector2 UsualSize(bool isOwn) => new(Tiles.WidthOf(UsualCards(isOwn)), isOwn ? 474 : 400);

    /// <summary>A card that has its song already is left alone, so nothing flickers while the player types.</summary>
    /// <param name="songs">All songs of the section.</param>
    /// <param name="first">The one on the first card.</param>
    /// <param name="page">Keeps the covers and knows the events.</param>
    public void Createsongcards(List<SongItem> songs, int first, Songstabhandler page)
    {
        foreach (var (i, card) in songcards.Index())
        {
            var song = songs.ElementAtOrDefault(first + i);
            if (song is null) card.Node.Active = false;
            else if (card.Cachesongitem != song || !card.Node.Active) page.Fill(card, song);

            // What is wished for has no price. The words take less of a higher cover.
            if (Page.IsWide) card.Tile.PlaceTitle(aboveLine: !page.IsForWishes);
        }
    }
}
