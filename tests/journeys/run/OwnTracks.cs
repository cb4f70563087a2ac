using Row = (float Beat, float Left, float Middle, float Right);

namespace Quillon.Journeys;

/// <summary>The first song with a track that a test lays itself, at two beats a second.</summary>
public static class OwnTracks
{
    public static string Document(params IEnumerable<Row> rows)
    {
        var patterns = rows.Select(row => new PatternData { beatNo = row.Beat, tileData = [row.Left, row.Middle, row.Right] });
        var stage = new RowSegment { tempo = 120, patterns = [.. patterns] };
        return Json.Write(new TilePattern { app = TrackDocument.Mark, rowPatterns = [stage] });
    }

    public static void AskForTrack(this Journey game, string document, bool endless = false)
    {
        // A new name each time, since a document is stored under its address.
        string file = Path.Combine(Device.TempFolder, $"{Guid.NewGuid():N}.json");
        File.WriteAllText(file, document);
        game.AskForSong("101", endless, song => song.jsonURL = new Uri(file).AbsoluteUri);
    }

    public static TestPlayer StartWithDocument(this Journey game, string document, bool endless = false)
    {
        game.AskForTrack(document, endless);
        return game.StartRun();
    }

    /// <summary>The given rows, and then plain ones down the middle from beat 20 to 40.</summary>
    public static TestPlayer StartTrack(this Journey game, params Row[] rows) =>
        game.StartWithDocument(Document([.. rows, .. Enumerable.Range(20, 21).Select(beat => new Row(beat, 0, 1, 0))]));
}
