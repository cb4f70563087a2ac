using Lyr.LiveEvents;

/// <summary>How many tasks of a group are done, and the reward for all of them.</summary>
public sealed class TaskGroupCell : Component
{
    /// <summary>Above the tasks. In a landscape window it is a card beside them.</summary>
    public const float Height = 240;

    Label progressTxt = null!;
    Bar progressFill = null!;
    RewardTile reward = null!;

    public static TaskGroupCell AddTo(Node list)
    {
        const float Left = 48, Right = 44;
        var node = list.Panel("AllTasks", 68).Node;
        var lines = node.AddChild("Lines");
        var reward = node.RewardTile("Reward", "gift", "", Tiles.Teal, 254, 206);
        node.AsRowOrCard(Height, lines, reward.Node, larger: 1.7f);
        lines.Words("Title", "ID_EVENTS_ALLTASKS", TextStyle.Name.Sized(46).Left).Place(Anchor.TopLeft, Left, -50, 480, 60);
        return node.Add(new TaskGroupCell
        {
            progressTxt = lines.Text("Progress", "", TextStyle.Number.Sized(44).Right)
                .Place(Anchor.TopRight, -Right, -52, 130, 56),
            progressFill = lines.Bar("Bar").Stretch(Left, 138, Right, 68),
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
}
