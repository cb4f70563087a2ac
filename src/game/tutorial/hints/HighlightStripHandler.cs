using Quillon;

/// <summary>
/// After a fall: lights up the lane of the missed tile, or both lanes of a missed pair, and says what to do, until the next tile
/// has been reached.
/// </summary>
public sealed class HighlightStripHandler : Component
{
    /// <summary>Seconds until the track has wound back.</summary>
    const float Delay = 0.75f;

    const float FadeSeconds = 0.2f;

    /// <summary>Raised as the track starts to rewind after a fall: the missed tile, and whether it was one of a pair.</summary>
    public static Action<BeatView, bool>? OnMissedTileInfo;

    /// <summary>Raised before that with both tiles of a missed pair.</summary>
    public static Action<BeatView, BeatView>? MissedTilesStripIndex;

    public static Action? OnTileProcessed;

    readonly List<LaneGlow> objects = [];
    CanvasGroup tint = null!;
    UITextLocalize messageText = null!;
    BeatView? beat1, beat2;
    bool isShown;

    /// <summary>Where the lit lane lies: −1 for left, 1 for right, 0 for the middle, both sides or none.</summary>
    public int LitSide => (objects[^1].Node.Active ? 1 : 0) - (objects[0].Node.Active ? 1 : 0);

    public static HighlightStripHandler AddTo(Node hud)
    {
        var node = hud.AddChild("MissedLane").Stretch();
        node.MoveToBack();
        var handler = new HighlightStripHandler();
        handler.tint = node.AddChild("Tint").Stretch().Add(new CanvasGroup { Alpha = 0 });
        handler.tint.Node.Add(new Image { Color = Palette.Night.WithAlpha(0.5f), FillsWindow = true });
        for (int strip = 0; strip < 3; strip++)
            handler.objects.Add(node.AddChild($"Lane{strip}").Stretch().Add(new LaneGlow { Strip = strip }).Hidden());
        var words = node.Glass("Message", 48).Place(Anchor.Top, 0, -560, 760, 116).Node;
        handler.messageText = words.Words("Text", "ID_GAMEHUD_TUT_TAP", TextStyle.Heading.Sized(52)).Stretch(left: 40, right: 40);
        words.Active = false;
        return node.Add(handler);
    }

    protected override void OnEnabled()
    {
        OnMissedTileInfo += EnableNow;
        OnTileProcessed += Disableall;
        MissedTilesStripIndex = (one, other) => (beat1, beat2) = (one, other);
    }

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
        tint.FadeTo(1, FadeSeconds);
        int[] strips = isPair ? [beat1!.spawnedIndex, beat2!.spawnedIndex] : [tile.spawnedIndex];
        string advice = tile.tileType == TileType.LongTile ? "ID_GAMEHUD_TUT_TAP_HOLD" : "ID_GAMEHUD_TUT_TAP";
        if (!isPair) messageText.UpdateKeyword(advice, localize: true);
        After(Delay, () =>
        {
            if (!isShown) return;
            foreach (int strip in strips) objects[strip].Node.Active = true;
            messageText.Node.Parent!.Active = true;
        });
    }

    void Disableall()
    {
        if (!isShown) return;
        tint.FadeTo(0, FadeSeconds);
        Hide();
    }

    void Hide()
    {
        isShown = false;
        CancelCalls();
        foreach (var lane in objects) lane.Node.Active = false;
        messageText.Node.Parent!.Active = false;
    }
}
