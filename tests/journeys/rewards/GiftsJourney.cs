/*
 * Checks the page of gifts that are had by waiting or by watching videos, along with the lobby's
 * dot that announces them. Expected amounts come from the same economy rules the server content
 * holds, so they follow the content. The tests bring a gift nearer or use up a limit by editing
 * the player on the server, and then watch whether the open page or the lobby follows. Others
 * disturb the connection or the answers to see that a gift is paid once or refused properly.
 */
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
        // All sums below start from this gem count, taken before anything is collected.
        int gems = Gems, gift = Rules.Gift.Gives[Goods.Gems], daily = Rules.DailyDiamonds.Gives[Goods.Gems];
        Assert.Equal($"×{daily}", game.TextOf("DailyGems/Amount"));
        game.Tap("CollectFree");
        game.Wait(0.5);
        game.Picture("gifts-flying");
        game.Until(() => Gems == gems + gift);
        game.Tap("ClaimDaily");
        game.Until(() => Gems == gems + gift + daily);

        // The first gift was free, and each further one on the same page takes a video. After the
        // first video the sum is therefore two gifts and one daily, and after the last it is
        // AdsPerDay + 1 gifts.
        for (int videos = 1; videos <= Rules.Gift.AdsPerDay; videos++)
        {
            game.Tap("CollectFree");
            game.Until(() => Gems == gems + (videos + 1) * gift + daily);
        }

        // The line goes during the video, and the gems come when it is back.
        Assert.StartsWith("Next gift in", game.TextOf("DailyGems/Detail"));
        game.Tap("ClaimDaily");
        // The clock shows that the video is running. Going offline earlier would test a video that
        // never began.
        game.Until(() => game.Shows("Clock"));
        game.GoOffline();
        game.Until(() => !game.Shows("Clock"));
        game.Wait(2);
        game.RestoreConnection();
        // The second daily amount is the one whose video ended without a line. It may arrive only
        // after the replay, hence the longer limit.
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
        // Looks at every step for six seconds, because a single look at the end would miss a
        // tutorial that had come and gone.
        for (double end = Time.Real + 6; Time.Real < end; game.Step()) Assert.False(TutorialManager.IsRunning);
    }));

    [Fact]
    public void A_server_that_does_not_say_what_a_video_brings_is_asked_four_times() => Isolated.Run(() => Relay.Play((game, relay) =>
    {
        int questions = 0;
        game.SettleInMenu();
        // Changes only the answers to ValidateWatchAd and counts them on the way; other answers
        // pass as they are.
        relay.Edit = (type, answer) =>
        {
            if (type != GamePacketType.ValidateWatchAd) return;
            questions++;
            answer["status"] = (int)ResponseStatus.Failed;
        };
        game.Tap("FreeGiftButton");
        game.Tap("CollectFree");
        game.Until(() => questions == 4);
        // Reaching four is not enough: the count must also stay there, so time is left in which a
        // fifth question would show.
        game.Wait(20);
        Assert.Equal(4, questions);
    }));

    [Fact]
    public void The_page_follows_the_clock_and_what_another_machine_has_taken() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        int gems = Gems;
        // Dates the last gift so that the waiting time has all but eight seconds behind it. The
        // page must first offer a video, and turn to "Free" without being opened again.
        SongCards.EditOnTheServer(player => player.GiftsTaken["gift"] = JourneyClock.Now.AddHours(-Rules.Gift.Hours).AddSeconds(8));
        game.Tap("FreeGiftButton");
        game.Until(() => game.TextOf("CollectFree/Content/Caption") == "Watch a video");
        game.Wait(1);
        game.Picture("gifts-video-or-wait");
        // The server's clock is slower than the journey.
        SongCards.EditOnTheServer(player => player.GiftsTaken.Clear());
        game.Until(() => game.TextOf("CollectFree/Content/Caption") == "Free", 12);

        // The daily gift is taken behind the open page's back, so the page still offers it. The
        // press has to be refused, and only then does the button change.
        SongCards.EditOnTheServer(player => player.GiftsTaken["daily"] = JourneyClock.Now);
        game.Tap("ClaimDaily");
        game.UntilSeen("Your next gift isn’t ready yet.");
        game.Tap("CloseBtn");
        game.Until(() => game.TextOf("ClaimDaily/Content/Caption") == "Watch a video");
        // Neither the client nor the server may have counted any gems for the refused gift.
        Assert.Equal((gems, gems), (Gems, game.BalanceOnTheServer()));
    }));

    [Fact]
    public void Who_has_used_up_the_days_videos_reads_so_at_the_press() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        // Sets the count together with the day it is counted for. The page is opened afterwards
        // and still has its button, so the refusal is read at the press.
        SongCards.EditOnTheServer(player =>
            (player.CountedDay, player.DayCounts["storeAds"]) = (Quillon.Server.Call.DayOf(JourneyClock.Now), 100));
        game.Tap("FreeGiftButton");
        game.Tap("Watch");
        game.UntilSeen("There are no more videos for this today.");
        game.Wait(0.4);
        game.Picture("gifts-no-more-videos");
    }));

    [Fact]
    public void A_song_among_the_gifts_takes_no_slot() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.ReachSlots();
        // With no slots left, a song that needed one could not start. The profile is fetched again
        // so that the client knows of it too.
        SongCards.EditOnTheServer(player => player.Balances[Goods.Slots] = 0);
        game.RefreshProfile();
        SongCards.LeaveOneVideo(game);
        int song = SongCards.ForSale(gems: 100).productInfo!.productId;
        game.Tap("FreeGiftButton");
        game.Find("Watch");
        // Several rows have a button called Watch. Renaming the row of this song makes the path
        // "Song/Watch" lead to its button alone.
        Scenes.FindAll<GiftItem>().Find(row => row.giftData!.ProductID == song)!.Node.Name = "Song";
        game.Tap("Song/Watch");
        game.ReachScene(SceneType.Game);
    }));

    [Fact]
    public void The_last_video_brings_the_ball_and_a_run_with_it() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.Tap("FreeGiftButton");
        // The number on the button says how many videos are left. From "3" the loop taps twice,
        // waiting for 2 and then 1, and the tap after it is the last; from "1" the loop does not
        // run.
        int videos = int.Parse(game.TextOf("Watch/Content/Caption"));
        for (int left = videos - 1; left > 0; left--)
        {
            game.Tap("Watch");
            game.Until(() => game.TextOf("Watch/Content/Caption") == $"{left}");
        }
        game.Tap("Watch");
        game.ReachScene(SceneType.Game);
        // The ball now selected must have "AD" as its one price; Single fails if it has another
        // besides.
        Assert.Equal("AD", UserStates.Read<SelectedBallState>().selectedProduct!.priceMap!.Keys.Single());
    }));
}
