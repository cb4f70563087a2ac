using Quillon;

public sealed partial class MutiplierBarController
{
    const float Width = 14, Height = 330;

    /// <summary>How far the labels stand beside the bar.</summary>
    const float LabelDistance = 40;

    /// <summary>
    /// The flying label is set this much larger than the others and scaled down, so that it stays sharp when it swells.
    /// </summary>
    const float FlightDetail = 4;

    /// <summary>In the open sky above the bar, clear of the score and of the notices.</summary>
    static readonly Vector3 FlightStart = new(87, 170, 0);
    static readonly TextStyle LevelStyle = TextStyle.Number.Sized(30).In(Palette.SoftText);

    /// <summary>One segment for the way to each level after the first.</summary>
    readonly List<Shape> scrollBarList = [];

    readonly List<Node> activeDividerList = [];
    readonly List<Label> textList = [];

    Node lastStageEffect = null!, shieldParent = null!, shieldCover = null!;
    Label animationText = null!, boosterMultiplierText = null!;
    Image shieldImage = null!;
    Shape shieldImageBar = null!;

    /// <summary>Stands it up at the left edge, where it grows towards the sky.</summary>
    public static MutiplierBarController AddTo(Node parent)
    {
        var body = parent.AddChild("MultiplierBar").Place(Anchor.TopLeft, Places.Margin + 23, -470, Width, Height);
        var glow = body.Box("TopLevel", Color.White, Picture.Round).Hidden();
        (glow.ShadowColor, glow.ShadowBlur) = (Palette.Gold, 20);

        var shield = body.Bar("Shield", 1).Place(Anchor.Left, -13, 0, 8, Height).Hidden();
        (shield.Fill.Fill, shield.Fill.FillFrom) = (null, FillFrom.Bottom);
        return body.Add(new MutiplierBarController
        {
            lastStageEffect = glow.Node,
            shieldParent = shield.Node,
            shieldImageBar = shield.Fill,
            shieldImage = shield.Node.Icon("Icon", PowerupKind.shield.Traits().Icon, 44).Place(Anchor.Bottom, 0, -84),
            shieldCover = body.Box("ShieldCover", Palette.Sky.WithAlpha(0.4f), Picture.Round).Stretch(-16, -16, -16, -16).Node,
            boosterMultiplierText =
                body.Text("Booster", "", TextStyle.Number.In(Palette.Gold)).Place(Anchor.Bottom, 31, -96, 130, 60),
            animationText = body.Text("NewLevel", "", TextStyle.Score.Sized(LevelStyle.Size * FlightDetail).In(Palette.Gold))
                .Place(Anchor.Centre, 0, 0, 400, 160).Hidden(),
        });
    }

    static Vector3 FlightScale(float scale) => new(scale / FlightDetail);

    void MultiplierBarsSetup(List<int> multiplierList)
    {
        int gaps = multiplierList.Count - 1;
        Node.Glass("Ground", 50).Stretch(-23, -30, -71, -30).Node.MoveToBack();
        Node.Box("Track", Palette.DarkGlass, Picture.Round);

        // The longest is laid first, so that each shorter one shows in front of it.
        for (int i = 0; i < gaps; i++)
        {
            var segment = Node.Box("Segment", Color.White, Picture.Round);
            (segment.Kind, segment.FillFrom, segment.FillAmount) = (ImageKind.Filled, FillFrom.Bottom, 0);
            scrollBarList.Insert(0, segment);
        }

        for (int level = 0; level <= gaps; level++)
        {
            float y = Height * ((float)level / gaps - 0.5f);
            if (level > 0 && level < gaps)
                activeDividerList.Add(Node.Box("Divider", Palette.Unlit, 2).Place(Anchor.Centre, 0, y, Width, 4).Node);
            textList.Add(Node.Text("Level", level > 0 ? $"{multiplierList[level]}X" : "", LevelStyle)
                .Place(Anchor.Centre, LabelDistance, y, 90, 40));
        }
        animationText.Node.MoveToFront();
    }
}
