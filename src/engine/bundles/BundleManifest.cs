using System.Globalization;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Kite;

/// <summary>Which bundles there are. It is the one asset of a bundle that <see cref="BundleMaker"/> writes.</summary>
public sealed class BundleManifest
{
    public const string AssetName = "assetbundlemanifest";

    readonly Dictionary<string, (UInt128 Hash, string[] Dependencies)> bundles = [];

    public IReadOnlyCollection<string> Names => bundles.Keys;

    /// <summary>0 for a bundle that is not listed.</summary>
    public UInt128 HashOf(string bundle) => bundles.GetValueOrDefault(bundle).Hash;

    /// <summary>The bundles that one needs directly.</summary>
    public string[] DependenciesOf(string bundle) => bundles.GetValueOrDefault(bundle).Dependencies ?? [];

    internal void Add(string bundle, UInt128 hash, string[] dependencies)
    {
        // Names become those of files.
        if (!Disk.IsPlainName(bundle)) throw new InvalidDataException($"\"{bundle}\" is no name for a bundle.");
        bundles.Add(bundle, (hash, dependencies));
    }

    internal static BundleManifest Parse(byte[] json)
    {
        var manifest = new BundleManifest();
        using var document = JsonDocument.Parse(json);
        foreach (var bundle in document.RootElement.EnumerateObject())
        {
            var hash = UInt128.Parse(bundle.Value.GetProperty("hash").GetString()!, NumberStyles.HexNumber);
            manifest.Add(bundle.Name, hash,
                [.. bundle.Value.GetProperty("dependencies").EnumerateArray().Select(name => name.GetString()!)]);
        }

        // Each is loaded after those that it needs. What is left at the end would wait for itself.
        HashSet<string> left = new(manifest.Names, StringComparer.OrdinalIgnoreCase);
        while (left.RemoveWhere(name => !manifest.DependenciesOf(name).Any(left.Contains)) > 0) { }
        if (left.Count > 0) throw new InvalidDataException($"\"{left.First()}\" needs itself.");
        return manifest;
    }

    internal byte[] ToJson()
    {
        JsonObject all = [];
        foreach (var (name, (hash, dependencies)) in bundles)
        {
            all[name] = new JsonObject
            {
                ["hash"] = $"{hash:x32}",
                ["dependencies"] = new JsonArray([.. dependencies.Select(each => (JsonNode)each)]),
            };
        }
        return Encoding.UTF8.GetBytes(all.ToJsonString());
    }
}
