namespace Kite;

/// <summary>Nodes and components that were destroyed in this frame and have yet to run their hooks.</summary>
static class Graveyard
{
    static readonly Queue<EngineObject> Doomed = [];

    public static void Add(EngineObject doomed) => Doomed.Enqueue(doomed);

    public static void Empty()
    {
        while (Doomed.TryDequeue(out var doomed))
        {
            if (doomed is Node node) node.DestroyNow();
            else ((Component)doomed).RemoveNow();
        }
    }
}
