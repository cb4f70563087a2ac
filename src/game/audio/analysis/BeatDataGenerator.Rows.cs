using Lyr;
using Quillon;

public sealed partial class BeatDataGenerator
{
    const float Normal = 1, Wide = -1, Decoy = -2, Moving = -3;
    const int MovingTileSpeed = 10;

    /// <summary>The ball needs more beats than this to get to the first row.</summary>
    const float LeadIn = 0.6f;

    /// <summary>So many beats at the start are placed freely, however close they lie.</summary>
    const int FreeBeats = 6;

    /// <summary>The share of the song over which the track widens.</summary>
    const float Widening = 0.75f;

    const int FirstWideRow = 20, WideRows = 4;

    /// <summary>Builds the document of the beats that were accepted.</summary>
    public TilePattern CreateSampleData()
    {
        var rows = LayRows();
        if (rows.Count == 0) throw new InvalidOperationException("The clip has no beats.");
        var stage = new RowSegment
        {
            chapterName = pattern.FirstStage?.chapterName,
            scoreMultiplier = pattern.FirstStage?.scoreMultiplier ?? 1,
            tempo = bpm,
            tileGap = Math.Max(1, pattern.FirstStage?.tileGap ?? 1),
            patterns = rows,
        };
        var document = new TilePattern
        {
            app = TrackDocument.Mark,
            dafaultTemp = bpm,
            startPosition = pattern.startPosition,
            rowPatterns = [stage],
        };

        WidenSome(rows);
        int decoys = ShareOfBeats(Constants.decoyTilesPercentage);
        Log.Print($"Moving Decotile Count {decoys}", LogFilter.Data);
        foreach (var row in DrawRows(document, decoys - 1)) row.tileData[row.offset > 0 ? 0 : 2] = Decoy;

        int moving = ShareOfBeats(Constants.movingTilesPercentage);
        Log.Print($"Moving Count {moving}", LogFilter.Data);
        foreach (var row in DrawRows(document, moving)) (row.tileData[1], row.additionalData[0]) = (Moving, MovingTileSpeed);

        Constants.isFirstTileOrRewind = true;
        return document;
    }

    /// <summary>The indices of the rows that hold nothing but a normal tile in the middle.</summary>
    public static List<int> GetListOfSingleTile(TilePattern document) => [.. (document.FirstStage?.patterns ?? []).Index()
        .Where(row => row.Item.tileData is [0, Normal, 0]).Select(row => row.Index)];

    List<PatternData> LayRows()
    {
        List<PatternData> rows = [];
        float anchor = 0;
        for (int k = 0; k < beatpositions.Count; k++)
        {
            float beat = beatpositions[k];
            if (beat <= LeadIn) continue;
            float limit = Maths.Lerp(Constants.TILE_OFFSET_MIN, Constants.TILE_OFFSET_MAX, beat / (Widening * beatpositions[^1]));
            bool isClose = k >= FreeBeats && beat - beatpositions[k - 1] <= Constants.MINIMUM_BEAT_LENGTH_FOR_CLOSE_TILES;
            if (!isClose) anchor = Dice.Range(-limit, limit);
            float offset = isClose ? anchor + Dice.Range(-Constants.NEAR_TILE_OFFSET, Constants.NEAR_TILE_OFFSET) : anchor;
            rows.Add(new PatternData { beatNo = beat, tileData = [0, Normal, 0], additionalData = [0, 0, 0], offset = offset });
        }
        return rows;
    }

    static void WidenSome(List<PatternData> rows)
    {
        int apart = (rows.Count - FirstWideRow) / WideRows;
        for (int i = 0; i < WideRows; i++)
        {
            var row = rows[Math.Clamp(FirstWideRow + i * apart, 0, rows.Count - 1)];
            (row.tileData[1], row.offset) = (Wide, 0);
        }
    }

    int ShareOfBeats(int percent) => (int)((long)audioClipLength * (int)bpm * percent / (SECONDS_PER_MINUTE * 100));

    /// <summary>Draws among the plain rows behind the opening; a row can be drawn more than once.</summary>
    static IEnumerable<PatternData> DrawRows(TilePattern document, int draws)
    {
        var candidates = GetListOfSingleTile(document).FindAll(index => index > Constants.MinIndexForMovingTile);
        for (int i = 0; i < draws && candidates.Count > 0; i++) yield return document.FirstStage!.patterns[Dice.Pick(candidates)];
    }
}
