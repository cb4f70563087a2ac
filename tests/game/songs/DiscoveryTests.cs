/*
 * Tests the discovery page: DiscoveryRow.Arrange turns menu entries into rows of songs or of
 * groups, and DiscoveryIndex searches songs and artists while forgiving typing slips. Both work on
 * a small catalogue in which a song's tags hold genres and artists together, separated by commas.
 * Results are flattened to text or ids so that content and order are compared at once.
 */
namespace Quillon.Tests;

public class DiscoveryTests
{
    static readonly List<SongItem> Songs =
    [
        Song("1", "Night Train", "pop,nova sky"), Song("2", "Für Elise", "classics,beethoven"),
        Song("3", "Daylight", "k-pop,nova sky"),
    ];

    /// <summary>
    /// A menu with one group gives songs and one with several gives groups, but only under a name
    /// that says what the groups are, so "Moods" gives no row. Repeated groups are dropped
    /// regardless of case, as are groups without songs. "Pop" also finds the tag "k-pop".
    /// </summary>
    [Theory]
    [InlineData("Pop", "x", "Songs: 1 3")]
    [InlineData("Rock", "x", "")]
    [InlineData("Recently Played", "x", "Songs: 2 1")]
    [InlineData("artist", "Nova Sky,Beethoven,NOVA SKY,Nobody", "Artist: Nova Sky (1 3), Beethoven (2)")]
    [InlineData("Top Genres", "Pop,classics", "Genre: Pop (1 3), classics (2)")]
    [InlineData("Moods", "Pop,classics", "")]
    public void A_row_has_songs_or_groups_by_its_name_and_number_of_groups(string name, string groups, string expected)
    {
        var menu = new MenuGroup
        {
            menuName = name,
            groupList = [.. groups.Split(',').Select((group, place) => new Group { groupName = group, priorityOrder = place })],
        };
        // The recent songs are passed in the order 2, 1, and "Recently Played" must keep that
        // order rather than the catalogue's.
        var rows = DiscoveryRow.Arrange([menu], Songs, recent: [Songs[1], Songs[0]]);

        Assert.Equal(expected, string.Join('|', rows.Select(row => $"{row.Kind}: " + (row.Groups.Count == 0
            ? Ids(row.Songs)
            : string.Join(", ", row.Groups.Select(group => $"{group.Name} ({Ids(group.Songs)})"))))));
    }

    [Fact]
    public void Rows_come_in_their_order()
    {
        MenuGroup Row(string name, int order) => new() { menuName = name, order = order, groupList = [new()] };
        var rows = DiscoveryRow.Arrange([Row("Nova", 3), Row("Pop", 1), Row("classics", 2)], Songs, []);
        Assert.Equal(["Pop", "classics", "Nova"], rows.Select(row => row.Name));
        // A missing menu gives no rows instead of an error.
        Assert.Empty(DiscoveryRow.Arrange(null, Songs, []));
    }

    [Fact]
    public void The_songs_played_first_stay_in_their_row_and_the_newest_stand_first_behind_it()
    {
        // The list runs from 12 down to 1. Front takes the ten at its end, 10 to 1, while Songs
        // still begins with 12, so the two overlap.
        List<SongItem> played = [.. Enumerable.Range(1, 12).Reverse().Select(i => Song($"{i}", "", ""))];
        var row = DiscoveryRow.Arrange([new() { menuName = "Recent", groupList = [new()] }], Songs, played).Single();
        Assert.Equal(("10 9 8 7 6 5 4 3 2 1", "12 11 10"), (Ids([.. row.Front]), Ids(row.Songs[..3])));
    }

    /// <summary>
    /// Swapped neighbours as in "nihgt", a missing umlaut and different case are forgiven. Tags are
    /// searched as well as names, and empty text finds nothing.
    /// </summary>
    [Theory]
    [InlineData("", "")]
    [InlineData("NIGHT", "1")]
    [InlineData("nihgt", "1")]
    [InlineData("trian", "1")]
    [InlineData("fur elise", "2")]
    [InlineData("daylihgt", "3")]
    [InlineData("nova", "1 3")]
    [InlineData("beethoven", "2")]
    [InlineData("zz", "")]
    public void Songs_are_found_by_name_and_tag_despite_slips(string text, string expected) =>
        Assert.Equal(expected, Ids(new DiscoveryIndex([], Songs).SearchSongs(text)));

    [Theory]
    [InlineData("novva", "Nova Sky")]
    [InlineData("ab", "abcdefg ax")]
    [InlineData("", "")]
    public void Artists_are_found_by_a_part_of_the_name_or_nearly_a_word_of_it(string text, string expected)
    {
        // "ax" is one slip away from "ab" and is listed first, but "abcdefg" contains the text
        // itself and so comes before it.
        List<DiscoveryGroup> artists = [Artist("ax"), Artist("Nova Sky"), Artist("abcdefg")];
        var found = new DiscoveryIndex(artists, []).SearchArtists(text);
        Assert.Equal(expected, string.Join(' ', found.Select(artist => artist.Name)));
    }

    [Fact]
    public void Of_many_songs_only_so_many_are_found_at_once()
    {
        // All 500 names contain "home", so only the limit can hold the result down to
        // displayObjectsCount.
        var index = new DiscoveryIndex([], [.. Enumerable.Range(0, 500).Select(i => Song($"{i}", $"The long way home number {i}", "pop"))]);
        Assert.Equal(DiscoveryIndex.displayObjectsCount, index.SearchSongs("home").Count);
    }

    static SongItem Song(string id, string name, string tags) => new() { songId = id, songName = name, tags = tags };

    static DiscoveryGroup Artist(string name) => new(name, "", GroupKind.Artist, 0, []);

    static string Ids(List<SongItem> songs) => string.Join(' ', songs.Select(song => song.songId));
}
