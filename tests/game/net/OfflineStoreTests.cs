/*
 * Checks what the game keeps on disk for playing without a server: the answers in the
 * ResponseInterceptor, reached through History, and the queue of unsent requests in the
 * RequestInterceptor. Each scene of the story opens a temporary folder first, and creating a new
 * interceptor stands for a restart that reads the files again. Further tests go over the table of
 * operations, damaged files, the deletion of a player's data and the masking of the log.
 */
using Lyr.Net;
using Lyr.Net.Interceptor;
using Lyr.Net.Transactions;
using static Quillon.Tests.Net.OfflineStores;

namespace Quillon.Tests.Net;

public class OfflineStoreTests
{
    [Fact]
    public void Every_operation_is_defined_with_the_request_that_carries_its_number() => Isolated.Run(() =>
    {
        using var folder = Open();

        // These borrow the record of another operation.
        GamePacketType[] borrowers =
        [
            GamePacketType.FeaturedSongsRefresh, GamePacketType.Languages, GamePacketType.WatchedAd,
            GamePacketType.WatchAdFailed, GamePacketType.SongsAnonymous, GamePacketType.ServerConfig, GamePacketType.TilePattern,
        ];
        // Goes through the enum itself, so a newly added operation fails here until the table has
        // an entry for it. Faults are gathered, and one run names them all.
        Faults.None(
            from type in Enum.GetValues<GamePacketType>()
            where type is not (GamePacketType.None or GamePacketType.OfflineSongList)
            let fault = FaultOf(TransactionHolder.Get($"{type}"), borrowers.Contains(type) ? null : type)
            where fault is not null
            select $"The operation {type} {fault}");
    });

    /// <param name="own">The number that the operation's request has to carry, unless it borrows another's.</param>
    static string? FaultOf(IBaseTransaction? transaction, GamePacketType? own)
    {
        if (transaction is null) return "is not in TransactionTable.cs, which says what each does without a server.";
        if (transaction.ResponseDefination.GetResponseFetcher() is null)
            return "has nothing in TransactionTable.cs that answers offline.";
        if (own is null) return null;
        // The number is read from a fresh instance, so a request type needs a public constructor
        // without parameters; CreateInstance throws otherwise.
        int sent = ((IBaseRequestDefination)Activator.CreateInstance(transaction.RequestType)!).PacketType;
        return sent == (int)own ? null
            : $"has the number {(int)own}, and its request {transaction.RequestType.Name} carries {sent}.";
    }

    [Fact]
    public void Neither_a_refusal_nor_anothers_sign_in_takes_the_place_of_what_is_the_players() => Isolated.Run(() =>
    {
        using var folder = Open();
        // The player's id has to be known first, because it decides which of the two sign-ins
        // below may be kept.
        AppNetController.SaveUserId("own");
        History.Store(new LoginRequest(), new LoginResponse { userId = "own" });
        History.Store(new LoginRequest(), new LoginResponse { userId = "other" });
        History.Store(new UserProfileRequest(), new UserDetails { userName = "Ada" });
        // A failed answer carries no profile, so storing it would wipe out the good one; it has to
        // be passed over.
        History.Store(new UserProfileRequest(), new UserDetails { status = ResponseStatus.Failed });
        Assert.Equal("own", Offline<LoginResponse>(new LoginRequest())?.userId);
        Assert.Equal("Ada", Offline<UserDetails>(new UserProfileRequest())?.userName);
    });

    [Fact]
    public void A_full_queue_takes_only_what_is_important_and_survives_a_restart() => Isolated.Run(() =>
    {
        using var folder = Open();
        var queue = new RequestInterceptor();
        // The queue has room for ten of these, so the last two of the twelve are turned away.
        // UpdateScore is still taken when it is full.
        for (int i = 0; i < 12; i++) queue.EnqueueRequest("", "WatchAdFailed", $"ad {i}", isPost: true);
        queue.EnqueueRequest("", "UpdateScore", "score", isPost: true);

        queue = new RequestInterceptor();
        List<string> sent = [];
        while (queue.Front is { } request)
        {
            sent.Add(request.data);
            queue.Remove(request);
        }
        Assert.Equal([.. Enumerable.Range(0, 10).Select(i => $"ad {i}"), "score"], sent);
        // Removals have to reach the file as well, or a restart would send the same requests
        // again.
        Assert.Equal(0, new RequestInterceptor().Count);
    });

