/*
 * Checks that a request sent more than once counts once, whether the repeats come together, after
 * a restart or after the server was killed. player.Address prepares a request for sending, and the
 * tests keep the resulting text, so that sending it again is a true repetition; player.Do is for
 * requests that are sent once. The balance and the play count then show how often a request took
 * effect. The server and its player are made anew for each test.
 */
using System.Net.Sockets;

namespace Quillon.Server.Tests;

public sealed class RepeatTests : IDisposable
{
    readonly TestServer server = new();
    readonly GameLine player;

    public RepeatTests() => player = server.Player();

    public void Dispose() => server.Dispose();

    [Fact]
    public void A_repeated_request_gets_its_first_answer_and_takes_effect_once()
    {
        long gems = player.Balance();
        var request = player.Address(Result(Beginners, gems: 2));
        // The eight sends share one text and may overlap, so the server also has to recognise a
        // repeat whose first copy is still being worked on.
        string[] atOnce = [.. Enumerable.Range(0, 8).AsParallel().Select(_ => player.Send(Json.Write(request)))];

        // The answer must survive a restart and three days, and the request is still the same one
        // although its offline mark and time stamp have changed.
        server.Restart();
        server.Now += TimeSpan.FromDays(3);
        (request.IsOffline, request.TimeStamp) = (true, server.Now.UtcDateTime);

        // Eight answers and the late ninth must be one and the same text.
        Assert.Single(atOnce.Append(player.Send(Json.Write(request))).Distinct());
        Assert.Equal((gems + 2, 1), (player.Balance(), player.Progress(Beginners).playedCount));
    }

    [Fact]
    public void What_was_paid_and_booked_stays_so_however_much_the_players_other_machine_does_meanwhile()
    {
        var shield = TestServer.Economy.Products.First(product => product.Gives.ContainsKey("POWERUP_1"));
        server.Give(player, Goods.Gems, 1000);
        List<IBaseRequestDefination> done = [Result(Beginners, gems: 2), Order(shield.Id), new DeductDiamondsRequest(1_000_000)];
        var requests = done.ConvertAll(request => Json.Write(player.Address(request)));
        var outcomes = requests.ConvertAll(Outcome);
        // Puts 600 other requests of the same player in between, so remembering just the latest
        // few would not be enough.
        for (int other = 0; other < 600; other++) player.Do(new DeductDiamondsRequest(0));
        // The third request failed for want of gems and could be paid now. Judged afresh it would
        // succeed, and the final balance would not be exactly 2,000,000.
        server.Give(player, Goods.Gems, 2_000_000);

        Assert.Equal(outcomes, requests.ConvertAll(Outcome));
        Assert.Equal(["Success", "Success", "Failed"], outcomes.Select(outcome => $"{outcome.Status}"));
        Assert.Equal((2_000_000, 1, 1), (player.Balance(), player.Balance("POWERUP_1"), player.Progress(Beginners).playedCount));

        (ResponseStatus Status, string? Message, int Type) Outcome(string request)
        {
            // Compares status, message and type, and leaves the rest of the answer free to differ.
            var answer = Json.Read<EmptyResponse>(player.Send(request));
            return (answer.status, answer.message, answer.packetType);
        }
    }

    [Fact]
    public void A_refusal_stands_when_its_request_comes_again()
    {
        string request = Json.Write(player.Address(new DeductDiamondsRequest(500)));
        string refusal = player.Send(request);
        server.Give(player, Goods.Gems, 500);

        // The gems are there by now, yet the first verdict holds and the 500 stay untouched.
        Assert.Equal(refusal, player.Send(request));
        Assert.Equal(500, player.Balance());
    }

    [Fact]
    public void Numbers_are_each_players_own_and_zero_is_unchecked()
    {
        var other = server.Player();
        long gems = player.Balance();

        foreach (var (who, number) in new[] { (player, 7), (other, 7), (other, 0), (other, 0) })
            who.Send(Json.Write(new DeductDiamondsRequest(1) { userId = who.UserId, packetCounterId = number }));

        // Both players start with the same balance. The other one pays for number 7 and twice for
        // number 0, three in all; if 7 were shared between players, or 0 were checked for repeats,
        // it would be two.
        Assert.Equal((gems - 1, gems - 3), (player.Balance(), other.Balance()));
    }

