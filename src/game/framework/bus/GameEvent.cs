namespace Lyr;

/// <summary>The base of every message on the bus. A message reaches the listeners of its exact type only.</summary>
public abstract record GameEvent
{
    /// <summary>Whether the log notes each delivery. No message asks for it: there are hundreds a second.</summary>
    public bool IsTracable() => false;

    /// <summary>Nothing to stop, as long as none is traced.</summary>
    public void StopTracing() { }
}
