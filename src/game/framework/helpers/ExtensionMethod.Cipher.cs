using System.Security.Cryptography;

// AES under a key that the caller brings.
public static partial class ExtensionMethod
{
    /// <summary>AES in CBC mode with PKCS7 padding.</summary>
    public static byte[] Encrypt(byte[] data, byte[] key, byte[] iv)
    {
        using var aes = Aes.Create();
        using var cipher = aes.CreateEncryptor(key, iv);
        return PerformCryptography(data, cipher);
    }

    /// <exception cref="CryptographicException">The key is wrong or the bytes are damaged.</exception>
    public static byte[] Decrypt(byte[] data, byte[] key, byte[] iv)
    {
        using var aes = Aes.Create();
        using var cipher = aes.CreateDecryptor(key, iv);
        return PerformCryptography(data, cipher);
    }

    public static byte[] PerformCryptography(byte[] data, ICryptoTransform cipher) =>
        cipher.TransformFinalBlock(data, 0, data.Length);
}
