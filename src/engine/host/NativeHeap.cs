using System.Runtime.InteropServices;

namespace Kite;

/// <summary>The heap from which Skia and the graphics driver take their memory.</summary>
public static class NativeHeap
{
    const int TrimThreshold = -1, MapThreshold = -3, MostHeaps = -8;
    const int Megabyte = 1 << 20;

    /// <summary>
    /// Lets the threads share their heaps. Each of some thirty would get one of its own, with free memory that no other can use:
    /// 50 MB in all. Call it first, since the C library settles their number once there are a few.
    /// </summary>
    public static void Share() => SetOption(MostHeaps, 2);

    /// <summary>
    /// A software OpenGL takes and frees much in every frame. Left alone, the C library hands it back to the system each time,
    /// and getting it again costs up to 7 ms a frame.
    /// </summary>
    internal static void KeepFreedMemory()
    {
        SetOption(TrimThreshold, 8 * Megabyte);
        SetOption(MapThreshold, Megabyte);
    }

    internal static void GiveBackFreedMemory() => Try(() => Trim(0));

    static void SetOption(int option, int value) => Try(() => Set(option, value));

    static void Try(Func<int> call)
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            call();
        }
        catch (TypeLoadException)
        {
            // Another C library, without this call: the game only runs a little slower, or takes more memory.
        }
    }

    [DllImport("libc", EntryPoint = "malloc_trim")]
    static extern int Trim(nuint kept);

    [DllImport("libc", EntryPoint = "mallopt")]
    static extern int Set(int option, int value);
}
