namespace Lyr.Data.Saving;

/// <summary>Turns a record into a file and back.</summary>
public interface ISavingSystem
{
    /// <summary>Replaces the file whole, or not at all.</summary>
    void Save(string fileName, object? record);

    /// <summary>The file's record, or that of its last good copy if it is damaged; none when there is neither.</summary>
    T? Load<T>(string fileName);
}