    [Fact]
    public void A_repeated_first_sign_in_makes_one_account()
    {
        // A first sign-in has no user id yet, so the device has to tell a repeat from a newcomer:
        // all of these calls carry the number 7.
        Assert.Equal(SignIn("laptop"), SignIn("laptop"));
        Assert.NotEqual(SignIn("laptop"), SignIn("desktop"));

        string? SignIn(string device) => Json.Read<LoginResponse>(server.Stranger()
            .Send(Json.Write(new LoginRequest { packetCounterId = 7, userDeviceInfo = new() { dvId = device } }))).userId;
    }

    [Fact]
    public void Purchases_at_the_same_moment_cannot_spend_the_same_gems()
    {
        server.Give(player, Goods.Gems, 50);

        int sold = Enumerable.Range(0, 20).AsParallel()
            .Count(_ => player.Ask<EmptyResponse>(new DeductDiamondsRequest(10)).HasResponseSucceeded);

        // Fifty gems pay for five purchases of ten, and the other fifteen must fail, however the
        // calls overlap.
        Assert.Equal((5, 0), (sold, player.Balance()));
    }

    [Fact]
    public async Task A_server_killed_at_any_moment_has_lost_and_doubled_nothing()
    {
        const int Kills = 6, Buyers = 8;
        string data = server.Folder.File("data");
        var shield = TestServer.Economy.Products.First(product => product.Gives.ContainsKey("POWERUP_1"));
        server.Give(player, Goods.Gems, 1_000_000);
        // The server in the other process is not given the test's clock, so the test's clock is
        // set to the real time before the two take turns on the same data.
        server.Now = DateTimeOffset.UtcNow;
        // A folder has one server at a time, so this one has to let go before another can start.
        server.Server.Dispose();

        int bought = 0;
        bool lastLife = false;

        // With several under way, a kill is likely to find one that is committed and not yet answered.
        var buying = Task.WhenAll(Enumerable.Range(0, Buyers).Select(_ => Task.Run(() =>
        {
            while (!Volatile.Read(ref lastLife))
            {
                // The text is made once per purchase and sent until it is answered. Addressing it
                // anew for each try would turn a retry into a second purchase.
                SendUntilAnswered(Json.Write(player.Address(Order(shield.Id))));
                Interlocked.Increment(ref bought);
            }
        })));
        for (int life = 0; life < Kills; life++)
        {
            using var alone = StartAlone(data);
            // Each life lasts for 50 to 149 more answered purchases: with 200 answered and 70
            // drawn, the kill comes at 270. Six lives make at least 300.
            int goal = bought + Random.Shared.Next(50, 150);
            Assert.True(SpinWait.SpinUntil(() => Volatile.Read(ref bought) >= goal, TimeSpan.FromMinutes(2)), alone.Output);
            alone.Kill();
        }
        // Buyers look at this flag between purchases, so each still finishes the one it has begun.
        // That takes a running server, which is why the restart comes before the wait.
        Volatile.Write(ref lastLife, true);
        server.Restart();
        await buying.WaitAsync(TimeSpan.FromMinutes(2));

        // Each answered purchase must have brought one shield and cost its price once. A lost one
        // would leave too few shields, a doubled one too many.
        Assert.Equal((bought, 1_000_000 - bought * shield.Price[Price.Gems]), (player.Balance("POWERUP_1"), player.Balance()));
    }

    static Isolated StartAlone(string data) => Isolated.Start(() =>
    {
        using var alone = GameServer.Start(new ServerOptions(data));
        // Keeps the server up until it is killed. The test waits two minutes at most for its goal,
        // well within these five.
        Thread.Sleep(TimeSpan.FromMinutes(5));
    });

    void SendUntilAnswered(string request)
    {
        while (true)
        {
            try
            {
                player.Send(request);
                return;
            }
            catch (Exception error) when (error is HttpRequestException or IOException or SocketException)
            {
                Thread.Sleep(20);
            }
        }
    }
}
