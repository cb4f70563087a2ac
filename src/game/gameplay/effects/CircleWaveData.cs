namespace Quillon;

/// <summary>A ring whose height follows one band of the spectrum; the band moves as the stages pass.</summary>
public sealed class CircleWaveData
{
    public Drawable sprite = null!;
    public float minScale = 0.9f, maxScale = 1.2f;

    /// <summary>The band of the first stage, and that from the fifth on.</summary>
    public float minBand = 56, maxBand = 1;

    public float scaleDownSpeed = 5;
    public float currentSpectrum;

    public int CurrentBand { get; private set; }

    public void SetStage(int stage) => CurrentBand = (int)Maths.Lerp(minBand, maxBand, stage * 0.25f);

    public void Follow(float[] spectrum)
    {
        float value = spectrum[CurrentBand];
        currentSpectrum = value < currentSpectrum ? Maths.Lerp(value, currentSpectrum, scaleDownSpeed * Time.Delta) : value;
        sprite.Node.LocalScale = sprite.Node.LocalScale with { Y = Maths.Lerp(minScale, maxScale, currentSpectrum) };
    }
}
