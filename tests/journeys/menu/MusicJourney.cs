/*
 * Listens to the music between runs and checks that it neither breaks off nor starts over where it
 * should go on. One test measures silence in the sound that is really put out, while the others
 * watch which clip the music source plays and at what position. Many of them check inside a loop
 * over frames, so a gap is caught even if the right song plays in the end. The last test listens
 * for button events instead and needs no music.
 */
using Lyr;
using Lyr.GameEvents;
using Quillon.AppEvents;
using Quillon.Journeys.Net;
using Quillon.Journeys.Songs;

namespace Quillon.Journeys.Touring;

/// <summary>What a player hears between two runs: one thing that leads into the next.</summary>
public sealed class MusicJourney
{
    /// <summary>No pause in the songs themselves is as long.</summary>
    const double LongestSilence = 0.3;

    [Fact]
    public void Music_leads_from_the_logo_to_the_run_and_from_the_results_to_the_next() => Isolated.Run(() => Journey.Play(game =>
    {
        // Each frame waits for all decoding, or a busy machine would be heard.
        Headless.Patience = 30_000;
        // Both are in seconds and are written by the handler below. Setting longest back to 0
        // starts a new stretch to be judged, while silence runs on.
        double silence = 0, longest = 0;
        var speaker = new SteppedOutput();
        speaker.Played += frames =>
        {
            bool isSilent = true;
            // One frame of 0.001 or more makes the whole block count as sound. Otherwise its
            // length is added: 480 frames at a rate of 48000 are 0.01 seconds.
            foreach (var frame in frames) isSilent &= MathF.Abs(frame.X) < 0.001f;
            silence = isSilent ? silence + (double)frames.Length / speaker.Rate : 0;
            longest = Math.Max(longest, silence);
        };
        game.Wait(0.5);
        Audio.Use(speaker);

        game.SettleInMenu();
        game.Drag("Carousel", new Vector2(-200, 0));
        game.Wait(2);
        Assert.InRange(longest, 0, LongestSilence);

        // A song that starts over fades over its own start, which lies behind a silence.
        longest = 0;
        game.Music.Position = game.Music.Clip!.Length - 2;
        game.Wait(3);
        // Two seconds before the end plus three of waiting would put a plain loop at 1. Being
        // further on shows that the new start came early or skipped its opening.
        Assert.InRange(game.Music.Position, 1.5, 2.3);
        Assert.InRange(longest, 0, 0.03);

        game.LeaveBy("Play");
        game.ReachScene(SceneType.Game);
        game.Wait(2);
        Assert.InRange(longest, 0, LongestSilence);

        var player = game.StartRun();
        Assert.False(game.Music.IsPlaying);
        game.Quit(player);
        game.Until(() => game.Music.IsPlaying);
        game.Wait(0.5);
        // The silence of the run and of the change to the results is not to be judged, so
        // measuring starts again once the music is back.
        longest = 0;
        string? former = game.Music.Clip!.Name;
        game.LeaveBy("NextSongBtn");

        // Whoever waits to begin hears what he is going to play.
        game.ReachStartTiles();
        Assert.True(game.Music.IsPlaying);
        // The menu's music already plays the clip that the run is going to use.
        Assert.Equal(GameManager.Instance!.audioController.GetAudioClip()!.Name, game.Music.Clip!.Name);
        Assert.NotEqual(former, game.Music.Clip!.Name);
        Assert.InRange(longest, 0, LongestSilence);
    }));

    [Fact]
    public void A_known_player_too_hears_the_start_up_music_until_the_lobbys_song()
    {
        using var folder = new TempFolder();
        string path = folder.Path;
        Isolated.Run(() => Journey.Play(game => game.SettleInMenu(), new() { Folder = path }));
        Isolated.Run(() => Journey.Play(game =>
        {
            List<string?> heard = [];
            Engine.At(Phase.EndOfFrame, () =>
                Utils.EventAsync(new GetMusicSourceEvent(music =>
                {
                    // A name is noted only when it differs from the last one, so the list holds
                    // changes and not frames.
                    if (music.IsPlaying && heard.LastOrDefault() != music.Clip?.Name) heard.Add(music.Clip?.Name);
                })));
            game.SettleInMenu();
            game.Wait(2);
            // Two entries mean one piece during start-up and then the lobby's song, with nothing
            // between and no return.
            Assert.Equal((2, "101"), (heard.Count, heard[^1]));
        }, new() { Folder = path }));
    }

