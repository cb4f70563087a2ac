/*
 * Walks through the screen that lists the songs and the popup that sells them, in an isolated
 * journey per test. A test opens the list with SongColl_grp, goes between "My Songs" and "All
 * Songs", and taps a song by a node named after its id. States that play would reach slowly are
 * written into the server's database, after which the client has to fetch them, or straight into
 * the client's own state. The outcome is then read from the screen, from the song of the run or
 * from the balance on the server. Heard and TapForSale are shared by the purchase tests and wait
 * until there is a song to name or to tap.
 */
using Lyr;
using Lyr.UI;
using Quillon.Journeys.Net;
using Quillon.Journeys.Rewards;
using Quillon.Journeys.Touring;

namespace Quillon.Journeys.Songs;

/// <summary>The screen behind the bar's "Songs", and what is sold there.</summary>
public class SongSelectionJourney
{
    [Fact]
    public void The_songs_are_sorted_searched_and_chosen() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.Tap("SongColl_grp");
        game.Find("Row");
        game.Wait(1.5);
        game.Picture("songs-mine");
        Assert.True(game.Shows("Top/Stored"));
        game.Tap("All Songs");
        game.Wait(1.5);
        game.Picture("songs-all");
        game.Tap("FilterButton");
        game.Wait(0.5);
        game.Picture("songs-sort");
        game.Tap("SortALLHARDSONGS");
        game.Wait(1);
        // This order also filters: the promotions and Canon in D have to leave the list, which the
        // search below relies on.
        Assert.False(game.Shows("Promotions") || game.Sees("Canon in D"));
        game.Picture("songs-sorted");

        // Who finds nothing sees why, and one press brings the other songs back.
        game.Tap("SearchIconHolder");
        // Headless.Type names no field, so the letters may be sent only when the search field is
        // being edited.
        game.Until(() => game.Find("Search").Get<TextInput>()!.IsEditing);
        // The search keeps to the chosen filter. Canon in D is there, as the list shows once the
        // filter is taken off, but it is not among the hard songs, so nothing is found.
        Headless.Type("canon");
        game.UntilSeen("No song like that");
        game.Wait(0.5);
        game.Picture("songs-none-chosen");
        // Sorting is shut here, with the search open, and has to be free again after Back has
        // ended the search further down.
        Assert.False(CanSort());
        game.Tap("ActiveFilter");
        game.UntilSeen("Canon in D");
        game.Wait(0.5);
        Assert.False(game.Shows("ActiveFilter"));

        game.Tap("My Songs");
        game.Tap("SearchIconHolder");
        game.Until(() => game.Find("Search").Get<TextInput>()!.IsEditing);
        // Typed without capitals or umlaut. Only the vanishing of Greensleeves is waited for here;
        // the search after it also checks that Für Elise stays.
        Headless.Type("fur elise");
        game.Until(() => !game.Sees("Greensleeves"));
        game.Wait(0.5);
        game.Picture("songs-found");

        // The same song in another language than that of the cards.
        game.Tap("CloseSeachIconHolder");
        game.UntilSeen("Greensleeves");
        game.Tap("SearchIconHolder");
        game.Until(() => game.Find("Search").Get<TextInput>()!.IsEditing);
        Headless.Type("ఫర్ ఎలీ");
        game.Until(() => !game.Sees("Greensleeves") && game.Sees("Für Elise"));
        game.Tap("CloseSeachIconHolder");
        game.Tap("SearchIconHolder");
        game.Until(() => game.Find("Search").Get<TextInput>()!.IsEditing);
        Headless.Type("something else");
        game.UntilSeen("No song like that");
        game.Picture("songs-not-found");
        // Back has to end the search and not the screen, since a song of the list is tapped right
        // after it.
        game.PressBack();
        game.Wait(0.5);
        Assert.True(CanSort());
        game.Tap($"Song {SongCards.Owned.songId}");

        // "Pick a song to play."
        Assert.Equal(SongCards.Owned.songId, game.SongOfTheRun());

