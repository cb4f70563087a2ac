/*
 * Decodes committed sound files and holds what it measures against a track, a score or fixed
 * limits. Songs go through Made.Decode and Figures.Of, which sets the sound beside the song's
 * track. Two tests pass in a wrong track or a filtered sound on purpose, to show that the
 * measurement does notice faults.
 */
namespace Quillon.SongTool.Tests;

public class AudioTests
{
    [Theory]
    [MemberData(nameof(Made.SongIds), MemberType = typeof(Made))]
    public void A_song_has_its_loudness_and_an_attack_on_every_row_in_both_qualities(int id)
    {
        foreach (var (file, _) in Mastering.Qualities)
        {
            var figures = Figures.Of(Made.Decode($"songs/{id}/{file}"), Made.Track(id));
            Assert.Empty(figures.Faults());
            Assert.Equal(Made.Track(id).EndSeconds + Mastering.TurnSeconds, figures.Seconds, tolerance: 0.1);
        }
    }

    [Fact]
    public void A_track_that_forgets_the_encoders_delay_is_found_out()
    {
        // With the lead-in alone as the start, each row seems to sound late by the delay, here 15
        // to 35 ms.
        var figures = Figures.Of(Made.Decode("songs/101/mid.mp3"), Made.Track(101) with { StartPosition = Score.LeadIn });
        Assert.All(figures.Rows, row => Assert.InRange(row.Late, 0.015, 0.035));
    }

    [Fact]
    public void A_last_chord_that_is_cut_off_and_a_song_without_its_lows_are_found_out()
    {
        // Without its last row the track ends too early, so the real last chord sounds on past the
        // end. The 400 Hz high pass takes away the octave around 125 Hz.
        var track = Made.Track(101);
        var shorter = track with { RowPatterns = [track.Stage with { Patterns = track.Stage.Patterns[..^1] }] };
        var thin = Made.Decode("songs/101/mid.mp3").Filter(Biquad.HighPass(400));
        var faults = Figures.Of(thin, shorter).Faults().ToArray();
        Assert.Contains(faults, fault => fault.Contains("still sounds"));
        Assert.Contains(faults, fault => fault.Contains("octave around 125 Hz"));
    }

    /// <summary>
    /// A full-scale 997 Hz sine reads about -3 LUFS in one channel and 0 in two, so 23 dB less must
    /// read -23.
    /// </summary>
    [Fact]
    public void Loudness_agrees_with_the_standards_reference_tone() =>
        Assert.Equal(-23, Loudness.Integrated(Sound.Of(3, t => Math.Sin(Math.Tau * 997 * t)).Amplify(-23)), tolerance: 0.1);

    [Fact]
    public void Effects_are_short_and_soft_and_end_without_a_click() => Assert.All(Effects.All, effect =>
    {
        var sound = Made.Decode($"sounds/{effect.Name}.wav");
        Assert.InRange(sound.Seconds, 0.05, 3);
        Assert.InRange(sound.PeakDb, -24, -4.9);
        Assert.InRange(sound.Samples[^1], -0.002, 0.002);
    });

    [Fact]
    public void The_start_up_music_loops_in_time_and_without_a_gap()
    {
        var (loop, score) = (Made.Decode("sounds/music/BG1.ogg"), new Score(StartUpMusic.Song));
        Assert.Equal(score.Beats * score.Song.BeatSeconds, loop.Seconds, tolerance: 0.002);
        Assert.InRange(loop.PeakDb, -12, -1);
        Assert.InRange(Loudness.Momentary(loop).Min(), -30, -14);
        // Samples alternate left and right, so [0] and [^2] are both left: this is the jump where
        // the loop starts over.
        Assert.InRange(loop.Samples[0] - loop.Samples[^2], -0.05, 0.05);
    }
}
