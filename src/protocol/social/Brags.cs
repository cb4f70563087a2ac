/// <summary>Dares a friend to beat a score.</summary>
public sealed class BragFriendRequest : BaseRequest<BragFriendRequest>
{
    public string? receiverId;
    public string? songId;
    public int senderScore;
    public int receiverScore;
    public int emojieId;

    public BragFriendRequest() => packetType = (int)GamePacketType.BragRequest;
}

/// <summary>The answer to <see cref="BragFriendRequest"/>.</summary>
public sealed class BragFriendResponse : BaseResponse<BragFriendResponse>;

/// <summary>A dare between two friends.</summary>
public sealed class BragActivity
{
    public string? receiverId;
    public string? senderId;
    public int receiverScore;
    public int senderscore;
    public string? receiverName;
    public string? senderName;
    public string? songId;
    public bool beaten;

    /// <summary>A <see cref="Quillon.DateText"/>.</summary>
    public string? createdTime;

    public string? url;
}

/// <summary>Asks for the pictures that can go with a brag.</summary>
public sealed class EmojiesRequest : BaseRequest<EmojiesRequest>
{
    public EmojiesRequest() => packetType = (int)GamePacketType.Emojie;
}

/// <summary>The answer to <see cref="EmojiesRequest"/>.</summary>
public sealed class EmojieResponse : BaseResponse<EmojieResponse>
{
    public List<EmojieDetails>? emojiesList;
}

/// <summary>A picture that can go with a brag.</summary>
public sealed class EmojieDetails
{
    public int id;
    public string? name;
    public string? imageUrl;
}