        bool CanSort() => game.Find("FilterButton").Get<Button>()!.Interactable;
    }));

    [Fact]
    public void A_song_that_is_pressed_while_a_slow_server_sends_its_offers_begins() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        // Has to be set up before the screen opens, so that the screen's own request for the store
        // is held. The answer stays back until SetResult.
        var offers = game.HoldAnswers(request => request.Is(GamePacketType.Store));
        game.Tap("SongColl_grp");
        game.Tap($"Song {SongCards.Owned.songId}");
        // Comes after the tap on the song, so the offers reach a screen on which a choice has
        // already been made. They must neither undo nor replace it.
        offers.SetResult();
        Assert.Equal(SongCards.Owned.songId, game.SongOfTheRun());
    }));

    [Fact]
    public void A_song_is_bought_and_stands_among_the_players_own() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        // The clip that plays in the lobby, kept by name. Any other name later means that the song
        // for sale is being heard, and the same name that the lobby's is back.
        string? own = Heard(game);
        game.Tap("SongColl_grp");
        game.Tap("All Songs");
        var song = TapForSale(game);
        game.Until(() => Heard(game) != own);

        // Who thinks better of it hears the lobby's song again.
        game.PressBack();
        game.Until(() => Heard(game) == own, 5);
        // The result is not kept: nothing was bought in between, so this is expected to open the
        // song that the first call returned.
        TapForSale(game);
        game.Wait(1.5);
        game.Picture("song-store-popup");
        game.Tap("SongStorePopup/GEMS");

        // One takes the other's place, or the bright screen flashes up between them.
        game.Until(() => !Scenes.Find<SongStorePopup>()!.IsOpen);
        // There is deliberately no wait before this check. As soon as the popup counts as closed,
        // the next screen must already be showing.
        Assert.True(game.Shows("Sold"));
        game.Wait(1);
        game.Picture("song-store-sold");
        game.PressBack();

        // The price was counted off at the purchase already.
        game.Until(() => game.Shows("TopHUD/DiamondButton"));
        Assert.Equal("0", game.TextOf("TopHUD/DiamondButton"));
        game.Until(() => game.Shows("Play"));
        game.Wait(1);
        game.Picture("song-store-lobby");

        game.Tap("SongColl_grp");
        // The purchase moves the song from one list to the other: it is found among the player's
        // own, and must be missing under "All Songs".
        game.Find($"Song {song.songId}");
        game.Tap("All Songs");
        game.Wait(1);
        Assert.False(game.Shows($"Song {song.songId}"));

        // The gems are gone. The song of the day leads to the store, and the store back to the songs, which begin anew.
        game.Tap("Promotions/Action");
        game.Tap("SongOffer/BuyBtn");
        game.UntilSeen("Not enough gems");
        game.Wait(0.5);
        game.Picture("song-store-short");
        game.Tap("YESButton");
        game.Find("Products");
        game.Wait(2);
        game.PressBack();
        // The screen was left on "All Songs" but begins with the player's own songs again, which
        // is where the bought one is found.
        game.Find($"Song {song.songId}");
        game.Wait(1);
        game.Picture("song-store-back");

        // Who pays for it with videos goes on with them also on its day, and sees how many that day still has.
        game.WinStars(26);
        // These stars also raise the level, which is why a level panel has to be closed before the
        // songs can be opened.
        SongCards.EditOnTheServer(player =>
        {
            // One video is counted for each song, and four for the journey's day. That day then
            // has room for one more, so the popup says 1 today, and 0 once that video is watched.
            // The product info of each song must be there, or the edit throws.
            foreach (var each in SongCards.Catalogue) player.Payments.AdsByProduct[each.productInfo!.productId] = 1;
            (player.CountedDay, player.DayCounts["storeAds"]) = (Quillon.Server.Call.DayOf(JourneyClock.Now), 4);
        });
        game.Tap("Home_grp");
        game.Until(() => game.Shows("LevelUpPanel/Okay"));
        game.Wait(1);
        game.Tap("LevelUpPanel/Okay");
        // The database was changed without the client's knowledge. Opening the songs before the
        // current prices are in would show the old count of videos.
        game.Until(() => !game.Shows("LevelUpPanel") && UserStates.Read<SongsCollectionState>().HasCurrentPrices);
        game.Tap("SongColl_grp");
        game.Tap("All Songs");
        game.Wait(1);
        game.Tap("Promotions/Action");
        game.Find("SongStorePopup/AD");
        game.UntilSeen("1 today, the rest from tomorrow");
        game.Wait(1);
        game.Picture("song-store-videos");
        game.Tap("SongStorePopup/AD");
        game.UntilSeen("0 today, the rest from tomorrow");
        // The song is not paid for yet, but the day's videos are used up, so there must be nothing
        // to press.
        Assert.False(game.Find("SongStorePopup/AD").Get<Button>()!.Interactable);
        game.Wait(1);
        game.Picture("song-store-videos-tomorrow");
    }));

    [Fact]
    public void A_song_of_a_higher_level_is_locked_wherever_it_is_sold() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        // Plenty of gems, so that only the level can stand in the way. The same 1000 at the end
        // show that none of the attempts bought anything.
        game.HaveGems(1000);
        // The locked song with the lowest level, so that the stars won at the end are enough to
        // unlock it.
        var early = SongCards.Catalogue.Where(song => !SongSelectionUIScreen.CheckSongUnlock(song))
            .MinBy(song => song.songUnlockCriteriaValue)!;

        // The first of four ways to the song: a link, the list, the discovery page and a card on
        // top of the menu. Each has to name the level and sell nothing.
        Links.Open($"quillon://open?type=playSong&songID={early.songId}");
        IsTold();
        game.Tap("All Songs");
        game.Tap($"Song {early.songId}");
        IsTold();
        game.Tap("Disocovery_grp");
        game.Tap($"Song{early.songId}/BuyBtn");
        IsTold();
        game.Tap("Home_grp");
        game.Until(() => game.Shows("Play"));
        SongCards.Row(SongCards.Page(), "Lobby", 40, early);
        game.Tap("Lobby/BuyBtn");
        IsTold();
        Assert.Equal(1000, game.BalanceOnTheServer());

        // The lock goes as soon as the level is there.
        SongCards.Page().DestroyNow();
        // Looks at the same button before and after the stars are won, with no screen opened in
        // between, so the button has to follow the level by itself.
        Assert.True(IsLocked());
        game.WinStars(36);
        Assert.False(IsLocked());

        // A locked song's button ends with this sprite after its price, so the end of the text
        // tells the two states apart.
        bool IsLocked() => game.TextOf($"Row{early.songId}/BuyBtn").EndsWith("<sprite=3>");

        // Closes the message again, so that the next way starts from the screen beneath it. The
        // wait after Back gives a popup that should not open the time to appear before it is
        // looked for.
        void IsTold()
        {
            game.UntilSeen($"Unlocks at level {early.songUnlockCriteriaValue}");
            game.Wait(1);
            game.PressBack();
            game.Wait(1);
            Assert.False(game.Shows("SongStorePopup"));
        }
    }));

    [Fact]
    public void A_song_that_comes_from_elsewhere_is_sold_no_more() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        // Asks the server which song is that of the day, to leave it out below: it does not have
        // its usual price.
        string ofTheDay = game.AskLive<StoreResponse>(new StoreRequest((int)StoreType.SongStore)).products![0].attributesMap!["songId"];
        var sold = SongCards.Catalogue.FindAll(each => !each.owned && each.songId != ofTheDay);
        // One song at 100 gems for the popup, and the last one for sale as a different song. The
        // catalogue has to offer at least two, or both names would mean the same song.
        var (song, other) = (sold.Find(each => each.productInfo!.priceMap!["GEMS"] == 100)!, sold[^1]);

        Links.Open($"quillon://open?type=playSong&songID={song.songId}");
        game.Find("SongStorePopup/GEMS");
        game.Wait(1);
        game.Picture("song-store-link");
        // A claim of some other song must leave this popup open. Only then does its closing after
        // the second claim prove anything.
        SongSale.ClaimSong(other);
        game.Wait(0.5);
        Assert.True(game.Shows("SongStorePopup/GEMS"));
        // The server has to own the song first and the client is told afterwards, as with a gift.
        // No purchase is sent, so the balance stays at 100.
        SongCards.EditOnTheServer(player => player.Song(song.songId!).Owned = true);
        SongSale.ClaimSong(song);
        game.Find("Sold");
        Assert.Equal(100, game.BalanceOnTheServer());
        game.Wait(1);
        game.PressBack();
        game.Until(() => game.Shows("Play"));

        // Another device may have bought it, which only the server knows.
        game.Tap("SongColl_grp");
        game.WinStars(5);
        game.Tap("All Songs");
        var third = TapForSale(game);
        // Unlocks the song by a bare request that skips the popup and the client's state. The
        // popup therefore still offers it when the price is pressed.
        game.AskLive<UnlockSongResponse>(new UnlockSongRequest { songId = third.songId });
        game.Tap("SongStorePopup/GEMS");
        game.Wait(3);
        game.Picture("song-store-bought-elsewhere");
    }));

    [Fact]
    public void An_offer_is_cheaper_for_a_while_and_then_over() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        var state = UserStates.Read<SongsCollectionState>();
        // Takes the first song of each section, so that a sale can be seen in each of them. The
        // second section's song is the one that is tapped, so there must be at least two sections.
        string[] ids = [.. state.songsSections["All Songs"].Select(section => section.songIds![0])];
        // Fourteen seconds leave room to open the list, look at the popup and come back before the
        // offer ends. A longer walk before the first tap would have to move this end too.
        long end = new DateTimeOffset(NetworkUtils.Getglobaltime.AddSeconds(14)).ToUnixTimeMilliseconds();
        foreach (string id in ids)
        {
            // Changes the prices in the client's state only. The server keeps its own, which is
            // why the offer is gone when the songs are opened anew at the end.
            var price = state.songsProductInfoList[id];
            (price.salePriceMap!["GEMS"], price.endTimeStamp) = (70, end);
        }
        game.Tap("SongColl_grp");
        game.Tap("All Songs");
        game.Wait(1);
        game.Picture("songs-sale");
        game.Tap($"Song {ids[1]}");
        game.Wait(1);
        game.Picture("song-store-sale");
        game.PressBack();
        game.UntilSeen("Song Expired");
        game.Wait(1);
        // The tile is still there and can be tapped, but an offer that is over must not open the
        // popup.
        game.Tap($"Song {ids[1]}");
        game.Wait(1);
        game.Picture("songs-offer-over");
        Assert.False(game.Shows("SongStorePopup"));

        // The server sells it as before.
        game.Tap("Home_grp");
        game.Until(() => game.Shows("Play"));
        game.Wait(1);
        game.Tap("SongColl_grp");
        game.Tap("All Songs");
        game.Find($"Song {ids[1]}");
        game.Wait(1);
        Assert.False(game.Sees("Song Expired"));

        // The server's clock stands still, or on a slow machine it could set the game's beyond the offer's end.
    }, new() { Server = server => server with { Clock = new StoppedClock { Now = JourneyClock.Now } } }));

    [Fact]
    public void The_song_in_a_case_is_chosen() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        // The last of them is wished for already, and now comes first.
        foreach (string id in (string[])["110", "108", "110"])
        {
            // Set anew in each round and before the screen opens, so that a tap on a song makes a
            // wish of it. In the third round 108 stands first and 110 is already on the list, and
            // the second wish for 110 has to bring it to the front again.
            SongSelectionUIScreen.SetState(SongSelectionUIScreen.states.ClaimEdit);
            game.Tap("SongColl_grp");
            game.Wait(1);
            game.Tap($"Song {id}");
            game.Wait(1);
            game.Picture("songs-wish");
            // Read from the server, so a wish that is only drawn on the screen would not pass.
            var wished = game.AskLive<UserWishlistResponse>(new UserWishlistRequest()).userWishlists!;
            Assert.Equal(id, wished[0].songId);
            game.Tap("Home_grp");
            game.Until(() => game.Shows("Play"));
        }
        game.Tap("SongColl_grp");
        game.Tap("All Songs");
        // Opened this time without setting the state: the promotions have to be back, so choosing
        // for a case must not outlast its visit.
        game.Find("Promotions");
    }));

    [Fact]
    public void The_songs_are_there_after_a_run_and_without_a_connection() => Isolated.Run(() => Journey.Play(game =>
    {
        game.AskForSong("101");
        game.PlayToTheEnd(game.StartRun());
        game.Find("Results/Buttons");
        game.PressBack();
        game.ReachMenu();
        game.Tap("SongColl_grp");
        game.Find("Song 101");
        game.Wait(1);
        game.Picture("songs-after-run");

        game.CutConnection();
        game.AllowErrors();
        // The answer has to be marked as offline, which proves that the client works without the
        // line before the screen is tried.
        Assert.True(game.Ask<UserDetails>(new UserProfileRequest()).isOffline);
        game.Tap("All Songs");
        game.Wait(1);
        // The offer is still shown from what was loaded earlier. Pressing it has to tell of the
        // lost line and must not open a popup that could sell nothing.
        game.Tap("Promotions/Action");
        game.UntilSeen("You’re offline");
        game.Wait(1);
        game.Picture("songs-offline");
        Assert.False(game.Shows("SongStorePopup"));
    }));

    [Fact]
    public void Without_a_free_slot_the_popup_leads_to_one() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.ReachSlots();
        game.Tap("SongColl_grp");
        var slots = game.Find("SongSlotScrollPanel").Get<UI.Kit.Pill>()!;
        // Checked while there is still a slot, so that the pink after the edit can only come from
        // the balance of 0.
        Assert.NotEqual(UI.Kit.Palette.Pink, slots.Ground.Color);
        // Written into the database, so the client knows nothing of it until the profile is
        // refreshed. The pill found before has to change its colour in place, without the screen
        // being opened again.
        SongCards.EditOnTheServer(player => player.Balances["SONGSLOT"] = 0);
        game.RefreshProfile();
        Assert.Equal(UI.Kit.Palette.Pink, slots.Ground.Color);
        game.Tap("All Songs");
        game.Wait(1);
        TapForSale(game);
        game.Wait(1);
        game.Picture("song-store-no-slot");
        game.PressBack();
        game.Wait(0.5);
        game.Picture("songs-no-slot");

        // It is the same question everywhere, and leads to the store's shelf with them.
        game.Tap("Disocovery_grp");
        game.Tap($"Song{SongCards.ForSale(gems: 100).songId}/BuyBtn");
        game.Tap("SongStorePopup/GetSlot");
        game.Find("3201/GEMS");
        game.Wait(1.5);
        game.Picture("store-slots");

        // Where the server has them not shown, the search field stands in their place.
        Constants.isSongSlotDisplay = false;
        game.Tap("SongColl_grp");
        game.Wait(1);
        game.Picture("songs-search-first");
        Assert.True(game.Shows("Search") && !game.Shows("SongSlotScrollPanel"));
        game.PressBack();
        game.Until(() => !game.Shows("Search"));
    }));

    [Fact]
    public void Who_has_every_song_hears_no_more_of_slots() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.WinStars(9);
        SongCards.EditOnTheServer(player =>
        {
            foreach (var song in SongCards.Catalogue) player.Song(song.songId!).Owned = true;
        });
        // Makes the client fetch what was just written to the database. The screen may be opened
        // only when the whole catalogue counts as owned, or it would still offer "All Songs".
        MainMenuUIScreen.instance!.UpdateSongDetails();
        game.Until(() => SongCards.Catalogue.TrueForAll(song => song.owned));
        game.Tap("SongColl_grp");
        game.Find("Song 101");
        game.Wait(1);
        game.Picture("songs-every");
        // With nothing left to buy, the list for sale, the count of slots and the boxes all lose
        // their place on the screen.
        Assert.False(game.Shows("All Songs") || game.Shows("SongSlotScrollPanel") || game.Shows("BoxesBtn"));
    }));

    [Fact]
    public void After_a_run_a_song_without_a_slot_leads_to_the_slots_too() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.ReachSlots();
        SongCards.EditOnTheServer(player => player.Balances["SONGSLOT"] = 0);
        game.RefreshProfile();
        game.AskForSong("101");
        // The run is only a way to the results, where more songs are offered. The slots are taken
        // and the profile refreshed before it, so the results are built with none left.
        game.Quit(game.StartRun());
        game.Find("MoreSongs/BuyBtn");
        game.Wait(1);

        // The song of the day, which may stand first, needs no slot.
        var usual = game.Find("MoreSongs").AllInChildren<SongCollectionSongCard>()
            .Find(card => !card.Row.Buy.OldAmount.Node.Active)!;
        // The card was picked by its missing old price, which a reduced song would show. Its node
        // name then leads to its own button.
        game.Tap($"{usual.Node.Name}/BuyBtn");
        game.Find("SongStorePopup/GetSlot");
        game.Wait(1);
        game.Picture("results-no-slot");
        game.Tap("SongStorePopup/GetSlot");
        game.Find("3201/GEMS");
        game.Wait(1);
        game.Picture("results-slots");
    }));

    [Fact]
    public void The_first_song_that_takes_a_slot_says_so_before_the_new_level_is_told_of() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        // Exactly the price of the song chosen next, so the popup can offer it for gems and the
        // slot is the only thing that changes.
        game.HaveGems(100);
        string id = SongCards.ForSale(gems: 100).songId!;
        game.AskForSong(id);
        game.Quit(game.StartRun());
        game.ReadResults();
        game.Tap("Retrybutton");
        game.Find("SongStorePopup/GEMS");
        Assert.Equal("100", game.TextOf("SongStorePopup/GEMS"));

        // The run's answer may come when the question is open.
        SongCards.EditOnTheServer(player => (player.Level, player.Balances["SONGSLOT"]) = (6, 1));
        // Fetches while the popup is open. It has to add the line about slots by itself and go on
        // showing the price of 100.
        UserProfileState.Fetch();
        game.Until(() => game.Shows("SongStorePopup/Slots"));
        game.Wait(1);
        game.Picture("results-first-slot");
        Assert.Equal(("1", "100"), (game.TextOf("SongStorePopup/Slots"), game.TextOf("SongStorePopup/GEMS")));

        // Without one there is nothing to press.
        SongCards.EditOnTheServer(player => player.Balances["SONGSLOT"] = 0);
        UserProfileState.Fetch();
        // Both are waited for together: the way to a slot has to take the place of the price, not
        // stand beside it.
        game.Until(() => game.Shows("SongStorePopup/GetSlot") && !game.Shows("SongStorePopup/GEMS"));
    }));

    [Fact]
    public void Five_hundred_songs_are_searched_while_the_player_types() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        UserStates.Change<SongsCollectionState>(state =>
        {
            // A list of its own, taken before the loop adds ids to the last section, so the new
            // songs are copied from the real ones and not from each other.
            var models = state.songsSections["All Songs"].SelectMany(section => section.songIds!).ToList();
            for (int i = 0; i < 500; i++)
            {
                // Goes through the real songs by turns. The id is a 9 and three digits, so the
                // song for 7 is 9007 and its title ends in 7; the ids run from 9000 to 9499.
                string model = models[i % models.Count], id = $"9{i:000}";
                var song = Json.Copy(state.songMetaDetails[model]);
                (song.songId, song.songName) = (id, $"{song.songName} {i}");
                // A song has to stand in three places under the same id: its details, its product
                // info and the section that lists it. If one were left out, the list would name a
                // song that cannot be put together.
                state.songMetaDetails[id] = song;
                state.songsProductInfoList[id] = Json.Copy(state.songsProductInfoList[model]);
                state.songsSections["All Songs"][^1].songIds!.Add(id);
            }
        });
        game.Tap("SongColl_grp");
        game.Tap("All Songs");
        game.Wait(2);
        game.Tap("SearchIconHolder");
        game.Until(() => game.Find("Search").Get<TextInput>()!.IsEditing);
        // Sent letter by letter, so the text changes nine times and the search has to keep up with
        // unfinished words.
        foreach (char letter in "spring 12") Headless.Type($"{letter}");
        game.Wait(1);
        game.Picture("songs-many");
        // "spring 12" is also the beginning of "Spring 125", so a part of a title is enough to
        // find it, while a title without these words has to go.
        Assert.True(game.Sees("Spring 125") && !game.Sees("Turkish"));

        // Whoever turns the window goes on looking at the same songs.
        game.Find("Search").Get<TextInput>()!.Text = "spring";
        // Half way down, because at the top the same songs would stay in view even if the list
        // forgot its place.
        game.Find("Page").Get<ScrollView>()!.VerticalPosition = 0.5f;
        game.Wait(0.5);
        string shown = TopSong();
        // The last size is the one that the journey began with, so the top song can be compared
        // with the first look.
        foreach (int[] window in (int[][])[[1920, 1080], [1366, 768], [1024, 768], new JourneyOptions().Window])
        {
            Headless.Resize(window[0], window[1]);
            game.Wait(0.3);
            // At other sizes the rows may break differently, so the song only has to be somewhere
            // on the screen. Back at the first size it has to be the top one again.
            Assert.Contains(shown, game.Texts);
        }
        Assert.Equal(shown, TopSong());

        string TopSong()
        {
            // Heights grow upwards here. A card whose centre lies above the view's upper edge
            // counts as scrolled away. Of the rest the highest is taken, then the leftmost, and
            // tops are rounded so that cards of one row do not differ by a fraction.
            var view = game.Find("Page").ScreenBox();
            return game.Find("Page").AllInChildren<UniversalSongcard>(hiddenToo: false)
                .Where(card => card.Node.ScreenBox().Center.Y < view.Top)
                .OrderByDescending(card => MathF.Round(card.Node.ScreenBox().Top)).ThenBy(card => card.Node.ScreenBox().Left)
                .First().Node.Get<UI.Kit.SongTile>()!.Title.Node.Get<Label>()!.Text;
        }
    }));

    [Fact]
    public void A_note_a_visit_says_where_songs_are_and_how_one_is_got() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        // The wish for notes and the record of those already read have to be set before the songs
        // are opened, as the note comes with the opening.
        UIScreenTutorial.AreWanted = true;
        Constants.ToolTipData = "2002000000";
        HUDScreenUI.instance!.isDailyRewardCollected = true;
        game.Tap("SongColl_grp");
        ReadNote("Listen to it first");

        // No other note follows in this visit.
        game.Tap(new Vector2(540, 300));
        game.Wait(0.5);
        game.Tap("My Songs");
        game.Wait(2);
        Assert.False(TutorialManager.IsRunning);

        // Starts the game anew, which counts as another visit, so the second note may come.
        game.Reload();
        game.Tap("SongColl_grp");
        ReadNote("New songs are waiting");
        game.Tap(new Vector2(540, 300));
        game.Wait(0.5);
        // The tap that ends the note must do no more than that: the player is still on the songs,
        // and no further note has begun.
        Assert.Equal((false, (int)MainMenuScreenType.SongSelectionPanel),
            (TutorialManager.IsRunning, HUDScreenUI.instance!.CurrentScreen()));
        // Compared with the start, the third and the fifth place have gone from 0 to 2, which
        // makes two changes for the two notes read.
        Assert.Equal("2022200000", Constants.ToolTipData);

        void ReadNote(string text)
        {
            game.UntilSeen(text);
            game.Wait(1);
            // The first three letters keep the pictures apart: "Lis" for one note and "New" for
            // the other.
            game.Picture($"songs-note-{text[..3]}");
        }
    }));

    [Fact]
    public void A_new_song_is_offered_for_a_while_and_revealed() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        var song = SongCards.ForSale(gems: 100);
        // The new songs are asked from the server, and the one for 100 gems has to be among them,
        // or there is no offer to work with.
        var offer = game.AskLive<SongTabsResponse>(new SongTabsRequest()).newSongsList!.Find(each => each.songId == song.songId)!;

        // What is free ends too.
        (offer.isPaidSong, offer.endTimestamp) = (false, NetworkUtils.Getglobaltime.AddSeconds(2).ToString("O"));
        // The offer has two seconds left when it is shown, so it runs out before the player's eyes
        // and its button has to shut.
        SongUnlockUI_BaseScreenUI.UnlockedSong(cover: null, offer);
        game.UntilSeen("Expired");
        Assert.False(game.Find("SongOffer/BuyBtn").Get<Button>()!.Interactable);
        game.PressBack();
        game.Until(() => !game.Shows("SongOffer"));

        (offer.isPaidSong, offer.endTimestamp) = (true, NetworkUtils.Getglobaltime.AddHours(30).ToString("O"));
        SongUnlockUI_BaseScreenUI.UnlockedSong(cover: null, offer);
        // Thirty hours, less the moment it took to open, are shown as 29 hours and 59 minutes.
        game.UntilSeen("29:59");
        game.Wait(1);
        game.Picture("song-offer");
        game.Tap("BuyBtn");
        game.Wait(3);
        game.Picture("song-offer-won");
        // Checked on both sides: the client's state has the song, and the server has taken the 100
        // gems for it.
        Assert.True(UserStates.Read<SongsCollectionState>().IsOwned(song.songId!));
        Assert.Equal(0, game.BalanceOnTheServer());
    }));

    /// <summary>The song that plays, once one does.</summary>
    static string? Heard(Journey game)
    {
        // Waits until something plays, because there may be silence between two songs and the clip
        // is read without a check for null.
        game.Until(() => HUDScreenUI.instance!.audioSource.IsPlaying, 5);
        return HUDScreenUI.instance!.audioSource.Clip!.Name;
    }

    /// <summary>Opens a song that is sold from its tile, and not by an offer of the day.</summary>
    static SongItem TapForSale(Journey game)
    {
        // After a new level the songs come anew.
        game.Wait(1);
        SongItem? song = null;
        // Builds the catalogue again on each try, as the songs may be replaced meanwhile. It takes
        // the first one that is not owned, not locked by level and has a tile on the screen. The
        // price is not looked at, so a test that needs a certain one has to choose by itself.
        game.Until(() => (song = SongCards.Catalogue.Find(
            each => !each.owned && each.isSongUnlocked && game.Shows($"Song {each.songId}"))) is not null);
        game.Tap($"Song {song!.songId}");
        return song;
    }
}
