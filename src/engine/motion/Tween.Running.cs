/*
 * Drives the tweens outside sequences from one static list, once a frame. Making or restarting a
 * tween enlists it; AdvanceAll adds the frame's seconds to its elapsed time, passes the sum to
 * GoTo and drops finished tweens after the pass. Tweens started during a completion are also
 * queued, to use up the rest of the frame.
 */
namespace Kite;

public abstract partial class Tween
{
    // A chain of tweens without duration could otherwise keep one frame for ever.
    const int MostHandOversInAFrame = 8;

    static readonly List<Tween> Running = [];
    static readonly Queue<Tween> HandedOver = [];

    /// <summary>Set during a completion: the seconds of this frame that were left when the tween ended.</summary>
    static float? headStart;

    double elapsed;
    long advancedIn = -1;
    bool listed, paused, realTime, inSequence;

    static Tween() => Engine.At(Phase.Tweens, AdvanceAll);

    /// <summary>Kills every tween of a target.</summary>
    public static void KillAll(EngineObject target, bool complete = false)
    {
        for (int i = 0, count = Running.Count; i < count; i++)
            if (ReferenceEquals(Running[i].Target, target) && !Running[i].inSequence) Running[i].Kill(complete);
    }

    internal void JoinSequence() => inSequence = true;

    static void AdvanceAll()
    {
        HandedOver.Clear();
        for (int i = 0, count = Running.Count; i < count; i++)
        {
            var tween = Running[i];
            // A tween restarted in a completion may stand later in this list, and it already has
            // its share of this frame.
            if (tween.advancedIn != Time.Frame) tween.Advance(tween.realTime ? Time.UnscaledDelta : Time.Delta);
        }
        // Each round takes only the tweens queued before it began, so a chain moves on by one link
        // a round.
        for (int round = 0; round < MostHandOversInAFrame; round++)
            for (int left = HandedOver.Count; left > 0; left--) HandedOver.Dequeue().Advance(0);

        Running.RemoveAll(static tween => !(tween.listed = !tween.IsDone && !tween.inSequence));
    }

    void Enlist()
    {
        elapsed = headStart ?? 0;
        advancedIn = headStart is null ? -1 : Time.Frame;
        // Queued rather than advanced at once, because the constructor runs this before Duration
        // is set.
        if (headStart is not null) HandedOver.Enqueue(this);
        if (!listed) Running.Add(this);
        listed = true;
    }

    void Advance(float seconds)
    {
        if (inSequence || IsDone) return;
        // A failing callback ends only its own tween. Clearing headStart keeps later tweens from
        // starting with a stale share.
        try
        {
            if (Target is { IsDestroyed: true }) Kill();
            else if (!paused) GoTo((float)(elapsed += seconds));
        }
        catch (Exception error)
        {
            (IsDone, headStart) = (true, null);
            Journal.Error($"Tween of {Target?.ToString() ?? "nothing"}", error);
        }
    }
}
