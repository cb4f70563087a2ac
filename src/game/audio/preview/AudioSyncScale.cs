namespace Quillon;

/// <summary>Lets its node swell with the beat.</summary>
public sealed class AudioSyncScale : AudioSyncer<Vector3>
{
    public Vector3 beatScale, restScale;

    /// <summary>Swells at the pace of a screen at rest, not in every frame.</summary>
    public bool isQuiet;

    Vector3 scale;

    protected override Vector3 Value
    {
        get => scale;
        set
        {
            scale = value;
            if (!isQuiet || QuietPace.IsDueFor(Node)) Node.LocalScale = value;
        }
    }

    protected override Vector3 Rest => restScale;

    protected override void OnWake() => scale = Node.LocalScale;

    protected override Vector3 NextBeat() => beatScale;

    protected override Vector3 Blend(Vector3 from, Vector3 to, float share) => Vector3.Lerp(from, to, share);
}
