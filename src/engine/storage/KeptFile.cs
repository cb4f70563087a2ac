namespace Kite;

/// <summary>
/// A small file that must not be lost. Its last good copy lies beside it and stands in when the file is damaged or gone.
/// </summary>
/// <remarks>
/// A write has reached the system when its call returns, which is all that a killed process needs. Only the copy is also
/// flushed, against power cuts, and on another thread: on a busy disk that takes longer than a frame.
/// </remarks>
public static class KeptFile
{
    public const string CopySuffix = ".copy";

    /// <summary>Added to the name of a file that could not be read, which is kept in case somebody can rescue it.</summary>
    public const string DamagedSuffix = ".damaged";

    /// <summary>Held while a copy is written.</summary>
    internal static readonly Lock Copying = new();

    /// <summary>The newest content of each file whose copy is due.</summary>
    static readonly Dictionary<string, byte[]> due = [];

    static Task copying = Task.CompletedTask;
    static bool isCopying;

    /// <summary>What the files were to hold whose last write has failed.</summary>
    static readonly Dictionary<string, byte[]> unwritten = [];

    static KeptFile() => Engine.At(Phase.Shutdown, () =>
    {
        CatchUp();
        FinishCopies();
    });

    /// <summary>Some file's last write has failed, so the next start will not find what it was to hold.</summary>
    public static bool CannotWrite
    {
        get { lock (unwritten) return unwritten.Count > 0; }
    }

    /// <summary>Tries again to write what could not be written.</summary>
    public static void CatchUp()
    {
        KeyValuePair<string, byte[]>[] late;
        lock (unwritten) late = [.. unwritten];
        foreach (var (path, bytes) in late)
        {
            // Another thread may have written something newer meanwhile.
            bool isDue;
            lock (unwritten) isDue = unwritten.GetValueOrDefault(path) == bytes;
            if (isDue) TryWrite(path, bytes);
        }
    }

    /// <summary>Readable by this user only. Throws when the file cannot be written; the copy may hold the content then.</summary>
    public static void Write(string path, byte[] bytes)
    {
        CopyLater(path, bytes);
        try
        {
            Disk.Replace(path, bytes, keepPrivate: true);
        }
        catch
        {
            lock (unwritten) unwritten[path] = bytes;
            throw;
        }
        lock (unwritten) unwritten.Remove(path);
    }

    /// <summary>For what the program can do without: a failure is only logged.</summary>
    public static void TryWrite(string path, byte[] bytes)
    {
        try
        {
            Write(path, bytes);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Journal.Warning($"{Path.GetFileName(path)} cannot be written: {error.Message}");
        }
    }

    /// <summary>What the reader makes of the file, or else of its copy; the default when there is neither.</summary>
    /// <param name="read">Throws when the bytes are damaged.</param>
    /// <param name="rescue">Makes what it can of a damaged file that has no good copy.</param>
    public static T? Read<T>(string path, Func<byte[], T?> read, Func<byte[], T?>? rescue = null)
    {
        var (name, copy) = (Path.GetFileName(path), path + CopySuffix);
        if (TryRead(path, read, out var content, out byte[]? bytes))
        {
            if (File.GetLastWriteTimeUtc(copy) < File.GetLastWriteTimeUtc(path)) CopyLater(path, bytes!);
            return content;
        }

        bool isDamaged = Path.Exists(path);
        if (isDamaged) SetAside(path);
        if (TryRead(copy, read, out content, out byte[]? copied))
        {
            Journal.Warning($"{name} is {(isDamaged ? "damaged" : "gone")}, and its last good copy stands in.");
            TryWrite(path, copied!);
            return content;
        }
        if (!isDamaged) return default;

        Journal.Warning($"{name} is damaged, has no good copy and starts anew.");
        return rescue is not null && bytes is not null ? rescue(bytes) : default;
    }

    /// <summary>For a value that is made once: the stored one if it is sound, and else a new one.</summary>
    internal static byte[] ReadOrMake(string path, Func<byte[]> make, Predicate<byte[]> isSound)
    {
        // A power cut can leave a file with its length but without its content.
        byte[]? stored = Read(path, bytes => isSound(bytes) && bytes.Any(each => each != 0)
            ? bytes
            : throw new InvalidDataException("It holds something else."));
        if (stored is not null) return stored;

        byte[] made = make();
        TryWrite(path, made);
        return made;
    }

    /// <summary>With all that is kept beside it.</summary>
    public static void Delete(string path)
    {
        using var pause = Copying.EnterScope();
        lock (due) due.Remove(path);
        lock (unwritten) unwritten.Remove(path);
        // The copy first: alone, it would bring back what was deleted.
        foreach (string suffix in new[] { CopySuffix, DamagedSuffix, "" }) Disk.Delete(path + suffix);
    }

    /// <summary>Returns when every file has its copy.</summary>
    public static void FinishCopies()
    {
        Task last;
        lock (due) last = copying;
        last.Wait();
    }

    static bool TryRead<T>(string path, Func<byte[], T?> read, out T? content, out byte[]? bytes)
    {
        (content, bytes) = (default, null);
        if (!Path.Exists(path)) return false;
        try
        {
            content = read(bytes = Disk.Read(path));
            return true;
        }
        catch (Exception error)
        {
            // Damaged bytes can make a reader fail in any way.
            Journal.Warning($"{Path.GetFileName(path)} cannot be read: {error.Message}");
            return false;
        }
    }

    static void SetAside(string path)
    {
        try
        {
            if (File.Exists(path)) Disk.Move(path, path + DamagedSuffix);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Journal.Warning($"{Path.GetFileName(path)} cannot be set aside: {error.Message}");
        }
    }

    static void CopyLater(string path, byte[] bytes)
    {
        lock (due)
        {
            due[path] = bytes;
            if (isCopying) return;
            isCopying = true;
            copying = Task.Run(CopyAllDue);
        }
    }

    static void CopyAllDue()
    {
        while (true)
        {
            lock (Copying)
            {
                string path;
                byte[] bytes;
                lock (due)
                {
                    isCopying = due.Count > 0;
                    if (!isCopying) return;
                    (path, bytes) = due.First();
                    due.Remove(path);
                }
                try
                {
                    Disk.Replace(path + CopySuffix, bytes, keepPrivate: true, flush: true);
                }
                catch (Exception error) when (error is IOException or UnauthorizedAccessException)
                {
                    Journal.Warning($"{Path.GetFileName(path)} cannot be copied: {error.Message}");
                }
            }
        }
    }
}
