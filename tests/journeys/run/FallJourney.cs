/*
 * Tests what happens when the ball falls: the song rewinds and waits for a touch, and a long tile
 * that was already scored comes back without scoring twice. Both journeys lay their own track at
 * two beats a second, so beat 10 comes at 5 s on the clock. The first never steers after the
 * start, the second steers off the tile on purpose. The helpers of Playing drive the frames, and
 * their order matters, since a continue can only be bought once the run is suspended.
 */
using Quillon.Journeys.Net;
using static Quillon.Journeys.Playing;

namespace Quillon.Journeys;

public class FallJourney
{
    /// <summary>The ball falls at beat 9, where the long tile of beat 5 still lies on the road behind it.</summary>
    [Fact]
    public void Who_holds_through_a_fall_is_told_the_lane_and_has_to_steer_there() => Isolated.Run(() => Journey.Play(game =>
    {
        // Has to come before the tutorial flag is cleared, because AskForSong inside it sets that
        // flag to true.
        game.AskForTrack(OwnTracks.Document((4, 0, 1, 0), (5, 0, 3, 0), (9, 0, 0, 1), (20, 0, 1, 0), (30, 0, 1, 0)));
        (Constants.IsTutorialCompleted, Constants.IsLongTileThumbCompleted) = (false, true);
        game.StartRun();
        game.Until(() => Ball.isHopFailed, 10);
        // Waits for the rewind to begin before waiting for its end; the second wait alone would be
        // met before the rewind started.
        game.Until(() => Clock.CurrentState == MusicState.REWIND, 2);
        game.Until(() => Clock.CurrentState != MusicState.REWIND, 2);
        game.Wait(0.3);
        game.Picture("missed-lane");
        Assert.Equal((MusicState.PAUSE_ALLOW_INPUT, true), (Clock.CurrentState, game.Sees("Land in this lane")));
    }));

    [Theory]
    [InlineData(5.2)]
    [InlineData(6.5)] // More than a rewind after its beginning.
    public void A_long_tile_lies_there_again_after_a_fall_but_scores_once(double leftAt) => Isolated.Run(() => Journey.Play(game =>
    {
        var player = game.StartTrack((8, 0, 1, 0), (10, 0, 8, 0), (19, 0, 1, 0));
        // The long tile begins at 5 s, so the ball leaves it 0.2 s or 1.5 s after its beginning.
        game.PlayUntil(player, () => Clock.timer > leftAt);
        player.Aim = -0.31f;
        // Steers by hand because PlayUntil throws as soon as a run is suspended, and here the fall
        // is wanted.
        game.Until(() =>
        {
            player.Steer();
            return Ball.isHopFailed;
        }, 3);
        player.Aim = 0;
        game.Miss(player);
        float score = Score;
        game.Wait(1.5);
        game.Tap("Gems_btn");
        game.GoOn(player);
        Assert.Contains(Track.GetAllActiveTiles(), tile => tile.beatNo == 10);

        game.PlayUntil(player, () => Ball.currentView is LongBeatView);
        // Stops while the ball is on its way to beat 19, before that landing can add to the score.
        game.PlayUntil(player, () => Ball.targetBeatNo == 19);
        Assert.Equal(score, Score);
    }));
}
