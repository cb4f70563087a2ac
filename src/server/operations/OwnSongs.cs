using System.Security.Cryptography;

namespace Quillon.Server;

/// <summary>A player's likes, wishes and the songs imported from the device.</summary>
static class OwnSongs
{
    /// <summary>The game's list has so many places.</summary>
    const int MostWishes = 6;

    [Applies(Packet.LikeSong)]
    public static void Like(Call call, LikeSongRequest request) =>
        call.Player.Song(call.Song(request.songId).Id).Liked = request.isLiked;

    /// <summary>A song that is wished for beyond the list's length takes the place of the oldest wish.</summary>
    [Applies(Packet.UpdateWishlist)]
    public static void Wish(Call call, UpdateuserWishlistRequest request)
    {
        var song = call.Player.Song(call.Song(request.songId).Id);
        (song.Wished, song.WishedAt) = (request.isWishlist && !song.Owned, call.Now);
        foreach (var old in Wished(call).Skip(MostWishes).ToList()) call.Player.Song(old.Id).Wished = false;
    }

    [Answers(Packet.UserWishlist)]
    public static UserWishlistResponse Wishlist(Call call) => new() { userWishlists = [.. Wished(call).Select(call.Details)] };

    /// <summary>The latest wish first: that song comes with the next case.</summary>
    public static IEnumerable<Song> Wished(Call call) => call.Economy.Songs
        .Where(song => call.ProgressOn(song).Wished).OrderByDescending(song => call.ProgressOn(song).WishedAt);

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
