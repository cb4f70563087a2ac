/*
 * Wraps Tween.To with getters and setters for a node's transform; each call returns a tween that
 * is already enlisted and needs no further start. The node is the tween's target, so the tween
 * ends once the node is destroyed, and KillAll finds it by the node. Two tweens that write the
 * same value at once overwrite each other.
 */
namespace Kite;

/// <summary>
/// The order matters: the values 0, 1 and 2 serve as indices into vectors.
/// </summary>
public enum Axis { X, Y, Z }

/// <summary>Tweens of a node's place, size and turn.</summary>
public static class NodeTweens
{
    public static ValueTween<Vector3> MoveTo(this Node node, Vector3 end, float seconds) =>
        Tween.To(node, () => node.Position, value => node.Position = value, end, seconds);

    /// <summary>
    /// Reads the position afresh on each write and replaces one axis, so tweens on X and Y can run
    /// together.
    /// </summary>
    public static ValueTween<float> MoveTo(this Node node, Axis axis, float end, float seconds) =>
        Tween.To(node, () => node.Position[(int)axis], value => node.Position = node.Position.With(axis, value), end, seconds);

    public static ValueTween<Vector3> MoveLocalTo(this Node node, Vector3 end, float seconds) =>
        Tween.To(node, () => node.LocalPosition, value => node.LocalPosition = value, end, seconds);

    public static ValueTween<float> MoveLocalTo(this Node node, Axis axis, float end, float seconds) =>
        Tween.To(node, () => node.LocalPosition[(int)axis], value => node.LocalPosition = node.LocalPosition.With(axis, value),
            end, seconds);

    public static ValueTween<Vector3> ScaleTo(this Node node, Vector3 end, float seconds) =>
        Tween.To(node, () => node.LocalScale, value => node.LocalScale = value, end, seconds);

    public static ValueTween<Vector3> ScaleTo(this Node node, float end, float seconds) =>
        node.ScaleTo(new Vector3(end), seconds);

    /// <summary>Turns the short way to the given local angles.</summary>
    public static ValueTween<Quaternion> TurnTo(this Node node, Vector3 angles, float seconds) =>
        Tween.To(node, () => node.LocalRotation, value => node.LocalRotation = value, Maths.FromAngles(angles), seconds,
            Quaternion.Slerp);

    /// <summary>Turns by the given angles, which may be whole turns.</summary>
    public static ValueTween<Vector3> TurnBy(this Node node, Vector3 angles, float seconds) =>
        Tween.To(node, () => node.LocalAngles, value => node.LocalAngles = value, node.LocalAngles + angles, seconds);

    /// <summary>
    /// The target is the rect's node, so pass the node to KillAll to stop this.
    /// </summary>
    public static ValueTween<Vector2> MoveTo(this NodeRect rect, Vector2 anchoredPosition, float seconds) =>
        Tween.To(rect.Node, () => rect.AnchoredPosition, value => rect.AnchoredPosition = value, anchoredPosition, seconds);

    /// <summary>
    /// Only X and Y work here: a Vector2 has no element 2, so indexing it with Axis.Z throws.
    /// </summary>
    public static ValueTween<float> MoveTo(this NodeRect rect, Axis axis, float end, float seconds) =>
        Tween.To(rect.Node, () => rect.AnchoredPosition[(int)axis],
            value => rect.AnchoredPosition = rect.AnchoredPosition.WithElement((int)axis, value), end, seconds);

    static Vector3 With(this Vector3 vector, Axis axis, float value) => vector.WithElement((int)axis, value);
}
