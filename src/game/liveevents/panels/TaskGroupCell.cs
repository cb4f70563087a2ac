using Lyr.LiveEvents;

/// <summary>
/// How many tasks of a group are done, the reward for all of them, and how many of the event's rewards the player has collected.
/// </summary>
public sealed class TaskGroupCell : Component
{
    /// <summary>Above the tasks. In a landscape window it is a card beside them.</summary>
    public const float Height = 270;

    /// <summary>Behind the reward on a card.</summary>
    public Vista scene = null!;

    Label progressTxt = null!, takenText = null!;
    Bar progressFill = null!, takenFill = null!;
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
        var gift = lines.Icon("TakenSign", "gift", 44, Palette.SoftText);
        var taken = lines.Text("Taken", "", TextStyle.Number.Right);
        var takenBar = lines.Bar("TakenBar");
        node.Arranged(() =>
        {
            if (Page.IsWide) EventPage.ArrangeOnCard(Height, title, bar, progress);
            else
            {
                title.Place(Anchor.TopLeft, Left, -36, 480, 60).Node.Get<Label>()!.Format = TextStyle.Name.Sized(46).Left.Format;
                progress.Place(Anchor.TopRight, -Right, -38, 130, 56).Format = TextStyle.Number.Sized(44).Right.Format;
                bar.Stretch(Left, 112, Right, 124);
            }
            float unit = Page.IsWide ? Height / EventPage.Words : 1, top = unit * (Page.IsWide ? 204 : 196);
            float right = unit * (Page.IsWide ? 50 : Right);
            gift.Place(Anchor.TopLeft, unit * Left, unit * 10 - top, unit * 44, unit * 44);
            takenBar.Stretch(unit * (Left + 64), top, right + unit * 84, Height - top - unit * 24);
            taken.Place(Anchor.TopRight, -right, unit * 10 - top, unit * 76, unit * 44);
            taken.Format = taken.Format with { Size = unit * 34 };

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
            takenText = taken,
            takenFill = takenBar,
            reward = reward,
        });
    }

    /// <param name="progress">The tasks that are done.</param>
    /// <param name="target">All of them.</param>
    /// <param name="eventTaskGroupRewards">What they give together, if anything.</param>
    /// <param name="taken">Called when the player has collected it.</param>
    public void Initilze(int progress, int target, EventRewardsPojo? eventTaskGroupRewards, Action taken)
    {
        progressTxt.Text = $"{progress}/ {target}";
        progressFill.Value = target > 0 ? (float)progress / target : 0;
        reward.Node.Active = eventTaskGroupRewards is not null;
        if (eventTaskGroupRewards is not null) reward.Offer([eventTaskGroupRewards], taken);
        scene.LightUp(EventPage.Look(eventTaskGroupRewards?.rewardData).Color);
        if (eventTaskGroupRewards is null) reward.Lock.Active = reward.Tick.Active = false;
    }

    /// <summary>How many of the event's rewards the player has collected.</summary>
    public void ShowTaken(int taken, int all)
    {
        takenText.Text = $"{taken}/{all}";
        takenFill.Value = all > 0 ? (float)taken / all : 0;
    }
}
