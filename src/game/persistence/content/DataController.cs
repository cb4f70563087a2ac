/*
 * Owns the list of content containers and ties their bus registration to membership in it: adding
 * registers, removing deregisters. Containers come from Initialize, from direct calls or from the
 * add and remove events, which end in the same two methods.
 */
namespace Lyr.Data;

/// <summary>Holds the sources of content and keeps them on the bus.</summary>
public sealed class DataController : Controller
{
    readonly List<IDataContainer> dataContainers = [];

    public override void Initialize() => addIDataController(ContentManager.Load<AssetDataController>());

    public override void Release() => UnRegisterListener();

    public T? GetIDataContainers<T>() where T : IDataContainer
    {
        // Compares the exact type, so asking for a base class does not find a container of a
        // derived one.
        var found = dataContainers.Find(container => container.GetType() == typeof(T));
        if (found is null)
            Log.Print($"GameDataController - DataContainer, {typeof(T)} is not avilable. Returning null !!", LogFilter.Data);
        return (T?)found;
    }

    public void addIDataController(IDataContainer container)
    {
        // A second registration of the same container is avoided here, since the list and its
        // listeners must stay in step.
        if (dataContainers.Contains(container))
        {
            Log.Print($"DataContainer, {container} already added !!", LogFilter.Data);
            return;
        }
        dataContainers.Add(container);
        container.RegisterListners();
    }

    public void removeIDataController(IDataContainer container)
    {
        if (dataContainers.Remove(container)) container.DeRegisterListners();
        else Log.Print($"DataController - DataContainer, {container} is not present to remove !!", LogFilter.Data);
    }

    protected override void Listen(EventManager bus, bool on)
    {
        bus.Listen<AddDataConainerEvent>(OnAdd, on);
        bus.Listen<RemoveDataConainerEvent>(OnRemove, on);
        // The containers stay in the list when switched off, so switching on again registers the
        // same ones.
        foreach (var container in dataContainers)
        {
            if (on) container.RegisterListners();
            else container.DeRegisterListners();
        }
    }

    void OnAdd(AddDataConainerEvent request)
    {
        if (request.container is { } container) addIDataController(container);
    }

    void OnRemove(RemoveDataConainerEvent request)
    {
        if (request.container is { } container) removeIDataController(container);
    }
}
