/*
 * Tests the session cache, which keeps records that Set messages bring and hands them to the
 * callbacks of Get messages. SessionDataController is passed to BareGame.Play where the cache
 * itself is tested, while one test puts a Sessionmanager into a scene instead. Everything goes
 * through Utils.EventAsync, and the checks right after it rely on the answers having arrived by
 * the time it returns.
 */
using Quillon.AppEvents;

namespace Quillon.Tests;

public class SessionCacheTests
{
    // Every pair whose Set carries one record and whose Get only a callback, so that a crossed wire cannot hide.
    [Fact]
    public void Each_Get_answers_once_with_what_its_own_Set_stored() => Isolated.Run(() => BareGame.Play(() =>
    {
        Lyr.MainEntry.Instance.RestoreListeners();
        var messages = typeof(ResetSessionData).Assembly.GetTypes().Where(type => type.Namespace == "Quillon.AppEvents").ToList();
        // A pair is matched by swapping the first letter: "SetSettingEvent" gives "G" +
        // "etSettingEvent". Sets with several parameters, or whose record has no public
        // parameterless constructor, drop out because no value could be made for them here.
        var pairs = (
            from set in messages
            from get in messages
            where set.Name.StartsWith("Set") && get.Name == $"G{set.Name[1..]}"
            where set.GetConstructors()[0].GetParameters() is [var only] && only.ParameterType.GetConstructor([]) is not null
            let value = Activator.CreateInstance(set.GetConstructors()[0].GetParameters()[0].ParameterType)
            select (set, get, value)).ToList();
        // Assert.All passes on an empty list, so a renamed namespace or prefix would otherwise
        // turn this test into one that checks nothing.
        Assert.True(pairs.Count > 15);

        // All records are stored before the first is asked for, so a Set that overwrites another's
        // record is noticed. Assert.Same compares the instances, as equal-looking empty records
        // would prove little.
        foreach (var (set, _, value) in pairs) Utils.EventAsync((Lyr.GameEvent)Activator.CreateInstance(set, value)!);
        Assert.All(pairs, pair => Assert.Same(pair.value, Assert.Single(Ask(pair.get))));

        Utils.EventAsync(new ResetSessionData());
        // These five outlive a reset; a pair added to the cache with the same lifetime must be
        // listed here too. Ordinal order puts the capitals before the small "v" on any culture.
        Assert.Equal(
            ["GetLeaderBoardResponseEvent", "GetMedalConfigResponseEvent", "GetSettingEvent", "GetUpdateScoreEvent",
                "Getvenusongslist"],
            pairs.Where(pair => Ask(pair.get) is [not null]).Select(pair => pair.get.Name).Order(StringComparer.Ordinal));

        static List<object?> Ask(Type get)
        {
            List<object?> answers = [];
            // An Action of object fits a callback for any record class, because Action is
            // contravariant for reference types.
            Utils.EventAsync((Lyr.GameEvent)Activator.CreateInstance(get, new Action<object?>(answers.Add))!);
            return answers;
        }
    }, new SessionDataController()));

    [Fact]
    public void The_current_song_gives_its_colour_and_is_remembered_after_the_tutorial() => Isolated.Run(() => BareGame.Play(() =>
    {
        // Of two colours the first counts. The tutorial is not completed yet, so the last played
        // song stays empty.
        Utils.EventAsync(new SetCurrentSongEvent(Song("1", "FF0000,0000FF")));
        Assert.Equal(("#FF0000", ""), (Constants.currentSongColor.ToHtml(), SaveManager.LastPlayedSongID));

        Constants.IsTutorialCompleted = true;
        Utils.EventAsync(new SetCurrentSongEvent(Song("2", "0000FF")));
        // With ignore the colour changes to that of song 3 but the remembered id stays "2". The
        // null after it changes neither.
        Utils.EventAsync(new SetCurrentSongEvent(Song("3", "00FF00"), ignore: true));
        Utils.EventAsync(new SetCurrentSongEvent(null));
        Assert.Equal(("#00FF00", "2"), (Constants.currentSongColor.ToHtml(), SaveManager.LastPlayedSongID));

        static SongDetails Song(string id, string color) => new() { songId = id, color = color, owned = true };
    }, new SessionDataController()));

    [Fact]
    public void Its_stand_in_answers_from_the_next_scene_on_and_asks_nobody() => Isolated.Run(() => BareGame.Play(() =>
    {
        List<object?> heard = [];
        Scenes.Register("Other", 9, () => { });
        new Node().Add<Sessionmanager>();
        Utils.EventAsync(new GetUserDetailsEvent(heard.Add));
        // The component does not listen in the scene where it was added, so this question gets no
        // answer at all, not even null.
        Assert.Empty(heard);

        Scenes.LoadNow("Other");
        // A second scene on top must not make it listen twice: two questions give exactly two
        // answers. The second still holds the player, so the reset leaves this record alone.
        Scenes.LoadNow("Other", LoadMode.Add);
        UserDetails player = new();
        Utils.EventAsync(new GetUserDetailsEvent(heard.Add));
        Utils.EventAsync(new SetUserDetailsEvent(player));
        Utils.EventAsync(new ResetSessionData());
        Utils.EventAsync(new GetUserDetailsEvent(heard.Add));
        Assert.Equal([null, player], heard);
    }));

    [Fact]
    public void Parts_that_are_left_out_keep_their_value() => Isolated.Run(() => BareGame.Play(() =>
    {
        // Null and the empty id mean "leave as it is", so the two messages add up to one song, one
        // cover and "101".
        Utils.EventAsync(new SetTutorialClips([new SongDetails()], null, "101"));
        Utils.EventAsync(new SetTutorialClips(null, new() { ["101"] = new SongData() }, ""));
        Utils.EventAsync(new SetDecoData(DecoImagesType.PROFILEBORDER, Texture.White));

        List<object?> answers = [];
        Utils.EventAsync(new GetTutorialClips((songs, covers, id) => answers.Add((songs!.Length, covers.Count, id))));
        // Four kinds are asked for but three answers are expected after the clips, so one kind
        // never calls back. An unset kind that does answer gives null.
        for (int kind = 0; kind < 4; kind++) Utils.EventAsync(new GetDecoData((DecoImagesType)kind, answers.Add));
        Assert.Equal([(1, 1, "101"), null, Texture.White, null], answers);
    }, new SessionDataController()));
}
