/*
 * Plays the deletion of an account through the help page of the options: refused, its answer lost,
 * confirmed, followed by a kill, and done by a guest. OpenHelp brings the button into reach,
 * Delete presses and confirms it, and each test then judges by the texts on the screen, the ids in
 * memory or the files on the disk. Where a second start matters, two isolated games share one
 * folder, so that the second knows only what the first has left there.
 */
using Lyr.Net.Transactions;
using Quillon.Journeys.Net;
using Quillon.Journeys.Touring;

namespace Quillon.Journeys;

/// <summary>Deleting the account from the options.</summary>
public class DeletionJourney
{
    /// <summary>
    /// Needs the help page to be open already. It returns right after the confirmation, so the
    /// caller has to wait for the outcome.
    /// </summary>
    static void Delete(Journey game)
    {
        // A message closed a moment ago may still be there from the attempt before, and the tap is
        // meant for the page beneath it.
        game.Until(() => Scenes.Find<Lyr.UI.UIPopupPanel>() is null);
        game.Tap("DeleteAccount");
        game.UntilSeen("Delete account?");
        game.Wait(0.4);
        game.Tap("YESButton");
    }

    static void OpenHelp(Journey game)
    {
        game.SettleInMenu();
        game.Tap("OptionsButton");
        game.Tap("HelpBtn");

        // Upright it is the last of a long list.
        game.Wait(0.5);
        game.Drag("FAQBtn", new(0, 700));
        game.Wait(1);
    }

    [Fact]
    public void An_account_goes_only_when_the_server_says_so_and_then_wholly() => Isolated.Run(() => Relay.Play((game, relay) =>
    {
        OpenHelp(game);
        // Makes the player more than a guest, so that the deletion has to go through the server.
        // The guest test below leaves this alone and expects no request.
        Constants.socialId = "somebody";
        string player = AppNetController.Getuserid;

        game.Tap("DeleteAccount");
        game.UntilSeen("Delete account?");
        game.Wait(0.4);
        game.Picture("delete-question");
        Assert.True(game.Sees($"{UserStates.Read<UserProfileState>().userName}’s songs"));
        game.Tap("NOButton");

        // Refused, and then lost on the way back.
        relay.Edit = (type, answer) =>
        {
            if (type == GamePacketType.DeleteAccount)
                (answer["status"], answer["message"]) = ((int)ResponseStatus.Failed, "Not today.");
        };
        Delete(game);
        game.UntilSeen("Please try again.");
        AssertNothingIsGone();
        game.Tap("CloseBtn");

        // The server's true answer is wanted from here on. Only the one to the deletion comes back
        // empty; all other traffic passes, so the game stays connected while it cannot know what
        // became of its request.
        relay.Edit = null;
        relay.Spoil = request =>
            (int)request["packetType"]! == (int)GamePacketType.DeleteAccount ? Relay.Damage.Empty : Relay.Damage.None;
        Delete(game);
        game.UntilSeen("Connection lost", 200);
        AssertNothingIsGone();

        // The account has gone at the server by now, and so says the answer that comes at last.
        relay.Spoil = _ => Relay.Damage.None;
        // Nobody presses the delete button again here: closing the message has to be enough for
        // the game to ask once more. That is why the relay stops spoiling answers before this tap.
        game.Tap("CloseBtn");
        game.UntilSeen("Account Deleted");
        game.Wait(0.4);
        game.Picture("delete-done");
        // The game stays open while the message can be read, and asks to quit only once it has
        // been closed.
        Assert.False(Engine.IsQuitRequested);
        game.Tap("CloseBtn");
        game.Until(() => Engine.IsQuitRequested, 2);
        // A quit has only been requested so far. The folder is looked at after the shutdown, so
        // that anything written on the way out would be found too.
        Engine.Shutdown();
        Assert.Empty(Directory.EnumerateFileSystemEntries(Device.DataFolder));

        // Waits a second first, so that a quit or a deletion that comes late is noticed as well.
        void AssertNothingIsGone()
        {
            game.Wait(1);
            Assert.False(Engine.IsQuitRequested);
            Assert.Equal(("somebody", player), (Constants.socialId, AppNetController.Getuserid));
            Assert.NotEmpty(Directory.GetFiles(Path.Combine(Device.DataFolder, "UserStates")));
        }
    }));

