/*
 * Passes each spectrum on to the rings and to one float per bar in the equaliser's shared
 * material. The base class subscribes Follow and joins the run's clock in OnStart; joining brings
 * the first colour, and later ones come through OnColourChange.
 */
namespace Quillon;

/// <summary>The round equaliser: rings that swell, and bands of the spectrum for the material of its bars.</summary>
public sealed class CWaveEffect : StageFollower
{
    public List<CircleWaveData> waveData = [];
    public Drawable? equalizer;

    /// <summary>The band that each bar shows.</summary>
    public List<int> bandIndices = [];

    string[] bandParams = [];

    Material? EqualizerMaterial => equalizer?.SharedMaterial;

    public void SetColour(Color color) => EqualizerMaterial?.Color = color;

    public override void OnLevelChanged(int stage)
    {
        // Each ring works out its own band: at stage 2, bands 56 and 1 give 28.5, cut to 28.
        foreach (var ring in waveData) ring.SetStage(stage);
    }

    protected override void OnEnabled() => GameManager.Instance.OrNull()?.OnColourChange += SetColour;

    protected override void OnStart()
    {
        bandParams = [.. bandIndices.Select((_, bar) => $"_Band{bar}")];
        foreach (string name in bandParams) EqualizerMaterial?.SetFloat(name, 0);
        base.OnStart();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        GameManager.Instance.OrNull()?.OnColourChange -= SetColour;
    }

    protected override void OnJoined(TrackPlayer runClock) => SetColour(runClock.SongColor);

    protected override void Follow(float[] spectrum)
    {
        foreach (var ring in waveData) ring.Follow(spectrum);
        // The number of bars is fixed at the start, so bandIndices must not shrink later, and each
        // index must lie within the spectrum.
        for (int bar = 0; bar < bandParams.Length; bar++) EqualizerMaterial?.SetFloat(bandParams[bar],
            spectrum[bandIndices[bar]]);
    }
}
