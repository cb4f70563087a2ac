namespace Kite;

/// <summary>
/// Where the sources' sound goes, and the clock that they share. Until an output is opened, and on a machine without one,
/// sources play on silently and in time.
/// </summary>
public static class Audio
{
    const int RateWithoutDevice = 48000;
    const double SecondsBetweenSearches = 3;

    static readonly List<AudioSource> Sources = [];
    static Mixer? mixer;
    static DeviceClock? clock;
    static double nextSearch = double.PositiveInfinity;
    static bool changed;

    static Audio()
    {
        Time.Pace = BeginFrame;
        Engine.At(Phase.Input, WatchDevice);

        // Before the frame is drawn, not after: drawing takes longer than the whole way to the speaker.
        Engine.At(Phase.Layout, Commit);
        Engine.At(Phase.EndOfFrame, Commit);
        Engine.At(Phase.Shutdown, () =>
        {
            // Cut off in mid-wave, the music would end with a crack. The window is gone by now.
            mixer?.FadeOut();
            Connect(null);
        });
    }

    /// <summary>The output was exchanged, or has come or gone. Sources play on where they were.</summary>
    public static event Action? DeviceChanged;

    /// <summary>Frames a second of the output.</summary>
    public static int Rate => mixer?.Output.Rate ?? RateWithoutDevice;

    /// <summary>The moment that is heard in this frame, in seconds of the sound device's own time.</summary>
    public static double Now { get; private set; }

    /// <summary>Plays through the system's default device from now on, whichever that is or becomes.</summary>
    public static void Open()
    {
        if (SdlOutput.StartDriver())
        {
            Connect(SdlOutput.Open());
            nextSearch = Time.Real + SecondsBetweenSearches;
        }
        if (mixer is null) Journal.Info($"No sound device ({SDL.SDL3.SDL_GetError()}): playing on silently.");
    }

    /// <summary>Plays through this output, or none, as if the player had plugged it in.</summary>
    public static void Use(AudioOutput? output)
    {
        Connect(output);
        Engine.Guarded(DeviceChanged);
    }

    internal static void Join(AudioSource source)
    {
        if (!Sources.Contains(source)) Sources.Add(source);
        changed = true;
    }

    internal static void NoteChange() => changed = true;

    static void Connect(AudioOutput? output)
    {
        mixer?.Dispose();
        mixer = output is null ? null : new Mixer(output, Now);
        clock = mixer is null ? null : new DeviceClock(mixer);
        changed = true;
    }

    static double BeginFrame(double seconds)
    {
        bool songPlays = Sources.Exists(static source => source.KeepsTime && source.IsClipPlaying);
        mixer?.Pass(seconds);
        double heard = clock?.Advance(Now, seconds, mayLeap: !songPlays) ?? seconds;
        Now += heard;

        foreach (var source in Sources) source.Sweep();
        Sources.RemoveAll(static source => source.IsIdle);
        return songPlays ? heard : seconds;
    }

    static void WatchDevice()
    {
        if (mixer is { Output.IsOutdated: true })
        {
            Connect(null);
            Use(SdlOutput.Open());
        }
        else if (mixer is null && Time.Real >= nextSearch)
        {
            nextSearch = Time.Real + SecondsBetweenSearches;
            if (SdlOutput.HasNewDevices() && SdlOutput.Open() is { } found) Use(found);
        }
    }

    static void Commit()
    {
        if (changed || mixer is { HasMoved: true }) mixer?.Rewrite(Sources);
        changed = false;
    }
}
