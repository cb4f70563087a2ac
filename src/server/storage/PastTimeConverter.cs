using System.Text.Json;
using System.Text.Json.Serialization;

namespace Quillon.Server;

/// <summary>
/// Reads the times in a player's record. A clock that was once ahead has left some of them in the future, and whatever is
/// counted from there would stay shut for as long; such a time counts as now.
/// </summary>
sealed class PastTimeConverter(TimeProvider clock) : JsonConverter<DateTimeOffset>
{
    public override DateTimeOffset Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        var (stored, now) = (reader.GetDateTimeOffset(), clock.GetUtcNow());
        return stored < now ? stored : now;
    }

    public override void Write(Utf8JsonWriter writer, DateTimeOffset time, JsonSerializerOptions options) =>
        writer.WriteStringValue(time);
}
