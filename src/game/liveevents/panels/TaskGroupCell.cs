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
        var title = lines.Words("Title", "ID_EVENTS_ALLTASKS", TextStyle.Name.Left);
        var progress = lines.Text("Progress", "", TextStyle.Number.Right);
        var bar = lines.Bar("Bar");
        node.Arranged(() =>
        {
            if (Page.IsWide) EventPage.ArrangeOnCard(Height, title, bar, progress);
            else
            {
                title.Place(Anchor.TopLeft, Left, -50, 480, 60).Node.Get<Label>()!.Format = TextStyle.Name.Sized(46).Left.Format;
                progress.Place(Anchor.TopRight, -Right, -52, 130, 56).Format = TextStyle.Number.Sized(44).Right.Format;
                bar.Stretch(Left, 138, Right, 68);
            }

            // On a card the hills are its ground, the mark stands in its corner, and the button below the amount.
            reward.IsOpen = Page.IsWide;
            var amount = reward.Amount.Node.Get<Label>()!;
            amount.Format = amount.Format with { Size = Page.IsWide ? 42 : 35 };
            reward.Collect.Place(Anchor.Centre, 0, Page.IsWide ? -92 : -54.6f, 219, 72);
            reward.Collect.Node.LocalScale = new Vector3(Page.IsWide ? 0.6f : 1);
            foreach (var mark in (Node[])[reward.Lock, reward.Tick])
            {
                mark.SetParent(Page.IsWide ? node : reward.Node);
                if (Page.IsWide) mark.PlaceInCorner();
                else mark.Place(Anchor.TopRight, 8, 10, 64, 64).LocalScale = Vector3.One;
            }
        });
        return node.Add(new TaskGroupCell
        {
            scene = scene,
            progressTxt = progress,
            progressFill = bar,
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
        scene.LightUp(reward.Icon.Color);
        if (eventTaskGroupRewards is null) reward.Lock.Active = reward.Tick.Active = false;
    }
}
