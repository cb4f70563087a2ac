namespace Quillon;

/// <summary>
/// The button of the one booster that a run offers. Pressed, it is a ring that runs down; then it can be pressed again, or is
/// gone when none is left.
/// </summary>
public sealed class Booster : Component
{
    const float Size = 122, FadeSeconds = 0.4f;

    public Powerup powerup = null!;
    public Button currentButton1 = null!;

    Bar Fillimage = null!;
    Label AvailableBoosterCount = null!;

    /// <summary>How many the player still owns, and how many a run still allows.</summary>
    int AvailableBoosters, boosterLimit;

    public string currentBoosterName => powerup.name ?? "";

    public static Booster AddTo(Node parent, Powerup booster, int owned)
    {
        var node = parent.AddChild("Booster").Place(Anchor.TopRight, -38, -523, Size, Size + 12);
        node.Add<CanvasGroup>();
        var button = node.CandyButton("UseBooster", Candy.Coral, null, "lightning", TextStyle.Title.Sized(70)).Stretch();
        var time = node.Ring("Time", Size + 10, Palette.Coral, 1).Place(Anchor.Centre, 0, 6).Hidden();
        string strength = $"{booster.count}x";
        time.Node.Text("Strength", strength, TextStyle.Number.Sized(42));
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

    public void BoosterUsed()
    {
        (currentButton1.Node.Active, Fillimage.Node.Active, Fillimage.Value) = (false, true, 1);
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
