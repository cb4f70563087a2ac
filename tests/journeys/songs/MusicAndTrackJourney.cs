/*
 * Measures whether song and track keep in step, by playing into stepped outputs whose sound can be
 * recorded and compared with the run. The first test tapes what the device plays, lets RowTiming
 * follow the run on that device's frame count, and then compares tape and rows. The second changes
 * the output and takes the focus away while the run does not pause, and compares the clock with
 * the song's position after each disturbance.
 */
using static Quillon.Journeys.Playing;

namespace Quillon.Journeys;

/// <summary>The stepped twin of the bench's measurement with the disk driver.</summary>
public class MusicAndTrackJourney
{
    const int Rate = 48000;

    [Theory]
    [InlineData(1.03, 0, 5)]
    [InlineData(0.98, 0.2f, 4)]
    public void Each_row_sounds_when_its_tile_crosses_the_landing_line(double deviceSpeed, float headsetDelay, int rounds) =>
        Isolated.Run(() => Journey.Play(game =>
        {
            List<short> tape = [];
            SteppedOutput speaker = null!;
            double framesBefore = 0;
            // A new device starts counting at zero while the tape goes on. The frames taped so
            // far, two shorts to a frame, are therefore noted before the speaker is replaced, so
            // that framesBefore + speaker.Playing stays one unbroken count.
            void PlugIn()
            {
                framesBefore = tape.Count / 2;
                speaker = new SteppedOutput(Rate) { Speed = deviceSpeed };
                speaker.Played += frames =>
                {
                    foreach (var frame in frames)
                        tape.AddRange([(short)(frame.X * short.MaxValue), (short)(frame.Y * short.MaxValue)]);
                };
                Audio.Use(speaker);
            }

            // The function reads speaker when it is called, not here, so the timing can be made
            // before the first PlugIn. It must not be called earlier, as speaker is still null.
            var timing = new RowTiming(() => framesBefore + speaker.Playing);
            PlugIn();
            game.ReachMenu();
            Constants.HeadSetDelayInSec = headsetDelay;
            timing.Play(game, rounds, PlugIn);

            // What a headset plays now, the device has played so much earlier. Landings cannot be played ahead.
            var played = new Pcm([.. tape], 2, Rate);
            // The delay is turned into frames: 0.2 s at 48000 is 9600 frames to take off. This
            // comparison judges the song; the landings are judged below against unshifted frames.
            var rows = timing.Compare(played, frame => frame - headsetDelay * Rate);
            Console.WriteLine(string.Join('\n', rows.GroupBy(row => row.Stretch).Select(rows =>
                $"After {rows.Key}: song {rows.Min(row => row.Song):F1} to {rows.Max(row => row.Song):F1} ms, "
                + $"landings {rows.Min(row => row.Landing):F1} to {rows.Max(row => row.Landing):F1} ms")));
            Assert.Equal(4 + rounds, rows.DistinctBy(row => row.Stretch).Count());
            Assert.All(rows, row => Assert.InRange(row.Song, -5, 5));
            Assert.All(timing.Compare(played, frame => frame), row => Assert.InRange(row.Landing, -5, 10));
        }));

    [Fact]
    public void The_song_stays_in_step_when_the_run_ignores_a_pause() => Isolated.Run(() => Journey.Play(game =>
    {
        var player = game.StartSong("101");
        game.PlayUntil(player, () => Clock.timer > 3);

        // While a tip or the loading screen shows, the run does not pause; the song and the clock are held all the same.
        Run.isLoadingActive = true;
        Action[] disturbances =
        [
            () => Audio.Use(new SteppedOutput()),
            () =>
            {
                Headless.SetFocus(false);
                game.Wait(1);
                Assert.False(Run.audioController.audioSource.IsPlaying);
                Headless.SetFocus(true);
                player.Press();
            },
        ];
        foreach (var disturb in disturbances)
        {
            disturb();
            game.PlayUntil(player, () => Run.audioController.audioSource.IsPlaying, seconds: 10);
            // After either disturbance, clock and song may differ by 2 ms at the most, however
            // long the song was held.
            Assert.Equal(Clock.timer, Run.audioController.GetTimeElapsed(), 0.002);
        }
    }));
}
