using System.Collections;
using Lyr.GameEvents;
using Quillon;

namespace ProductReward;

/// <summary>
/// The one way of being given something. Whoever calls it has had the server grant it; the player sees it, and what has a counter
/// on the screen flies there.
/// </summary>
public sealed class ProductRewardManager
{
    public const string productRewardPopupPath = "ProductRewardPrefabs/ProductRewardPopUpNew";

    /// <summary>What was given while the player was still looking at something else, in turn.</summary>
    readonly Queue<Action> waiting = [];

    ProductRewardPopup? rewardPopup;
    Action? completeCallback;

    public static ProductRewardManager Instance { get; } = new();

    /// <summary>None before the scene's first reward.</summary>
    public ProductRewardPopup? ProductRewardPopup => rewardPopup.OrNull();

    public EconomyIconScriptableObj EconomyAsset => Content.Load<EconomyIconScriptableObj>(EconomyIconScriptableObj.Path)!;

    /// <param name="rewardDatas">What the server has granted already. A list that is changed later changes nothing here.</param>
    /// <param name="onComplete">Run once, when the player has claimed it. What is given until then waits for its turn.</param>
    /// <param name="autoCollct">Claims it without showing it.</param>
    /// <param name="callingFromEndEventDialouge">
    /// The end of an event shows it: without a picture, and the caller refreshes what has changed.
    /// </param>
    public void ShowProductRewardPopup(
        List<RewardData> rewardDatas, Action? onComplete, bool autoCollct, bool callingFromEndEventDialouge)
    {
        if (autoCollct || !rewardDatas.Exists(each => each.rewardProductInfo is not null))
        {
            onComplete?.Invoke();
            return;
        }
        List<RewardData> given = [.. rewardDatas];
        if (!IsBusy && waiting.Count == 0)
        {
            Show(given, onComplete, callingFromEndEventDialouge);
            return;
        }
        waiting.Enqueue(() => Show(given, onComplete, callingFromEndEventDialouge));
        if (waiting.Count == 1) Utils.EventAsync(new StartCoroutineEvent(ShowWaiting()));
    }

    /// <summary>
    /// Gives what a button has promised: it flies from there to its counters. Only what has none on this screen is shown first.
    /// </summary>
    /// <param name="from">The player may have left it meanwhile.</param>
    /// <param name="onComplete">Run once, when the player has it.</param>
    public void Hand(List<RewardData> rewardDatas, Node? from, Action? onComplete = null)
    {
        List<RewardProductInfo> rewards = [.. rewardDatas.Select(each => each.rewardProductInfo).OfType<RewardProductInfo>()];
        if (from is not { ActiveInHierarchy: true } || rewards.Count == 0 || !rewards.TrueForAll(reward => Flight.HasGoal(reward.Item()?.economyType)))
        {
            ShowProductRewardPopup(rewardDatas, onComplete, autoCollct: false, callingFromEndEventDialouge: false);
            return;
        }
        ProductRewardPopup.Hand(rewards, from);
        onComplete?.Invoke();
    }

    /// <summary>A song that was won is a part of its reward, and is told before the next one.</summary>
    bool IsBusy => rewardPopup.OrNull() is { Node.Active: true } || Scenes.Find<RewardBoxOpeningAnimation>() != null;

    /// <summary>Whoever leaves the scene meanwhile has got everything all the same.</summary>
    IEnumerator ShowWaiting()
    {
        string scene = Scenes.ActiveName;
        while (waiting.Count > 0)
        {
            yield return Wait.Until(() => !IsBusy || Scenes.ActiveName != scene);
            if (Scenes.ActiveName != scene) waiting.Clear();
            else waiting.Dequeue()();
        }
    }

    void Show(List<RewardData> rewardDatas, Action? onComplete, bool callingFromEndEventDialouge)
    {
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
