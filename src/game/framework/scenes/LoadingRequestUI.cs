/// <summary>A sign that turns while a request is waited for, across scene changes.</summary>
public sealed class LoadingRequestUI : Component
{
    /// <summary>From the window's upper edge.</summary>
    public const float Top = 290;

    public Image circleImage = null!;

    /// <summary>Degrees a second, anticlockwise.</summary>
    public float speed;

    protected override void OnStart() => Node.KeepAcrossScenes();

    protected override void OnStep() => circleImage.Node.Turn(Vector3.UnitZ, speed * Time.Delta);
}
