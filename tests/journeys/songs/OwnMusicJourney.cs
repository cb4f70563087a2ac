/*
 * Follows a player's own MP3 from the music folder through import, play, loss and removal, on the
 * device and on the server alike. PutMusic builds tagged files from catalogue songs, OpenFiles
 * leads to the list of files, and AssertNothingIsLeft looks for remains in the list, on the server
 * and on disk. Tests that need a restart run several journeys one after the other over the same
 * folder, so that a later one starts from what the former left there. The others do everything in
 * one journey.
 */
using System.Text;
using Lyr;
using Quillon.Journeys.Net;
using Quillon.Journeys.Songs;
using Quillon.Journeys.Touring;
using static Quillon.Journeys.Playing;

namespace Quillon.Journeys;

public class OwnMusicJourney
{
    /// <summary>
    /// The accented letters also show whether the text of a tag comes through to the cards
    /// unharmed.
    /// </summary>
    const string Title = "Ma chanson préférée";

    [Fact]
    public void A_file_becomes_a_song_that_is_played_kept_and_removed()
    {
        // Both journeys below use this folder, so the second is the same player after a restart.
        using var folder = new TempFolder();
        string path = folder.Path;
        Isolated.Run(() => Journey.Play(game =>
        {
            game.PutMusic("01 track.mp3", "101", Title, "Ludwig", cover: "108");
            game.PutMusic("Albums/Other/01 track.mp3", "107", "Autre chose", "");
            // All three songs have the same file name, and this one also has the title and artist
            // of the first, though other audio. Neither may make the game take one file for
            // another.
            game.PutMusic("Copies/01 track.mp3", "105", Title, "Ludwig");
            AudioPicker.Folders.Add(Path.Combine(game.MusicFolder, "Albums/"));
            File.WriteAllText(Path.Combine(game.MusicFolder, "page.mp3"), "<html>Not found</html>");
            game.SettleInMenu();
            game.ScrollTo("UploadBtn");
            game.Wait(0.5);
            game.Picture("own-lobby");
            game.Tap("UploadBtn");
            game.Wait(0.5);
            game.Picture("own-question");
            game.Tap("askPermissionBtn");

            game.UntilSeen(Title);
            game.Wait(1);
            game.Picture("own-files");
            // Four files lie there, but page.mp3 holds no music and gets no card.
            Assert.Equal(3, Files());
            game.Tap("File0/ImportBtn");
            game.Wait(0.6);
            game.Picture("own-file");
            game.Tap("ContinueImport");
            game.Wait(0.5);
            game.Picture("own-import");
            // The import may leave the screen before 100% has been seen, so either sign is enough
            // to go on.
            game.Until(() => Scenes.Find<CustomSongsUIScreen>() is null || game.Sees("100%"));
            game.Picture("own-imported");

            game.PlayToTheEnd(game.StartRun());
            int best = game.ReadResults().Score;
            game.UntilSeen("MP3s don’t count");
            game.Wait(1);
            game.Picture("own-results");
            game.PressBack();
            game.ReachMenu();
            game.Wait(2);
            game.Picture("own-played");
            Assert.Equal(best, UserStates.Read<CustomSongCollectionState>().customSongCollection.Single().songBestScore);

            // The next one costs a video, even when all of the day are used up, but only once, however often the player looks and
            // goes away again.
            SongCards.EditOnTheServer(player =>
                (player.CountedDay, player.DayCounts["ads"]) = (Quillon.Server.Call.DayOf(JourneyClock.Now), 1000));
            game.ScrollTo("UploadAdBtn");
            game.Wait(0.5);
            game.Picture("own-for-video");
            game.Tap("UploadAdBtn");
            game.UntilSeen("Autre chose");
            // The title can show while the search still runs. The files are counted only when it
            // has ended, or the number could be too small.
            game.Until(() => !AudioPicker.Instance.IsSearching);

            // Another file may have the same name, and say the same of itself.
            Assert.Equal(2, Files());
            game.Tap("CloseBtn");
            // UploadBtn in place of UploadAdBtn shows that the video stays paid for after the list
            // is closed unused.
            game.Find("UploadBtn");

            // Hidden cards are left out, so this is the number that the player sees.
            int Files() => game.Find("Files").AllInChildren<CustomSongCollectionSongCard>(hiddenToo: false).Count;
        }, new() { Folder = path }));

        Isolated.Run(() => Journey.Play(game =>
        {
            game.SettleInMenu();
            string song = UserStates.Read<CustomSongCollectionState>().customSongCollection.Single().songId!;
            Assert.Equal(Title, game.TextOf($"Card{song}/Name"));
            // From here on, preview and run have to do with what is stored on the device.
            game.GoOffline();
            game.ScrollTo($"Row{song}/PreviewBtn");
            game.Tap($"Row{song}/PreviewBtn");
            game.Wait(1);
            // The clip bears the id of the song, which tells it from any other preview.
            Assert.True(HUDScreenUI.instance!.audioSource is { IsPlaying: true, Clip.Name: var playing } && playing == song);
            game.Picture("own-row");
            game.LeaveBy($"Row{song}/Playbtn");
            Assert.Equal(song, game.SongOfTheRun());
            game.PressBack();
            game.Tap("Quit");
            game.ReadResults();
            game.PressBack();
            game.ReachMenu();

            game.RestoreConnection();
            game.UntilReplayed();
            game.ScrollTo($"Row{song}/RemoveSongBtn");
            game.Tap($"Row{song}/RemoveSongBtn");
            game.Wait(0.5);
            game.Picture("own-remove");
            game.Tap("YESButton");
            game.Until(() => !game.Shows($"Row{song}") && !game.Shows($"Card{song}"));
            // The row and the card can vanish before the server and the disk are cleared, so the
            // game has to come to rest before both are looked at.
            game.UntilIdle();
            AssertNothingIsLeft();
            Utils.EventAsync(new AppEvents.LobbyHUDButtonPressedEvent());
            game.LeaveBy("Play");
            // The removed song was the last one played. The large button must now start one that
            // is not the player's own.
            Assert.False(OwnSongs.IsOwn(game.SongOfTheRun()));
        }, new() { Folder = path }));
    }

