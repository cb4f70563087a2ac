/// <summary>
/// The base of a component that exists once: found in the loaded scenes, or made when it is first asked for.
/// Once one has been destroyed no other is made, so a class that is needed after a scene change must outlive it.
/// </summary>
public abstract class SingleTon<T> : Component where T : SingleTon<T>, new()
{
    static T? instance;
    static bool wasDestroyed;

    /// <summary>
    /// Null only after the object was destroyed: code that runs while the program ends asks <see cref="IsInstatiated"/>.
    /// </summary>
    public static T Instance
    {
        get
        {
            if (wasDestroyed && CheckForAppQuitting)
            {
                Journal.Warning($"[Singleton] Instance '{typeof(T).FullName}' already destroyed on application quit. "
                    + "Won't create again - returning null.");
                return null!;
            }
            if (instance == null) instance = Scenes.Find<T>() ?? Create();
            return instance;
        }
    }

    /// <summary>Whether a living object is held. Asking never makes one.</summary>
    public static bool IsInstatiated => instance != null;

    public static bool CheckForAppQuitting { get; set; } = true;

    public static bool DoNotDestroyOnLoad
    {
        get;
        set
        {
            field = value;
            if (value) Instance?.Node.KeepAcrossScenes();
        }
    }

    protected override void OnDestroyed()
    {
        wasDestroyed = true;
        instance = null;
    }

    static T Create()
    {
        var node = new Node($"(singleton) {typeof(T).FullName}");
        if (DoNotDestroyOnLoad) node.KeepAcrossScenes();

        // Held before it wakes, since its wake step may ask for it.
        return node.Add(instance = new T());
    }
}
