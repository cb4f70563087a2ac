namespace Kite;

/// <summary>One clip playing on one tree.</summary>
sealed class Playback(MotionClip clip, Node root)
{
    readonly Node?[] nodes = new Node?[clip.Tracks.Count];
    readonly float[] fadeFrom = new float[clip.Tracks.Count];
    float fade;
    double calledUpTo;
    bool atRest;

    public MotionClip Clip => clip;

    public double Seconds { get; private set; }

    /// <summary>Turns played so far; it counts on beyond 1.</summary>
    public float Turns => clip.Length > 0 ? (float)((Seconds + Time.Tolerance) / clip.Length) : 1;

    public bool IsFadingIn => Seconds + Time.Tolerance < fade;

    /// <summary>Starts over, blending for some seconds from the values that the nodes have now.</summary>
    public void Start(float fadeSeconds = 0, float atTurn = 0)
    {
        (fade, Seconds, atRest) = (fadeSeconds, atTurn * clip.Length, false);
        calledUpTo = Seconds - 2 * Time.Tolerance;
        for (int i = 0; i < nodes.Length; i++)
        {
            var (path, channel, _) = clip.Tracks[i];
            // Looked for again only if it was made later or replaced.
            nodes[i] = nodes[i].OrNull() ?? (path == "" ? root : root.At(path));
            if (fade > 0 && nodes[i] is { } node) fadeFrom[i] = channel.Get(node);
        }
        Pose();
    }

    public void Advance(float seconds)
    {
        Seconds += seconds;
        if (!atRest) Pose();

        double from = calledUpTo, to = calledUpTo = Seconds + Time.Tolerance;
        foreach (var (time, call) in clip.Calls)
        {
            bool passed = clip.Loops && clip.Length > 0
                ? to >= time && Math.Floor((to - time) / clip.Length) > Math.Floor((from - time) / clip.Length)
                : from < time && time <= to;
            if (passed) call(root);
        }
    }

    // A clip that has ended lets go of its nodes, so it costs nothing and code may move them.
    void Pose()
    {
        atRest = !clip.Loops && Turns >= 1 && !IsFadingIn;
        float time = (float)(atRest ? clip.Length : clip.Loops && clip.Length > 0 ? Seconds % clip.Length : Seconds);
        for (int i = 0; i < nodes.Length; i++)
        {
            if (nodes[i].OrNull() is not { } node) continue;
            float value = clip.Tracks[i].Curve.Evaluate(time);
            clip.Tracks[i].Channel.Set(node, IsFadingIn ? float.Lerp(fadeFrom[i], value, (float)Seconds / fade) : value);
        }
    }
}
