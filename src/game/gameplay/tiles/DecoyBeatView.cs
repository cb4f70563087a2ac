namespace Quillon;

/// <summary>A tile that does not carry the ball.</summary>
public sealed class DecoyBeatView : BeatView
{
    ValueTween<float> drop = null!;

    public override TileType tileType => TileType.DecoyTile;

    public override void Initialize()
    {
        base.Initialize();
        drop = Node.MoveLocalTo(Axis.Y, 0, 0);
        drop.Eased(Ease.InQuad).OnComplete(() => Node.Active = false).Kill();
    }

    /// <summary>Sinks to a height and vanishes; the track takes it back when it has passed.</summary>
    public void DropAway(float height, float seconds) => drop.Redirect(height, seconds);

    // The ball switches off the colliders of all rows but its next; a decoy stays detectable.
    protected override void OnLateStep() => tileCollider.Enabled = true;

    public override void OnBeatPressed(TimingType timingType) => base.OnBeatPressed(TimingType.Miss);
}
