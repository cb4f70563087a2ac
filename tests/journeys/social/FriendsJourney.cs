/*
 * Tests the friends page from the player's side while others act on the same server: finding
 * players by tag or name, asking, accepting, rejecting, cancelling and removing. Other signs in
 * players without a game, whose requests go straight to the server, and the tests then check what
 * the page shows. The page takes in such changes when it is opened anew, so steps that depend on
 * them leave it and come back. Lost answers and odd lists are made by hooks on the line or the
 * relay, which stay in force until they are replaced.
 */
using Lyr;
using Newtonsoft.Json.Linq;
using Quillon.Journeys.Net;
using Quillon.Server.Tests;

namespace Quillon.Journeys;

public class FriendsJourney
{
    [Fact]
    public void Friends_are_found_by_tag_and_every_change_shows_at_once() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        var (noor, kavya) = (Other(game, "Noor"), Other(game, "కావ్య"));
        OpenFriends(game);
        game.Picture("friends-none");

        Add("  ");
        // Add leaves the button alone for a blank tag, so its state can be checked here instead.
        Assert.False(game.Find("AddFriend").Get<Button>()!.Interactable);
        // The first case is the player's own tag in lower case, which must still be recognised.
        // The others are a text that is no tag at all and one that merely looks like a tag.
        foreach (var (tag, text) in ((string, string)[])
        [
            (ProfileTag.Own.ToLowerInvariant(), "your own ID"), ("नमस्ते", "No player has"), ("A1B2C3D4E5F6G7H8", "No player has"),
        ])
        {
            Add(tag);
            Answer(text);
        }
        Add(TagOf(noor).ToLowerInvariant(), press: false);
        // Add has only typed the tag this time, so the request must be sent by the Enter key
        // alone.
        Headless.PressKey(Key.Enter);
        game.UntilSeen("on its way to Noor");
        game.Wait(0.5);
        game.Picture("friends-asked");
        Answer("on its way");
        game.Tap("FriendsTab");
        game.Tap("SentTab");
        game.UntilSeen("Noor");
        game.Wait(0.4);
        game.Picture("friends-sent");

        // What the others do shows when the page is opened next.
        noor.Do(new AddFriendRequest { friendId = AppNetController.Getuserid, requestType = FriendRequestType.ACCEPT });
        Reopen();
        game.UntilSeen("Noor");
        // Noor has accepted by now, so asking her again must be answered with the existing
        // friendship instead of a second request.
        Add(TagOf(noor));
        Answer("already friends");

        var shy = Other(game, "Shy");
        foreach (var asker in (GameLine[])[kavya, shy, Other(game, "SimranTheUnstoppableDrummer")])
            asker.Do(new AddFriendRequest { friendId = AppNetController.Getuserid });
        Reopen();
        // TextOf is reached only once the badge is shown, thanks to the order of the two
        // conditions. Three requests wait: those of kavya, Shy and Simran.
        game.Until(() => game.Shows("Waiting") && game.TextOf("Waiting") == "3");
        game.Tap("RequestsTab");
        game.Wait(0.5);
        game.Picture("friends-requests");

        // Shy withdraws while the page still lists the request. Accepting it then has to make the
        // row vanish, not make a friend.
        shy.Do(new AddFriendRequest { friendId = AppNetController.Getuserid, requestType = FriendRequestType.CANCEL });
        Press("Shy", "AcceptFriend");
        game.Until(() => !game.Sees("Shy"));

        // Her request is accepted, but nobody hears of it until the player tries again.
        game.OnTheLine = async (request, send) =>
        {
            // The request is sent first and the error thrown afterwards, so the server has acted
            // although the game sees a timeout. Requests of other kinds get their answers as
            // usual.
            bool isLost = request.Is(GamePacketType.FriendRequest);
            await send();
            if (isLost) throw new HttpRequestException(WebRequest.TimedOut);
        };
        Press("కావ్య", "AcceptFriend");
        game.UntilSeen("Connection lost");
        // The line has to be restored before the wait for the connection, or the next try would be
        // lost as well.
        game.OnTheLine = null;
        game.Until(() => NetworkUtils.IsConnected);
        game.PressBack();
        game.Until(() => !game.Sees("కావ్య"), 15);
        Press("Simran", "RejectFriend");
        // This was the last open request, and without any the badge is hidden instead of showing a
        // zero.
        game.Until(() => !game.Shows("Waiting"));

        // Both ask at the same time.
        var twin = Other(game, "Twin");
        Add(TagOf(twin), press: false);
        // Twin's request reaches the server after the tag is typed but before the button is
        // pressed. The player's own request then meets it, and both are friends without anybody
        // accepting.
        twin.Do(new AddFriendRequest { friendId = AppNetController.Getuserid });
        game.Tap("AddFriend");
        Answer("You are friends with Twin");

