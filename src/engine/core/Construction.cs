/*
 * Collects the nodes made while the outermost Run builds, then wakes them together; a nested Run
 * only builds, and an exception that reaches the outermost one destroys the collected nodes.
 */
namespace Kite;

/// <summary>Holds back the waking of new nodes until the outermost template, scene or copy is finished.</summary>
static class Construction
{
    static List<Node>? made;

    public static void Note(Node node)
    {
        node.IsUnderConstruction = made is not null;
        made?.Add(node);
    }

    public static T Run<T>(Func<T> build)
    {
        if (made is not null) return build();

        var nodes = made = [];
        T result;
        try
        {
            result = build();
        }
        catch
        {
            foreach (var node in nodes) node.DestroyNow();
            throw;
        }
        finally
        {
            made = null;
        }
        Wake(nodes);
        return result;
    }

    static void Wake(List<Node> nodes)
    {
        List<Component> components = [];
        // Skips nodes whose parent is also under construction, so it must run before the flags are
        // cleared.
        foreach (var node in nodes)
            if (!node.IsDoomed && node.Parent is not { IsUnderConstruction: true }) node.CollectActive(components);
        // Components count as hidden while this flag is set, so it goes before they wake.
        foreach (var node in nodes) node.IsUnderConstruction = false;
        Node.WakeAndEnable(components, 0);
    }
}
