namespace Quillon.Server;

/// <summary>
/// The first answers to requests that changed something, kept for when a game has to ask again. That may be weeks later, when its
/// machine is switched on again, and the player may have played on another one meanwhile.
/// </summary>
static class AnswerTable
{
    /// <summary>Of older ones only the outcome is kept, which is all that it takes to pay and to count once.</summary>
    const int WholePerPlayer = 500;

    /// <summary>Of all players together, in 11 MB. Ten who play an hour a day need six weeks for as many.</summary>
    const int Kept = 50_000;

    public static string? FirstAnswer(this Database database, string request) =>
        database.Text($"SELECT answer FROM answers WHERE request = {request}");

    /// <summary>Nothing is kept for a player who does not exist.</summary>
    public static void KeepAnswer(this Database database, string request, string player, string answer)
    {
        database.Run($"""
            INSERT INTO answers (request, player, answer) SELECT {request}, id, {answer} FROM players WHERE id = {player}
            """);
        database.Run($"""
            UPDATE answers SET answer = json_object(
                'packetType', answer ->> 'packetType', 'status', answer ->> 'status', 'message', answer ->> 'message')
            WHERE id = (SELECT id FROM answers WHERE player = {player} ORDER BY id DESC LIMIT 1 OFFSET {WholePerPlayer})
            """);
        database.Run($"DELETE FROM answers WHERE id <= (SELECT max(id) FROM answers) - {Kept}");
    }
}
