namespace Quillon;

/// <summary>A tile that does not carry the ball.</summary>
public sealed class DecoyBeatView : BeatView
{
    public override TileType tileType => TileType.DecoyTile;

    // The ball switches off the colliders of all rows but its next; a decoy stays detectable.
    protected override void OnLateStep() => tileCollider.Enabled = true;

    public override void OnBeatPressed(TimingType timingType) => base.OnBeatPressed(TimingType.Miss);
}
