using System.Security.Cryptography;

namespace Quillon.Server;

/// <summary>The songs that players import from their devices.</summary>
static class OwnSongs
{
    /// <summary>Only the name comes to the server; the audio stays on the device.</summary>
    [Applies(Packet.UserUploadedSong)]
    public static UserUploadedSongsResponse Import(Call call, UserUploadedSongsRequest request)
    {
        CheckRoom(call);
        string id = $"{SongIds.OwnMark}_{RandomNumberGenerator.GetHexString(12)}";
        call.Player.ImportedSongs[id] = Profiles.Tidy(request.songName) ?? "";
        return new() { songId = id };
    }

    public static void CheckRoom(Call call) => Refusal.Unless(
        call.Player.ImportedSongs.Count < call.Economy.Players.MostImportedSongs, "ID_OWN_TOOMANY");

    [Applies(Packet.RemoveUserUploadedSong)]
    public static void Remove(Call call, RemoveUserUploadedSongsRequest request)
    {
        if (request.songId is { } id && call.Player.ImportedSongs.Remove(id)) call.Player.Songs.Remove(id);
    }
}
