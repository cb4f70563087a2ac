using Lyr;
using Lyr.GameEvents;
using Lyr.LiveEvents;
using Lyr.Net.Transactions;
using Quillon;
using Quillon.UI.Kit;

/// <summary>A task of an event: how far it has come, and the button that collects what it has earned.</summary>
public abstract class EventProgressBar : Component
{
    public Bar? progressBar;
    public Button? collectButton;
    public UITextLocalize? taskObjectiveTxt;

    /// <summary>"3/10".</summary>
    public Label? taskProgress;

    /// <summary>By their ids on the server: those that wait, and those that the player has.</summary>
    public List<int> rewardIdsToCollect = [], rewardIdsClaimed = [];

    /// <summary>What those that wait consist of. The popup keeps the list that it is given, so begin a new one then.</summary>
    public List<ProductReward.RewardData> freeRewardDatas = [];

    /// <summary>A claim is on its way. Whoever hears the answer ends it.</summary>
    public bool collectingRewards;

    /// <param name="baseTask">The task.</param>
    /// <param name="rewards">The player's rewards in the event, by track.</param>
    /// <param name="passData">The event's season pass, if it has one.</param>
    public virtual void Initialize(
        BaseTask baseTask, Dictionary<string, List<EventRewardsPojo>>? rewards, PassData? passData)
    {
        progressBar?.Value = baseTask.TaskTarget > 0 ? (float)baseTask.TaskProgress / baseTask.TaskTarget : 0;
        taskProgress?.Text = $"{baseTask.TaskProgress}/{baseTask.TaskTarget}";
        taskObjectiveTxt?.Show(baseTask.taskData.elementKey ?? "");
    }

    /// <summary>Asks the server for the rewards. A claim that was refused or lost can be made again, and pays once.</summary>
    protected void CollectRewards(List<int> ids, Action<IBaseResponseDefination?> callback)
    {
        Utils.EventAsync(new UIEvent(-1, "Collect", Node.Position));
        if (!NetworkUtils.IsConnected)
        {
            Constants.ShowNotAvailable(null);
            return;
        }
        if (collectingRewards) return;
        collectingRewards = true;
        Constants.CallApi(new ClaimPendingRewardsRequest([.. ids]), callback);
    }
}
