using System.Text.RegularExpressions;

namespace Quillon;

/// <summary>Finds songs by their names, forgiving slips of a finger, and by what else is known of them.</summary>
public static partial class SongSearch
{
    /// <summary>Slips that a name may be away from the whole of what was typed.</summary>
    public const int maxLevenshteinDistance = 2;

    /// <summary>What the studio tries things out with.</summary>
    const string TestSong = "Test";

    /// <summary>The lower, the further up in the results.</summary>
    enum Rank { Name, InsideName, AboutIt, None }

    /// <summary>
    /// First the songs whose name begins like the text or is close to it, then those that have it further in, then those by such an
    /// artist or of such a kind.
    /// </summary>
    public static List<SongItem> Search(List<SongItem> songs, string text)
    {
        string query = Spaces().Replace(text, " ").Trim().ToLowerInvariant();
        if (songs.Count == 0 || query == "") return songs;
        return
        [
            .. from song in songs
               where song.songName != TestSong
               let match = Compare(song, query)
               where match.Rank != Rank.None
               orderby match.Rank, match.Distance
               select song,
        ];
    }

    /// <summary>A song is known by the name on its cards and by the one that its makers gave it.</summary>
    static (Rank Rank, int Distance) Compare(SongItem song, string query)
    {
        var (rank, distance) = Compare(song.songName, query);
        if (SongTitles.Shown(song) is var shown && shown != song.songName && Compare(shown, query) is var other
            && other.CompareTo((rank, distance)) < 0)
            (rank, distance) = other;
        return rank == Rank.None && (Has(song.singerName) || Has(song.tags)) ? (Rank.AboutIt, distance) : (rank, distance);

        bool Has(string? about) => about?.Contains(query, StringComparison.OrdinalIgnoreCase) == true;
    }

    static (Rank Rank, int Distance) Compare(string? name, string query)
    {
        string lower = (name ?? "").ToLowerInvariant();
        int distance = StringDistance.LevenshteinDistance(lower, query), place = lower.IndexOf(query, StringComparison.Ordinal);
        return (place > 0 ? Rank.InsideName : place == 0 || distance <= maxLevenshteinDistance ? Rank.Name : Rank.None, distance);
    }

    [GeneratedRegex(" {2,}")]
    private static partial Regex Spaces();
}