        game.Tap("FriendsTab");
        game.UntilSeen("కావ్య");
        game.Wait(0.4);
        game.Picture("friends-list");
        Press("Noor", "RemoveFriend");
        game.UntilSeen("Remove Noor");
        game.Wait(0.4);
        game.Picture("friends-remove");
        // The question is answered with no first, to see that Noor stays in the list and can be
        // removed by a second try.
        game.Tap("KeepFriend");
        game.Until(() => !game.Sees("Remove Noor"));
        Press("Noor", "RemoveFriend");
        game.Tap("ConfirmRemove");
        game.Until(() => !game.Sees("Noor"));
        // The friendship must have ended on Noor's side too, not just on this player's page.
        Assert.Empty(noor.Get<FriendsListResponse>(new FriendListRequest()).friendsList!.acceptedList!);
        kavya.Do(new AddFriendRequest { friendId = AppNetController.Getuserid, requestType = FriendRequestType.REMOVE });
        Reopen();
        game.Until(() => !game.Sees("కావ్య"));

        // Opens the page anew, from wherever one step back leads to ADDFriendbtn, so that it asks
        // the server again.
        void Reopen()
        {
            game.PressBack();
            game.Tap("ADDFriendbtn");
            game.Find("FriendTag");
        }

        void Add(string tag, bool press = true)
        {
            game.Tap("FriendTag");
            Headless.Type(tag);
            game.Wait(0.1);
            if (press && tag.Trim() != "") game.Tap("AddFriend");
        }

        void Answer(string text)
        {
            // The message has to be gone before the next step: two cases in a row expect "No
            // player has", and the second could otherwise be met by the message of the first.
            game.UntilSeen(text);
            game.Tap("FriendOk");
            game.Until(() => !game.Sees(text));
        }

