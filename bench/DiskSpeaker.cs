using System.Diagnostics;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Quillon.Bench;

/// <summary>
/// Plays through SDL's disk driver, which writes to a file what a sound card would get, and notes when the file grows. So it
/// knows what was heard when, without asking the engine.
/// </summary>
internal sealed class DiskSpeaker
{
    const int BytesPerFrame = 2 * sizeof(short);
    const double Frame = 1.0 / 60;

    readonly string path = Path.GetTempFileName();
    readonly List<(double Time, long Frame)> marks = [];
    readonly Thread watcher;
    volatile bool stopped;
    double counted;

    public DiskSpeaker()
    {
        SDL_SetHintWithPriority(SDL_HINT_AUDIO_DRIVER, "disk", SDL_HintPriority.SDL_HINT_OVERRIDE);
        SDL_SetHint(SDL_HINT_AUDIO_DISK_OUTPUT_FILE, path);
        Audio.Open();
        Rate = Audio.Rate;
        watcher = new Thread(Watch) { Priority = ThreadPriority.Highest };
        watcher.Start();
        counted = Now;
    }

    static double Now => (double)Stopwatch.GetTimestamp() / Stopwatch.Frequency;

    public int Rate { get; }

    /// <summary>When the present frame began.</summary>
    public double FrameTime { get; private set; }

    /// <summary>Waits for the next frame as the window does, and returns the seconds that it stands for.</summary>
    public double AwaitFrame()
    {
        if (counted + Frame - Now is > 0 and var wait) SDL_DelayPrecise((ulong)(wait * 1e9));
        FrameTime = Now;
        double length = FrameTime - counted < 2 * Frame ? Frame : FrameTime - counted;
        counted += length;
        return length;
    }

    /// <summary>Ends the recording and returns it.</summary>
    public Pcm Stop()
    {
        Thread.Sleep(200);
        Audio.Use(null);
        stopped = true;
        watcher.Join();
        var played = new Pcm(MemoryMarshal.Cast<byte, short>(File.ReadAllBytes(path)).ToArray(), 2, Rate);
        File.Delete(path);
        return played;
    }

    /// <summary>After <see cref="Stop"/>: the frame of the recording that was played at this time.</summary>
    public double FrameAt(double time)
    {
        int after = Math.Clamp(~marks.BinarySearch((time, -1)), 1, marks.Count - 1);
        var (from, to) = (marks[after - 1], marks[after]);
        return from.Frame + (to.Frame - from.Frame) * (time - from.Time) / (to.Time - from.Time);
    }

    // The file is buffered: it grows to a frame at the moment when the block that begins with this frame no longer fits in.
    void Watch()
    {
        using var file = File.OpenHandle(path, share: FileShare.ReadWrite);
        for (long known = 0; !stopped; SDL_DelayNS(100_000))
        {
            long length = RandomAccess.GetLength(file);
            if (length > known) marks.Add((Now, length / BytesPerFrame));
            known = length;
        }
    }
}
