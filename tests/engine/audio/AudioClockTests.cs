/*
 * Checks that game time and sound stay together, whatever the frame times, the device's speed or
 * its failures do. Most bodies plug in a Speaker, a stepped device that records what it plays, and
 * run the engine frame by frame. Song gives a looping 1 Hz tone whose left and right values form
 * an angle, so Speaker.Lag can read from one recorded frame how far the sound is from a position.
 * The last test uses SDL's own drivers instead and reads the file that the disk driver wrote.
 */
using SDL;
using static SDL.SDL3;

namespace Kite.Tests;

public class AudioClockTests
{
    [Fact]
    public void After_two_hours_the_position_is_as_true_as_at_the_start() => Isolated.Run(() =>
    {
        var speaker = new Speaker(speed: 1.045);
        var song = Song(keepsTime: true);
        var random = new Random(1);
        int changes = 0;
        Audio.DeviceChanged += () => changes++;

        // The game's own sum of frame times, which never looks at the sound.
        double sum = 0, worst = 0;
        // Frames last 1/60 s give or take 2 ms, and each 997th of a call takes 0.2 s, so the clock
        // meets both jitter and hitches.
        void Play(double seconds, float pitchStep = 0)
        {
            for (int frame = 0; frame < seconds * 60; frame++)
            {
                Engine.Step(frame % 997 == 996 ? 0.2 : 1.0 / 60 + (random.NextDouble() - 0.5) * 0.004);
                // Added before the pitch moves on, because the frame just stepped ran at the old
                // pitch.
                sum += Time.Delta * (double)song.Pitch;
                song.Pitch += pitchStep;

                // The first frames after a change may still hold the mix from before it.
                if (frame >= 2 && song.IsPlaying) worst = Math.Max(worst, Math.Abs(Speaker.Lag(speaker.Now, sum) / song.Pitch));
            }
        }
        // With the song paused and the time scale at 0, neither the position nor the sum may move,
        // and Play measures no lag meanwhile.
        void Hold(double seconds)
        {
            song.Pause();
            Time.Scale = 0;
            Play(seconds);
            Time.Scale = 1;
            song.Resume();
        }

        Hold(2);
        for (int minute = 0; minute < 120; minute++)
        {
            song.Pitch = 0.5f;
            // Over 240 frames the pitch climbs by 2, from 0.5 to 2.5.
            Play(4, pitchStep: 2f / 240);
            song.Pitch = 1;
            Play(25);
            Engine.SetFocus(false);
            Hold(random.NextDouble() * 4);
            Engine.SetFocus(true);
            // Sets the sum back one second and gives the song the same value, so both jump
            // together and stay comparable.
            song.Position = sum -= 1;
            Play(30);
            // True in minutes 10, 50 and 90, which makes the three device changes counted below.
            // The first speaker came before the handler was added.
            if (minute % 40 == 10) speaker = minute == 50 ? new Speaker(speed: 1.01) : new Speaker(44100, speed: 0.99);
            if (minute % 40 != 30) continue;

            // The machine sleeps: the device plays what it has, the game counts one frame.
            speaker.Output.Run(0.25);
            Time.ForgiveLongFrame();
        }

        Console.WriteLine($"At most {worst * 1000:F2} ms off in {Time.Real / 3600:F2} hours.");
        Assert.Equal(3, changes);
        Assert.InRange(worst, 0, 0.005);
        // The song wraps after each second while the sum grows on, so only their difference modulo
        // 1 means anything.
        Assert.Equal(0, Math.IEEERemainder(song.Position - sum, 1), 0.0002);
    });

    [Theory]
    [InlineData(256, 0.96)]
    [InlineData(480, 1)]
    [InlineData(1024, 1.05)]
    public void Frames_follow_the_device_smoothly_and_only_while_a_song_plays(int block, double speed) => Isolated.Run(() =>
    {
        _ = new Speaker(block: block, speed: speed);
        var song = Song(keepsTime: false);
        // While no playing song keeps time, a frame is exactly 1/60 s, whatever the device's
        // speed.
        Assert.All(Frames(300), length => Assert.Equal(1f / 60, length));

        song.KeepsTime = true;
        var lengths = Frames(600);

        Assert.Equal(10 * speed, lengths.Sum(), 0.005);
        // A block of 1024 lasts 21.3 ms, so a frame may be 2.1 ms off: the steps in which the
        // device takes sound must not show in the frame times.
        Assert.All(lengths, length => Assert.Equal(speed / 60, length, 0.1 * block / 48000));
    });

