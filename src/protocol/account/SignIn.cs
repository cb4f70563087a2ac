/// <summary>Signs a player in; an empty user id asks for a new player.</summary>
public sealed class LoginRequest : BaseRequest<LoginRequest>
{
    public string? fcmKey;
    public string? age;
    public string? gender;
    /// <summary>
    /// This and the next two stay null until the caller fills them; the constructor sets only the
    /// packet type.
    /// </summary>
    public UserDeviceInfo? userDeviceInfo;
    public UserSocialInfo? userSocialinfo;
    public GameInformation? gameInformation;
    public string? userName;

    public LoginRequest() => packetType = (int)GamePacketType.Login;
}

/// <summary>The build that signs in.</summary>
public sealed class GameInformation
{
    /// <summary>
    /// A const belongs to the type and not to an instance, so no caller can set it per request.
    /// </summary>
    public const long serialVersionUID = 1;
    public long id;
    public string? gameId;
    public long gameLevel;
    public string? buildVersion;
    public string? installationId;
    public bool isActive;
}

/// <summary>The social accounts by which the server finds a player again.</summary>
public sealed class UserSocialInfo
{
    /// <summary>
    /// The email, the three ids and fFirstName start as empty text, the other fields as null, so a
    /// check for a missing account must test for empty and not for null alone.
    /// </summary>
    public string email = "";
    public string facebookId = "";
    public string fFirstName = "";
    public string? fLastName;
    public string? fProfilePic;
    public string googleId = "";
    public string? gDisplayName;
    public string? gGivenName;
    public string? gProfilePic;
    public string appleId = "";
    public string? appleDisplayName;
    public List<string>? fbFriendsIds;
}

/// <summary>The device that signs in.</summary>
public sealed class UserDeviceInfo
{
    public long udId;
    public string? userName;
    public string? dvId;
    public string? gpId;
    public string? osVersion;
    public string? sdkVersion;
    public string? deviceBrand;
    public string? manufacture;
    public string? deviceModel;
    public string? deviceImei;
    public string? deviceResolution;
    public string? androidId;
    /// <summary>
    /// Both coordinates are held as text, so whoever fills them must choose a fixed number format:
    /// some cultures write a decimal comma.
    /// </summary>
    public string? longitude;
    public string? latitude;
    public string? simNetworkType;
    public string? networkCountry;
    public string? simSerialNumber;
    public string? deviceDisplay;
    public string? deviceHardware;
    public string? deviceProduct;
    public string? deviceSerialNumber;
    public string? deviceType;
    public string? deviceUser;
    /// <summary>
    /// Zero until set, so an unset count looks the same as a count of zero.
    /// </summary>
    public int gameOpenCount;

    /// <summary>In megabytes.</summary>
    public int deviceTotalMemory;
}
