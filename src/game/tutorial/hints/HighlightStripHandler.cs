using Quillon;

/// <summary>
/// After a fall: lights up the lane of the missed tile, or both lanes of a missed pair, and says what to do, until the next tile
/// has been reached.
/// </summary>
public sealed class HighlightStripHandler : Component
{
    /// <summary>Seconds until the track has wound back.</summary>
    const float Delay = 0.75f;

    /// <summary>Where the ball comes back.</summary>
    const int MiddleLane = 1;

    /// <summary>Raised as the track starts to rewind after a fall: the missed tile, and whether it was one of a pair.</summary>
    public static Action<BeatView, bool>? OnMissedTileInfo;

    /// <summary>Raised before that with both tiles of a missed pair.</summary>
    public static Action<BeatView, BeatView>? MissedTilesStripIndex;

    /// <summary>Raised at each landing on a row.</summary>
    public static Action? OnTileProcessed;

    UITextLocalize messageText = null!;
    LaneGlow? glow;
    BeatView? beat1, beat2;
    int[] lanes = [];
    bool isShown;

    /// <summary>When the ball last fell, if it was in another lane than the one where it comes back.</summary>
    public double? LeadsAsideSince { get; private set; }

    /// <summary>−1 if the ball has to go to the left, 1 for the right, and 0 if it can stay or has the choice.</summary>
    public int Way => LeadsAsideSince is null || lanes.Length != 1 ? 0 : lanes[0] - MiddleLane;

    public static HighlightStripHandler AddTo(Node hud)
    {
        var node = hud.AddChild("MissedLane").Stretch();
        var words = node.Glass("Message", 48).Place(Anchor.Top, 0, -560, 760, 116).Node;
        words.Active = false;
        return node.Add(new HighlightStripHandler
        {
            messageText = words.Words("Text", "ID_GAMEHUD_TUT_TAP", TextStyle.Heading.Sized(52)).Stretch(left: 40, right: 40),
        });
    }

    protected override void OnEnabled()
    {
        OnMissedTileInfo += EnableNow;
        OnTileProcessed += Disableall;
        MissedTilesStripIndex = (one, other) => (beat1, beat2) = (one, other);
    }

    protected override void OnStart() => glow = Scenes.Find<LaneGlow>();

    protected override void OnDisabled()
    {
        OnMissedTileInfo -= EnableNow;
        OnTileProcessed -= Disableall;
        MissedTilesStripIndex = null;
    }

    void EnableNow(BeatView tile, bool isPair)
    {
        Hide();
        isShown = true;
        lanes = isPair ? [beat1!.spawnedIndex, beat2!.spawnedIndex] : [tile.spawnedIndex];
        if (!lanes.Contains(MiddleLane)) LeadsAsideSince = Time.Now;
        string advice = tile.tileType == TileType.LongTile ? "ID_GAMEHUD_TUT_TAP_HOLD" : "ID_GAMEHUD_TUT_TAP";
        if (!isPair) messageText.UpdateKeyword(advice, localize: true);
        glow?.FadeTo(1);
        After(Delay, () =>
        {
            glow?.Lanes = lanes;
            messageText.Node.Parent!.Active = true;
        });
    }

    void Disableall()
    {
        if (!isShown) return;
        glow?.FadeTo(0);
        Hide();
    }

    void Hide()
    {
        (isShown, LeadsAsideSince) = (false, null);
        CancelCalls();
        glow?.Lanes = [];
        messageText.Node.Parent!.Active = false;
    }
}
