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

    /// <summary>So many beats of a longer song count for that. Else a minute of it could be won by holding still.</summary>
    const float LongestSong = 160;

    /// <summary>How far the next row may lie after a second. A hand gets to the next lane, a third of the road, in 0.3 s.</summary>
    const float Reach = 1.1f;

    /// <summary>A ball held still gets tiles that lie so near to each other. After so many of them the track leads elsewhere.</summary>
    const float HeldStill = 0.5f;
    const int MostHeldStill = 16;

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
            startPosition = (float)start,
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
        var shares = new float?[waveform.Length];
        float anchor = 0, last = 0, widening = Widening * Math.Min(LongestSong, beatpositions.LastOrDefault());
        for (int k = 0; k < beatpositions.Count; k++)
        {
            float beat = beatpositions[k];
            if (beat <= LeadIn) continue;
            float limit = Maths.Lerp(Constants.TILE_OFFSET_MIN, Constants.TILE_OFFSET_MAX, beat / widening);

            // A part that comes again leads the same way again, unless that is no way at all.
            float drawn = Dice.Range(-1f, 1f), share = (IsHeldStill(rows) ? null : shares[OriginalOf(accepted[k])]) ?? drawn;
            shares[accepted[k]] = share;
            var (here, before) = (waveform[accepted[k]], waveform[accepted[Math.Max(0, k - 1)]]);

            // What lies between two beats stays near the first. The next beat leads on, or quick music could be won by holding still.
            bool isClose = k >= FreeBeats && !IsBeat(accepted[k])
                && here.beatNumber - before.beatNumber <= Constants.MINIMUM_BEAT_LENGTH_FOR_CLOSE_TILES;
            if (!isClose) anchor = share * limit;
            float offset = isClose ? anchor + share * Constants.NEAR_TILE_OFFSET : anchor;
            float reach = k == 0 ? limit : Reach * (here.duration - before.duration);
            last = Math.Clamp(offset, last - reach, last + reach);
            rows.Add(new PatternData { beatNo = beat, tileData = [0, Normal, 0], additionalData = [0, 0, 0], offset = last });
        }
        return rows;
    }

    static bool IsHeldStill(List<PatternData> rows)
    {
        float[] latest = [.. rows.TakeLast(MostHeldStill).Select(row => row.offset)];
        return latest.Length == MostHeldStill && latest.Max() - latest.Min() <= HeldStill;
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
