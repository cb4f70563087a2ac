/*
 * Tests what a song shows and how songs are ranked. The art test moves from the song's own address
 * to one built from the configured host and then to image files on the device. The others cover
 * reading colours from text, turning the resolution table round and sorting by stars. The tests
 * that need game services register them first and run in isolation.
 */
using Lyr;
using Lyr.GameEvents;

namespace Quillon.Tests.Songs;

/// <summary>A song's art addresses, its colours and its place in a sorted list.</summary>
public sealed class SongLookTests
{
    static readonly Color Red = new(1, 0, 0), Green = new(0, 1, 0), Grey = new(0.5f, 0.5f, 0.5f);

    [Fact]
    public void Art_comes_from_the_host_or_else_from_what_the_device_has_of_that_very_song() => Isolated.Run(() =>
    {
        using var folder = new TempFolder();
        // The data folder is set before anything starts, so the state and image files of this test
        // end up in the temporary folder.
        Device.DataFolder = folder.Path;
        QuillonGame.Register();
        _ = MainEntry.Instance;
        Utils.EventAsync(new AddAppController(new UserStateController()));
        var song = new SongDetails { songId = "9", imageArtId = "art9", songImageUrl = "http://host/own.jpg" };

        Assert.Equal("http://host/own.jpg", song.GetUrl(ImageResolutionType.Actual, true));
        // Once a host is configured, the address is built from it, the size and the imageArtId,
        // and the song's own address is no longer used.
        UserStates.Change<GlobalConfigState>(config => config.albumCoverRootURL = "http://host/");
        Assert.Equal("http://host/128X128/art9_128X128.jpg", song.GetUrl(ImageResolutionType.LobbyMainCardArt, true));
        Assert.Equal("http://host/256X256/art9_256X256.jpg", song.GetUrl(ImageResolutionType.BlurBGArt, true));

        // "art90" begins with "art9" but belongs to another song, so it must not be taken. With no
        // file of its own, the song gives just the bare 256 name.
        Assert.Equal("art9_256X256.jpg", WithFiles("art90_64X64.jpg"));
        Assert.Equal(ImageFiles.PathOf("art9_128X128.jpg"), WithFiles("art9_512X512.jpg", "art9_128X128.jpg", "art9_old.jpg"));
        // The 512, 128 and "old" files are counted; "art90" is not.
        Assert.Equal(3, song.localImageCollection!.Count);
        Assert.Equal(ImageFiles.AddressOf(ImageFiles.PathOf("art9_256X256.jpg")!), WithFiles("art9_256X256.jpg"));
        Assert.Null(new SongDetails().GetUrl(ImageResolutionType.None, false));

        // Files pile up from call to call, so the order of the calls matters: the 256 file comes
        // last because it wins over the others.
        string? WithFiles(params string[] names)
        {
            foreach (string name in names) Disk.Replace(ImageFiles.PathOf(name)!, [0]);
            return song.GetUrl(ImageResolutionType.None, false);
        }
    });

    [Fact]
    public void The_colour_text_names_one_colour_or_two()
    {
        (string? Text, Color First, bool HasSecond, Color Second, int Parts)[] cases =
        [
            ("ff0000,#00ff00", Red, true, Green, 2),
            ("ff0000", Red, false, Color.Black, 1),
            ("ff0000,", Red, true, Grey, 2),
            (null, Grey, false, Color.Black, 1),
        ];
        // A missing or unreadable colour becomes grey. The comma alone decides whether there is a
        // second one, so "ff0000," has two, and without a comma the second is given out as black.
        Assert.All(cases, expected =>
        {
            var song = new SongDetails { color = expected.Text };
            bool hasSecond = song.GetSongSecondaryColor(out var second);
            Assert.Equal(expected, (song.color, song.GetSongPrimaryColor(), hasSecond, second, song.GetColors().Length));
        });
    }

    [Fact]
    public void The_resolution_table_is_turned_round_by_place_and_back() => Isolated.Run(() =>
    {
        const string Sizes = """{"HD":{"R_512X512":["Card"],"R_128X128":["Blur"]},"SD":{"R_128X128":["Card","Blur"]}}""";
        QuillonGame.Register();
        var table = Json.Read<ImageDownloadableResolutions>($$"""{"imageDictTypes":{{Sizes}}}""");
        // Copying also fills the shared table that Content loads below, which is why the checks
        // read that one and not this object.
        table.CopyDictionaryToListElements();

        var published = Content.Load<SOImageDownloadableResolutions>(SOImageDownloadableResolutions.Path)!
            .soImageDownloadableResolutions;
        // "Card" is 512 under HD and 128 under SD, and the lookup gives the 128. It ignores case,
        // and an unknown place gets 256.
        Assert.Equal(("R_128X128", "R_256X256"), (published.GetImageType("card"), published.GetImageType("Unknown")));
        published.ListToDictionaryElements();
        Assert.Equal(Sizes, Json.Write(published.imageDictTypes));
    });

    [Fact]
    public void Songs_are_sorted_by_stars_and_then_by_their_sum_of_scores()
    {
        // The song with 2 stars comes last in spite of its sum of 99, since the sum only decides
        // between equal stars.
        SongItem[] songs = [Song(2, 99), Song(3, 10), Song(3, 20)];
        Assert.Equal([20, 10, 99], songs.Order(new SongDataSort()).Select(song => song.accumulatedScore));

        static SongItem Song(int stars, int sum) => new() { starsEarned = stars, accumulatedScore = sum };
    }
}
