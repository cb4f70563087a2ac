/// <summary>Asks what the player's friends have done.</summary>
public sealed class AddFriendsActivityRequest : BaseRequest<AddFriendsActivityRequest>
{
    public AddFriendsActivityRequest() => packetType = (int)GamePacketType.Activity;
}

/// <summary>The answer to <see cref="AddFriendsActivityRequest"/>.</summary>
public sealed class ActivityResponse : BaseResponse<ActivityResponse>
{
    public List<FriendsActivity>? friendsActivity;
    public List<BragActivity>? bragActivityList;
}

/// <summary>A change to a friendship.</summary>
public sealed class FriendsActivity
{
    public string? receiverId;
    public string? receiverName;

    /// <summary>A <see cref="Requesttype"/>.</summary>
    public int requestType;

    public string? createdTime;
}

/// <summary>What became of a friend request.</summary>
public enum Requesttype
{
    ACCEPTED,
    REJECTED,
    SENT,
    RECEIVED,
}

/// <summary>Asks what the player's friends have done on one song.</summary>
public sealed class MainsongfriendsRequest : BaseRequest<MainsongfriendsRequest>
{
    public string? songid;

    public MainsongfriendsRequest() => packetType = (int)GamePacketType.Activity;
}

/// <summary>The answer to <see cref="MainsongfriendsRequest"/>.</summary>
public sealed class MainsongfriendsResponse : BaseResponse<MainsongfriendsResponse>;

/// <summary>Asks for the news.</summary>
public sealed class NewsRequest : BaseRequest<NewsRequest>
{
    public NewsRequest() => packetType = (int)GamePacketType.News;
}

/// <summary>The answer to <see cref="NewsRequest"/>.</summary>
public sealed class NewsResponse : BaseResponse<NewsResponse>
{
    public List<NewsDetails>? newsDetailslList;
}

/// <summary>A piece of news.</summary>
public sealed class NewsDetails
{
    public string? image;
    public string? title;

    /// <summary>A paragraph each.</summary>
    public List<string>? description;

    public long availableAt;
}
