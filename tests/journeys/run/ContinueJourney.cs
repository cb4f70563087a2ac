/*
 * Tests what happens between a missed tile and the end of the run, while the offer to go on
 * stands. PlayAndMiss brings a run to that point, and the tests then pay, wait, close the offer or
 * fail to pay. LeaveGems sets the purse beforehand, on the server and in the game alike. Several
 * tests hold back or break the server's answers through OnTheLine, to see that gems are taken once
 * and the run goes on regardless.
 */
using PluginManager.Ads;
using Quillon.Journeys.Net;
using Quillon.Journeys.Touring;
using static Quillon.Journeys.Playing;

namespace Quillon.Journeys;

public class ContinueJourney
{
    const string Offer = "TileMissOutPanel";

    /// <summary>From the miss until the offer stands: one sees the ball fall first.</summary>
    const double RisingSeconds = 0.8;

    /// <summary>
    /// What the game believes, which in some tests differs on purpose from what the server has.
    /// </summary>
    static int Gems => UserStates.Read<UserProfileState>().Diamonds;

    [Fact]
    public void Each_continue_costs_more_until_the_gems_run_out() => Isolated.Run(() => Journey.Play(game =>
    {
        // Enough for three continues: 50 - 5 - 10 - 20 leaves 15, too little for the fourth.
        LeaveGems(game, 50);
        var player = game.StartSong("101");
        int gems = Gems;
        foreach (int price in (int[])[5, 10, 20])
        {
            double missedAt = PlayAndMiss(game, player);
            Assert.Equal(($"{price} GEMS", $"{gems}"), (game.TextOf("Gems_btn"), game.TextOf($"{Offer}/Balance")));
            Assert.False(PauseJourney.Music.IsPlaying);
            if (price == 5)
            {
                game.Wait(0.5);
                game.Picture("continue");
                PauseJourney.AssertFitsInEveryLanguage(game, Offer);
            }

            // An impatient second tap must not pay twice.
            var button = game.Find("Gems_btn").ScreenBox().Center;
            // The second tap goes to the point noted before the first, because the button itself
            // may be gone by then.
            game.Tap("Gems_btn");
            game.Tap(button);
            game.Until(() => !game.Shows(Offer));
            game.GoOn(player);
            Assert.Equal(gems -= price, Gems);
            // The run resumes from a little before the miss, which gives the player time to find
            // the road again.
            Assert.InRange(missedAt - Clock.timer, 0.5, 2);
        }
        Assert.Equal(gems, game.Ask<UserDetails>(new UserProfileRequest()).userBalance!["DIAMONDS"]);

        PlayAndMiss(game, player);
        game.Tap("Gems_btn");
        // Longer than an offer lasts when left alone, so a run still suspended afterwards shows
        // that the message holds the countdown.
        game.Wait(8);
        game.Picture("continue-not-enough");
        Assert.True(game.Sees("Not enough gems"));
        game.PressBack();
        game.Wait(3);
        Assert.Equal((GameModes.Suspended, gems, false), (Run.gameMode, Gems, game.Sees("Not enough gems")));
        game.Until(() => Run.gameMode == GameModes.Completed, 2.3);
    }));

    [Fact]
    public void One_sees_what_was_missed_and_the_ball_fall_before_the_offer_covers_it() => Isolated.Run(() => Journey.Play(game =>
    {
        // The first row has its tile in the middle and the second at the side. Nobody steers, so
        // the ball misses the second.
        game.StartTrack((10, 0, 1, 0), (12, 1, 0, 0));
        game.Until(() => Ball.isHopFailed);
        game.Step(3);
        var missed = Assert.Single(Ball.Row);
        Assert.Equal(1, ((TileSlab)missed.tileMesh!).Alarm);

        game.Until(() => Run.gameMode == GameModes.Suspended);
        // The camera's place at the moment of the miss is kept, to show below that it still rolls
        // on for a while.
        var (offer, camera) = (game.Find(Offer).Get<CanvasGroup>()!, Camera.Main!.Node.Position);
        game.Wait(0.25);
        Assert.InRange(OnScreen(Ball.player).Y, 0, 700);
        // A quarter of a second in, the offer is still invisible and the alarm is over. Half a
        // second later the offer is fully there.
        Assert.Equal((0f, 0f), (offer.Alpha, ((TileSlab)missed.tileMesh!).Alarm));
        Assert.True(Camera.Main!.Node.Position.Z > camera.Z + 0.1f, "The road stopped dead.");
        game.Wait(0.5);
        Assert.Equal(1, offer.Alpha);
    }));

