namespace Quillon.Server;

/// <summary>The songs that a player likes, and those that he wishes for.</summary>
static class Wishes
{
    [Applies(Packet.LikeSong)]
    public static void Like(Call call, LikeSongRequest request) =>
        call.Player.Song(call.Song(request.songId).Id).Liked = request.isLiked;

    [Applies(Packet.UpdateWishlist)]
    public static void Wish(Call call, UpdateuserWishlistRequest request)
    {
        var song = call.Player.Song(call.Song(request.songId).Id);
        (song.Wished, song.WishedAt) = (request.isWishlist && !song.Owned, call.Now);
        foreach (var old in Of(call).Skip(Wishlist.Places).ToList()) call.Player.Song(old.Id).Wished = false;
    }

    [Answers(Packet.UserWishlist)]
    public static UserWishlistResponse Show(Call call) => new() { userWishlists = [.. Of(call).Select(call.Details)] };

    /// <summary>The latest wish first: that song comes with the next case.</summary>
    public static IEnumerable<Song> Of(Call call) => call.Economy.Songs
        .Where(song => call.ProgressOn(song).Wished).OrderByDescending(song => call.ProgressOn(song).WishedAt);
}
