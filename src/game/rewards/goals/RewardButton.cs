/// <summary>A day of the week: a lock until it comes, a tick when all of it is done.</summary>
public sealed class RewardButton : Component
{
    public enum RewardState
    {
        Locked,
        Claimed,
        Unlocked,
    }

    const float Width = 124, Height = 148;

    Shape ground = null!;
    UITextLocalize number = null!;
    Node lockIcon = null!, claimIcon = null!;

    public DMReward dayReward { get; private set; } = null!;

    public Button button { get; private set; } = null!;

    public static RewardButton AddTo(Node parent, string name)
    {
        var ground = parent.Plate(name, 44).Sized(Width, Height).Flex();
        var node = ground.Node;
        return node.Add(new RewardButton
        {
            ground = ground,
            button = node.PivotAt(Anchor.Centre).Pressable(),
            number = node.Words("Number", "", TextStyle.Number.Sized(52)).Band(Anchor.Top, -20, 64),
            lockIcon = node.Icon("Lock", "lock", 38, Palette.FaintText).Place(Anchor.Bottom, 0, 24).Node,
            claimIcon = node.Icon("Tick", "check-circle", 42, Palette.Mint).Place(Anchor.Bottom, 0, 22).Node,
        });
    }

    public void Show(int day, DMReward missions, bool isOpen, bool isChosen)
    {
        dayReward = missions;
        bool isOver = missions.taskData.TrueForAll(task => task.status == TaskData.Status.Collected);
        number.Show($"{day + 1}");
        SetState(!isOpen ? RewardState.Locked : isOver ? RewardState.Claimed : RewardState.Unlocked);
        ground.Color = isChosen ? Color.White : Palette.LightGlass;
        number.Node.Get<Label>()!.Color = isChosen ? Palette.Dusk : isOpen ? Palette.Text : Palette.FaintText;
    }

    void SetState(RewardState state)
    {
        lockIcon.Active = state == RewardState.Locked;
        claimIcon.Active = state == RewardState.Claimed;
        number.Band(Anchor.Top, state == RewardState.Unlocked ? -42 : -18, 64);
    }
}
