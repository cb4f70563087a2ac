namespace Quillon;

/// <summary>Asks for an event's standings.</summary>
public sealed class EventLeaderboardRequest : BaseRequest<EventLeaderboardRequest>
{
    public string? eventId;

    public EventLeaderboardRequest() => packetType = (int)GamePacketType.EventLeaderboard;
}

/// <summary>The answer to <see cref="EventLeaderboardRequest"/>.</summary>
public sealed class EventLeaderboardResponse : BaseResponse<EventLeaderboardResponse>
{
    public string? eventId;
    public List<UserLeaderboard>? users;

    /// <summary>The player's counts by statistic, then by song.</summary>
    public Dictionary<string, Dictionary<string, long>>? songAccumulatedValues;

    public List<UserLeaderboard>? getUsers() => users;

    public void setUsers(List<UserLeaderboard>? users) => this.users = users;
}

/// <summary>Takes what the player's rank in an ended event won.</summary>
public sealed class CollectEventLeaderBoardReward : BaseRequest<CollectEventLeaderBoardReward>
{
    public string? EventId;

    public CollectEventLeaderBoardReward() => packetType = (int)GamePacketType.CollectEventLeaderBoardReward;
}

/// <summary>The answer to <see cref="CollectEventLeaderBoardReward"/>.</summary>
public sealed class CollectEventLeaderBoardRewardResponse : BaseResponse<CollectEventLeaderBoardRewardResponse>;
