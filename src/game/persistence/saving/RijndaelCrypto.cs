using System.Security.Cryptography;
using System.Text;

/// <summary>AES in CBC mode with PKCS7 padding over the UTF-8 bytes of a text.</summary>
public static class RijndaelCrypto
{
    public static byte[] Encrypt(string plainText, byte[] Key, byte[] IV)
    {
        ArgumentException.ThrowIfNullOrEmpty(plainText);
        using var aes = Cipher(Key, IV);
        return aes.EncryptCbc(Encoding.UTF8.GetBytes(plainText), IV);
    }

    /// <exception cref="CryptographicException">The key is wrong or the bytes are damaged.</exception>
    public static string Decrypt(byte[] cipherText, byte[] Key, byte[] IV)
    {
        Require(cipherText, nameof(cipherText));
        using var aes = Cipher(Key, IV);
        ReadOnlySpan<byte> plain = aes.DecryptCbc(cipherText, IV);
        var mark = Encoding.UTF8.Preamble;
        return Encoding.UTF8.GetString(plain.StartsWith(mark) ? plain[mark.Length..] : plain);
    }

    static Aes Cipher(byte[] Key, byte[] IV)
    {
        Require(Key, nameof(Key));
        Require(IV, nameof(IV));
        var aes = Aes.Create();
        aes.Key = Key;
        return aes;
    }

    static void Require(byte[]? bytes, string name)
    {
        if (bytes is null or []) throw new ArgumentNullException(name);
    }
}
