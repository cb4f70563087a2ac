using SkiaSharp;
using static Quillon.Journeys.Playing;

namespace Quillon.Journeys;

public class WindowShapeJourney
{
    const int Landings = 4;

    /// <summary>One sees more of the world in a wide window, but the rules must not.</summary>
    [Fact]
    public void The_same_hand_gives_the_same_run_in_every_window()
    {
        double[][] runs = [.. new[] { 108, 342, 448 }.Select(PlayIn)];
        Assert.Equal(Landings, runs[0][^1]);
        Assert.All(runs, run => Assert.Equal(runs[0].Length, run.Length));
        Assert.All(runs, run => Assert.All(run.Zip(runs[0]), pair => Assert.Equal(pair.Second, pair.First, 0.01)));
    }

    /// <summary>Plays with each frame drawn as in a window of this width, and returns all that came of it in numbers.</summary>
    static double[] PlayIn(int width)
    {
        const int Height = 192;
        const string Mark = "> ";
        string log = Isolated.Run(() => Journey.Play(game =>
        {
            game.StartTrack((4, 0, 1, 0), (6, 1, 0, 0), (8, 0, 0, 1), (10, 0, 1, 0), (12, 1, 0, 0));
            int landings = 0;
            InputHandler.TappedTileDetail += (_, _, _) => landings++;
            using var surface = SKSurface.Create(Texture.Format(width, Height));
            var fit = Fit.Into(new(width, Height));
            Action draw = () => Renderer.Draw(surface.Canvas, fit.Area, SKRectI.Create(width, Height));

            // So many pixels of the window from its middle. The last tile is missed: the ball goes right as far as it can.
            (double Until, float Aside)[] hand = [(2.2, 0), (3.2, -9), (4.2, 9), (5.2, 0), (99, 50)];
            while (Run.gameMode == GameModes.Playing)
            {
                float aside = hand.First(stretch => Clock.timer < stretch.Until).Aside;
                Headless.Move(fit.ToPicture((width / 2f + aside) / width, 0.24f));
                Engine.Step(draw: draw);
                var (place, seen) = (Ball.Node.Position, OnScreen(Ball.Node));
                Console.WriteLine($"{Mark}{Clock.timer} {place.X} {place.Y} {seen.X} {seen.Y} {Score} {landings}");
            }
        }));
        var lines = log.Split('\n').Where(line => line.StartsWith(Mark));
        return [.. lines.SelectMany(line => line[Mark.Length..].Split(' ')).Select(double.Parse)];
    }
}
