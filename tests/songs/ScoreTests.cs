/*
 * Checks how written music becomes timed notes, and how the music rules judge them. Short tunes
 * put in place of the sections of song 101 pin down single rules; the last tests run over the real
 * songs.
 */
namespace Quillon.SongTool.Tests;

public class ScoreTests
{
    [Fact]
    public void Bars_are_shared_evenly_and_an_upbeat_is_played_once()
    {
        // The dash holds C5 for half of the second beat, to 1.5, and D5 takes the other half. The
        // second bar repeats this 3 beats later, without the G4 before the >.
        Symbol[] expected =
            [new("G4", -1, 1), new("C5", 0, 1.5), new("D5", 1.5, 0.5), new("C5", 3, 1.5), new("D5", 4.5, 0.5)];
        Assert.Equal(expected, Notation.Read(". . G4 > C5 [- D5] .", beatsPerBar: 3, bars: 2));
    }

    [Fact]
    public void A_stretched_section_runs_up_from_half_the_tempo_and_the_next_one_follows_on()
    {
        Section section = new("test", "C | C");
        var song = Made.Song(101) with { Sections = [section with { Stretch = (2, 1) }, section] };
        // The stretch falls evenly from 2 to 1 over 8 beats, so beat b is played at 2b - b * b /
        // 16: 1 gives 1.9375, 4 gives 7, 8 gives 12.
        Assert.Equal([0, 1.9375, 7, 12, 13], new double[] { 0, 1, 4, 8, 9 }.Select(song.Played));
    }

    [Theory]
    [InlineData("C5 | D5 | E5")]
    [InlineData("C5 [D5 E5")]
    [InlineData("C5 | ")]
    public void Text_that_does_not_add_up_is_refused(string text) =>
        Assert.Throws<FormatException>(() => Notation.Read(text, beatsPerBar: 4, bars: 4));

    /// <summary>
    /// Over a C chord, F5 on the first beat may lean if it steps down to E5, but not if it leaps to
    /// C5.
    /// </summary>
    [Theory]
    [InlineData("C5 F5 G5 F#5", null)]
    [InlineData("F5 E5 D5 G5", null)]
    [InlineData("F5 C5 C5 C5", "clashes")]
    [InlineData("C5 C5 Eb5 G5", "clashes")]
    [InlineData("C5 G3 C5 C5", "out of range")]
    public void The_proof_reader_tells_wrong_notes_from_passing_and_leaning_ones(string tune, string? fault)
    {
        var song = Made.Song(101) with { Sections = [new("test", "C", new Player(Instruments.Flute, 0).Leads(tune))] };
        var faults = MusicRules.Faults(new Score(song));
        if (fault == null) Assert.Empty(faults);
        else Assert.Contains(fault, Assert.Single(faults));
    }

    [Fact]
    public void No_song_has_a_wrong_note_on_a_strong_beat_or_one_out_of_range() =>
        Assert.All([.. Repertoire.Songs, StartUpMusic.Song], song => Assert.Empty(MusicRules.Faults(new Score(song))));

    [Fact]
    public void The_raga_and_the_start_up_music_keep_to_their_five_notes() =>
        Assert.All([RiverOfLamps.Song, StartUpMusic.Song], song => Assert.Equal(
            [0, 2, 4, 7, 9], new Score(song).Notes.Where(note => !note.IsDrum).Select(note => note.Key % 12).Distinct().Order()));
}
