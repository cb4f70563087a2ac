using Quillon.AppEvents;

namespace Quillon;

public partial class BeatView
{
    /// <summary>Seconds that the ball must stay on a long tile to score all of it.</summary>
    public const float maxHoldTimeInSec = 0.05f;

    const float tileBounceDuration = 0.1f;
    const float tileShakePos = 0.07f;

    /// <summary>Seconds from the hit until the tile is back in its pool.</summary>
    const float allowedTimeToDisplay = 0.1f;

    /// <summary>The class of the last hit on this view, whichever row that was.</summary>
    public TimingType timing;

    /// <summary>The judge has taken this tile.</summary>
    public bool isPressed;

    public bool isHolding;
    public bool IsTileTapped;

    PlayFXAction? SfxCallback;
    Tween bounce = null!, waitAction = null!;

    /// <summary>
    /// The ball has landed here since the tile was placed, which scores once. From a long tile it can fall, and land again.
    /// </summary>
    public bool isFadeActivated { get; private set; }

    public virtual void OnBeatPressed(TimingType timingType)
    {
        isFadeActivated = IsTileTapped = true;
        timing = timingType;

        var track = gm.trackPlayer.trackManager;
        track.player.OrNull()?.currentView = this;
        track.player.OrNull()?.OnBounch();
        track.tileFactory.CreateRipples(tileType, Node.Position, Node.Rotation);
        track.tileFactory.GetAvailablePerTapFX(timing == TimingType.Perfect_plus || isLastTileInStage, Node.Position);
        TileBounceEffect();

        // The ball lands in the last frame before the beat; the sound waits for the beat itself.
        float framesEarly = track.trackSpeed > 0 ? Maths.Clamp01(Node.Position.Z / track.trackSpeed) : 0;
        var sound = timing == TimingType.Perfect_plus ? OnPerfectAudio : OnBeatAudio;
        SfxCallback?.Invoke(sound, framesEarly * Time.Delta);

        CollectMarks(track);
        EnableHighlight(false);
        CheckForCollectable();
        ApplyFX();
    }

    protected virtual void TileBounceEffect()
    {
        if (!isLongTile) bounce.Restart();
    }

    protected virtual void ApplyFX()
    {
        tileCollider.Enabled = false;
        CheckForLastTile();
        waitAction.Restart();
    }

    protected virtual void CheckForLastTile()
    {
        if (!isLastTileInStage) return;
        Utils.EventAsync(new GameCompletedEvent(true));
        gm.inputHandler.PlayRippleFX(Node.Position);
    }

    // Made once and restarted, so that a landing allocates no tweens.
    void PrepareHit()
    {
        bounce = Tween.Sequence(Node)
            .Then(Node.MoveLocalTo(Axis.Y, -tileShakePos, tileBounceDuration))
            .Then(Node.MoveLocalTo(Axis.Y, 0, tileBounceDuration).Eased(Ease.InQuad));
        waitAction = Tween.Sequence(Node).ThenWait(allowedTimeToDisplay).ThenCall(OnInputProcessed);
        Tween.KillAll(Node);
    }

    void CollectMarks(TrackManager track)
    {
        if (isStarTile)
        {
            track.totalStarCount++;
            gm.vFXController.OrNull()?.EnableEventFX(VFXGameEventType.starCollectEffect, true, Node);
            Utils.EventAsync(new OnStarCollectedSFX());
        }
        if (isStageMarker)
        {
            Utils.EventAsync(new MileStoneHitMPFEvent());
            track.AdvanceStage();
        }
        ClearMarks();
    }

    void CheckForCollectable()
    {
        if (Collectable is null) return;
        TrackManager.gemCount++;
        gm.gemsCollectedCurrentTrack++;
        Collectable.StartDoober();
    }
}
