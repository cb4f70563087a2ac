/// <summary>Holds the words that names may not contain, and hides them in the names of others.</summary>
public static class ProfanityFilter
{
    /// <summary>In small letters, as the list has them.</summary>
    public static IReadOnlyList<string> profanityWords { get; private set; } = [];

    public static void ValidateData(IEnumerable<string?> words) =>
        profanityWords = [.. words.OfType<string>().Where(word => !string.IsNullOrWhiteSpace(word))];

    /// <summary>Also inside a longer word.</summary>
    public static bool ContainsProfanityWord(string text) => profanityWords.Any(text.ToLowerInvariant().Contains);

    /// <summary>Puts a star in the place of every letter of a listed word.</summary>
    public static string? ReplaceProfanityWords(string? text)
    {
        if (string.IsNullOrEmpty(text) || !ContainsProfanityWord(text)) return text;
        string masked = text.ToLowerInvariant();
        foreach (string word in profanityWords) masked = masked.Replace(word, new string('*', word.Length));
        return string.Concat(text.Zip(masked, (own, hidden) => AreSameLetters(own, hidden) ? own : hidden));
    }

    /// <summary>How other players see a name: without bad words, and with a dash where there is nothing to see.</summary>
    public static string NameForOthers(string? name) =>
        string.IsNullOrWhiteSpace(name) ? "-" : ReplaceProfanityWords(name)!;

    public static bool AreSameLetters(char one, char other) => char.ToLowerInvariant(one) == char.ToLowerInvariant(other);
}
