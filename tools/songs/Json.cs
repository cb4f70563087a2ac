/*
 * Reads JSON files into objects and turns objects into JSON text, compact or readable, through one
 * writer that sets the key style for both.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Quillon.SongTool;

/// <summary>JSON with the keys in camel case, as the game and the server read it.</summary>
public static class Json
{
    /// <summary>
    /// An empty file, or one that holds only null, deserializes to null for a class and ends in the
    /// IOException.
    /// </summary>
    public static T Read<T>(string path) =>
        JsonConvert.DeserializeObject<T>(File.ReadAllText(path)) ?? throw new IOException($"{path} is empty.");

    public static string Compact(object value) => Write(value, Formatting.None, StringEscapeHandling.EscapeNonAscii);

    /// <summary>
    /// The line ends are made the same on every system, so equal values give equal text wherever
    /// the tool runs.
    /// </summary>
    public static string Readable(object value) =>
        Write(value, Formatting.Indented, StringEscapeHandling.Default).ReplaceLineEndings("\n") + "\n";

    static string Write(object value, Formatting formatting, StringEscapeHandling escapes) =>
        JsonConvert.SerializeObject(value, formatting, new JsonSerializerSettings
        {
            ContractResolver = new CamelCasePropertyNamesContractResolver(),
            StringEscapeHandling = escapes,
        });
}
