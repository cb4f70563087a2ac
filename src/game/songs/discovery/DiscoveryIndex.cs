using Quillon;

/// <summary>Finds artists and songs by what is being typed, in any of the game's languages and despite slips.</summary>
public sealed class DiscoveryIndex(List<DiscoveryGroup> artists, List<SongItem> songs)
{
    /// <summary>An artist is found when fewer slips than this lie between a name and the text.</summary>
    public const int maxLevenshteinDistanceValue = 3;

    /// <summary>The most songs that are found at once.</summary>
    public const int displayObjectsCount = 20;

    readonly Entry[] entries = [.. songs.Select(song => new Entry(song))];

    /// <summary>
    /// The artists whose name contains the text or is close to it. The closest come last: who types half a name looks for those
    /// that contain it.
    /// </summary>
    public List<DiscoveryGroup> SearchArtists(string text)
    {
        string query = text.Trim().ToLowerInvariant();
        if (query == "") return [];
        return
        [
            .. from artist in artists
               let name = artist.Name.ToLowerInvariant()
               let distance = name.Split(' ').Append(name).Min(part => StringDistance.LevenshteinDistance(query, part))
               where distance < maxLevenshteinDistanceValue || name.Contains(query, StringComparison.Ordinal)
               orderby distance descending
               select artist,
        ];
    }

    /// <summary>First the songs that have the text in a name or tag, then those whose name or artist is close to it.</summary>
    public List<SongItem> SearchSongs(string text)
    {
        string query = text.Trim().ToLowerInvariant();
        if (query == "") return [];
        List<SongItem> found =
            [.. entries.Where(entry => entry.Contains(query)).Take(displayObjectsCount).Select(entry => entry.Song)];
        if (found.Count == displayObjectsCount || SlipsIn(query) == 0) return found;
        return
        [
            .. found,
            .. entries.Where(entry => !entry.Contains(query) && entry.IsCloseTo(query))
                .Take(displayObjectsCount - found.Count).Select(entry => entry.Song),
        ];
    }

    /// <summary>How many slips are forgiven: in a short text nearly everything would be close to everything.</summary>
    static int SlipsIn(string query) => query.Length switch { < 3 => 0, < 6 => 1, _ => 2 };

    readonly struct Entry
    {
        /// <summary>In all languages, and the artist's.</summary>
        readonly string[] names;

        readonly string about;

        public Entry(SongItem song)
        {
            Song = song;
            string id = LocalizationManager.TitleIdOf(song.songId);
            names =
            [
                .. Enum.GetNames<Languages>().Select(language => LocalizationManager.Instance.GetMultiLangText(id, language))
                    .Append(song.songName).Append(song.singerName).OfType<string>()
                    .Select(name => name.ToLowerInvariant()).Distinct(),
            ];
            about = $"{song.tags}\n{song.label}".ToLowerInvariant();
        }

        public SongItem Song { get; }

        public bool Contains(string query) =>
            about.Contains(query, StringComparison.Ordinal)
            || Array.Exists(names, name => name.Contains(query, StringComparison.Ordinal));

        /// <summary>Whether a name goes on, from the start of any of its words, nearly like the text.</summary>
        public bool IsCloseTo(string query)
        {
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
}
