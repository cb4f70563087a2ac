/// <summary>Asks for the player's friends and open requests.</summary>
public sealed class FriendListRequest : BaseRequest<FriendListRequest>
{
    public FriendListRequest() => packetType = (int)GamePacketType.FriendList;
}

/// <summary>The answer to <see cref="FriendListRequest"/>.</summary>
public sealed class FriendsListResponse : BaseResponse<FriendsListResponse>
{
    public FriendsMapResponse? friendsList;
}

/// <summary>Changes a friendship.</summary>
public sealed class AddFriendRequest : BaseRequest<AddFriendRequest>
{
    public string? friendId;
    public int uniqueId;
    public FriendRequestType requestType;

    public AddFriendRequest() => packetType = (int)GamePacketType.FriendRequest;
}

/// <summary>The answer to <see cref="AddFriendRequest"/>.</summary>
public sealed class FriendsDataResponse : BaseResponse<FriendsDataResponse>
{
    public FriendsMapResponse? friendsList;
}

/// <summary>The changes to a friendship.</summary>
public enum FriendRequestType
{
    ADD,
    REMOVE,
    ACCEPT,
    REJECT,
    CANCEL,
}

/// <summary>The player's friends, and the requests sent and received.</summary>
public sealed class FriendsMapResponse
{
    public List<FriendsData>? acceptedList;
    public List<FriendsData>? sentList;
    public List<FriendsData>? receivedList;
}

/// <summary>A player in a list of friends.</summary>
public sealed class FriendsData
{
    public int uniqueId;
    public string? userId;
    public string? userName;
    public string? image;
    public int venue;
}

/// <summary>Looks for players.</summary>
public sealed class SearchUserRequest : BaseRequest<SearchUserRequest>
{
    public string? searchkeyword;

    public SearchUserRequest() => packetType = (int)GamePacketType.SearchUser;
}

/// <summary>The answer to <see cref="SearchUserRequest"/>.</summary>
public sealed class SearchUserResponse : BaseResponse<SearchUserResponse>
{
    public List<SearchUser>? userSearchList;
}

/// <summary>A player who was found.</summary>
public sealed class SearchUser
{
    public int uniqueId;
    public int rank;
    public string? userId;
    public string? userName;
    public string? image;
    public int venue;
}
