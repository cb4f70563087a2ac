/*
 * Drives sharing, inviting, leaderboards and achievements by raising the events that the game
 * raises for them, and checks what reaches the clipboard, the opened addresses and the service's
 * own screens. The callbacks of sharing, posting and inviting all add to one list, whose length
 * tells when each has finished and whose order tells which succeeded.
 */
using PluginEvents.Social.Facebook;
using PluginEvents.Social.GPGS;
using Quillon.Journeys.Net;

namespace Quillon.Journeys;

/// <summary>What the two account services do beside signing in.</summary>
public class NetworkJourney
{
    [Fact]
    public void Words_are_copied_pictures_open_and_the_service_keeps_its_boards() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        List<bool> answers = [];
        Utils.EventAsync(new Share("https://quillon.invalid", "Quillon", "", "I got three stars!", "", answers.Add));
        game.OpenAccount("Asha");
        game.UntilSeen("Paste it in any chat");
        Assert.Equal("Quillon\nI got three stars!\nhttps://quillon.invalid", Clipboard.Text);
        game.PressBack();

        Utils.EventAsync(new PostImageData(Headless.Capture(), "Look!", answers.Add));
        game.Until(() => answers.Count == 2);
        // Single also proves that sharing the text before it opened no address.
        Assert.Equal((true, "Look!"), (File.Exists(game.OpenedAddresses.Single().LocalPath), Clipboard.Text));

        // Who does not sign in has shared nothing, and is not asked for ever.
        Utils.EventAsync(new PluginEvents.Social.Facebook.LogOut());
        // Nobody is signed in after the log-out, so the invitation first asks for an account.
        // Going back must answer it with false instead of leaving it open.
        Utils.EventAsync(new Invite("Play with me", answers.Add));
        game.Find("AccountChooser");
        game.Wait(0.5);
        game.PressBack();
        game.Until(() => answers.Count == 3);
        Assert.Equal([true, true, false], answers);

        // Posted before anyone has signed in, so this score must not turn up on the board that
        // Bela opens next.
        Utils.EventAsync(new PostToLeaderBoards("Weekly", 1));
        Utils.EventAsync(new ShowLeaderBoards());
        game.OpenAccount("Bela");
        game.UntilSeen("Nothing here yet");
        game.PressBack();
        Utils.EventAsync(new PostToLeaderBoards("Weekly", 900));
        // The lower score comes last, and the board must go on showing 900.
        Utils.EventAsync(new PostToLeaderBoards("Weekly", 300));
        Utils.EventAsync(new IncrementAchievement("A thousand tiles", 30));
        // Steps add up: 30 and 30 give the 60 % expected at the end.
        Utils.EventAsync(new IncrementAchievement("A thousand tiles", 30));
        game.Wait(1);
        Utils.EventAsync(new ShowLeaderBoards());
        game.UntilSeen("900");
        game.Wait(0.5);
        game.Picture("service-boards");
        game.PressBack();
        game.Until(() => !game.Shows("ServiceRecords"));
        Utils.EventAsync(new ShowAchievements());
        game.UntilSeen("60 %");
    }));
}
