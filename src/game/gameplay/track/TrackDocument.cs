using Lyr;

namespace Quillon;

/// <summary>Decides which track a song is played with: its own, one made from its sound, or the built-in one.</summary>
public static class TrackDocument
{
    /// <summary>What the origin mark of a document must contain.</summary>
    public const string Mark = "Ostravi";

    const string DefaultPath = "uiprefabs/ToolTips/Roots_Hop_V02";

    /// <summary>For a track that replaces a document of another origin, or one without usable rows.</summary>
    const float ReplacementTempo = 120;

    // Beyond these a document is damaged: the grid has a slot for every beat.
    const float SlowestTempo = 20, FastestTempo = 1000, LastBeat = 20000;

    /// <summary>Whether the track will have to be made from the sound, which takes a second of listening.</summary>
    public static bool IsMissing(string? text) => text?.Contains(Mark, StringComparison.Ordinal) != true;

    /// <summary>None only if the built-in track is damaged too. An empty text is a song without a document.</summary>
    public static TilePattern? Choose(string? text, AudioClip? clip, SongDetails? song)
    {
        try
        {
            var generator = new BeatDataGenerator();
            if (string.IsNullOrWhiteSpace(text))
                return generator.FallBackBeatGeneration(clip, new TilePattern(), song, BPMCalc.AnalyzeBpm(clip));

            if (!Json.TryRead(text, out TilePattern? document))
                throw new InvalidOperationException("The text is no track document.");
            if (document.FirstStage is null) throw new InvalidOperationException("The document has no stage.");

            float length = clip.OrNull()?.Length ?? float.PositiveInfinity;
            if (!(Math.Abs(document.startPosition) < length)) document.startPosition = 0;
            if (IsPlayable(document)) return Completed(document, length);
            return generator.FallBackBeatGeneration(clip, document, song, ReplacementTempo);
        }
        catch (InvalidOperationException error)
        {
            Log.Warning($"Unable to generate JSON: {error.Message}");
            string? builtInText = Content.Load<string>(DefaultPath);
            return Json.TryRead(builtInText, out TilePattern? builtIn) && IsPlayable(builtIn) ? builtIn : null;
        }
    }

    static bool IsPlayable(TilePattern document) =>
        document.app?.Contains(Mark, StringComparison.Ordinal) == true
        && document.FirstStage is { tempo: >= SlowestTempo and <= FastestTempo, patterns: { } rows }
        && rows.TrueForAll(IsWhole)
        && rows.Exists(row => row.tileData.Exists(code => code > 0))
        && rows.Zip(rows.Skip(1)).All(pair => pair.First.beatNo <= pair.Second.beatNo);

    static bool IsWhole(PatternData? row) => row is { beatNo: >= 0 and <= LastBeat, tileData.Count: 3 }
        && float.IsFinite(row.offset) && row.tileData.TrueForAll(float.IsFinite);

    static TilePattern Completed(TilePattern document, float songLength)
    {
        var (tempo, rows) = (document.FirstStage!.tempo, document.FirstStage.patterns);

        // The sound of a damaged file breaks off, and nobody can play on in silence.
        int lastHeard = rows.FindLastIndex(row =>
            row.beatNo / tempo * 60 + document.startPosition < songLength && row.tileData.Exists(code => code > 0));
        if (lastHeard >= 0) rows.RemoveRange(lastHeard + 1, rows.Count - lastHeard - 1);

        // A list that was written as null reads as an empty one.
        foreach (var row in rows)
        {
            row.additionalData ??= [];
            row.collectablesData ??= [];
        }
        return document;
    }
}
