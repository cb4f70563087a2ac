/*
 * Makes test input in stages: Make fills an object, BendValues spoils its JSON but keeps it
 * parseable, and BreakText and BreakBytes may spoil even that. Every choice draws from the one
 * seeded Random, so a seed repeats its results only while the calls and their order stay the same.
 */
using System.Collections;
using System.Text;
using Newtonsoft.Json.Linq;

namespace Quillon.Server.Tests;

/// <summary>Makes requests with every member filled in, and then damages them.</summary>
internal sealed class Mutator(int seed, IReadOnlyList<string> words, IReadOnlyList<int> numbers)
{
    static readonly JToken[] Nasty =
    [
        JValue.CreateNull(), 0, -1, 1, int.MaxValue, int.MinValue, long.MaxValue, 1e300, double.NaN, true, "", " ", ":::",
        "\0", "\ud800",
        "' OR 1=1 --", "../../x", "{0}", "UUS", "-5", "99999999999", new string('x', 3000), new JArray(), new JObject(),
        new JArray(JValue.CreateNull()), new JArray(new JObject()), JToken.Parse(new string('[', 40) + new string(']', 40)),
    ];

    public Random Random { get; } = new(seed);

    public T Any<T>(IReadOnlyList<T> items) => items[Random.Next(items.Count)];

    /// <summary>A value of the type, made of the words and numbers that mean something to the server.</summary>
    public object Make(Type type, int depth = 0)
    {
        if (type == typeof(string)) return Any(words);
        if (type == typeof(bool)) return Random.Next(2) == 0;
        if (type.IsEnum) return Enum.ToObject(type, Random.Next(5));
        // Bool is primitive too and so is handled above. ChangeType throws on overflow, so each
        // number must fit the primitive types it may meet.
        if (type.IsPrimitive) return Convert.ChangeType(Any(numbers), type);

        object value = Activator.CreateInstance(type)!;
        var inner = type.GenericTypeArguments;
        for (int count = Random.Next(3); count > 0; count--)
        {
            if (value is IList list) list.Add(Make(inner[0], depth));
            if (value is IDictionary map) map[Make(inner[0])] = Make(inner[1]);
        }
        // Ends the nesting of types that contain themselves: objects at depths 0 to 2 get their
        // public fields filled, those at depth 3 keep their defaults.
        foreach (var field in type.GetFields().Where(field => !field.IsStatic && depth < 3))
            field.SetValue(value, Make(field.FieldType, depth + 1));
        return value;
    }

    /// <summary>Replaces or removes a few values, so that the text stays JSON.</summary>
    public string BendValues(string json)
    {
        var tree = Json.Tree(json)!;
        for (int count = Random.Next(1, 3); count > 0; count--)
        {
            // Listed anew each time, since the last change may have removed tokens. Any throws on
            // an empty list, so something must be left to pick.
            var token = Any(tree.Descendants().ToList());
            // A property goes as a whole, because a bare value can't stand in its place. The clone
            // keeps the shared Nasty tokens out of the tree.
            if (token is JProperty) token.Remove();
            else token.Replace(Any(Nasty).DeepClone());
        }
        return tree.ToString(Newtonsoft.Json.Formatting.None);
    }

    public string BreakText(string text) => Encoding.UTF8.GetString(BreakBytes(Encoding.UTF8.GetBytes(text)));

    /// <summary>Flips, cuts, repeats or inserts bytes.</summary>
    public byte[] BreakBytes(byte[] bytes)
    {
        // Needs at least one byte. The result can equal the input, as when no noise is drawn.
        int at = Random.Next(bytes.Length);
        return Random.Next(4) switch
        {
            0 => [.. bytes[..at], (byte)(bytes[at] ^ (1 << Random.Next(8))), .. bytes[(at + 1)..]],
            1 => bytes[..at],
            2 => [.. bytes[..at], .. bytes[Random.Next(at)..]],
            _ => [.. bytes[..at], .. Noise(8), .. bytes[at..]],
        };
    }

    public byte[] Noise(int most)
    {
        byte[] bytes = new byte[Random.Next(most + 1)];
        Random.NextBytes(bytes);
        return bytes;
    }
}
