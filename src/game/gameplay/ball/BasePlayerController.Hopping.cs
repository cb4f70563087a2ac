using Lyr;
using Lyr.GameEvents;
using Quillon.AppEvents;

namespace Quillon;

// A hop is measured in the way that the track has come, not in seconds: so it stands still when the track does, and
// ends on its tile whatever the frames' lengths and however the speed changes meanwhile.
public sealed partial class BasePlayerController
{
    /// <summary>The ball stays on a long tile for so many times the way to its end edge.</summary>
    public const float longTileDurationOffset = 1.24f;

    /// <summary>Less than any rewind takes.</summary>
    const float RiseSeconds = 0.4f;

    /// <summary>How high the ball bounces on the spot while no row is in sight.</summary>
    const float IdleLift = 0.2f;

    /// <summary>Units a second by which a seam between two motions closes.</summary>
    const float SeamRate = 0.8f;

    readonly List<BeatView> targetTilesOnRow = [];
    readonly List<Collider> collisionResults = [];

    /// <summary>The long tile that the ball is rolling along.</summary>
    LongBeatView? View;

    /// <summary>The fall off the track.</summary>
    Tween? playerTween;

    Hop hop;
    float targetTileDistance;

    /// <summary>Beats that the ball has bounced on the spot since its last landing.</summary>
    float idleBeats;

    /// <summary>What the ball's height still differs from that of a motion that has just begun.</summary>
    float seam;

    /// <summary>How far the track has yet to come until the hop, or the ride on a long tile, is over.</summary>
    float wayLeft;

    public bool OnAir { get; private set; }

    /// <summary>From a miss until the rewind has put the ball back.</summary>
    public bool isHopFailed { get; private set; }

    /// <summary>From a miss until the rewind begins.</summary>
    public bool IsFalling => isHopFailed && !isRewinding;

    /// <summary>The tiles of the row that it hops to, or has just missed.</summary>
    public IReadOnlyList<BeatView> Row => targetTilesOnRow;

    public bool IsReadyToHop => !OnAir && !isHopFailed && View is null;

    /// <summary>The beat of the row that the ball last set out for.</summary>
    public float targetBeatNo => targetTilesOnRow is [var tile, ..] ? tile.beatNo : 0;

    float Height { get => Node.LocalPosition.Y; set => Node.LocalPosition = Node.LocalPosition with { Y = value }; }

    /// <summary>Forgets the row that the ball was heading for: its tiles are about to go.</summary>
    public void DropTarget()
    {
        targetTilesOnRow.Clear();
        (OnAir, View, currentView) = (false, null, null);
    }

    protected override void OnLateStep()
    {
        if (!isActive || isRewinding || isTrackPaused || isHopFailed || gm.gameMode != GameModes.Playing) return;
        float way = trackManager.trackSpeed;
        if (way <= 0 || Time.Delta <= 0) return;

        wayLeft -= way;
        if (View is not null) Ride();
        else if (OnAir) Fly(way);
        if (!IsReadyToHop || isGameCompleted) return;
        ChooseNextRow(way / Time.Delta);
        if (IsReadyToHop) BounceOnTheSpot(way);
    }

    void BounceOnTheSpot(float way)
    {
        idleBeats += way / trackManager.tileSize.Z;
        float done = idleBeats % 1;
        MoveTo(playerConfiguration.heightOffset + 4 * done * (1 - done) * IdleLift);
    }

    void MoveTo(float height)
    {
        seam = Maths.MoveTowards(seam, 0, SeamRate * Time.Delta);
        Height = height + seam;
    }

    void ChooseNextRow(float speed)
    {
        if (currentView is { isLastTileInStage: true })
        {
            Utils.EventAsync(new GameCompletedEvent(true));
            return;
        }

        var tiles = trackManager.GetAllActiveTiles();
        BeatView? target = null;
        for (int i = 0; i < tiles.Count; i++)
            if (IsCandidate(tiles[i]) && (target is null || tiles[i].beatNo < target.beatNo)) target = tiles[i];
        if (target is null) return;

        targetTilesOnRow.Clear();
        for (int i = 0; i < tiles.Count; i++)
            if (tiles[i].tileCollider.Enabled = tiles[i].beatNo == target.beatNo) targetTilesOnRow.Add(tiles[i]);

        wayLeft = targetTileDistance = DistanceTo(target);
        float ceiling = Math.Max(Constants.minHeightClampVal, Math.Min(wayLeft / ballHopHeightVal, Constants.maxHeightClampVal));
        hop = Hop.Plan(wayLeft / speed, wayLeft / trackManager.tileSize.Z, ceiling, playerConfiguration);
        (OnAir, currentView, seam) = (true, null, Height - playerConfiguration.heightOffset);
    }

    float DistanceTo(BeatView tile) => tile.Node.Position.Z + playerConfiguration.landTolerance;

    // A row of nothing but decoys is hopped over: aimed at, it would be a miss that no continue gets past.
    bool IsCandidate(BeatView tile) =>
        tile is { IsTileReady: true, isPressed: false, IsRowPlayed: false } and not DecoyBeatView && DistanceTo(tile) > 0;

