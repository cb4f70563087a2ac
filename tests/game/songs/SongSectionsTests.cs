/*
 * Tests the counting of typing slips and the SongSections list that filters, sorts and searches by
 * a chosen key. Songs are written as "name|type", and the name also serves as the id.
 */
namespace Quillon.Tests;

public class SongSectionsTests
{
    /// <summary>
    /// The lower case and trailing space of "easy " are deliberate: the filter for easy songs must
    /// still find it.
    /// </summary>
    static readonly SongSection Section = Of("Crab (Lite)|easy ", "Abba|NORMAL", "Test|HARD", "Bad|HARD");

    /// <summary>
    /// Two swapped neighbours count as one slip. Letters once swapped are not edited again, so "ca"
    /// to "abc" costs 3 and not 2.
    /// </summary>
    [Theory]
    [InlineData("book", "back", 2)]
    [InlineData("horse", "rose", 2)]
    [InlineData("ab", "ba", 1)]
    [InlineData("", "abc", 3)]
    [InlineData("ca", "abc", 3)]
    public void Slips_of_a_finger_are_counted(string source, string target, int slips) =>
        Assert.Equal(slips, StringDistance.LevenshteinDistance(source, target));

    [Theory]
    [InlineData("DEFAULT", "", "Crab (Lite),Abba,Test,Bad")]
    [InlineData("DEFAULT", " ", "Crab (Lite),Abba,Test,Bad")]
    [InlineData("DEFAULT", "AB", "Abba,Bad,Crab (Lite)")]
    [InlineData("DEFAULT", "crab  (lite", "Crab (Lite)")]
    [InlineData("A-Z", "", "Abba,Bad,Crab (Lite),Dune,Test")]
    [InlineData("Z-A", "", "Test,Dune,Crab (Lite),Bad,Abba")]
    [InlineData("ALLLITESONGS", "", "Crab (Lite)")]
    [InlineData("ALLEASYSONGS", "", "Crab (Lite),Dune")]
    [InlineData("ALLHARDSONGS", "bad", "Bad")]
    [InlineData("EVENTSONGS", "", "Abba,Dune")]
    [InlineData("DEFAULT", "crob", "")]
    public void A_section_shows_what_is_asked_for(string key, string search, string expected)
    {
        // "Dune" comes only from the second argument: the sorted, easy and event lists include it,
        // but the default one does not.
        var section = new SongSections(Section, Of("Dune|EASY").songItem!);
        // The ids given last are the event's songs. Searching "AB" also finds "Bad", whose first
        // two letters are one swap away, but "crob" does not find "Crab".
        section.Choose(key, search, ["Abba", "Dune"]);
        Assert.Equal(expected, string.Join(',', section.Allsongs.Select(song => song.songName)));
    }

    static SongSection Of(params string[] songs) => new()
    {
        songItem = [.. songs.Select(song => song.Split('|')).Select(song => new SongItem
        {
            songId = song[0], songName = song[0], songType = song[1],
        })],
    };
}
