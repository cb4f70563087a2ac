using System.Security.Cryptography;
using System.Text;
using Lyr.Data.Encryption;

/// <summary>The text cipher of this device: Base64 of AES-256, with key and IV derived from the device's id.</summary>
public class AESEncryptionSystem : IEncryptionSystem
{
    public const string FILEENCRYPTIONKEY = "FileEncryptionKey";
    public const string FILEENCRYPTIONIVKEY = "FileEncryptionIV";

    public byte[] Key => Stored(FILEENCRYPTIONKEY);

    public byte[] IV => Stored(FILEENCRYPTIONIVKEY);

    /// <summary>Stores the pair anew. It comes out the same as long as the device's id is.</summary>
    public static void GenerateKeyAndIV()
    {
        byte[] device = Encoding.UTF8.GetBytes(Device.Id);
        Secrets.Set(FILEENCRYPTIONKEY, Convert.ToBase64String(SHA256.HashData(device)));
        Secrets.Set(FILEENCRYPTIONIVKEY, Convert.ToBase64String(MD5.HashData(device)));
    }

    public virtual string Encrypt(string text) => Convert.ToBase64String(RijndaelCrypto.Encrypt(text, Key, IV));

    public virtual bool Decrypt(ref string text)
    {
        try
        {
            text = RijndaelCrypto.Decrypt(Convert.FromBase64String(text), Key, IV);
            return true;
        }
        catch (Exception error) when (error is FormatException or CryptographicException or ArgumentException)
        {
            Journal.Error("Decryption Key changed");
            return false;
        }
    }

    static byte[] Stored(string name)
    {
        if (!Secrets.Has(name)) GenerateKeyAndIV();
        return Convert.FromBase64String(Secrets.Get(name)!);
    }
}
