namespace Quillon;

/// <summary>
/// The judge of a run: it turns the ball's landings into hits, and keeps score and statistics.
/// </summary>
public sealed partial class InputHandler : Component
{
    /// <summary>Two landings within so many seconds make a double tap.</summary>
    const float tileTapEventTimer = 0.5f;

    const float lastTileTapFxDuration = 0.25f;
    const float LevelCompleteFxDuration = 1;

    /// <summary>Raised at every landing with the tile, its strip and the class.</summary>
    public static Action<BeatView, int, TimingType>? TappedTileDetail;

    /// <summary>Raised when the ball has fallen.</summary>
    public static Action<SwipeDirection, bool>? OnTileMissout;

    public static Action? OnDoubleTap;

    public Node? lastTileTapEffect, particleShootFX;
    public IScoreSystem scoreSystem = new ScoreSystem();

    /// <summary>The ball raises this at every landing, with slot 0.</summary>
    public Action<int, BeatView>? OnTileTapEvent;

    public Action? OnDoubleTapEnd;

    /// <summary>The tiles landed on lately, and when each stops counting for a double tap.</summary>
    readonly List<(BeatView Tile, double Until)> activeTiles = [];

    /// <summary>The long tile that the ball is on, until its held part has been scored.</summary>
    BeatView? heldTile;

    /// <summary>Seconds that the ball has been on it.</summary>
    float holdDur;

    GameManager gm = null!;
    BeatEffectHolder? beatEffectHolder;
    Flash? lastTileFlash, levelFlash;

    /// <summary>For each kind of collectable, how much one is worth in each stage.</summary>
    readonly Dictionary<string, List<int>> stageMultipliers = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>For each stage, the share of half a tile, in per cent, within which a landing is perfect.</summary>
    List<float>? perfectRange;

    float qualityRange;
    float previousbeatNo = -1;
    int currentStage;

    public bool DoubleTap => activeTiles.Count > 1;

    static GameHUDScreen? Hud => GameHUDScreen.Instance.OrNull();

    TrackPlayer Clock => gm.trackPlayer;

    float CappedScore => Math.Min(Constants.songMaxScore, scoreSystem.GetScore());

    public void Initialize(GameManager manager)
    {
        gm = manager;
        gm.GameQuitAction += PassValuesToResultScreen;
        Clock.OnLevelChanged += SetRangeValues;
        OnTileMissout += TileMissout;
        OnTileTapEvent += OnTileTapEventCallback;
        ScoreSystem.OnTileMissed += CheckShieldEnableStatus;
        InputDetector.SubscribeInputs(OnTouchBegan, OnTouchEnd, OnTouchDrag);
        MutiplierBarController.SetScoreSystemRef?.Invoke(scoreSystem);

        beatEffectHolder = Scenes.Find<BeatEffectHolder>();
        if (lastTileTapEffect is not null) lastTileFlash = new Flash(lastTileTapEffect, lastTileTapFxDuration);
        if (particleShootFX is not null) levelFlash = new Flash(particleShootFX, LevelCompleteFxDuration);
    }

    /// <summary>Takes over the song's scoring set-up, which comes with the answer to the opening report.</summary>
    public void PrepareScoring(float perTileCost)
    {
        scoreSystem.Initialize(perTileCost);
        var answer = Clock.scoreResponse;
        if (answer is { perfectRanges: { } ranges, greatRanges: not null, goodRanges: not null, farRanges: not null })
            perfectRange = NumberList.Parse<float>(ranges);
        foreach (var kind in answer?.songCollectables ?? [])
            if (NumberList.Parse<int>(kind.stageMultiplier) is { Count: > 0 } list) stageMultipliers[kind.colletableName!] = list;
    }

    /// <summary>How much a collectable is worth in a stage; the last number holds for all later ones. −1 if it is not known.</summary>
    public int GetMultiplierByStage(string collectableName, int stage) =>
        stageMultipliers.TryGetValue(collectableName, out var list) ? list[Math.Min(stage, list.Count - 1)] : -1;

    protected override void OnStep()
    {
        if (gm is not { gameMode: GameModes.Playing }) return;

        // What was a long drag before the next wait is no swipe in it.
        if (TakesTouches) FollowHeldFingers();
        else Array.Clear(startPos);
        if (Clock.IsRunning) scoreSystem.RunBooster(Time.Delta);
        if (heldTile is not null && Clock.IsRunning) Hold(heldTile);

        int over =
            activeTiles.FindIndex(static active => Time.Now >= active.Until && !(active.Tile.isHolding && active.Tile.isPressed));
        if (over < 0) return;
        activeTiles.RemoveAt(over);
        if (!DoubleTap) OnDoubleTapEnd?.Invoke();
    }

    // In the frame in which the wait begins, so that no hint flashes up for whoever need not wait.
    protected override void OnLateStep()
    {
        if (gm is not null && TakesTouches) TakeHeldFingers();
    }

