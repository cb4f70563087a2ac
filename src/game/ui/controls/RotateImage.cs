/// <summary>Turns its node clockwise for ever, also while the game's time stands still.</summary>
public sealed class RotateImage : Component
{
    /// <summary>In degrees a second.</summary>
    public float speed = 100;

    protected override void OnStep() => Node.Turn(Vector3.UnitZ, -speed * Time.UnscaledDelta);
}
