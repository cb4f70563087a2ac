namespace Quillon.SongTool;

/// <summary>Proves that a track can be played, row by row, and is fair for its difficulty.</summary>
public static class TrackRules
{
    /// <summary>The game lays this many beats ahead, and cannot start a track that is laid whole at once.</summary>
    const int LookAhead = 19;

    /// <summary>The ball hangs in the air between rows; for longer than this, in seconds, it looks stuck.</summary>
    const double LongestFlight = 2.1;

    /// <summary>The beats in which the ball is free to move sideways between a row and a later beat.</summary>
    public static double FreeBeats(Row row, double beat) => beat - row.BeatNo - Math.Max(0, row.Code - 1);

    public static IEnumerable<string> Faults(TrackDocument track, Difficulty difficulty)
    {
        var rows = track.Stage.Patterns;
        var malformed = rows.Select(row => (row, Fault: FaultIn(row, difficulty))).Where(found => found.Fault != null).ToList();
        foreach (var (row, fault) in malformed) yield return $"beat {row.BeatNo}: {fault}";
        if (malformed.Count > 0) yield break;

        if (!track.App.Contains(TrackDocument.Mark)) yield return "the mark is missing";
        if (rows.Length <= LookAhead || rows[^1].BeatNo <= LookAhead) yield return "the track is too short to start";
        if (rows is [{ BeatNo: < 1 }, ..]) yield return "the first row comes before beat 1";
        if (rows is [.., var last] && (last.Code != Tile.Normal || last.TileData.Contains(Tile.Decoy)))
            yield return "the last row is not one normal tile";

        foreach (var (before, row) in rows.Zip(rows.Skip(1)))
            if (FaultBetween(before, row, track.BeatSeconds, Demands.Of(difficulty)) is { } fault)
                yield return $"beat {row.BeatNo}: {fault}";
    }

    static string? FaultIn(Row row, Difficulty difficulty)
    {
        if (row.TileData.Length != 3 || row.TileData.Any(code => code is < Tile.Moving or > Tile.Longest))
            return "not three known codes";
        if (row.TileData.Count(code => code is not (Tile.None or Tile.Decoy)) != 1) return "not exactly one tile to land on";
        if (difficulty == Difficulty.Easy && row.TileData.Any(code => code <= Tile.Decoy)) return "a trick in an easy song";
        if (row.Offset != 0 || (row.Code < 0 && row.Lane != 1)) return "a tile off its lane";
        return row.AdditionalData.SequenceEqual(row.Code == Tile.Moving ? Row.MovingData : []) ? null : "wrong additional data";
    }

    static string? FaultBetween(Row before, Row row, double beatSeconds, Demands demands)
    {
        var beats = row.BeatNo - before.BeatNo;
        if (beats * beatSeconds + Demands.Slack < demands.Closest) return "too close to the row before";
        if (before.Code > Tile.Normal && beats + Demands.Slack < before.Code) return "on the long tile before";

        var free = FreeBeats(before, row.BeatNo) * beatSeconds;
        if (free > LongestFlight) return "too long after the row before";

        // A moving tile may be anywhere when the ball comes down.
        var lanes = before.Code == Tile.Moving || row.Code == Tile.Moving ? 2 : Math.Abs(row.Lane - before.Lane);
        return lanes > demands.Reach(free) ? "too far to the side" : null;
    }
}
