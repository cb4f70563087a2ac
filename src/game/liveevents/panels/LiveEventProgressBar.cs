/*
 * Builds the row of one task and keeps it in step with what the player has collected. AddTo makes
 * the nodes, and Initialize has to follow, since it sets the task and the rewards that the other
 * methods read. CheckForCompletion then chooses between the reward, the collect button and the
 * tick by the status of those rewards. A press goes through EventRewards.Collect, which marks the
 * same reward objects as claimed and then calls OnRewardCollected. The arranging callbacks lay the
 * row out for a portrait or landscape window.
 */
using Lyr.LiveEvents;
using Quillon;
using Reward = ProductReward.RewardData;

/// <summary>
/// A task in a row of its own, or on a card in a landscape window. Once it is done the button to collect its reward stands in the
/// reward's place.
/// </summary>
public sealed class LiveEventProgressBar : EventProgressBar
{
    /// <summary>A row's.</summary>
    public const float Height = 190;

    /// <summary>
    /// Also the sign that the bar has been finished: SetColor compares with it and then leaves the
    /// bar alone.
    /// </summary>
    static readonly ShapeFill Done = ShapeFill.Horizontal(Palette.Mint, Color.Hex(0x1FC7AC));

    /// <summary>Behind the reward on a card.</summary>
    public Vista scene = null!;

    Node disc = null!;
    Image elementIcon = null!;
    UITextLocalize taskObjectiveTxt = null!;
    Node rewardPlace = null!, acknowledgeObj = null!;
    Button collectButton = null!;
    Action whenTaken = null!;
    /// <summary>
    /// This task's rewards from every track. They are the objects themselves, so a status changed
    /// by EventRewards.Collect shows here without fetching them again.
    /// </summary>
    List<EventRewardsPojo> own = [];

    /// <summary>
    /// Says nothing about the reward, which may still wait to be collected.
    /// </summary>
    public bool IsDone => Task.IsTaskCompleted();

    /// <param name="list">The column that takes the row.</param>
    /// <param name="whenTaken">Called when the player has collected the reward.</param>
    public static LiveEventProgressBar AddTo(Node list, Action whenTaken)
    {
        var node = list.Plate("Task").Node;
        var line = node.AddChild("Line");
        var disc = node.Box("Disc", Palette.DarkGlass, Picture.Round);
        var place = node.AddChild("Place").Place(Anchor.Centre, 0, 0, 236, Height);
        var scene = node.AsRowOrCard(Height, line, place);
        return node.Add(new LiveEventProgressBar
        {
            disc = disc.Node,
            whenTaken = whenTaken,
            scene = scene,
            elementIcon = disc.Node.Icon("Icon", "music-notes", 56),
            taskObjectiveTxt = line.Words("Text", "", TextStyle.Name.Sized(40).Left),
            progressBar = line.Bar("Bar"),
            taskProgress = line.Text("Progress", "", TextStyle.Small),
            rewardPlace = place,
            collectButton = place.PrimaryButton("Collect", "ID_DAILYREWARD_COLLECT", textSize: 42)
                .Place(Anchor.Centre, 0, -4, 240, 112),
            acknowledgeObj = place.Mark("Tick", "check", Color.White, Color.Hex(0x1FC7AC)).Place(Anchor.Centre, 0, 0, 76, 76),
        });
    }

    public override void Initialize(BaseTask baseTask, Dictionary<string, List<EventRewardsPojo>> rewards, PassData? passData)
    {
        // Comes first because it sets Task, which IsDone and CheckForCompletion read.
        base.Initialize(baseTask, rewards, passData);
        EventTaskManager.Instance.AddTask(
            baseTask.taskGroup.taskGroupID, baseTask.taskData.taskId, baseTask.TaskProgress, baseTask.TaskTarget);
        elementIcon.Sprite = Icon.Named(TaskIcons.Of(baseTask.taskData.element));
        taskObjectiveTxt.Show(baseTask.taskData.elementKey ?? "");

        own = [.. rewards.Values.SelectMany(track => track).Where(reward => reward.taskId == baseTask.taskData.taskId)];
        // One picture stands for the task, that of the first reward, while the button collects all
        // that are due. Without a reward no "Reward" node is made.
        if (own.Count > 0) ShowReward(own[0].rewardData);
        // What is due is looked up at the press. The button shows only while something is
        // RECEIVED, so the list has a first entry, which EventRewards needs to find the event.
        collectButton.Reacts(-1, () => EventRewards.Collect(
            collectButton, own.FindAll(reward => reward.rewardStatus == EventRewardStatus.RECEIVED), OnRewardCollected));
        CheckForCompletion();
        Node.Arranged(ArrangeLines);
        rewardPlace.Arranged(ArrangeButton);
    }

