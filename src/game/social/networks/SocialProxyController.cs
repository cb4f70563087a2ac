using Lyr;

namespace PluginManager.Social;

/// <summary>The way from the bus to the component that talks to an account service.</summary>
public abstract class SocialProxyController<T> where T : Component, new()
{
    protected T? manager { get; private set; }

    public void Init()
    {
        manager = MainEntry.Instance.Node.Add<T>();
        RegisterEvents();
    }

    /// <summary>Needed again after every change of scene, which empties the bus.</summary>
    public void RegisterEvents() => Listen(EventManager.Instance, on: true);

    public void DeInit()
    {
        Listen(EventManager.Instance, on: false);
        manager?.Remove();
        manager = null;
    }

    protected abstract void Listen(EventManager bus, bool on);
}
