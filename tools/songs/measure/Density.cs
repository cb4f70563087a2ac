namespace Quillon.SongTool;

/// <summary>How much of a stretch of the melody can be tapped, and how fast its rows come.</summary>
public sealed record Density(int TuneNotes, int Followed, double RowsPerSecond)
{
    public double Share => TuneNotes == 0 ? 1 : (double)Followed / TuneNotes;

    /// <summary>Of the whole song, or of the part between two beats.</summary>
    public static Density Of(Score score, TrackDocument track, double from = 0, double to = double.PositiveInfinity)
    {
        // Rows are rounded to four places.
        double Place(double beat) => Math.Round(score.Song.Played(beat), 4);
        var (start, end) = (Place(from), Place(Math.Min(to, score.Beats)));
        var rows = track.Stage.Patterns.Select(row => row.BeatNo).Where(beat => beat >= start && beat < end).ToHashSet();
        var tune = score.Notes.Where(note => note.IsTune).Select(note => Place(note.Beat))
            .Where(beat => beat >= start && beat < end).ToHashSet();
        return new Density(tune.Count, tune.Count(rows.Contains), rows.Count / (end - start) / track.BeatSeconds);
    }

    /// <summary>The song's start, middle and end, a third of its bars each.</summary>
    public static Density[] Thirds(Score score, TrackDocument track)
    {
        var third = score.Beats / 3.0;
        return [.. Enumerable.Range(0, 3).Select(index => Of(score, track, index * third, (index + 1) * third))];
    }

    /// <summary>A line for the song, then one for each section.</summary>
    public static IEnumerable<string> Lines(Score score)
    {
        var track = TrackDocument.Of(score);
        yield return $"{score.Song.Id} {score.Song.Title}: {Of(score, track).Share:P0} of the tune, rows a second "
            + string.Join(" / ", Thirds(score, track).Select(part => $"{part.RowsPerSecond:F1}"));
        foreach (var section in score.Sections)
        {
            var part = Of(score, track, section.Start, section.End);
            yield return $"    {score.Song.SecondsAt(section.Start),4:F0} s  {section.Section.Name,-14}"
                + $"{part.Followed,4} of {part.TuneNotes,3}  {part.RowsPerSecond:F1}";
        }
    }
}
