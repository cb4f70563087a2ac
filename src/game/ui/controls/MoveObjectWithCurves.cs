/// <summary>Moves its node to a target when it starts, along a curve or a named ease.</summary>
public sealed class MoveObjectWithCurves : Component
{
    public Node Target = null!;
    public float duration;
    public Ease easeType = Ease.OutQuad;

    /// <summary>Takes the place of the named ease.</summary>
    public Curve? curve;

    Vector3 startPosition;

    /// <summary>Plays again from where the node started.</summary>
    public void Play()
    {
        Node.Position = startPosition;
        PlayAnim();
    }

    public void PlayAnim()
    {
        var move = Node.MoveTo(Target.Position, duration).Eased(easeType);
        if (curve is not null) move.Eased(curve);
    }

    protected override void OnStart()
    {
        startPosition = Node.Position;
        PlayAnim();
    }
}
