using Lyr;
using Quillon.AppEvents;
using Quillon.Journeys.Net;
using Quillon.Journeys.Touring;

namespace Quillon.Journeys;

/// <summary>Links that call the game from outside.</summary>
public class LinkJourney
{
    const string Start = "quillon://open?type=";

    static string CurrentSong
    {
        get
        {
            // The answer comes by callback and is returned on the next line, so the handler has to
            // call back before EventAsync returns. Without an answer or a song the id stays empty.
            string id = "";
            Utils.EventAsync(new GetCurrentSongEvent(song => id = song?.songId ?? ""));
            return id;
        }
    }

    static int Screen => MenuScreenUIController.instance!.GetActiveScreenId();

    [Theory]
    [InlineData("playSong&songID=103")]
    [InlineData("openScreen&screen=6")]
    [InlineData("openEvent&eventID=daily")]
    public void A_link_opens_what_it_names_from_a_cold_start(string link) => Isolated.Run(() =>
    {
        // Has to come before Journey.Play: the link is already there when the game starts.
        Links.Open(Start + link);
        Journey.Play(game =>
        {
            game.SettleInMenu();
            if (link.StartsWith("playSong")) Assert.Equal("103", CurrentSong);
            else if (link.StartsWith("openScreen")) game.Until(() => Screen == (int)MainMenuScreenType.OptionsPanel, 5);
            else game.Until(() => Screen == (int)MainMenuScreenType.HubPanel && game.Shows("EventProgressDialog"), 5);

            // It is followed once, and not at every return to the menu.
            Dictionary<string, string>? left = [];
            // Left begins as an empty dictionary, not null, so the check also fails when nobody
            // answers the event.
            Utils.EventAsync(new GetDeepLinkEvent(stored => left = stored));
            Assert.Null(left);
        });
    });

    [Fact]
    public void A_running_game_follows_links_in_the_menu_at_once_and_in_a_run_after_it() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        Links.Open($"{Start}openScreen&screen=6");
        game.Until(() => Screen == (int)MainMenuScreenType.OptionsPanel, 2);

        // These lead nowhere that a player could stay.
        foreach (string nowhere in (string[])["?type=openScreen&screen=8", "?type=openScreen&screen=25", "?type=openScreen&screen=99",
            "?type=openScreen&screen=x", "?type=dance", "?type=7", ""])
        {
            // Built without Start, because the last case has no type at all. The half second gives
            // a wrong screen time to open before the check.
            Links.Open($"quillon://open{nowhere}");
            game.Wait(0.5);
            Assert.Equal((int)MainMenuScreenType.OptionsPanel, Screen);
        }

        // The editor was opened over the options, and closes to them.
        Links.Open($"{Start}openScreen&screen=27");
        game.Until(() => Screen == (int)MainMenuScreenType.EditProfilePanel);
        game.Wait(0.5);
        game.PressBack();
        game.Until(() => Screen == (int)MainMenuScreenType.OptionsPanel);
        game.Wait(0.5);
        game.PressBack();
        game.Until(() => Screen == (int)MainMenuScreenType.MainMenuPanel);

        // Also while the screen is open on which they are found.
        for (int times = 0; times < 2; times++)
        {
            Links.Open($"{Start}playSong&songID=102");
            game.Find("SongStorePopup");
            game.Wait(0.5);
            game.PressBack();
            // The popup has to be gone before the second pass, or Find would be content with the
            // old one.
            game.Until(() => !game.Shows("SongStorePopup"));
        }

        Links.Open($"{Start}playSong&songID=103");
        game.Until(() => Screen == (int)MainMenuScreenType.MainMenuPanel && CurrentSong == "103", 2);
        game.Until(() => game.Shows("Card103"));
        game.Wait(1);

        // The song comes in sight, wherever the player is in the lobby or has left it.
        foreach (var (song, hasLeft) in ((string, bool)[])[("109", false), ("103", true)])
        {
            // Moves the list by 900 first, so that the link has something to bring back.
            game.Drag(new Vector2(540, 300), new Vector2(540, 1200), 20);
            game.Wait(1);
            if (hasLeft) game.Tap("SongColl_grp");
            game.Wait(1);
            Links.Open($"{Start}playSong&songID={song}");
            game.Wait(1.5);
            game.Picture($"link-song-{song}");
            // 103 comes last in the loop, and so is the song of the run below.
            Assert.InRange(game.Find($"Card{song}").ScreenBox().Center.Y, 900, 1700);
        }

        game.LeaveBy("Play");
        var player = game.StartRun();
        Links.Open($"{Start}playSong&songID=109");
        game.Wait(0.5);
        // The link for 109 leaves the running track alone, and takes effect only in the menu after
        // the results.
        Assert.Equal("103", Playing.Track.songDetails!.songId);
        game.Quit(player);
        game.ReadResults();
        game.LeaveBy("nextBtn");
        game.ReachMenu();
        Assert.Equal("109", CurrentSong);
    }));

    [Fact]
    public void A_link_does_not_lead_a_newcomer_out_of_the_first_minutes() => Isolated.Run(() => Journey.Play(game =>
    {
        game.Find("NextBtn");
        game.PressBack();
        game.UntilSeen("Pick a song");
        Links.Open($"{Start}openScreen&screen=6");
        game.Wait(0.5);
        Assert.Equal((int)MainMenuScreenType.Tutorial, Screen);

        game.PressBack();
        // Waits until the menu is really left, since ReachMenu is to find the next one.
        game.Until(() => Scenes.ActiveName != nameof(SceneType.MainMenu));
        game.ReachMenu();
        game.Until(() => Screen == (int)MainMenuScreenType.OptionsPanel, 5);
    }, new() { IsNewcomer = true }));
}