    protected override void OnDisabled()
    {
        if (gm is null) return;
        gm.GameQuitAction -= PassValuesToResultScreen;
        Clock.OnLevelChanged -= SetRangeValues;
        OnTileMissout -= TileMissout;
        OnTileTapEvent -= OnTileTapEventCallback;
        ScoreSystem.OnTileMissed -= CheckShieldEnableStatus;
    }

    /// <summary>Told when the track takes a tile back.</summary>
    public void OnTileProcessed(BeatView tile)
    {
        if (tile == heldTile) CalculateHoldingDistance();
    }

    /// <summary>Has the shield take a fall, if it still can. It counts as a miss, but costs fewer points and no gems.</summary>
    public bool ForgiveFall()
    {
        if (scoreSystem.GetShieldFillValue() <= 0) return false;
        UpdateScore(1, TimingType.Miss);
        OnTileMissout?.Invoke(SwipeDirection.Idle, false);
        Hud?.PopStreak("ID_SHIELD_SAVED", 0, true);
        return true;
    }

    public void PlayRippleFX(Vector3 position) => lastTileFlash?.Show(position);

    public void PlayLevelCompleteFX() => levelFlash?.Show();

    /// <summary>
    /// The class of a landing at a sideways distance from the tile's middle. The range is in per cent of half a tile.
    /// </summary>
    public static TimingType Judge(float distance, float tileWidth, float range) =>
        Math.Min(Math.Abs(distance), tileWidth / 2) <= Maths.Clamp01(range * tileWidth / 2 / 100)
            ? TimingType.Perfect_plus : TimingType.Great;

    void SetRangeValues(int stage)
    {
        currentStage = stage;
        qualityRange = perfectRange?.ElementAtOrDefault(stage) ?? Constants.qualityRanges[0];
    }

    void OnTileTapEventCallback(int slot, BeatView tile)
    {
        Clock.islastTileVisited = tile.isLastTileInStage;
        TileTapped(tile, Clock.trackManager.player!.Node.Position);
    }

    void TileTapped(BeatView tile, Vector3 landingPosition)
    {
        Constants.tapPos = landingPosition;
        if (tile.isPressed) return;
        CalculateHoldingDistance();
        Clock.ResetTileMissCount(tile.beatNo);

        var timing = Judge(tile.centreLine_Xpos - landingPosition.X, Clock.trackManager.tileSize.X, qualityRange);
        bool isNew = !tile.isFadeActivated;
        tile.isPressed = true;
        if (timing == TimingType.Perfect_plus) AnnouncePerfect(tile.beatNo);

        activeTiles.Add((tile, Time.Now + tileTapEventTimer));
        if (DoubleTap) OnDoubleTap?.Invoke();
        DisplayStreak(true);
        tile.OnBeatPressed(timing);
        if (tile is WideBeatView) HapticFeedback.Perform(HapticFeedback.Type.LONG_PRESS);
        TappedTileDetail?.Invoke(tile, tile.spawnedIndex, timing);
        Constants.isFirstTileOrRewind = false;
        if (!isNew || tile.tileType == TileType.DecoyTile || tile.beatNo == 0) return;
        OnTileTapFun(tile, timing);
        CountLanding(tile.beatNo, timing);
        UpdateScore(1, timing);
        if (tile.isLongTile) (heldTile, tile.isHolding, holdDur) = (tile, true, 0);
    }

    void Hold(BeatView tile)
    {
        holdDur += Time.Delta;

        // The ball takes the press back when it falls off.
        if (holdDur >= BeatView.maxHoldTimeInSec || !tile.isPressed) CalculateHoldingDistance();
    }

    /// <summary>Scores the long tile once more, by the share of its time that the ball has held it.</summary>
    void CalculateHoldingDistance()
    {
        if (heldTile is not { } tile) return;
        (heldTile, tile.isHolding) = (null, false);
        UpdateScore(Math.Min(holdDur / BeatView.maxHoldTimeInSec, 1) * tile.tileLength, tile.timing);
    }

    void AnnouncePerfect(float beatNo)
    {
        MutiplierBarController.onTap?.Invoke();
        VFXController.OnPerfectTileTapAction?.Invoke();
        if (beatNo == previousbeatNo) VFXController.OnDoubleTileTapAction?.Invoke();
        previousbeatNo = beatNo;
    }

    void UpdateScore(float length, TimingType timing)
    {
        if (timing == TimingType.Miss)
        {
            DisplayStreak(false);
            MutiplierBarController.onTapMiss?.Invoke();
        }

        float before = CappedScore;
        scoreSystem.Update(currentStage, length, timing);
        Hud?.UpdateScore(before, MathF.Round(CappedScore));
        gm.onMultiplierChanged?.Invoke(scoreSystem.GetPointsPercentage(), scoreSystem.GetMultiplier());
        beatEffectHolder.OrNull()?.ChangeEffect(scoreSystem.GetPointsPercentage());
        Clock.OnBeatPressed(timing);
    }
}
