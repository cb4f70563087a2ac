/*
 * Walks through the song collection as a player does: wishing, taking wishes back, buying, reading
 * lists and changing tabs. What the screen shows is compared with the server's own list, which
 * Wishes fetches with a live request. The two midnight tests give the server a stopped clock,
 * which they move by hand once the game's own time has passed the end of the day. The last test
 * visits the screens one after another and tries each language on them.
 */
using Lyr;
using Quillon.Journeys.Net;
using Quillon.Journeys.Rewards;
using Quillon.Server;

namespace Quillon.Journeys.Songs;

/// <summary>The songs that the player wishes for, and the list of those that he has.</summary>
public class WishlistJourney
{
    [Fact]
    public void Wishes_are_added_bought_and_taken_back() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.Tap("SongColl_grp");
        game.Tap("Wishlist");
        game.UntilSeen("0/6 songs");
        game.Wait(1);
        game.Picture("wishlist-empty");
        foreach (string id in (string[])["110", "108"])
        {
            game.Tap("AddSong");
            game.Wait(1);
            game.Picture("wishlist-choice");
            game.Tap($"Song {id}");
            game.Find("Progress");
            game.Wait(1);
        }
        game.Picture("wishlist-filled");
        // This asks the server, not the screen. 110 was wished for first, yet 108 is expected at
        // the head of the list.
        Assert.Equal(["108", "110"], Wishes(game));

        game.Tap("Wish/Favorite");
        game.UntilSeen("1/6 songs");
        // The screen changes before the server has to know of it, so the server's list is polled
        // until only 110 is left.
        game.Until(() => Wishes(game).SequenceEqual(["110"]));

        // An answer that is older than the player's change does not take it back.
        var late = game.HoldAnswers(request => request.Is(GamePacketType.UserWishlist));
        game.Tap("All Songs");
        game.Tap("Wishlist");
        game.Tap("Wish/Favorite");
        game.UntilSeen("0/6 songs");
        // The answers held since the tab was opened are let go only after the wish was taken back.
        late.SetResult();
        game.OnTheLine = null;
        // Gives the late answer time to arrive and do its harm. Without the wait the check below
        // could pass too early.
        game.Wait(2);
        Assert.True(game.Sees("0/6 songs"));

