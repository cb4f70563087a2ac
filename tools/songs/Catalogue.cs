namespace Quillon.SongTool;

/// <summary>The list of songs from which the server answers.</summary>
public sealed record Catalogue(string[] Categories, CatalogueEntry[] Songs);

/// <summary>One song in the catalogue. A stamp rises when its file changes, which makes every device fetch that again.</summary>
public sealed record CatalogueEntry(
    string Id, string Title, string Composer, string Genre, int Tempo, double Seconds, string Difficulty, int DifficultyValue,
    bool Beginner, string[] Colors, string[] Categories, string[] Tags, int Rows, int MaxScore, int[] StarScores, int TileGap,
    int AudioStamp = 1, int TrackStamp = 1, int CoverStamp = 1)
{
    public static CatalogueEntry Of(Score score)
    {
        var song = score.Song;
        var stage = TrackDocument.Of(score).Stage;
        var rows = stage.Patterns;
        var maxScore = (int)Math.Round(rows.Length * (400 + 50 * (int)song.Difficulty) / 1000.0) * 1000;
        string[] tags = [.. song.Categories, song.Genre, .. song.Moods, song.Composer];
        return new CatalogueEntry(
            $"{song.Id}", song.Title, song.Composer, song.Genre, (int)song.Tempo, Math.Round(score.End, 1),
            song.Difficulty.ToString().ToUpperInvariant(), Rate(rows, score.End), song.Difficulty == SongTool.Difficulty.Easy,
            song.Colors, song.Categories, [.. tags.Select(tag => tag.ToLowerInvariant()).Distinct()], rows.Length, maxScore,
            [maxScore / 5, maxScore / 2, maxScore * 4 / 5], (int)stage.TileGap);
    }

    /// <summary>From 0 to 100, by the work of a second: landings, lanes crossed, decoys and moving tiles.</summary>
    static int Rate(Row[] rows, double seconds)
    {
        var lanes = rows.Zip(rows.Skip(1), (before, row) => Math.Abs(row.Lane - before.Lane)).Sum();
        var tricks = rows.Count(row => row.TileData.Any(code => code <= Tile.Decoy));
        return (int)Math.Min(100, Math.Round((6 * rows.Length + 20 * lanes + 40 * tricks) / seconds));
    }
}
