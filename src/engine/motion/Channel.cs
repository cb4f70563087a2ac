/*
 * Pairs a getter with a setter, so that a clip's track can drive a number of a node without
 * knowing what lies behind it. A playback calls Set with the curve's value in each pose, and Get
 * only when a fade starts, to record the value to blend from. The node is passed in on each call,
 * so one channel serves many nodes.
 */
namespace Kite;

/// <summary>One number of a node that a clip can drive.</summary>
public sealed partial record Channel(Func<Node, float> Get, Action<Node, float> Set)
{
    /// <summary>
    /// The setter reads the position again and replaces one part, so tracks for X, Y and Z can run
    /// side by side.
    /// </summary>
    public static readonly Channel X = new(n => n.LocalPosition.X, (n, v) => n.LocalPosition = n.LocalPosition with { X = v });
    public static readonly Channel Y = new(n => n.LocalPosition.Y, (n, v) => n.LocalPosition = n.LocalPosition with { Y = v });
    public static readonly Channel Z = new(n => n.LocalPosition.Z, (n, v) => n.LocalPosition = n.LocalPosition with { Z = v });

    public static readonly Channel AnchoredX =
        new(n => n.Rect.AnchoredPosition.X, (n, v) => n.Rect.AnchoredPosition = n.Rect.AnchoredPosition with { X = v });

    public static readonly Channel AnchoredY =
        new(n => n.Rect.AnchoredPosition.Y, (n, v) => n.Rect.AnchoredPosition = n.Rect.AnchoredPosition with { Y = v });

    /// <summary>
    /// Reads X alone but writes all three, so a fade from (2, 1, 1) starts at 2 on each axis.
    /// </summary>
    public static readonly Channel Scale = new(n => n.LocalScale.X, (n, v) => n.LocalScale = new Vector3(v));
    public static readonly Channel ScaleX = new(n => n.LocalScale.X, (n, v) => n.LocalScale = n.LocalScale with { X = v });
    public static readonly Channel ScaleY = new(n => n.LocalScale.Y, (n, v) => n.LocalScale = n.LocalScale with { Y = v });

    /// <summary>Degrees about the axis that points into the screen.</summary>
    public static readonly Channel Angle = new(n => n.LocalAngles.Z, (n, v) => n.LocalAngles = new Vector3(0, 0, v));

    /// <summary>Shown from 0.5 up.</summary>
    public static readonly Channel Active = new(n => n.Active ? 1 : 0, (n, v) => n.Active = v >= 0.5f);

    /// <summary>A number of one of the node's components.</summary>
    public static Channel Of<T>(Func<T, float> get, Action<T, float> set) where T : class =>
        new(n => get(n.Get<T>()!), (n, v) => set(n.Get<T>()!, v));
}
