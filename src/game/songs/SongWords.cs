/// <summary>All by which a song may be looked for, in lower case: its names in every language, its artist and its tags.</summary>
public sealed class SongWords
{
    readonly string[] names;
    readonly string about;

    public SongWords(SongItem song)
    {
        Song = song;
        string id = LocalizationManager.TitleIdOf(song.songId);
        Titles =
        [
            .. Enum.GetNames<Languages>().Select(language => LocalizationManager.Instance.GetMultiLangText(id, language))
                .Append(song.songName).OfType<string>().Select(name => name.ToLowerInvariant()).Distinct(),
        ];
        names = song.singerName is { } artist ? [.. Titles, artist.ToLowerInvariant()] : Titles;
        about = $"{song.tags}\n{song.label}".ToLowerInvariant();
    }

    public SongItem Song { get; }

    public string[] Titles { get; }

    /// <summary>How many slips are forgiven: in a short text nearly everything would be close to everything.</summary>
    public static int SlipsIn(string query) => query.Length switch { < 3 => 0, < 6 => 1, _ => 2 };

    public bool Contains(string query) =>
        about.Contains(query, StringComparison.Ordinal)
        || Array.Exists(names, name => name.Contains(query, StringComparison.Ordinal));

    /// <summary>Whether a title or the artist goes on, from the start of any word, nearly like the text.</summary>
    public bool IsCloseTo(string query)
    {
        if (SlipsIn(query) == 0) return false;
        foreach (string name in names)
        {
            if (name == "" || ScriptOf(name) != ScriptOf(query)) continue;
            int start = 0;
            do
            {
                var rest = name.AsSpan(start);
                if (IsClose(rest, query.Length) || IsClose(rest, query.Length + 1)) return true;
                start = name.IndexOf(' ', start) + 1;
            }
            while (start > 0);
        }
        return false;

        bool IsClose(ReadOnlySpan<char> rest, int length) =>
            StringDistance.LevenshteinDistance(rest[..Math.Min(length, rest.Length)], query) <= SlipsIn(query);
    }

    /// <summary>Each script of India has a block of 128 characters; all below them count as Latin.</summary>
    static int ScriptOf(string text) => text[0] < 0x900 ? 0 : text[0] >> 7;
}
