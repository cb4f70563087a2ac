namespace Lyr.Data.Encryption;

/// <summary>The cipher that changes nothing.</summary>
public sealed class PlainTextEncryptionSystem : IEncryptionSystem
{
    public string Encrypt(string text) => text;

    public bool Decrypt(ref string text) => true;
}
