using Newtonsoft.Json.Linq;
using Quillon;

namespace Lyr.Net.Transactions;

/// <summary>A member of a request that a stored answer's request must share (when crucial) or had better share.</summary>
public readonly record struct RequestAttribute(string name, string assemblyQualifiedName, bool isCrutial)
{
    public object? GetValue(string json) => GetValue(Json.Tree(json));

    public object? GetValue(JObject? request) =>
        Type.GetType(assemblyQualifiedName) is { } kind ? request?[name]?.ToObject(kind) : null;

    /// <summary>Only plain values are ever the same; a member that one side lacks is not.</summary>
    public bool IsSameIn(JObject? one, JObject? other) =>
        one?[name] is JValue first && other?[name] is JValue second && Equals(first.Value, second.Value);
}
