using ProductReward;

namespace Quillon;

/// <summary>Asks for the messages to show in the lobby.</summary>
public sealed class GameNotificationRequest : BaseRequest<GameNotificationRequest>
{
    public GameNotificationRequest() => packetType = (int)GamePacketType.GameNotification;
}

/// <summary>The messages for the lobby; the attributes give an address for each type of button.</summary>
public sealed class GameNotificationResponse : BaseResponse<GameNotificationResponse>
{
    public List<GameNotificationData>? gameNotificationDatas;
}

/// <summary>A message or an offer for the lobby.</summary>
public sealed class GameNotificationData
{
    /// <summary>What a gift can cost, as <see cref="priceType"/> names it; with any other it is free.</summary>
    public const string ForGems = "Gems", ForVideo = "Ad";

    /// <summary>The id of what friends have done. Other messages have those of their rules, or larger ones.</summary>
    public const int OfFriends = 999;

    public int notificationId;
    public string? title;
    public string? titleKey;
    public string? message;
    public string? messageKey;
    public string? imageurl;
    public string? fgImgUrl;
    public NotificationRewardType rewardType;
    public int quantity;
    public int price;
    public string? priceType;
    public float height;
    public float width;
    public int priorityOrder;
    public List<ButtonData>? buttons;
    public SongDetails? song;
    public bool isShown;
    public int clickedButtonId;
    public RewardProductInfo? rewardProduct;
}

/// <summary>A button under a message.</summary>
public sealed class ButtonData
{
    public const string Ok = "Ok", Collect = "Collect", Cancel = "Cancel";

    public int buttonId;
    public string? name;
    public float height;
    public float width;
    public string? imgUrl;

    /// <summary>One of the three above, or a type that has an address.</summary>
    public string? type;
}

/// <summary>What a message gives.</summary>
public enum NotificationRewardType
{
    NONE,
    SONG,
    CHEST,
    GEMS,
}

/// <summary>Reports the button pressed under a message and takes what it gives.</summary>
public sealed class ClaimNotificationRewardRequest : BaseRequest<ClaimNotificationRewardRequest>
{
    public int notificationId;
    public int buttonId;

    public ClaimNotificationRewardRequest() => packetType = (int)GamePacketType.ClaimNotificationReward;
}

/// <summary>The answer to <see cref="ClaimNotificationRewardRequest"/>.</summary>
public sealed class ClaimNotificationRewardResponse : BaseResponse<ClaimNotificationRewardResponse>
{
    public SongDetails? songDetails;
    public int diamonds;
    public Dictionary<string, long>? rewards;
}

/// <summary>What a push message carries.</summary>
public sealed class BaseNotification
{
    public string? type;
    public string? notificationId;
    public Dictionary<string, string>? attributeMap;
}
