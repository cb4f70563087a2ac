/*
 * Holds the committed tracks, catalogue and covers against the scores in code, and tries the track
 * rules on bad rows. Expected tracks and entries are worked out anew from each Score, so a change
 * to a song's notes fails here until its files are made again.
 */
using SkiaSharp;

namespace Quillon.SongTool.Tests;

public class TrackTests
{
    static readonly Catalogue Catalogue = Json.Read<Catalogue>(Made.PathOf("songs/catalogue.json"));

    [Theory]
    [MemberData(nameof(Made.SongIds), MemberType = typeof(Made))]
    public void A_track_is_playable_and_follows_the_melody_to_both_sides(int id)
    {
        var (song, track) = (Made.Song(id), Made.Track(id));
        var rows = track.Stage.Patterns;
        Assert.Empty(TrackRules.Faults(track, song.Difficulty));

        // BeatNo counts beats as played, so written beats go through Played first. The set
        // compares doubles exactly, hence the rounding.
        var tune = new Score(song).Notes.Where(note => note.IsTune)
            .Select(note => Math.Round(song.Played(note.Beat), 4)).ToHashSet();
        Assert.InRange(rows.Count(row => tune.Contains(row.BeatNo)), 0.6 * rows.Length, rows.Length);
        Assert.All([0, 2], lane => Assert.InRange(rows.Count(row => row.Lane == lane), 0.15 * rows.Length, rows.Length));
        // A song of 6 sections needs exactly 4 wide tiles before its last section starts; later
        // ones are not counted.
        Assert.Equal(song.Sections.Length - 2,
            rows.Count(row => row.Code == Tile.Wide && row.BeatNo < song.Played(new Score(song).Sections[^1].Start)));
        Assert.Equal(song.Difficulty != Difficulty.Easy, rows.Any(row => row.TileData.Contains(Tile.Decoy)));
    }

    [Theory]
    [MemberData(nameof(Made.SongIds), MemberType = typeof(Made))]
    public void A_song_begins_easily_and_grows(int id)
    {
        // If the first third has 2 rows a second, the last must have 2.2 to 4. The middle third is
        // not checked.
        var thirds = Density.Thirds(new Score(Made.Song(id)), Made.Track(id));
        Assert.InRange(thirds[2].RowsPerSecond, 1.1 * thirds[0].RowsPerSecond, 2 * thirds[0].RowsPerSecond);
    }

    [Theory]
    [MemberData(nameof(Made.SongIds), MemberType = typeof(Made))]
    public void The_committed_files_are_what_the_notes_make(int id)
    {
        var score = new Score(Made.Song(id));
        Assert.Equal(TrackDocument.Of(score).ToJson(), File.ReadAllText(Made.PathOf($"songs/{id}/{Workshop.TrackFile}")));

        // The stamps do not follow from the score, so they are levelled to 1, as in a new entry.
        // The copy leaves the shared Catalogue unchanged.
        var listed = Catalogue.Songs.Single(entry => entry.Id == $"{id}") with { AudioStamp = 1, TrackStamp = 1, CoverStamp = 1 };
        Assert.Equal(Json.Readable(CatalogueEntry.Of(score)), Json.Readable(listed));

        foreach (var size in Cover.Sizes)
        {
            using var cover = SKBitmap.Decode(Made.PathOf($"songs/{id}/{Cover.FileName(size)}"));
            Assert.Equal((size, size), (cover.Width, cover.Height));
        }
    }

    [Fact]
    public void There_are_four_songs_of_each_class_and_each_class_is_more_work_than_the_one_before()
    {
        // Sorted by value, the classes must form unbroken blocks of four, so a HARD song valued
        // below a NORMAL one fails.
        var ordered = Catalogue.Songs.OrderBy(song => song.DifficultyValue).ToArray();
        Assert.Equal(((string[])["EASY", "NORMAL", "HARD"]).SelectMany(name => Enumerable.Repeat(name, 4)),
            ordered.Select(song => song.Difficulty));
        Assert.Equal(Catalogue.Categories.Order(), ordered.SelectMany(song => song.Categories).Distinct().Order());
    }

    [Theory]
    [InlineData(Difficulty.Hard, 10.25, new[] { 0, 1, 0 }, "too close")]
    [InlineData(Difficulty.Hard, 9.5, new[] { 0, 1, 0 }, "too close")]
    [InlineData(Difficulty.Normal, 10.5, new[] { 1, 0, 0 }, "too far")]
    [InlineData(Difficulty.Hard, 11, new[] { 0, 3, 0 }, "on the long tile")]
    [InlineData(Difficulty.Hard, 11, new[] { 0, -2, 0 }, "one tile to land on")]
    [InlineData(Difficulty.Hard, 11, new[] { 0, 11, 0 }, "known codes")]
    [InlineData(Difficulty.Hard, 11, new[] { 0, -3, 0 }, "additional data")]
    [InlineData(Difficulty.Easy, 11, new[] { -2, 1, 0 }, "easy song")]
    public void The_rules_find_a_bad_row(Difficulty difficulty, double beat, int[] tiles, string fault)
    {
        // Only the 11th row is replaced; the others lie one beat apart in the middle lane and
        // break no rule, so Single ties the fault to that row. Beat 10.25 is a quarter beat after
        // row 10, and 9.5 lies before it.
        var rows = Enumerable.Range(1, 30).Select(n => n == 11 ? new Row(beat, tiles, []) : new Row(n, [0, 1, 0], [])).ToArray();
        var track = new TrackDocument(TrackDocument.Mark, 0, 120, [new Stage("test", 1, 120, 15, rows)]);
        Assert.Contains(fault, Assert.Single(TrackRules.Faults(track, difficulty)));
    }
}
