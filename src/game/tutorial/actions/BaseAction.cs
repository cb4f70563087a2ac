namespace Lyr;

/// <summary>Something that a step does to the screens while it lasts, and undoes.</summary>
public abstract class BaseAction : TutorialAction
{
    /// <summary>Whether the rest of the screen goes dark meanwhile.</summary>
    public bool showTint;

    /// <summary>
    /// Follows names separated by "/", each the node itself or one below it. A name that is not there is passed over, and the
    /// next is looked for from the start.
    /// </summary>
    protected static Node? FindChild(Node start, string path)
    {
        var found = path == "" ? start : null;
        if (path != "")
            foreach (string name in path.Split('/')) found = (found ?? start).Find(name);
        return found;
    }
}
