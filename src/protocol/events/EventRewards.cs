using ProductReward;

/// <summary>Enters an event.</summary>
public sealed class JoinEventRequest : BaseRequest<JoinEventRequest>
{
    public string? eventId;

    public JoinEventRequest() => packetType = (int)GamePacketType.JoinEvent;
}

/// <summary>The answer to <see cref="JoinEventRequest"/>.</summary>
public sealed class JoinEventResponse : BaseResponse<JoinEventResponse>;

/// <summary>Asks for the player's rewards in one event.</summary>
public sealed class EventRewardsRequest : BaseRequest<EventRewardsRequest>
{
    public string? eventId;

    public EventRewardsRequest() => packetType = (int)GamePacketType.EventRewards;
}

/// <summary>The answer to <see cref="EventRewardsRequest"/>.</summary>
public sealed class EventRewardsResponse : BaseResponse<EventRewardsResponse>
{
    public Dictionary<string, List<EventRewardsPojo>>? userEventRewardsMap;
}

/// <summary>Asks for the player's rewards in several events.</summary>
public sealed class UserEventRewardsRequest : BaseRequest<UserEventRewardsRequest>
{
    public List<string>? eventIdList;

    public UserEventRewardsRequest() => packetType = (int)GamePacketType.UserEventRewards;

    public UserEventRewardsRequest(List<string>? eventIdList) : this() => this.eventIdList = eventIdList;
}

/// <summary>The answer to <see cref="UserEventRewardsRequest"/>.</summary>
public sealed class UserEventRewardsResponse : BaseResponse<UserEventRewardsResponse>
{
    /// <summary>By event, then by tag.</summary>
    public Dictionary<string, Dictionary<string, List<EventRewardsPojo>>>? userEventRewardsMap;
}

/// <summary>Takes event rewards that are due.</summary>
public sealed class ClaimPendingRewardsRequest : BaseRequest<ClaimPendingRewardsRequest>
{
    public List<int>? eventRewardIds;

    public ClaimPendingRewardsRequest() => packetType = (int)GamePacketType.ClaimEventRewards;

    public ClaimPendingRewardsRequest(List<int>? eventRewardIds) : this() => this.eventRewardIds = eventRewardIds;
}

/// <summary>The answer to <see cref="ClaimPendingRewardsRequest"/>.</summary>
public sealed class ClaimPendingRewardsResponse : BaseResponse<ClaimPendingRewardsResponse>
{
    public Dictionary<string, int>? updatedEconomy;

    /// <summary>Nothing was given for the reward now. It may have been taken, and celebrated, on another machine.</summary>
    public bool WasTakenBefore(int rewardId) =>
        attributes?.Find(each => each.key == Attributes.TakenBefore)?.value?.Split(',').Contains($"{rewardId}") == true;
}

/// <summary>A reward of an event and how far the player is with it.</summary>
public sealed class EventRewardsPojo
{
    public int eventRewardId;
    public int rewardId;
    public string? rewardType;
    public int rewardAmount;
    public string? eventId;
    public string? taskGroupId;
    public string? taskId;
    public EventRewardStatus rewardStatus;
    public List<RewardData>? rewardData;
}

/// <summary>Whether a reward is still to be earned, due or taken.</summary>
public enum EventRewardStatus
{
    INPROGRESS,
    RECEIVED,
    CLAIMED,
}
