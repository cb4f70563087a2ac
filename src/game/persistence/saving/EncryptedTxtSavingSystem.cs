/*
 * Turns a record into JSON, passes that through the given cipher and hands the UTF-8 bytes to
 * KeptFile; loading runs the steps backwards.
 */
using System.Text;
using Lyr.Data.Encryption;
using Quillon;

namespace Lyr.Data.Saving;

/// <summary>Keeps a record as JSON that has passed through a cipher.</summary>
public sealed class EncryptedTxtSavingSystem(IEncryptionSystem encryptionSystem) : ISavingSystem
{
    public void Save(string fileName, object? record) =>
        KeptFile.Write(fileName, Encoding.UTF8.GetBytes(encryptionSystem.Encrypt(Json.Write(record))));

    public T? Load<T>(string fileName) => KeptFile.Read(fileName, bytes =>
    {
        // A leading byte order mark would upset the cipher or the parser.
        string text = Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF');
        return encryptionSystem.Decrypt(ref text)
            ? StoredJson.Read<T>(text)
            : throw new InvalidDataException("It does not decrypt.");
    });
}
