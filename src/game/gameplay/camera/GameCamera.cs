namespace Lyr.Engine;

/// <summary>Gives the camera on its node a number by which a <see cref="CameraManager"/> finds it.</summary>
public sealed class GameCamera : Component
{
    public int CamType { get; set; }

    public Camera? AssosiatedCamera => Node.Get<Camera>();
}
