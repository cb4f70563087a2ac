/*
 * Runs one-second tweens that pass their progress, 0 to 1, to a pose callback, which samples the
 * curves to move, scale and turn the star.
 */
namespace Quillon;

/// <summary>A star that flies to its place in a second, swelling and spinning on the way.</summary>
public sealed class Star : Component
{
    public Curve StarScaleCurve = new((0, 1), (0.4f, 1.8f), (1, 1));

    /// <summary>Degrees in each frame.</summary>
    public Curve RotationCurve = new((0, 18), (1, 0));

    public Curve SettleAnimationCurve = new((0, 1.3f), (0.3f, 1, Ease.OutBack));

    bool isAnimated;

    /// <summary>A star flies only once.</summary>
    public void Animate(Node par)
    {
        if (isAnimated) return;
        isAnimated = true;
        // The star keeps its world place under the new parent, so the flight starts where it was;
        // both ends are read only once.
        Node.SetParent(par, keepPlace: true);
        var (from, to) = (Node.Position, par.Position);
        OverASecond(t =>
        {
            Node.Position = Vector3.Lerp(from, to, t);
            Node.LocalScale = new Vector3(StarScaleCurve.Evaluate(t));
            // Turns add up frame by frame, so the final angle depends on the frame rate and is
            // reset on completion.
            Node.Turn(Vector3.UnitZ, RotationCurve.Evaluate(t));
        }).OnComplete(() => Node.Rotation = Quaternion.Identity);
    }

    public void SetStarInParent(Node par, float stretchSize)
    {
        Node.SetParent(par);
        (Node.LocalPosition, Node.LocalScale) = (Vector3.Zero, new Vector3(stretchSize));
    }

    public Tween SettleStar() => OverASecond(t => Node.LocalScale = new Vector3(SettleAnimationCurve.Evaluate(t)));

    Tween OverASecond(Action<float> pose) => Tween.Between(this, 0, 1, 1, pose).Eased(Ease.Linear);
}
