using Lyr;
using Lyr.Net.Transactions;
using Lyr.UI;
using Quillon.Journeys.Net;
using Quillon.Journeys.Songs;
using Quillon.Server;

namespace Quillon.Journeys.Rewards;

/// <summary>What can be had for time or for videos.</summary>
public sealed class GiftsJourney
{
    static readonly RewardRules Rules = new Economy(ContentFiles.FindFolder()).Rewards;

    static int Gems => UserStates.Read<UserProfileState>().Diamonds;

    [Fact]
    public void Gems_come_by_the_hour_by_the_day_and_for_videos() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.Until(() => game.Shows("FreeGiftButton/Waiting"));
        game.Tap("Events_grp");
        game.Tap("FreeGiftButton");
        game.Wait(1);
        game.Picture("gifts");
        int gems = Gems, gift = Rules.Gift.Gives[Goods.Gems], daily = Rules.DailyDiamonds.Gives[Goods.Gems];
        Assert.Equal($"×{daily}", game.TextOf("DailyGems/Amount"));
        game.Tap("CollectFree");
        game.Wait(0.5);
        game.Picture("gifts-flying");
        game.Until(() => Gems == gems + gift);
        game.Tap("ClaimDaily");
        game.Until(() => Gems == gems + gift + daily);

        for (int videos = 1; videos <= Rules.Gift.AdsPerDay; videos++)
        {
            game.Tap("CollectFree");
            game.Until(() => Gems == gems + (videos + 1) * gift + daily);
        }

        // The line goes during the video, and the gems come when it is back.
        Assert.StartsWith("Next gift in", game.TextOf("DailyGems/Detail"));
        game.Tap("ClaimDaily");
        game.Until(() => game.Shows("Clock"));
        game.GoOffline();
        game.Until(() => !game.Shows("Clock"));
        game.Wait(2);
        game.RestoreConnection();
        game.Until(() => Gems == gems + (Rules.Gift.AdsPerDay + 1) * gift + 2 * daily, 30);
        game.Until(() => !game.Shows("CollectFree") && !game.Shows("ClaimDaily"));
        game.Wait(1);
        game.Picture("gifts-waiting");

        // The dot goes wherever the player comes back to.
        game.PressBack();
        game.Find("FreeGiftButton");
        game.Until(() => !game.Shows("FreeGiftButton/Waiting"), 2);

        // It comes back by itself when the next gift is due.
        SongCards.EditOnTheServer(player => player.GiftsTaken.Clear());
        game.Until(() => game.Shows("FreeGiftButton/Waiting"), 62);

        // Who has taken gifts is not told where they are.
        UIScreenTutorial.AreWanted = true;
        TutorialChecker.MakeDue(TutorialMode.ClaimReward);
        Utils.EventAsync(new Lyr.GameEvents.LoadSceneEvent(nameof(SceneType.MainMenu), isLoadingSceneRequired: false));
        for (double end = Time.Real + 6; Time.Real < end; game.Step()) Assert.False(TutorialManager.IsRunning);
    }));

    [Fact]
    public void A_server_that_does_not_say_what_a_video_brings_is_asked_four_times() => Isolated.Run(() => Relay.Play((game, relay) =>
    {
        int questions = 0;
        game.SettleInMenu();
        relay.Edit = (type, answer) =>
        {
            if (type != GamePacketType.ValidateWatchAd) return;
            questions++;
            answer["status"] = (int)ResponseStatus.Failed;
        };
        game.Tap("FreeGiftButton");
        game.Tap("CollectFree");
        // The balls and songs have asked once for themselves.
        game.Until(() => questions == 1 + 4);
        game.Wait(20);
        Assert.Equal(1 + 4, questions);
    }));

    [Fact]
    public void The_page_follows_the_clock_and_what_another_machine_has_taken() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        int gems = Gems;
        SongCards.EditOnTheServer(player => player.GiftsTaken["gift"] = JourneyClock.Now.AddHours(-Rules.Gift.Hours).AddSeconds(8));
        game.Tap("FreeGiftButton");
        game.Until(() => game.TextOf("CollectFree/Content/Caption") == "Watch a video");
        Assert.StartsWith("Next gift in 0:00:0", game.TextOf("FreeGems/Timer"));
        game.Wait(1);
        game.Picture("gifts-video-or-wait");
        // The server's clock is slower than the journey.
        SongCards.EditOnTheServer(player => player.GiftsTaken.Clear());
        game.Until(() => game.TextOf("CollectFree/Content/Caption") == "Free", 12);

        SongCards.EditOnTheServer(player => player.GiftsTaken["daily"] = JourneyClock.Now);
        game.Tap("ClaimDaily");
        game.UntilSeen("Your next gift isn’t ready yet.");
        game.Tap("CloseBtn");
        game.Until(() => game.TextOf("ClaimDaily/Content/Caption") == "Watch a video");
        Assert.Equal((gems, gems), (Gems, game.BalanceOnTheServer()));
    }));

    [Fact]
    public void What_is_half_paid_comes_first_also_when_the_days_videos_are_used_up() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.Tap("FreeGiftButton");
        game.Find("Watch");
        int[] before = Shown(), after = [before[^1], .. before[..^1]];
        Scenes.FindAll<GiftItem>().Find(row => row.giftData!.ProductID == before[^1])!.adBtn.Button!.Press();
        game.Until(() => game.Shows("Clock"));
        game.Until(() => !game.Shows("Clock"));
        ComeBack();
        Assert.Equal(after, Shown());

        // Tomorrow only the server knows of it.
        var prices = game.AskLive<SongsPriceDetailsResponse>(new SongsPriceDetailsRequest { songIds = [] });
        UserStates.Change<SongsCollectionState>(state => state.OnUpdateSongPrices(prices));
        SongCards.EditOnTheServer(player => player.DayCounts["storeAds"] = 100);
        ComeBack();
        Assert.Equal(after, Shown());

        // The gems by the hour have videos of their own.
        game.UntilSeen("More tomorrow!");
        game.Picture("gifts-no-more-videos");
        Assert.All(Scenes.FindAll<GiftItem>(), gift => Assert.False(gift.adBtn.Button!.Interactable));

        void ComeBack()
        {
            game.Tap("Back");
            game.Tap("FreeGiftButton");
            game.Find("Watch");
        }

        static int[] Shown() =>
            [.. Scenes.FindAll<GiftItem>().OrderByDescending(row => row.Node.Position.Y).Select(row => row.giftData!.ProductID)];
    }));

    [Fact]
    public void The_last_video_brings_the_ball_and_a_run_with_it() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.Tap("FreeGiftButton");
        int videos = int.Parse(game.TextOf("Watch/Content/Caption"));
        for (int left = videos - 1; left > 0; left--)
        {
            game.Tap("Watch");
            game.Until(() => game.TextOf("Watch/Content/Caption") == $"{left}");
        }
        game.Tap("Watch");
        game.ReachScene(SceneType.Game);
        Assert.Equal("AD", UserStates.Read<SelectedBallState>().selectedProduct!.priceMap!.Keys.Single());
    }));
}
