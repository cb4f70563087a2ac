/*
 * Reads and sets the size of rectangles and places them by their pivot or a corner, in the
 * parent's coordinates. The corner setters subtract the matching edges of Bounds, which are
 * measured from the pivot, and hand the result to SetPositionOfPivot. Bounds are read at the call,
 * so size comes before placing.
 */
namespace Lyr.UI;

public static partial class UIUtil
{
    public static Vector2 GetSize(this NodeRect rect) => rect.Size;

    public static float GetWidth(this NodeRect rect) => rect.Width;

    public static float GetHeight(this NodeRect rect) => rect.Height;

    /// <summary>Resizes round the pivot.</summary>
    public static void SetSize(this NodeRect rect, float width, float height) => rect.Size = new Vector2(width, height);

    public static void SetWidth(this NodeRect rect, float width) => rect.Width = width;

    public static void SetHeight(this NodeRect rect, float height) => rect.Height = height;

    /// <summary>
    /// Z is carried over, so depth survives a move.
    /// </summary>
    public static void SetPositionOfPivot(this NodeRect rect, float x, float y) =>
        rect.Node.LocalPosition = new Vector3(x, y, rect.Node.LocalPosition.Z);

    public static void SetLeftBottomPosition(this NodeRect rect, float x, float y) =>
        rect.SetPositionOfPivot(x - rect.Bounds.Left, y - rect.Bounds.Bottom);

    public static void SetLeftTopPosition(this NodeRect rect, float x, float y) =>
        rect.SetPositionOfPivot(x - rect.Bounds.Left, y - rect.Bounds.Top);

    public static void SetRightBottomPosition(this NodeRect rect, float x, float y) =>
        rect.SetPositionOfPivot(x - rect.Bounds.Right, y - rect.Bounds.Bottom);

    /// <summary>
    /// With a centred pivot, 100 by 40 has Right 50 and Top 20, so the corner at (0, 0) puts the
    /// pivot at (-50, -20).
    /// </summary>
    public static void SetRightTopPosition(this NodeRect rect, float x, float y) =>
        rect.SetPositionOfPivot(x - rect.Bounds.Right, y - rect.Bounds.Top);
}
