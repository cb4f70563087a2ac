using SkiaSharp;

namespace Quillon.UI.Kit;

/// <summary>Players by their pictures.</summary>
public static class Portraits
{
    /// <summary>A player's picture. A large one stands on a dark collar, with a gap between picture and border.</summary>
    public static Portrait Portrait(this Node parent, string name, float size, Texture? picture = null, Color? border = null)
    {
        bool large = size > 200;
        float width = MathF.Max(4, (large ? 0.05f : 0.045f) * size), gap = large ? 0.04f * size : 0;
        var node = parent.AddChild(name).Place(Anchor.Centre, 0, 0, size, size);
        if (large) node.Box("Collar", Palette.Dusk, Picture.Round).Stretch(-12, -12, -12, -12);
        var ring = node.Box("Border", border ?? Palette.Gold, Picture.Round);
        if (large) node.Box("Gap", Palette.Dusk, Picture.Round).Stretch(width, width, width, width);
        float inset = width + gap;
        return node.Add(new Portrait
        {
            Border = ring,
            Art = node.Art("Art", Picture.Round, picture ?? Face).Stretch(inset, inset, inset, inset),
            Decoration = node.AddChild("Decoration").Stretch(-0.1f * size, -0.1f * size, -0.1f * size, -0.1f * size)
                .Add(new RawImage()).Hidden(),
        });
    }

    /// <summary>Stands for a player who has no picture, or whose picture is on its way.</summary>
    public static Texture Face => field = field.OrNull() ?? Texture.Paint(256, 256, canvas =>
    {
        using var paint = new SKPaint
        {
            Shader = SKShader.CreateLinearGradient(default, new(256, 256),
                [Color.Hex(0xF07CC8).ToSkia(), Color.Hex(0x8A45F0).ToSkia()], SKShaderTileMode.Clamp),
        };
        canvas.DrawPaint(paint);
        if (Icon.Named("smiley") is { } smiley)
            canvas.DrawImage(smiley.Texture.Image, SKRect.Create(28, 28, 200, 200), new SKSamplingOptions(SKFilterMode.Linear));
    });
}
