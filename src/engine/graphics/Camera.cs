namespace Kite;

/// <summary>An eye with perspective that looks along its object's z. Screen places are pixels from the bottom left.</summary>
public sealed class Camera : Component
{
    public const string MainTag = "MainCamera";

    static readonly List<Camera> Working = [];

    /// <summary>The angle between the top and the bottom of the picture, in degrees.</summary>
    public float FieldOfView = 60;

    /// <summary>A camera draws over those of lesser depth.</summary>
    public float Depth;

    public int LayerMask = Layers.All;

    /// <summary>Whether it first covers what others have drawn with its background.</summary>
    public bool Clear = true;

    public Color Background = Color.Black;

    /// <summary>While there is one, the camera draws into this texture and not onto the screen.</summary>
    public Texture? Target;

    /// <summary>The cameras that are switched on.</summary>
    public static IReadOnlyList<Camera> All => Working;

    /// <summary>The camera whose object has the main tag.</summary>
    public static Camera? Main => Working.Find(static camera => camera.Node.Tag == MainTag);

    public Lens Lens => new(Matrix4x4.CreateTranslation(-Node.Position)
        * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Node.Rotation)), Focal, Screen.Center);

    float Focal => Screen.Height / HeightAt(1);

    protected override void OnEnabled() => Working.Add(this);

    protected override void OnDisabled() => Working.Remove(this);

    /// <summary>How many units of the world the picture is high at a distance.</summary>
    public float HeightAt(float depth) => 2 * depth * MathF.Tan(float.DegreesToRadians(FieldOfView) / 2);

    /// <summary>Where a point is seen, with its distance ahead of the camera as z.</summary>
    public Vector3 WorldToScreen(Vector3 point)
    {
        var seen = Vector3.Transform(point, Lens.View);
        return new(Screen.Center + (seen.Z == 0 ? default : seen.AsVector2() * Focal / seen.Z), seen.Z);
    }

    /// <summary>The point that is seen at x, y at the distance z. Behind the camera, it lies on the other side.</summary>
    public Vector3 ScreenToWorld(Vector3 place)
    {
        var seen = new Vector3((place.AsVector2() - Screen.Center) * place.Z / Focal, place.Z);
        return Node.Position + Vector3.Transform(seen, Node.Rotation);
    }

    public Ray ScreenToRay(Vector2 place) => new(Node.Position, ScreenToWorld(new(place, 1)) - Node.Position);

    /// <summary>The cameras in the order in which they draw; equal depths keep the order of switching on.</summary>
    internal static List<Camera> InOrder()
    {
        for (int i = 1; i < Working.Count; i++)
        {
            for (int j = i; j > 0 && Working[j - 1].Depth > Working[j].Depth; j--)
                (Working[j - 1], Working[j]) = (Working[j], Working[j - 1]);
        }
        return Working;
    }
}
