/*
 * Checks how songs, track documents and start-up music are fetched, stored and reused. Tests start
 * the hub's coroutines through Fetch or a local Expect, which step the game until the callback has
 * answered, and Watch records matching requests so that downloads can be told from reuse. Where a
 * stored copy must outlive a restart, two journeys share one temporary folder.
 */
using System.Collections.Concurrent;
using Lyr.UI;
using Quillon.Journeys.Net;

namespace Quillon.Journeys;

/// <summary>Songs, tracks and the start-up music on their way from the content host onto the device.</summary>
public class DownloadJourney
{
    /// <summary>
    /// Looked up on each use, so every journey works with the instance that is current at that
    /// moment and not one kept from an earlier run.
    /// </summary>
    static APIManager Hub => APIManager.instance;

    [Fact]
    public void A_song_is_downloaded_again_only_for_a_new_stamp_or_a_bad_file() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        // Installed once the menu has settled, so that only the requests made by the steps below
        // are counted.
        var asked = Watch(game, ".mp3");
        string stored = Path.Combine(APIManager.SongStoragePath, "105");
        void Expect(int downloads, long stamp)
        {
            var clip = Fetch(game, "105", stamp);
            Assert.True(clip is { Name: "105", Length: > 30 });
            // A second fetch with the same stamp must return the very same object. Releasing the
            // clip at the end makes the next call go back to the stored file.
            Assert.Same(clip, Fetch(game, "105", stamp));
            Assert.Equal(downloads, asked.Count);
            Hub.ReleaseAudioClip(clip);
        }

        Assert.False(Hub.GetClipStatus("105"));
        Expect(downloads: 1, stamp: 5);
        Assert.True(Hub.GetClipStatus("105"));
        // The stored bytes are not plain audio: decoding them directly must fail, although the hub
        // itself reads the file without trouble.
        Assert.Throws<InvalidDataException>(() => Pcm.Decode(File.ReadAllBytes(stored)));

        Expect(downloads: 1, stamp: 5);
        // Stamp 0 asks for no particular edition, so the copy stored under stamp 5 will do; 6
        // differs from 5 and costs a second download.
        Expect(downloads: 1, stamp: 0);
        Expect(downloads: 2, stamp: 6);

        game.AllowErrors("Unable to read");
        // Cutting the file to its first 1001 bytes makes it unreadable, so the same stamp 6 leads
        // to a third download, with the read error allowed beforehand.
        File.WriteAllBytes(stored, File.ReadAllBytes(stored)[..1001]);
        Expect(downloads: 3, stamp: 6);

