using Lyr.LiveEvents;

/// <summary>How many tasks of a group are done, and the reward for all of them.</summary>
public sealed class TaskGroupCell : Component
{
    /// <summary>Above the tasks. In a landscape window it is a card beside them.</summary>
    public const float Height = 270;

    Label progressTxt = null!, takenText = null!;
    Bar progressFill = null!, takenFill = null!;
    RewardTile reward = null!;

    public static TaskGroupCell AddTo(Node list)
    {
        const float Left = 48, Right = 44;
        var node = list.Panel("AllTasks", 68).Node;
        var lines = node.AddChild("Lines");
        var reward = node.RewardTile("Reward", "gift", "", Tiles.Teal, 254, 206);
        node.AsRowOrCard(Height, lines, reward.Node, larger: 1.7f);
        lines.Words("Title", "ID_EVENTS_ALLTASKS", TextStyle.Name.Sized(46).Left).Place(Anchor.TopLeft, Left, -36, 480, 60);
        lines.Words("TakenTitle", "ID_EVENTS_REWARDSTAKEN", TextStyle.Small.Left).Place(Anchor.BottomLeft, Left, 62, 400, 40);
        return node.Add(new TaskGroupCell
        {
            progressTxt = lines.Text("Progress", "", TextStyle.Number.Sized(44).Right)
                .Place(Anchor.TopRight, -Right, -38, 130, 56),
            progressFill = lines.Bar("Bar").Stretch(Left, 112, Right, 124),
            takenText = lines.Text("Taken", "", TextStyle.Small.Right).Place(Anchor.BottomRight, -Right, 62, 120, 40),
            takenFill = lines.Bar("TakenBar").Stretch(Left, 220, Right, 36),
            reward = reward,
        });
    }

    /// <param name="progress">The tasks that are done.</param>
    /// <param name="target">All of them.</param>
    /// <param name="eventTaskGroupRewards">What they give together, if anything.</param>
    /// <param name="taken">Called when the player has collected it.</param>
    public void Initilze(int progress, int target, EventRewardsPojo? eventTaskGroupRewards, Action taken)
    {
        progressTxt.Text = $"{progress}/{target}";
        progressFill.Value = target > 0 ? (float)progress / target : 0;
        reward.Node.Active = eventTaskGroupRewards is not null;
        if (eventTaskGroupRewards is not null) reward.Offer([eventTaskGroupRewards], taken);
    }

    /// <summary>How many of the event's rewards the player has collected.</summary>
    public void ShowTaken(int taken, int all)
    {
        takenText.Text = $"{taken}/{all}";
        takenFill.Value = all > 0 ? (float)taken / all : 0;
    }
}
