using Quillon.UI.Kit;
using SkiaSharp;

namespace Quillon.Bench;

/// <summary>
/// Sixty of the kit's cards, all on the screen at once and moving, each with its own art, two texts and a shadow.
/// </summary>
internal sealed class SixtyCards : WindowMeasurement
{
    const int Settling = 240;

    public static Texture Art(int number) => Texture.Paint(256, 256, canvas =>
    {
        using var paint = new SKPaint { Color = SKColor.FromHsl(number * 47 % 360, 90, 75), IsAntialias = true };
        canvas.Clear(SKColor.FromHsl(number * 31 % 360, 70, 45));
        canvas.DrawCircle(64 + number * 13 % 128, 100, 60, paint);
    });

    public override void Run()
    {
        Node grid = null!;
        void Build()
        {
            LocalizationManager.Instance.ReadLocalFile();
            var screen = new Node("Screen").Add<Canvas>().Node;
            screen.Backdrop();
            grid = screen.AddChild("Cards").Stretch();
            grid.Add(new GridLayout { CellSize = new(178, 190), Alignment = Anchor.Centre });
            for (int i = 0; i < 60; i++)
                grid.AddChild("Cell").Card("Card", $"Song number {i}", $"Best {i * 1234:N0}", Art(i)).Node.LocalScale =
                    new Vector3(0.24f);
        }

        var frames = Frames(Settling + 600, Build,
            frame => grid.Rect.AnchoredPosition = new(0, 8 * MathF.Sin(frame / 10f)))[Settling..];
        ReportSteady("60 cards", frames);
        Report("60 cards: allocated in a frame", frames.Average(frame => frame.Bytes), "B", 0);
    }
}
