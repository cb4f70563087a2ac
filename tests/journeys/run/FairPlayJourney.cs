/*
 * Checks that taps and lifted fingers change nothing in the score, and that the server's profile
 * counts finished songs, falls and streaks rightly. The first test plays one track three times,
 * still, lifting and clicking, by handing its local Play a different action for each frame, and
 * compares the results. The second plays two endless runs in turn, and its last check needs what
 * both left on the server.
 */
using Quillon.Journeys.Net;
using Quillon.Journeys.Touring;
using static Quillon.Journeys.OwnTracks;
using static Quillon.Journeys.Playing;

namespace Quillon.Journeys;

/// <summary>Only what the ball does counts, and all of it.</summary>
public class FairPlayJourney
{
    [Fact]
    public void Clicking_wildly_and_lifting_the_finger_score_what_playing_scores() => Isolated.Run(() => Journey.Play(game =>
    {
        // Plain tiles, pairs, long and wide tiles and decoys, all of them to be played without steering.
        (float Left, float Middle, float Right)[] kinds = [(0, 1, 0), (1, 1, 0), (0, 2, 0), (0, -1, 0), (0, 1, -2)];
        // Twenty rows on beats 2 to 40. The kinds take turns by row % 5, so row 1 is a pair and
        // row 5 a plain tile.
        string track = Document(Enumerable.Range(1, 20).Select(row => (Beat: 2f * row, Kind: kinds[row % 5]))
            .Select(row => (row.Beat, row.Kind.Left, row.Kind.Middle, row.Kind.Right)));
        var still = Play(player => game.Step());

        bool hasLanded = false;
        InputHandler.TappedTileDetail += (_, _, _) => hasLanded = true;
        var lifting = Play(player =>
        {
            game.Step();
            // The finger is lifted for one step right after a landing. The flag is cleared so that
            // this happens once for each.
            if (!hasLanded) return;
            player.Release();
            game.Step();
            player.Press();
            hasLanded = false;
        });

        int clicks = 0;
        var clicking = Play(player =>
        {
            player.Release();
            var tiles = Track.GetAllActiveTiles();
            // Three clicks in four aim at a tile, if there is one. The rest go to a point that
            // wanders between 200 and 899: at 10 clicks, 970 % 700 gives 270, hence 470.
            bool aims = clicks++ % 4 != 0 && tiles.Count > 0;
            game.Tap(aims ? OnScreen(tiles[clicks % tiles.Count].Node) : new Vector2(200 + clicks * 97 % 700, 300));
            game.Step(3);
        });

        // Makes sure that there was real clicking to compare.
        Assert.True(clicks > 100);
        Assert.Equal((20, 20, 20), (still.perfectCount, still.perfectPlusTilesInfo.Split(',').Length, still.longestStreak));
        foreach (var other in (CurrentGameScoreData[])[lifting, clicking])
            Assert.Equal((still.currentScore, still.perfectCount, still.greatCount, still.longestStreak),
                (other.currentScore, other.perfectCount, other.greatCount, other.longestStreak));

        CurrentGameScoreData Play(Action<TestPlayer> frame)
        {
            var player = game.StartWithDocument(track);
            while (!Clock.isGameCompleted) frame(player);
            var result = Run.inputHandler.GetCurrentGameScoreData();
            player.Release();
            // Leaves the results, so that the next Play can start from a clean screen.
            game.LeaveBy("nextBtn");
            return result;
        }
    }));

    [Fact]
    public void A_run_with_a_whole_round_is_a_finished_song_and_the_profile_knows_its_falls_and_streak() =>
        Isolated.Run(() => Journey.Play(game =>
        {
            // Fourteen rows with the tile in the middle, but for the fourth, which lies to the
            // left and makes the player steer.
            string track = Document(Enumerable.Range(1, 14).Select(row => (2f * row, row == 4 ? 1f : 0, row == 4 ? 0f : 1, 0f)));
            var player = game.StartWithDocument(track, endless: true);
            game.Miss(player);
            game.Tap("Gems_btn");
            game.GoOn(player);
            // Stops within the first round, so the run counts as no finished song.
            game.PlayUntil(player, () => Clock is { roundNo: 1, timer: > 8 });
            game.Quit(player);
            game.ReadResults();
            Assert.Equal(0, game.ProgressOnTheServer().completelyPlayedCount);

            game.LeaveBy("nextBtn");
            player = game.StartWithDocument(track, endless: true);
            // Round 3 has not begun, so two whole rounds lie behind.
            game.PlayUntil(player, () => Clock is { roundNo: 3, timer: < 0 });
            game.Quit(player);
            game.ReadResults();
            Assert.Equal(1, game.ProgressOnTheServer().completelyPlayedCount);
            var profile = game.AskLive<UserDetails>(new UserProfileRequest());
            // The one fall comes from the first run, and the streak of 28 from the second: two
            // rounds of 14 rows without a break.
            Assert.Equal((1, 28), (profile.missedTiles, profile.longestStreak));
        }));
}
