namespace Quillon;

/// <summary>How the run moves and sounds, in numbers from 0 to 1 that scenery can take as they are, whatever the song.</summary>
public sealed class RunPulse : Component
{
    public const int VoiceCount = 16;

    // A level is measured against the loudest of the last seconds, so that quiet songs and high bands move as much as loud ones.
    const float PeakHalfLife = 2.5f, LevelHalfLife = 0.09f, FlashHalfLife = 0.14f, Silence = 0.0008f;

    const float RushOfRound = 0.25f, RushOfSpeed = 0.45f, RushSeconds = 4;

    readonly float[] peaks = new float[VoiceCount];
    readonly float[] levels = new float[VoiceCount];
    int round = 1;

    /// <summary>Seconds of the run, for what moves by itself. They stand still in a pause, which can last.</summary>
    public float Clock { get; private set; } = (float)(Time.Now % 3600);

    /// <summary>How far the road has come.</summary>
    public float Travel { get; private set; }

    /// <summary>Units a second.</summary>
    public float Speed { get; private set; }

    /// <summary>1 at a landing, soon 0 again: landings are the beat.</summary>
    public float Beat { get; private set; }

    /// <summary>0 in a run's first round, and nearer to 1 the faster it has become since.</summary>
    public float Rush { get; private set; }

    /// <summary>Seconds since a further round began; endless in the first.</summary>
    public float RoundAge { get; private set; } = float.PositiveInfinity;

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

    /// <summary>Takes the round and how many times as fast as at first the song plays.</summary>
    public void Race(int round, float speed)
    {
        RoundAge = round > this.round ? 0 : RoundAge + Time.Delta;
        this.round = round;

        // A round begins as fast as the last one ended, but must be seen to be another.
        float rush = Maths.Clamp01(RushOfRound * (round - 1) + RushOfSpeed * (speed - 1));
        Rush = Maths.MoveTowards(Rush, rush, Time.Delta / RushSeconds);
    }

    protected override void OnEnabled() => AudioSpectrum.spectrumValues += Hear;

    protected override void OnStep()
    {
        Clock += Time.Delta;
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
