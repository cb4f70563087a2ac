/*
 * Tests the STOMP side of NetworkController against a small WebSocket server in the same process.
 * Serve starts that server on the thread pool and hands back its address, and it moves on one turn
 * for each frame the client sends. Meanwhile the test thread steps the game with Until. Line
 * writes callbacks and the closing reason into one list, so the order of its entries is what the
 * tests compare.
 */
using System.Net;
using System.Net.Sockets;
using System.Net.WebSockets;
using System.Text;
using Lyr.Net;
using StompHelper;

namespace Quillon.Tests.Net;

public class SocketTests
{
    sealed class Line : NetworkController
    {
        public readonly List<string> Heard = [];

        public override void OnClose(string reason) => Heard.Add($"closed: {reason}");
    }

    /// <summary>Answers each frame that it gets with the frames of its turn, and says goodbye after the last.</summary>
    static string Serve(List<string> received, params string[][] answers)
    {
        // HttpListener needs a definite port in its prefix, so a TcpListener on port 0 first lets
        // the system choose a free one.
        var free = new TcpListener(IPAddress.Loopback, 0);
        free.Start();
        string address = $"{free.LocalEndpoint}/";
        free.Stop();
        var listener = new HttpListener { Prefixes = { $"http://{address}" } };
        listener.Start();
        Task.Run(async () =>
        {
            var socket = (await (await listener.GetContextAsync()).AcceptWebSocketAsync(null)).WebSocket;
            byte[] block = new byte[1024];
            foreach (string[] frames in answers)
            {
                // One receive is one turn, so a client frame must fit into the block of 1024 bytes
                // to be recorded whole.
                var part = await socket.ReceiveAsync(block, default);
                received.Add(Encoding.UTF8.GetString(block, 0, part.Count));
                foreach (string frame in frames)
                    await socket.SendAsync(Encoding.UTF8.GetBytes(frame), WebSocketMessageType.Text, true, default);
            }
            await socket.CloseAsync(WebSocketCloseStatus.NormalClosure, "enough", default);
        });
        return $"ws://{address}";
    }

    // The server takes real time.
    static void Until(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(() =>
    {
        Headless.Step();
        return condition();
    }, 20_000));

    [Fact]
    public void Messages_reach_who_subscribed_to_their_destination_one_a_frame() => Isolated.Run(() => BareGame.Play(() =>
    {
        // A proxy is never asked for a server on this machine.
        HttpClient.DefaultProxy = new WebProxy("nowhere.invalid");
        var line = new Line();
        Utils.EventAsync(new Lyr.GameEvents.AddAppController(line));
        List<string> received = [];
        List<long> frames = [];
        const string News = "/topic/news";
        // Turn one answers CONNECT, turn two SUBSCRIBE and turn three UNSUBSCRIBE. The second turn
        // packs two messages into one WebSocket frame, with padded headers, a colon inside a value
        // and a foreign destination.
        line.CreateWebSocket(Serve(received,
            ["CONNECTED\nversion:1.1\n\n\0"],
            [
                "MESSAGE\r\n destination : /topic/news \r\nat:12:30\r\n\r\nfirst\nline\n\0", "MESSAGE\ndestination:/other\n\nlost\0",
                $"MESSAGE\ndestination:{News}\n\nsecond\0",
            ],
            [$"MESSAGE\ndestination:{News}\n\nlate\0"]), "", isStompFormat: true);

        // What is said before the connection stands is not lost.
        line.StompMessage(StompClientCommand.CONNECT, [], "CONNECTED", key =>
        {
            line.Heard.Add(key);
            line.StompMessage(StompClientCommand.SUBSCRIBE, new() { ["destination"] = News, ["id"] = "1" }, News,
                body =>
                {
                    line.Heard.Add(body);
                    frames.Add(Time.Frame);
                });
        });
        Until(() => line.Heard.Count == 1);
        // No game frame runs during this pause, so both news can be waiting when stepping resumes.
        // Different frame numbers then come from the delivery and not from the arrival.
        Thread.Sleep(200);
        Until(() => line.Heard.Count == 3);
        line.StompMessage(StompClientCommand.UNSUBSCRIBE, new() { ["id"] = "1" }, News, null);
        // The fourth entry is the goodbye. "late" was sent before it, after the unsubscribing, and
        // must not show up.
        Until(() => line.Heard.Count == 4);

        Assert.Equal(["CONNECTED", "first\nline", "second", "closed: enough"], line.Heard);
        Assert.True(frames[0] < frames[1]);
        Assert.Equal("SUBSCRIBE\ncontent-length:0\ndestination:/topic/news\nid:1\n\n\0", received[1]);
    }));

    [Fact]
    public void A_message_that_does_not_end_closes_the_line() => Isolated.Run(() => BareGame.Play(() =>
    {
        var line = new Line();
        Utils.EventAsync(new Lyr.GameEvents.AddAppController(line));
        // 17 << 20 is 17,825,792 one-byte characters without the closing \0, so no message can
        // ever be completed from them.
        line.CreateWebSocket(Serve([], [new string('x', 17 << 20)], []), "", isStompFormat: true);
        line.StompMessage(StompClientCommand.CONNECT, [], "CONNECTED", null);
        Until(() => line.Heard.Count > 0);
        BareGame.Errors.Clear();
        Assert.Equal(["closed: "], line.Heard);
    }));
}
