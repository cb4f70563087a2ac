/*
 * Checks what an AudioSource reports and what is really heard from it. Source puts a clip on a new
 * node, Step runs the engine at 60 frames a second, and a Speaker records the output, so the tests
 * can compare the source's state with the samples. Bodies run through Isolated.Run, since the
 * engine and its audio device are shared static state. Fades, clicks and pitch are judged from the
 * recorded left channel.
 */
using System.Runtime.CompilerServices;

namespace Kite.Tests;

public class AudioSourceTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_source_keeps_its_place_with_and_without_a_device(bool hasDevice) => Isolated.Run(() =>
    {
        if (hasDevice) _ = new Speaker();
        var source = Source(Speaker.Tone(100, 3));
        // Steps first and checks afterwards, so the position is the one expected at the end of the
        // given time.
        void Expect(double seconds, bool playing, double position)
        {
            Step(seconds);
            Assert.Equal(playing, source.IsPlaying);
            Assert.Equal(position, source.Position, 0.004);
        }

        source.Position = 0.5;
        // Resume only continues what was paused, so a source that never played stays silent at the
        // place it was given.
        source.Resume();
        Expect(0.2, playing: false, 0.5);
        source.Play();
        Expect(0.5, playing: true, 1);
        // Giving the same clip again must neither stop nor rewind: half a second at pitch 2 then
        // leads from 1 to 2.
        source.Clip = source.Clip;
        source.Pitch = 2;
        Expect(0.5, playing: true, 2);
        source.Pause();
        source.Pitch = 1;
        Expect(0.5, playing: false, 2);
        source.Position = 2.5;
        source.Loop = true;
        source.Resume();
        // From 2.5, one second passes the end at 3 and wraps to 0.5.
        Expect(1, playing: true, 0.5);
        source.Loop = false;
        Expect(2.4, playing: true, 2.9);
        // From 2.9 the clip reaches its end without looping, which stops the source and puts it
        // back to 0.
        Expect(0.2, playing: false, 0);

        // The lambdas look up source.Clip when called, so the clip destroyed is the one the loop
        // has just set. Switching the node off has to stay last, as nothing here switches it on
        // again.
        Action[] endings =
        [
            source.Stop, () => source.Clip = Speaker.Tone(100, 3), () => source.Clip!.Destroy(), () => source.Node.Active = false,
        ];
        foreach (var ending in endings)
        {
            source.Clip = Speaker.Tone(100, 3);
            source.Play();
            Expect(0.1, playing: true, 0.1);
            ending();
            Expect(0.1, playing: false, 0);
        }
    });

    [Fact]
    public void No_change_clicks() => Isolated.Run(() =>
    {
        var speaker = new Speaker();
        var source = Source(Speaker.Tone(100, 1));
        source.Loop = true;
        var random = new Random(1);
        Action[] changes =
        [
            source.Play, source.Play, source.Pause, source.Resume, source.Stop, () => source.Position = random.NextDouble(),
            () => source.Pitch = 0.5f + 2 * random.NextSingle(), () => source.Volume = random.NextSingle(),
            () => source.Mute = random.Next(4) == 0,
        ];

        // 280 frames are 4.7 s. Speaker.Left reads the tape from its start, and the tape holds
        // 262144 samples, about 5.4 s or 327 frames, so a much longer run would not fit.
        for (int frame = 0; frame < 280; frame++)
        {
            changes[random.Next(changes.Length)]();
            // Moves the position in the middle of the frame too, by 4 ms in every fifth, after the
            // change made before the step.
            Engine.Step(draw: () => source.Position += frame % 5 == 0 ? 0.004 : 0);
        }

        // The tone itself moves by up to 0.016 a frame at pitch 2.5.
        float[] left = speaker.Left;
        Assert.InRange(left.Max(), 0.4, 0.51);
        Assert.InRange(left.Zip(left.Skip(1), (a, b) => Math.Abs(a - b)).Max(), 0, 0.025);
    });

    [Fact]
    public void A_fading_source_gives_way_softly_even_when_it_is_gone() => Isolated.Run(() =>
    {
        var speaker = new Speaker();
        // A constant sound makes the recorded value a direct reading of the fade: 0.4 times its
        // present gain.
        static AudioClip Steady() => new("steady", Pcm.From([.. Enumerable.Repeat(0.4f, 48000)], 1, 48000));
        var source = Source(Steady());
        (source.Loop, source.FadeIn, source.FadeOut) = (true, 0.1f, 0.4f);
        void Expect(float level, double after)
        {
            Step(after);
            Assert.Equal(level, speaker.Now.X, 0.03);
        }

        source.Play();
        Expect(0.2f, after: 0.05);
        Expect(0.4f, after: 0.1);

        // The new one comes while the old one goes.
        source.Clip = Steady();
        // The source counts as stopped at once, although its old sound is still fading.
        Assert.False(source.IsPlaying);
        source.Play();
        // After 0.1 s the new clip is fully in at 0.4, and the old one has lost a quarter of its
        // 0.4 s fade, leaving 0.3.
        Expect(0.4f + 0.3f, after: 0.1);
        Expect(0.4f, after: 0.4);

        source.Pause();
        Expect(0.2f, after: 0.2);
        source.Resume();
        // The paused sound goes on fading from 0.2 to 0.1 while the resumed one comes in beside it
        // at 0.4.
        Expect(0.4f + 0.1f, after: 0.1);
        Expect(0.4f, after: 0.2);

        // The fade has to outlive its source: half is left after 0.2 s and nothing after 0.5 s.
        source.Node.Destroy();
        Expect(0.2f, after: 0.2);
        Expect(0, after: 0.3);
    });

    [Fact]
    public void The_music_dies_away_when_the_game_ends() => Isolated.Run(() =>
    {
        var speaker = new Speaker();
        var source = Source(Speaker.Tone(100, 1));
        source.Loop = true;
        source.Play();
        Step(0.5);
        int heard = speaker.Left.Length;
        Engine.Shutdown();

        // Only what was played during Shutdown, which therefore has to keep the device going until
        // the fade is over.
        float[] end = speaker.Left[heard..];
        float[] tenths = [.. end.Chunk(4800).Select(chunk => chunk.Max())];
        Assert.InRange(tenths[0], 0.4, 0.51);
        Assert.InRange(tenths[1], 0.1, 0.35);
        Assert.InRange(end[^1], -0.005, 0.005);
        // The tone itself moves by up to 0.0065 a sample, which leaves little room for a jump.
        Assert.InRange(end.Zip(end.Skip(1), (a, b) => Math.Abs(a - b)).Max(), 0, 0.01);
    });

    [Fact]
    public void A_sound_that_has_died_away_leaves_the_memory() => Isolated.Run(() =>
    {
        _ = new Speaker();
        var samples = PlayAndExchange();
        // Longer than the fade-out of 0.4 s, during which the mixer still needs the samples.
        Step(0.6);
        GC.Collect();
        Assert.False(samples.IsAlive);

        // In a method of its own, since a local variable would keep it.
        [MethodImpl(MethodImplOptions.NoInlining)]
        static WeakReference PlayAndExchange()
        {
            var sound = Pcm.From(new float[48000], 1, 48000);
            var source = Source(new("song", sound));
            source.FadeOut = 0.4f;
            source.Play();
            Step(0.1);
            source.Clip = null;
            return new(sound.Samples);
        }
    });

    [Theory]
    [InlineData(22050, 1f)]
    [InlineData(44100, 0.5f)]
    [InlineData(48000, 2.5f)]
    public void Pitch_and_rate_give_a_clean_tone_and_the_spectrum_shows_it(int clipRate, float pitch) => Isolated.Run(() =>
    {
        // The middle of band 4 of 64 at 48 kHz.
        const double Hertz = 1500;
        var speaker = new Speaker();
        // Dividing by the pitch makes each case sound at 1500 Hz: at pitch 2.5 the clip holds 600
        // Hz, and its 2 s last 0.8 s, still longer than the run.
        var source = Source(Speaker.Tone(Hertz / pitch, 2, clipRate));
        (source.Pitch, source.Volume) = (pitch, 0.5f);
        source.Play();
        Step(0.5);

        // Of a pure sine, each sample follows from the two before it.
        float[] left = speaker.Left[4800..];
        for (int i = 2; i < left.Length; i++)
            Assert.Equal(2 * Math.Cos(Math.Tau * Hertz / 48000) * left[i - 1] - left[i - 2], left[i], 0.002);

        // The bands share 24 kHz, so 64 of them are 375 Hz apart and 1500 Hz falls on band 4,
        // while of 8192 it falls on band 512: count / 16 both times. The level is 0.5 of the tone
        // times the volume of 0.5.
        foreach (int count in new[] { 64, 8192 })
        {
            var bands = new float[count];
            source.ReadSpectrum(bands);
            Assert.Equal(0.25, bands[count / 16], 0.005);
            Assert.All(bands.Where((_, band) => Math.Abs(band - count / 16) > 2), level => Assert.InRange(level, 0, 0.002));
        }
    });

    [Fact]
    public void One_shots_are_heard_whole_at_once_and_over_a_paused_clip() => Isolated.Run(() =>
    {
        var speaker = new Speaker();
        var source = Source(Speaker.Tone(100, 1));
        var shot = new AudioClip("shot", Pcm.From([.. Enumerable.Repeat(0.4f, 4800)], 1, 48000));
        source.Play();
        source.Pause();
        Step(0.5);

        double asked = speaker.Output.Playing;
        source.PlayOneShot(shot);
        source.PlayOneShot(shot, 0.5f);
        Assert.True(source.IsPlaying);
        Step(0.3);

        float[] left = speaker.Left;
        int first = Array.FindIndex(left, value => value > 0);
        // One game frame is 800 samples and a device block 256, the longest a shot may take to be
        // heard.
        Assert.InRange(first - asked, 0, 800 + 256);
        Assert.InRange(left.Count(value => value > 0.001), 4799, 4801);
        // Both shots overlap fully: 0.4 and half of 0.4 make 0.6.
        Assert.Equal(0.6, left[first + 2400], 0.001);
        Assert.False(source.IsPlaying);
    });

    [Fact]
    public void A_steady_frame_allocates_nothing() => Isolated.Run(() =>
    {
        _ = new Speaker();
        var source = Source(Speaker.Tone(100, 10));
        var shot = Speaker.Tone(400, 0.1);
        var bands = new float[64];
        source.KeepsTime = true;
        source.Play();
        // The 240 frames of both calls stay far from the end of the 10 s clip, so no call sees the
        // source stop.
        long Allocated()
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (int frame = 0; frame < 120; frame++)
            {
                source.Pitch += 0.001f;
                if (frame % 10 == 0) source.PlayOneShot(shot);
                source.ReadSpectrum(bands);
                Engine.Step();
            }
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }

        // The first round pays for what is allocated once, such as buffers that grow on first use.
        // Only the second is held to zero.
        Allocated();
        Assert.Equal(0, Allocated());
    });

    static AudioSource Source(AudioClip clip) => new Node().Add(new AudioSource { Clip = clip });

    /// <summary>
    /// Rounded, so that a product a hair above a whole number does not add a frame.
    /// </summary>
    static void Step(double seconds)
    {
        for (int frame = 0; frame < Math.Round(seconds * 60); frame++) Engine.Step();
    }
}
