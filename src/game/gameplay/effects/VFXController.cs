/*
 * Places and starts the effects of landings, and tells the theme's listeners when the multiplier
 * reaches another level. Initialize must come first: it sends each effect home, hides it and hooks
 * up the run's events. A landing then goes through LandingEffect to choose a kind, EffectOf to
 * find its entry, and EnableEventFX to place and play it. Changes of multiplier, changes of tone
 * and the scene's readiness all end in HandOn, which keeps curTheme and passes it on.
 */
using Lyr.GameEvents;
using Quillon;
using Quillon.AppEvents;

/// <summary>Shows an effect at the place of each event of the run, and turns the multiplier into a level of intensity.</summary>
public sealed class VFXController : Component
{
    /// <summary>Hooks for effects of a scene's own; the run fires them only while something listens.</summary>
    public static Action? OnPerfectTileTapAction, OnDoubleTileTapAction;
    public static Action<bool>? OnStageChangeAction;
    public static Action<string>? OnCollectableCollect;

    public List<GameEventFXData> gameEventFxInfo = [];
    public List<Particles> particleSystemColourChange = [];

    /// <summary>Follows the camera sideways.</summary>
    public Node? backGround;

    Quillon.GameManager? gm;

    // Where the effect of a bounce plays.
    Node? game;

    public ThemeType curTheme { get; private set; }

    public void Initialize(Quillon.GameManager manager)
    {
        gm = manager;
        gm.onToneChanged += OnToneChanged;
        gm.onMultiplierChanged += OnMultiplierAdded;
        curTheme = ThemeType.simple;
        foreach (var effect in gameEventFxInfo)
        {
            // This notes the present parent as the effect's home, so it has to come before Hide,
            // which moves the effect back there.
            effect.Initalize();
            effect.Hide();
        }
        Utils.EM.AddListener<SceneHandlerCompleteEvent>(OnSceneReady);
        Utils.EventAsync(new GetCameraFocusedObjectEvent(backGround));
        InputHandler.TappedTileDetail += OnBeatViewPressed;
        // The bounce plays at the last entry's object, so the order of the list matters.
        game = gameEventFxInfo.LastOrDefault()?.gameObject;
        gm.OnColourChange += OnColourChange;
    }

    /// <summary>Starts the effect of a kind anew at a place, or only hides it.</summary>
    public void EnableEventFX(VFXGameEventType kind, bool enable, Node? place)
    {
        if (EffectOf(kind) is not { gameObject: { } shown } effect) return;
        // Play ignores an effect that is still showing, so it is hidden first to let it start
        // again. Its position is set before Play, which changes the parent but keeps the place in
        // the world.
        effect.Hide();
        if (!enable) return;
        if (place != null && kind == VFXGameEventType.wideTileEffect)
            (shown.Child(0).Position, shown.Child(1).Position) = (place.Position, Constants.tapPos);
        else if (place != null)
            shown.Position = place.Position;
        effect.Play(place, kind);
    }

    public void OnBeatViewPressed(BeatView tile, int strip, TimingType timing)
    {
        if (Constants.isFirstTileOrRewind) return;
        bool isPerfect = timing == TimingType.Perfect_plus;
        // A perfect landing on any tile but a long one shows two effects: the bounce here and the
        // landing's own below.
        if (isPerfect && tile.tileType != TileType.LongTile) EnableEventFX(VFXGameEventType.trackEffectOnBallBounce, true, game);
        EnableEventFX(LandingEffect(tile.tileType, isPerfect), true, tile.Node);
    }

    public void OnColourChange(Color color)
    {
        foreach (var particles in particleSystemColourChange) particles.Color = color.Vivid().Lit();
    }

    public void OnMultiplierAdded(float percentage, int multiplier)
    {
        // Within multiplier 1 the level depends on the progress: 0.4 gives moderate, 0.5 already
        // gives hard.
        var level = multiplier switch
        {
            0 => ThemeType.simple,
            1 => percentage < 0.5f ? ThemeType.moderate : ThemeType.hard,
            2 => ThemeType.beast,
            _ => ThemeType.quillon,
        };
        if (level != curTheme) HandOn(level);
    }

    /// <summary>
    /// There is no comparison with curTheme here, so listeners are told even if the level was
    /// simple before.
    /// </summary>
    public void OnToneChanged(Color color) => HandOn(ThemeType.simple);

    /// <summary>Ends landing effects and changes of level; effects that are asked for still show.</summary>
    public void TurnOffVfX() => Enabled = false;

    protected override void OnDisabled()
    {
        InputHandler.TappedTileDetail -= OnBeatViewPressed;
        Utils.EM.RemoveListener<SceneHandlerCompleteEvent>(OnSceneReady);
        if (gm is null) return;
        gm.onToneChanged -= OnToneChanged;
        gm.onMultiplierChanged -= OnMultiplierAdded;
    }

    /// <summary>
    /// The order of the cases decides: long and wide tiles keep their own effect even when perfect,
    /// while a perfect landing on a decoy tile counts as perfectTap.
    /// </summary>
    static VFXGameEventType LandingEffect(TileType tile, bool isPerfect) => tile switch
    {
        TileType.LongTile => VFXGameEventType.longTileTap,
        TileType.WideTile => VFXGameEventType.wideTileEffect,
        _ when isPerfect => VFXGameEventType.perfectTap,
        TileType.DecoyTile => VFXGameEventType.decoyTileEffect,
        _ => VFXGameEventType.tileHitEffect,
    };

    GameEventFXData? EffectOf(VFXGameEventType kind)
    {
        // The first entry of the kind whose object still exists wins; with none, the request is
        // quietly dropped.
        foreach (var effect in gameEventFxInfo)
            if (effect.gameEventType == kind && effect.gameObject != null) return effect;
        return null;
    }

    void OnSceneReady(SceneHandlerCompleteEvent ready)
    {
        // Initialize sets the level without telling anyone, so this is the first notice of it. It
        // is given once, then the listener is removed.
        HandOn(ThemeType.simple);
        Utils.EM.RemoveListener<SceneHandlerCompleteEvent>(OnSceneReady);
    }

    void HandOn(ThemeType level)
    {
        // Set before the call, so that a listener that reads curTheme finds the new level.
        curTheme = level;
        gm.OrNull()?.onThemeChanged?.Invoke(level);
    }
}
