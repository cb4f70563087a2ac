/// <summary>Asks for the player's wishlist.</summary>
public sealed class UserWishlistRequest : BaseRequest<UserWishlistRequest>
{
    public UserWishlistRequest() => packetType = (int)GamePacketType.UserWishlist;
}

/// <summary>The answer to <see cref="UserWishlistRequest"/>.</summary>
public sealed class UserWishlistResponse : BaseResponse<UserWishlistResponse>
{
    public List<SongDetails>? userWishlists;
}

/// <summary>Puts a song on the wishlist or takes it off.</summary>
public sealed class UpdateuserWishlistRequest : BaseRequest<UpdateuserWishlistRequest>
{
    public bool isWishlist;
    public string? songId;

    public UpdateuserWishlistRequest() => packetType = (int)GamePacketType.UpdateWishlist;
}

/// <summary>The answer to <see cref="UpdateuserWishlistRequest"/>.</summary>
public sealed class UpdateWishlistResponse : BaseResponse<UpdateWishlistResponse>;

/// <summary>Takes a song that is offered for free.</summary>
public sealed class UnlockSongRequest : BaseRequest<UnlockSongRequest>
{
    public string? songId;

    public UnlockSongRequest() => packetType = (int)GamePacketType.UnlockSong;
}

/// <summary>The answer to <see cref="UnlockSongRequest"/>.</summary>
public sealed class UnlockSongResponse : BaseResponse<UnlockSongResponse>;
