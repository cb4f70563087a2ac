namespace Lyr;

// What tutorials can point at. Targets register themselves as soon as there is a runner.
public sealed partial class TutorialManager
{
    readonly Dictionary<string, TutorialTarget> targets = [];

    /// <summary>Those who wait for a target that is not there yet, in the order of asking.</summary>
    readonly List<(string Id, Action<TutorialTarget> Callback)> waiting = [];

    /// <summary>Registers a target; the latest of an id counts.</summary>
    public void AddTarget(TutorialTarget target) => targets[target.UniqueID] = target;

    /// <summary>Forgets the target. Another one of its id is found again when it is asked for.</summary>
    public void RemoveTarget(TutorialTarget target)
    {
        if (ReferenceEquals(targets.GetValueOrDefault(target.UniqueID), target)) targets.Remove(target.UniqueID);
    }

    /// <summary>Hands over the target, at once or when it appears while the step lasts.</summary>
    public void FindTarget(string? id, Action<TutorialTarget> callback)
    {
        if (!id.HasValue()) return;
        if (Living(id) is null) FindAllTargets();
        if (Living(id) is { } target) callback(target);
        else waiting.Add((id, callback));
    }

    /// <summary>Also registers what has never been shown, and so could not register itself.</summary>
    public void FindAllTargets()
    {
        foreach (var target in Scenes.FindAll<TutorialTarget>(hiddenToo: true))
            if (Living(target.UniqueID) is null) AddTarget(target);
    }

    TutorialTarget? Living(string id) => targets.GetValueOrDefault(id).OrNull();

    /// <summary>One a frame, so that what one target changes is there for the next.</summary>
    void AnswerNext()
    {
        int next = waiting.FindIndex(lookup => Living(lookup.Id) is not null);
        if (next < 0) return;
        var (id, callback) = waiting[next];
        waiting.RemoveAt(next);
        callback(Living(id)!);
    }
}
