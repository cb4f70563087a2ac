using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Quillon.Journeys.Net;

/// <summary>A node on a real socket that passes requests on to the server, and can spoil what comes back.</summary>
sealed class Relay : IDisposable
{
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly HttpClient http = new(new SocketsHttpHandler { UseProxy = false });

    public Relay() => listener.Start();

    public enum Damage { None, BrokenOff, Empty }

    public string Node => $"http://{listener.LocalEndpoint}/processRequest";

    /// <summary>What happens to the answer, by the members of its request.</summary>
    public Func<Newtonsoft.Json.Linq.JObject, Damage> Spoil { get; set; } = _ => Damage.None;

    /// <summary>Until this is called, connections are taken and nothing is ever said.</summary>
    public void LeadTo(string server) => Task.Run(async () =>
    {
        while (true) _ = Serve(await listener.AcceptTcpClientAsync(), server);
    });

    public void Dispose()
    {
        listener.Dispose();
        http.Dispose();
    }

    async Task Serve(TcpClient client, string server)
    {
        using var reader = new StreamReader(client.GetStream(), Encoding.Latin1);
        string[] start = (await reader.ReadLineAsync())!.Split(' ');
        char[] body = [];
        while (await reader.ReadLineAsync() is { Length: > 0 } header)
            if (header.Split(": ") is ["Content-Length", var length]) body = new char[int.Parse(length)];
        if (body.Length > 0) await reader.ReadBlockAsync(body);

        using var request =
            new HttpRequestMessage(new HttpMethod(start[0]), server + start[1]) { Content = new StringContent(new(body)) };
        string answer = await (await http.SendAsync(request)).Content.ReadAsStringAsync();
        var damage = ServerCipher.TryOpenRequest(new(body), DateTime.UtcNow, out string? json)
            ? Spoil(Json.Tree(json)!)
            : Damage.None;
        if (damage == Damage.Empty) answer = "";

        string sent = damage == Damage.BrokenOff ? answer[..(answer.Length / 2)] : answer;
        await client.GetStream().WriteAsync(
            Encoding.Latin1.GetBytes($"HTTP/1.1 200 OK\r\nConnection: close\r\nContent-Length: {answer.Length}\r\n\r\n{sent}"));
    }
}