    [Fact]
    public void Only_what_is_said_anew_takes_the_place_of_an_earlier_request() => Isolated.Run(() =>
    {
        using var folder = Open();
        var queue = new RequestInterceptor();
        UpdateUserDetailsRequest hindi = new() { gameLanguage = "Hindi" }, picture = new() { imageUrl = "http://a/b.png" },
            tamil = new() { gameLanguage = "Tamil" };
        // The third changes the language again and so pushes out the first, while the picture says
        // something else and stays. The new request goes to the end and does not take the old
        // one's place.
        foreach (string details in new[] { hindi, picture, tamil }.Select(Json.Write))
        {
            queue.GetAndRemoveRequest("UpdateUserDetails", details);
            queue.EnqueueRequest("", "UpdateUserDetails", details, isPost: true);
        }

        List<string> sent = [];
        // Front just looks at the next request; it has to be removed for the loop to move on.
        for (; queue.Front is { } request; queue.Remove(request)) sent.Add(request.data);
        Assert.Equal([Json.Write(picture), Json.Write(tamil)], sent);
    });

    [Fact]
    public void Requests_are_sent_in_the_order_in_which_they_were_made_and_not_lost() => Isolated.Run(() =>
    {
        using var folder = Open();

        // Each start counts from a number of its own.
        foreach (int[] lost in (int[][])[[71, 70, 72], [22, 20, 21]])
        {
            var queue = new RequestInterceptor();
            foreach (int number in lost)
                queue.EnqueueRequest("", "UpdateScore", Json.Write(new UpdateScoreRequest { packetCounterId = number }), isPost: true);
        }

        var later = new RequestInterceptor();
        List<int?> sent = [];
        for (; later.Front is { } request; later.Remove(request)) sent.Add(RequestInterceptor.NumberOf(request.data));
        Assert.Equal([70, 71, 72, 20, 21, 22], sent);
    });

    /// <summary>
    /// The cases are an empty file, a list and an object cut off in the middle, and a well-formed
    /// list with an unknown operation and nulls. Each text goes into both files, so each reader
    /// also meets the other's shape.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("[{\"Key\":\"UpdateScore\",\"Val")]
    [InlineData("[{\"Key\":\"Nothing\",\"Value\":{\"transactionID\":\"Nothing\"}},{\"Key\":null,\"Value\":null}]")]
    [InlineData("{\"UserProfile\":\"{\\\"Data\",\"Journey\":null}")]
    public void Damaged_files_count_as_empty(string text) => Isolated.Run(() =>
    {
        using var folder = Open();
        File.WriteAllText(SavingSystemConfigSO.Instance.GetFulRequestFileName, text);
        File.WriteAllText(SavingSystemConfigSO.Instance.GetFulResponseFileName, text);
        _ = new ResponseInterceptor();

        Assert.Null(new RequestInterceptor().Front);
        Assert.Null(Offline<UserDetails>(new UserProfileRequest()));
        // After the damage, storing has to work as usual; a reader that gave up for good would
        // fail here.
        History.Store(new UserProfileRequest(), new UserDetails { userName = "Ada" });
        Assert.Equal("Ada", Offline<UserDetails>(new UserProfileRequest())?.userName);
    });

    [Fact]
    public void The_good_requests_of_a_damaged_queue_are_still_sent() => Isolated.Run(() =>
    {
        using var folder = Open();
        string file = SavingSystemConfigSO.Instance.GetFulRequestFileName;
        var queue = new RequestInterceptor();
        string[] requests =
            [.. Enumerable.Range(1, 3).Select(score => Json.Write(new UpdateScoreRequest { scoreEarned = score }))];
        foreach (string request in requests) queue.EnqueueRequest("", "UpdateScore", request, isPost: true);
        // Taken before the first call of After, which sends the queue until it is empty and so
        // changes the file.
        string whole = File.ReadAllText(file);

        Assert.Equal(requests, After(whole));
        // Cutting nine characters off the end breaks the third record and leaves the two before it
        // whole.
        Assert.Equal(requests[..2], After(whole[..^9]));
        // The search from 5 skips the first record. The cut then leaves 20 characters of the
        // second's head and 10 of its tail, so a broken record lies between two good ones and the
        // reader has to find its way to the third.
        int second = whole.IndexOf("{\"Key\"", 5), third = whole.LastIndexOf("{\"Key\"");
        Assert.Equal([requests[0], requests[2]], After(whole.Remove(second + 20, third - second - 30)));

        List<string> After(string text)
        {
            // Deleted first, so that each case starts from its own text and not from what the last
            // one left.
            KeptFile.Delete(file);
            File.WriteAllText(file, text);
            var found = new RequestInterceptor();
            List<string> sent = [];
            for (; found.Front is { } request; found.Remove(request)) sent.Add(request.data);
            return sent;
        }
    });

