using Quillon;

namespace Offline.Server.MessagePack;

/// <summary>Records as texts; a text that is no such record unpacks to null.</summary>
public static class JsonPacker
{
    public static string Serialize<T>(T record) => Json.Write(record);

    public static T? Deserialize<T>(string? text) where T : class => Json.TryRead(text, typeof(T)) as T;
}
