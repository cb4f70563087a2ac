using SkiaSharp;

namespace Kite;

/// <summary>Shows a whole texture; without one its plain colour, or nothing if a picture is to have room beside it.</summary>
public sealed class RawImage : Picture
{
    public Texture? Texture;

    protected internal override bool IsBlank => base.IsBlank || (Fit == PictureFit.Inside && Texture == null);

    protected internal override Rect? OpaqueArea => OpaqueWith(Texture.OrNull());

    protected override void Draw(Painter painter, in Brush brush)
    {
        if (Texture == null) Cover(painter, brush, brush.Box, null, default);
        else Cover(painter, brush, brush.Box, Texture, SKRect.Create(Texture.Width, Texture.Height));
    }
}
