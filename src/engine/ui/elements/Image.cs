/*
 * Draws a sprite or a plain colour into the node's rectangle. Draw picks one of four ways: colour
 * alone, nine pieces, a clipped straight fill, or Cover with a sweep. Straight fills get their
 * part from Shown and round ones from Sweep, and each of these leaves the other's kind whole.
 */
using SkiaSharp;

namespace Kite;

/// <summary>Shows a sprite, plain, sliced or partly filled; without one, its plain colour.</summary>
public class Image : Picture
{
    public Sprite? Sprite;
    public ImageKind Kind;
    public FillFrom FillFrom;

    /// <summary>How much of a filled image shows, from 0 to 1.</summary>
    public float FillAmount
    {
        get;
        // Math.Clamp lets NaN through, so it becomes 0 first.
        set => field = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
    } = 1;

    private protected bool IsPartlyFilled => Kind == ImageKind.Filled && FillAmount < 1;
    private protected bool FillsRound => FillFrom is FillFrom.Clockwise or FillFrom.Anticlockwise;
    /// <summary>
    /// Exactly 360 makes Cover fill the whole box; a quarter filled anticlockwise gives 0.25 * -360
    /// = -90, a wedge.
    /// </summary>
    private protected float Sweep =>
        !IsPartlyFilled || !FillsRound ? 360 : FillAmount * (FillFrom == FillFrom.Clockwise ? 360 : -360);

    protected internal override Rect? OpaqueArea => IsPartlyFilled ? null : OpaqueWith(Sprite.OrNull()?.Texture.OrNull());

    protected override void Draw(Painter painter, in Brush brush)
    {
        var sprite = Sprite != null && Sprite.Texture != null ? Sprite : null;
        if (sprite is null)
        {
            Cover(painter, brush, Shown(brush.Box), null, default, Sweep);
        }
        else if (Kind == ImageKind.Sliced)
        {
            var border = sprite.Border;
            // The border runs left, bottom, right, top, but SKRect takes left, top, right, bottom.
            var sides = new SKRect(border.X, border.W, border.Z, border.Y);
            BoxPainter.Sliced(painter, brush.Box, CoatOf(brush, sprite.Texture, sprite.Source), sides, 1);
        }
        else if (IsPartlyFilled && !FillsRound)
        {
            painter.Save();
            // Clipping leaves the sprite at its full size; handing Cover the smaller box would fit
            // the whole source into that.
            painter.Clip(Shown(brush.Box));
            Cover(painter, brush, brush.Box, sprite.Texture, sprite.Source);
            painter.Restore();
        }
        else
        {
            Cover(painter, brush, brush.Box, sprite.Texture, sprite.Source, Sweep);
        }
    }

    /// <summary>The part of the box that a straight fill leaves.</summary>
    private protected SKRect Shown(SKRect box) => !IsPartlyFilled ? box : FillFrom switch
    {
        FillFrom.Left => box with { Right = box.Left + box.Width * FillAmount },
        FillFrom.Right => box with { Left = box.Right - box.Width * FillAmount },
        FillFrom.Bottom => box with { Top = box.Bottom - box.Height * FillAmount },
        FillFrom.Top => box with { Bottom = box.Top + box.Height * FillAmount },
        _ => box,
    };
}
