using System.Runtime.InteropServices;

namespace Kite;

/// <summary>The heap from which Skia and the graphics driver take their memory.</summary>
public static class NativeHeap
{
    const int TrimThreshold = -1, MapThreshold = -3, MostHeaps = -8;
    const int Megabyte = 1 << 20;

    /// <summary>
    /// What opening a screen takes, in KB. The C library looks for the smallest gap that will do, so it is prepared in pieces as large
    /// as pictures: of 512 × 256 pixels, of 256 × 256 and of 128 × 128. A software OpenGL also takes many of the smallest ones for the
    /// triangles of a frame.
    /// </summary>
    static readonly int[] Stock = [.. Enumerable.Repeat(520, 4), .. Enumerable.Repeat(264, 10), .. Enumerable.Repeat(72, 60)];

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
        SetOption(TrimThreshold, 14 * Megabyte);
        SetOption(MapThreshold, Megabyte);
    }

    /// <summary>
    /// Has enough free memory ready for the next screen. The system provides each page only when it is first written to. On a
    /// virtual machine that takes up to 25 µs, so that the pictures of one screen held a frame up for 40 ms. Call it from the
    /// thread that draws, whose heap it is.
    /// </summary>
    internal static unsafe void FillStock()
    {
        if (!OperatingSystem.IsLinux()) return;
        var pieces = Array.ConvertAll(Stock, size => (Start: (nint)NativeMemory.Alloc((nuint)size * 1024), Size: size * 1024));
        Task.Run(() =>
        {
            foreach (var (start, size) in pieces)
            {
                for (int i = 0; i < size; i += Environment.SystemPageSize) ((byte*)start)[i] = 0;
                NativeMemory.Free((void*)start);
            }
        });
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
