using System.Text;
using Lyr.Data.Encryption;
using Quillon;

namespace Lyr.Data.Saving;

/// <summary>Keeps a record as JSON that has passed through a cipher.</summary>
public sealed class EncryptedTxtSavingSystem(IEncryptionSystem encryptionSystem) : ISavingSystem
{
    public void Save(string fileName, object? record) =>
        Disk.Replace(fileName, Encoding.UTF8.GetBytes(encryptionSystem.Encrypt(Json.Write(record))));

    public T? Load<T>(string fileName) => TryLoad(fileName, out T? record) ? record : default;

    /// <summary>Like <see cref="Load"/>, but tells a file that does not decrypt (false) from one without a record.</summary>
    public bool TryLoad<T>(string fileName, out T? record)
    {
        record = default;
        if (!File.Exists(fileName)) return true;

        string text = File.ReadAllText(fileName);
        if (!encryptionSystem.Decrypt(ref text)) return false;
        record = StoredJson.Read<T>(text);
        return true;
    }
}
