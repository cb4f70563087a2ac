/*
 * Checks when the lobby opens and which song it shows, by tampering with what the server answers.
 * A relay edits answers on their way to the game, or answers are held back, and the tests then
 * wait for the error message or for the menu. The edits read captured variables, so a test changes
 * the server's behaviour midway by assigning to them. The last test sets the stored song, the
 * begun song and the link by hand and loads the menu scene again for each combination.
 */
using Lyr;
using Lyr.GameEvents;
using Lyr.Net.Transactions;
using Newtonsoft.Json.Linq;
using Quillon.AppEvents;
using Quillon.Journeys.Net;
using Quillon.Journeys.Songs;
using Quillon.UI.Kit;

namespace Quillon.Journeys.Touring;

/// <summary>The lobby opens whatever becomes of the answers that it waits for, and with the song that it should.</summary>
public sealed class MenuLoadJourney
{
    const string Unreached = "We couldn’t reach the server", Close = "CloseBtn";

    /// <summary>
    /// The callback has to run before EventAsync returns, because the variable is read right after
    /// it. Without an answer the result is null.
    /// </summary>
    static SongDetails? CurrentSong
    {
        get
        {
            SongDetails? current = null;
            Utils.EventAsync(new GetCurrentSongEvent(song => current = song));
            return current;
        }
    }

    [Fact]
    public void Each_of_the_ten_answers_may_be_refused() => Isolated.Run(() => Relay.Play((game, relay) =>
    {
        GamePacketType[] needed =
        [
            GamePacketType.GlobalConfig, GamePacketType.SongMetaInformation, GamePacketType.SongsTabsInfo,
            GamePacketType.UserSongsProgress, GamePacketType.SongPriceDetails, GamePacketType.UserProfile,
            GamePacketType.DecoImages,
        ];
        // The lambda below captures this variable and not the array, so assigning a shorter tail
        // changes what is refused from the next answer on.
        GamePacketType[] refused = needed;
        relay.Edit = (type, answer) =>
        {
            // The three types named here are refused to the very end, whatever the list holds.
            // That the menu opens nevertheless shows that it does not need them.
            if (refused.Contains(type) || type is GamePacketType.LobbySongs or GamePacketType.Store or GamePacketType.MasteryMedalConfig)
                answer["status"] = (int)ResponseStatus.Failed;
        };
        // The first round refuses all seven and the last only DecoImages. The message must come
        // back each time, so one missing answer is enough to keep the lobby shut.
        for (int answered = 0; answered < needed.Length; answered++)
        {
            // What has come once is not missed again.
            refused = needed[answered..];
            if (answered > 0) game.Tap(Close);
            // The old message has to go first, or the next line would be content with the one that
            // was just closed.
            game.Until(() => !game.Sees(Unreached));
            game.UntilSeen(Unreached);
            Assert.False(Constants.IsMainMenuLoaded, $"{needed[answered]}");
        }
        game.Picture("menu-refused");

        // The store, the medals and the server's picks can wait.
        refused = [];
        game.Tap(Close);
        game.ReachMenu();
        game.Find("Play");
        Assert.False(Dozir.MenuSceneHandler.IsWaitForApiResponse);
    }));

    [Fact]
    public void A_refused_journey_is_told_and_asked_for_once_more() => Isolated.Run(() => Relay.Play((game, relay) =>
    {
        int refusals = 1;
        relay.Edit = (type, answer) =>
        {
            // The counter falls only for Journey answers, since && stops before it for other
            // types. Starting at 1, the first is refused and the second passes.
            if (type == GamePacketType.Journey && refusals-- > 0) answer["status"] = (int)ResponseStatus.Failed;
        };
        game.Tap(Close);
        game.Until(() => UserStates.Read<JourneyState>().journeyList.Count > 0);
        game.ReachMenu();
        game.Until(() => game.Shows("Level"));

        // Who is refused for good gets at his songs all the same.
        refusals = 2;
        game.Reload();
        game.Tap(Close);
        // Zero is reached with the second refusal, so both attempts are known to have failed
        // before the menu is expected. A third answer would take the counter on to -1.
        game.Until(() => refusals == 0);
        game.SettleInMenu();
        game.Find("Play");
    }));

