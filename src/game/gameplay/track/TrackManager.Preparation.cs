using System.Collections;
using Lyr;
using Quillon.AppEvents;

namespace Quillon;

public sealed partial class TrackManager
{
    /// <summary>Beats of grid after the last row.</summary>
    const int gameOverBeats = 10;

    /// <summary>Beats that a row stays placeable after its time, and that the track runs on after its last tile.</summary>
    const int beatsAfterPerfect = 2;

    /// <summary>A song's tile gap is given in fiftieths of a unit.</summary>
    const float GapsPerUnit = 50;

    readonly CollectablesGenerator collecatablesGenerator = new();

    public RowSegment? currentRowSegment;
    public float songStartPos;
    public float initialTileSize = 1;

    /// <summary>The run's time at which the track is over, in seconds.</summary>
    public float tileEndTime;

    /// <summary>When the ball comes to each tile with a star, in seconds of the run's time.</summary>
    public float[] starTimes = [];

    public float firstSingleTileTime = float.MaxValue, firstDoubleTileTime = float.MaxValue;
    public float firstLongTileTime = float.MaxValue, firstSwipeTileTime = float.MaxValue;
    public bool hasLongTile, hasDoubleTap;

    /// <summary>The rows with their codes as written. Playing uses both up, so each endless round starts from here.</summary>
    List<(PatternData Row, float[] Codes)> writtenRows = [];

    float tileGapFactor = 1;
    float firstbeatno;
    float? lastRowBeat;
    int patternCount;
    int gridMaxLength;

    public MusicGrid grid { get; } = new();

    /// <summary>Beats a minute.</summary>
    public float GetCurrentTempo() => currentRowSegment?.tempo ?? 100;

    /// <summary>Chooses the document to play and starts preparing it; false if there is none.</summary>
    public bool LoadTrack(string? text)
    {
        isInitialized = false;
        var pattern = TrackDocument.Choose(text, gm.audioController.GetAudioClip(), songDetails);
        if (pattern is not { FirstStage.patterns.Count: > 0 })
        {
            Log.Error("Unable to load the track. JSON FOrmat is Improper");
            return false;
        }
        if (string.IsNullOrEmpty(text) && OwnSongs.IsOwn(songDetails?.songId)) OwnSongs.KeepTrack(songDetails!.songId!, pattern);
        writtenRows = pattern.FirstStage.patterns.ConvertAll(row => (row, row.tileData.ToArray()));
        songStartPos = pattern.startPosition;
        Run(LoadTrackOverload(pattern));
        return true;
    }

    /// <summary>Sets an endless round's factor on the tile gap.</summary>
    public void GetTileGapFactor(float factor)
    {
        tileGapFactor = factor > 0 ? factor : 1;
        if (currentRowSegment is not null) GenerateTrckForAllStages();
    }

    IEnumerator LoadTrackOverload(TilePattern pattern)
    {
        // Gems, ranges and scores come with the answer to the opening report; before it they are the previous song's.
        yield return Wait.Until(() => APIManager.instance.GetUpdateScoreResponseStatus);
        if (Constants.IsTutorialCompleted) collecatablesGenerator.Generate(pattern.rowPatterns, songStartPos);

        Measure(pattern.FirstStage!);
        GenerateTrckForAllStages();
        gm.trackPlayer.TakeScoringSetUp();
        gm.inputHandler.PrepareScoring(CalculateCostPerTile());
        gm.trackPlayer.OnLevelChanged?.Invoke(currentStage);
        isInitialized = true;
        Utils.EventSync(new OnTrackInitialised());
    }

    /// <summary>Makes the stage the current one and reads off it all that the run must know beforehand.</summary>
    internal void Measure(RowSegment stage)
    {
        var rows = stage.patterns;
        var (first, last) = (rows[0], rows[^1]);
        rows.RemoveAll(row => row != first && row != last && !HoldsTile(row) && row.collectablesData.Count == 0);

        currentRowSegment = stage;
        patternCount = rows.Count;
        firstbeatno = first.beatNo;
        lastRowBeat = rows.FindLast(HoldsTile)?.beatNo;
        gridMaxLength = (int)MathF.Ceiling(last.beatNo) + gameOverBeats;
        hasDoubleTap = rows.Exists(row => row.tileData.Count(code => code > 0) > 1);
        hasLongTile = rows.Exists(row => row.tileData.Exists(code => code > 1.5f));

        foreach (var row in rows) NoteFirstAppearance(row);
        if (rows.FindLast(row => row.tileData.Exists(CarriesTheBall)) is not { } end) return;
        tileEndTime = TimeOf(end.beatNo + beatsAfterPerfect + Math.Max(end.tileData.Find(code => code > 0), 1) - 1);
        starTimes = [.. _starscores.Select(share => TimeOf(FirstFrom(share).beatNo))];

        PatternData FirstFrom(int percentage) => rows
            .Where((row, i) => PercentageBefore(i) >= percentage && row.tileData.Exists(CarriesTheBall)).FirstOrDefault(end);
    }

    public float TimeOf(float beat) => beat / GetCurrentTempo() * 60;

    static bool HoldsTile(PatternData row) => row.tileData.Exists(code => code != 0);

    // Also the wide and the moving kind, whose codes are negative: or the track would end before it comes to them.
    static bool CarriesTheBall(float code) => code != 0 && TileFactory.GetTypeByLength(code) != TileType.DecoyTile;

    void NoteFirstAppearance(PatternData row)
    {
        int tiles = row.tileData.Count(code => code > 0);
        if (tiles == 0) return;

        float time = TimeOf(row.beatNo), longest = row.tileData.Max();
        bool swipe = row.additionalData.Take(row.tileData.Count).Any(value => value > 0);
        if (swipe && time < firstSwipeTileTime) firstSwipeTileTime = time;
        else if (tiles > 1 && time < firstDoubleTileTime) firstDoubleTileTime = time;
        else if (longest == 1 && time < firstSingleTileTime) firstSingleTileTime = time;
        else if (longest > 1 && time < firstLongTileTime) firstLongTileTime = time;
    }

    // The skill factor is taken here, once a round: taken every frame it would move the track under tiles already placed.
    void GenerateTrckForAllStages()
    {
        float gap = songDetails?.tileGap is [var first, ..] ? first : 0;
        tileSize.Z = initialTileSize + gap * skillModifier.GetCurrentValue() * tileGapFactor / GapsPerUnit;
        Node.Position = Vector3.Zero;
        grid.Generate(Node, stripsCount, tileSize, gridMaxLength);
        MoveTrack(timer);
    }

    /// <summary>What a hit is worth, such that a flawless run with the strongest booster reaches the song's maximum.</summary>
    float CalculateCostPerTile()
    {
        if (gm.trackPlayer.scoreResponse is { streakMultiplier.Length: > 0 } answer)
        {
            answer.scoreForStars = string.Join(',', _starscores);
            Utils.EventAsync(new SetUpdateScoreEvent(answer));
        }

        var flawless = new ScoreSystem();
        flawless.Initialize(1);
        flawless.ApplyFakeBooster(Math.Max(1, (int)Constants.MaxBoosterMultiplier));
        foreach (float code in currentRowSegment!.patterns.SelectMany(row => row.tileData).Where(code => code > 0))
        {
            // As in play: the landing, and then a long tile's held part.
            flawless.Update(currentStage, 1, TimingType.Perfect_plus);
            if (code > 1) flawless.Update(currentStage, code, TimingType.Perfect_plus);
        }
        return songDetails is not null && flawless.GetScore() > 0 ? Constants.songMaxScore / flawless.GetScore() : 1;
    }
}