    void Fly(float way)
    {
        // It lands in the last frame before the beat: that one is on the screen at the beat, and its sound can still be in time.
        if (wayLeft > way)
        {
            MoveTo(hop.HeightAt(1 - wayLeft / targetTileDistance));
            return;
        }
        Height = playerConfiguration.heightOffset;
        Land();
        StopRebound();
    }

    void Ride()
    {
        // After a long frame the ball can be there well before the tile.
        Feel(HitPosition with { Z = Math.Max(0, View!.Node.Position.Z) });
        if (wayLeft > 0 && collisionResults.Contains(View.tileCollider)) return;

        ShowTrail(onGround: false);
        if (wayLeft > 0)
        {
            View.isPressed = View.IsTileTapped = View.IsRowPlayed = false;
            View.EnableHighlight(true);
            Fail();
        }
        else if (!Constants.IsLongTileThumbCompleted)
        {
            // Who can ride a long tile needs no card about them.
            Constants.IsLongTileThumbCompleted = true;
        }
        View = null;
    }

    void Land()
    {
        (OnAir, idleBeats, seam) = (false, 0, 0);
        if (TouchedTile() is not { } tile)
        {
            foreach (var missed in targetTilesOnRow)
                if (missed is DecoyBeatView decoy && collisionResults.Contains(decoy.tileCollider)) Shatter(decoy);
            Fail();
            return;
        }

        foreach (var neighbour in targetTilesOnRow)
        {
            neighbour.IsRowPlayed = true;
            (neighbour as DecoyBeatView)?.DropAway(-5, 0.7f);
        }
        if (tile.beatNo <= 0) tile.IsTileTapped = true;
        else HighlightStripHandler.OnTileProcessed?.Invoke();
        gm.inputHandler.OnTileTapEvent?.Invoke(0, tile);
        playerParticleEffect?.Active = tile.timing == TimingType.Perfect_plus || isGameCompleted;

        if (tile is not LongBeatView longTile) return;
        View = longTile;
        wayLeft = Math.Max(0, longTile.endEdge.Position.Z * longTileDurationOffset);
        ShowTrail(onGround: true);
        if (tile.isLastTileInStage) ballSenstivity = 0;
    }

    /// <summary>The nearest tile of the row that the ball's foot touches and that carries it.</summary>
    BeatView? TouchedTile()
    {
        if (targetTilesOnRow.Count == 0) return null;

        // Felt for at the row's depth: a long frame carries the row past the ball, and that is not the player's fault.
        var foot = HitPosition with { Z = targetTilesOnRow[0].Node.Position.Z };
        Feel(foot);

        BeatView? touched = null;
        foreach (var tile in targetTilesOnRow)
        {
            if (tile is DecoyBeatView || !collisionResults.Contains(tile.tileCollider)) continue;
            if (touched is null || Math.Abs(tile.centreLine_Xpos - foot.X) < Math.Abs(touched.centreLine_Xpos - foot.X))
                touched = tile;
        }
        return touched;
    }

    /// <summary>
    /// Finds the tiles under the foot. A ride asks the same as a landing, so nobody lands where the tile does not carry.
    /// </summary>
    void Feel(Vector3 foot) =>
        Physics.OverlapSphere(foot, playerConfiguration.collisionRadius, Layers.Mask(Constants.tileLayer), collisionResults);

    void RiseAgain()
    {
        PointOutMissedRow();
        playerTween?.Kill();
        playerTween = Node.MoveLocalTo(Axis.Y, playerConfiguration.heightOffset, RiseSeconds).Eased(Ease.OutQuad);
    }

    void PointOutMissedRow()
    {
        var missed = targetTilesOnRow.FindAll(tile => tile is not DecoyBeatView && !tile.IsRowPlayed);
        if (missed is [var one, var other, ..]) HighlightStripHandler.MissedTilesStripIndex?.Invoke(one, other);
        if (missed is [var first, ..]) HighlightStripHandler.OnMissedTileInfo?.Invoke(first, missed.Count > 1);
    }

    void Shatter(DecoyBeatView decoy)
    {
        gm.vFXController.OrNull()?.EnableEventFX(VFXGameEventType.decoyTileEffect, true, decoy.Node);
        decoy.DropAway(0, 0.3f);
    }

    void Fail()
    {
        isHopFailed = true;
        flyingTrailereffect?.Active = false;
        playerParticleEffect?.Active = false;
        playerTween = Node.MoveLocalTo(Axis.Y, playerConfiguration.failDepth, playerConfiguration.timeToLand / 10)
            .Eased(Ease.InQuad).OnComplete(Miss);
    }

    void Miss()
    {
        if (gm.gameMode == GameModes.Completed) return;
        if (gm.inputHandler.ForgiveFall())
        {
            gm.trackPlayer.Rewind();
            return;
        }
        Utils.EventAsync(new BallMissMPFEvent());
        Constants.enableUserInput = false;
        gm.gameMode = GameModes.Suspended;
        Utils.EventAsync(new UIScreenEvent((int)GameScreenType.TileMissOutPanel));
        InputHandler.OnTileMissout?.Invoke(SwipeDirection.Idle, false);
    }
}
