namespace Quillon.Server;

/// <summary>The first answers to requests that changed something, kept for when a game has to ask again.</summary>
static class AnswerTable
{
    // A game repeats a request before it gets far with others, so this is ample.
    const int KeptPerPlayer = 500;

    public static string? FirstAnswer(this Database database, string request) =>
        database.Text($"SELECT answer FROM answers WHERE request = {request}");

    /// <summary>Nothing is kept for a player who does not exist.</summary>
    public static void KeepAnswer(this Database database, string request, string player, string answer)
    {
        database.Run($"""
            INSERT INTO answers (request, player, answer) SELECT {request}, id, {answer} FROM players WHERE id = {player}
            """);
        database.Run($"""
            DELETE FROM answers WHERE player = {player}
            AND id <= (SELECT id FROM answers WHERE player = {player} ORDER BY id DESC LIMIT 1 OFFSET {KeptPerPlayer})
            """);
    }
}
