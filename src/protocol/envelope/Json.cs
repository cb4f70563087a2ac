using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Newtonsoft.Json.Serialization;

namespace Quillon;

/// <summary>
/// How records are written and read, on the line and on disk: public fields under their own names, enumerations as
/// numbers, null for what is absent. Unknown members are skipped and missing ones keep the record's defaults. A null in a
/// list or map is dropped: no record means anything by one, and whoever goes through the list would fall over it.
/// </summary>
public static class Json
{
    public static JsonSerializerSettings Settings { get; } = new()
    {
        ContractResolver = new FieldsResolver(),
        MaxDepth = 32,

        // A text that looks like a date stays the text that it was.
        DateParseHandling = DateParseHandling.None,

        // A list that a record starts with is replaced, not added to.
        ObjectCreationHandling = ObjectCreationHandling.Replace,
    };

    /// <summary>Looks at the members of a kind of record, for which its first writing or reading would otherwise wait.</summary>
    public static void Prepare(Type record) => Settings.ContractResolver!.ResolveContract(record);

    public static string Write(object? record) => JsonConvert.SerializeObject(record, Settings);

    /// <summary>Throws a <see cref="JsonException"/> when the text is not such a record.</summary>
    public static T Read<T>(string text) => (T)Read(text, typeof(T));

    public static object Read(string text, Type type) =>
        JsonConvert.DeserializeObject(text, type, Settings)
            ?? throw new JsonSerializationException($"No {type.Name} in the text.");

    public static bool TryRead<T>(string? text, [NotNullWhen(true)] out T? record) where T : class =>
        (record = TryRead(text, typeof(T)) as T) is not null;

    /// <summary>Null when the text is not such a record.</summary>
    public static object? TryRead(string? text, Type type)
    {
        try
        {
            return text is null ? null : JsonConvert.DeserializeObject(text, type, Settings);
        }
        catch (Exception error) when (error is JsonException or OverflowException or InvalidCastException or ArgumentException)
        {
            return null;
        }
    }

    /// <summary>The members of an object whose record is not known; null when the text is no object.</summary>
    public static JObject? Tree(string? text) => TryRead(text, typeof(JToken)) as JObject;

    /// <summary>A copy that shares nothing with the record.</summary>
    public static T Copy<T>(T record) where T : notnull => (T)Read(Write(record), record.GetType());

    /// <summary>Leaves out the properties of a record, which are views of its fields, unless they ask to be written.</summary>
    private sealed class FieldsResolver : DefaultContractResolver
    {
        protected override List<MemberInfo> GetSerializableMembers(Type type)
        {
            var members = base.GetSerializableMembers(type);
            if (members.Exists(member => member is FieldInfo))
                members.RemoveAll(member => member is PropertyInfo && !member.IsDefined(typeof(JsonPropertyAttribute)));
            return members;
        }

        // The usual provider compiles two methods for each of the thousand members before it reads or writes the first.
        protected override IValueProvider CreateMemberValueProvider(MemberInfo member) => new ReflectionValueProvider(member);

        protected override JsonArrayContract CreateArrayContract(Type type)
        {
            var contract = base.CreateArrayContract(type);
            contract.OnDeserializedCallbacks.Add((read, _) =>
            {
                if (read is not IList list) return;
                for (int i = list.Count - 1; i >= 0; i--)
                    if (list[i] is null) list.RemoveAt(i);
            });
            return contract;
        }

        protected override JsonDictionaryContract CreateDictionaryContract(Type type)
        {
            var contract = base.CreateDictionaryContract(type);
            contract.OnDeserializedCallbacks.Add((read, _) =>
            {
                if (read is not IDictionary map) return;
                foreach (object key in map.Keys.Cast<object>().Where(key => map[key] is null).ToList()) map.Remove(key);
            });
            return contract;
        }
    }
}
