using Quillon;

/// <summary>
/// A day of the week: a lock until it comes, a tick when all of it is done. Today is called so, since the week's third day is
/// seldom the player's third. In a landscape window there is room for the others' names too, and for how much is done.
/// </summary>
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
    Steps done = null!;
    RewardState state;
    int place;

    public DMReward dayReward { get; private set; } = null!;

    public Button button { get; private set; } = null!;

    public static RewardButton AddTo(Node parent, string name)
    {
        var ground = parent.Plate(name, 44).Sized(Width, Height).Flex();
        var node = ground.Node;
        var day = node.Add(new RewardButton
        {
            ground = ground,
            button = node.PivotAt(Anchor.Centre).Pressable(),
            number = node.Words("Number", "", TextStyle.Number.Sized(52)).Band(Anchor.Top, -20, 64),
            lockIcon = node.Icon("Lock", "lock", 38, Palette.FaintText).Place(Anchor.Bottom, 0, 24).Node,
            claimIcon = node.Icon("Tick", "check-circle", 42, Palette.Mint).Place(Anchor.Bottom, 0, 22).Node,
            done = node.Steps("Done", 0, 0).Place(Anchor.Bottom, 0, 36, 180, 16),
        });
        node.Arranged(day.Arrange);
        return day;
    }

    public void Show(int day, DMReward missions, bool isOpen, bool isChosen)
    {
        dayReward = missions;
        int reached = missions.taskData.Count(task => task.status == TaskData.Status.Collected);
        place = day;
        state = !isOpen ? RewardState.Locked : reached == missions.taskData.Count ? RewardState.Claimed : RewardState.Unlocked;
        done.Show(reached, missions.taskData.Count);
        ground.Color = isChosen ? Color.White : Palette.LightGlass;
        number.Node.Get<Label>()!.Color = isChosen ? Palette.Dusk : isOpen ? Palette.Text : Palette.FaintText;
        Arrange();
    }

    void Arrange()
    {
        number.Show(place == DailyMissions.Today ? "ID_MISSIONS_TODAY" : Page.IsWide ? "ID_MISSIONS_DAY" : $"{place + 1}", place + 1);
        lockIcon.Active = state == RewardState.Locked;
        claimIcon.Active = state == RewardState.Claimed;
        done.Node.Active = state == RewardState.Unlocked && Page.IsWide;
        number.Band(Anchor.Top, state == RewardState.Unlocked && !Page.IsWide ? -42 : -18, 64, 12);
    }
}
