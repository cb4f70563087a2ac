namespace Quillon;

/// <summary>Hands three bands of the spectrum to the materials of two wave strips. They rise at once and fall slowly.</summary>
public sealed class GameWaveFX : StageFollower
{
    public Drawable? topWave, bottomWave;

    /// <summary>The three bands of the first stage, and those from the fifth on.</summary>
    public float minBand1 = 2, minBand2 = 35, minBand3 = 40, maxBand1 = 1, maxBand2 = 10, maxBand3 = 20;

    /// <summary>The share of the gap that a band falls in a second. The first holds for all three.</summary>
    public float decrementSpeedForBand1 = 0.1f, decrementSpeedForBand2 = 0.2f, decrementSpeedForBand3 = 0.1f;

    readonly int[] currentBands = new int[3];
    readonly float[] currentValues = new float[3];

    public override void OnLevelChanged(int stage)
    {
        currentBands[0] = (int)Maths.Lerp(minBand1, maxBand1, stage * 0.25f);
        currentBands[1] = (int)Maths.Lerp(minBand2, maxBand2, stage * 0.25f);
        currentBands[2] = (int)Maths.Lerp(minBand3, maxBand3, stage * 0.25f);
    }

    protected override void OnStart()
    {
        base.OnStart();
        OnLevelChanged(0);
        var tuning = Constants.waveFXData;
        if (tuning?.minBands is { Count: > 2 } least) (minBand1, minBand2, minBand3) = (least[0], least[1], least[2]);
        if (tuning?.maxBands is { Count: > 2 } most) (maxBand1, maxBand2, maxBand3) = (most[0], most[1], most[2]);
        if (tuning?.decrementSpeeds is { Count: > 2 } speeds)
            (decrementSpeedForBand1, decrementSpeedForBand2, decrementSpeedForBand3) = (speeds[0], speeds[1], speeds[2]);
    }

    protected override void Follow(float[] spectrum)
    {
        if (topWave?.SharedMaterial is not { } top || bottomWave?.SharedMaterial is not { } bottom) return;
        for (int i = 0; i < currentBands.Length; i++)
        {
            if ((uint)currentBands[i] >= spectrum.Length) continue;
            float value = spectrum[currentBands[i]];
            currentValues[i] = Math.Max(value, Maths.Lerp(currentValues[i], value, decrementSpeedForBand1 * Time.Delta));
            top.SetFloat(WaveStrip.BandNames[i], currentValues[i]);
            bottom.SetFloat(WaveStrip.BandNames[i], currentValues[i]);
        }
    }
}
