using Quillon.AppEvents;

namespace Quillon;

/// <summary>The ball. It never travels along the track: it hops and is steered sideways while the tiles come to it.</summary>
[StepOrder(RunOrder.Ball)]
public sealed partial class BasePlayerController : Component
{
    const float FlyOffDepth = 100, FlyOffSeconds = 20;

    /// <summary>The part that rolls. Its first child is the plain ball, which a skin replaces.</summary>
    public Node player = null!;

    public Node? shadowObject;

    /// <summary>Shown after a perfect landing.</summary>
    public Node? playerParticleEffect;

    /// <summary>The trail on a long tile, and the one in the air.</summary>
    public Node? ballTrailParticle, flyingTrailereffect;

    public Node? ballVFX;

    /// <summary>Bobs the ball while it waits for the first touch.</summary>
    public Animator? idleAnimation;

    /// <summary>The material that is dimmed during a pause.</summary>
    public Material? PlayerMat;

    /// <summary>The tile that was hit last, until the next hop.</summary>
    public BeatView? currentView;

    [Copied]
    Node? skin;

    PlayerConfiguration playerConfiguration = null!;
    GameManager gm = null!;
    TrackManager trackManager = null!;
    Tween? sequence;
    Color originalEmission;
    bool isActive, isRewinding, isGamePaused, isGameCompleted;
    bool isFirstTimeLaunched = true;

    /// <summary>The ball waits on a tile of its own for the touch that sets the track going.</summary>
    bool isTrackPaused;

    public Vector3 HitPosition => Node.Position - Vector3.UnitY * playerConfiguration.heightOffset;

    public bool CanRoll => !isRewinding && !isTrackPaused && !IsReadyToHop;

    /// <summary>The kind of ball that it looks like.</summary>
    public BallDesign Design => skin.OrNull()?.Get<BallPrefabs>()?.Design ?? BallDesign.Of(null);

    /// <summary>Puts a skin on, in place of the one before.</summary>
    public void Wear(Template look)
    {
        player.Child(0).Active = false;
        skin.OrNull()?.Destroy();
        skin = look.Make(player);
        Node.Get<BallWake>()?.Follow(Design);
    }

    /// <summary>The squash of a landing.</summary>
    public void OnBounch()
    {
        sequence ??= Tween.Sequence(Node).Then(Node.ScaleTo(new Vector3(1.1f, 0.95f, 1), 0.1f)).Then(Node.ScaleTo(1, 0.1f));
        sequence.Restart();
    }

    protected override void OnEnabled()
    {
        Constants.enableUserInput = false;
        playerConfiguration = RunAssets.Load<PlayerConfiguration>(PlayerConfiguration.Path) ?? new PlayerConfiguration();
        originalEmission = PlayerMat?.Emission ?? default;
        playerConfiguration.lateralMoveSpeed = Constants.lateralMoveSpeedVal;
        ballSenstivity = Constants.SensitivityVal;
        SensitivityAction = setSensitivity;
        ballVFX?.Active = true;
        Height = playerConfiguration.heightOffset;
        SetIdle(true);
        Listen(on: true);
    }

    protected override void OnStart()
    {
        Utils.EventAsync(new StartCamTransitionEvent(this));
        MeasureScreen();
    }

    protected override void OnStep()
    {
        if (currentView is { isLastTileInStage: true }) ballVFX?.Active = false;

        // A ball that waits must stay on its tile, or the touch that sets it going would make it fall.
        if (!isActive || !Constants.enableUserInput || isTrackPaused || isRewinding) return;
        Steer();
        if (CanRoll && gm.trackPlayer.CurrentState == MusicState.PLAY) Roll();
    }

    protected override void OnDisabled()
    {
        ballVFX?.Active = false;
        Listen(on: false);
        Constants.enableUserInput = Constants.isGamePaused = false;
        SensitivityAction = null;
    }

