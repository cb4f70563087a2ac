/// <summary>Plain objects that exist once, found by their class.</summary>
public static class ServiceRegistry
{
    static readonly Dictionary<Type, BaseService> serviceMap = [];

    /// <summary>Binds the service, unless one of its class is bound already.</summary>
    public static void Bind<T>(T service) where T : BaseService => serviceMap.TryAdd(typeof(T), service);

    public static T? Get<T>() where T : BaseService => (T?)serviceMap.GetValueOrDefault(typeof(T));

    public static void UnBind<T>() where T : BaseService => serviceMap.Remove(typeof(T));

    public static void Clear() => serviceMap.Clear();
}
