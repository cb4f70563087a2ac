/// <summary>The base of what the <see cref="ServiceRegistry"/> holds.</summary>
public abstract class BaseService;
