namespace Lyr;

/// <summary>What a step does, or what ends it. The rows of a table fill it.</summary>
public abstract class TutorialAction
{
    /// <summary>The kind, as the table names it.</summary>
    public string name = "";

    public virtual void OnEnter() { }

    public virtual void OnExit() { }

    /// <summary>Every frame of the step.</summary>
    public virtual void Update() { }

    public virtual void OnTargetFound(TutorialTarget target) { }

    /// <summary>Takes a row of the table; there may be several.</summary>
    /// <param name="row">The row.</param>
    /// <param name="attributes">The row's attributes, under names in small letters.</param>
    public virtual void Fill(TutorialObject row, IReadOnlyDictionary<string, string> attributes) { }

    protected void FindTarget(TargetGUID? id) => TutorialManager.Instance.FindTarget(id?.id, OnTargetFound);

    protected void FindTargets(List<TargetGUID> ids) => ids.ForEach(FindTarget);
}

/// <summary>The id of a <see cref="TutorialTarget"/>.</summary>
public sealed record TargetGUID(string id);

/// <summary>The id of a template in the <see cref="TutorialSetupConfig"/>.</summary>
public sealed record AssetID(string id);
