namespace Kite;

/// <summary>Anything that a canvas draws into its node's rectangle.</summary>
public abstract class Element : Component
{
    bool failed;

    public Color Color = Color.White;

    /// <summary>Whether the pointer stops at this rectangle. Off by default: decoration lets presses through.</summary>
    public bool CatchesPointer;

    /// <summary>
    /// Whether it goes on to the sides of a wider window where it reaches those of the picture. What covers the picture has to, or
    /// all behind it would be seen there.
    /// </summary>
    public bool FillsWindow;

    public float Alpha
    {
        get => Color.A;
        set => Color = Color with { A = value };
    }

    public NodeRect Rect => Node.Rect;

    /// <summary>What a control multiplies into the colour to show its state.</summary>
    internal Color StateTint = Color.White;

    /// <summary>How far the element may draw outside its rectangle; further from the visible area it is skipped.</summary>
    protected internal virtual float Reach => 64;

    /// <summary>True while there is nothing to draw.</summary>
    protected internal virtual bool IsBlank => Color.A <= 0;

    /// <summary>
    /// A part of the rectangle that the element covers completely while it is not faded, so that nothing behind it need be drawn.
    /// </summary>
    protected internal virtual Rect? OpaqueArea => null;

    /// <summary>
    /// Draws the element between (0, 0), its top left corner, and the brush's size, in canvas units with y down.
    /// </summary>
    protected abstract void Draw(Painter painter, in Brush brush);

    /// <summary>Its own alpha, without that of groups.</summary>
    internal float Opacity => Color.A * StateTint.A;

    internal void Render(Painter painter, Vector2 size, float groupAlpha, float scale)
    {
        var color = Color * StateTint;
        color = color with { A = color.A * groupAlpha };
        var brush = new Brush(size.X, size.Y, color.ToSkia(), groupAlpha * StateTint.A, scale);
        var (place, depth) = (painter.Matrix, painter.Depth);
        painter.StartThing();
        try
        {
            foreach (var component in Node.Components)
                if (component is Shadow { Enabled: true } effect) DrawSilhouettes(painter, brush, effect, color.A);
            Draw(painter, brush);
        }
        catch (Exception error)
        {
            painter.Restore(depth);
            // It would fail again sixty times a second.
            if (!failed) Journal.Error($"Drawing {this}", error);
            failed = true;
        }
        (painter.Matrix, painter.Opacity) = (place, 1);
    }

    void DrawSilhouettes(Painter painter, in Brush brush, Shadow effect, float alpha)
    {
        var flat = brush with { Color = (effect.Color with { A = effect.Color.A * alpha }).ToSkia(), IsSilhouette = true };
        var place = painter.Matrix;
        foreach (var direction in effect.Directions)
        {
            var offset = effect.Offset * direction;
            painter.Matrix = Matrix3x2.CreateTranslation(offset.X, -offset.Y) * place;
            Draw(painter, flat);
        }
        painter.Matrix = place;
    }
}
