using System.Runtime.InteropServices;

namespace Kite;

/// <summary>The heap from which Skia and the graphics driver take their memory.</summary>
internal static class NativeHeap
{
    const int TrimThreshold = -1, MapThreshold = -3;
    const int Megabyte = 1 << 20;

    /// <summary>
    /// A software OpenGL takes and frees megabytes in every frame. Left alone, the C library hands them back to the system
    /// each time, and getting them again costs up to 7 ms a frame.
    /// </summary>
    public static void KeepFreedMemory()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            SetOption(TrimThreshold, 64 * Megabyte);
            SetOption(MapThreshold, 16 * Megabyte);
        }
        catch (TypeLoadException)
        {
            // Another C library, without this setting: the game only runs a little slower.
        }
    }

    public static void GiveBackFreedMemory()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            Trim(0);
        }
        catch (TypeLoadException)
        {
            // As above.
        }
    }

    [DllImport("libc", EntryPoint = "malloc_trim")]
    static extern int Trim(nuint kept);

    [DllImport("libc", EntryPoint = "mallopt")]
    static extern int SetOption(int option, int value);
}
