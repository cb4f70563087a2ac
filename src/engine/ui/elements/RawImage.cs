using SkiaSharp;

namespace Kite;

/// <summary>Shows a whole texture; without one, its plain colour.</summary>
public sealed class RawImage : Picture
{
    public Texture? Texture;

    protected override void Draw(SKCanvas canvas, in Brush brush)
    {
        if (Texture == null) Cover(canvas, brush, brush.Box, null, default);
        else Cover(canvas, brush, brush.Box, Texture, SKRect.Create(Texture.Width, Texture.Height));
    }
}
