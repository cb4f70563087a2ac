public sealed partial class MutiplierBarController
{
    const float Width = 440, Height = 14;

    /// <summary>How far the labels stand above the bar.</summary>
    const float LabelHeight = 36;

    /// <summary>
    /// The flying label is set this much larger than the others and scaled down, so that it stays sharp when it swells.
    /// </summary>
    const float FlightDetail = 4;

    /// <summary>In the open sky on the left, clear of the sun and of the notices.</summary>
    static readonly Vector3 FlightStart = new(-370, -60, 0);
    static readonly TextStyle LevelStyle = TextStyle.Number.Sized(26).In(Palette.SoftText);

    /// <summary>Bronze, silver, gold and platinum.</summary>
    static readonly Color[] ShieldColors = [Color.Hex(0xD98A4A), Color.Hex(0xD5DBE8), Palette.Gold, Color.Hex(0xB5F0FF)];

    /// <summary>One segment for the way to each level after the first.</summary>
    readonly List<Shape> scrollBarList = [];

    readonly List<Node> activeDividerList = [];
    readonly List<Label> textList = [];

    Node lastStageEffect = null!, shieldParent = null!, shieldCover = null!;
    Label animationText = null!, boosterMultiplierText = null!;
    Image shieldImage = null!;
    Shape shieldImageBar = null!;

    public static MutiplierBarController AddTo(Node parent, float y)
    {
        var body = parent.AddChild("MultiplierBar").Place(Anchor.Top, 0, y, Width, Height);
        var glow = body.Box("TopLevel", Color.White, Picture.Round).Hidden();
        (glow.ShadowColor, glow.ShadowBlur) = (Palette.Gold, 20);

        var shield = body.Bar("Shield", 1).Band(Anchor.Top, -30, 10).Hidden();
        return body.Add(new MutiplierBarController
        {
            lastStageEffect = glow.Node,
            shieldParent = shield.Node,
            shieldImageBar = shield.Fill,
            shieldImage = shield.Node.Icon("Icon", "shield-check", 44).Place(Anchor.Left, -56),
            shieldCover = body.Box("ShieldCover", Palette.Sky.WithAlpha(0.4f), Picture.Round).Stretch(-16, -16, -16, -16).Node,
            boosterMultiplierText =
                body.Text("Booster", "", TextStyle.Number.In(Palette.Gold)).Place(Anchor.Left, -150, 0, 130, 60),
            animationText = body.Text("NewLevel", "", TextStyle.Score.Sized(LevelStyle.Size * FlightDetail).In(Palette.Gold))
                .Place(Anchor.Centre, 0, 0, 400, 160).Hidden(),
        });
    }

    static Vector3 FlightScale(float scale) => new(scale / FlightDetail);

    void MultiplierBarsSetup(List<int> multiplierList)
    {
        int gaps = multiplierList.Count - 1;
        Node.Box("Track", Palette.DarkGlass, Picture.Round);

        // The longest is laid first, so that each shorter one shows in front of it.
        for (int i = 0; i < gaps; i++)
        {
            var segment = Node.Box("Segment", Color.White, Picture.Round);
            (segment.Kind, segment.FillAmount) = (ImageKind.Filled, 0);
            scrollBarList.Insert(0, segment);
        }

        for (int level = 0; level <= gaps; level++)
        {
            float x = Width * ((float)level / gaps - 0.5f);
            if (level > 0 && level < gaps)
                activeDividerList.Add(Node.Box("Divider", Palette.Unlit, 2).Place(Anchor.Centre, x, 0, 4, Height).Node);
            textList.Add(Node.Text("Level", level > 0 ? $"{multiplierList[level]}X" : "", LevelStyle)
                .Place(Anchor.Centre, x, LabelHeight, 90, 40));
        }
        animationText.Node.MoveToFront();
    }
}