    [Fact]
    public void Songs_that_the_player_swipes_past_are_not_heard_and_the_last_one_plays_on_until_another_does() =>
        Isolated.Run(() => Journey.Play(game =>
        {
            game.SettleInMenu();
            game.Until(() => game.Music is { IsPlaying: true, Clip.Name: "101" });
            void Swipe(float seconds, int times)
            {
                for (int i = 0; i < times; i++)
                {
                    game.Drag("Carousel", new Vector2(-200, 0));
                    // Steps frame by frame instead of waiting, so that silence in any single frame
                    // fails.
                    for (double end = Time.Now + seconds; Time.Now < end; game.Step()) Assert.True(game.Music.IsPlaying);
                }
            }

            // With 0.35 seconds between swipes no new song gets its turn, so 101 is still playing
            // three cards later. The 1.5 seconds used further down are long enough.
            Swipe(0.35f, times: 3);
            Assert.Equal("101", game.Music.Clip!.Name);

            // More songs than are kept in memory.
            Swipe(1.5f, times: 6);
            Assert.Equal(MainMenuUIScreen.instance!.songDetail!.songId, game.Music.Clip!.Name);
        }));

    [Fact]
    public void After_a_preview_the_lobbys_song_comes_back() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.Until(() => game.Music is { IsPlaying: true, Clip.Name: "101" });
        game.Drag(new Vector2(540, 300), new Vector2(540, 900), 30);
        // A preview ends by a second tap on the same cover or by leaving for the store. The store
        // comes last because the rows are needed until then.
        Action[] endings = [() => game.Tap("Row102/Art"), () => game.Tap("Store_grp")];
        foreach (var end in endings)
        {
            game.Tap("Row102/Art");
            game.Until(() => game.Music is { IsPlaying: true, Clip.Name: "102" });
            game.Wait(1);
            end();
            game.Until(() => game.Music is { IsPlaying: true, Clip.Name: "101" }, 5);
        }
    }));

    [Fact]
    public void A_preview_plays_until_the_next_is_there_and_a_song_that_plays_goes_on() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.Until(() => game.Music is { IsPlaying: true, Clip.Name: "101" });
        game.Drag(new Vector2(540, 300), new Vector2(540, 900), 30);
        // 101 stands at the end because the taps below need it to be playing.
        foreach (string song in (string[])["102", "103", "101"])
        {
            game.Tap($"Row{song}/Art");
            game.Until(() =>
            {
                // Checked on each poll, so the old preview may not stop before the new one is
                // ready.
                Assert.True(game.Music.IsPlaying);
                return game.Music.Clip!.Name == song;
            });
            game.Wait(1);
        }

        double heard = game.Music.Position;
        game.Tap("Row101/Art");
        game.Wait(0.5);
        game.Tap("Row101/Art");
        game.Wait(0.5);
        // One second of waiting has passed since the position was noted. A song that had started
        // over or stood still would lie below the range.
        Assert.InRange(game.Music.Position, heard + 1, heard + 3);
    }));

    [Fact]
    public void A_press_is_told_of_once() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        List<string> clicks = [];
        // Added only after the menu has settled, so the list holds the three taps and nothing from
        // start-up. An event sent twice would make it longer.
        Utils.EM.AddListener<UIEvent>(click => clicks.Add(click.buttonName));
        game.Tap("Goals");
        game.Tap("GoalsSheet/DailyMission");
        game.Tap("D1");
        game.Wait(1);
        Assert.Equal(["Goals", "DailyMission", "D1"], clicks);
    }));
}
