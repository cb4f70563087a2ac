namespace Quillon.UI.Kit;

/// <summary>Pictures with a title: large as a card, small as a row of a list.</summary>
public static class Cards
{
    const float CardRadius = 80;

    /// <summary>What title and detail of a card take of its height, from below.</summary>
    const float Words = 190;

    /// <summary>Art fills the card and the text stands on a dark foot; the bottom right corner is free for stars.</summary>
    public static Captioned Card(this Node parent, string name, string title, string detail, Texture? art = null, float height = 744)
    {
        var node = parent.AddChild(name).Place(Anchor.Centre, 0, 0, 640, height);
        node.Box("Shadow", Color.Clear, CardRadius).Stretch(2, 2, 2, 2).Shadowed();
        var picture = node.Art("Art", CardRadius, art);
        picture.Fill = Foot(Words / height);
        return node.Add(new Captioned
        {
            Art = picture,
            Title = node.Words("Title", title, TextStyle.Heading.Left).Band(Anchor.Bottom, 108, 72, 44),
            Detail = node.Words("Detail", detail, TextStyle.Small.Sized(36).Left.In(Palette.WarmText))
                .Place(Anchor.BottomLeft, 44, 50, 360, 48),
        });
    }

    /// <summary>Art on the left, two lines, and room on the right for a button from <see cref="RowButton"/>.</summary>
    public static Captioned ListRow(this Node parent, string name, string title, string detail, Texture? art = null)
    {
        var node = parent.Plate(name).Place(Anchor.Centre, 0, 0, 1000, 184).Node;
        return node.Add(new Captioned
        {
            Art = node.Art("Art", 36, art).Place(Anchor.Left, 30, 0, 132, 132),
            Title = node.Words("Title", title, TextStyle.Name.Left).Stretch(192, 36, 236, 88),
            Detail = node.Words("Detail", detail, TextStyle.Small.Left).Stretch(192, 98, 236, 46),
        });
    }

    /// <summary>
    /// For art with words on it: it is dark from where they begin, so that white letters can be read on white art too.
    /// The dark is multiplied into the art, which spares software OpenGL a second pass over half the card.
    /// </summary>
    /// <param name="words">The share of the height that the words take, from below.</param>
    internal static ShapeFill Foot(float words) => ShapeFill.Linear(Vector2.UnitY, Vector2.Zero,
        [Color.White, Color.White, Color.Hex(0xC6B9D1), Color.Hex(0x6E5A84), Color.Hex(0x2A153F)],
        [0, 0.72f - words, 0.87f - words, 1 - words, 1]);

    /// <summary>The button at the right end of a row.</summary>
    public static Button RowButton(this Captioned row, string name, Candy candy, string? caption, string? icon) =>
        row.Node.CandyButton(name, candy, caption, icon, TextStyle.Number.Sized(40)).Place(Anchor.Right, -30, -6, 184, 112);
}
