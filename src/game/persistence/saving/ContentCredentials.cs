using System.Security.Cryptography;

namespace Quillon;

/// <summary>
/// Password and salt for <see cref="AESCrypto"/>, made once for an installation. They live in the protected store,
/// which an account reset spares: downloaded and imported songs stay readable.
/// </summary>
public static class ContentCredentials
{
    public static byte[] Key => Stored("Key", 32);

    public static byte[] IV => Stored("IV", 16);

    static byte[] Stored(string name, int length)
    {
        if (!Secrets.Has(name)) Secrets.Set(name, Convert.ToBase64String(RandomNumberGenerator.GetBytes(length)));
        return Convert.FromBase64String(Secrets.Get(name)!);
    }
}
