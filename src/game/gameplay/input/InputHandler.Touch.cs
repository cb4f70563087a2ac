using PluginEvents.AdNetwork;

namespace Quillon;

public sealed partial class InputHandler
{
    const float missMarkerDuration = 0.6f;

    /// <summary>Above this share of the screen's height no lanes are searched.</summary>
    const float SearchedHeight = 0.75f;

    const float FingerRadius = 0.01f;

    /// <summary>Seconds after which a finger that rests on its start tile means to play.</summary>
    const float RestingSeconds = 1;

    /// <summary>Raised at a tap on an empty lane with that lane, and for how many seconds to mark it.</summary>
    public static Action<Node, float>? NoTileTappedSelector;

    /// <summary>Marks a strip as missed. The ball falls instead, so the run itself never raises it.</summary>
    public static Action<int>? MissedTileSelector;

    public Action<Vector3>? onTouchBeginInput, onTouchEndInput, onDragInput, onTouchHoldInput;

    /// <summary>Where each finger went down, while it is down.</summary>
    readonly Vector2?[] startPos = new Vector2?[Constants.touchLimit];

    /// <summary>For each finger that is down: from when on it means to play.</summary>
    readonly double?[] playsFrom = new double?[Constants.touchLimit];

    bool firstclickforbanner;

    bool TakesTouches => gm.gameMode == GameModes.Playing && Clock.isGameBegin
        && Clock.CurrentState is MusicState.PLAY or MusicState.PAUSE_ALLOW_INPUT;

    /// <summary>The tile under a place of the screen.</summary>
    public static BeatView? TileAt(Vector2 position) =>
        Physics.CastSphere(Camera.Main!.ScreenToRay(position), FingerRadius, Layers.Mask(Constants.tileLayer))
            ?.Node.InParents<BeatView>();

    static Node? LaneAt(Vector2 position) =>
        Physics.CastRay(Camera.Main!.ScreenToRay(position), Layers.Mask(Constants.selectorLayer))?.Node;

    void OnTouchBegan(Vector2 position, int id)
    {
        onTouchBeginInput?.Invoke(new Vector3(position, 0));
        if (id >= startPos.Length) return;
        playsFrom[id] = Time.Now + (Clock.isGameBegin || TileAt(position) is null ? 0 : RestingSeconds);
        if (gm.gameMode != GameModes.Playing) return;
        tapZones.TrackMouseClicks(position.Y / Screen.Height, Constants.TapZoneGridSize);

        if (TakesTouches)
        {
            if (Clock.CurrentState == MusicState.PAUSE_ALLOW_INPUT) Clock.Resume(isEarlyPause: false);
            startPos[id] = position;
            if (position.Y / Screen.Height > SearchedHeight) return;

            // A touch on a tile scores nothing: only the ball's landing does, or clicking would pay more than playing.
            if (TileAt(position) is null && LaneAt(position) is { } lane) TouchLane(lane);
        }

        if (firstclickforbanner) return;
        firstclickforbanner = true;
        if (!Constants.BannerAdOnGamePlay) Utils.EventSync(new HideBannerAdEvent());
    }

    void OnTouchDrag(Vector2 position, int id)
    {
        if (id == 0) onDragInput?.Invoke(new Vector3(position, 0));
        if (id >= startPos.Length || !TakesTouches || Clock.CurrentState != MusicState.PAUSE_ALLOW_INPUT) return;

        // A finger that was down before the wait began need not be lifted first: it swipes.
        var from = startPos[id] ??= position;
        if (Vector2.Distance(from, position) >= Constants.swipeThreashold * Screen.Width) Clock.Resume(isEarlyPause: false);
    }

    void OnTouchEnd(Vector2 position, int id)
    {
        onTouchEndInput?.Invoke(new Vector3(position, 0));
        if (id >= startPos.Length) return;
        startPos[id] = null;
        playsFrom[id] = null;
        if (TakesTouches && !Constants.IsTutorialCompleted) Hud?.CanAllowPause = true;
    }

    // The hint panel stays up from the first hint on, and that is what keeps a steering touch from counting as a miss.
    void TouchLane(Node lane)
    {
        if (Hud is not { } hud || hud.IsTutorialPanelActive()) return;
        NoTileTappedSelector?.Invoke(lane, missMarkerDuration);
        UpdateScore(1, TimingType.Miss);
        if (!hud.IsToolTipActive()) return;
        hud.PopStreak("ID_GAMEHUD_YOUMISSED", 0, false);
        Clock.Rewind();
    }

    /// <summary>
    /// Whoever holds already, as during the countdown or since before a fall, is not asked to press again. He has to move only if
    /// the ball came back beside the lane where it fell.
    /// </summary>
    void TakeHeldFingers()
    {
        if (Clock.CurrentState != MusicState.PAUSE_ALLOW_INPUT) return;
        var mustSteerSince = Hud?.tutorialPanel?.MissedLane?.LeadsAsideSince;
        foreach (var since in playsFrom)
        {
            if (!(since <= Time.Now) || since < mustSteerSince) continue;
            Clock.Resume(isEarlyPause: false);
            break;
        }
    }

    void FollowHeldFingers()
    {
        foreach (var held in startPos)
            if (held is { } position) onTouchHoldInput?.Invoke(new Vector3(position, 0));
    }
}
