using Lyr.Net.Transactions;

namespace Quillon.Server.Tests;

/// <summary>Speaks to a server as a game does: over HTTP, with the cipher, and with a fresh number for every request.</summary>
internal sealed class GameLine(HttpClient http, TimeProvider clock)
{
    int number = Random.Shared.Next(1, int.MaxValue / 2);

    public string UserId { get; set; } = "";

    DateTime Now => clock.GetUtcNow().UtcDateTime;

    public GameLine SignIn(string name = "Tester")
    {
        UserId = Get<LoginResponse>(new LoginRequest { userName = name }).userId!;
        return this;
    }

    /// <summary>Asks, and throws unless the answer is a success.</summary>
    public T Get<T>(IBaseRequestDefination request) where T : IBaseResponseDefination
    {
        var answer = Ask<T>(request);
        return answer.HasResponseSucceeded ? answer : throw new InvalidOperationException($"{request}: {answer.Message}");
    }

    public void Do(IBaseRequestDefination request) => Get<EmptyResponse>(request);

    public T Ask<T>(IBaseRequestDefination request) => Json.Read<T>(Send(Json.Write(Address(request))));

    /// <summary>Puts the player and a new number into the request.</summary>
    public IBaseRequestDefination Address(IBaseRequestDefination request)
    {
        (request.UserId, request.PacketCounterId, request.TimeStamp) = (UserId, Interlocked.Increment(ref number), Now);
        return request;
    }

    public string Send(string json) => Post(new StringContent(Seal(json)));

    public string Seal(string json) => TokenGenerator.GetToken(json, Now);

    /// <summary>Posts the body as it is and returns the answer's JSON.</summary>
    public string Post(HttpContent body)
    {
        using var response = http.Send(new HttpRequestMessage(HttpMethod.Post, "/processRequest") { Content = body });
        using var reader = new StreamReader(response.EnsureSuccessStatusCode().Content.ReadAsStream());
        return TokenGenerator.DecryptServerMsg(reader.ReadToEnd(), Now).Split(":::")[0];
    }
}
