using Lyr;
using Lyr.Commands;
using Lyr.UI;

/// <summary>Shows or hides what an <see cref="ABTestingTarget"/> below the given node names.</summary>
public sealed record EnableGameObjectCommand(string name, string targetParentID, string targetID, bool active) : BaseCommand(name)
{
    public const string ParentTargetKey = "EGO_PARENT";

    public override void Execute(Dictionary<string, object> parameters)
    {
        var all = (parameters.GetValueOrDefault(ParentTargetKey) as Node)?.AllInChildren<ABTestingTarget>();
        foreach (var entry in all?.Find(each => each.parentID == targetParentID)?.targets ?? [])
            if (entry.name == targetID) entry.target.Active = active;
    }
}

public sealed record PositionCommand(string name, Vector3 position) : BaseCommand(name)
{
    public const string ParentTargetKey = "BOOSTER";

    public override void Execute(Dictionary<string, object> parameters)
    {
        if (parameters.GetValueOrDefault(ParentTargetKey) is Node node) node.Position = position;
    }
}

/// <summary>Leads a menu screen to another one: every time, or only once a run.</summary>
public sealed record SwitchScreenCommand(string name, MainMenuScreenType goToScreenType, bool CallOnLoad) : BaseCommand(name)
{
    public const string SwitchScreenParamKey = "SwitchScreenParam";

    static readonly HashSet<string> isLoaded = [];

    public override void Execute(Dictionary<string, object> parameters)
    {
        if (parameters.GetValueOrDefault(SwitchScreenParamKey) is not BaseScreenUI<MainMenuScreenType> screen) return;
        if (isLoaded.Add(name) || !CallOnLoad) screen.SwitchScreen((int)goToScreenType);
    }
}

/// <summary>Puts a copy of a template below the given node, or at the scene's root.</summary>
public sealed record InstantiateComanad(string name, Template prefab) : BaseCommand(name)
{
    public const string ParentTransformKey = "IC_Transform";

    public override void Execute(Dictionary<string, object> parameters) =>
        Utils.EventAsync(new InstantiateComanadEvent(prefab.Make(parameters.GetValueOrDefault(ParentTransformKey) as Node)));
}

public sealed record InstantiateComanadEvent(Node gameObject) : GameEvent;
