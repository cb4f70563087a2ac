using System.Runtime.InteropServices;

namespace Kite;

/// <summary>Plays one clip, and any number of one-shots over it. It falls silent when it is disabled.</summary>
public sealed class AudioSource : Component
{
    readonly List<Voice> oneShots = [];

    /// <summary>What has been stopped and still dies away. Nothing that happens to the source concerns it any more.</summary>
    readonly List<Voice> leaving = [];

    /// <summary>The clip while it plays or is paused.</summary>
    Voice? voice;
    double restingPosition;

    /// <summary>The last one-shots of the list that the mixer has not heard of yet.</summary>
    int freshOneShots;

    /// <summary>Another clip stops the source and starts at 0; the same clip changes nothing.</summary>
    public AudioClip? Clip
    {
        get;
        set
        {
            if (ReferenceEquals(field, value)) return;
            field = value;
            StopClip();
        }
    }

    public float Volume { get; set => Change(ref field, Bounded(value, 0, 1)); } = 1;

    public bool Mute { get; set => Change(ref field, value); }

    /// <summary>Speed and height together; 1 is as recorded. It may change every frame.</summary>
    public float Pitch { get; set => Change(ref field, Bounded(value, 0.01f, 8)); } = 1;

    public bool Loop { get; set => Change(ref field, value); }

    /// <summary>Seconds in which the clip comes up whenever it begins or goes on.</summary>
    public float FadeIn { get; set; }

    /// <summary>
    /// Seconds in which the clip dies away whenever it is stopped, paused or exchanged. It counts as silent from the first of
    /// them on, and is still heard when the source has gone.
    /// </summary>
    public float FadeOut { get; set; }

    /// <summary>While such a source plays, frames take their length from the sound device, so the game cannot drift.</summary>
    public bool KeepsTime { get; set; }

    /// <summary>The second of the clip that is heard in this frame. Below 0, the clip begins that much later.</summary>
    [Copied(false)]
    public double Position
    {
        get => voice?.PositionAt(Audio.Now) ?? restingPosition;
        set
        {
            restingPosition = double.IsFinite(value) ? value : 0;
            if (voice is not { } old) return;
            voice = old with { Since = Audio.Now, Offset = restingPosition };
            Audio.NoteChange();
        }
    }

    public bool IsPlaying => IsClipPlaying || oneShots.Exists(static shot => shot.Pitch > 0);

    internal bool IsClipPlaying => voice is { Pitch: > 0 };

    internal bool IsIdle => voice is null && oneShots.Count == 0 && leaving.Count == 0;

    // Not ActiveAndEnabled: a neighbour's wake hook may play a source that has yet to wake.
    bool CanSound => Enabled && Node.ActiveInHierarchy && !IsDestroyed;

    /// <summary>Goes on from the present position.</summary>
    public void Play()
    {
        if (Clip == null || !CanSound) return;
        var fade = voice is { Pitch: > 0 } playing ? playing.Fade : Fade.In(Audio.Now, FadeIn);
        voice = new Voice(Clip.Sound, Audio.Now, Position, Pitch, 1, Loop, fade);
        Audio.Join(this);
    }

    /// <summary>Plays a clip once, from its very first sample, over all else that the source plays, after the delay.</summary>
    public void PlayOneShot(AudioClip? clip, float loudness = 1, float delay = 0)
    {
        if (clip == null || !CanSound) return;
        oneShots.Add(new Voice(clip.Sound, Audio.Now + delay, 0, Pitch, loudness, Loops: false));
        freshOneShots++;
        Audio.Join(this);
    }

    /// <summary>Holds all that plays now. One-shots that come later are heard.</summary>
    public void Pause()
    {
        LetFade();
        Retime(running: 0, paused: 0);
    }

    /// <summary>Lets go on what was paused; a stopped source stays stopped.</summary>
    public void Resume()
    {
        if (voice is { Pitch: 0 } paused) voice = paused with { Fade = Fade.In(Audio.Now, FadeIn) };
        Retime(running: Pitch, paused: Pitch);
    }

    /// <summary>Ends clip and one-shots, and returns to 0.</summary>
    public void Stop()
    {
        oneShots.Clear();
        freshOneShots = 0;
        StopClip();
    }

    /// <summary>
    /// Measures the left channel of what was just played, muted or not, in bands of equal width up to half the output's rate.
    /// Their number is a power of two from 64 to 8192. A sine in the middle of a band reads as its amplitude.
    /// </summary>
    public void ReadSpectrum(Span<float> bands)
    {
        var frames = Spectrum.FramesFor(bands.Length);
        double from = Audio.Now - (double)frames.Length / Audio.Rate;
        voice?.MixInto(frames, from, Audio.Rate);
        foreach (var shot in oneShots) shot.MixInto(frames, from, Audio.Rate);
        Spectrum.Measure(frames, Volume, bands);
    }

    protected override void OnDisabled() => Stop();

    protected override void OnDestroyed() => Stop();

    /// <summary>Forgets what has come to its end.</summary>
    internal void Sweep()
    {
        if (voice is { } playing && (Clip == null || playing.IsOverAt(Audio.Now))) StopClip();
        oneShots.RemoveAll(static shot => shot.IsOverAt(Audio.Now));
        leaving.RemoveAll(static sound => sound.IsOverAt(Audio.Now));
        freshOneShots = Math.Min(freshOneShots, oneShots.Count);
    }

    /// <summary>Lists what is to be heard. New one-shots wait for the first moment that can still be changed.</summary>
    internal void Collect(List<Voice> voices, double earliest)
    {
        foreach (ref var shot in CollectionsMarshal.AsSpan(oneShots)[^freshOneShots..])
            shot = shot with { Since = Math.Max(shot.Since, earliest) };
        freshOneShots = 0;

        voices.AddRange(leaving);
        if (Mute) return;
        if (voice is { } playing) voices.Add(playing with { Gain = Volume });
        foreach (var shot in oneShots) voices.Add(shot with { Gain = shot.Gain * Volume });
    }

    static float Bounded(float value, float least, float most) => float.IsNaN(value) ? 1 : Math.Clamp(value, least, most);

    void LetFade()
    {
        if (FadeOut > 0 && !Mute && voice is { Pitch: > 0 } playing)
            leaving.Add(playing with { Gain = Volume, Fade = playing.Fade.Out(Audio.Now, FadeOut) });
    }

    void StopClip()
    {
        LetFade();
        voice = null;
        restingPosition = 0;
        Audio.NoteChange();
    }

    void Change<T>(ref T setting, T value) where T : IEquatable<T>
    {
        if (setting.Equals(value)) return;
        setting = value;
        Retime(running: Pitch, paused: 0);
    }

    void Retime(float running, float paused)
    {
        if (IsIdle) return;
        if (voice is { } old) voice = old.From(Audio.Now, old.Pitch > 0 ? running : paused) with { Loops = Loop };
        foreach (ref var shot in CollectionsMarshal.AsSpan(oneShots))
            shot = shot.From(Audio.Now, shot.Pitch > 0 ? running : paused);
        Audio.NoteChange();
    }
}
