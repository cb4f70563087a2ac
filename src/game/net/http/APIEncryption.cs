using Lyr.Data.Encryption;
using Quillon;

/// <summary>Encrypts what goes to the server and decrypts what comes back; in the Local data mode it does neither.</summary>
/// <param name="KeyGenerator">The keys that an answer may have been encrypted with at this moment, the likeliest first.</param>
public sealed class APIEncryption(Func<IEnumerable<string>> KeyGenerator) : IEncryptionSystem
{
    static bool IsOn => AppNetController.config.Datamode == NetConfig.Datamodel.Global;

    public string Encrypt(string text) => IsOn ? TokenGenerator.GetToken(text, NetworkUtils.Getglobaltime) : text;

    public bool Decrypt(ref string text)
    {
        if (!IsOn) return true;
        foreach (string key in KeyGenerator())
        {
            if (!TokenGenerator.TryDecrypt(text, key, out string? plain)) continue;
            text = plain.Split(TokenGenerator.delimiter, 2)[0];
            return true;
        }
        return false;
    }
}