        // Back and any tab lead out of the choice, and songs are for sale again.
        game.Tap("AddSong");
        game.Wait(1);
        game.PressBack();
        game.Tap("AddSong");
        game.Wait(1);
        // While a song is being chosen for the list, the cards carry no price.
        Assert.False(game.Shows("Price1"));
        game.Tap("My Songs");
        game.Wait(1);
        game.Tap("All Songs");
        game.Find("Promotions");
        game.Wait(0.5);
        Assert.True(game.Shows("Price1"));
    }));

    [Fact]
    public void An_offer_that_ends_under_the_players_eyes_gives_way_to_the_usual_price()
    {
        var midnight = JourneyClock.Now.Date.AddDays(1);
        // The server's time stands at 23:59:10 until the test moves it.
        var clock = new StoppedClock { Now = midnight.AddSeconds(-50) };
        Isolated.Run(() => Journey.Play(game =>
        {
            game.SettleInMenu();
            // The wish is made by a direct request, since only the price on its card matters here.
            game.AskLive<UpdateWishlistResponse>(new UpdateuserWishlistRequest { songId = SongCards.OfTheDay, isWishlist = true });
            game.Tap("SongColl_grp");
            game.Tap("Wishlist");
            game.Until(() => game.TextOf("Wish/BuyBtn/Content/Caption") == "70");
            // The game's time runs on while the server's stands still, so this takes about 52
            // seconds of it. Then the server is set to the same moment, and both agree that the
            // offer is over.
            game.Until(() => NetworkUtils.Getglobaltime.ToUniversalTime() > midnight.AddSeconds(2));
            clock.Now = midnight.AddSeconds(2);

            game.Tap("Wish/BuyBtn");
            // The card was drawn with the offer price of 70, and the wishlist was not left since.
            // The popup must still ask for the usual 100.
            Assert.Equal("100", game.TextOf("SongStorePopup/GEMS"));
            game.Tap("SongStorePopup/GEMS");
            game.ReachScene(SceneType.Game);
        }, new() { Server = server => server with { Clock = clock } }));
    }

    [Fact]
    public void At_midnight_the_songs_turn_to_the_new_day_and_none_is_missing_after_it()
    {
        var midnight = JourneyClock.Now.Date.AddDays(1);
        var clock = new StoppedClock { Now = midnight.AddSeconds(-50) };
        Isolated.Run(() => Journey.Play(game =>
        {
            game.SettleInMenu();
            game.Tap("SongColl_grp");
            game.Tap("All Songs");
            // Both halves must hold at the same moment: the song of the day is on offer and 102 is
            // not. After midnight the pair must be exactly the other way round.
            game.Until(() => (IsOnOffer(SongCards.OfTheDay), IsOnOffer("102")) == (true, false));
            game.Until(() => NetworkUtils.Getglobaltime.ToUniversalTime() > midnight.AddSeconds(2));
            clock.Now = midnight.AddSeconds(2);
            game.Until(() => (IsOnOffer(SongCards.OfTheDay), IsOnOffer("102")) == (false, true), 20);
            game.Picture("songs-new-day");

            game.PressBack();
            // Only the offer has ended. The song itself must still be in the catalogue.
            Assert.Contains(SongCards.Catalogue, song => song.songId == SongCards.OfTheDay);
        }, new() { Server = server => server with { Clock = clock } }));

        // Only cards now visible count, and an end time above zero marks an offer. A song without
        // a visible card gives false too, so false alone does not prove that the card is there.
        static bool IsOnOffer(string song) =>
            Scenes.FindAll<UniversalSongcard>().Find(card => card.Node.ActiveInHierarchy && card.songDetails.songId == song)
                ?.Cachesongitem?.productInfo is { endTimeStamp: > 0 };
    }

    [Fact]
    public void The_profile_leads_to_the_players_songs() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.WinStars(5);
        game.Tap("ProfileButton");
        game.Find("Edit_Button");
        game.Wait(0.5);
        game.Tap("Songs");
        game.Find("Row101");
        game.Wait(1);
        game.Picture("my-songs-list");
        game.Tap("Row101/Medal");
        game.Wait(1.5);
        game.Picture("my-songs-board");
        game.PressBack();
        game.Wait(1);
        // Going back takes two steps, first from the board to the list and then from the list to
        // the profile.
        game.Tap("Back");
        game.Find("Edit_Button");
    }));

    [Fact]
    public void The_songs_can_be_read_in_every_language() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.WinStars(9);
        // Puts a card on the wishlist, so that its words are measured too.
        game.AskLive<UpdateWishlistResponse>(new UpdateuserWishlistRequest { songId = "108", isWishlist = true });
        game.Tap("SongColl_grp");
        Check("mine");
        game.Tap("All Songs");
        Check("all");
        game.Tap("Promotions/Action");
        Check("offer");
        game.PressBack();
        game.Wait(0.5);
        game.Tap("Wishlist");
        game.Wait(1);
        game.Picture("words-tabs");
        Check("wishes");
        game.Tap("AddSong");
        Check("choice");
        foreach (var screen in (MainMenuScreenType[])[MainMenuScreenType.SongCollectionPanel, MainMenuScreenType.MusicLibrary])
        {
            // These two screens are opened directly, not by tapping.
            MainMenuUIScreen.instance!.GoToScreen(screen);
            Check($"{screen}");
        }

        // Changes the language while the screen stays open, so the labels must follow without
        // being built anew. Pictures are taken for two languages only, for example
        // "words-mine-Tamil", but the fit is checked for each one.
        void Check(string name)
        {
            game.Wait(1.5);
            foreach (string language in Enum.GetNames<Languages>())
            {
                LocalizationManager.Instance.SelectLanguage(language, true);
                game.Wait(0.1);
                if (language is nameof(Languages.Tamil) or nameof(Languages.Malayalam)) game.Picture($"words-{name}-{language}");
                // Covers every label found in the scenes, and a failure names the screen, the
                // language and the text.
                Assert.All(Scenes.FindAll<Label>(), label => Assert.True(label.Fits, $"{name} {language}: {label.Text}"));
            }
        }
    }));

    /// <summary>
    /// Throws if the answer carries no list, so a failed request is not mistaken for an empty
    /// wishlist.
    /// </summary>
    static IEnumerable<string?> Wishes(Journey game) =>
        game.AskLive<UserWishlistResponse>(new UserWishlistRequest()).userWishlists!.Select(song => song.songId);
}
