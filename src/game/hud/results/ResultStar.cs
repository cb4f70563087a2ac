namespace Quillon;

/// <summary>One of the three large stars of the results: a faint frame, and the gold star that drops into it.</summary>
public sealed class ResultStar : Component
{
    const float DropSeconds = 0.3f, FlashSeconds = 0.7f;

    Image gold = null!;
    RawImage glow = null!;

    public bool IsLit => gold.Node.Active;

    /// <summary>Adds an unlit star with its middle at a place measured from the top centre.</summary>
    public static ResultStar AddTo(Node parent, string name, Vector2 middle, float size, float angle)
    {
        var node = parent.AddChild(name).Place(Anchor.Top, middle.X, middle.Y + size / 2, size, size).PivotAt(Anchor.Centre);
        node.LocalAngles = new Vector3(0, 0, angle);
        node.Icon("Frame", "star", size, Palette.Unlit);
        return node.Add(new ResultStar
        {
            glow = node.AddChild("Glow").Place(Anchor.Centre, 0, 0, 2.2f * size, 2.2f * size)
                .Add(new RawImage { Texture = Texture.Glow, Color = Palette.Gold.WithAlpha(0.35f) }).Hidden(),
            gold = node.Icon("Gold", "star", size, Palette.Gold).Hidden(),
        });
    }

    public void Light() => gold.Node.Active = glow.Node.Active = true;

    public void Arrive()
    {
        Light();
        float restingGlow = glow.Alpha;
        (gold.Alpha, glow.Alpha) = (0, 1);
        (gold.Node.LocalScale, gold.Node.LocalAngles) = (new Vector3(2.4f), new Vector3(0, 0, 40));
        gold.FadeTo(1, DropSeconds / 3);
        gold.Node.ScaleTo(1, DropSeconds).Eased(Ease.OutBack);
        gold.Node.TurnTo(Vector3.Zero, DropSeconds);
        glow.FadeTo(restingGlow, FlashSeconds);
    }
}
