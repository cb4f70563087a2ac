using System.Security.Cryptography;
using System.Text;

namespace Kite;

/// <summary>Small secrets, each wrapped with a key that lies in a file which only this user can read.</summary>
public static class Secrets
{
    const int KeySize = 32, NonceSize = 12, TagSize = 16;

    static ValueFile Store => field ??= new ValueFile("secrets.json");

    static AesGcm Cipher => field ??= new AesGcm(ReadOrMakeKey(), TagSize);

    public static bool Has(string name) => Get(name) is not null;

    /// <summary>Null when there is none, or when it was wrapped with a key that is lost.</summary>
    public static string? Get(string name)
    {
        if (Store[name] is not { } stored) return null;
        try
        {
            Span<byte> box = Convert.FromBase64String(stored);
            byte[] plain = new byte[box.Length - NonceSize - TagSize];
            Cipher.Decrypt(box[..NonceSize], box[NonceSize..^TagSize], box[^TagSize..], plain);
            return Encoding.UTF8.GetString(plain);
        }
        catch (Exception error) when (error is CryptographicException or FormatException or OverflowException)
        {
            Journal.Warning($"The secret \"{name}\" cannot be unwrapped and is dropped.");
            Store.Delete(name);
            return null;
        }
    }

    public static void Set(string name, string secret)
    {
        byte[] plain = Encoding.UTF8.GetBytes(secret);
        Span<byte> box = new byte[NonceSize + plain.Length + TagSize];
        RandomNumberGenerator.Fill(box[..NonceSize]);
        Cipher.Encrypt(box[..NonceSize], plain, box[NonceSize..^TagSize], box[^TagSize..]);
        Store.Set(name, Convert.ToBase64String(box));
    }

    public static void Delete(string name) => Store.Delete(name);

    static byte[] ReadOrMakeKey() => KeptFile.ReadOrMake(
        Path.Combine(Device.DataFolder, "secrets.key"), () => RandomNumberGenerator.GetBytes(KeySize),
        key => key.Length == KeySize);
}
