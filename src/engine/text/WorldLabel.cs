using System.Diagnostics.CodeAnalysis;
using SkiaSharp;

namespace Kite;

/// <summary>
/// Text in the world, centred on its object in the plane of x and y. It is painted into a picture when it changes:
/// letters in perspective would be drawn from their outlines in every frame.
/// </summary>
public sealed class WorldLabel : SpriteView
{
    const float PaintedSize = 96;

    // Room for vowel signs above and below the line, in pixels.
    const float Border = 48;
    const float MostPixels = 2048;

    // Not the one that is drawing the picture.
    static readonly Painter Brushwork = new();

    readonly TextBlock block = new();
    Texture? painted;
    bool isStale = true;

    [AllowNull]
    public string Text
    {
        get => block.Text;
        set => isStale |= block.SetText(value, value);
    }

    /// <summary>In the object's units.</summary>
    public float FontSize = 1;

    /// <summary>A wider text is made smaller; in the object's units.</summary>
    public float MaxWidth = float.PositiveInfinity;

    public FontWeight Weight = FontWeight.ExtraBold;

    protected override void OnDestroyed() => painted?.Destroy();

    protected override void Draw(Painter painter, in Lens lens)
    {
        if (block.IsEmpty) return;
        isStale |= block.SetFormat(new TextFormat { Size = PaintedSize, Weight = Weight, Wrap = false, AutoSize = true, Rich = false });
        if (isStale || painted == null) Sprite = new Sprite(painted = Paint());
        var pixels = new Vector2(painted.Width, painted.Height);
        Size = pixels * MathF.Min(FontSize / PaintedSize, MaxWidth / (pixels.X - 2 * Border));
        base.Draw(painter, lens);
    }

    Texture Paint()
    {
        painted?.Destroy();
        isStale = false;
        var wanted = new Vector2(block.PreferredWidth, block.PreferredHeight(0));
        var box = Vector2.Clamp(wanted, Vector2.One, new Vector2(MostPixels - 2 * Border));
        block.Arrange(box);
        return Texture.Paint((int)(box.X + 2 * Border), (int)(box.Y + 2 * Border), canvas =>
        {
            canvas.Translate(Border, Border);
            Brushwork.Begin(canvas);
            TextPainter.Draw(Brushwork, block, new Brush(box.X, box.Y, SKColors.White, 1, 1));
            Brushwork.Flush();
        });
    }
}
