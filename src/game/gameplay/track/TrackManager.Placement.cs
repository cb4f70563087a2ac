namespace Quillon;

public sealed partial class TrackManager
{
    /// <summary>Codes above this are never placed.</summary>
    const float HighestCode = 20;

    readonly HashSet<int> PercentageShown = [];

    /// <summary>Gems whose own tile was marked. They lie on the next that can carry one.</summary>
    int waitingGems;

    bool isLastTile;
    float lastBeatTile;

    public int StarShown { get; private set; }

    /// <summary>How much of the track lies before one of its rows, in per cent. The last row completes it.</summary>
    float PercentageBefore(int row) => row < patternCount - 1 ? 100f * row / patternCount : 100;

    public static long GetBeatViewID(int strip, float beat) => (long)Math.Round(beat * 100000.0) + strip * 100;

    /// <summary>Places at most one row of those within sight.</summary>
    void ArrangeTileByRowSegment(RowSegment stage)
    {
        float beat = (float)(stage.tempo * timer / 60);
        float fromBeats = beat > beatsAfterPerfect ? beat - beatsAfterPerfect : Math.Max(beat, 0);
        float toBeats = fromBeats + distance / tileSize.Z;

        for (int i = 0; i < stage.patterns.Count; i++)
        {
            var row = stage.patterns[i];
            if (row.beatNo > toBeats) return;

            // Beat 0 has no place on the grid.
            if (row.beatNo < fromBeats || row.beatNo <= 0 || !row.tileData.Exists(IsPlaced)) continue;
            if (PlaceRow(row)) stage.patterns.RemoveAt(i);
            return;
        }

        // A short track lies there whole before the start, and the start tiles take no press while the button is hidden.
        if (!isLastTile || Constants.endlessTrackMode || !gm.trackPlayer.isGameBegin) return;
        GameHUDScreen.Instance.OrNull()?.pauseButton?.Node.Active = false;
        Constants.isLastTileToPause = true;
    }

    static bool IsPlaced(float code) => code is not 0 and <= HighestCode;

    /// <summary>False when a pool has run dry: the row waits, and its tiles that stand already are not placed again.</summary>
    bool PlaceRow(PatternData row)
    {
        row.offset = Math.Clamp(row.offset, row.tileData[0] != 0 ? 0 : -1, row.tileData[2] != 0 ? 0 : 1);
        for (int strip = 0; strip < row.tileData.Count; strip++)
        {
            float code = row.tileData[strip];
            long id = GetBeatViewID(strip, row.beatNo);
            if (!IsPlaced(code) || tileFactory.IsTileAlreadyAssigned(code, id)) continue;
            if (tileFactory.GetAvailableTile(code, id) is not { } tile) return false;
            PlaceTile(tile, row, strip);
        }
        return true;
    }

    void PlaceTile(BeatView tile, PatternData row, int strip)
    {
        float length = row.tileData[strip];
        isLastTile = row.beatNo == lastRowBeat && row.beatNo != lastBeatTile;
        if (tile is not DecoyBeatView)
        {
            Mark(tile, row);
            if (isLastTile) lastBeatTile = row.beatNo;
            if (isLastTile && Constants.IsTutorialCompleted) length = Math.Max(length, 1);
        }
        if (strip < row.collectablesData.Count && row.collectablesData[strip] != CollectablesGenerator.None) waitingGems++;
        if (waitingGems > 0 && TryPutGemOn(tile, strip)) waitingGems--;

        var place = TileFactory.GetTypeByLength(length) == TileType.NormalMovingTile
            ? grid.GetPosition(row.beatNo, strip, MovingStart(tile, row, strip), applyOffset: false)
            : grid.GetPosition(row.beatNo, strip, row.offset, applyOffset: true);
        tile.parentTranform = Node;
        tile.ApplyPattern(strip, row, length, SwipeDirection.Idle, isLastTile);
        tile.SpawnTranistion(place, Node.ToLocal(new Vector3(0, 0, tileSpawnPos)));
    }

    /// <summary>Gives a tile its stars, its stage marker or the round's number.</summary>
    void Mark(BeatView tile, PatternData row)
    {
        float percentage = PercentageBefore(patternCount - currentRowSegment!.patterns.Count);
        bool starIsDue = StarShown < _starscores.Count && percentage >= _starscores[StarShown];
        if (starIsDue) StarShown++;

        if (starIsDue && Constants.IsTutorialCompleted) tile.SetStar(StarShown);
        else if (TakeMarker(percentage) is { } marker) tile.SetPercentage(marker);

        if (row.beatNo == firstbeatno && roundno >= 0) tile.ShowRoundNo($"ROUND {roundno}");
        if (!isLastTile) return;
        if (Constants.IsTutorialCompleted) tile.SetStar(3);
        else tile.SetPercentage(100);
    }

    int? TakeMarker(float percentage)
    {
        foreach (int marker in showPercentageAt)
            if (percentage >= marker && PercentageShown.Add(marker)) return marker;
        return null;
    }

    bool TryPutGemOn(BeatView tile, int strip)
    {
        if (tile is not SingleBeatView { IsMarked: false } || !Constants.IsTutorialCompleted) return false;
        if (tileFactory.GetCollectableView() is not { } gem) return false;
        int worth = gm.inputHandler.GetMultiplierByStage(CollectablesGenerator.Gems, currentStage);
        var icon = collecatablesGenerator.GetCollectionIconByNameAndMultiplier(CollectablesGenerator.Gems, worth);
        gem.MarkAsVisible(tile, CollectablesGenerator.Gems, icon, strip);
        return true;
    }

    /// <summary>The sideways offset at which a moving tile starts: the point that its swing would have reached by now.</summary>
    float MovingStart(BeatView tile, PatternData row, int strip)
    {
        float width = grid.totalLength, swing = 2 * width;
        float depth = Node.ToWorld(grid.GetPosition(row.beatNo, strip, 0, applyOffset: false)).Z;
        float secondsAway = depth / (tileSize.Z * GetCurrentTempo() / 60);
        float way = secondsAway * Time.FixedStep * row.GetAdditionalData(Constants.TILE_SPEED_IDX);
        float swings = (way - (width - Math.Abs(row.offset))) / swing;

        int whole = (int)MathF.Floor(swings);
        int direction = int.IsOddInteger(whole) ? 1 : -1;
        tile.SetInitMoveDirection(direction);
        return Maths.Lerp(width * direction, -width * direction, (swings - whole) / swing);
    }
}
