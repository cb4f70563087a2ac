using Lyr.LiveEvents;

/// <summary>How many tasks of a group are done, and the reward for all of them.</summary>
public sealed class TaskGroupCell : Component
{
    /// <summary>Above the tasks. In a landscape window it is a card beside them.</summary>
    public const float Height = 240;

    /// <summary>Behind the reward on a card.</summary>
    public Vista scene = null!;

    Label progressTxt = null!;
    Bar progressFill = null!;
    RewardTile reward = null!;

    public static TaskGroupCell AddTo(Node list)
    {
        const float Left = 48, Right = 44;
        var node = list.Panel("AllTasks", 68).Node;
        var lines = node.AddChild("Lines");
        var reward = node.RewardTile("Reward", "gift", "", Tiles.Teal, 254, 206);
        reward.Icon.Node.Raise();
        reward.Amount.Node.Raise();
        var scene = node.AsRowOrCard(Height, lines, reward.Node);
        node.Arranged(() =>
        {
            // On a card the hills are its ground, the mark stands in its corner, and the button below the amount.
            reward.IsOpen = Page.IsWide;
            reward.Collect.Place(Anchor.Centre, 0, Page.IsWide ? -92 : -54.6f, 219, 72);
            reward.Collect.Node.LocalScale = new Vector3(Page.IsWide ? 0.6f : 1);
            foreach (var mark in (Node[])[reward.Lock, reward.Tick])
            {
                mark.SetParent(Page.IsWide ? node : reward.Node);
                if (Page.IsWide) mark.PlaceInCorner(Anchor.TopRight);
                else mark.Place(Anchor.TopRight, 8, 10, 64, 64).LocalScale = Vector3.One;
            }
        });
        lines.Words("Title", "ID_EVENTS_ALLTASKS", TextStyle.Name.Sized(46).Left).Place(Anchor.TopLeft, Left, -50, 480, 60);
        return node.Add(new TaskGroupCell
        {
            scene = scene,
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
        else reward.Lock.Active = reward.Tick.Active = false;
    }
}
