using Quillon;

/// <summary>Asks for the player's profile.</summary>
public sealed class UserProfileRequest : BaseRequest<UserProfileRequest>
{
    public bool isUserTap;

    public UserProfileRequest() => packetType = (int)GamePacketType.UserProfile;
}

/// <summary>The player's profile: statistics, medals and balances.</summary>
public sealed class UserDetails : BaseResponse<UserDetails>
{
    public int longestStreak;
    public int bestScore;
    public float averageScore;
    public int totalScore;
    public int bestScoreGenre;
    public string? mostPlayedGenre;
    public int globalRank;
    public int totalSongs;
    public string? userName;
    public int level;
    public int journeyVersion;
    public long avgExtreme;
    public long avHard;
    public long avgNormal;
    public int uniquePlayedSongs;
    public int playedCount;
    public int perfect;
    public int perfectPlus;
    public int missedTiles;
    public int great;
    public int userVenue;

    /// <summary>Empty leaves the picture that the device knows.</summary>
    public string? profileUrl;

    public Dictionary<string, int>? userMedals;
    public List<SongDetails>? likedSongs;
    public List<SongDetails>? mostPlayedSongs;

    /// <summary>How many songs hold each number of stars.</summary>
    public Dictionary<int, int>? starSongsCount;

    public bool hasSocialImage;
    public string? gender;
    public string? location;
    public string? age;
    public Dictionary<CurrencyType, int>? userEconomy;
    public Dictionary<int, int>? userPowerUps;

    /// <summary>By the keys of <see cref="Goods"/>.</summary>
    public Dictionary<string, long>? userBalance;

    /// <summary>The ids of the owned products, by the name of their kind.</summary>
    public Dictionary<string, string>? userNonAccumulatedProduct;

    public int diamonds { get => (int)GetUserProgress(Goods.Gems); set => (userBalance ??= [])[Goods.Gems] = value; }
    public long coins { get => GetUserProgress(Goods.Coins); set => (userBalance ??= [])[Goods.Coins] = value; }
    public int stars { get => (int)GetUserProgress(Goods.Stars); set => (userBalance ??= [])[Goods.Stars] = value; }

    public long GetUserProgress(string? key) => string.IsNullOrEmpty(key) ? 0 : userBalance?.GetValueOrDefault(key) ?? 0;
}

/// <summary>Changes the profile; what is null stays as it is.</summary>
public sealed class UpdateUserDetailsRequest : BaseRequest<UpdateUserDetailsRequest>
{
    public string? imageUrl;
    public string? name;
    public string? location;
    public string? age;
    public string? gender;
    public string? gameLanguage;
    public string? primaryLanguage;
    public List<string>? prefferedLanguages;
    public bool isSocialLoginImage;

    public UpdateUserDetailsRequest() => packetType = (int)GamePacketType.UpdateUserDetails;
}

/// <summary>Removes the player from the server for good.</summary>
public sealed class DeleteAccountRequest : BaseRequest<DeleteAccountRequest>
{
    public string? socialId;

    public DeleteAccountRequest() => packetType = (int)GamePacketType.DeleteAccount;
}

/// <summary>The answer to <see cref="DeleteAccountRequest"/>.</summary>
public sealed class DeleteAccountResponse : BaseResponse<DeleteAccountResponse>;

/// <summary>Asks for a name to suggest to a new player.</summary>
public sealed class PlaceHolderNameRequest : BaseRequest<PlaceHolderNameRequest>
{
    public PlaceHolderNameRequest() => packetType = (int)GamePacketType.PlaceholderName;
}

/// <summary>The answer to <see cref="PlaceHolderNameRequest"/>.</summary>
public sealed class PlaceHolderNameResponse : BaseResponse<PlaceHolderNameResponse>
{
    public string? placeHolderName;
    public int maxLanguages;
    public List<string>? languages;
}
