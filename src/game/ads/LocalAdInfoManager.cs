namespace Quillon;

/// <summary>Shows an ad for which the player gets something. The game has no ads yet, so every chain ends without one.</summary>
public static class LocalAdInfoManager
{
    /// <summary>Whether it is worth offering an ad at all.</summary>
    public static bool HasAds => false;

    /// <summary>The server has answered the last report of an ad.</summary>
    public static bool isWatchAdSuccessCallback;

    /// <summary>Shows or hides the black sheet behind an ad.</summary>
    public static void EnableBlackBg(bool on) { }

    public static void ShowRewardVideo(string adType, RewardCallBack callback, int productId, string? songId,
        List<Attributes>? attributes) =>
        callback(statusType.localAdfail);

    public static void ShowFullScreenVideoAd(
        string adType, RewardCallBack callback, int productId, string? songId, List<Attributes>? attributes) =>
        callback(statusType.localAdfail);
}
