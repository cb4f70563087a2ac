using Newtonsoft.Json;

namespace Quillon.SongTool;

/// <summary>The codes of a row's three lanes. A code from 2 to <see cref="Longest"/> is a long tile of that many beats.</summary>
public static class Tile
{
    public const int None = 0, Normal = 1, Longest = 10, Wide = -1, Decoy = -2, Moving = -3;
}

/// <summary>One row of tiles.</summary>
public sealed record Row(double BeatNo, int[] TileData, int[] AdditionalData, double Offset = 0)
{
    /// <summary>A moving tile's speed stands at index 10; the first three places would mark a swipe and turn the tile.</summary>
    public static readonly int[] MovingData = [0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 10];

    /// <summary>The lane of the tile to land on.</summary>
    [JsonIgnore]
    public int Lane => Array.FindIndex(TileData, code => code is not (Tile.None or Tile.Decoy));

    [JsonIgnore]
    public int Code => TileData[Lane];
}

/// <summary>A stage of a track; the game plays only the first.</summary>
public sealed record Stage(string ChapterName, double ScoreMultiplier, double Tempo, double TileGap, Row[] Patterns);

/// <summary>The file from which the game lays a song's tiles. The names, misspelt or not, are the keys that it reads.</summary>
public sealed record TrackDocument(string App, double StartPosition, double DafaultTemp, Stage[] RowPatterns)
{
    /// <summary>Without this mark the game sets a document aside and generates a track of its own.</summary>
    public const string Mark = "Ostravi";

    [JsonIgnore]
    public Stage Stage => RowPatterns[0];

    [JsonIgnore]
    public double BeatSeconds => 60 / Stage.Tempo;

    public static TrackDocument Of(Score score)
    {
        var song = score.Song;
        var rows = new Choreographer(score).Lay(new StepPicker(score).Pick());
        // Slow songs get a wider gap, so that the road passes at much the same speed for all.
        var tileGap = Math.Round(Math.Clamp(30 - song.Tempo / 10, 15, 20));
        return new TrackDocument(
            Mark, Math.Round(Mastering.StartPosition, 4), song.Tempo, [new($"ID_{song.Id}_SN", 1, song.Tempo, tileGap, rows)]);
    }

    /// <summary>The row's time in the decoded audio.</summary>
    public double SecondsOf(Row row) => StartPosition + row.BeatNo * BeatSeconds;

    /// <summary>When a run falls silent, in the decoded audio.</summary>
    [JsonIgnore]
    public double EndSeconds => SecondsOf(Stage.Patterns[^1]) + Score.LastBeats * BeatSeconds;

    /// <summary>One row a line, in ASCII, because that is how the game stores a document.</summary>
    public string ToJson() => Json.Compact(this).Replace("{\"beatNo\"", "\n{\"beatNo\"") + "\n";
}
