/*
 * Checks that a watched video pays what it promised, a second go in a run or a pinch of gems, and
 * pays it once. The harder cases kill the game or cut its connection around the purchase, then let
 * it recover and compare its own gems with those on the server. For a kill, two processes share
 * one folder: the first prints the cue at the chosen moment and stands still, and the second picks
 * up what it left.
 */
using Lyr;
using Quillon.Journeys.Net;
using Quillon.Server;
using static Quillon.Journeys.Playing;

namespace Quillon.Journeys.Advertising;

public class PaidByVideoJourney
{
    const string Cue = "Cut the power now.";

    /// <summary>A pinch of gems, for one video.</summary>
    const int Product = 3001, Pinch = 3;

    static int Gems => UserStates.Read<UserProfileState>().Diamonds;

    [Fact]
    public void A_video_lets_the_run_go_on_where_it_stood() => Isolated.Run(() => Journey.Play(game =>
    {
        var player = game.StartSong("101");
        game.PlayUntil(player, () => Clock.timer > 4);
        game.Miss(player);
        game.Wait(0.3);
        var (missedAt, score, gems) = (Clock.timer, Score, Gems);

        game.Tap("WatchBtnnew");
        game.Until(() => game.Shows("Clock"));
        game.Wait(1);
        // The back key must neither close the ad nor wake the run beneath it.
        game.PressBack();
        Assert.Equal((true, 0f, GameModes.Suspended), (game.Shows("Clock"), Time.Scale, Run.gameMode));
        game.Tap("Skip");
        game.GoOn(player);
        Assert.Equal((score, gems, 1f), (Score, Gems, Time.Scale));
        // The run resumes a little before the miss, between 0.5 and 2 on the song's timer, so the
        // player can find the way in again.
        Assert.InRange(missedAt - Clock.timer, 0.5, 2);
        game.PlayUntil(player, () => Clock.timer > missedAt + 2);
    }));

    /// <summary>
    /// If the game dies during the video, nothing is owed. If it dies before the purchase is sent,
    /// the next life has to send it; if before the answer, the server has already paid, and sending
    /// it again must not pay twice.
    /// </summary>
    [Theory]
    [InlineData("while it plays", false)]
    [InlineData("before the purchase is sent", true)]
    [InlineData("before the purchase is answered", true)]
    public void A_game_that_dies_round_a_video_pays_out_once_or_not_at_all(string when, bool bought)
    {
        using var folder = new TempFolder();
        using (var firstLife = Isolated.Start(() => Journey.Play(game =>
        {
            game.SettleInMenu();
            game.OnTheLine = async (request, send) =>
            {
                bool isPurchase = request.Is(GamePacketType.PurchaseStoreProduct);
                // Of the purchases, only the one whose answer is to be lost reaches the server;
                // the other is held back. All other requests pass as usual.
                if (!isPurchase || when == "before the purchase is answered") await send();
                if (!isPurchase) return;
                Console.WriteLine(Cue);
                // This wait has no end, so the game gets no answer before it is killed.
                await Task.Delay(Timeout.Infinite);
            };
            Buy();
            game.Until(() => game.Shows("Clock"));
            game.Wait(2);
            if (when == "while it plays")
            {
                Console.WriteLine(Cue);
                Thread.Sleep(Timeout.Infinite);
            }
            game.Until(() => false, what: "the power cut");
        }, new() { Folder = folder.Path })))
        {
            // Killing only after the cue makes the death fall at the chosen moment.
            firstLife.WaitFor(Cue);
            firstLife.Kill();
        }

        Isolated.Run(() => Journey.Play(game =>
        {
            game.SettleInMenu();
            game.UntilReplayed();
            // Less a pinch that was paid, the balance must be the welcome gift. A second payment
            // would leave it 3 too high.
            int start = GemsOnTheServer(game) - (bought ? Pinch : 0);
            Assert.Equal(new Economy(ContentFiles.FindFolder()).Players.Welcome["DIAMONDS"], start);

            // A second video buys a second pinch, and no more.
            Buy();
            game.Until(() => Gems == start + (bought ? 2 : 1) * Pinch, 30);
            game.Wait(2);
            Assert.Equal(start + (bought ? 2 : 1) * Pinch, GemsOnTheServer(game));
        }, new() { Folder = folder.Path }));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_line_that_goes_during_the_last_video_costs_no_other_one(bool isNoticed) => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        int start = GemsOnTheServer(game);
        var pinch = new ProductInfo { productId = Product, priceMap = new() { ["AD"] = 1 } };
        Buy(pinch);
        // Waits for background work as well, so that nothing else is under way when the line goes.
        game.Until(() => game.Shows("Clock") && !Background.IsBusy);
        if (isNoticed) game.GoOffline();
        else game.CutConnection();
        game.Until(() => !game.Shows("Clock"));
        game.Wait(3);
        Assert.Equal(start, Gems);

        game.RestoreConnection();
        game.UntilReplayed();
        // If the game noticed the loss, the player has to ask again, but the video counts and the
        // price is 0. If not, the purchase goes through by itself once the line is back.
        if (isNoticed)
        {
            Assert.Equal(0, Sale.PriceOf(pinch, CurrencyType.AD));
            Buy(pinch);
        }
        game.Until(() => Gems == start + Pinch, 10);
        // No ad on screen together with the paid pinch shows that no second video was asked for.
        Assert.Equal((false, start + Pinch), (game.Shows("Clock"), GemsOnTheServer(game)));

        // The next pinch costs a video again.
        Buy(pinch);
        game.Until(() => game.Shows("Clock"));
    }));

    /// <summary>
    /// Takes the balance from the server's answer, not from the state that the game keeps, so the
    /// two can be compared.
    /// </summary>
    static int GemsOnTheServer(Journey game) => (int)game.AskLive<UserDetails>(new UserProfileRequest()).userBalance!["DIAMONDS"];

    static void Buy(ProductInfo? pinch = null) => new Sale(Scenes.Find<MainMenuUIScreen>()!,
        pinch ?? new() { productId = Product, priceMap = new() { ["AD"] = 1 } }, CurrencyType.AD)
    {
        VideosAreFor = AdType.GEM,
    }.Start();
}
