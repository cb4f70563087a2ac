/*
 * Takes twenty pictures of each of two songs, a quarter of a second of song time apart, and checks
 * nothing beyond getting through.
 */
using static Quillon.Journeys.Playing;

namespace Quillon.Journeys;

public class ScratchFilm
{
    [Theory]
    [InlineData("101")]
    [InlineData("109")]
    public void Film(string song) => Isolated.Run(() => Journey.Play(game =>
    {
        var player = game.StartSong(song);
        for (int i = 0; i < 20; i++)
        {
            game.Picture($"film-{song}-{i:00}");
            double until = Clock.timer + 0.25;
            game.PlayUntil(player, () =>
            {
                // Up to time 0 the pointer follows the curve, except in song 109, which is left to
                // the player from the start.
                if (Clock.timer > 0 || song == "109") return Clock.timer >= until;
                // Steers along the curve.
                var line = Scenes.Find<DeluxeTile>();
                player.Steers = false;
                if (line is { Points.Count: > 1 })
                {
                    // Aims up to six points ahead, or at the last one: with four points left that
                    // is index 3.
                    var next = line.Node.ToWorld(line.Points[Math.Min(6, line.Points.Count - 1)]);
                    float goal = Screen.Width / 2f + next.X / Ball.speed;
                    Headless.Move(new(goal, Screen.Height * 0.76f));
                }
                else player.Steers = true;
                return Clock.timer >= until;
            });
        }
    }));
}
