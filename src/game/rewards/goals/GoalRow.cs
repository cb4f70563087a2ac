namespace Quillon;

/// <summary>A goal as a row: its name, how far it is reached, and at the end a button, a lock, or a tick or the place for one.</summary>
public sealed class GoalRow : Component
{
    public const float Height = 200;

    const float Radius = 64, Side = 34, ButtonWidth = 236;

    static readonly ShapeFill Warm = ShapeFill.Horizontal(Palette.Gold, Palette.Coral);
    static readonly Color Taken = Color.Hex(0x35B5B0);

    public enum State { Locked, Open, Ready, Done }

    public Shape Ground = null!;
    public UITextLocalize Title = null!;
    public Label Count = null!;
    public Bar Bar = null!;
    public Button Collect = null!;
    public Node Body = null!, Lock = null!, Tick = null!;

    /// <summary>Waits for the tick.</summary>
    public Node Circle = null!;

    /// <summary>At the row's left end, and cut off where the rest begins: what the goal brings.</summary>
    public Node Reward = null!;

    public static GoalRow AddTo(Node parent, string name, float rewardWidth = 0)
    {
        var ground = parent.Plate(name, Radius).Place(Anchor.Centre, 0, 0, 1000, Height);
        var node = ground.Node;
        var reward = node.AddChild("Reward").Place(Anchor.Left, 0, 0, rewardWidth, Height);
        reward.Add<Mask>();

        var body = node.AddChild("Body").Stretch();
        var line = body.Row("Line", 20, Anchor.Left).Band(Anchor.Top, -46, 60).Node;
        var tick = node.Box("Tick", Taken, Picture.Round).Place(Anchor.Right, -50, 0, 56, 56).Node;
        tick.Icon("Icon", "check", 34, Palette.Night);
        var circle = node.Box("Circle", Palette.FaintText, Picture.Round).Place(Anchor.Right, -50, 0, 56, 56);
        circle.RingWidth = 5;
        return node.Add(new GoalRow
        {
            Ground = ground,
            Reward = reward,
            Body = body,
            Title = line.Words("Title", "", TextStyle.Name.Sized(42).Left).Flex(),
            Count = line.Text("Count", "", TextStyle.Number.Sized(32).In(Palette.SoftText)),
            Bar = body.Bar("Progress").Band(Anchor.Bottom, 54, 24),
            Lock = node.Icon("Lock", "lock", 54, Palette.FaintText).Place(Anchor.Right, -50).Node,
            Tick = tick,
            Circle = circle.Node,
            Collect = node.CandyButton("Collect", Candy.Gold, "ID_DAILYREWARD_COLLECT", null, TextStyle.Number.Sized(42))
                .Place(Anchor.Right, -Side, -4, ButtonWidth, 116),
        });
    }

    public void Show(string name, int progress, int goal)
    {
        Title.Show(name);
        Count.Text = $"{Constants.FormatNumbers(progress)}/{Constants.FormatNumbers(goal)}";
        Bar.Value = goal > 0 ? Math.Min(1, (float)progress / goal) : 1;
    }

    public void Show(State state)
    {
        bool isReady = state == State.Ready, isDone = state == State.Done;
        (Collect.Node.Active, Lock.Active, Tick.Active) = (isReady, state == State.Locked, isDone);
        Circle.Active = state == State.Open;
        Body.Stretch(Reward.Rect.Width + Side, 0, isReady ? ButtonWidth + 2 * Side : 150, 0);
        Ground.Color = isReady ? Palette.Gold.WithAlpha(0.14f) : Palette.LightGlass;
        Ground.Edged(color: isReady ? Palette.Gold : null);
        (Bar.Fill.Fill, Bar.Fill.Color) = isDone ? (null, Taken) : (Warm, Color.White);
        Title.Node.Get<Label>()!.Alpha = Count.Alpha = isDone ? 0.7f : 1;
    }
}