    [Theory]
    [InlineData(GamePacketType.SongMetaInformation, "SongDetails")]
    [InlineData(GamePacketType.SongsTabsInfo, "songs")]
    [InlineData(GamePacketType.SongPriceDetails, "songsProductInfoList")]
    public void A_first_catalogue_without_songs_is_asked_for_again(GamePacketType part, string list) =>
        Isolated.Run(() => Relay.Play((game, relay) =>
        {
            relay.Edit = (type, answer) =>
            {
                // Only the list is emptied. The status stays as it came, so the game has to notice
                // the missing songs itself.
                if (type == part) ((JContainer)answer[list]!).RemoveAll();
            };
            game.UntilSeen(Unreached);
            // The edit has to be gone before the tap, or the new request would get an empty list
            // again.
            relay.Edit = null;
            game.Tap(Close);
            game.ReachMenu();
            game.Find("Card101");
        }));

    [Fact]
    public void A_known_players_lobby_opens_from_what_is_stored_and_takes_over_what_comes()
    {
        using var folder = new TempFolder();
        string path = folder.Path;
        // This session only fills the folder, so that the next one starts with stored answers.
        Isolated.Run(() => Journey.Play(game => game.SettleInMenu(), new() { Folder = path }));
        Isolated.Run(() => Journey.Play(game =>
        {
            // Both answers stay away until SetResult. The menu is reached before that, which it
            // can only do from what is stored.
            var late = game.HoldAnswers(request => request.Is(GamePacketType.UserSongsProgress) || request.Is(GamePacketType.GlobalConfig));
            game.Until(() => Scenes.Find<LoadingSceneProgress>() is { totalLoadProgress: 100 });
            Assert.NotEqual(Portraits.Face, game.Find("ProfileButton").Get<Portrait>()!.Art.Texture);
            game.ReachMenu();
            game.Find("Play");
            late.SetResult();
            game.SettleInMenu();
            Assert.False(game.Sees(Unreached));
        }, new() { Folder = path }));
    }

    [Fact]
    public void The_lobby_opens_with_the_song_that_was_played_last_picked_or_linked_to() => Isolated.Run(() => Journey.Play(game =>
    {
        game.ReachMenu();
        SongCards.EditOnTheServer(player =>
        {
            foreach (string id in (string[])["104", "105"]) player.Song(id).Owned = true;
        });
        game.Reload();
        var songs = SongSelectionUIScreen.Getavailablesongs(
            UserStates.Read<SongsCollectionState>().GetSongsCollectionResponse())!;
        // The first of the lobby's own picks is what is expected below whenever nothing else
        // decides.
        string picked = UserStates.Read<LobbySongsState>().lobbySongCardIds[0];

        string? Open(string last, string begun = "", Dictionary<string, string>? link = null)
        {
            // The lobby in front notes its song as the last one once its music has come.
            game.SettleInMenu();
            (Quillon.SaveManager.LastPlayedSong, Quillon.SaveManager.LastPlayedSongID) = (last, "");
            Prefs.SetText("TS_sid", begun);
            Utils.EventAsync(new SetDeepLinkEvent(link));
            Utils.EventAsync(new LoadSceneEvent(nameof(SceneType.MainMenu), isLoadingSceneRequired: false));
            // The flag is still true from the lobby in front, so it must be seen to fall before
            // its rise means anything.
            game.Until(() => !Constants.IsMainMenuLoaded);
            game.Until(() => Constants.IsMainMenuLoaded);
            return CurrentSong?.songId;
        }

        // The last song is stored by name, while the result is compared by id.
        Assert.Equal("104", Open(songs.Find(song => song.songId == "104")!.songName!));
        Assert.Equal("105", Open("", begun: "105"));
        // The begun song counts for one opening only: its entry is empty afterwards, and the next
        // call falls back to the pick.
        Assert.Equal("", Prefs.GetText("TS_sid"));
        Assert.Equal(picked, Open(""));
        // A name that matches no song gives the seventh in the list and not the server's pick.
        Assert.Equal(songs[6].songId, Open("A song that is gone"));

        // One that was only heard, and still has a price, stands in front as well.
        var forSale = songs.Find(song => !song.owned)!;
        Assert.Equal(forSale.songId, Open(forSale.songName!));

        Assert.Equal("103", Open("", link: new() { ["type"] = "playSong", ["songID"] = "103" }));
        Assert.Equal(picked, Open("", link: new() { ["type"] = "1", ["songID"] = "112" }));

        // One that cannot be understood stays for a later version of the game.
        var unclear = new Dictionary<string, string> { ["type"] = "PlaySong", ["songID"] = "103" };
        Assert.Equal(picked, Open("", link: unclear));
        Utils.EventAsync(new GetDeepLinkEvent(link => Assert.Same(unclear, link)));
    }));
}