    [Fact]
    public void What_cannot_become_a_song_gets_a_word_and_leaves_nothing_behind() => Isolated.Run(() => Journey.Play(game =>
    {
        string file = game.PutMusic("song.mp3", "101", Title, "");
        // The sound file is kept, because the refusals below overwrite or delete it in place while
        // its card stays in the list.
        byte[] good = File.ReadAllBytes(file);
        OpenFiles(game);

        Refuse("damaged", () => File.WriteAllBytes(file, new byte[9000]));
        Refuse("damaged", () => File.Delete(file));
        // 29 seconds is just below the shortest length allowed. The 40 seconds that follow are
        // long enough, so there it is the missing beat that counts.
        Refuse("between 0:30 and 5:00", () => File.WriteAllBytes(file, OwnMusic.Silence(29)));
        Refuse("find a beat", () => File.WriteAllBytes(file, OwnMusic.Silence(40)));
        File.WriteAllBytes(file, good);
        // The name x serves only to find the folder of the covers. A file is put in its place, so
        // that no cover can be stored. This works only as long as no refused import has created
        // that folder.
        string covers = Path.GetDirectoryName(OwnSongs.CoverPath("x"))!;
        Refuse("device is full", () => File.WriteAllText(covers, "A folder is wanted here."));
        File.Delete(covers);

        // Fifty made-up songs are enough to fill the list. They have no files and are unknown to
        // the server, so the refusal must come from the list on the device.
        UserStates.Change<CustomSongCollectionState>(own => own.customSongCollection =
            [.. Enumerable.Range(0, 50).Select(index => new CustomSongSection { songId = $"UUS_{index}", title = $"{index}" })]);
        game.Tap("File0/ImportBtn");
        game.Tap("ContinueImport");
        game.UntilSeen("Remove one");

        // No video is asked for where there is no room.
        game.Wait(0.5);
        game.PressBack();
        game.Until(() => !game.Sees("Remove one"));
        // The way by video is called directly, without its button, and has to end in the same
        // notice.
        MainMenuUIScreen.instance!.WatchADTransaction();
        game.UntilSeen("Remove one");

        // Spoils the file, tries to import it and waits for the word that explains the refusal.
        // The first word names the picture, so "find a beat" gives own-refused-find. A refusal
        // must also close the panel and leave nothing behind, which lets the next one start from
        // the same list.
        void Refuse(string word, Action spoil)
        {
            spoil();
            game.Tap("File0/ImportBtn");
            game.Tap("ContinueImport");
            game.UntilSeen(word);
            game.Wait(0.5);
            game.Picture($"own-refused-{word.Split(' ')[0]}");
            game.PressBack();
            game.Until(() => !game.Sees(word) && !game.Shows("ImportPanel"));
            AssertNothingIsLeft();
        }
    }));

