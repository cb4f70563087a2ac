namespace Quillon;

/// <summary>The visible parts of the ball, for its controller to roll, show and hide.</summary>
/// <param name="Body">
/// What rolls. Its first child is a plain ball; a skin goes beside that. Its material's emission dims both.
/// </param>
/// <param name="Shadow">The deeper shadow of the ball at rest.</param>
/// <param name="Sphere">Where the ground trail waits while it is not needed.</param>
/// <param name="GroundTrail">Sparks of a ride along a long tile.</param>
/// <param name="FlyingTrail">The tail behind the ball in the air.</param>
/// <param name="Sparkles">The glitter of a ball that lands perfectly.</param>
public sealed record BallLook(Node Body, Node Shadow, Node Sphere, Node GroundTrail, Node FlyingTrail, Node Sparkles)
{
    static readonly Dictionary<string, (uint Light, uint Main, uint Dark)> Skins = new()
    {
        ["Ball_Default"] = (0xFFE9A8, 0xFF9E3D, 0xE5402A),
        ["Ball_Ember"] = (0xFFC9A0, 0xFF5438, 0x8F1030),
        ["Ball_Mint"] = (0xD9FFF2, 0x2EE6C5, 0x0B8A8F),
        ["Ball_Sky"] = (0xDDF6FF, 0x5AB8FF, 0x2A4FD9),
        ["Ball_Rose"] = (0xFFDDEB, 0xFF6FA5, 0xB81E72),
        ["Ball_Gold"] = (0xFFFBD6, 0xFFD23D, 0xC97A0E),
    };

    public static IEnumerable<string> SkinNames => Skins.Keys;

    /// <summary>Builds the ball's looks below its root, and on the root the animator of its idle bounce.</summary>
    public static BallLook Build(Node root)
    {
        var body = root.AddChild("Body");
        body.Add(new MeshView()).Material.Emission = Color.White;
        var sphere = Skin("Ball_Default");
        sphere.SetParent(body);

        ShadowOf(body, root.AddChild("FlightShadow"), 0.62f);
        var shadow = ShadowOf(body, root.AddChild("Shadow"), 0.15f);
        root.Add(new Animator
        {
            Chart = new StateChart().State("Idle", new MotionClip(loops: true)
                .Track("Body", Channel.Y, (0, 0), (0.4f, 0.09f, Ease.OutQuad), (0.8f, 0, Ease.InQuad))),
        });
        root.Add(new Plunge { Body = body });
        return new(body, shadow, sphere, BuildGroundTrail(sphere), BuildFlyingTrail(root), BuildSparkles(root));
    }

    /// <summary>A skin by its name; one that is not known looks like the default.</summary>
    public static Node Skin(string name)
    {
        var (light, main, dark) = Skins.GetValueOrDefault(name, Skins["Ball_Default"]);
        return new Node(name).Add(new BallSkin
        {
            Light = Color.Hex(light),
            Color = Color.Hex(main),
            Dark = Color.Hex(dark),
            SortingOrder = DrawOrder.Ball,
        }).Node;
    }

    static Node ShadowOf(Node body, Node node, float depth) =>
        node.Add(new BallShadow { Ball = body, Color = RunLook.Night.WithAlpha(depth), SortingOrder = DrawOrder.Shadows }).Node;

    static Node BuildFlyingTrail(Node root)
    {
        var node = root.AddChild("FlyingTrail");
        node.Add(new Trail
        {
            Seconds = 0.17f,
            Width = 2.2f * BallSkin.Radius,
            IsSoft = true,
            Color = RunLook.Gold.Lit(1.6f).WithAlpha(0.6f),
            EndColor = RunLook.Danger.WithAlpha(0),
            Blend = Blend.Additive,
            SortingOrder = DrawOrder.Trails,
        });
        return node.Add<Slipstream>().Node;
    }

    static Node BuildGroundTrail(Node sphere)
    {
        var node = sphere.AddChild("GroundTrail");
        node.Active = false;
        var sparks = node.Add(Glitter(rate: 130, size: new(0.05f, 0.11f)));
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
