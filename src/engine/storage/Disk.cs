using System.Text.RegularExpressions;

namespace Kite;

/// <summary>
/// Writing that a crash cannot leave half done, and changing files that somebody reads. On Windows those can neither be replaced
/// nor deleted, and every new file is read for a moment by a virus scanner.
/// </summary>
public static partial class Disk
{
    /// <summary>Milliseconds of the last of some pauses, each twice as long as the one before.</summary>
    const int LongestPause = 64;

    /// <summary>
    /// Writes beside the file and then puts the result in its place; a private file is readable by this user only.
    /// A flushed one also outlasts a power cut.
    /// </summary>
    public static void Replace(string path, ReadOnlySpan<byte> bytes, bool keepPrivate = false, bool flush = false)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        string draft = $"{path}.{Environment.ProcessId}-{Environment.CurrentManagedThreadId}.tmp";
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write, BufferSize = 0 };
        if (keepPrivate && !OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;

        try
        {
            using (var file = new FileStream(draft, options))
            {
                file.Write(bytes);
                if (flush) file.Flush(flushToDisk: true);
            }
            Move(draft, path);
        }
        catch
        {
            // On a full disk, its part of the file would be in the way of whatever is written next.
            Delete(draft);
            throw;
        }
    }

    /// <summary>What is in the file, even if somebody keeps it to himself for a moment.</summary>
    public static byte[] Read(string path)
    {
        byte[] bytes = [];
        Patiently(() => bytes = File.ReadAllBytes(path));
        return bytes;
    }

    /// <summary>
    /// Throws if this user may not read and write all files in the folder, as after a start as another one. They would pass for
    /// damaged, and the program would begin anew.
    /// </summary>
    public static void CheckAccess(string folder)
    {
        foreach (string file in Directory.EnumerateFiles(folder))
        {
            try
            {
                File.OpenHandle(file, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite | FileShare.Delete).Dispose();
            }
            catch (IOException)
            {
                // Whoever has it now will be done with it soon.
            }
        }
    }

    /// <summary>Puts a finished file in its place, whatever was there.</summary>
    public static void Move(string from, string to) => Patiently(() => File.Move(from, to, overwrite: true));

    /// <summary>Whether the file is gone now. If not, the log says why.</summary>
    public static bool Delete(string path)
    {
        try
        {
            if (Path.Exists(path)) Patiently(() => File.Delete(path));
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Journal.Warning($"{path} cannot be deleted: {error.Message}");
            return false;
        }
    }

    /// <summary>Deletes what crashes in the middle of <see cref="Replace"/> have left in a folder and below it.</summary>
    public static void DropDrafts(string folder)
    {
        // Folders that cannot be read are skipped.
        var everywhere = new EnumerationOptions { RecurseSubdirectories = true };
        using var pause = KeptFile.Copying.EnterScope();
        foreach (string draft in Directory.EnumerateFiles(folder, "*.tmp", everywhere)) Delete(draft);
    }

    /// <summary>
    /// Whether there is a file with something in it, to be asked before one of the player's own is opened. Pipes and devices have
    /// no length, and whoever opens one may wait for ever.
    /// </summary>
    public static bool HasContent(string path)
    {
        var file = new FileInfo(path);
        return file.Exists && (file.ResolveLinkTarget(returnFinalTarget: true) ?? file) is FileInfo { Exists: true, Length: > 0 };
    }

    /// <summary>Whether a name from outside can serve as a file's name without leading anywhere else.</summary>
    public static bool IsPlainName(string? name) =>
        name is { Length: > 0 and <= 200 } && name.Trim('.', ' ') == name
        && !name.Any(letter => char.IsControl(letter) || "/\\:*?\"<>|".Contains(letter)) && !DeviceName().IsMatch(name);

    /// <summary>Windows takes these for devices in every folder, whatever follows the dot.</summary>
    [GeneratedRegex(@"^(con|prn|aux|nul|com\d|lpt\d) *(\.|$)", RegexOptions.IgnoreCase)]
    private static partial Regex DeviceName();

    static void Patiently(Action change)
    {
        for (int pause = 1; ; pause *= 2)
        {
            try
            {
                change();
                return;
            }
            catch (Exception error) when (OperatingSystem.IsWindows() && pause <= LongestPause
                && error is IOException or UnauthorizedAccessException)
            {
                Thread.Sleep(pause);
            }
        }
    }
}
