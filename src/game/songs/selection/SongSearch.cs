using System.Text.RegularExpressions;

namespace Quillon;

/// <summary>Finds songs by their names, forgiving slips of a finger.</summary>
public static partial class SongSearch
{
    /// <summary>Slips that a name may be away from the whole of what was typed.</summary>
    public const int maxLevenshteinDistance = 2;

    /// <summary>What the studio tries things out with.</summary>
    const string TestSong = "Test";

    /// <summary>The lower, the further up in the results.</summary>
    enum Rank { Name, InsideName, None }

    /// <summary>First the songs whose name begins like the text or is close to it, then those that have it further in.</summary>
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

    /// <summary>The best that any of its names gives: the player may type in another script than the cards show.</summary>
    static (Rank Rank, int Distance) Compare(SongItem song, string query) =>
        new SongWords(song).Titles.Select(title => Compare(title, query)).DefaultIfEmpty((Rank.None, 0)).Min();

    static (Rank Rank, int Distance) Compare(string title, string query)
    {
        int distance = StringDistance.LevenshteinDistance(title, query), place = title.IndexOf(query, StringComparison.Ordinal);
        return (place > 0 ? Rank.InsideName : place == 0 || distance <= maxLevenshteinDistance ? Rank.Name : Rank.None, distance);
    }

    [GeneratedRegex(" {2,}")]
    private static partial Regex Spaces();
}
