namespace Quillon.UI.Kit;

/// <summary>A bar in pieces, of which the first few are done.</summary>
public sealed class Steps : Component
{
    static readonly ShapeFill Warmth = ShapeFill.Diagonal(Color.White, new Color(1, 0.82f, 0.94f));

    public Color DoneColor;

    /// <summary>The pieces get higher from left to right, as those of a difficulty do.</summary>
    public bool Rises;

    public float Gap;

    public void Show(int done, int steps)
    {
        while (Node.ChildCount < steps) Node.Box("Step", Color.White, Rises ? 8 : Picture.Round);
        foreach (var (i, step) in Node.Children.Index())
        {
            step.Active = i < steps;
            var piece = step.Get<Shape>()!;
            (piece.Color, piece.Fill) = i < done ? (DoneColor, Warmth) : (Palette.DarkGlass, null);
            float height = Rises ? float.Lerp(0.42f, 1, (i + 1f) / steps) : 1, width = 1f / steps;
            step.Rect.Set(new(i * width, 0), new((i + 1) * width, height), new(0.5f), default, new(-Gap, 0));
        }
    }
}
