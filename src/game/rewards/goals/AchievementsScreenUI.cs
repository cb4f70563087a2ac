/*
 * Lists the achievements read from the stored event states and lets the player claim their
 * rewards. The list is read on enabling and again whenever a user state is saved, so rows are
 * rebuilt from stored data and never edited in place. A claim goes from a row's button to
 * OnCollectClick, which notes its id in claimed, sends it, and on success has MarkCollected write
 * the result into the stored states before the list is read again.
 */
using Quillon;

namespace Lyr.UI;

/// <summary>The achievements, which are the tasks of an event that never ends.</summary>
[Screen(MainMenuScreenType.Achievements)]
public sealed class AchievementsScreenUI : LobbyPage, IListSource
{
    /// <summary>The claims that have not been answered.</summary>
    readonly HashSet<string> claimed = [];

    List<AchievementData> achievements = [];
    RecycledList list = null!;
    Empty none = null!;

    public override void Build()
    {
        Node.Backdrop();
        list = Node.LongList("Achievements", AchievementCell.AddTo, spacing: 26)
            .Stretch(top: 188).AsCards(GoalRow.CardHeight);
        none = Node.Empty("None", "medal", "ID_GOALS_NONE").Hidden();
        var head = Node.ScreenHead("Head", "ID_GOALS_ACHIEVEMENTS");
        head.Balance("Gems", EconomyType.DIAMONDS);
        head.HeadButton("Back", "x");
    }

    public int GetItemCount() => achievements.Count;

    /// <summary>
    /// Whether a claim is on its way comes from claimed, not from the cell, so the waiting button
    /// survives reloads and reuse of the cell.
    /// </summary>
    public void SetCell(Node cell, int index) =>
        cell.Get<AchievementCell>()!.Initialize(achievements[index], claimed.Contains(achievements[index].ID), OnCollectClick);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Constants.CallUserSession(nameof(EventScreen.Achievements), canCallFireBaseEvent: true);
        Utils.EM.AddListener<UserStateUpdatedHandle>(OnSaved);
        achievements = AchievementData.ReadAll();
        list.Initialize(this);
        none.Node.Active = achievements.Count == 0;
    }

    protected override void OnDisabled() => Utils.EM.RemoveListener<UserStateUpdatedHandle>(OnSaved);

    /// <summary>Progress and rewards may come while the player looks at them.</summary>
    void OnSaved(UserStateUpdatedHandle message) => Reload();

    void Reload()
    {
        achievements = AchievementData.ReadAll();
        list.Reload();
        none.Node.Active = achievements.Count == 0;
    }

    void OnCollectClick(AchievementCell row, AchievementData achievement)
    {
        if (!NetworkUtils.IsConnected)
        {
            Constants.ShowError(new("ID_POP_NOINTERNET", "ID_POP_NETWORKERRORDES1"), InfoIconType.NoInternet);
            return;
        }
        // An achievement can look ready by its progress alone, before there is a reward to name in
        // a claim; a press then does nothing. Add returns false for an id already on its way,
        // which stops a second claim.
        if (achievement.rewardPojo is not { } reward || !claimed.Add(achievement.ID)) return;

        // Shows the button waiting at once.
        Reload();
        Constants.CallApi<ClaimPendingRewardsResponse>(new ClaimPendingRewardsRequest([reward.eventRewardId]), answer =>
        {
            // Taken out before the reload below, or the button would go on waiting. This and the
            // marking happen even when the page has been closed meanwhile.
            claimed.Remove(achievement.ID);
            if (answer.Succeeded) MarkCollected(achievement, reward);
            if (ActiveAndEnabled)
            {
                if (!answer.Succeeded) Constants.ShowError(answer, null);
                else if (!answer.WasTakenBefore(reward.eventRewardId)) row.playCollectAnimation(reward.rewardAmount);
                Reload();
            }
            // Also after a failure: the answer to a claim that was paid may have got lost.
            Sale.RefreshBalances();
        });
    }

    static void MarkCollected(AchievementData achievement, EventRewardsPojo reward)
    {
        // Two records are kept: the one on the device, which a row consults only without a
        // connection, and the stored reward, from which ReadAll takes the status.
        AchievementCell.SetAchievementStatus(achievement.ID);
        // If the event, its free rewards or this task is missing from the state, nothing is
        // assigned.
        UserStates.Change<UserEventRewardsState>(state =>
            state.userEventRewardsMap?.GetValueOrDefault(reward.eventId ?? "")?.GetValueOrDefault(Constants.freeRewardTag)
                ?.Find(each => each.taskId == achievement.ID)?.rewardStatus = EventRewardStatus.CLAIMED);
    }
}
