using PluginEvents.AdNetwork;

namespace Quillon;

public sealed partial class InputHandler
{
    const float missMarkerDuration = 0.6f;

    /// <summary>Above this share of the screen's height no tiles are searched.</summary>
    const float SearchedHeight = 0.75f;

    const float FingerRadius = 0.01f;

    /// <summary>Pixels that are meant as steering: a hand that hurries between two tiles slips by less.</summary>
    const float StartingDrag = 40;

    /// <summary>Seconds of holding that a finger on the bare road is credited with.</summary>
    const float BareHold = 0.01f;

    /// <summary>Raised at a tap on an empty lane with that lane, and for how many seconds to mark it.</summary>
    public static Action<Node, float>? NoTileTappedSelector;

    /// <summary>Marks a strip as missed. The ball falls instead, so the run itself never raises it.</summary>
    public static Action<int>? MissedTileSelector;

    public Action<Vector3>? onTouchBeginInput, onTouchEndInput, onDragInput, onTouchHoldInput;

    readonly TouchData[] touchDatas = [.. Enumerable.Range(0, Constants.touchLimit).Select(_ => new TouchData())];
    bool firstclickforbanner;

    bool TakesTouches => gm.gameMode == GameModes.Playing && Clock.isGameBegin
        && Clock.CurrentState is MusicState.PLAY or MusicState.PAUSE_ALLOW_INPUT;

    /// <summary>The tile under a place of the screen.</summary>
    public static BeatView? TileAt(Vector2 position) =>
        Physics.CastSphere(Camera.Main!.ScreenToRay(position), FingerRadius, Layers.Mask(Constants.tileLayer))
            ?.Node.InParents<BeatView>();

    public void OnTileProcessed(BeatView tile)
    {
        foreach (var touch in touchDatas)
            if (touch.selectedTile == tile) touch.selectedTile = null;
    }

    static Node? LaneAt(Vector2 position) =>
        Physics.CastRay(Camera.Main!.ScreenToRay(position), Layers.Mask(Constants.selectorLayer))?.Node;

    void OnTouchBegan(Vector2 position, int id)
    {
        onTouchBeginInput?.Invoke(new Vector3(position, 0));
        if (gm.gameMode != GameModes.Playing || id >= touchDatas.Length) return;
        tapZones.Count(position.Y / Screen.Height, Constants.TapZoneGridSize);

        if (TakesTouches)
        {
            if (Clock.CurrentState == MusicState.PAUSE_ALLOW_INPUT) Clock.Resume(isEarlyPause: false);
            touchDatas[id].startPos = position;
            if (position.Y / Screen.Height > SearchedHeight) return;

            if (TileAt(position) is { } tile) TouchTile(id, tile);
            else if (LaneAt(position) is { } lane) TouchLane(id, lane);
        }

        if (firstclickforbanner) return;
        firstclickforbanner = true;
        if (!Constants.BannerAdOnGamePlay) Utils.EventSync(new HideBannerAdEvent());
    }

    void OnTouchDrag(Vector2 position, int id)
    {
        if (id == 0) onDragInput?.Invoke(new Vector3(position, 0));
        if (id >= touchDatas.Length || !TakesTouches || Clock.CurrentState != MusicState.PAUSE_ALLOW_INPUT) return;

        // A finger that was down before the wait began, as on a start tile, need not be lifted first.
        var from = touchDatas[id].startPos ??= position;
        if (Vector2.Distance(from, position) > StartingDrag) Clock.Resume(isEarlyPause: false);
    }

    void OnTouchEnd(Vector2 position, int id)
    {
        onTouchEndInput?.Invoke(new Vector3(position, 0));
        if (id >= touchDatas.Length) return;
        (touchDatas[id].startPos, touchDatas[id].isEmptyPlace) = (null, true);
        if (!TakesTouches) return;
        if (!Constants.IsTutorialCompleted) Hud?.CanAllowPause = true;
        CalculateHoldingDistance(id);
    }

    void TouchTile(int id, BeatView tile)
    {
        var touch = touchDatas[id];
        touch.holdDur = 0;
        if (tile.IsTileTapped) return;
        (touch.selectedTile, touch.isEmptyPlace) = (tile, false);
        if (!tile.isPressed && !tile.isLongTile) CalculateHoldingDistance(id);
    }

    // The hint panel stays up from the first hint on, and that is what keeps a steering touch from counting as a miss.
    void TouchLane(int id, Node lane)
    {
        if (Hud is not { } hud || hud.IsTutorialPanelActive()) return;
        (touchDatas[id].holdDur, touchDatas[id].selectedTile) = (0, null);
        NoTileTappedSelector?.Invoke(lane, missMarkerDuration);
        UpdateScore(1, TimingType.Miss);
        if (!hud.IsToolTipActive()) return;
        hud.PopStreak("ID_GAMEHUD_YOUMISSED", 0, false);
        Clock.Rewind();
    }

    void FollowHeldFingers()
    {
        for (int id = 0; id < touchDatas.Length; id++)
        {
            if (touchDatas[id] is not { startPos: { } position } touch) continue;
            onTouchHoldInput?.Invoke(new Vector3(position, 0));

            if (touch.isEmptyPlace) touch.holdDur = LaneAt(position) is null ? 0 : Math.Min(touch.holdDur + Time.Delta, BareHold);
            else if (touch is { selectedTile.isLongTile: true, holdDur: >= BeatView.maxHoldTimeInSec })
                CalculateHoldingDistance(id);
            else touch.holdDur += Time.Delta;
        }
    }

    /// <summary>Scores the tile that a finger lets go of; a long one by the share of its time that it was held.</summary>
    void CalculateHoldingDistance(int slot)
    {
        var touch = touchDatas[slot];
        if (touch.selectedTile is not { swipeDir: SwipeDirection.Idle } tile) return;
        float share = tile.isLongTile ? Math.Min(touch.holdDur / BeatView.maxHoldTimeInSec, 1) : 1;
        (touch.holdDur, touch.selectedTile, tile.isHolding) = (0, null, false);

        // The special kinds have negative lengths, which would take points away; the tile to start from is worth none.
        if (tile.tileLength <= 0 || tile.beatNo == 0) return;
        UpdateScore(share * tile.tileLength, tile.timing);
        RecordTileInfo(Clock.GetCurrentStageIndex(), tile.beatNo, tile.timing);
    }
}
