/*
 * Lights a lane's belt, arrow, miss text and highlights in answer to the static events of
 * InputHandler, which it hears from OnEnabled to OnDisabled. Landings, touches that met no tile
 * and missed tiles each set the belt's colour, then meet in the one-argument LerpColor, which
 * lights the lane and restarts its fade. Tweens are made on first use and kept in arrays indexed
 * by lane; OnEnabled sizes these from the lists, so the lists must be filled before it runs. The
 * title is written once the scene is ready, and the guide lines grow in a routine that waits for
 * the run to play.
 */
using System.Collections;
using Lyr.GameEvents;
using Quillon.AppEvents;

namespace Quillon;

/// <summary>Flashes the belt of the lane that was landed on or missed, and writes the song's title on the road.</summary>
public sealed class BeltColorChanger : Component
{
    const float FadeSeconds = 0.4f, LightSeconds = 0.1f, DimSeconds = 0.2f, GlowAlpha = 0.3f, RestingLabelAlpha = 0.39f;

    /// <summary>One for each lane.</summary>
    public List<Drawable> beltMaterials = [], tileMissTexts = [], arrows = [];
    public List<Node> highlightFx = [], childHighlightFX = [];

    /// <summary>The colour of a flash for each class of accuracy.</summary>
    public List<Color> beltColors = [];

    public Color tileMissColor;
    public WorldLabel songText = null!;
    public WorldLabel? movieText;
    public Drawable? stripHighlighterGlowColor;

    /// <summary>These light up at a perfect landing.</summary>
    public List<Drawable> stripPerfcetTextGlow = [], stripPerfcetText = [];

    public float highlightFXduration = 0.25f;
    public List<Drawable> trackLines = [];

    // Made once and restarted: there are several landings a second.
    Tween?[] renderTweens = [], highlightTimers = [];
    Tween? glowFlash, labelFlash;

    public void LerpColor(BeatView tile, int strip, TimingType timing)
    {
        // The cast to uint turns a negative lane into a huge number, so one comparison rejects
        // both ends of the range. A class of accuracy beyond the list of colours gives no flash at
        // all.
        if ((int)timing >= beltColors.Count || (uint)strip >= beltMaterials.Count || beltMaterials[strip] == null) return;
        beltMaterials[strip].Color = beltColors[(int)timing];
        LerpColor(strip);
        (glowFlash ??= Flash(0, GlowAlpha, SetGlowAlpha)).Restart();
        if (timing != TimingType.Perfect_plus)
        {
            // A label flash that is still running is left to finish, and it ends at this same
            // resting alpha; otherwise the labels are put there now.
            if (labelFlash is not { IsPlaying: true }) SetLabelAlpha(RestingLabelAlpha);
            return;
        }
        ShowTapFX(strip, true);
        (labelFlash ??= Flash(RestingLabelAlpha, 1, SetLabelAlpha)).Restart();
    }

    /// <summary>Lights a lane's belt in the colour it has, and fades it out.</summary>
    public void LerpColor(int strip)
    {
        // Only the belt fades from here. The arrow keeps its full alpha until the end of the fade
        // hides its node, and the miss text copies the arrow's colour after that alpha is set.
        beltMaterials[strip].Alpha = arrows[strip].Alpha = 1;
        tileMissTexts[strip].Color = arrows[strip].Color;
        (renderTweens[strip] ??= FadeOf(strip)).Restart();
    }

    /// <summary>
    /// The outer highlight comes on at each call, the inner one only for a perfect landing. A call
    /// while the timer runs starts the wait anew: with 0.25 seconds, taps 0.1 apart keep the light
    /// on until 0.25 after the last.
    /// </summary>
    public void ShowTapFX(int strip, bool isPerfect)
    {
        if (strip >= highlightFx.Count) return;
        SetHighlight(strip, true, isPerfect);
        (highlightTimers[strip] ??= TimerOf(strip)).Restart();
    }

    /// <summary>Marks the lane of a touch that met no tile, until a delay has passed.</summary>
    public void NoTileSelector(Node lane, float delay)
    {
        int strip = beltMaterials.FindIndex(belt => belt.Node == lane);
        if (strip < 0) return;
        beltMaterials[strip].Color = tileMissColor;
        After(delay, () =>
        {
            // A landing may have recoloured the belt during the delay and begun a fade of its own.
            // The colours then differ, and that fade is not restarted.
            if (beltMaterials[strip].Color == tileMissColor) LerpColor(strip);
        });
    }

