/*
 * Lets waits run out by moving the server's clock, not by waiting. One game gets a RunningClock
 * for its server, and each time that clock is moved, Wake must follow so that the game takes over
 * the new time before anything is checked. A case has to open and the free gift has to return,
 * with the gems compared against the server's own balance.
 */
using Quillon.Journeys.Net;
using Quillon.Server;
using Quillon.Server.Tests;

namespace Quillon.Journeys.Rewards;

/// <summary>Waits that pass while nobody plays, on a machine whose own clock is years off.</summary>
public sealed class AwayJourney
{
    [Fact]
    public void What_was_waited_for_is_there_after_midnight_and_after_a_month() => Isolated.Run(() =>
    {
        // Ten minutes before midnight, so that the hours added for the case lead into the next
        // day.
        var clock = new RunningClock { Now = new(2031, 3, 1, 23, 50, 0, TimeSpan.Zero) };
        var rules = new Economy(ContentFiles.FindFolder()).Rewards with { Cases = PatientCases.Rules };
        Journey.Play(game =>
        {
            game.SettleInMenu();
            game.WinCoins(rules.Cases[0].Coins + rules.Cases[1].Coins);
            game.Until(() => game.TextOf("Case2/Text").StartsWith("01:59"));
            TakeGift();

            clock.Now = clock.Now.AddHours(rules.Cases[1].Hours);
            Wake();
            game.Until(() => game.TextOf("Case2/Text") == "Open", 30);
            game.Tap("Play");
            game.Tap("OpenCase");
            game.Find("ProductRewardPopup(Clone)");
            game.Wait(1);
            game.PressBack();
            game.Until(() => !game.Shows("ProductRewardPopup(Clone)"));

            // March has 31 days, so this lands on the same day of April.
            clock.Now = clock.Now.AddDays(31);
            Wake();
            TakeGift();

            void TakeGift()
            {
                game.Tap("FreeGiftButton");
                game.Until(() => game.Sees("Free") && game.TextOf("CollectFree/Content/Caption") == "Free");
                // Read before the tap, since the check below is on what the gift adds. The caption
                // changes from Free once the gift is taken.
                long gems = game.BalanceOnTheServer();
                game.Tap("CollectFree");
                game.Until(() => game.TextOf("CollectFree/Content/Caption") == "Watch a video");
                Assert.Equal(gems + rules.Gift.Gives[Goods.Gems], game.BalanceOnTheServer());
                game.Tap("Back");
                game.Find("Play");
            }

            // Tells the game that it has regained focus, then waits until its time has caught up.
            // A minute of slack is left because the clock runs on meanwhile.
            void Wake()
            {
                NetworkUtils.Instance.OnApplicationFocus(hasFocus: true);
                game.Until(() => NetworkUtils.Getglobaltime.ToUniversalTime() > clock.Now.UtcDateTime.AddMinutes(-1));
            }
        }, new() { Server = server => PatientCases.Set(server) with { Clock = clock } });
    });

    /// <summary>Begins anywhere, and then runs as clocks do.</summary>
    sealed class RunningClock : TimeProvider
    {
        /// <summary>
        /// The distance from the machine's clock. Only this is stored, so time goes on from
        /// whatever Now was set to.
        /// </summary>
        TimeSpan ahead;

        public DateTimeOffset Now { get => DateTimeOffset.UtcNow + ahead; set => ahead = value - DateTimeOffset.UtcNow; }

        public override DateTimeOffset GetUtcNow() => Now;
    }
}