    /// <summary>In one line, or on a card the amount below the icon.</summary>
    void ShowReward(List<Reward>? reward)
    {
        var color = EventPage.Look(reward).Color;
        scene.LightUp(color);
        var row = rewardPlace.ShowReward(reward);
        Node icon = row.Node.At("Icon")!, amount = row.Node.At("Amount")!;
        var sign = icon.Get<Image>()!;
        // CheckForCompletion finds the node by this name.
        row.Node.Name = "Reward";
        icon.Raise();
        amount.Raise();
        // Starts from the captured colour each time, so turning the window to and fro does not
        // brighten the icon again and again. On a card the row's own layout is off, as icon and
        // amount are placed by hand.
        row.Node.Arranged(() =>
        {
            row.Enabled = !Page.IsWide;
            // The reward's own picture keeps its colours.
            if (sign.Color != Color.White) sign.Color = Page.IsWide ? EventPage.Brighten(color) : color;
            if (!Page.IsWide) return;
            icon.Place(Anchor.Centre, 0, 26, 88, 88);
            amount.Place(Anchor.Centre, 0, -43, 220, 50);
        });
    }

    /// <summary>On a card the icon stands in the corner.</summary>
    void ArrangeLines()
    {
        if (Page.IsWide)
        {
            disc.PlaceInCorner();
            taskProgress.Format = TextStyle.Number.Right.Format;
            EventPage.ArrangeOnCard(Height, taskObjectiveTxt, progressBar, taskProgress);
        }
        else
        {
            const float Left = 164, Right = 32;
            // Both branches set place, scale and format in full, because the window can turn
            // either way while the row exists.
            disc.Place(Anchor.Left, 32, 0, 104, 104).LocalScale = Vector3.One;
            taskObjectiveTxt.Stretch(Left, 20, Right, 110).Node.Get<Label>()!.Format = TextStyle.Name.Sized(40).Left.Format;
            taskObjectiveTxt.GetAllValues();
            progressBar.Stretch(Left, 100, Right, 62);
            taskProgress.Stretch(Left, 132, Right, 20).Format = TextStyle.Small.Left.Format;
        }
        taskProgress.Color = Page.IsWide ? Palette.Text : Palette.SoftText;
    }

    /// <summary>In the reward's place, or on a card below it.</summary>
    void ArrangeButton()
    {
        collectButton.Place(Anchor.Centre, 0, Page.IsWide ? -92 : -4, 240, Page.IsWide ? 80 : 112);
        // On a card 240 by 80 becomes 132 by 44, which leaves room for the reward above it.
        collectButton.Node.LocalScale = new Vector3(Page.IsWide ? 0.55f : 1);
        // Needed here too, since whether the reward shows beside a waiting button depends on the
        // window.
        CheckForCompletion();
    }

    /// <summary>
    /// Has no effect once the reward is taken, so it may be called after Initialize.
    /// </summary>
    public void SetColor(Color color)
    {
        if (progressBar.Fill.Fill != Done) (progressBar.Fill.Fill, progressBar.Fill.Color) = (null, color);
    }

    void OnRewardCollected()
    {
        // Before whenTaken, which may destroy this row to make way for the next tasks.
        CheckForCompletion();
        whenTaken();
    }

    void CheckForCompletion()
    {
        bool waits = own.Exists(reward => reward.rewardStatus == EventRewardStatus.RECEIVED);
        // TrueForAll holds for an empty list, so a task without rewards counts as taken only once
        // it is done. With one reward CLAIMED and another RECEIVED it is false, and the button
        // stays.
        bool isTaken = own.TrueForAll(reward => reward.rewardStatus == EventRewardStatus.CLAIMED) && (own.Count > 0 || IsDone);
        collectButton.Node.Active = waits;
        acknowledgeObj.Active = isTaken;
        rewardPlace.At("Reward")?.Active = !isTaken && (Page.IsWide || !waits);
        if (isTaken) (progressBar.Fill.Fill, progressBar.Fill.Color) = (Done, Color.White);
    }
}
