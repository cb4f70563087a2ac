/*
 * Checks the popup that shows what was given and the animation that reveals a song, by calling
 * them directly instead of earning the rewards. Each popup gets a callback that counts claims, and
 * the tests press back at awkward moments to see that it runs once. The counters at the top are
 * compared too, since they have to wait for the reward to fly to them. The last part queues two
 * popups and shows that the second is held until the first one's song has been told.
 */
using ProductReward;
using Quillon.Journeys.Net;

namespace Quillon.Journeys;

public class RewardPopupJourney
{
    [Fact]
    public void What_was_given_is_shown_and_claimed_once_and_its_counter_waits_for_it() => Isolated.Run(() => Journey.Play(game =>
    {
        game.ReachMenu();
        int claimed = 0;
        // Resets the shared counter and opens a popup whose callback raises it. The list is
        // emptied right after the call, so the popup must not depend on the caller's list staying
        // filled.
        void Give(params RewardProductInfo[] rewards)
        {
            claimed = 0;
            List<RewardData> given = [.. rewards.Select(reward => new RewardData { rewardProductInfo = reward })];
            ProductRewardManager.Instance.ShowProductRewardPopup(given, () => claimed++, false, false);
            given.Clear();
        }

        RewardProductInfo gems = new() { productType = "DIAMONDS", quantity = 30 };
        RewardProductInfo shield = new() { productType = "POWERUP", displayName = "Gold Shield", quantity = 1 };
        RewardProductInfo kit = new()
        {
            productType = "PACKAGE",
            displayName = "Stage kit",
            quantity = 1,
            rewardProductList = [gems, shield, new() { productType = "SONGSLOT", displayName = "SONG SLOT", quantity = 2 }],
        };
        Give(gems, shield, kit);
        // Pressed at once, while the rewards are still appearing. It must not count as a claim,
        // which the 0 below confirms.
        game.PressBack();
        game.Wait(2.5);
        game.Picture("reward-popup");
        Assert.Equal((0, true), (claimed, game.Sees("×30")));

        game.Tap("SeePackage");
        game.UntilSeen("Song slot");
        game.Wait(2);
        game.Picture("reward-package");
        game.PressBack();
        game.Wait(0.5);

        string before = game.TextOf("DiamondButton");
        // Leaves the number as it is but still goes through a change of state while the popup is
        // open.
        UserStates.Change<UserProfileState>(profile => profile.Diamonds += 0);
        game.Tap("Claim");
        game.Until(() => game.Shows("Flight"));
        game.Wait(0.3);
        game.Picture("reward-flight");
        // A press during the flight may hurry it but not claim again; the count is checked a
        // second after the first claim.
        game.PressBack();
        game.Until(() => claimed > 0);
        game.Wait(1);
        Assert.Equal((1, false), (claimed, game.Shows("ProductRewardPopup(Clone)")));

        Give(gems);
        game.Wait(1);
        game.Picture("reward-single");
        // Two presses in a row, one after the other without a wait, and still a single claim.
        game.PressBack();
        game.PressBack();
        game.Wait(2);
        Assert.Equal(1, claimed);
        Assert.Equal(before, game.TextOf("DiamondButton"));

        // The lobby counts no coins, but the player sees these come. The server has not given them, and must not say so.
        game.HoldAnswers(request => request.Is(GamePacketType.UserProfile));
        Give(new RewardProductInfo { productType = "COINS", quantity = 150 });
        game.Wait(1);
        game.PressBack();
        game.Find("TopHUD/Coins");
        // Raised only once the counter is there, so that it has something to count up to. It has
        // to leave again within four seconds.
        UserStates.Change<UserProfileState>(profile => profile.Coins += 150);
        game.Until(() => game.TextOf("TopHUD/Coins") == "150");
        game.Picture("reward-coins");
        game.Until(() => game.Shows("LevelButton") && !game.Shows("TopHUD/Coins"), 4);
    }));

    [Fact]
    public void A_song_rises_from_the_chest_and_is_the_lobbys_next() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        var song = SongSelectionUIScreen.GetCompleteSongList(
            UserStates.Read<SongsCollectionState>().GetSongsCollectionResponse()).Last();
        List<bool> collected = [];
        RewardBoxOpeningAnimation.Reveal(song, collected.Add);
        // Presses back at different stages of the reveal, about 0.5, 0.95, 1.25 and 2.45 seconds
        // after its start. However the presses fall, the callback must have run once, with true.
        foreach (double wait in (double[])[0.5, 0.45, 0.3, 1.2])
        {
            game.Wait(wait);
            game.Picture($"song-unlocked-{wait}");
            game.PressBack();
        }
        game.Until(() => collected.Count > 0);
        game.Wait(1);
        game.Picture("song-unlocked-after");
        Assert.Equal([true], collected);
        string? current = null;
        // Asks the lobby for its song through a callback. The check follows without a wait, so the
        // answer has to come during this call.
        Utils.EventAsync(new AppEvents.GetCurrentSongEvent(now => current = now?.songId));
        Assert.Equal(song.songId, current);

        // Two cases that are opened quickly: the second waits until the first one's song has been told.
        int claimed = 0;
        for (int gift = 0; gift < 2; gift++)
        {
            List<RewardData> gems = [new() { rewardProductInfo = new() { productType = "DIAMONDS", quantity = 5 } }];
            // Both popups are asked for before either is closed. Claiming one starts the song's
            // reveal from within its callback, which is what the other has to wait for.
            ProductRewardManager.Instance.ShowProductRewardPopup(gems, () =>
            {
                claimed++;
                RewardBoxOpeningAnimation.Reveal(song);
            }, false, false);
        }
        for (int gift = 1; gift <= 2; gift++)
        {
            game.Until(() => game.Shows("ProductRewardPopup(Clone)"));
            game.Wait(1);
            game.PressBack();
            game.Until(() => Scenes.Find<RewardBoxOpeningAnimation>() != null);
            game.Wait(3);
            // While the song is being shown, the claims equal the round, 1 and then 2, and no
            // popup is in sight. In the first round this proves that the second one is held back.
            Assert.Equal((gift, false), (claimed, game.Shows("ProductRewardPopup(Clone)")));
            game.PressBack();
            game.Until(() => Scenes.Find<RewardBoxOpeningAnimation>() == null);
        }
    }));
}
