namespace Quillon;

/// <summary>Lets its node swell with the beat.</summary>
public sealed class AudioSyncScale : AudioSyncer<Vector3>
{
    public Vector3 beatScale, restScale;

    protected override Vector3 Value { get => Node.LocalScale; set => Node.LocalScale = value; }

    protected override Vector3 Rest => restScale;

    protected override Vector3 NextBeat() => beatScale;

    protected override Vector3 Blend(Vector3 from, Vector3 to, float share) => Vector3.Lerp(from, to, share);
}
