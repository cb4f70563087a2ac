using Lyr.Data.Saving;

namespace Quillon;

/// <summary>Keeps one kind of record: in memory, in its file and on the bus.</summary>
public interface IUserStateHandler
{
    /// <summary>The handler's class name, which is also its file's name.</summary>
    string Id { get; }

    /// <summary>Set to the store's folder, which loads the record; reads as the record's file.</summary>
    string FilePath { get; set; }

    void RegisterListener();

    void UnregisterListener();

    ISavingSystem GetSystem();

    /// <summary>Reads the file and says whether it held a record.</summary>
    bool Load();

    void Save();

    /// <summary>The hook for sending a saved record to the server.</summary>
    void SendToServer();

    /// <summary>The hook for refreshing a loaded record from the server.</summary>
    void FetchFromServer();

    /// <summary>Drops the record from memory and from its file.</summary>
    void Reset();
}
