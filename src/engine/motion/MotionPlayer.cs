/*
 * Keeps one shared list of players and advances the active ones once a frame. Enabling a player
 * lists it, a subclass picks a clip through Begin, and its Advance moves the current playback on.
 */
namespace Kite;

/// <summary>A component that plays clips in the frame's animation phase.</summary>
public abstract class MotionPlayer : Component
{
    static readonly List<MotionPlayer> Playing = [];

    readonly Dictionary<MotionClip, Playback> playbacks = [];
    bool listed;

    static MotionPlayer() => Engine.At(Phase.Animators, AdvanceAll);

    public float Speed { get; set; } = 1;

    /// <summary>Ignores the time scale.</summary>
    public bool InRealTime { get; set; }

    private protected Playback? Current { get; set; }

    protected override void OnEnabled()
    {
        if (!listed) Playing.Add(this);
        listed = true;
    }

    private protected abstract void Advance(float seconds);

    private protected void Begin(MotionClip clip, float fade = 0, float atTurn = 0)
    {
        // A playback is kept for each clip and reused. It sizes its arrays to the clip's tracks
        // when made, so add tracks before the first play.
        if (!playbacks.TryGetValue(clip, out var playback)) playbacks[clip] = playback = new Playback(clip, Node);
        Current = playback;
        playback.Start(fade, atTurn);
    }

    static void AdvanceAll()
    {
        for (int i = 0, count = Playing.Count; i < count; i++)
            if (Playing[i].ActiveAndEnabled) Playing[i].Guarded(static player => ((MotionPlayer)player).AdvanceByFrame());
        // Writes listed back while removing, so a player that is enabled again later is added
        // again, but not twice.
        Playing.RemoveAll(static player => !(player.listed = player.ActiveAndEnabled));
    }

    void AdvanceByFrame() => Advance(Speed * (InRealTime ? Time.UnscaledDelta : Time.Delta));
}
