using System.Security.Cryptography;

namespace Quillon.Server;

/// <summary>The songs that players import from their devices.</summary>
static class OwnSongs
{
    const int MostMachines = 20;

    /// <summary>Only the name comes to the server; the audio stays on the device.</summary>
    [Applies(Packet.UserUploadedSong)]
    public static UserUploadedSongsResponse Import(Call call, UserUploadedSongsRequest request)
    {
        CheckRoom(call);
        string id = $"{SongIds.OwnMark}_{RandomNumberGenerator.GetHexString(12)}";
        call.Player.ImportedSongs[id] = Profiles.Tidy(request.songName) ?? "";
        return new() { songId = id };
    }

    /// <summary>
    /// The songs lie on the machine on which they were imported, and only there can one be removed. So each has its own places.
    /// </summary>
    public static void CheckRoom(Call call)
    {
        int all = call.Player.ImportedSongs.Count, most = call.Economy.Players.MostImportedSongs;
        int here = int.TryParse(call.Attribute(Attributes.OwnSongs), out int told) ? told : all;
        Refusal.Unless(here < most && all < most * MostMachines, "ID_OWN_TOOMANY");
    }

    /// <summary>What a game cannot read off the files again, should its own lists get lost.</summary>
    public static IEnumerable<UserSongProgressInfo> Records(Call call) => string.IsNullOrEmpty(call.Request.userId)
        ? []
        : from id in call.Player.ImportedSongs.Keys
          let progress = call.ProgressOn(id)
          select new UserSongProgressInfo { songId = id, starsEarned = progress.Stars, bestScore = progress.Best };

    [Applies(Packet.RemoveUserUploadedSong)]
    public static void Remove(Call call, RemoveUserUploadedSongsRequest request)
    {
        if (request.songId is { } id && call.Player.ImportedSongs.Remove(id)) call.Player.Songs.Remove(id);
    }
}