    [Fact]
    public void The_songs_that_others_have_imported_here_stay_and_can_be_read()
    {
        using var folder = new TempFolder();
        string root = folder.Path;
        Isolated.Run(() => Journey.Play(game =>
        {
            OpenHelp(game);
            // Only the first song is on record as another player's. Both get the same three bytes
            // as audio, so that record alone decides which file survives.
            UserStates.Change<ImportedSongsState>(others => others.Keep("a sister", [new() { songId = "UUS_HERS" }]));
            foreach (string song in (string[])["UUS_HERS", "UUS_MINE"]) new Vault().TryWrite(OwnSongs.AudioPath(song), [1, 2, 3]);
            Delete(game);
            game.UntilSeen("Account Deleted");
        }, new() { Folder = root }));

        Isolated.Run(() => Journey.Play(game =>
        {
            game.SettleInMenu();
            Assert.Equal([1, 2, 3], new Vault().Read(OwnSongs.AudioPath("UUS_HERS")));
            Assert.False(File.Exists(OwnSongs.AudioPath("UUS_MINE")));
            Assert.True(UserStates.Read<ImportedSongsState>().Knows("UUS_HERS"));
        }, new() { Folder = root }));
    }

    [Fact]
    public void Who_has_read_that_the_account_is_gone_finds_nothing_of_it_after_a_power_cut()
    {
        using var folder = new TempFolder();
        string root = folder.Path;
        // Started rather than run, because this game does not end by itself: it sleeps for good
        // once the message is up, and its printed line tells the test when to kill it. What is not
        // on the disk by then is lost.
        using (var lastLife = Isolated.Start(() => Journey.Play(game =>
        {
            OpenHelp(game);
            Delete(game);
            game.UntilSeen("Account Deleted");
            Console.WriteLine($"Read by {AppNetController.Getuserid}.");
            Thread.Sleep(Timeout.Infinite);
        }, new() { Folder = root })))
        {
            lastLife.WaitFor("Read by ");
            lastLife.Kill();
        }

        Isolated.Run(() => Journey.Play(game =>
        {
            // The options let the terms show. Otherwise they would count as accepted, and the
            // check would say nothing about the deletion.
            game.Find("Accept");
            Assert.Equal(("", false), (AppNetController.Getuserid, TermsConditions.AreAccepted));
        }, new() { Folder = root, ReadsTerms = true, ChoosesLanguage = true, IsNewcomer = true }));
    }

    /// <summary>
    /// With false the window only loses the focus, which has to request the quit just as closing
    /// the message does. With true the engine shuts down straight away, with the message still
    /// open.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Only_the_device_forgets_a_guest_and_follows_no_link(bool closesWindow) => Isolated.Run(() => Journey.Play(game =>
    {
        OpenHelp(game);
        using var others = new TempFolder();
        Directory.CreateDirectory(others.Path);
        File.WriteAllText(Path.Combine(others.Path, "letter"), "Dear reader");
        // One link lies at the top of the folder and one a level deeper. A deletion that went
        // through either would take the letter with it.
        Directory.CreateSymbolicLink(Path.Combine(Device.DataFolder, "shortcut"), others.Path);
        Directory.CreateSymbolicLink(Path.Combine(Device.DataFolder, "UserStates", "shortcut"), others.Path);
        bool asked = false;
        game.OnTheLine = (request, send) =>
        {
            asked |= request.Is(GamePacketType.DeleteAccount);
            return send();
        };
        Delete(game);
        game.UntilSeen("Account Deleted");
        if (!closesWindow)
        {
            Engine.SetFocus(false);
            game.Until(() => Engine.IsQuitRequested, 2);
        }
        Engine.Shutdown();
        Assert.False(asked);
        Assert.Empty(Directory.EnumerateFileSystemEntries(Device.DataFolder));
        Assert.True(File.Exists(Path.Combine(others.Path, "letter")));
    }));
}
