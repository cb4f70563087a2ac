/*
 * Builds one grid of sixty cards and moves it on a sine wave through two equally long turns,
 * measuring the frames of each. `Build` creates the grid, which `Step` then resizes at the start
 * of a turn and shifts in every frame. The frames after each resize are left out of the reports.
 */
using Quillon.UI.Kit;
using SkiaSharp;

namespace Quillon.Bench;

/// <summary>
/// Sixty of the kit's cards, each with its own art, two texts and a shadow, always moving: first three abreast as a screen
/// that scrolls, then shrunk until all of them show at once.
/// </summary>
internal sealed class SixtyCards : WindowMeasurement
{
    const int Settling = 240, Measured = 600, Turn = Settling + Measured;

    /// <summary>
    /// The factors 31 and 47 share no divisor with 360, so sixty successive numbers give sixty
    /// different hues. The circle's centre stays between 64 and 191 across, which keeps its radius
    /// of 60 inside the picture.
    /// </summary>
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
            grid.Add(new GridLayout { Alignment = Anchor.Centre });
            for (int i = 0; i < 60; i++)
                grid.AddChild("Cell").Card("Card", $"Song number {i}", $"Best {i * 1234:N0}", Art(i));
        }

        void Step(int frame)
        {
            if (frame % Turn == 0) Resize(grid, columns: frame == 0 ? 3 : 6);
            // Three columns make 20 rows of 380, or 7600 in height, so a swing of 2800 either way
            // stays within the cards. Six columns make 10 rows of 190, which fit into 1920 with
            // room for a swing of 8.
            grid.Rect.AnchoredPosition = new Vector2(0, (frame < Turn ? 2800 : 8) * MathF.Sin(frame / 60f));
        }

        var frames = Frames(2 * Turn, Build, Step);
        // Frames 240 to 839 belong to the first turn, and the last 600 of 1680 to the second, each
        // after 240 frames of settling.
        ReportSteady("60 cards, scrolling with 18 in view", frames[Settling..Turn]);
        ReportSteady("60 cards, all in view", frames[^Measured..]);
        Report("60 cards: allocated in a frame, median", Median(frames[^Measured..].Select(frame => (double)frame.Bytes)), "bytes", 0);
    }

    static void Resize(Node grid, int columns)
    {
        grid.Get<GridLayout>()!.CellSize = new Vector2(1068, 1140) / columns;
        // The cell's size does not scale the card inside it, so both are divided by the same
        // number of columns: 356 wide at a scale of 0.48, then 178 at 0.24.
        foreach (var cell in grid.Children) cell.Child(0).LocalScale = new Vector3(1.44f / columns);
    }
}
