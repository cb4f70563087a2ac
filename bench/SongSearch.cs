/*
 * Measures two searches: first the discovery index alone, without a window, then the songs page of
 * the running game while a text is typed into it. `Run` starts the game and the routine `Type`,
 * which walks to the page, enters the text and quits. The two share `frame` and `begun`, by which
 * `Run` picks out the frames since typing began.
 */
using System.Collections;
using Lyr;
using Lyr.GameEvents;
using Lyr.LiveEvents;

namespace Quillon.Bench;

/// <summary>Searching 500 songs: by the discovery page, and letter by letter on the page of all songs.</summary>
internal sealed class SongSearch : WindowMeasurement
{
    /// <summary>Five minutes, should the game get stuck.</summary>
    const int MostFrames = 18_000;

    /// <summary>
    /// None of the names and tags made up below contains this text, so no search can end on an
    /// exact match.
    /// </summary>
    const string Slip = "greensleves";

    /// <summary>
    /// `frame` is the index that the current frame will have in the list of measured frames.
    /// `begun` keeps its value from just before the first letter.
    /// </summary>
    int frame, begun;

    public override void Run()
    {
        var numbers = Enumerable.Range(0, LobbyFrames.Songs);
        var index = new DiscoveryIndex(
            [.. numbers.Select(i => new DiscoveryGroup($"Artist Number{i}", "", GroupKind.Artist, 0, []))],
            [.. numbers.Select(i => new SongItem { songId = $"{i}", songName = $"The long way home {i}", tags = "pop,nova sky" })]);
        Report($"A search through {LobbyFrames.Songs} songs and artists", Median(Sample(30, () =>
        {
            index.SearchArtists(Slip);
            index.SearchSongs(Slip);
        })), "ms", 16);

        var frames = Frames(MostFrames, () =>
        {
            StartGame();
            Routine.Start(Type("spring"));
        }, step: number => frame = number);
        // `Type` quits long before this many frames, so a full list means that it never reached
        // its end.
        if (frames.Count == MostFrames) throw new TimeoutException("The page never came.");
        Report($"Typing in the search of {LobbyFrames.Songs} songs: longest of our code before drawing",
            frames[begun..].Max(each => each.Own), "ms", 16);
    }

    IEnumerator Type(string text)
    {
        yield return Memory.ReachMenu();
        // The songs are multiplied before the page is opened, so that it is built with the full
        // number.
        UserStates.Change<SongsCollectionState>(LobbyFrames.Multiply);
        Utils.EventAsync(new UIScreenEvent((int)MainMenuScreenType.SongSelectionPanel));
        yield return Wait.Seconds(2);
        Press("All Songs");
        yield return Wait.Seconds(2);
        Press("SearchIconHolder");
        yield return Wait.Seconds(1);

        var search = Scenes.FindAll<TextInput>().Find(input => input.Node.Name == "Search")!;
        begun = frame;
        for (int length = 1; length <= text.Length; length++)
        {
            // The text grows as a typist would make it: "s", "sp", "spr" and so on. Each of the
            // six steps sets off a search of its own and has 0.2 seconds to show its cost.
            search.Text = text[..length];
            yield return Wait.Seconds(0.2f);
        }
        Engine.Quit();
    }

    static void Press(string name) => Scenes.FindAll<Button>().Find(button => button.Node.Name == name)!.Press();
}
