using System.Runtime.InteropServices;
using System.Text;
using SDL;
using static SDL.SDL3;

namespace Kite;

/// <summary>
/// The system's default sound device. A thread of ours keeps its queue full: a callback from the device's own thread would stand
/// still for as long as a garbage collection takes.
/// </summary>
sealed unsafe class SdlOutput : AudioOutput
{
    /// <summary>11 ms at 48 kHz. With half of that, sound servers leave a gap now and then, even on a quiet machine.</summary>
    const string WantedBlock = "512";

    const int MillisecondsBetweenTopUps = 20, MillisecondsBetweenChecks = 500;

    static int devicesAtLastTry;

    readonly SDL_AudioStream* stream;
    readonly SDL_AudioDeviceID device;
    readonly AutoResetEvent wake = new(false);
    Thread? feeder;
    volatile bool closed, outdated;

    SdlOutput(SDL_AudioDeviceID device, SDL_AudioStream* stream, int rate, int block)
        : base(SDL_GetAudioDeviceName(device) ?? "", rate, block)
    {
        this.device = device;
        this.stream = stream;
    }

    internal override int Queued => Math.Max(0, SDL_GetAudioStreamQueued(stream)) / sizeof(Vector2);

    internal override bool IsOutdated => outdated;

    public static bool StartDriver()
    {
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, WantedBlock);
        return SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    /// <summary>Whether another try is worth it: some drivers fill the console at each one that fails.</summary>
    public static bool HasNewDevices() => CountDevices() != devicesAtLastTry;

    public static SdlOutput? Open()
    {
        devicesAtLastTry = CountDevices();
        var device = SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null);
        if (device == 0) return null;

        // At the device's own rate: SDL's resampler holds frames back, which would blur the count of those taken.
        SDL_AudioSpec format;
        int block;
        var ours = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2 };
        if (SDL_GetAudioDeviceFormat(device, &format, &block)) ours.freq = format.freq;
        var stream = ours.freq > 0 ? SDL_CreateAudioStream(&ours, &format) : null;
        if (stream != null && SDL_BindAudioStream(device, stream)) return new SdlOutput(device, stream, ours.freq, block);

        SDL_DestroyAudioStream(stream);
        SDL_CloseAudioDevice(device);
        return null;
    }

    internal override void Start(Action topUp)
    {
        feeder = new Thread(() => Feed(topUp)) { Name = "Audio", IsBackground = true, Priority = ThreadPriority.Highest };
        feeder.Start();
    }

    internal override void Put(ReadOnlySpan<Vector2> frames)
    {
        fixed (Vector2* first = frames) SDL_PutAudioStreamData(stream, (nint)first, frames.Length * sizeof(Vector2));
    }

    internal override void Hold() => SDL_LockAudioStream(stream);

    internal override void Clear() => SDL_ClearAudioStream(stream);

    internal override void Release()
    {
        SDL_UnlockAudioStream(stream);
        wake.Set();
    }

    internal override void Close()
    {
        closed = true;
        wake.Set();
        feeder?.Join();
        wake.Dispose();
        SDL_DestroyAudioStream(stream);
        SDL_CloseAudioDevice(device);
    }

    static int CountDevices()
    {
        int count;
        SDL_free(SDL_GetAudioPlaybackDevices(&count));
        return count;
    }

    void Feed(Action topUp)
    {
        byte[] name = Encoding.UTF8.GetBytes(Name);
        for (long nextCheck = 0; !closed; wake.WaitOne(MillisecondsBetweenTopUps))
        {
            topUp();
            if (Environment.TickCount64 < nextCheck) continue;
            nextCheck = Environment.TickCount64 + MillisecondsBetweenChecks;
            if (!IsStill(name)) outdated = true;
        }
    }

    // When the default changes SDL moves the stream over by itself, and sends no event unless the format differs.
    bool IsStill(byte[] name)
    {
        SDL_AudioSpec format;
        int block;
        return SDL_GetAudioDeviceFormat(device, &format, &block) && format.freq == Rate && block == Block
            && MemoryMarshal.CreateReadOnlySpanFromNullTerminated(Unsafe_SDL_GetAudioDeviceName(device))
                .SequenceEqual(name);
    }
}