    [Fact]
    public void An_import_can_be_given_up_at_any_moment() => Isolated.Run(() => Journey.Play(game =>
    {
        game.PutMusic("song.mp3", "101", Title, "");
        OpenFiles(game);
        // 0.75 stands last because it is given up in another way, by a link instead of the back
        // button, and the list is not opened again after it.
        foreach (float share in (float[])[0, 0.25f, 0.5f, 1, 0.75f])
        {
            game.Tap("File0/ImportBtn");
            game.Tap("ContinueImport");
            // Without a strip the comparison with null is false, so even a share of 0 waits until
            // the import has begun.
            game.Until(() => Scenes.Find<ImportStrip>()?.Heard >= share);
            if (share != 0.75f)
            {
                game.PressBack();
                // Going back leads to the menu. The list is opened anew so that the next round
                // finds File0 again.
                game.Find("Play");
                game.ScrollTo("UploadBtn");
                game.Tap("UploadBtn");
            }
            else
            {
                Links.Open("quillon://open?type=openScreen&screen=6");
                game.Until(() => !game.Shows("ImportPanel"));
            }
        }
        game.UntilIdle();
        // What was begun on the server is noted in leftovers until it has been cleared away, so an
        // empty list must come before the check.
        game.Until(() => UserStates.Read<CustomSongCollectionState>().leftovers.Count == 0);
        AssertNothingIsLeft();
        Assert.Equal(nameof(SceneType.MainMenu), Scenes.ActiveName);
        game.PressBack();
        game.UntilSeen(Title);

        // After all the imports given up, the same file must still become a song.
        game.Tap("File0/ImportBtn");
        game.Tap("ContinueImport");
        string song = game.SongOfTheRun()!;
        Assert.True(OwnSongs.IsOwn(song));

        // For a song that this account has not imported nothing is paid, and nothing shown.
        game.AskLive<RemoveUserUploadedSongsResponse>(new RemoveUserUploadedSongsRequest { songId = song });
        game.PlayToTheEnd(game.StartRun());
        game.ReadResults();
        game.Wait(1);
        game.Picture("own-unpaid");
        Assert.False(game.Shows("Collectables"));
    }));

    [Fact]
    public void An_import_that_the_games_end_cuts_off_takes_no_place()
    {
        using var folder = new TempFolder();
        string path = folder.Path;
        Isolated.Run(() => Journey.Play(game =>
        {
            game.PutMusic("song.mp3", "101", Title, "");
            OpenFiles(game);
            game.Tap("File0/ImportBtn");
            game.Tap("ContinueImport");
            // The journey ends as soon as a leftover is noted, which cuts the import off in the
            // middle. By then the server already counts the song.
            game.Until(() => UserStates.Read<CustomSongCollectionState>().leftovers.Count > 0);
            Assert.Single(Tour.OnTheServer().ImportedSongs);
        }, new() { Folder = path }));

        Isolated.Run(() => Journey.Play(game =>
        {
            game.SettleInMenu();
            // The next start has to work off the leftovers by itself; the test does nothing but
            // wait.
            game.Until(() => UserStates.Read<CustomSongCollectionState>().leftovers.Count == 0);
            AssertNothingIsLeft();
        }, new() { Folder = path }));
    }

