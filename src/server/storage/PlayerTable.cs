/*
 * Stores each player as one JSON document, with a few of its values repeated in columns for
 * boards, cards and search to read without parsing it. LoadPlayer reads only the document, and
 * Save writes both, so a column changed by itself would be overwritten at the next Save. Deleting
 * a player leaves a hash behind, by which WasDeleted knows the id again.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using Microsoft.Data.Sqlite;

namespace Quillon.Server;

/// <summary>What other players see of a player.</summary>
sealed record Card(int Number, string Id, string Name, string Picture, int Level, string Border, string Background)
{
    /// <summary>Reads the first seven columns of the table of players.</summary>
    public static Card Read(SqliteDataReader row) => new(
        row.GetInt32(0), row.GetString(1), row.GetString(2), row.GetString(3), row.GetInt32(4),
        row.GetString(5), row.GetString(6));
}

/// <summary>Loads, saves and finds players.</summary>
static class PlayerTable
{
    /// <summary>
    /// Null if there is no such player. The database's own format is used because its converter
    /// turns times in the future into now.
    /// </summary>
    public static Player? LoadPlayer(this Database database, string id) =>
        database.Text($"SELECT state FROM players WHERE id = {id}") is { } state
            ? JsonSerializer.Deserialize(state, database.Format.Player)
            : null;

    public static void Save(this Database database, Player player)
    {
        var profile = player.Profile;
        // Nulls, zeros and false are left out, such as a Level of 0; loading gives them back as
        // defaults.
        string state = JsonSerializer.Serialize(player, PlayerFormat.Default.Player);
        // Not an upsert, which would use up a player number each time.
        int known = database.Run($"""
            UPDATE players SET name = {profile.Name}, picture = {profile.Picture}, level = {player.Level},
                border = {profile.Border}, background = {profile.Background}, state = {state}
            WHERE id = {player.Id}
            """);
        // SQLite counts a matched row even if its values stay the same, so 0 means that the player
        // is new.
        if (known > 0) return;

        database.Run($"""
            INSERT INTO players (id, name, picture, level, border, background, state) VALUES (
                {player.Id}, {profile.Name}, {profile.Picture}, {player.Level}, {profile.Border}, {profile.Background}, {state})
            """);
    }

    /// <summary>Only a hash of the id stays.</summary>
    public static void Delete(this Database database, string id)
    {
        // The foreign keys take the player's links, scores, friendships and answers along. Only
        // inside a Transaction do this and the next statement succeed or fail together.
        database.Run($"DELETE FROM players WHERE id = {id}");
        // IGNORE lets the same id be deleted twice.
        database.Run($"INSERT OR IGNORE INTO deleted (player) VALUES ({TokenGenerator.ConvertStringTOHash(id)})");
    }

    /// <summary>
    /// Must hash just as Delete does, or no id would be found.
    /// </summary>
    public static bool WasDeleted(this Database database, string id) =>
        database.Number($"SELECT count(*) FROM deleted WHERE player = {TokenGenerator.ConvertStringTOHash(id)}") > 0;

    /// <summary>
    /// A null id finds nobody, since in SQL nothing equals NULL. The columns must stay in the order
    /// in which Card.Read takes them.
    /// </summary>
    public static Card? CardOf(this Database database, string? id) => database
        .Rows($"SELECT number, id, name, picture, level, border, background FROM players WHERE id = {id}", Card.Read)
        .FirstOrDefault();

    /// <summary>The player with the second id comes first, then who has the part in his name.</summary>
    public static List<Card> Search(this Database database, string part, string tagged, string except, int most) =>
        database.Rows($"""
            SELECT number, id, name, picture, level, border, background FROM players
            WHERE (id = {tagged} OR instr(lower(name), lower({part})) > 0) AND id <> {except}
            ORDER BY id <> {tagged}, length(name), number LIMIT {most}
            """, Card.Read);
}

[JsonSourceGenerationOptions(DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault)]
[JsonSerializable(typeof(Player))]
sealed partial class PlayerFormat : JsonSerializerContext;
