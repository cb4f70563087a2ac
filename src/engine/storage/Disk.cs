namespace Kite;

/// <summary>Writing that a crash cannot leave half done.</summary>
public static class Disk
{
    /// <summary>
    /// Writes beside the file and then puts the result in its place; a private file is readable by this user only.
    /// A flushed one also outlasts a power cut.
    /// </summary>
    public static void Replace(string path, ReadOnlySpan<byte> bytes, bool keepPrivate = false, bool flush = false)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        string draft = $"{path}.{Environment.CurrentManagedThreadId}.tmp";
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write, BufferSize = 0 };
        if (keepPrivate && !OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;

        try
        {
            using (var file = new FileStream(draft, options))
            {
                file.Write(bytes);
                if (flush) file.Flush(flushToDisk: true);
            }
            File.Move(draft, path, overwrite: true);
        }
        catch
        {
            // On a full disk, its part of the file would be in the way of whatever is written next.
            File.Delete(draft);
            throw;
        }
    }

    /// <summary>Deletes what crashes in the middle of <see cref="Replace"/> have left in a folder and below it.</summary>
    public static void DropDrafts(string folder)
    {
        // Folders that cannot be read are skipped.
        var everywhere = new EnumerationOptions { RecurseSubdirectories = true };
        using var pause = KeptFile.Copying.EnterScope();
        foreach (string draft in Directory.EnumerateFiles(folder, "*.tmp", everywhere))
        {
            try
            {
                File.Delete(draft);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Journal.Warning($"{draft} cannot be deleted: {error.Message}");
            }
        }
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
        && !name.Any(letter => char.IsControl(letter) || "/\\:*?\"<>|".Contains(letter));
}