        // Rows share the names of their buttons, so the button is looked for within the row. The
        // start of a name is enough, as with "Simran", but Single throws unless exactly one row
        // matches.
        void Press(string name, string button) => game.Tap(
            Scenes.FindAll<FriendCellItem>().Single(cell => cell.Username.Text.StartsWith(name)).Node.Find(button)!);
    }));

    [Fact]
    public void Hundreds_of_friends_with_any_names_and_a_line_that_fails() => Isolated.Run(() => Relay.Play((game, relay) =>
    {
        string rude = "";
        // The hook reads rude at each answer, so lists that come after the word is chosen below
        // contain it.
        relay.Edit = (type, answer) =>
        {
            // Answers to friend requests are edited too, so that the removal below brings back the
            // same 500 friends.
            if (type is not (GamePacketType.FriendList or GamePacketType.FriendRequest)) return;
            // The six names repeat through the list: friend 0 has the rude one, friend 1 only
            // blanks, friend 3 markup with braces, and friend 6 starts again.
            string[] names = [rude, "   ", "അനുപമ പരമേശ്വരൻ ഉണ്ണികൃഷ്ണൻ", "<b>{0}</b>", "ਹਰਪ੍ਰੀਤ", "X"];
            answer["friendsList"] = JObject.FromObject(new
            {
                acceptedList = Enumerable.Range(0, 500)
                    .Select(n => new { uniqueId = n, userId = $"F{n}", userName = names[n % names.Length], image = "", venue = n }),
            });
        };
        game.SettleInMenu();
        rude = ProfanityFilter.profanityWords.First(word => word.Length > 3);
        OpenFriends(game);
        game.Until(() => Scenes.FindAll<Friendlistcell>().Any());
        game.Wait(0.5);
        game.Picture("friends-hundreds");
        Assert.False(game.Sees(rude));
        // Out of 500 friends only about a screenful may have cells, so the list has to make them
        // as they are needed.
        Assert.InRange(Scenes.FindAll<Friendlistcell>().Count(), 5, 20);

        // The server knows none of them, so nothing changes and the button is there again.
        game.Tap("RemoveFriend");
        game.Tap("ConfirmRemove");
        game.Wait(1);
        game.Until(() => game.Find("RemoveFriend").Get<Button>()!.IsUsable);

        game.PressBack();
        game.GoOffline();
        game.Tap("ADDFriendbtn");
        game.UntilSeen("Go online to meet your friends");
        Assert.False(game.Shows("FriendTag"));
    }));

    [Fact]
    public void Players_are_found_by_name_and_the_page_tells_what_happens() => Isolated.Run(() => Journey.Play(game =>
    {
        Constants.EnableFriendsActivity = true;
        game.SettleInMenu();
        var (noor, asha) = (Other(game, "Noorjehan"), Other(game, "Asha"));
        asha.Do(new AddFriendRequest { friendId = AppNetController.Getuserid });
        OpenFriends(game);
        game.Picture("friends-none-search");
        Type("a");
        // Both Noorjehan and Asha contain an "a". With several players found, AddFriend has nobody
        // definite to ask and stays off.
        game.Until(() => Scenes.FindAll<SearchItem>().Count(item => item.Node.ActiveInHierarchy) > 1);
        Assert.False(game.Find("AddFriend").Get<Button>()!.Interactable);
        Headless.PressKey(Key.Backspace);
        Type("noorj");
        game.UntilSeen("Noorjehan");
        game.Until(() => game.Find("AddFriend").Get<Button>()!.Interactable);
        game.Wait(0.5);
        game.Picture("friends-search");
        Type("jehan");
        game.Until(() => Scenes.FindAll<SearchItem>().Count() == 1);
        game.Tap("AddFound");
        game.UntilSeen("Sent");
        // A request sent from a search result is confirmed in its row, without the message that
        // follows a request by tag.
        Assert.False(game.Shows("FriendOk"));
        game.Picture("friends-search-sent");
        game.Until(() => !game.Shows("SearchResults"));
        Type("qqqq");
        game.UntilSeen("No player has that name");
        game.Picture("friends-search-none");
        Headless.PressKey(Key.Backspace);
        // One key press came before the loop and three follow, one for each letter of "qqqq".
        foreach (char _ in "qqq") Headless.PressKey(Key.Backspace);
        game.Until(() => !game.Shows("SearchResults"));

        game.Tap("ActivityTab");
        game.UntilSeen("friend request from Asha");
        // The activity tells of both directions: Asha's request to the player and the player's to
        // Noorjehan.
        Assert.True(game.Sees("friend request to Noorjehan"));
        game.Wait(0.5);
        game.Picture("friends-activity");
        game.Tap("NewsTab");
        game.UntilSeen("Friends are here");
        game.Wait(0.5);
        game.Picture("friends-news");
        game.Tap("NewsItem");
        game.UntilSeen("people you know");
        game.Wait(0.5);
        game.Picture("friends-news-open");
        game.PressBack();
        game.Until(() => !game.Shows("NewsInfo"));

        game.Tap("SentTab");
        game.Tap("CancelRequest");
        game.UntilSeen("No requests waiting");
        // Cancelling has to take the request back on the server, so that it no longer waits for
        // Noorjehan either.
        Assert.Empty(noor.Get<FriendsListResponse>(new FriendListRequest()).friendsList!.receivedList!);

        void Type(string text)
        {
            game.Tap("FriendTag");
            Headless.Type(text);
        }
    }));

    [Fact]
    public void Who_was_away_is_told_in_the_lobby_and_led_to_the_friends() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        Other(game, "Noorjehan").Do(new AddFriendRequest { friendId = AppNetController.Getuserid });
        // The first load shows the daily reward, which has to be claimed. Only the load after that
        // brings the message about the request.
        game.Reload();
        game.Tap("ServerMessage/ID_DAILYREWARD_COLLECT");
        game.Claim();
        game.Reload();
        game.UntilSeen("Noorjehan wants to be your friend");
        game.Wait(0.7);
        game.Picture("friends-message");
        game.Tap("ID_FRIENDS_LOOK");
        game.Until(() => game.Shows("FriendTag") && !game.Shows("ServerMessage"));
        game.Wait(0.7);
        game.Picture("friends-after-message");
        game.PressBack();
        game.Until(() => game.Shows("Play"));
        game.Wait(1);
        game.Picture("friends-lobby");

        // Who has seen a request on the page itself is not told of it.
        Other(game, "Shy").Do(new AddFriendRequest { friendId = AppNetController.Getuserid });
        OpenFriends(game);
        // Noorjehan's request was looked at but not answered, so it still counts beside Shy's.
        game.Until(() => game.Shows("Waiting") && game.TextOf("Waiting") == "2");
        game.Wait(0.5);
        // The server itself is asked, since the game would show a message only at its next load.
        Assert.DoesNotContain(game.AskLive<GameNotificationResponse>(new GameNotificationRequest()).gameNotificationDatas!,
            message => message.notificationId == GameNotificationData.OfFriends);
    }, new() { GetsMessages = true }));

    /// <summary>Another player, who speaks to the server of this game without a game of his own.</summary>
    static GameLine Other(Journey game, string name) =>
        new GameLine(new HttpClient { BaseAddress = new Uri(game.Server.Address) }, new JourneyClock()).SignIn(name);

    /// <summary>
    /// The tag is worked out from the user id, so another player can be found without reading it
    /// off a screen.
    /// </summary>
    static string TagOf(GameLine player) => Constants.AlphaNumericEncode(player.UserId);

    static void OpenFriends(Journey game)
    {
        game.Tap("OptionsButton");
        game.Tap("ADDFriendbtn");
        game.Until(() => game.Shows("FriendTag"));
        game.Wait(0.5);
    }
}
