using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;
using Quillon;

namespace Lyr;

/// <summary>
/// Reads a tutorial that comes with the game: a table, or a whole <see cref="TutorialSequence"/> as <see cref="Save"/> writes it,
/// which can say more than a table.
/// </summary>
public static class TutorialLoader
{
    static readonly JsonSerializerSettings Settings = new(Json.Settings)
    {
        TypeNameHandling = TypeNameHandling.Auto,
        SerializationBinder = new KnownKinds(),
        ReferenceLoopHandling = ReferenceLoopHandling.Ignore,
    };

    public static TutorialSequence? LoadFromJson(string path) => LoadFromText(Content.Load<string>(path));

    public static TutorialSequence? LoadFromText(string? text)
    {
        if (!text.HasValue()) return null;
        if (text.TrimStart().StartsWith('[')) return Engine.TutorialJsonOperator.Instance.GetSequence(text);
        try
        {
            return JsonConvert.DeserializeObject<TutorialSequence>(text, Settings);
        }
        catch (JsonException error)
        {
            Log.Error($"A tutorial cannot be read: {error.Message}");
            return null;
        }
    }

    public static void Save(string file, TutorialSequence sequence) =>
        File.WriteAllText(file, JsonConvert.SerializeObject(sequence, Formatting.Indented, Settings));

    /// <summary>A text may name only the kinds of the tables, and none of the program's other classes.</summary>
    sealed class KnownKinds : ISerializationBinder
    {
        public Type BindToType(string? assemblyName, string typeName) =>
            Engine.TutorialJsonOperator.ActionListnerMap.GetValueOrDefault(typeName)
                ?? throw new JsonSerializationException($"There is no kind \"{typeName}\".");

        public void BindToName(Type type, out string? assemblyName, out string? typeName) =>
            (assemblyName, typeName) = (null, type.Name);
    }
}
