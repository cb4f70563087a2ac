using Offline.Server.MessagePack;

namespace Quillon;

/// <summary>Keeps a record among the preferences, as JSON under a key of the caller's choice.</summary>
public static class LocalDataHandler
{
    public static bool isDataAvailable(string key) => Prefs.Has(key);

    public static void ClearLocalData(string key) => Prefs.Delete(key);

    public static T? GetLocalData<T>(string key) where T : class => JsonPacker.Deserialize<T>(Prefs.GetText(key));

    public static void SaveDataLocally<T>(T record, string key) => Prefs.SetText(key, JsonPacker.Serialize(record));

    /// <summary>Stores nothing: what its callers hand over is an answer, and the response history has that already.</summary>
    public static void SaveLocalData<T>(T record, string key) { }
}
