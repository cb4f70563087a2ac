/*
 * Builds objects from JSON text by reflection. The public Read parses the text, and the private
 * Read picks a case by JSON kind and declared type, calling itself again through the array, list,
 * map and record readers. A single value that fits no case goes to Newtonsoft alone, while an
 * exception of the listed kinds sends the whole text to Json.Read. The field tables are the only
 * shared state, kept in a concurrent dictionary.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using System.Text.Json;
using Quillon;

namespace Lyr.Data.Saving;

/// <summary>
/// Reads back what <see cref="Json"/> has written, with the same result. The general reader compiles code for every record
/// that it meets, which would hold the splash for a quarter of a second; it still gets whatever is unusual or wrong.
/// </summary>
static class StoredJson
{
    /// <summary>
    /// Reflection runs once a type is first met, then the table is reused. An empty table marks a
    /// type that ReadRecord must not build.
    /// </summary>
    static readonly ConcurrentDictionary<Type, Dictionary<string, FieldInfo>> FieldsByRecord = [];

    /// <summary>Throws as <see cref="Json.Read{T}"/> does, but takes "null" for no record.</summary>
    public static T? Read<T>(string text)
    {
        try
        {
            using var document = JsonDocument.Parse(text);
            return (T?)Read(document.RootElement, typeof(T));
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or FormatException or ArgumentException)
        {
            // Starts again from the text, so nothing half built is returned. For example, 1.5 for
            // an int field makes GetInt32 throw a FormatException and leads here.
            return Json.Read<T>(text);
        }
    }

    /// <summary>
    /// Both kind and type must match. An int? fits no case, whether the value is 5 or null, and so
    /// goes to the general reader.
    /// </summary>
    static object? Read(JsonElement value, Type type) => value.ValueKind switch
    {
        JsonValueKind.Null when !type.IsValueType => null,
        JsonValueKind.String when type == typeof(string) => value.GetString(),
        JsonValueKind.True or JsonValueKind.False when type == typeof(bool) => value.GetBoolean(),
        JsonValueKind.Number when type == typeof(int) => value.GetInt32(),
        JsonValueKind.Number when type == typeof(long) => value.GetInt64(),
        JsonValueKind.Number when type == typeof(float) => value.GetSingle(),
        JsonValueKind.Number when type == typeof(double) => value.GetDouble(),
        JsonValueKind.Number when type.IsEnum => Enum.ToObject(type, value.GetInt32()),
        JsonValueKind.Array when type.IsSZArray => ReadArray(value, type),
        JsonValueKind.Array when Is(type, typeof(List<>)) => ReadList(value, type),
        JsonValueKind.Object when Is(type, typeof(Dictionary<,>)) => ReadMap(value, type),
        JsonValueKind.Object when FieldsByRecord.GetOrAdd(type, FieldsOf) is { Count: > 0 } fields =>
            ReadRecord(value, type, fields),
        _ => Newtonsoft.Json.JsonConvert.DeserializeObject(value.GetRawText(), type, Json.Settings),
    };

    /// <summary>
    /// Null items are dropped, not kept as gaps: [1,null,3] yields two items.
    /// </summary>
    static IEnumerable<JsonElement> Present(JsonElement items) =>
        items.EnumerateArray().Where(item => item.ValueKind != JsonValueKind.Null);

    static Array ReadArray(JsonElement items, Type type)
    {
        // Collected first because an array needs its final length, which is known only once the
        // nulls are gone.
        JsonElement[] present = [.. Present(items)];
        var array = Array.CreateInstanceFromArrayType(type, present.Length);
        int index = 0;
        foreach (var item in present) array.SetValue(Read(item, type.GetElementType()!), index++);
        return array;
    }

    static IList ReadList(JsonElement items, Type type)
    {
        var list = (IList)Activator.CreateInstance(type)!;
        var itemType = type.GenericTypeArguments[0];
        foreach (var item in Present(items)) list.Add(Read(item, itemType));
        return list;
    }

    static IDictionary ReadMap(JsonElement members, Type type)
    {
        var map = (IDictionary)Activator.CreateInstance(type)!;
        var kinds = type.GenericTypeArguments;
        // A member whose value is null gets no entry, and a repeated key keeps its last value.
        foreach (var member in members.EnumerateObject().Where(member => member.Value.ValueKind != JsonValueKind.Null))
            map[ReadKey(member.Name, kinds[0])] = Read(member.Value, kinds[1]);
        return map;
    }

    static object ReadRecord(JsonElement members, Type type, Dictionary<string, FieldInfo> fields)
    {
        object record = Activator.CreateInstance(type)!;
        // Names must match exactly, including case. Unknown members are skipped, and a field
        // without a member keeps what the constructor gave it.
        foreach (var member in members.EnumerateObject())
            if (fields.TryGetValue(member.Name, out var field)) field.SetValue(record, Read(member.Value, field.FieldType));
        return record;
    }

    static bool Is(Type type, Type generic) => type.IsGenericType && type.GetGenericTypeDefinition() == generic;

    /// <summary>
    /// JSON member names are text, so the key "7" becomes the number 7 in a map keyed by int.
    /// </summary>
    static object ReadKey(string name, Type type) => type.IsEnum ? Enum.Parse(type, name) : Convert.ChangeType(name, type);

    /// <summary>None for a record that has to be made by a constructor with arguments.</summary>
    static Dictionary<string, FieldInfo> FieldsOf(Type record) =>
        !record.IsValueType && record.GetConstructor(Type.EmptyTypes) is null
            ? []
            : record.GetFields(BindingFlags.Public | BindingFlags.Instance).ToDictionary(field => field.Name);
}
