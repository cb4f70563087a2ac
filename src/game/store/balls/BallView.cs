namespace Quillon;

/// <summary>A ball in a rectangle of the interface, turning slowly in the light.</summary>
public sealed class BallView : Component
{
    const float DegreesASecond = 24;

    /// <summary>From this size on the ball is painted anew for the view, or it would look blurred.</summary>
    const float LargeSize = 200;

    // Its poles stand upright, and lean a little towards whoever looks at it.
    static readonly Quaternion Upright = Maths.FromAngles(new(0, 0, 90)), Lean = Maths.FromAngles(new(-18, 0, -10));

    /// <summary>Turns only while the lobby's music is heard.</summary>
    public bool FollowsMusic;

    [Copied]
    Node? skin;

    float turned = 200;

    /// <param name="parent">Where the ball is shown.</param>
    /// <param name="name">The name of its node.</param>
    /// <param name="size">Its diameter.</param>
    public static BallView Build(Node parent, string name, float size) =>
        parent.AddChild(name).Place(Anchor.Centre, 0, 0, size, size).Add<BallView>();

    /// <summary>How a ball is seen that stands upright and has turned by so many degrees.</summary>
    public static Quaternion Turned(float degrees) => Lean * Maths.FromAngles(new(0, degrees, 0)) * Upright;

    /// <summary>Shows the skin of a ball's product, which its asset path names; without one, the ball is plain.</summary>
    public void Show(string? assetPath)
    {
        skin.OrNull()?.Destroy();
        skin = Content.Load<Template>(BallController.SkinFolder + assetPath)?.Make(Node) ?? BallLook.Skin(null);
        skin.SetParent(Node);
        var ball = skin.Get<BallPrefabs>();
        if (Node.Rect.Width >= LargeSize) ball?.Sharpen();
        // Asked for now, the painting is there when the ball is first seen.
        _ = ball?.Design.Map;
        Turn(0);
    }

    protected override void OnEnabled()
    {
        if (FollowsMusic) AudioSpectrum.spectrumValues += TurnWithMusic;
    }

    protected override void OnStep()
    {
        if (!FollowsMusic) TurnOn();
    }

    protected override void OnDisabled() => AudioSpectrum.spectrumValues -= TurnWithMusic;

    void TurnWithMusic(float[] bands) => TurnOn();

    void TurnOn()
    {
        if (QuietPace.IsDueFor(Node)) Turn(QuietPace.Frames * Time.Delta);
    }

    void Turn(float seconds)
    {
        if (skin == null) return;
        turned = (turned + DegreesASecond * seconds) % 360;
        skin.LocalRotation = Turned(turned);
        // A layout may still change the rectangle.
        skin.LocalScale = new Vector3(Node.Rect.Width / (2 * BallPrefabs.Radius));
    }
}
