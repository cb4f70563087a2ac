namespace Quillon;

/// <summary>A ball in a rectangle of the interface, turning slowly.</summary>
public sealed class BallView : Component
{
    const float DegreesASecond = 40;

    [Copied]
    Node? skin;

    /// <param name="parent">Where the ball is shown.</param>
    /// <param name="name">The name of its node.</param>
    /// <param name="size">Its diameter.</param>
    public static BallView Build(Node parent, string name, float size) =>
        parent.AddChild(name).Place(Anchor.Centre, 0, 0, size, size).Add<BallView>();

    /// <summary>Shows the skin of a ball's product, which its asset path names; without one, the ball is plain.</summary>
    public void Show(string? assetPath)
    {
        skin.OrNull()?.Destroy();
        skin = Content.Load<Template>(BallController.SkinFolder + assetPath)?.Make(Node) ?? BallLook.Skin("");
        skin.SetParent(Node);
        Fit();
    }

    protected override void OnStep()
    {
        if (skin == null) return;
        Fit();
        skin.Turn(Vector3.UnitY, DegreesASecond * Time.Delta);
    }

    // A layout may still change the rectangle.
    void Fit() => skin!.LocalScale = new Vector3(Node.Rect.Width / (2 * BallSkin.Radius));
}
