namespace ProductReward;

/// <summary>Shows what the player was given. It has no popup yet, so everything counts as claimed at once.</summary>
public sealed partial class ProductRewardManager
{
    public static ProductRewardManager Instance { get; } = new();

    /// <param name="rewardDatas">What the server has granted already.</param>
    /// <param name="onComplete">Run once, when the player has claimed it.</param>
    /// <param name="autoCollct">Claims it without showing it.</param>
    /// <param name="callingFromEndEventDialouge">The end of an event shows it.</param>
    public void ShowProductRewardPopup(
        List<RewardData> rewardDatas, Action? onComplete, bool autoCollct, bool callingFromEndEventDialouge) =>
        onComplete?.Invoke();
}
