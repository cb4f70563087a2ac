/*
 * Sends masses of random, broken and bent requests to one server from several threads and checks
 * that nobody's belongings change wrongly. Request builds a request of a random packet type,
 * Sealed packs it for the player, and Send spreads the bodies over the senders, each with a
 * mutator of its own. The first test begins with a player who has nothing left to gain or spend,
 * so every change shows; the second begins with a rich one and looks for overdrawn balances. In
 * both, a bystander on the same server must keep exactly what he had.
 */
using System.Text;
using Lyr.LiveEvents;
using Xunit.Abstractions;

namespace Quillon.Server.Tests;

/// <summary>Every body must get an answer, and <see cref="TestServer"/> fails the test on any fault inside the server.</summary>
public sealed class FuzzTests(ITestOutputHelper output) : IDisposable
{
    const int Senders = 4;
    static readonly Economy Economy = TestServer.Economy;
    /// <summary>
    /// The packets are sorted, so a mutator's choice does not hang on the order of the dictionary.
    /// </summary>
    static readonly GamePacketType[] Packets = [.. Operation.All.Keys.Order()];

    readonly TestServer server = new();

    public void Dispose() => server.Dispose();

    [Fact]
    public async Task A_hundred_thousand_bad_bodies_change_no_balance()
    {
        const int Bodies = 100_000;
        var (player, bystander) = (server.Player(), server.Player());
        LeaveNothingToClaim(player);
        // Taken only after the gifts have been collected, since those change the belongings. Both
        // are JSON texts and therefore compare by content.
        var before = (Player: Belongings(player), Bystander: Belongings(bystander));
        int handled = 0;

        await Send(Bodies, bystander, (mutator, index) =>
        {
            // A result on a real song would be a true report however it was bent, so those come only in the test below.
            string json = Request(mutator, player, change: request => (request as UpdateScoreRequest)?.songId = "no such song");
            // Of eight bodies, one is raw noise, one noise in Base64, two are sealed requests with
            // broken bytes, one is sealed after its text was broken, and three are sealed with
            // bent values but whole JSON.
            HttpContent body = (index % 8) switch
            {
                0 => new ByteArrayContent(mutator.Noise(600)),
                1 => new StringContent(Convert.ToBase64String(mutator.Noise(600))),
                2 or 3 => new ByteArrayContent(mutator.BreakBytes(Encoding.UTF8.GetBytes(player.Seal(json)))),
                4 => Sealed(player, mutator.BreakText(json)),
                _ => Sealed(player, mutator.BendValues(json)),
            };
            var answer = Json.Read<EmptyResponse>(player.Post(body));
            // Several senders count at the same time, so a plain increment could lose some.
            if (answer.status != ResponseStatus.InvalidFormat) Interlocked.Increment(ref handled);

            // Looking only at the end would miss a gem that one request gains and another spends.
            if (answer.HasResponseSucceeded && Operation.All[(GamePacketType)answer.packetType].Changes)
                Assert.Equal(before.Player, Belongings(player));
        });

        output.WriteLine($"{handled} of {Bodies} bodies were still requests and reached an operation.");
        // At least 20,000 of the 100,000 must get past the format check, or the test would say
        // little about the operations behind it.
        Assert.InRange(handled, Bodies / 5, Bodies);
        Assert.Equal(before, (Belongings(player), Belongings(bystander)));
    }

    [Fact]
    public async Task Wild_requests_of_a_rich_player_overdraw_nothing_and_touch_nobody_else()
    {
        var (player, bystander) = (server.Player(), server.Player());
        server.Edit(player, stored => stored.Balances = Economy.BalanceKeys.ToDictionary(key => key, _ => 5000L));
        string before = Belongings(bystander);

        await Send(12_000, bystander, (mutator, index) =>
        {
            string json = Request(mutator, player, change: _ => { });
            // Every second request goes out unbent, so that enough of them succeed and really
            // spend something.
            player.Post(Sealed(player, index % 2 == 0 ? json : mutator.BendValues(json)));
        });

        Assert.All(player.Profile().userBalance!.Values, balance => Assert.InRange(balance, 0, int.MaxValue));
        // The answers are not looked at above, so this shows that at least some runs were
        // accepted.
        Assert.True(player.Profile().playedCount > 0);
        Assert.Equal(before, Belongings(bystander));
    }

