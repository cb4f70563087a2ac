/// <summary>Finds artists and songs by what is being typed, in any of the game's languages and despite slips.</summary>
public sealed class DiscoveryIndex(List<DiscoveryGroup> artists, List<SongItem> songs)
{
    /// <summary>An artist is found when fewer slips than this lie between a name and the text.</summary>
    public const int maxLevenshteinDistanceValue = 3;

    /// <summary>The most songs that are found at once.</summary>
    public const int displayObjectsCount = 20;

    readonly SongWords[] entries = [.. songs.Select(song => new SongWords(song))];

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
        if (found.Count == displayObjectsCount) return found;
        return
        [
            .. found,
            .. entries.Where(entry => !entry.Contains(query) && entry.IsCloseTo(query))
                .Take(displayObjectsCount - found.Count).Select(entry => entry.Song),
        ];
    }
}
