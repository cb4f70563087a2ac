using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Security.Cryptography;

namespace Quillon.Journeys;

/// <summary>
/// The sounds that earlier journeys have decoded, beside the build: each journey is a process of its own, and would spend a
/// sixth of its time on decoding the same songs anew. Measurements share the harness, but decode like a player's game.
/// </summary>
static class KeptSounds
{
    static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "sounds");
    static readonly DateTime DecoderBuilt = File.GetLastWriteTimeUtc(typeof(Pcm).Assembly.Location);

    [ModuleInitializer]
    internal static void Use() => Pcm.Decoder = Decode;

    static Pcm Decode(byte[] file)
    {
        string path = Path.Combine(Folder, Convert.ToHexString(SHA256.HashData(file)));
        if (File.GetLastWriteTimeUtc(path) > DecoderBuilt) return Read(path);

        var sound = Pcm.Decode(file);
        Keep(sound, path);
        return sound;
    }

    static Pcm Read(string path)
    {
        using var file = File.OpenRead(path);
        Span<int> format = stackalloc int[2];
        file.ReadExactly(MemoryMarshal.AsBytes(format));
        var samples = GC.AllocateUninitializedArray<short>((int)(file.Length - file.Position) / sizeof(short));
        file.ReadExactly(MemoryMarshal.AsBytes(samples.AsSpan()));
        return new Pcm(samples, format[0], format[1]);
    }

    // Other journeys may be at the same sound: each finishes a file of its own, and the last one stays.
    static void Keep(Pcm sound, string path)
    {
        Directory.CreateDirectory(Folder);
        string unfinished = $"{path}.{Guid.NewGuid():N}";
        using (var file = File.Create(unfinished))
        {
            file.Write(MemoryMarshal.AsBytes<int>([sound.Channels, sound.Rate]));
            file.Write(MemoryMarshal.AsBytes(sound.Samples.AsSpan()));
        }
        File.Move(unfinished, path, overwrite: true);
    }
}
