namespace Quillon;

/// <summary>One titled group of songs in a tab, in the order and choice that the player wants to see.</summary>
public sealed class SongSections(SongSection section, List<SongItem> promotionalSongs)
{
    /// <summary>The ways to sort or choose, in the order of their menu. Each has its text under "ID_SORTORDER_".</summary>
    public static readonly string[] filteroptionlist =
        [Default, "A-Z", "Z-A", "ALLLITESONGS", "ALLEASYSONGS", "ALLNORMALSONGS", "ALLHARDSONGS", ForEvents];

    /// <summary>The server's order, and the songs that one or more running events are about.</summary>
    public const string Default = "DEFAULT", ForEvents = "EVENTSONGS";

    const string LiteMark = "(Lite)";

    /// <summary>The songs to show now.</summary>
    public List<SongItem> Allsongs { get; private set; } = section.songItem ?? [];

    /// <summary>One song at a time across the page, instead of lines of cards.</summary>
    public bool IsPromotional => section.isScrollSnap;

    /// <summary>An id, or empty.</summary>
    public string Title => section.showTitle ? section.sectionNameKey ?? "" : "";

    /// <summary>
    /// The promoted songs stand apart only on a page as the server wants it. In all others they are among the rest.
    /// </summary>
    /// <param name="key">One of <see cref="filteroptionlist"/>.</param>
    /// <param name="search">What was typed, or empty.</param>
    /// <param name="eventSongs">The songs of the running events.</param>
    /// <param name="withPromotions">False has the promoted songs stand among the rest anyway.</param>
    public void Choose(string key, string search, ICollection<string> eventSongs, bool withPromotions = true)
    {
        bool isPlain = withPromotions && key == Default && search.Trim() == "";
        Allsongs = isPlain ? section.songItem ?? [] : SongSearch.Search([.. GetSortedSonglist(key, eventSongs)], search);
    }

    /// <summary>Whether a way to sort leaves any song.</summary>
    public bool Has(string key, ICollection<string> eventSongs) => GetSortedSonglist(key, eventSongs).Any();

    IEnumerable<SongItem> GetSortedSonglist(string key, ICollection<string> eventSongs)
    {
        IEnumerable<SongItem> songs =
            IsPromotional ? [] : (section.songItem ?? []).UnionBy(promotionalSongs, song => song.songId);
        return key switch
        {
            "A-Z" => songs.OrderBy(SongTitles.Shown, StringComparer.CurrentCultureIgnoreCase),
            "Z-A" => songs.OrderByDescending(SongTitles.Shown, StringComparer.CurrentCultureIgnoreCase),
            "ALLLITESONGS" => songs.Where(song => song.songName?.Contains(LiteMark) == true),
            "ALLEASYSONGS" => OfDifficulty("EASY"),
            "ALLNORMALSONGS" => OfDifficulty("NORMAL"),
            "ALLHARDSONGS" => OfDifficulty("HARD"),
            ForEvents => songs.Where(song => eventSongs.Contains(song.songId!)),
            _ => songs,
        };

        IEnumerable<SongItem> OfDifficulty(string difficulty) =>
            songs.Where(song => string.Equals(song.songType?.Trim(), difficulty, StringComparison.OrdinalIgnoreCase));
    }
}
