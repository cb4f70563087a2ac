using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Kite;

/// <summary>
/// Keeps a quarter of a second of the voices' sum queued at an output. When a voice changes, all that the device has not taken
/// yet is mixed again, so the long queue costs no delay.
/// </summary>
sealed class Mixer : IDisposable
{
    /// <summary>Outlasts a long garbage collection.</summary>
    const double QueuedSeconds = 0.25;

    /// <summary>What the main thread mixes itself after a change: enough until the output's thread has its turn.</summary>
    const double FirstAidSeconds = 0.06;

    /// <summary>The old mix fades into the new over about 3 ms, so that no stop, seek or change of volume clicks.</summary>
    const int SeamFrames = 128;

    /// <summary>How long the sound takes to die away at the end, and how long a device that hangs is given for it.</summary>
    const double FadeSeconds = 0.25, MostFadeSeconds = 0.5;

    /// <summary>Louder sums are bent towards 1 instead of being cut off there.</summary>
    const float Knee = 0.9f;

    readonly Lock gate = new();
    readonly List<Voice> voices = [];
    readonly Vector2[] chunk = new Vector2[1024];
    readonly Vector2[] seam = new Vector2[SeamFrames];
    long put, seamStart = -1;

    /// <summary>The moment at which the output's first frame was heard, as the queue was mixed and as it is known now.</summary>
    double mixedOrigin, origin;

    public Mixer(AudioOutput output, double now)
    {
        Output = output;
        mixedOrigin = origin = now;
        output.Start(TopUp);
    }

    public AudioOutput Output { get; }

    /// <summary>The number of frames that the device has taken so far.</summary>
    public long Taken
    {
        get { lock (gate) return put - Output.Queued; }
    }

    /// <summary>Whether the queue was mixed for other moments than it will be heard at.</summary>
    public bool HasMoved => origin != mixedOrigin;

    public double MomentOf(long frame) => origin + (double)frame / Output.Rate;

    /// <summary>Shifts all frames to later moments, with the next <see cref="Rewrite"/>.</summary>
    public void Move(double seconds) => origin += seconds;

    public void Pass(double seconds) => Output.Pass(seconds);

    public void Rewrite(List<AudioSource> sources)
    {
        lock (gate)
        {
            TakeBack();
            voices.Clear();
            foreach (var source in sources) source.Collect(voices, MomentOf(put));
            PutAnew();
        }
    }

    /// <summary>Lets all that is heard die away, and returns once the device has taken it.</summary>
    public void FadeOut()
    {
        long end;
        lock (gate)
        {
            if (voices.Count == 0) return;
            TakeBack();
            foreach (ref var voice in CollectionsMarshal.AsSpan(voices))
                voice = voice with { Fade = voice.Fade.Out(MomentOf(put), (float)FadeSeconds) };
            end = put + (long)(FadeSeconds * Output.Rate);
            PutAnew();
        }

        const double Nap = 0.01;
        for (double waited = 0; waited < MostFadeSeconds && Taken < end; waited += Nap)
        {
            Thread.Sleep(TimeSpan.FromSeconds(Nap));
            Output.Pass(Nap);
        }
    }

    public void Dispose() => Output.Close();

    void TopUp()
    {
        lock (gate) Forget();

        // The gate opens between chunks, so that the main thread never waits for long.
        while (true)
        {
            lock (gate)
            {
                if (Output.Queued >= QueuedSeconds * Output.Rate) return;
                PutChunk();
            }
        }
    }

    /// <summary>Takes what the device has not begun to play out of its queue, to be mixed again.</summary>
    void TakeBack()
    {
        Output.Hold();
        put -= Output.Queued;
        Output.Clear();

        // After two changes between the same two blocks, what was last heard is still the mix before the first.
        if (put != seamStart) Mix(seam);
        seamStart = put;
        mixedOrigin = origin;
    }

    void PutAnew()
    {
        while (put - seamStart < Math.Max(FirstAidSeconds * Output.Rate, 2 * Output.Block)) PutChunk();
        Output.Release();
    }

    /// <summary>Drops what nobody will hear again: a voice holds its clip's samples, which are 13 MB for a song.</summary>
    void Forget()
    {
        double heard = mixedOrigin + (double)(put - Output.Queued) / Output.Rate;
        for (int i = voices.Count - 1; i >= 0; i--)
            if (voices[i].IsOverAt(heard)) voices.RemoveAt(i);
    }

    void PutChunk()
    {
        Mix(chunk);
        if (put == seamStart)
            for (int i = 0; i < SeamFrames; i++) chunk[i] = Vector2.Lerp(seam[i], chunk[i], (i + 1f) / SeamFrames);
        Output.Put(chunk);
        put += chunk.Length;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void Mix(Span<Vector2> frames)
    {
        frames.Clear();
        if (voices.Count == 0) return;
        foreach (var voice in voices) voice.MixInto(frames, mixedOrigin + (double)put / Output.Rate, Output.Rate);
        foreach (ref var frame in frames) frame = new Vector2(Limit(frame.X), Limit(frame.Y));
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static float Limit(float value)
    {
        float excess = MathF.Abs(value) - Knee;
        return excess <= 0 ? value : MathF.CopySign(Knee + (1 - Knee) * excess / (excess + 1 - Knee), value);
    }
}
