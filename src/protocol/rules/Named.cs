namespace Quillon;

/// <summary>Kinds travel by their names.</summary>
public static class Named
{
    /// <summary>The value of this very name, if there is one. The runtime's own way takes numbers for names too.</summary>
    public static T? Find<T>(string? name) where T : struct, Enum =>
        Array.IndexOf(Enum.GetNames<T>(), name) is >= 0 and var place ? Enum.GetValues<T>()[place] : null;
}