        // Stamp 7 is new, but without a connection the stored copy is played and the count stays
        // at 3.
        game.GoOffline();
        Expect(downloads: 3, stamp: 7);
    }));

    [Fact]
    public void A_new_edition_of_a_song_reaches_a_player_who_has_played_the_old_one()
    {
        // Declared outside the loop because the second start must find the files the first one
        // left behind.
        using var folder = new TempFolder();
        using var content = new SpoiltContent();
        string path = folder.Path, served = content.Folder;
        foreach (string edition in (string[])[SpoiltContent.Song, SpoiltContent.OtherSong])
        {
            Isolated.Run(() => Journey.Play(game =>
            {
                game.StartSong(SpoiltContent.Song);
                var clip = Playing.Run.audioController.GetAudioClip()!;
                Assert.Equal(Content.Load<AudioClip>($"songs/{edition}/high")!.Length, clip.Length, 0.01);
                var track = Json.Read<TilePattern>(Content.Load<string>($"songs/{edition}/track")!);
                Assert.Equal(track.FirstStage!.tempo, Playing.Track.GetCurrentTempo());
            }, new() { Folder = path, Server = server => server with { ContentFolder = served } }));
            // Between the two starts the other song's content is put under the same id, so the
            // second pass expects that song's length and tempo.
            content.PublishNewEdition();
        }
    }

    [Fact]
    public void The_sixth_song_frees_the_first_unless_that_is_being_played() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        Hub.Maxlimitsongs = 5;
        Assert.Equal("101", game.Music.Clip!.Name);
        var first = Fetch(game, "102");
        // Song 101 is already loaded as the menu music, so 102 to 105 fill the five places. Asking
        // for 102 again does not renew its place, and 106, the sixth, pushes it out, since 101 is
        // being played.
        foreach (string id in new[] { "103", "104", "105", "102", "106" }) Fetch(game, id);
        // The variable is not reassigned; a released clip compares equal to null, as destroyed
        // Unity objects do.
        Assert.True(first == null);

        AudioClip? preview = null;
        Hub.Run(Hub.GetSongStreamSong("107", clip => preview = clip, null));
        game.Until(() => preview != null);
        // The preview of 107 neither joins the kept clips nor pushes one of them out.
        Assert.Equal(["101", "103", "104", "105", "106"], Hub.clips.Select(clip => clip.Name));
        Assert.False(Hub.GetClipStatus("107"));

        // What is being read already is not decoded a second time.
        var ahead = APIManager.ReadAhead("102");
        Assert.Same(Fetch(game, "102"), ahead.Result);

        game.StartSong("101");
        // Another song arrives with the list full, and the one in the running game must keep its
        // clip.
        Fetch(game, "108");
        Assert.NotNull(Playing.Run.audioController.GetAudioClip());
    }));

    [Fact]
    public void A_song_does_not_take_the_address_of_an_earlier_preview() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.OnTheLine = async (request, send) =>
        {
            // Holding back each address answer by half a second keeps the preview's request open
            // while the song is asked for.
            if (request.Is(GamePacketType.VelmoraSongUrl)) await Task.Delay(500);
            await send();
        };
        Hub.Run(Hub.GetSongStreamSong("107", null, null));
        // Lets the preview's request get under way first; otherwise the two would not overlap in
        // the intended order.
        game.Wait(0.2);

        var clip = Fetch(game, "105");

        // The length tells the songs apart, so a clip loaded from the preview's address would show
        // here.
        Assert.Equal(Content.Load<AudioClip>("songs/105/high")!.Length, clip!.Length, 0.1);
    }));

    [Theory]
    [InlineData("../escape")]
    [InlineData("999")]
    public void A_song_that_cannot_be_had_is_none_and_a_message(string id) => Isolated.Run(() => Journey.Play(game =>
    {
        game.ReachMenu();
        // Fetch insists on exactly one answer, so a failure has to call back with null and not
        // stay silent.
        Assert.Null(Fetch(game, id));
        game.Until(() => Scenes.Find<UIPopupPanel>() != null);
        Assert.Equal("", Hub.isSongUrlProcessing);
    }));

    [Fact]
    public void A_track_is_kept_by_address_and_stamp_and_always_answered() => Isolated.Run(() => Journey.Play(game =>
    {
        game.ReachMenu();
        var asked = Watch(game, "track.json");
        string address = $"{game.Server.Address}/songs/105/track.json";
        void Expect(int downloads, string url, long stamp = 0, long audioStamp = 0, bool found = true)
        {
            List<string> texts = [];
            Hub.Run(Hub.DownloadJSON("105", url, texts.Add, true, stamp, audioStamp));
            // Waiting for background work and then one more step gives a mistaken second answer
            // time to arrive before Assert.Single looks.
            game.Until(() => texts.Count > 0 && !Background.IsBusy);
            game.Step();
            Assert.Equal(found ? Content.Load<string>("songs/105/track") : "", Assert.Single(texts));
            Assert.Equal(downloads, asked.Count);
        }

        Expect(downloads: 1, address);
        Expect(downloads: 1, address);
        // A new stamp, a changed address and a newer audio stamp each cost one download, while
        // repeating a request costs none. The missing song is requested as well, which brings the
        // count to 5.
        Expect(downloads: 2, address, stamp: 5);
        Expect(downloads: 2, address, stamp: 5);
        Expect(downloads: 3, address + "?moved");
        Expect(downloads: 4, address, audioStamp: long.MaxValue);
        Expect(downloads: 5, address.Replace("/105/", "/999/"), found: false);

        game.GoOffline();
        // Offline, neither a newer stamp nor a different host may leave the caller without the
        // track: the kept text is returned and the count does not move.
        Expect(downloads: 5, address, stamp: 6, audioStamp: long.MaxValue);
        Expect(downloads: 5, "http://desk.lan:45321/songs/105/track.json");
    }));

    [Fact]
    public void Without_a_song_to_go_on_with_start_up_music_plays_which_is_the_servers_from_the_second_start_on()
    {
        using var folder = new TempFolder();
        foreach (bool isFirstStart in new[] { true, false })
        {
            Isolated.Run(() => Journey.Play(game =>
            {
                // Each frame waits for all decoding, or on a busy machine the menu would be there before the music.
                Headless.Patience = 30_000;
                var music = game.Music;
                game.Until(() => music.IsPlaying);
                // The first start has only the built-in BG1 to play; the second finds the server's
                // music stored in the shared folder.
                Assert.Equal(isFirstStart, music.Clip!.Name == "BG1");
                Assert.Equal(0.5f, music.Volume);

                game.Until(() =>
                {
                    // Checked on every pass of the wait: the music may fall silent only once the
                    // main menu is loaded.
                    Assert.True(music.IsPlaying || Constants.IsMainMenuLoaded);
                    return music is { IsPlaying: true, Clip.Name: "101", Volume: 1 };
                });
                // Downloads must have finished before the folder is counted, and it must hold one
                // file after either start.
                game.UntilIdle();
                Assert.Single(Directory.GetFiles(Path.Combine(Device.DataFolder, "Bgm")));
                // Clears the song to go on with, so that the second start needs start-up music as
                // well.
                SaveManager.LastPlayedSongID = "";
            }, new() { Folder = folder.Path }));
        }
    }

    static AudioClip? Fetch(Journey game, string id, long stamp = 0)
    {
        // Collecting answers in a list, not a single variable, lets a callback that fires twice
        // fail the test. The result is null when the song cannot be had.
        List<AudioClip?> answers = [];
        Hub.Run(Hub.GetSongURLS(id, answers.Add, songClipTimeStamp: stamp));
        game.Until(() => answers.Count > 0);
        return Assert.Single(answers);
    }

    // The menu fetches the first song by itself.
    static ConcurrentQueue<string> Watch(Journey game, string part)
    {
        // A concurrent queue, as requests may be reported from other threads than the one that
        // reads the count.
        ConcurrentQueue<string> asked = [];
        // Takes over the journey's request handler, so a test that uses this cannot also set its
        // own; each request is still sent on.
        game.OnTheLine = (request, send) =>
        {
            if (request.Url.Contains(part) && !request.Url.Contains("/101/")) asked.Enqueue(request.Url);
            return send();
        };
        return asked;
    }
}