    [Fact]
    public void A_stored_answer_serves_only_the_request_that_it_fits() => Isolated.Run(() =>
    {
        using var folder = Open();
        History.Store(new StoreRequest(0), new StoreResponse { message = "store" });
        History.Store(new StoreRequest(1), new StoreResponse { message = "songs" });
        History.Store(new GamePlaySongRequest("7"), new GamePlaySongResponse { maxScore = 70 });
        History.Store(new StorePurchaseProductRequest(), new StorePurchaseProductResponse());
        // Saving and creating a new interceptor make the answers below come from the file, so the
        // parts of a request that tell answers apart have to survive there too.
        History.ForceSave();
        _ = new ResponseInterceptor();

        Assert.Equal("store", Offline<StoreResponse>(new StoreRequest(0))?.message);
        Assert.Equal("songs", Offline<StoreResponse>(new StoreRequest(1))?.message);
        // Type 2 was never stored, and an answer for another type must not stand in for it.
        Assert.Null(Offline<StoreResponse>(new StoreRequest(2)));
        Assert.Equal(70, Offline<GamePlaySongResponse>(new GamePlaySongRequest("7"))?.maxScore);
        Assert.NotEqual(70, Offline<GamePlaySongResponse>(new GamePlaySongRequest("8"))?.maxScore);
        // An answer was stored for the purchase, but it must not be played back, or the player
        // would seem to have bought something again. A sign-in with nothing stored fails as well
        // and does not give null.
        Assert.Equal(ResponseStatus.Failed, Offline<StorePurchaseProductResponse>(new StorePurchaseProductRequest())?.status);
        Assert.Equal(ResponseStatus.Failed, Offline<LoginResponse>(new LoginRequest { userId = "KNOWN" })?.status);
    });

    /// <summary>
    /// Most of these are well-formed JSON and would be stored if that were the test; the last is a
    /// page that a network may send in place of the answer.
    /// </summary>
    [Theory]
    [InlineData("{\"isUnderMaintenance\":true}")]
    [InlineData("{\"status\":1}")]
    [InlineData("{\"forceUpdate\":true}")]
    [InlineData("{\"minimumSupportAppVersion\":111}")]
    [InlineData("<html>Sign in to this network</html>")]
    public void A_configuration_that_cannot_start_the_game_does_not_replace_the_stored_one(string bad) => Isolated.Run(() =>
    {
        using var folder = Open();
        History.SaveResponse("ServerConfig", "{\"locFileVersion\":4}", "", null);
        History.SaveResponse("ServerConfig", bad, "", null);
        // Compared as raw text: the earlier configuration has to come back character for
        // character.
        Assert.Equal("{\"locFileVersion\":4}", History.GetTransactionResponse("ServerConfig", "", null));
    });

    [Fact]
    public void Deleting_the_files_forgets_the_old_players_answers_and_spares_what_is_named() => Isolated.Run(() =>
    {
        using var folder = Open();
        var states = Directory.CreateDirectory(Path.Combine(folder.Path, "UserStates"));
        File.WriteAllText(Path.Combine(states.FullName, "Profile"), "");
        File.WriteAllText(Path.Combine(states.FullName, "OwnSongs"), "");
        History.Store(new UserProfileRequest(), new UserDetails { userName = "Ada" });

        SavingSystemConfigSO.Instance.DeleteAllFile("Own");
        // Storing another answer forces the file to be written again. Had the old profile stayed
        // in memory, this save would bring it back.
        History.Store(new LobbySongsRequest(), new LobbySongsResponse());
        History.ForceSave();

        Assert.DoesNotContain("Ada", File.ReadAllText(SavingSystemConfigSO.Instance.GetFulResponseFileName));
        Assert.Equal(["OwnSongs"], states.GetFiles().Select(file => file.Name));
    });

    /// <summary>
    /// The quote inside the key and the lone brace as an email would end a careless match too
    /// early. The search is for "cret" because the quote splits the word, and the part after it is
    /// what would leak. Masking must leave valid JSON, and userName stays readable.
    /// </summary>
    [Fact]
    public void The_log_names_neither_player_nor_device()
    {
        string login = Json.Write(new LoginRequest
        {
            userId = "secret",
            fcmKey = "se\"cret",
            userName = "Ada",
            userSocialinfo = new UserSocialInfo { email = "}", googleId = "secret" },
            userDeviceInfo = new UserDeviceInfo { dvId = "secret" },
            attributes = [new Attributes("DeviceId", "secret")],
        });
        Assert.DoesNotContain("cret", NetLog.Masked(login));
        Assert.Equal("Ada", (string?)Json.Tree(NetLog.Masked(login))?["userName"]);
    }
}
