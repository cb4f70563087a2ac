namespace Lyr;

/// <summary>A controller that names its listeners once, for both adding and removing, and overrides only what it needs.</summary>
public abstract class Controller : IController
{
    public virtual void Initialize() { }

    public void RegisterListener() => Listen(EventManager.Instance, on: true);

    public void UnRegisterListener() => Listen(EventManager.Instance, on: false);

    public virtual void Update() { }

    public virtual void Release() { }

    protected abstract void Listen(EventManager bus, bool on);
}