    [Theory]
    [InlineData(2)]
    [InlineData(120)]
    public void A_device_that_hangs_neither_stops_the_game_nor_leaves_an_offset(int frames) => Isolated.Run(() =>
    {
        var speaker = new Speaker();
        var song = Song(keepsTime: true);
        Frames(120);

        speaker.Output.Speed = 0;
        var meanwhile = Frames(frames);
        speaker.Output.Speed = 1;
        var after = Frames(12);

        Assert.All(meanwhile.Concat(after), length => Assert.InRange(length, 0.002, 0.03));
        // For 120 frames the sum must lie between 1.9 and 2.01 s, so the game goes on at nearly
        // full pace without the device.
        Assert.InRange(meanwhile.Sum(), frames / 60.0 - 0.1, frames / 60.0 + 0.01);
        Assert.InRange(Speaker.Lag(speaker.Now, song.Position), -0.005, 0.005);
    });

    [Fact]
    public void Menu_music_plays_through_a_scene_load() => Isolated.Run(() =>
    {
        var speaker = new Speaker();
        var music = Song(keepsTime: false);
        Frames(60);

        speaker.Output.Run(0.4);
        Assert.All(Frames(6), length => Assert.Equal(1f / 60, length));

        // One second, 0.4 s without the game and six frames make 1.5 s, which is 0.5 in a clip of
        // one second.
        Assert.Equal(0.5, music.Position, 0.005);
        Assert.InRange(Speaker.Lag(speaker.Now, music.Position), -0.005, 0.005);
    });

    [Fact]
    public void The_disk_driver_plays_the_clip_and_a_missing_driver_plays_silently()
    {
        using var folder = new TempFolder();
        string file = folder.File("played.raw");
        foreach (string driver in new[] { "no-such-driver", "disk" })
        {
            string log = Isolated.Run(() =>
            {
                SDL_SetHintWithPriority("SDL_AUDIO_DRIVER", driver, SDL_HintPriority.SDL_HINT_OVERRIDE);
                SDL_SetHint("SDL_AUDIO_DISK_OUTPUT_FILE", file);
                Audio.Open();
                var song = Song(keepsTime: true);
                // A looping song would never end the loop below.
                song.Loop = false;
                for (; song.IsPlaying; Thread.Sleep(16)) Engine.Step();
                Engine.Shutdown();
            });
            Assert.Equal(driver != "disk", log.Contains("playing on silently"));
        }

        // A busy machine may lose some of the second, so this only asks that most of its tenths were heard.
        var played = File.ReadAllBytes(file).Chunk(4)
            .Select(frame => new Vector2(BitConverter.ToInt16(frame, 0), BitConverter.ToInt16(frame, 2)) / Pcm.FullScale);
        // The tone's frames have length 0.5 at any angle, so 0.49 parts them from silence. The
        // factor 9.999 keeps the upper edge of the angle in tenth 9 instead of opening an
        // eleventh.
        var tenths = played.Where(frame => frame.Length() > 0.49).Select(frame => (int)((Speaker.Lag(frame, 0) + 0.5) * 9.999));
        Assert.InRange(tenths.Distinct().Count(), 8, 10);
    }

    static AudioSource Song(bool keepsTime)
    {
        var song = new Node().Add(new AudioSource { Clip = Speaker.Tone(1, 1), Loop = true, KeepsTime = keepsTime });
        song.Play();
        return song;
    }

    /// <summary>
    /// The spread runs the query at once, so the frames are stepped by the time this returns, not
    /// when the list is read.
    /// </summary>
    static List<float> Frames(int count) => [.. Enumerable.Range(0, count).Select(_ =>
    {
        Engine.Step();
        return Time.Delta;
    })];
}