    [Theory]
    [InlineData("waiting", 6.1)]
    [InlineData("Reducetimer", 1.9)]
    [InlineData("CloseBtn", 0.9)]
    [InlineData("the back key", 0.8)]
    public void The_offer_ends_the_run_once(string by, double seconds) => Isolated.Run(() => Journey.Play(game =>
    {
        var player = game.StartSong("101");
        PlayAndMiss(game, player);
        int ends = 0, gems = Gems;
        Run.GameQuitAction += () => ends++;
        // PlayAndMiss returns RisingSeconds after the miss, so that much is taken off. The
        // expected seconds therefore include the fall: the back key ends the run at once, and 0.8
        // of it is the fall alone.
        double missedAt = Time.Now - RisingSeconds;

        if (by == "the back key") game.PressBack();
        if (by == "CloseBtn") game.Tap($"{Offer}/CloseBtn");
        // Each tap shortens the countdown. The condition also names the case, so the loop is
        // skipped for the others.
        for (int taps = 0; by == "Reducetimer" && taps < 4; taps++)
        {
            game.Tap(by);
            game.Wait(0.15);
        }
        game.Until(() => ends > 0);
        Assert.Equal(seconds, Time.Now - missedAt, 0.2);
        // Outlasts the countdown, which must not end the run a second time after a tap already
        // has.
        game.Wait(6);
        Assert.Equal(1, ends);
        Assert.True(Gems >= gems);
    }));

    [Theory]
    [InlineData("a refused payment", "Not enough gems")]
    [InlineData("no ad", "There’s no video")]
    public void A_failed_way_on_is_told_and_ends_it(string failure, string message) => Isolated.Run(() => Journey.Play(game =>
    {
        // Spent on another device: the server knows, this one does not.
        LeaveGems(game, 2);
        // Only the game's count is raised, so it offers to pay with 50 while the server has 2 and
        // refuses.
        UserStates.Change<UserProfileState>(profile => profile.Diamonds = 50);
        PlayAndMiss(game, game.StartSong("101"));

        (Constants.ShowLocalAds, AdManager.Instance.StopShowingAds) = (false, true);
        if (failure == "no ad") game.Tap("WatchBtnnew");
        else game.Tap("Gems_btn");
        game.UntilSeen(message);
        game.Wait(6);
        // Six seconds would have used up the offer, but the run waits until the message is closed.
        Assert.Equal((GameModes.Suspended, 50), (Run.gameMode, Gems));
        game.Tap("Pop_Up_2(Clone)/CloseBtn");
        game.Until(() => Run.gameMode == GameModes.Completed, 1);
    }));

    [Theory]
    [InlineData("answers late")]
    [InlineData("is cut off from the game")]
    public void Gems_that_were_paid_buy_the_run_even_when_the_server(string fault) => Isolated.Run(() => Journey.Play(game =>
    {
        var player = game.StartSong("101");
        int gems = Gems;
        PlayAndMiss(game, player);
        var gate = new TaskCompletionSource();
        game.OnTheLine = async (request, send) =>
        {
            // Decided before sending, and only while the gate is shut. Later payments pass without
            // delay.
            bool isPayment = !gate.Task.IsCompleted && request.Is(GamePacketType.DeductDiamonds);
            // The server books the payment first. What is held back or lost below is its answer
            // alone.
            await send();
            if (!isPayment) return;
            await gate.Task;
            if (fault != "answers late") throw new HttpRequestException("Lost on its way back.");
        };
        game.Tap("Gems_btn");
        // The gate is still shut here, so the offer has to go without the server's answer.
        game.Until(() => !game.Shows(Offer), 6);
        game.GoOn(player);
        gate.SetResult();
        game.PlayUntil(player, () => Clock.timer > 6);
        Assert.Equal((gems - 5, GameModes.Playing), (Gems, Run.gameMode));

        game.Quit(player);
        // Gems found on the way come on top of the purse, so the last comparison needs them.
        int found = game.ReadResults().Gems;
        game.LeaveBy("nextBtn");
        game.SettleInMenu();
        game.UntilReplayed();
        game.UntilTheBalancesAreTheServers();
        Assert.Equal(gems - 5 + found, Gems);
    }));

