namespace Quillon.UI.Kit;

/// <summary>
/// The lower part of a card in one colour, dark enough for words: hills, which rise into the card's own ground above. They need no
/// clip, since they stand where its sides are straight.
/// </summary>
sealed class CardHills : Element
{
    const float Radius = 80;

    Color near, far;

    /// <summary>Of the highest.</summary>
    public float Height;

    /// <summary>Moves the hills, in waves: cards side by side should differ.</summary>
    public float Shift;

    protected override float Reach => Height;

    public static CardHills AddTo(Node card) => card.Box("Hills", Color.White, Radius).Node.Add<CardHills>();

    public CardHills Show(Candy colors)
    {
        Color deep = Color.Lerp(colors.Foot * colors.Foot, Palette.Night, 0.35f);
        (near, far) = (Color.Lerp(colors.Foot, deep, 0.25f), colors.Foot.WithAlpha(0.45f));
        // Level where it is still round: the hills cover its upper corners.
        Node.Get<Shape>()!.Fill = ShapeFill.Linear(Vector2.UnitY, Vector2.Zero, [near, near, deep], [0, 0.35f, 1]);
        return this;
    }

    protected override void Draw(Painter painter, in Brush brush)
    {
        painter.Opacity = brush.Alpha;
        DrawRow(painter, brush.Width, Height, waves: 1.1f, Shift + 0.3f, far);
        DrawRow(painter, brush.Width, 0.65f * Height, waves: 1.5f, Shift, near);
    }

    static void DrawRow(Painter painter, float width, float height, float waves, float shift, Color color)
    {
        const int Points = 48;
        Span<Vector2> skyline = stackalloc Vector2[Points + 1];
        for (int i = 0; i <= Points; i++)
        {
            float along = (float)i / Points, swell = MathF.Sin((along * waves + shift) * MathF.Tau);
            skyline[i] = new(along * width, height * (0.25f * swell - 0.65f));
        }
        painter.Ridge(skyline, Radius, color);
    }
}
