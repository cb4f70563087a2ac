namespace Quillon.UI.Kit;

/// <summary>The ground of a card in one colour: an icon in a disc of light, above hills on which the card's words stand.</summary>
public sealed class CardPicture : Component
{
    const float Radius = 80;

    /// <summary>Which share of the sky above the words the disc takes, and how much of a high and narrow card at most.</summary>
    public (float Share, float Most) Light = InTheSky;

    public static readonly (float, float) InTheSky = (0.82f, 620);

    [Copied]
    CardHills hills = null!;

    [Copied]
    Shape ground = null!, light = null!;

    /// <summary>The icon and its foot.</summary>
    [Copied]
    Image icon = null!, depth = null!;

    Vista? road;

    /// <summary>The card's outline.</summary>
    public Shape Edge = null!;

    /// <param name="card">Holds the words, which stand before the picture.</param>
    public static CardPicture AddTo(Node card)
    {
        var ground = card.Box("Picture", Color.White, Radius);
        ground.Node.MoveToBack();
        var hills = CardHills.AddTo(ground.Node);
        var light = ground.Node.Box("Light", Color.White.WithAlpha(0.18f), Picture.Round);
        return ground.Node.Add(new CardPicture
        {
            ground = ground,
            hills = hills,
            light = light,
            depth = light.Node.AddChild("Depth").Add(new Image { Fit = PictureFit.Inside }),
            icon = light.Node.AddChild("Icon").Add(new Image { Fit = PictureFit.Inside }),
            Edge = ground.Node.Box("Edge", Color.Clear, Radius).Edged(),
        });
    }

    public void Show(Sprite? drawing, Candy colors)
    {
        ground.Fill = colors.Face;
        hills.Show(colors);
        icon.Sprite = depth.Sprite = drawing;
        depth.Color = colors.Foot;
    }

    /// <summary>Shows the road and the ball below the icon, whose disc becomes the sun.</summary>
    public void AddRoad()
    {
        var sun = Candy.Gold;
        road = ground.Node.Add(new Vista { Radius = Radius, High = Palette.Violet, Low = Palette.Plum, Light = 0.7f });
        ground.Color = Color.Clear;
        hills.Node.Active = false;
        (light.Color, depth.Color) = (sun.Rim, sun.Foot);
        var face = light.Node.Box("Face", Color.White, Picture.Round).Stretch(top: 3);
        face.Fill = sun.Face;
        face.Node.MoveToBack();
    }

    /// <param name="height">The card's.</param>
    /// <param name="words">What they take of it, from below.</param>
    /// <param name="place">The card's among others, from which it should differ.</param>
    /// <param name="width">The card's, if it may be narrower than the disc.</param>
    public void Arrange(float height, float words, int place = 0, float width = float.MaxValue)
    {
        float sky = height - words;
        hills.Band(Anchor.Bottom, 0, words);
        (hills.Height, hills.Shift) = (0.3f * sky, 0.37f * place);
        if (road is not null)
        {
            (road.Words, road.Horizon, road.Sun, road.Size) = (words, 0.6f, 0.29f, 0.25f * sky);
            (sky, Light) = (0.6f * sky, InTheSky);
        }
        float size = Math.Min(Math.Min(Light.Most, 0.74f * width), Light.Share * sky);
        light.Place(Anchor.Top, 0, size / 2 - Math.Max(0.49f * sky, 0.06f * sky + size / 2), size, size);
        icon.Place(Anchor.Centre, 0, 0, 0.66f * size, 0.66f * size);
        depth.Place(Anchor.Centre, 0, -12, 0.66f * size, 0.66f * size);
    }
}
