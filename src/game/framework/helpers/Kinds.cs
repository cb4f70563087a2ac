using System.Reflection;

namespace Lyr;

/// <summary>The game's own classes, gathered by what they are, so that a new one is entered in no table.</summary>
public static class Kinds
{
    /// <summary>In the background: the runtime takes some 30 ms to load them all, and the first frames come meanwhile.</summary>
    static readonly Task<Type[]> All = Task.Run(typeof(Kinds).Assembly.GetTypes);

    /// <summary>Begins to gather, so that the first question need not wait.</summary>
    public static void Prepare() => _ = All;

    /// <summary>The classes of a kind that can be made as they are, by name.</summary>
    public static IEnumerable<Type> Of<T>() => All.Result
        .Where(type => type is { IsClass: true, IsAbstract: false, ContainsGenericParameters: false } && type.IsAssignableTo(typeof(T)))
        .OrderBy(type => type.Name, StringComparer.Ordinal);

    /// <summary>The texts of all constants that carry a mark, whichever class they stand in.</summary>
    public static IEnumerable<string> TextsMarked<TMark>() where TMark : Attribute => All.Result
        .SelectMany(type => type.GetFields(
            BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
        .Where(field => field.IsLiteral && field.IsDefined(typeof(TMark)))
        .Select(field => (string)field.GetRawConstantValue()!);
}
