using System.Text.Json;
using System.Text.Json.Serialization;

namespace Quillon.Server;

/// <summary>What a turn of an event began with.</summary>
/// <param name="Rule">Its rule, with its own occasion only.</param>
/// <param name="Songs">The ids of all songs that there were, in the order in which the turn takes them.</param>
sealed record EventTurn(EventRule Rule, string[] Songs);

/// <summary>Keeps the turns of the events, so that no new edition of the game changes one that is being played.</summary>
static class TurnTable
{
    public static EventTurn? TurnOf(this Database database, string id) =>
        database.Text($"SELECT state FROM turns WHERE event = {id}") is { } state
            ? JsonSerializer.Deserialize(state, TurnFormat.Default.EventTurn)
            : null;

    public static EventTurn Keep(this Database database, string id, EventTurn turn)
    {
        database.Run(
            $"INSERT INTO turns (event, state) VALUES ({id}, {JsonSerializer.Serialize(turn, TurnFormat.Default.EventTurn)})");
        return turn;
    }
}

[JsonSourceGenerationOptions(
    DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault, IgnoreReadOnlyProperties = true, UseStringEnumConverter = true)]
[JsonSerializable(typeof(EventTurn))]
sealed partial class TurnFormat : JsonSerializerContext;
