/*
 * Carries what bands of ranks win and the season passes on offer; the properties of
 * LeaderBoardReward are views of its first reward, which Json leaves out of the text because the
 * class has fields.
 */
using ProductReward;

namespace Lyr.LiveEvents;

/// <summary>What a band of ranks wins.</summary>
public sealed class LeaderBoardReward
{
    public int minPosition;
    public int maxPosition;
    public string? description;
    public string? descriptionKey;
    public string? rewardName;
    public string? rewardNameKey;
    public string? songIds;
    public List<RewardData>? rewardData;

    public string? rewardImgUrl => First?.imgUrl;
    public int rewardCount => First?.quantity ?? 0;
    /// <summary>
    /// An empty or missing display name falls back to the product type. Without any reward both are
    /// null, and so is the result, while rewardCount gives 0.
    /// </summary>
    public string? rewardType => string.IsNullOrEmpty(First?.displayName) ? First?.productType : First.displayName;

    private RewardProductInfo? First => rewardData?.FirstOrDefault()?.rewardProductInfo;
}

/// <summary>A season pass on offer.</summary>
public sealed class PassData
{
    public string? seasonId;
    public string? eventId;
    public string? name;
    public string? type;
    public float price;
    public Dictionary<string, int>? priceMap;
    public int productId;
    public string? gpNormalId;
    public bool isProRated;
    public string? availableFrom;
    public string? availableTo;
    public bool isPassOwned;
}
