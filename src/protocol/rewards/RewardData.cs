namespace ProductReward;

/// <summary>A granted reward.</summary>
public sealed class RewardData
{
    public int rewardId;
    public RewardProductInfo? rewardProductInfo;
}

/// <summary>What a reward gives.</summary>
public sealed class RewardProductInfo
{
    /// <summary>The <see cref="displayName"/> of a song slot. By that name the game finds its picture.</summary>
    public const string SongSlot = "SONG SLOT";

    public int productId;
    public string? productType;
    public string? displayName;
    public string? displayNameKey;
    public string? imgUrl;
    public int quantity;
    public string? optionalValue;

    /// <summary>The contents of a package.</summary>
    public List<RewardProductInfo>? rewardProductList;
}
