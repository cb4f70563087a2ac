namespace Quillon;

/// <summary>
/// The button of the one booster that a run offers. Pressed, it is a ring or a tube that runs down; then it can be pressed again,
/// or is gone when none is left.
/// </summary>
public sealed class Booster : Component
{
    const float Size = 122, TubeHeight = 330, FadeSeconds = 0.4f;

    public Powerup powerup = null!;
    public Button currentButton1 = null!;

    Bar Fillimage = null!;
    Label AvailableBoosterCount = null!;

    /// <summary>How many the player still owns, and how many a run still allows.</summary>
    int AvailableBoosters, boosterLimit;

    /// <summary>What shows how long the booster still runs: a ring in the button's place, or a tube that stands in the scene.</summary>
    public enum BoosterType { twodimensional, threedimensional }

    public string currentBoosterName => powerup.name ?? "";

    public static Booster AddTo(Node parent, Powerup booster, PowerupTraits traits, int owned, BoosterType look)
    {
        var node = parent.AddChild("Booster").Place(Anchor.TopRight, -38, -523, Size, Size + 12);
        node.Add<CanvasGroup>();
        var button = node.CandyButton("UseBooster", Candy.Coral, null, traits.Icon, TextStyle.Title.Sized(70)).Stretch();
        string strength = $"{booster.count}x";
        var time = (look == BoosterType.twodimensional ? RingOf(node, strength) : TubeOf(node, strength)).Hidden();
        button.Node.Badge("Strength", strength, Color.White, Palette.Night, 50).Place(Anchor.BottomLeft, -24, -12);
        var count = button.Node.Badge("Count", $"{owned}", Color.Hex(0x8E1F12), Color.White, 46).Place(Anchor.TopRight, 14, 10);
        return node.Add(new Booster
        {
            powerup = booster,
            currentButton1 = button,
            Fillimage = time,
            AvailableBoosterCount = count.Label,
            AvailableBoosters = owned,
            boosterLimit = Constants.MultiplierBoosterLimit,
        });
    }

    static Bar RingOf(Node node, string strength)
    {
        var ring = node.Ring("Time", Size + 10, Palette.Coral, 1).Place(Anchor.Centre, 0, 6);
        ring.Node.Text("Strength", strength, TextStyle.Number.Sized(42));
        return ring;
    }

    /// <summary>A glass tube of light with a highlight along its left side. It empties from above.</summary>
    static Bar TubeOf(Node node, string strength)
    {
        const float Width = 76, Wall = 9;
        var glass = node.Box("Time", Palette.DarkGlass, Picture.Round).Edged(4, Color.White.WithAlpha(0.35f))
            .Place(Anchor.Top, 0, 0, Width, TubeHeight);
        var light = glass.Node.Box("Fill", Color.White, Picture.Round).Stretch(Wall, Wall, Wall, Wall);
        light.Fill = ShapeFill.Vertical(Palette.Gold, Palette.Coral);
        (light.Kind, light.FillFrom) = (ImageKind.Filled, FillFrom.Bottom);
        glass.Node.Box("Gloss", Color.White.WithAlpha(0.4f), Picture.Round).Stretch(18, 26, Width - 28, 26);
        glass.Node.Badge("Strength", strength, Color.White, Palette.Night, 50).Place(Anchor.Bottom, 0, -34);
        return glass.Node.Add(new Bar { Fill = light });
    }

    public void BoosterUsed()
    {
        (currentButton1.Node.Active, Fillimage.Node.Active, Fillimage.Value) = (false, true, 1);
        EnableBoosterAnim();
    }

    /// <summary>Draws the player's eye to it.</summary>
    public void EnableBoosterAnim()
    {
        Node.LocalScale = new Vector3(1.4f);
        Node.ScaleTo(1, 0.3f).Eased(Ease.OutBack);
    }

    public void UpdateBoosterFill(float left) => Fillimage.Value = left;

    /// <summary>The booster has run out.</summary>
    public void BoosterIsAvaialble()
    {
        AvailableBoosterCount.SetNumber(--AvailableBoosters);
        boosterLimit--;
        if (AvailableBoosters > 0 && boosterLimit > 0)
            (currentButton1.Node.Active, Fillimage.Node.Active) = (true, false);
        else
            Node.Get<CanvasGroup>()!.FadeTo(0, FadeSeconds).OnComplete(() => Node.Active = false);
    }
}
