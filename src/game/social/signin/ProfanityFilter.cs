/// <summary>Holds the words that names may not contain.</summary>
public static class ProfanityFilter
{
    public static IReadOnlyList<string> profanityWords { get; private set; } = [];

    public static void ValidateData(IEnumerable<string?> words) =>
        profanityWords = [.. words.OfType<string>().Where(word => !string.IsNullOrWhiteSpace(word))];
}
