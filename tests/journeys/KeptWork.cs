using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using Quillon.Server;

namespace Quillon.Journeys;

/// <summary>
/// The sounds that earlier journeys have decoded, and the server's pictures that they have drawn, beside the build: each journey is
/// a process of its own, and would spend a fifth of its time on doing the same anew. Measurements share the harness, but decode and
/// draw like a player's game.
/// </summary>
static class KeptWork
{
    /// <summary>Linux's number for the advice to use pages of 2 MB.</summary>
    const int LargePages = 14;

    static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "kept");

    [ModuleInitializer]
    internal static void Use() => (Pcm.Decoder, Pictures.Artist) = (Decode, Draw);

    static Pcm Decode(byte[] file)
    {
        string path = PathFor(file);
        if (IsKept(path, typeof(Pcm).Assembly)) return Read(path);

        var sound = Pcm.Decode(file);
        Keep(path, MemoryMarshal.AsBytes<int>([sound.Channels, sound.Rate]), MemoryMarshal.AsBytes(sound.Samples.AsSpan()));
        return sound;
    }

    static Pcm Read(string path)
    {
        using var file = File.OpenRead(path);
        Span<int> format = stackalloc int[2];
        file.ReadExactly(MemoryMarshal.AsBytes(format));
        var samples = GC.AllocateUninitializedArray<short>((int)(file.Length - file.Position) / sizeof(short), pinned: true);
        if (OperatingSystem.IsLinux())
        {
            // A song has 13 MB, and in pages of 4 KB the kernel takes longer to hand them out than to read the file.
            nint start = Marshal.UnsafeAddrOfPinnedArrayElement(samples, 0) & -Environment.SystemPageSize;
            AdviseMemory(start, Buffer.ByteLength(samples), LargePages);
        }
        file.ReadExactly(MemoryMarshal.AsBytes(samples.AsSpan()));
        return new Pcm(samples, format[0], format[1]);
    }

    [DllImport("libc", EntryPoint = "madvise")]
    static extern int AdviseMemory(nint start, nint bytes, int advice);

    static byte[]? Draw(string address)
    {
        string path = PathFor(Encoding.UTF8.GetBytes(address));
        if (IsKept(path, typeof(Pictures).Assembly)) return File.ReadAllBytes(path);

        var picture = Pictures.Draw(address);
        if (picture is not null) Keep(path, picture);
        return picture;
    }

    static string PathFor(byte[] task) => Path.Combine(Folder, Convert.ToHexString(SHA256.HashData(task)));

    /// <summary>Whether it was done since its maker was built.</summary>
    static bool IsKept(string path, Assembly maker) => File.GetLastWriteTimeUtc(path) > File.GetLastWriteTimeUtc(maker.Location);

    // Other journeys may be at the same work: each finishes a file of its own, and the last one stays.
    static void Keep(string path, ReadOnlySpan<byte> start, ReadOnlySpan<byte> rest = default)
    {
        Directory.CreateDirectory(Folder);
        string unfinished = $"{path}.{Guid.NewGuid():N}";
        using (var file = File.Create(unfinished))
        {
            file.Write(start);
            file.Write(rest);
        }
        File.Move(unfinished, path, overwrite: true);
    }
}
