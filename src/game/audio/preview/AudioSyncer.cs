namespace Quillon;

/// <summary>Hears a beat whenever the music's lowest band crosses a level, upwards or downwards.</summary>
public class AudioSyncer : Component
{
    /// <summary>The level, as <see cref="AudioSpectrum.amplitude"/> measures it.</summary>
    public float bias;

    /// <summary>The least number of seconds between two beats.</summary>
    public float timeStep;

    /// <summary>Seconds to the value of the beat.</summary>
    public float timeToBeat;

    /// <summary>Between two beats, the share of the way back that is covered in a second.</summary>
    public float restSmoothTime;

    protected bool m_isBeat;

    float m_audioValue, m_timer;

    protected virtual void OnBeat() => (m_isBeat, m_timer) = (true, 0);

    protected virtual void OnUpdate()
    {
        float m_previousAudioValue = m_audioValue;
        m_audioValue = AudioSpectrum.amplitude;
        if (m_previousAudioValue > bias != m_audioValue > bias && m_timer > timeStep) OnBeat();
        m_timer += Time.Delta;
    }

    protected override void OnStep() => OnUpdate();
}

/// <summary>Moves a value to that of the beat, and lets it sink back until the next.</summary>
public abstract class AudioSyncer<T> : AudioSyncer where T : struct
{
    T from, to;
    float elapsed;

    protected abstract T Value { get; set; }

    protected abstract T Rest { get; }

    protected abstract T NextBeat();

    protected abstract T Blend(T from, T to, float share);

    protected override void OnBeat()
    {
        base.OnBeat();
        (from, to, elapsed) = (Value, NextBeat(), 0);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!m_isBeat)
        {
            // A value at rest is not written, since that would have the screen drawn anew.
            if (!Value.Equals(Rest)) Value = Blend(Value, Rest, Maths.Clamp01(restSmoothTime * Time.Delta));
            return;
        }
        elapsed += Time.Delta;
        float share = timeToBeat > 0 ? Maths.Clamp01(elapsed / timeToBeat) : 1;
        Value = Blend(from, to, share);
        m_isBeat = share < 1;
    }
}
