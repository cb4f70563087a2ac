using System.Runtime.InteropServices;

namespace Quillon;

public sealed partial class TrackManager
{
    /// <summary>The depth behind the ball at which a passed tile is taken back, for each unit of speed plus one.</summary>
    const float minPositionToReset = -4;

    /// <summary>A tile nearer than this can be reached by a rewind.</summary>
    const float zOffScreenPoint = 2.5f;

    /// <summary>The run's time in seconds, written by the clock.</summary>
    public double timer;

    /// <summary>How far the track has moved in this frame; negative while it rewinds.</summary>
    public float trackSpeed;

    /// <summary>How fast the effect of a swipe plays; each swipe adds to it.</summary>
    public static float swipeFX_ArrowSpeed;

    /// <summary>The number that the first row shows; none in the first round.</summary>
    public int roundno = -1;

    double travelled;

    /// <summary>The tiles on the track. The list changes when one is taken back.</summary>
    public IReadOnlyList<BeatView> GetAllActiveTiles() => tileFactory.usedTileList;

    public bool RewindAllowed() => tileFactory.usedTileList.Exists(tile => tile.Node.Position.Z < zOffScreenPoint);

    protected override void OnLateStep()
    {
        if (!isInitialized) return;
        double before = travelled;
        MoveTrack(timer);
        trackSpeed = (float)(travelled - before);
        swipeFX_ArrowSpeed = 0.02f * (float)travelled;
        ArrangeTileByRowSegment(currentRowSegment!);
    }

    /// <summary>Puts the track where it stands at a time, without counting the way as this frame's motion.</summary>
    public void MoveTrack(double time)
    {
        timer = time;
        travelled = time / 60 * GetCurrentTempo() * tileSize.Z;
        Node.Position = -Node.Forward * (float)travelled;
    }

    /// <summary>Takes back one tile that has passed.</summary>
    public void CheckForMissedTile()
    {
        float limit = (gm.trackPlayer.trackSpeed + 1) * minPositionToReset;
        foreach (var tile in tileFactory.usedTileList)
        {
            if (tile.Node.Position.Z + tile.TileBounds.Size.Z >= limit) continue;
            tile.OnInputProcessed();
            return;
        }
    }

    /// <summary>Takes back every tile that meets the condition.</summary>
    public void ReleaseTiles(Predicate<BeatView> which)
    {
        var tiles = tileFactory.usedTileList;
        for (int i = tiles.Count - 1; i >= 0; i--)
            if (which(tiles[i])) tiles[i].OnInputProcessed();
    }

    /// <summary>A plain tile that belongs to no row, for the ball to start from.</summary>
    public BeatView? CreateTile(long id, Vector3 position)
    {
        if (tileFactory.GetAvailableTile(1, id) is not { } tile) return null;
        tile.parentTranform = Node;
        tile.ApplyPattern(1, null, 1, SwipeDirection.Idle, isLastTile: false);
        tile.Node.Position = position;
        return tile;
    }

    /// <summary>Lays the rows out again for an endless round. Gems, stars and stage markers come only once in a run.</summary>
    public void RestartTrack()
    {
        currentStage = 0;
        player.OrNull()?.DropTarget();
        ReleaseTiles(_ => true);

        var rows = currentRowSegment!.patterns;
        rows.Clear();
        foreach (var (row, codes) in writtenRows)
        {
            codes.CopyTo(CollectionsMarshal.AsSpan(row.tileData));
            row.collectablesData.Clear();
            rows.Add(row);
        }
    }

    void OnProcessedView(BeatView tile)
    {
        tileFactory.MarkAsAvailable(tile);
        gm.inputHandler.OrNull()?.OnTileProcessed(tile);
    }
}
