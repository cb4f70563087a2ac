using static Quillon.UniversalSongcard;

namespace Quillon;

/// <summary>A line of song cards. There are only as many lines as can be seen, which show other songs when the page moves.</summary>
public sealed class Rowsongscontainer : Component
{
    public const float Gap = 24;

    UniversalSongcard[] songcards = [];

    public IReadOnlyList<UniversalSongcard> Cards => songcards;

    /// <summary>On a portrait page the player's own songs stand two in a line, those to get three.</summary>
    public static int CardsIn(bool isOwn) => Page.Columns(isOwn ? 2 : 3, Page.Room, Gap);

    /// <summary>The height of a card if so many stand in a line: larger ones keep their shape.</summary>
    public static float HeightOf(bool isOwn, int cards) => (isOwn ? 474 : 400) * ScaleOf(isOwn, cards);

    public static Rowsongscontainer AddTo(Node parent, bool isOwn, int cards, float height)
    {
        // All that stands on a card grows with it.
        float scale = ScaleOf(isOwn, cards), width = Tiles.WidthOf(cards, Page.Room) / scale;
        var row = parent.AddChild("Row").Band(Anchor.Top, 0, height, Places.Margin).Add<Rowsongscontainer>();
        var line = row.Node.AddChild("Cards").Place(Anchor.TopLeft, 0, 0, Page.Room / scale, height / scale);
        line.LocalScale = new Vector3(scale);
        row.songcards = [.. Enumerable.Range(0, cards).Select(i =>
        {
            var card = Tiled(line, "Song", isOwn ? TileSize.Half : TileSize.Third);
            card.Place(Anchor.TopLeft, i * (width + Gap / scale), 0, width, height / scale).Node.PivotAt(Anchor.Centre);

            // The words take less of a higher cover.
            if (Page.IsWide) card.Node.Get<SongTile>()!.Art.Fill = UI.Kit.Cards.Foot(188 * scale / height);
            return card;
        })];
        return row;
    }

    static float ScaleOf(bool isOwn, int cards) =>
        Page.IsWide ? Tiles.WidthOf(cards, Page.Room) / Tiles.WidthOf(isOwn ? 2 : 3) : 1;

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
        }
    }
}
