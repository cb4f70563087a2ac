using System.Security.Cryptography;
using Kite;
using Microsoft.AspNetCore.Http;

namespace Quillon.Server;

/// <summary>Profile pictures and log archives: one of each for a player, in the server's data folder.</summary>
sealed class Uploads(string dataFolder)
{
    /// <summary>Pictures are served under this path. Logs are only for whoever runs the server.</summary>
    public const string PicturePath = "/uploads/pictures/";

    const string LogPath = "/uploads/logs/";

    static readonly byte[][] PictureMarks = [[0x89, (byte)'P', (byte)'N', (byte)'G'], [0xFF, 0xD8, 0xFF]];
    static readonly byte[][] ArchiveMarks = [[(byte)'P', (byte)'K']];

    readonly Lock turn = new();

    /// <summary>Returns the picture's path on this server, or nothing if the request holds no picture.</summary>
    public Task<string?> KeepPicture(HttpRequest request, Card player) =>
        Keep(request, player, PicturePath, ".png", PictureMarks);

    public Task<string?> KeepLog(HttpRequest request, Card player) => Keep(request, player, LogPath, ".zip", ArchiveMarks);

    public void Forget(Card player)
    {
        Remove(player, PicturePath);
        Remove(player, LogPath);
    }

    async Task<string?> Keep(HttpRequest request, Card player, string path, string extension, byte[][] marks)
    {
        if (!request.HasFormContentType || (await request.ReadFormAsync()).Files["file"] is not { } file) return null;

        using var copy = new MemoryStream();
        await file.CopyToAsync(copy);
        byte[] bytes = copy.ToArray();
        if (!marks.Any(mark => bytes.AsSpan().StartsWith(mark))) return null;

        // A new name for new content, since games cache pictures by name.
        string name = $"{path}player{player.Number}-{Convert.ToHexStringLower(SHA256.HashData(bytes))[..16]}{extension}";
        lock (turn)
        {
            // The picture in use stays until the profile names another: that may fail.
            Remove(player, path, spared: player.Picture);
            File.WriteAllBytes(dataFolder + name, bytes);
        }
        return name;
    }

    void Remove(Card player, string path, string spared = "")
    {
        foreach (var old in Directory.CreateDirectory(dataFolder + path).GetFiles($"player{player.Number}-*"))
            if (path + old.Name != spared) Disk.Delete(old.FullName);
    }
}
