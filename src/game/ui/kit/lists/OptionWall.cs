namespace Quillon.UI.Kit;

/// <summary>The rows of a page of options. In a landscape window they leave their list, and fill the page as cards.</summary>
public static class OptionWall
{
    public const float Gap = 24;

    /// <param name="list">Holds all its rows by now.</param>
    /// <param name="fill">Places what it is given, in a page of that size.</param>
    /// <returns>One for each row.</returns>
    public static OptionCard[] AsWall(this ScrollView list, Action<OptionCard[], Vector2> fill)
    {
        var wall = list.Node.Parent!.AddChild("Wall").Stretch(Places.Margin, Heads.BelowTitle, Places.Margin, Heads.WideFoot);
        Node[] things = [.. list.Content!.Children];
        OptionCard[] cards = [.. things.Select(thing => thing.Get<OptionRow>()).OfType<OptionRow>().Select(OptionCard.AddTo)];
        var print = EvenPrint.AddTo(wall, [.. cards.Select(card => card.detail)]);
        wall.Arranged(() =>
        {
            print.Enabled = Page.IsWide;
            list.Node.Active = !Page.IsWide;
            foreach (var thing in things) thing.SetParent(Page.IsWide ? wall : list.Content);
            if (Page.IsWide) fill([.. cards.Where(card => card.Node.Active)], wall.Rect.Size);
            else Array.ForEach(cards, card => card.ShowAsRow());
        });
        return cards;
    }

    /// <summary>Places a thing by the distance of its upper left corner from the wall's.</summary>
    public static T PutAt<T>(this T thing, float x, float y, Vector2 size) where T : Component
    {
        thing.Place(Anchor.TopLeft, x, -y, size.X, size.Y).Node.PivotAt(Anchor.Centre);
        return thing;
    }

    /// <summary>Cards in lines of so many.</summary>
    public static void Grid(OptionCard[] cards, int columns, Vector2 room)
    {
        int lines = (cards.Length + columns - 1) / columns;
        var size = new Vector2(Tiles.WidthOf(columns, room.X, Gap), Tiles.WidthOf(lines, room.Y, Gap));
        foreach (var (i, card) in cards.Index())
            card.PutAt(i % columns * (size.X + Gap), i / columns * (size.Y + Gap), size).ShowAsCard(size, i);
    }
}
