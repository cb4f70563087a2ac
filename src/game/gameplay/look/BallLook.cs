namespace Quillon;

/// <summary>The visible parts of the ball, for its controller to roll, show and hide.</summary>
/// <param name="Body">
/// What rolls. Its first child is a plain ball; a skin goes beside that. Its material's emission dims both.
/// </param>
/// <param name="Shadow">The deeper shadow of the ball at rest.</param>
/// <param name="GroundTrail">Sparks of a ride along a long tile.</param>
/// <param name="FlyingTrail">The ribbons behind the ball in the air.</param>
/// <param name="Sparkles">The glitter of a ball that lands perfectly.</param>
public sealed record BallLook(Node Body, Node Shadow, Node GroundTrail, Node FlyingTrail, Node Sparkles)
{
    /// <summary>Builds the ball's looks below its root, and on the root the animator of its idle bounce.</summary>
    public static BallLook Build(Node root)
    {
        var body = root.AddChild("Body");
        body.Add(new MeshView()).Material.Emission = Color.White;
        Skin(null).SetParent(body);

        ShadowOf(body, root.AddChild("FlightShadow"), 0.62f);
        var shadow = ShadowOf(body, root.AddChild("Shadow"), 0.15f);
        root.Add(new Animator
        {
            Chart = new StateChart().State("Idle", new MotionClip(loops: true)
                .Track("Body", Channel.Y, (0, 0), (0.4f, 0.09f, Ease.OutQuad), (0.8f, 0, Ease.InQuad))),
        });
        root.Add(new Plunge { Body = body });
        root.AddChild("Shield").Add(new ShieldBubble { Ball = body, SortingOrder = DrawOrder.Ball + 1 });
        Node groundTrail = BuildGroundTrail(root), sparkles = BuildSparkles(root), tail = root.AddChild("FlyingTrail");
        var wake = root.Add(new BallWake { Tail = tail, Glitter = [groundTrail.Get<Particles>()!, sparkles.Get<Particles>()!] });
        wake.Follow(BallDesign.Of(null));
        return new(body, shadow, groundTrail, tail, sparkles);
    }

    /// <summary>A skin by its name; one that is not known looks like the default.</summary>
    public static Node Skin(string? name) => new Node(name ?? "Skin").Add(new BallPrefabs
    {
        Design = BallDesign.Of(name),
        SortingOrder = DrawOrder.Ball,
    }).Node;

    static Node ShadowOf(Node body, Node node, float depth) =>
        node.Add(new BallShadow { Ball = body, Color = RunLook.Night.WithAlpha(depth), SortingOrder = DrawOrder.Shadows }).Node;

    static Node BuildGroundTrail(Node root)
    {
        var node = root.AddChild("GroundTrail");
        node.Active = false;
        var sparks = node.Add(Glitter(rate: 55, size: new(0.05f, 0.11f)));
        (sparks.Direction, sparks.Spread, sparks.Speed) = (new(0, 0.1f, -0.4f), new(1, 0.5f, 0.3f), new(0.5f, 1.2f));
        return node.Add<Slipstream>().Node;
    }

    static Node BuildSparkles(Node root)
    {
        var node = root.AddChild("Sparkles");
        node.Add(Glitter(rate: 24, size: new(0.03f, 0.07f))).Source = new(0.18f);
        return node.Add(new Slipstream { Share = 0.4f }).Node;
    }

    static Particles Glitter(float rate, Between size) => new()
    {
        Loops = true,
        Rate = rate,
        MaxCount = 60,
        Size = size,
        Speed = new(0.05f, 0.25f),
        Life = new(0.25f, 0.5f),
        Color = RunLook.Cream,
        Texture = Prizes.Spark,
        Blend = Blend.Additive,
        SortingOrder = DrawOrder.Trails,
    };
}