    [Fact]
    public void Gems_that_were_paid_do_not_come_back_with_an_older_answer() => Isolated.Run(() => Journey.Play(game =>
    {
        var player = game.StartSong("101");
        int gems = Gems;
        // This answer is asked for before the payment and so carries the old balance. It arrives
        // after the payment, when the gate opens.
        var gate = game.HoldAnswers(request => request.Is(GamePacketType.UserProfile));
        bool isThere = false;
        UserProfileState.Fetch(_ => isThere = true);
        PlayAndMiss(game, player);
        // Takes the hook off for new requests, so the payment is answered while the old request
        // still waits.
        game.OnTheLine = null;
        game.Tap("Gems_btn");
        game.GoOn(player);
        gate.SetResult();
        game.PlayUntil(player, () => isThere);
        game.PlayUntil(player, () => Gems == gems - 5, 5);
    }));

    [Fact]
    public void A_forgiving_track_and_the_tutorial_go_on_for_nothing() => Isolated.Run(() => Journey.Play(game =>
    {
        var player = game.StartSong("101");
        int gems = Gems;
        game.PlayUntil(player, () => Clock.timer > 4);
        // Sets the mode anew at each look, and the comparison merely turns the assignment into a
        // condition. Nobody steers during this wait, so the ball misses.
        game.Until(() => (Clock.trackMode = TrackMode.Forgive) > 0 && Run.gameMode == GameModes.Suspended);
        game.Wait(1);
        game.Picture("continue-free");
        Assert.Equal(("Continue", false), (game.TextOf("Gems_btn"), game.Shows($"{Offer}/Balance")));
        player.Release();
        game.Tap("Gems_btn");
        game.GoOn(player);

        // In the tutorial a miss rewinds the song without an offer. The flag is set back before
        // the next miss, which has to bring one.
        Constants.IsTutorialCompleted = false;
        game.Miss(player);
        game.Step(2);
        Assert.Equal((MusicState.REWIND, false), (Clock.CurrentState, game.Shows(Offer)));
        Constants.IsTutorialCompleted = true;
        game.GoOn(player);

        PlayAndMiss(game, player);
        // Still the first price, so the free ways on have not raised it.
        Assert.Equal(("5 GEMS", gems), (game.TextOf("Gems_btn"), Gems));
    }));

    /// <summary>
    /// Takes the surplus off on the server, then sets the game's count to match: from 120 down to
    /// 50 it deducts 70. The player needs at least that many to begin with.
    /// </summary>
    static void LeaveGems(Journey game, int count)
    {
        game.ReachMenu();
        game.Ask<DeductDiamondsResponse>(new DeductDiamondsRequest(Gems - count));
        UserStates.Change<UserProfileState>(profile => profile.Diamonds = count);
    }

    /// <summary>Plays a few seconds, lets the ball fall and waits until the offer stands; returns the time of the miss.</summary>
    static double PlayAndMiss(Journey game, TestPlayer player)
    {
        // The clock is below zero before the song begins, so a fresh run plays to 4, and one
        // resumed at 10 plays to 14.
        double until = Math.Max(0, Clock.timer) + 4;
        game.PlayUntil(player, () => Clock.timer > until);
        game.Miss(player);
        game.Wait(RisingSeconds);
        return Clock.timer;
    }
}
