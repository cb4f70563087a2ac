using System.Security.Cryptography;

namespace Quillon;

/// <summary>The cipher of downloaded content: AES-256 under a key derived from a password and a salt. For any thread.</summary>
public static class AESCrypto
{
    const int Iterations = 32768, KeyLength = 32, IVLength = 16, ShortestSalt = 8;

    sealed record Derivation(byte[] Password, byte[] Salt, byte[] KeyAndIV);

    // Deriving takes longer than decrypting a song, and every caller brings the same pair.
    static Derivation? last;

    public static byte[]? AESEncryptBytes(byte[] clearBytes, byte[] passBytes, byte[] saltBytes) =>
        Transform(passBytes, saltBytes, (key, iv) => ExtensionMethod.Encrypt(clearBytes, key, iv));

    /// <summary>The plain bytes, or none when the data is damaged or was encrypted under another pair.</summary>
    public static byte[]? AESDecryptBytes(byte[] cryptBytes, byte[] passBytes, byte[] saltBytes) =>
        Transform(passBytes, saltBytes, (key, iv) => ExtensionMethod.Decrypt(cryptBytes, key, iv));

    static byte[]? Transform(byte[] password, byte[] salt, Func<byte[], byte[], byte[]> transform)
    {
        byte[] derived = Derive(password, salt);
        try
        {
            return transform(derived[..KeyLength], derived[KeyLength..]);
        }
        catch (CryptographicException)
        {
            Journal.Error("Exception : Unable to read");
            return null;
        }
    }

    static byte[] Derive(byte[] password, byte[] saltBytes)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(saltBytes.Length, ShortestSalt, nameof(saltBytes));
        if (last is { } known && known.Password.SequenceEqual(password) && known.Salt.SequenceEqual(saltBytes))
            return known.KeyAndIV;

        byte[] derived = Rfc2898DeriveBytes.Pbkdf2(password, saltBytes, Iterations, HashAlgorithmName.SHA1, KeyLength + IVLength);
        last = new Derivation([.. password], [.. saltBytes], derived);
        return derived;
    }
}
