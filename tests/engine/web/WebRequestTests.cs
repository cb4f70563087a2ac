/*
 * Checks web requests against a tiny server on this machine and an asset request against a file.
 * Serve opens a port, answers a single request with raw bytes and returns the address to ask. The
 * network works in the background, but a request is done only once a frame has been stepped, so
 * every test steps the engine before it reads the outcome.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Kite.Tests;

public class WebRequestTests
{
    /// <summary>Answers one request with the given bytes and hangs up; without any it stays silent.</summary>
    static string Serve(string? answer, string? later = null)
    {
        // Port 0 lets the system choose a free one. As the listener has started before the address
        // is returned, a request that comes before the accept waits in the queue.
        var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        Task.Run(async () =>
        {
            using var client = await listener.AcceptSocketAsync();
            await client.ReceiveAsync(new byte[4096]);
            if (answer is null) await Task.Delay(Timeout.Infinite);
            else await client.SendAsync(Encoding.UTF8.GetBytes(answer));
            if (later is null) return;
            // Longer than the patience of 1.5 used below, so the rest comes after that time has
            // run out.
            await Task.Delay(2500);
            await client.SendAsync(Encoding.UTF8.GetBytes(later));
        });
        return $"http://{listener.LocalEndpoint}/";
    }

    /// <summary>
    /// The third answer promises 50 bytes and ends after 3: neither its status nor its text is
    /// kept. The 404 keeps both.
    /// </summary>
    [Theory]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 5\r\n\r\nhello", WebResult.Success, 200, "hello")]
    [InlineData("HTTP/1.1 404 Gone\r\nContent-Length: 2\r\n\r\nno", WebResult.ProtocolError, 404, "no")]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 50\r\n\r\ncut", WebResult.ConnectionError, 0, "")]
    [InlineData(null, WebResult.ConnectionError, 0, "")]
    public void An_answer_arrives_between_frames_and_half_a_one_counts_as_none(
        string? answer, WebResult result, int status, string text) =>
        Isolated.Run(() =>
        {
            // A proxy is never asked for a server on this machine.
            HttpClient.DefaultProxy = new WebProxy("nowhere.invalid");
            // Only the silent server gets a short timeout, so that no other case can fail for lack
            // of time.
            var request = WebRequest.Get(Serve(answer), timeout: answer is null ? 0.2f : 60).Send();
            SpinWait.SpinUntil(() => !Background.IsBusy);
            // The background work is over, yet the request is not done until the next step hands
            // the answer in.
            Assert.False(request.IsDone);

            Engine.Step();
            Assert.Equal((result, status, text), (request.Result, request.Status, request.Text));
            Assert.Equal(answer is null, request.Error?.Contains("timeout") ?? false);
        });

    [Fact]
    public void Patience_ends_with_the_first_word_of_the_answer() => Isolated.Run(() =>
    {
        var silent = new WebRequest("GET", Serve(null)) { Patience = 1.5f }.Send();
        // The head comes at once and the body 2.5 seconds later. The silent server shows that the
        // same patience does run out when no byte comes.
        string slowServer = Serve("HTTP/1.1 200 OK\r\nContent-Length: 5\r\n\r\n", "hello");
        var slow = new WebRequest("GET", slowServer) { Patience = 1.5f }.Send();
        Assert.True(Headless.StepUntil(() => silent.IsDone && slow.IsDone));
        Assert.Equal((WebRequest.TimedOut, "hello"), (silent.Error, slow.Text));
    });

    [Fact]
    public void An_answer_that_does_not_end_is_given_up() => Isolated.Run(() =>
    {
        // Without a Content-Length the body lasts until the connection closes, which the later
        // part delays. The 2000 bytes already exceed the limit of 1000, and none of them are kept.
        string endless = Serve("HTTP/1.1 200 OK\r\n\r\n" + new string('x', 2000), later: "x");
        var request = new WebRequest("GET", endless) { MostBytes = 1000 }.Send();
        Assert.True(Headless.StepUntil(() => request.IsDone));
        Assert.Equal((WebResult.ConnectionError, 0), (request.Result, request.Bytes.Length));
    });

    [Fact]
    public void A_file_that_is_not_the_asset_asked_for_is_an_error()
    {
        // Declared outside Isolated.Run, so the folder outlives the request that reads from it.
        using var folder = new TempFolder();
        File.WriteAllText(folder.File("a b.png"), "no picture");
        Isolated.Run(() =>
        {
            // The space in the name becomes %20 in the address, so the request has to decode it to
            // find the file.
            string address = new Uri(folder.File("a b.png")).AbsoluteUri;
            var request = new AssetRequest<Texture>(address, bytes => Texture.FromBytes(bytes));
            Assert.True(request.Send() is { } sent && Headless.StepUntil(() => sent.IsDone));
            Assert.Equal((WebResult.DataError, null), (request.Result, request.Asset));
        });
    }
}
