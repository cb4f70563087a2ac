using System.Collections.Immutable;

namespace Kite;

/// <summary>The scenes of the program, each a function that builds its nodes, and searches over all that is loaded.</summary>
public static class Scenes
{
    static readonly Dictionary<string, (int Index, Action Build)> Known = [];
    static readonly Queue<SceneLoad> Loads = [];
    static readonly List<string> Present = [];

    /// <summary>After the scene's nodes have woken, before they start.</summary>
    public static event Action<string, LoadMode>? Loaded;

    public static event Action<string>? Unloaded;

    /// <summary>With the names of the previous and the new active scene.</summary>
    public static event Action<string, string>? ActiveChanged;

    public static string ActiveName { get; private set; } = "";

    /// <summary>The scene that the active one has replaced.</summary>
    public static string PreviousName { get; private set; } = "";

    public static int ActiveIndex => Known.TryGetValue(ActiveName, out var scene) ? scene.Index : -1;

    public static ImmutableArray<Node> Roots => Node.Roots.Snapshot;

    public static void Register(string name, int index, Action build) => Known[name] = (index, build);

    public static bool Exists(string name) => Known.ContainsKey(name);

    public static string? NameOf(int index) => Known.FirstOrDefault(scene => scene.Value.Index == index).Key;

    /// <summary>Loads over the next frames, after the loads that were asked for earlier.</summary>
    public static SceneLoad Load(string name, LoadMode mode = LoadMode.Replace)
    {
        var load = new SceneLoad(name, mode);
        Loads.Enqueue(load);
        return load;
    }

    /// <summary>Loads before the call returns. An unknown name is logged and leaves the present scene standing.</summary>
    public static void LoadNow(string name, LoadMode mode = LoadMode.Replace)
    {
        if (!Known.TryGetValue(name, out var scene))
        {
            Journal.Error($"There is no scene \"{name}\".");
            return;
        }

        if (mode == LoadMode.Replace)
        {
            UnloadAll();
            (PreviousName, ActiveName) = (ActiveName, name);
        }
        Present.Add(name);
        Engine.Guarded(() => Construction.Run(() =>
        {
            scene.Build();
            return name;
        }));
        Time.ForgiveLongFrame();

        if (mode == LoadMode.Replace) Engine.Guarded(() => ActiveChanged?.Invoke(PreviousName, name));
        Engine.Guarded(() => Loaded?.Invoke(name, mode));
    }

    /// <summary>The first component of a class, base or interface.</summary>
    public static T? Find<T>(bool hiddenToo = false) where T : class
    {
        foreach (var root in Roots)
            if (root.InChildren<T>(hiddenToo) is { } found) return found;
        return null;
    }

    public static List<T> FindAll<T>(bool hiddenToo = false) where T : class
    {
        List<T> found = [];
        foreach (var root in Roots) root.Gather(found, hiddenToo);
        return found;
    }

    /// <summary>A node by its exact name, or by its path from a root: "/UICamera".</summary>
    public static Node? Find(string name, bool hiddenToo = false) => name.StartsWith('/')
        ? First(node => name.EndsWith(node.Name, StringComparison.Ordinal) && node.Path == name, hiddenToo)
        : First(node => node.Name == name, hiddenToo);

    internal static void AdvanceLoads()
    {
        if (!Loads.TryPeek(out var load)) return;
        if (load.Progress < SceneLoad.Ready)
        {
            load.Progress = SceneLoad.Ready;
            return;
        }
        Loads.Dequeue();
        LoadNow(load.Scene, load.Mode);
        load.Progress = 1;
    }

    internal static void DestroyContents()
    {
        Graveyard.Empty();
        // Asked anew each time, since a destroy hook may make or move nodes.
        while (Roots.FirstOrDefault(root => !root.OutlivesScene) is { } root) root.DestroyNow();
        Graveyard.Empty();
    }

    static void UnloadAll()
    {
        DestroyContents();
        string[] gone = [.. Present];
        Present.Clear();
        foreach (string name in gone) Engine.Guarded(() => Unloaded?.Invoke(name));
    }

    static Node? First(Func<Node, bool> matches, bool hiddenToo)
    {
        return Search(Roots);

        Node? Search(ImmutableArray<Node> nodes)
        {
            foreach (var node in nodes)
                if ((hiddenToo || node.Active) && (matches(node) ? node : Search(node.Children)) is { } found) return found;
            return null;
        }
    }
}
