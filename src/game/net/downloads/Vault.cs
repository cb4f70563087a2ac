namespace Quillon;

/// <summary>Reads and writes files under this device's content key. It is made on the main thread and used on any.</summary>
sealed class Vault
{
    readonly byte[] key = ContentCredentials.Key, salt = ContentCredentials.IV;

    /// <summary>None if the file is missing, damaged or another device's.</summary>
    public byte[]? Read(string path)
    {
        try
        {
            return AESCrypto.AESDecryptBytes(File.ReadAllBytes(path), key, salt);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <summary>Whether so many plain bytes may be in the file: the cipher fills up the last of its blocks of 16.</summary>
    public static bool Holds(string path, long size) =>
        new FileInfo(path) is { Exists: true, Length: var length } && length == (size / 16 + 1) * 16;

    /// <summary>Writes in the background, and calls back on the main thread if the file is in its place.</summary>
    public Task<bool> Write(string path, byte[] plain, Action written) => Background.Run(() => TryWrite(path, plain), done =>
    {
        if (done.Result) written();
    });

    /// <summary>Writes on the calling thread, and says whether the file is in its place.</summary>
    public bool TryWrite(string path, byte[] plain) =>
        AESCrypto.AESEncryptBytes(plain, key, salt) is { } encrypted && TryReplace(path, encrypted);

    /// <summary>A full disk only costs a download next time, so it is a line in the log and no more.</summary>
    public static bool TryReplace(string path, byte[] bytes)
    {
        try
        {
            Disk.Replace(path, bytes);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Journal.Warning($"Unable to create and write the file data for path: {path} "
                + $"with Directory as {Path.GetDirectoryName(path)}: {error.Message}");
            return false;
        }
    }
}
