namespace Quillon;

/// <summary>The base of panels and list items that no state machine switches.</summary>
public abstract class BaseUI : Component
{
    // Before any hook of the engine: a panel that starts hidden must be reachable, to be shown at all.
    protected BaseUI()
    {
        OnEnableData();
        Registerevents();
    }

    public abstract void Open();

    public abstract void Close();

    protected virtual void OnEnableData() { }

    protected virtual void OnDisableData() { }

    protected virtual void Registerevents() { }

    /// <summary>Heard by a panel that is also an <see cref="Lyr.IBackKeyTarget"/>; a list item is none.</summary>
    public virtual void OnBackKeyPressed() { }
}
