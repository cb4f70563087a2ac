/// <summary>A number that bobs up and down where it stands, to be noticed.</summary>
public sealed class NotificationPop : Component
{
    /// <summary>The height over a swing from 0 to 1, in shares of <see cref="magnitude"/>.</summary>
    public Curve popCurve = null!;

    public float popSpeed = 1, magnitude = 1;

    Label notification = null!;
    Vector3 startPos;
    float time;

    public void PopNotification(int count)
    {
        notification = Node.InChildren<Label>()!;
        notification.Text = $"{count}";
        (startPos, time) = (Node.Position, 0);
    }

    protected override void OnStart() => PopNotification(1);

    protected override void OnStep()
    {
        time += Time.Delta * popSpeed;
        Node.Position = startPos + Vector3.UnitY * (magnitude * popCurve.Evaluate(Maths.PingPong(time, 1)));
    }

    protected override void OnDisabled() => Node.Position = startPos;
}
