using Lyr.LiveEvents;

namespace Quillon;

/// <summary>
/// A goal as a row: its name, how far it is reached, and at the end a button, a lock, or a tick or the place for one. In a landscape
/// window it is a card, with what it counts for the picture and the mark in the corner.
/// </summary>
public sealed class GoalRow : Component
{
    public const float Height = 200, CardHeight = 800;

    const float Radius = 64, Side = 34, ButtonWidth = 236;

    /// <summary>How much larger a card shows the name and the rest of the row.</summary>
    const float LineScale = 1.3f;

    /// <summary>What those take of a card, from below.</summary>
    public const float Words = LineScale * Height;

    static readonly ShapeFill Warm = ShapeFill.Horizontal(Palette.Gold, Palette.Coral);
    static readonly Color Taken = Color.Hex(0x35B5B0);

    static readonly ShapeFill WaitingGround = ShapeFill.Vertical(Color.Hex(0x6C3FE0), Color.Hex(0x4A22B4)),
        ReadyGround = ShapeFill.Vertical(Color.Hex(0xFFD45F), Color.Hex(0xFF9A45)),
        TakenGround = ShapeFill.Vertical(Color.Hex(0x256A7E), Color.Hex(0x1E4C62));

    public enum State { Locked, Open, Ready, Done }

    public Shape Ground = null!;
    public UITextLocalize Title = null!;
    public Label Count = null!;
    public Bar Bar = null!;
    public Button Collect = null!;
    public Node Body = null!, Lock = null!, Tick = null!;

    /// <summary>Waits for the tick.</summary>
    public Node Circle = null!;

    /// <summary>Shows what the goal brings, at the row's left end.</summary>
    public Node Reward = null!;

    /// <summary>The card's picture.</summary>
    public CardPicture Card = null!;

    [Copied]
    Shape rewardGround = null!;

    [Copied]
    float rewardWidth, cardHeight;

    State state;

    /// <param name="parent">The list.</param>
    /// <param name="name">The row's name.</param>
    /// <param name="rewardWidth">What the reward takes of a row, if there is one.</param>
    /// <param name="cardHeight">What the list gives a card.</param>
    public static GoalRow AddTo(Node parent, string name, float rewardWidth = 0, float cardHeight = CardHeight)
    {
        var ground = parent.Plate(name, Radius).Place(Anchor.Centre, 0, 0, 1000, Height);

        // It is cut off where the rest begins, and the corners there lie outside.
        var window = ground.Node.AddChild("Reward");
        window.Place(Anchor.Left, 0, 0, rewardWidth, Height).Add<Mask>();
        var rewardGround = window.Box("Ground", Color.White, Radius).Stretch(right: -Radius);

        var node = ground.Node.AddChild("Line");
        var body = node.AddChild("Body").Stretch();
        var line = body.Row("Line", 20, Anchor.Left).Band(Anchor.Top, -46, 60).Node;
        var tick = ground.Node.Box("Tick", Taken, Picture.Round).Place(Anchor.Right, 0, 0, 56, 56).Node;
        tick.Icon("Icon", "check", 34, Palette.Night);
        var circle = ground.Node.Box("Circle", Palette.FaintText, Picture.Round).Place(Anchor.Right, 0, 0, 56, 56);
        circle.RingWidth = 5;
        var row = ground.Node.Add(new GoalRow
        {
            Ground = ground,
            Reward = window.AddChild("Inside").Place(Anchor.Centre, 0, 0, rewardWidth, Height),
            rewardGround = rewardGround,
            rewardWidth = rewardWidth,
            cardHeight = cardHeight,
            Card = CardPicture.AddTo(ground.Node),
            Body = body,
            Title = line.Words("Title", "", TextStyle.Name.Sized(42).Left).Flex(),
            Count = line.Text("Count", "", TextStyle.Number.Sized(32).In(Palette.SoftText)),
            Bar = body.Bar("Progress").Band(Anchor.Bottom, 54, 24),
            Lock = ground.Node.Icon("Lock", "lock", 54, Palette.FaintText).Node,
            Tick = tick,
            Circle = circle.Node,
            Collect = node.CandyButton("Collect", Candy.Gold, "ID_DAILYREWARD_COLLECT", null, TextStyle.Number.Sized(42))
                .Place(Anchor.Right, -Side, -4, ButtonWidth, 116),
        });
        row.Node.Arranged(row.Arrange);
        return row;
    }

    /// <param name="element">What it counts, by the statistic's name.</param>
    /// <param name="name">An id of the text table.</param>
    /// <param name="progress">How far it is.</param>
    /// <param name="goal">How far it has to get.</param>
    public void Show(string? element, string name, int progress, int goal)
    {
        Card.Show(Icon.Named(TaskIcons.Of(element)), TaskIcons.ColorsOf(element));
        Title.Show(name);
        Count.Text = $"{Constants.FormatNumbers(progress)}/{Constants.FormatNumbers(goal)}";
        Bar.Value = goal > 0 ? Math.Min(1, (float)progress / goal) : 1;
    }

    public void Show(State now)
    {
        state = now;
        bool isReady = state == State.Ready, isDone = state == State.Done;
        (Collect.Node.Active, Lock.Active, Tick.Active) = (isReady, state == State.Locked, isDone);
        rewardGround.Fill = isReady ? ReadyGround : isDone ? TakenGround : WaitingGround;
        Ground.Color = isReady ? Palette.Gold.WithAlpha(0.14f) : Palette.LightGlass;
        foreach (var edge in new[] { Ground, Card.Edge }) edge.Edged(color: isReady ? Palette.Gold : null);
        (Bar.Fill.Fill, Bar.Fill.Color) = isDone ? (null, Taken) : (Warm, Color.White);
        Title.Node.Get<Label>()!.Alpha = isDone ? 0.7f : 1;
        Arrange();
    }

    void Arrange()
    {
        bool isCard = Page.IsWide;
        float scale = isCard ? LineScale : 1;
        var line = Body.Parent!;
        line.LocalScale = new Vector3(scale);
        line.Rect.Set(default, new(1 / scale, 0), default, default, new(0, Height));
        (Ground.Enabled, Reward.Parent!.Active, Card.Node.Active) = (!isCard, !isCard, isCard);
        Card.Arrange(cardHeight, Words, Node.SiblingIndex);
        Body.Stretch(Side + (isCard ? 0 : rewardWidth), 0, Collect.Node.Active ? ButtonWidth + 2 * Side : isCard ? Side : 150, 0);
        Count.Color = (isCard ? Palette.Text : Palette.SoftText).WithAlpha(state == State.Done ? 0.7f : 1);
        Lock.Get<Image>()!.Color = isCard ? Palette.Text : Palette.FaintText;
        Circle.Active = state == State.Open && !isCard;
        foreach (var mark in new[] { Lock, Tick, Circle })
        {
            mark.LocalScale = new Vector3(scale);
            if (isCard) mark.Place(Anchor.TopRight, -40, -40, mark.Rect.Width, mark.Rect.Height);
            else mark.Place(Anchor.Right, -50, 0, mark.Rect.Width, mark.Rect.Height);
        }
    }
}
