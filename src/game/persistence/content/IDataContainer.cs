namespace Lyr.Data;

/// <summary>
/// A source of content that answers requests on the bus for as long as the <see cref="DataController"/> holds it.
/// </summary>
public abstract class IDataContainer
{
    public abstract void RegisterListners();

    public abstract void DeRegisterListners();
}
