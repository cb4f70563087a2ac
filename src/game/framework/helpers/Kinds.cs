namespace Lyr;

/// <summary>The game's own classes, gathered by what they are, so that a new one is entered in no table.</summary>
public static class Kinds
{
    static readonly Type[] All = typeof(Kinds).Assembly.GetTypes();

    /// <summary>The classes of a kind that can be made as they are, by name.</summary>
    public static IEnumerable<Type> Of<T>() => All
        .Where(type => type is { IsClass: true, IsAbstract: false, ContainsGenericParameters: false } && type.IsAssignableTo(typeof(T)))
        .OrderBy(type => type.Name, StringComparer.Ordinal);
}
