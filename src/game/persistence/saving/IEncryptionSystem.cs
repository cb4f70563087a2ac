namespace Lyr.Data.Encryption;

/// <summary>A cipher from text to text.</summary>
public interface IEncryptionSystem
{
    string Encrypt(string text);

    /// <summary>Replaces the text by its plain form; when that fails, answers false and leaves it as it was.</summary>
    bool Decrypt(ref string text);
}