    /// <summary>Each trouble meets the same player, one after the other.</summary>
    static readonly (string What, Action<string> Spoil)[] Troubles =
    [
        ("the list is damaged", root =>
        {
            // The star also takes in files beside the list whose names begin the same, so that no
            // sound copy among them can stand in.
            foreach (string file in Directory.GetFiles(States(root), $"{nameof(CustomSongCollectionStateHandler)}*"))
                File.WriteAllText(file, "damaged");
        }),
        ("all lists are gone", root => Directory.Delete(States(root), recursive: true)),
        ("the server has lost the player", root =>
        {
            foreach (string file in Directory.GetFiles(Path.Combine(root, "server"), "players.db*")) File.Delete(file);
        }),
        ("the game has been updated", root => Isolated.Run(() =>
        {
            // No journey runs here to set the folder, so the player's own must be named before the
            // preference is written. A stored version of 0 makes the next start look like the
            // first after an update.
            Device.DataFolder = Path.Combine(root, "player");
            Prefs.SetInt(Constants.clientVersionKey, 0);
        })),
        ("its track is gone", root =>
        {
            // Only the track is deleted here. The run at the end has to bring it back, as the
            // check for TrackPath demands.
            foreach (string file in Directory.GetFiles(Path.Combine(root, "player/Encryptedsongsjsondata"), "UUS*")) File.Delete(file);
        }),
    ];

    static string States(string root) => Path.Combine(root, "player/UserStates");

    [Fact]
    public void An_own_song_outlives_whatever_befalls_its_list_and_can_be_played_without_a_line()
    {
        // The folder is kept through all troubles, so each one strikes a player who has recovered
        // from those before.
        using var folder = new TempFolder();
        string path = folder.Path;
        Isolated.Run(() => Journey.Play(game =>
        {
            game.PutMusic("song.mp3", "101", Title, "Ludwig", cover: "108");
            OpenFiles(game);
            game.Tap("File0/ImportBtn");
            game.Tap("ContinueImport");
            string song = game.SongOfTheRun()!;
            Assert.True(OwnSongs.IsOwn(song));
            // The result is reported without playing. 700 points and 2 stars are easy to recognise
            // later, and have to come back from whichever side still knows them after a trouble.
            game.AskLive<UpdateScoreResponse>(
                new UpdateScoreRequest { songId = song, isCompleted = true, scoreEarned = 700, starsEarned = 2 });
        }, new() { Folder = path }));

        foreach (var (what, spoil) in Troubles)
        {
            Console.WriteLine(what);
            spoil(path);
            Isolated.Run(() => Journey.Play(game =>
            {
                game.AllowErrors("Decryption Key changed");
                // A start can end in a question or in the menu. The menu counts only when no
                // request is queued any more, since a repair may still be under way until then.
                game.Until(() => game.Shows("YESButton") || (game.Shows("Play") && Asking.Queued == 0));
                if (game.Shows("YESButton")) game.Tap("YESButton");
                game.SettleInMenu();
                // The line is cut only after the repair, which may need the server. The song must
                // then be listed and start without it.
                game.GoOffline();
                game.UntilSeen(Title);
                var own = Assert.Single(UserStates.Read<CustomSongCollectionState>().customSongCollection);
                Assert.Equal((700, 2), (own.songBestScore, own.starCount));
                string song = own.songId!;
                game.ScrollTo($"Row{song}/Playbtn");
                game.LeaveBy($"Row{song}/Playbtn");
                Assert.Equal(song, game.SongOfTheRun());
                game.StartRun();
                Assert.True(File.Exists(OwnSongs.TrackPath(song)));
            }, new() { Folder = path }));
        }
    }

    [Fact]
    public void A_song_whose_audio_is_gone_says_so_wherever_it_is_started() => Isolated.Run(() => Journey.Play(game =>
    {
        game.PutMusic("song.mp3", "101", Title, "");
        OpenFiles(game);
        game.Tap("File0/ImportBtn");
        game.Tap("ContinueImport");
        string song = game.SongOfTheRun()!;
        // The first run is left properly, so that the song is in the list and the menu is there
        // before its audio is taken away.
        game.PressBack();
        game.Tap("Quit");
        game.ReadResults();
        game.PressBack();
        game.ReachMenu();

        File.Delete(OwnSongs.AudioPath(song));
        // The clip is still in memory and could be played from there, so deleting the file alone
        // would prove nothing.
        APIManager.instance.ReleaseAudioClip(APIManager.instance.clips.Find(clip => clip.Name == song));
        game.Reload();
        game.Tap("Play");
        game.UntilSeen("damaged");
        game.Wait(0.5);
        game.Picture("own-lost");
        game.PressBack();
        game.Until(() => !game.Sees("damaged"));

        // The same song is now started from its row, which has to give the same notice as the
        // large button.
        game.ScrollTo($"Row{song}/Playbtn");
        game.Tap($"Row{song}/Playbtn");
        game.UntilSeen("damaged");
        game.Wait(0.7);
        game.Picture("own-lost-run");
        game.PressBack();
        game.ReachMenu();
    }));

