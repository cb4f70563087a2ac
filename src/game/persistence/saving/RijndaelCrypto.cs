using System.Security.Cryptography;
using System.Text;

/// <summary>AES in CBC mode with PKCS7 padding over the UTF-8 bytes of a text.</summary>
public static class RijndaelCrypto
{
    public static byte[] Encrypt(string plainText, byte[] Key, byte[] IV)
    {
        ArgumentException.ThrowIfNullOrEmpty(plainText);
        Require(Key, nameof(Key));
        Require(IV, nameof(IV));
        return ExtensionMethod.Encrypt(Encoding.UTF8.GetBytes(plainText), Key, IV);
    }

    /// <exception cref="CryptographicException">The key is wrong or the bytes are damaged.</exception>
    public static string Decrypt(byte[] cipherText, byte[] Key, byte[] IV)
    {
        Require(cipherText, nameof(cipherText));
        Require(Key, nameof(Key));
        Require(IV, nameof(IV));
        ReadOnlySpan<byte> plain = ExtensionMethod.Decrypt(cipherText, Key, IV);
        var mark = Encoding.UTF8.Preamble;
        return Encoding.UTF8.GetString(plain.StartsWith(mark) ? plain[mark.Length..] : plain);
    }

    static void Require(byte[]? bytes, string name)
    {
        if (bytes is null or []) throw new ArgumentNullException(name);
    }
}
