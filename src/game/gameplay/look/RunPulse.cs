namespace Quillon;

/// <summary>How the run moves and sounds, in numbers from 0 to 1 that scenery can take as they are, whatever the song.</summary>
public sealed class RunPulse : Component
{
    public const int VoiceCount = 16;

    // A level is measured against the loudest of the last seconds, so that quiet songs and high bands move as much as loud ones.
    const float PeakHalfLife = 2.5f, LevelHalfLife = 0.09f, FlashHalfLife = 0.14f, Silence = 0.0008f;

    readonly float[] peaks = new float[VoiceCount];
    readonly float[] levels = new float[VoiceCount];

    /// <summary>How far the road has come.</summary>
    public float Travel { get; private set; }

    /// <summary>Units a second.</summary>
    public float Speed { get; private set; }

    /// <summary>1 at a landing, soon 0 again: landings are the beat.</summary>
    public float Beat { get; private set; }

    public float Bass => levels[0];

    /// <summary>The level of one of the lower bands; any number names one.</summary>
    public float Voice(int index) => levels[index & VoiceCount - 1];

    public void Kick(float strength) => Beat = Math.Max(Beat, strength);

    /// <summary>Takes how far the road has moved in this frame.</summary>
    public void Move(float distance)
    {
        Travel += distance;
        Speed = Time.Delta > 0 ? distance / Time.Delta : 0;
    }

    protected override void OnEnabled() => AudioSpectrum.spectrumValues += Hear;

    protected override void OnStep()
    {
        Beat *= Decay(FlashHalfLife);
        for (int i = 0; i < VoiceCount; i++) levels[i] *= Decay(LevelHalfLife);
    }

    protected override void OnDisabled() => AudioSpectrum.spectrumValues -= Hear;

    static float Decay(float halfLife) => float.Exp2(-Time.Delta / halfLife);

    void Hear(float[] spectrum)
    {
        for (int i = 0; i < VoiceCount; i++)
        {
            peaks[i] = Math.Max(Math.Max(spectrum[i], Silence), peaks[i] * Decay(PeakHalfLife));
            levels[i] = Math.Max(levels[i], spectrum[i] / peaks[i]);
        }
    }
}