    public void OnMissedTileSelector(int strip)
    {
        if ((uint)strip >= beltMaterials.Count) return;
        beltMaterials[strip].Color = tileMissColor;
        // The end of each fade hides both nodes, so every miss has to show them again.
        arrows[strip].Node.Active = tileMissTexts[strip].Node.Active = true;
        LerpColor(strip);
    }

    /// <summary>Lets the guide lines grow along the road once the run plays.</summary>
    public IEnumerator ExpandTrackLines()
    {
        foreach (var line in trackLines) line.Node.LocalScale = line.Node.LocalScale with { Y = 0 };
        Utils.EventAsync(new GetCurrentSongEvent(song =>
            trackLines.FirstOrDefault()?.SharedMaterial?.Color = song?.GetSongPrimaryColor() ?? Color.White));
        yield return Wait.Until(() => GameManager.Instance.OrNull()?.trackPlayer?.CurrentState == MusicState.PLAY);
        // The scale is read again after the wait and only Y is replaced, so the lines grow from 0
        // to 3 in two seconds and keep their width.
        foreach (var line in trackLines) line.Node.ScaleTo(line.Node.LocalScale with { Y = 3 }, 2);
    }

    protected override void OnEnabled()
    {
        Utils.EventAsync(new GetCameraFocusedObjectEvent(songText.Node));
        // Fresh arrays let go of the earlier tweens, so the next flash builds new ones, which take
        // up the present highlightFXduration.
        renderTweens = new Tween?[beltMaterials.Count];
        highlightTimers = new Tween?[highlightFx.Count];
        Utils.EM.AddListener<SceneHandlerCompleteEvent>(OnSceneReady);
        foreach (var belt in beltMaterials) belt.Node.Active = true;
        InputHandler.TappedTileDetail += LerpColor;
        InputHandler.NoTileTappedSelector += NoTileSelector;
        InputHandler.MissedTileSelector += OnMissedTileSelector;
        foreach (var highlight in highlightFx.Concat(childHighlightFX)) highlight.Active = false;
    }

    protected override void OnDisabled()
    {
        Utils.EM.RemoveListener<SceneHandlerCompleteEvent>(OnSceneReady);
        InputHandler.TappedTileDetail -= LerpColor;
        InputHandler.NoTileTappedSelector -= NoTileSelector;
        InputHandler.MissedTileSelector -= OnMissedTileSelector;
    }

    void OnSceneReady(SceneHandlerCompleteEvent ready) => Utils.EventAsync(new GetCurrentSongEvent(song =>
    {
        if (song is null) return;
        string? translated = LocalizationManager.Instance.GetMultiLangText(LocalizationManager.TitleIdOf(song.songId));
        songText.Text = string.IsNullOrEmpty(translated) ? song.songName : translated;
        movieText?.Text = song.singerName;
    }));

    Tween FadeOf(int strip) => Tween.Between(this, 1, 0, FadeSeconds, alpha => beltMaterials[strip].Alpha = alpha)
        .OnComplete(() => arrows[strip].Node.Active = tileMissTexts[strip].Node.Active = false);

    Tween TimerOf(int strip) =>
        Tween.Sequence(this).ThenWait(highlightFXduration).ThenCall(() => SetHighlight(strip, false, false));

    /// <summary>
    /// Rises to the peak in 0.1 seconds and sinks back in 0.2, so the glow runs from 0 to 0.3 to 0.
    /// Both ends are the resting value, so nothing has to be reset afterwards.
    /// </summary>
    Tween Flash(float rest, float peak, Action<float> set) => Tween.Sequence(this)
        .Then(Tween.Between(this, rest, peak, LightSeconds, set)).Then(Tween.Between(this, peak, rest, DimSeconds, set));

    void SetHighlight(int strip, bool outer, bool inner)
    {
        highlightFx[strip].Active = outer;
        if (strip < childHighlightFX.Count) childHighlightFX[strip].Active = inner;
    }

    void SetGlowAlpha(float alpha) => stripHighlighterGlowColor?.Alpha = alpha;

    void SetLabelAlpha(float alpha)
    {
        foreach (var glow in stripPerfcetTextGlow) glow.Alpha = alpha;
        foreach (var label in stripPerfcetText) label.Alpha = alpha;
    }
}
