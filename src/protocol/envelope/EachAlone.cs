using System.Collections;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Quillon;

/// <summary>Reads a list whose entries have nothing to do with each other: one that cannot be read is left out.</summary>
public sealed class EachAlone : JsonConverter
{
    public override bool CanWrite => false;

    public override bool CanConvert(Type type) => typeof(IList).IsAssignableFrom(type);

    public override object? ReadJson(JsonReader reader, Type type, object? existing, JsonSerializer serializer)
    {
        if (JToken.Load(reader) is not JArray entries) return null;
        var list = (IList)Activator.CreateInstance(type)!;
        foreach (var entry in entries)
            if (Json.TryRead($"{entry}", type.GetGenericArguments()[0]) is { } read) list.Add(read);
        return list;
    }

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotSupportedException();
}