    static string Request(Mutator mutator, GameLine player, Action<IBaseRequestDefination> change)
    {
        var packet = mutator.Any(Packets);
        var request = (IBaseRequestDefination)mutator.Make(Operation.All[packet].RequestType);
        // The mutator may have put any number here, but the packet type has to match the kind of
        // request. The field is found by reflection because the type is known only at run time.
        request.GetType().GetField("packetType")!.SetValue(request, (int)packet);
        change(request);
        player.Address(request);
        // Set after Address, so that this id is the one sent and the deletion does not hit the
        // test's own player.
        if (packet == GamePacketType.DeleteAccount) request.UserId = "somebody else";
        return Json.Write(request);
    }

    // A flipped bit can make a deletion of any request, and the test needs its player to the end.
    static StringContent Sealed(GameLine player, string json) => new(player.Seal(
        Json.TryRead(json, out Envelope? request) && request.packetType == (int)GamePacketType.DeleteAccount
            ? json.Replace(player.UserId, "x")
            : json));

    static string Belongings(GameLine player)
    {
        var profile = player.Profile();
        return Json.Write(new object?[] { profile.userBalance, profile.userNonAccumulatedProduct, profile.totalSongs });
    }

    // With nothing to spend and every gift taken, any change of a balance is a fault.
    void LeaveNothingToClaim(GameLine player)
    {
        // Whoever enters the week's race is given a song.
        foreach (var live in player.Get<GetAllLiveEventsDataResponse>(new EventsInfoRequest()).liveEventsData!)
            player.Do(new JoinEventRequest { eventId = live.eventId });
        player.Do(new CollectDailyDiamonds());
        player.Do(new CollectLobbyRewardsRequest());
        // Watches one ad after another until the server reports that none remain.
        while (player.Get<UserWatchAdResponse>(Ad()).remaingAdCount > 0) { }
        // Comes last, because the calls above may pay something in, and this replaces the balances
        // as a whole.
        server.Edit(player, stored =>
        {
            (stored.Balances, stored.Payments, stored.Profile.WasLinked) = (new() { [Goods.Slots] = 2 }, new(), true);
            // Marks every notification of the rules as seen, so none is left to bring a gift.
            stored.SeenNotifications = [.. Economy.Messages.Notifications.Select(rule => rule.Id)];
        });
    }

    Task Send(int count, GameLine bystander, Action<Mutator, int> send)
    {
        var events = bystander.Get<GetAllLiveEventsDataResponse>(new EventsInfoRequest()).liveEventsData!;
        var rewards = bystander.Get<UserEventRewardsResponse>(new UserEventRewardsRequest()).userEventRewardsMap!;
        // Words the server knows, so that mutated requests get past the first checks. Those listed
        // twice have twice the chance in an even draw.
        string[] words =
        [
            .. Economy.Songs.Take(4).Select(song => song.Id), .. events.Select(live => live.eventId!),
            .. events.Select(live => live.taskGroups![0].tasks![0].taskId!), "SUCCESS", "SUCCESS", "GEMS", "GEMS", "COINS", "AD",
            "SCORE", "WATCHAD", "AdSuccess", "numberOfRounds", "GAMEPLAY_MINIMIZED", "LOBBY_VISIT_COUNT",
            "50", "1:1,5:2,", "Bronze",
        ];
        // Numbers that occur as ids or counts, together with today's day number and the first free
        // reward of each event.
        int[] numbers =
        [
            0, 1, 2, 3, 4, 101, 2002, 2003, 3001, 3002, 3101, 3301, 4001, 5000, ForSale.ProductId,
            (server.Now - DateTimeOffset.UnixEpoch).Days, .. rewards.Values.Select(tracks => tracks["free"][0].eventRewardId),
        ];
        // The senders block while they wait for answers, so each asks for a long-running thread.
        // WhenAll passes a failed assertion on to the awaiting test.
        return Task.WhenAll(Enumerable.Range(0, Senders).Select(seed => Task.Factory.StartNew(() =>
        {
            // The seed is the sender's number, so each sender draws from the same sequence in
            // every run, though the order between senders varies.
            var mutator = new Mutator(seed, words, numbers);
            // Whole-number division drops a remainder: 100,000 gives 25,000 for each of four
            // senders. The index begins at 0 for each, so all of them send the same mixture.
            for (int index = 0; index < count / Senders; index++) send(mutator, index);
        }, TaskCreationOptions.LongRunning)));
    }
}
