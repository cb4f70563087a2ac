namespace ProductReward;

/// <summary>
/// The one way of being given something. Whoever calls it has had the server grant it; the player sees it, claims it, and what
/// has a counter on the screen flies there.
/// </summary>
public sealed class ProductRewardManager
{
    public const string productRewardPopupPath = "ProductRewardPrefabs/ProductRewardPopUpNew";

    ProductRewardPopup? rewardPopup;
    Action? completeCallback;

    public static ProductRewardManager Instance { get; } = new();

    /// <summary>None before the scene's first reward.</summary>
    public ProductRewardPopup? ProductRewardPopup => rewardPopup.OrNull();

    public EconomyIconScriptableObj EconomyAsset => Content.Load<EconomyIconScriptableObj>(EconomyIconScriptableObj.Path)!;

    /// <param name="rewardDatas">What the server has granted already. A list that is changed later changes nothing here.</param>
    /// <param name="onComplete">
    /// Run once, when the player has claimed it. A second call while the popup is open replaces rewards and callback.
    /// </param>
    /// <param name="autoCollct">Claims it without showing it.</param>
    /// <param name="callingFromEndEventDialouge">
    /// The end of an event shows it: without a picture, and the caller refreshes what has changed.
    /// </param>
    public void ShowProductRewardPopup(
        List<RewardData> rewardDatas, Action? onComplete, bool autoCollct, bool callingFromEndEventDialouge)
    {
        if (autoCollct || rewardDatas.Count == 0)
        {
            onComplete?.Invoke();
            return;
        }
        completeCallback = onComplete;
        rewardPopup = rewardPopup.OrNull() ?? Content.Load<Template>(productRewardPopupPath)!.Make().Get<ProductRewardPopup>()!;
        rewardPopup.Initilized(rewardDatas, OnComplete, callingFromEndEventDialouge);
    }

    void OnComplete()
    {
        rewardPopup!.ResetAssests();
        var complete = completeCallback;
        completeCallback = null;
        complete?.Invoke();
    }
}
