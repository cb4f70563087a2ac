/*
 * Delegates to EncryptedTxtSavingSystem with a cipher that returns its text unchanged, so both
 * formats share one path.
 */
using Lyr.Data.Encryption;

namespace Lyr.Data.Saving;

/// <summary>Keeps a record as plain JSON.</summary>
public sealed class JSONSavingSystem : ISavingSystem
{
    readonly EncryptedTxtSavingSystem files = new(new PlainTextEncryptionSystem());

    public void Save(string fileName, object? record) => files.Save(fileName, record);

    public T? Load<T>(string fileName) => files.Load<T>(fileName);
}
