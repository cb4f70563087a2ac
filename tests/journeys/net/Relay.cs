using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Quillon.Journeys.Net;

/// <summary>A node on a real socket that passes requests on to the server, and can spoil what comes back.</summary>
sealed class Relay : IDisposable
{
    readonly TcpListener listener;
    readonly HttpClient http = new();

    /// <param name="port">Any that is free, unless it takes a server's place.</param>
    public Relay(int port = 0)
    {
        listener = new(IPAddress.Loopback, port);
        listener.Start();
    }

    public enum Damage { None, BrokenOff, Empty, Silence }

    public string Node => $"http://{listener.LocalEndpoint}/processRequest";

    /// <summary>A game whose only node is a relay to its server.</summary>
    public static void Play(Action<Journey, Relay> body, bool getsMessages = false)
    {
        using var relay = new Relay();
        Journey.Play(game =>
        {
            relay.LeadTo(game.Server.Address);
            body(game, relay);
        }, new()
        {
            GetsMessages = getsMessages,
            Server = server => server with { Configure = config => config.serverNodes = [relay.Node] },
        });
    }

    /// <summary>What happens to the answer, by the members of its request.</summary>
    public Func<Newtonsoft.Json.Linq.JObject, Damage> Spoil { get; set; } = _ => Damage.None;

    /// <summary>Changes the answers to operations, by the packet type.</summary>
    public Action<GamePacketType, Newtonsoft.Json.Linq.JObject>? Edit { get; set; }

    /// <summary>Until this is called, connections are taken and nothing is ever said.</summary>
    /// <param name="server">None is a hotel's line, on which a login page answers whatever is asked.</param>
    public void LeadTo(string? server) => Task.Run(async () =>
    {
        while (true) _ = Serve(await listener.AcceptTcpClientAsync(), server);
    });

    public void Dispose()
    {
        listener.Dispose();
        http.Dispose();
    }

    async Task Serve(TcpClient client, string? server)
    {
        using var reader = new StreamReader(client.GetStream(), Encoding.Latin1);
        string[] start = (await reader.ReadLineAsync())!.Split(' ');
        char[] body = [];
        while (await reader.ReadLineAsync() is { Length: > 0 } header)
            if (header.Split(": ") is ["Content-Length", var length]) body = new char[int.Parse(length)];
        if (body.Length > 0) await reader.ReadBlockAsync(body);
        if (server is null)
        {
            await Answer(client, "<html>Welcome to our hotel!</html>", type: "text/html");
            return;
        }

        using var request =
            new HttpRequestMessage(new HttpMethod(start[0]), server + start[1]) { Content = new StringContent(new(body)) };
        string answer = await (await http.SendAsync(request)).Content.ReadAsStringAsync();
        var damage = Damage.None;
        if (ServerCipher.TryOpenRequest(new(body), JourneyClock.Now, out string? json))
        {
            var members = Json.Tree(json)!;
            damage = Spoil(members);
            if (Edit is not null) answer = Edited((GamePacketType)(int)members["packetType"]!, answer);
        }
        // Nothing would hold on to an endless wait, and the garbage collector would hang up.
        if (damage == Damage.Silence) await Task.Delay(TimeSpan.FromHours(1));
        if (damage == Damage.Empty) answer = "";

        await Answer(client, answer, sent: damage == Damage.BrokenOff ? answer.Length / 2 : answer.Length);
    }

    static async Task Answer(TcpClient client, string answer, int? sent = null, string type = "text/plain")
    {
        string head = $"HTTP/1.1 200 OK\r\nConnection: close\r\nContent-Type: {type}\r\nContent-Length: {answer.Length}\r\n\r\n";
        await client.GetStream().WriteAsync(Encoding.Latin1.GetBytes(head + answer[..(sent ?? answer.Length)]));
    }

    string Edited(GamePacketType type, string answer)
    {
        var members = Json.Tree(TokenGenerator.DecryptServerMsg(answer, JourneyClock.Now))!;
        Edit!(type, members);
        return ServerCipher.SealAnswer(Json.Write(members), JourneyClock.Now);
    }
}
