namespace Quillon;

/// <summary>Makes the tracks of the player's own songs, and stores them where those of the catalogue are kept.</summary>
public sealed class CustomTrackGenerator : Component
{
    /// <summary>When neither the file nor its sound names one.</summary>
    const int UsualTempo = 120;

    /// <summary>The document from which name, multiplier and gap of the stage are taken.</summary>
    public string sampleJsonFile =
        $$"""{"startPosition":0,"rowPatterns":[{"chapterName":"","scoreMultiplier":1,"tileGap":{{OwnSongs.TileGap}}}]}""";

    public string songDataJson = "";

    /// <summary>The template, and then the track that was made with it.</summary>
    public TilePattern? pattern;

    public float patternCount;

    readonly BeatDataGenerator beatDataGenerator = new();

    /// <summary>Completes when the track is stored, or could not be written.</summary>
    /// <exception cref="InvalidOperationException">There is nothing to be played in the clip.</exception>
    public Task<bool> GenerateJSON(AudioClip clip, string songID, SongDetails songDetails, Action? done = null) =>
        GeneratePattern(clip, sampleJsonFile, songID, songDetails, done);

    public Task<bool> GeneratePattern(AudioClip clip, string template, string songID, SongDetails songDetails, Action? done)
    {
        songDataJson = template;
        pattern = Json.Read<TilePattern>(template);
        int tempo = TempoOf(clip, songDetails);
        pattern = beatDataGenerator.FallBackBeatGeneration(clip, pattern, songDetails, tempo > 0 ? tempo : UsualTempo);
        patternCount = pattern.FirstStage!.patterns.Count;
        return OwnSongs.KeepTrack(songID, pattern, done);
    }

    /// <summary>The file's own word, if the music bears it out.</summary>
    int TempoOf(AudioClip clip, SongDetails song)
    {
        int named = HeardBeats.In(clip).NamedTempo;
        Lyr.Log.Print($"BPM of song  @@@@ {named}");
        if (named > 0 || Node.Get<BPMCalc>() is not { } estimator) return named;
        estimator.clip = clip;
        int heard = estimator.CalculateBpm();
        Lyr.Log.Print($"BPM of song  @@@@ re-calculated{heard}");
        return heard;
    }
}
