/// <summary>Measures the spectrum of a source in every frame in which it plays, for all that moves with the music.</summary>
public sealed class AudioSpectrum : Component
{
    /// <summary>Listeners get the same array every frame.</summary>
    public static Action<float[]>? spectrumValues;

    /// <summary>The lowest band of the last measurement.</summary>
    public static float amplitude;

    public AudioSource? audioSource;
    public int spectrumSize = 64;

    float[] m_audioSpectrum = [];

    protected override void OnWake() => m_audioSpectrum = new float[spectrumSize];

    protected override void OnStep()
    {
        if (audioSource == null || !audioSource.IsPlaying) return;
        audioSource.ReadSpectrum(m_audioSpectrum);
        amplitude = m_audioSpectrum[0];
        spectrumValues?.Invoke(m_audioSpectrum);
    }
}