    /// <summary>
    /// Leads to the list of files without the question for permission, which the stored preference
    /// answers. A file with Title must have been put there before, or the wait never ends well.
    /// </summary>
    static void OpenFiles(Journey game)
    {
        game.SettleInMenu();
        Prefs.SetText("audioPermission", "True");
        game.ScrollTo("UploadBtn");
        game.Tap("UploadBtn");
        game.UntilSeen(Title);
    }

    static void AssertNothingIsLeft()
    {
        Assert.Empty(UserStates.Read<CustomSongCollectionState>().customSongCollection);
        Assert.Empty(Tour.OnTheServer().ImportedSongs);
        // The whole paths are searched, so a folder with UUS in its name would count as a remnant
        // too.
        Assert.DoesNotContain("UUS", string.Join(' ', Directory.GetFiles(Device.DataFolder, "*", SearchOption.AllDirectories)));
    }
}

/// <summary>The player's music folder.</summary>
static class OwnMusic
{
    /// <summary>Puts a song of the catalogue there, as a file with tags of its own.</summary>
    public static string PutMusic(this Journey game, string file, string song, string title, string artist, string? cover = null)
    {
        byte[] picture = cover is null ? [] : File.ReadAllBytes(Path.Combine(Content.Folder, "songs", cover, "cover-512.jpg"));
        // Each text frame starts with a byte for the encoding, here 3 for UTF-8. The picture frame
        // has the encoding, the media type, 3 for a front cover, and an empty description before
        // the image. Without a cover the frame is left out altogether.
        byte[] frames =
        [
            .. Frame("TIT2", [3, .. Encoding.UTF8.GetBytes(title)]),
            .. Frame("TPE1", [3, .. Encoding.UTF8.GetBytes(artist)]),
            .. cover is null ? [] : Frame("APIC", [0, .. "image/jpeg\0\x03\0"u8, .. picture]),
        ];
        int size = frames.Length;
        // The size in the tag's header has seven bits to a byte, so that no byte has its top bit
        // set: 300 becomes 0, 0, 2, 44. It covers the frames without these ten bytes, and must
        // stay below 2^28.
        byte[] header = [.. "ID3\x03\0\0"u8, (byte)(size >> 21), (byte)(size >> 14 & 127), (byte)(size >> 7 & 127), (byte)(size & 127)];

        string path = Path.Combine(game.MusicFolder, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        // The tag goes in front of the unchanged audio.
        File.WriteAllBytes(path, [.. header, .. frames, .. File.ReadAllBytes(Path.Combine(Content.Folder, "songs", song, "high.mp3"))]);
        return path;
    }

    /// <summary>An MP3 file in which nothing sounds.</summary>
    public static byte[] Silence(int seconds)
    {
        // 32 kbit/s, 44.1 kHz, one channel: 104 bytes for 1152 samples.
        byte[] frame = [0xFF, 0xFB, 0x10, 0xC4, .. new byte[100]];
        // The division rounds down and one frame is added, so the file is never shorter than
        // asked: 29 seconds give 1110 + 1 frames, about 29.02 seconds.
        return [.. Enumerable.Repeat(frame, seconds * 44100 / 1152 + 1).SelectMany(bytes => bytes)];
    }

    /// <summary>
    /// Unlike the header of the tag, a frame gives its size in plain bytes, highest first: 300
    /// becomes 0, 0, 1, 44. The top byte is fixed at 0, so a body must be smaller than 16 MiB. Two
    /// empty flag bytes follow.
    /// </summary>
    static byte[] Frame(string name, byte[] body) =>
        [.. Encoding.ASCII.GetBytes(name), 0, (byte)(body.Length >> 16), (byte)(body.Length >> 8), (byte)body.Length, 0, 0, .. body];
}
