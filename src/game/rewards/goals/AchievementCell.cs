using Quillon;

/// <summary>An achievement's row.</summary>
public sealed class AchievementCell : Component
{
    /// <summary>All that was collected on this device, as "@@id@@id". Without a connection nothing else tells.</summary>
    const string CollectedKey = "_collectedAchievementsList";

    const string Separator = "@@";
    const float RewardWidth = 160;

    public GoalRow row = null!;
    public Image diamond = null!;
    public UITextLocalize rewardAmount = null!;

    /// <summary>The same on a card.</summary>
    public Pill prize = null!;

    public static AchievementCell AddTo(Node parent)
    {
        var row = GoalRow.AddTo(parent, "Achievement", RewardWidth);
        return row.Node.Add(new AchievementCell
        {
            row = row,
            diamond = row.Reward.Icon("Gem", "diamond", 72).Place(Anchor.Centre, 0, 24),
            rewardAmount = row.Reward.Words("Amount", "", TextStyle.Number.Sized(36)).Place(Anchor.Centre, 0, -40, RewardWidth, 50),
            prize = row.Card.Node.Pill("Prize", "diamond", Palette.Mint, "", 96).Place(Anchor.Bottom, 0, GoalRow.Words - 10),
        });
    }

    /// <param name="isClaimed">The claim is on its way.</param>
    /// <param name="collect">Run by a press on the button.</param>
    public void Initialize(AchievementData achievement, bool isClaimed, Action<AchievementCell, AchievementData> collect)
    {
        Node.Name = achievement.ID;
        row.Show(achievement.element, achievement.displayName, achievement.progress, achievement.maxProgress);
        foreach (var amount in new[] { rewardAmount, prize.Label.Node.Get<UITextLocalize>()! })
            amount.Show("ID_REWARD_ARG", achievement.reward?.FirstOrDefault()?.rewardAmount);
        SetStatus(!NetworkUtils.IsConnected && IsCollected(achievement.ID) ? AchievementData.Status.Collected : achievement.status);
        row.Collect.Wait(isClaimed);
        row.Collect.Reacts(-1, () => collect(this, achievement));
    }

    /// <summary>Has the gems fly from the row to the balance.</summary>
    public void playCollectAnimation(int gems) => Flight.Start(EconomyType.DIAMONDS, gems, (Page.IsWide ? prize.Icon! : diamond).Node);

    public static void SetAchievementStatus(string id)
    {
        if (!IsCollected(id)) Prefs.SetText(CollectedKey, Prefs.GetText(CollectedKey, "") + Separator + id);
    }

    static bool IsCollected(string id) => Prefs.GetText(CollectedKey, "").Split(Separator).Contains(id);

    void SetStatus(AchievementData.Status status)
    {
        bool isReady = status == AchievementData.Status.Unlocked, isTaken = status == AchievementData.Status.Collected;
        // The reward is what a row has locked. A card shows the goal, which is open.
        var waiting = Page.IsWide ? GoalRow.State.Open : GoalRow.State.Locked;
        row.Show(isReady ? GoalRow.State.Ready : isTaken ? GoalRow.State.Done : waiting);
        diamond.Color = isReady ? Palette.DarkText : isTaken ? Palette.Text.WithAlpha(0.5f) : Palette.Mint;
        rewardAmount.Node.Get<Label>()!.Color = isReady ? Palette.DarkText : Palette.Text.WithAlpha(isTaken ? 0.7f : 1);
    }
}
