namespace Lyr.Data.Saving;

/// <summary>Turns a record into a file and back.</summary>
public interface ISavingSystem
{
    /// <summary>Replaces the file whole, or not at all.</summary>
    void Save(string fileName, object? record);

    /// <summary>The file's record; none when there is no file. Throws when the text is not such a record.</summary>
    T? Load<T>(string fileName);
}