    void Listen(bool on)
    {
        Utils.EM.Listen<OnTrackInitialised>(OnTrackInitialised, on);
        Utils.EM.Listen<OnTrackResumed>(OnTrackResumed, on);
        Utils.EM.Listen<GamePausedEvent>(OnGamePaused, on);
        Utils.EM.Listen<GameResumeEvent>(OnGameResumed, on);
        Utils.EM.Listen<OnRewindEvent>(OnRewind, on);
        Utils.EM.Listen<GameCompletedEvent>(OnGameCompleted, on);
    }

    void OnTrackInitialised(OnTrackInitialised message)
    {
        isActive = true;
        gm = GameManager.Instance!;
        trackManager = gm.trackPlayer.trackManager;
        if (gm.gameMode == GameModes.Loading) gm.gameMode = GameModes.Playing;
        TakeSafePosition();
    }

    void OnTrackResumed(OnTrackResumed message)
    {
        if (gm.trackPlayer.CurrentState != MusicState.PAUSE_ALLOW_INPUT) return;
        SetIdle(false);
        if (isFirstTimeLaunched) Utils.EventAsync(new FirstimeLAunchedEvent());
        isFirstTimeLaunched = false;
        SetPaused(false);
        if (!isTrackPaused) return;
        isTrackPaused = false;
        Land();
    }

    // The clock alone says when play goes on: the end of a pause's cause, such as focus coming back, changes nothing.
    void OnGamePaused(GamePausedEvent message)
    {
        if (!message.isPaused || gm is not { TakesPause: true }) return;
        SetPaused(true);
        PlayerMat?.Emission = originalEmission.Scaled(0.5f);
    }

    void OnGameResumed(GameResumeEvent message) => PlayerMat?.Emission = originalEmission;

    void OnRewind(OnRewindEvent message)
    {
        // A rewind with no tile in reach is announced as none, but the ball must come back from it all the same.
        if (message.isRewinding || (!isRewinding && gm?.trackPlayer.CurrentState == MusicState.REWIND))
        {
            isRewinding = true;
            if (isHopFailed) RiseAgain();
            return;
        }
        if (!isRewinding) return;
        isRewinding = false;
        TakeSafePosition();
    }

    void OnGameCompleted(GameCompletedEvent message)
    {
        isGameCompleted = message.isGameCompleted;
        isActive = false;
        Fog.IsOn = false;
        playerParticleEffect?.Active = true;
        ShowTrail(onGround: false);
        Utils.EventAsync(new StageCompletedEvent());
        Node.MoveLocalTo(Node.LocalPosition with { X = 0, Z = FlyOffDepth }, FlyOffSeconds);
    }

    void SetPaused(bool paused)
    {
        isGamePaused = paused;

        // Before the first hop there is nothing to hold, and the way to the other balls stays open.
        Constants.isGamePaused = paused && !isFirstTimeLaunched;
        Constants.enableUserInput = !paused;
    }

    void SetIdle(bool idle)
    {
        idleAnimation?.Enabled = idle;
        shadowObject?.Active = idle;
        player.LocalPosition = Vector3.Zero;
    }

    /// <summary>Puts the ball in the middle, on a fresh tile, and has the clock wait for a touch.</summary>
    void TakeSafePosition()
    {
        playerTween?.Kill();
        DropTarget();
        (isTrackPaused, isHopFailed, targetPositionX) = (true, false, 0);
        gm.trackPlayer.CurrentState = MusicState.PAUSE_ALLOW_INPUT;
        Node.Position = Vector3.UnitY * playerConfiguration.heightOffset;
        Node.LocalRotation = Quaternion.Identity;
        StopRebound();

        // What is left of rows already played would be in the way at once, on whatever strip it lies.
        trackManager.ReleaseTiles(tile => tile.Node.Position.Z < 0 || tile.IsRowPlayed);
        if (trackManager.CreateTile((long)trackManager.Node.Position.Z, Vector3.Zero) is { } safe) targetTilesOnRow.Add(safe);

        PlayerMat?.Emission = originalEmission;
        playerParticleEffect?.Active = false;
        ShowTrail(onGround: false);
        SetIdle(true);
    }

    void ShowTrail(bool onGround)
    {
        ballTrailParticle?.Active = onGround;
        flyingTrailereffect?.Active = !onGround;
    }
}
