using System.Runtime.InteropServices;

namespace Kite;

/// <summary>Turns the host's reports of fingers, which come at any rate, into one phase per finger and frame.</summary>
internal sealed class Fingers
{
    /// <summary>The source that stands for the mouse button.</summary>
    public const long Mouse = -1;

    readonly record struct Report(long Source, TouchPhase Phase, Vector2 Position);

    readonly List<Report> reports = [];
    readonly List<Touch> touches = [];
    readonly List<long> sources = [];

    /// <summary>From where the host reports each finger to where the game has it; not known before the next report.</summary>
    readonly List<Vector2?> shifts = [];

    public ReadOnlySpan<Touch> Touches => CollectionsMarshal.AsSpan(touches);

    /// <summary>The source is the host's own number for the finger; the game sees the lowest id that is free.</summary>
    public void Add(long source, TouchPhase phase, Vector2 position) => reports.Add(new(source, phase, position));

    public void CancelAll()
    {
        reports.Clear();
        for (int i = 0; i < touches.Count; i++)
            Add(sources[i], TouchPhase.Cancelled, touches[i].Position - (shifts[i] ?? Vector2.Zero));
    }

    /// <summary>
    /// The picture lies elsewhere from now on, and what is held moves along with it: nobody has moved a finger.
    /// </summary>
    public void FollowPicture()
    {
        for (int i = 0; i < shifts.Count; i++) shifts[i] = null;
    }

    public void Take(bool multiTouch)
    {
        for (int i = touches.Count - 1; i >= 0; i--)
        {
            if (touches[i].IsOver)
            {
                touches.RemoveAt(i);
                sources.RemoveAt(i);
                shifts.RemoveAt(i);
            }
            else
            {
                touches[i] = touches[i] with { Phase = TouchPhase.Stationary, Movement = Vector2.Zero };
            }
        }

        int taken = 0;
        while (taken < reports.Count && TryApply(reports[taken], multiTouch))
            taken++;
        reports.RemoveRange(0, taken);
    }

    // A report that would hide a beginning or an end from the game waits for the next frame, and all later ones with it.
    bool TryApply(Report report, bool multiTouch)
    {
        int index = sources.IndexOf(report.Source);
        if (index < 0)
        {
            if (report.Phase != TouchPhase.Began) return true;
            if (!multiTouch && touches.Count > 0) return !touches[0].IsOver;
            touches.Add(new(FreeId(), TouchPhase.Began, report.Position, Vector2.Zero, report.Source == Mouse));
            sources.Add(report.Source);
            shifts.Add(Vector2.Zero);
            return true;
        }

        var touch = touches[index];
        if (touch.Phase == TouchPhase.Began || touch.IsOver) return false;
        var place = report.Position + (shifts[index] ??= touch.Position - report.Position);
        var step = place - touch.Position;
        bool ends = report.Phase is TouchPhase.Ended or TouchPhase.Cancelled;
        if (ends && touch.Phase == TouchPhase.Moved) return false;
        if (ends || step != Vector2.Zero)
            touches[index] = touch with
            {
                Phase = ends ? report.Phase : TouchPhase.Moved,
                Position = place,
                Movement = touch.Movement + step,
            };
        return true;
    }

    int FreeId()
    {
        int id = 0;
        while (IsTaken(id)) id++;
        return id;
    }

    bool IsTaken(int id)
    {
        foreach (var touch in touches)
            if (touch.Id == id) return true;
        return false;
    }
}
