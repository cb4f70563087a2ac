namespace Kite;

// x runs to the right, y up, z away from the viewer. Angles are degrees and turn about z, then x, then y.
public sealed partial class Node
{
    Vector3 localPosition;
    Vector3 localScale = Vector3.One;
    Quaternion localRotation = Quaternion.Identity;
    Matrix4x4 world;
    bool worldIsStale = true;
    NodeRect? rect;

    /// <summary>The node's rectangle. Asking for it makes the node an interface element.</summary>
    public NodeRect Rect => rect ?? MakeRect();

    public bool HasRect => rect is not null;

    public Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            Place(value);
            rect?.FollowNode();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            localScale = value;
            InvalidateWorld();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            localRotation = value;
            InvalidateWorld();
        }
    }

    public Vector3 LocalAngles
    {
        get => Maths.ToAngles(localRotation);
        set => LocalRotation = Maths.FromAngles(value);
    }

    public Vector3 Position
    {
        get => LocalToWorld.Translation;
        set => LocalPosition = Parent?.ToLocal(value) ?? value;
    }

    public Quaternion Rotation
    {
        get => Parent is null ? localRotation : Parent.Rotation * localRotation;
        set => LocalRotation = Parent is null ? value : Quaternion.Inverse(Parent.Rotation) * value;
    }

    public Vector3 Angles
    {
        get => Maths.ToAngles(Rotation);
        set => Rotation = Maths.FromAngles(value);
    }

    /// <summary>The product of all scales from the root down; exact only while nothing between is turned.</summary>
    public Vector3 WorldScale => Parent is null ? localScale : Parent.WorldScale * localScale;

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);

    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    public Matrix4x4 LocalToParent
    {
        get
        {
            var matrix = Matrix4x4.CreateScale(localScale);
            if (!localRotation.IsIdentity) matrix *= Matrix4x4.CreateFromQuaternion(localRotation);
            matrix.Translation = localPosition;
            return matrix;
        }
    }

    public ref readonly Matrix4x4 LocalToWorld
    {
        get
        {
            if (worldIsStale)
            {
                world = Parent is null ? LocalToParent : LocalToParent * Parent.LocalToWorld;
                worldIsStale = false;
            }
            return ref world;
        }
    }

    public Vector3 ToWorld(Vector3 localPoint) => Vector3.Transform(localPoint, LocalToWorld);

    /// <summary>A world point in this node's space. Along an axis of scale 0 every point is at 0.</summary>
    public Vector3 ToLocal(Vector3 worldPoint)
    {
        var inParent = Parent?.ToLocal(worldPoint) ?? worldPoint;
        return Divide(Vector3.Transform(inParent - localPosition, Quaternion.Conjugate(localRotation)), localScale);
    }

    /// <summary>Turns about an axis of the node's own space.</summary>
    public void Turn(Vector3 axis, float degrees) =>
        LocalRotation =
            Quaternion.Normalize(localRotation * Quaternion.CreateFromAxisAngle(axis, float.DegreesToRadians(degrees)));

    internal void Place(Vector3 position)
    {
        localPosition = position;
        InvalidateWorld();
    }

    NodeRect MakeRect()
    {
        rect = new NodeRect(this);
        rect.AnchoredPosition = localPosition.XY();
        rect.Arrange();
        rect.ArrangeChildren();
        return rect;
    }

    // Whatever lies below a stale node is stale already.
    void InvalidateWorld()
    {
        if (worldIsStale) return;
        worldIsStale = true;
        for (int i = 0; i < ChildCount; i++) Child(i).InvalidateWorld();
    }

    Placement CapturePlace() => new(Position, Rotation, WorldScale, rect?.Size ?? default);

    void RestorePlace(Placement place)
    {
        rect?.Size = place.Size;
        LocalScale = Parent is null ? place.Scale : Divide(place.Scale, Parent.WorldScale);
        Rotation = place.Rotation;
        Position = place.Position;
    }

    static Vector3 Divide(Vector3 a, Vector3 b) =>
        new(b.X == 0 ? 0 : a.X / b.X, b.Y == 0 ? 0 : a.Y / b.Y, b.Z == 0 ? 0 : a.Z / b.Z);

    readonly record struct Placement(Vector3 Position, Quaternion Rotation, Vector3 Scale, Vector2 Size);
}
