using System.Runtime.InteropServices;
using Kite;

namespace Quillon;

/// <summary>Takes the program's messages to the console that started it, and to a file for those who clicked on it.</summary>
static class Messages
{
    const uint Parent = uint.MaxValue;

    /// <summary>Bytes after which the next start begins the file anew.</summary>
    const int MostKept = 1 << 20;

    /// <summary>
    /// On Windows a program either opens a console window of its own or begins without one, even in a console. Call this first.
    /// </summary>
    public static void ReachConsole()
    {
        // Messages that are led into a file or another program have their way already.
        if (OperatingSystem.IsWindows() && Console.OpenStandardOutput() == Stream.Null) AttachConsole(Parent);
    }

    /// <summary>Also writes them to "messages.txt" in the folder, after those of earlier starts.</summary>
    public static void KeepIn(string folder)
    {
        try
        {
            string path = Path.Combine(Directory.CreateDirectory(folder).FullName, "messages.txt");
            var mode = new FileInfo(path) is { Exists: true, Length: > MostKept } ? FileMode.Create : FileMode.Append;
            var stream = new FileStream(path, mode, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete);
            var file = TextWriter.Synchronized(new StreamWriter(stream) { AutoFlush = true });
            file.WriteLine($"\n{DateTime.Now:yyyy-MM-dd} on {RuntimeInformation.OSDescription}");
            Journal.Written += (severity, line) => Keep(file, $"{severity}: {line}");
            AppDomain.CurrentDomain.UnhandledException += (_, end) => Keep(file, $"The end: {end.ExceptionObject}");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Journal.Warning($"Messages are not kept: {error.Message}");
        }
    }

    static void Keep(TextWriter file, string message)
    {
        try
        {
            file.WriteLine($"{DateTime.Now:HH:mm:ss} {message}");
        }
        catch (IOException)
        {
            // The disk is full, and a message about that would end here again.
        }
    }

    [DllImport("kernel32")]
    static extern bool AttachConsole(uint process);
}
