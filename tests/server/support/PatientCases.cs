using System.Text.Json;
using System.Text.Json.Nodes;

namespace Quillon.Server.Tests;

/// <summary>
/// Rules by which every case takes time, but opens before for gems or an ad, and the first for nothing. In the game's own economy
/// only the one with a song takes any.
/// </summary>
static class PatientCases
{
    public static CaseRule[] Rules { get; } =
    [
        .. new Economy(ContentFiles.FindFolder()).Rewards.Cases
            .Select((rule, i) => rule with { Hours = Math.Max(1, 2 * i), Price = 16 * i }),
    ];

    /// <summary>For a server with these rules, on a copy of the content that goes with its data.</summary>
    public static ServerOptions Set(ServerOptions server)
    {
        string source = ContentFiles.FindFolder(), copy = Path.Combine(server.DataFolder, "content");
        foreach (string file in Directory.GetFiles(source, "*", SearchOption.AllDirectories))
        {
            string place = Path.Combine(copy, Path.GetRelativePath(source, file));
            Directory.CreateDirectory(Path.GetDirectoryName(place)!);
            File.Copy(file, place, overwrite: true);
        }

        string rewards = Path.Combine(copy, "economy/rewards.jsonc");
        var rules = JsonNode.Parse(File.ReadAllText(rewards), documentOptions: new() { CommentHandling = JsonCommentHandling.Skip })!;
        foreach (var (i, rule) in Rules.Index())
            (rules["cases"]![i]!["hours"], rules["cases"]![i]!["price"]) = (rule.Hours, rule.Price);
        File.WriteAllText(rewards, rules.ToJsonString());
        return server with { ContentFolder = copy };
    }
}
