using Lyr.Net.Transactions;

namespace Quillon.FetchTool;

/// <summary>Asks a game server as the game does, with its cipher and by its clock.</summary>
public sealed class ServerLine(HttpClient http)
{
    int number = Random.Shared.Next(1, int.MaxValue / 2);
    TimeSpan? ahead;

    /// <summary>Who is asking; empty before the sign-in.</summary>
    public string UserId { get; set; } = "";

    public async Task<T> Ask<T>(IBaseRequestDefination request)
    {
        // The key changes with the server's day.
        ahead ??= DateTimeOffset.FromUnixTimeSeconds(long.Parse(await http.GetStringAsync("/seconds"))) - DateTimeOffset.UtcNow;
        var now = DateTime.UtcNow + ahead.Value;
        (request.UserId, request.PacketCounterId, request.TimeStamp) = (UserId, ++number, now);
        using var body = new StringContent(TokenGenerator.GetToken(Json.Write(request), now));
        using var answer = await http.PostAsync("/processRequest", body);
        string text = await answer.EnsureSuccessStatusCode().Content.ReadAsStringAsync();
        foreach (string key in TokenGenerator.KeysAround(now))
            if (TokenGenerator.TryDecrypt(text, key, out string? json)) return Json.Read<T>(json.Split(TokenGenerator.delimiter)[0]);
        throw new IOException("The server's answer cannot be read.");
    }
}
