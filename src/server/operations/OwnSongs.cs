using System.Security.Cryptography;

namespace Quillon.Server;

/// <summary>A player's likes, wishes and the songs imported from the device.</summary>
static class OwnSongs
{
    public const string ImportedMark = "UUS";

    [Applies(Packet.LikeSong)]
    public static void Like(Call call, LikeSongRequest request) =>
        call.Player.Song(call.Song(request.songId).Id).Liked = request.isLiked;

    [Applies(Packet.UpdateWishlist)]
    public static void Wish(Call call, UpdateuserWishlistRequest request) =>
        call.Player.Song(call.Song(request.songId).Id).Wished = request.isWishlist;

    [Answers(Packet.UserWishlist)]
    public static UserWishlistResponse Wishlist(Call call) => new() { userWishlists = [.. Wished(call).Select(call.Details)] };

    public static IEnumerable<Song> Wished(Call call) => call.Economy.Songs.Where(song => call.ProgressOn(song).Wished);

    /// <summary>Only the name comes to the server; the audio stays on the device.</summary>
    [Applies(Packet.UserUploadedSong)]
    public static UserUploadedSongsResponse Import(Call call, UserUploadedSongsRequest request)
    {
        CheckRoom(call);
        string id = $"{ImportedMark}_{RandomNumberGenerator.GetHexString(12)}";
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
