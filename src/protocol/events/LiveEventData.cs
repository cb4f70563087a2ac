namespace Lyr.LiveEvents;

/// <summary>A live event as the server describes it.</summary>
public sealed class LiveEventData
{
    /// <summary>The event of this name is shown as the player's achievements, and nowhere else.</summary>
    public const string Achievements = "Daily Challenges";

    public string? eventId;
    public string? eventType;
    public string? eventName;
    public string? eventNameKey;
    public bool isEnabled;
    public bool isEventSeen;
    public bool isLeaderBoardRewards;
    public bool hasLeaderBoard;
    public List<LeaderBoardReward>? leaderboardRewards;
    public string? eventBanner;

    /// <summary>Where the lobby's countdown sits, as "x,y" in fractions.</summary>
    public string? timerPosition;

    public string? leaderBoardValue;
    public string? rewardsBanner;
    public Dictionary<string, string>? eventPlayInfo;
    public Dictionary<string, string>? eventPlayInfoKey;
    public bool isRepeatable;
    public int repeatCount;
    public int eventLength;
    public string? eventDownTime;

    /// <summary>Unix milliseconds in decimal digits, as is the end.</summary>
    public string? eventStartTime;

    public string? eventEndTime;
    public List<TaskGroupData_QL>? taskGroups;
    public EventDialogData_QL? introDialogData;
    public EventDialogData_QL? endDialogData;
    public EventProgressDialogData_QL? dialogsProgeressData;
    public EventWidgetData_QL? eventWidgetData;
    public bool isIntroDialogRequired;
    public bool isEndDialogRequired;
    public EventStatus eventStatus;
    public bool endScreenSeen;
    public string? lobby_image_url;
    public Dictionary<string, List<Reward_QL>>? eventRewardsMap;
}

/// <summary>Whether the server runs an event.</summary>
public enum EventStatus
{
    ACTIVE,
    INACTIVE,
}
