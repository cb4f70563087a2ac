/// <summary>Turns its node clockwise for ever.</summary>
public sealed class RotateImage : Component
{
    const float DegreesASecond = 100;

    Vector3 angle;

    protected override void OnStart() => angle = Node.LocalAngles;

    protected override void OnStep()
    {
        angle.Z = (angle.Z - DegreesASecond * Time.Delta) % 360;
        Node.LocalAngles = angle;
    }
}
