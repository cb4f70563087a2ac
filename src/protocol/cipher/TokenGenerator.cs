using System.Buffers.Text;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Quillon;

/// <summary>The cipher of the line to the server: AES under a key that changes at midnight UTC.</summary>
public static class TokenGenerator
{
    public const string delimiter = ":::";

    private const int BlockBytes = 16;

    // One wrong key in 256 leaves valid padding; the noise that it yields is then caught as invalid UTF-8.
    private static readonly UTF8Encoding StrictUtf8 = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);

    public static string secretKey => SharedSettings.Current.secretKey;

    /// <summary>The body of a request: the data, the clock reading and the data's digest, under the reading's key.</summary>
    public static string GetToken(string? data, DateTime now) => GetToken(data, now, secretKey);

    public static string GetToken(string? data, DateTime now, string secret)
    {
        if (string.IsNullOrEmpty(data))
            return "";

        var milliseconds = (long)Math.Round((decimal)now.Ticks / TimeSpan.TicksPerMillisecond, MidpointRounding.ToEven);
        return Encrypt($"{data}{delimiter}{milliseconds}{delimiter}{ConvertStringTOHash(data)}", GetSecretHashedKey(now, secret));
    }

    /// <summary>The key of the UTC day on which the reading falls.</summary>
    public static string GetSecretHashedKey(DateTime now) => GetSecretHashedKey(now, secretKey);

    public static string GetSecretHashedKey(DateTime now, string secret) =>
        GetSecretHashedKey(secret + now.ToUniversalTime().ToString("yyyy-MM-dd", CultureInfo.InvariantCulture));

    public static string GetSecretHashedKey(string text) => ConvertStringTOHash(text);

    /// <summary>The keys to try on what has just arrived: midnight may lie between the two ends, on either side.</summary>
    public static IEnumerable<string> KeysAround(DateTime now)
    {
        var utc = now.ToUniversalTime();
        yield return GetSecretHashedKey(utc);
        yield return GetSecretHashedKey(utc.AddDays(-1));
        yield return GetSecretHashedKey(utc.AddDays(1));
    }

    /// <summary>A digest of 32 hexadecimal digits, which also names cached files.</summary>
    public static string ConvertStringTOHash(string text) => ByteArrayToString(CreateHash(text));

    public static byte[] CreateHash(string text) => SHA1.HashData(Encoding.UTF8.GetBytes(text))[..BlockBytes];

    public static string ByteArrayToString(byte[] bytes) => Convert.ToHexStringLower(bytes);

    public static string Encrypt(string plain, string key)
    {
        using var aes = GetRijndaelManaged(key);
        return Convert.ToBase64String(aes.EncryptCbc(Encoding.UTF8.GetBytes(plain), aes.IV));
    }

    /// <summary>Throws on a text that was not encrypted with this key; see <see cref="TryDecrypt"/>.</summary>
    public static string Decrypt(string base64, string key)
    {
        using var aes = GetRijndaelManaged(key);
        return StrictUtf8.GetString(aes.DecryptCbc(Convert.FromBase64String(base64), aes.IV));
    }

    public static bool TryDecrypt(string? base64, string key, [NotNullWhen(true)] out string? plain)
    {
        try
        {
            plain = string.IsNullOrWhiteSpace(base64) || !Base64.IsValid(base64) ? null : Decrypt(base64, key);
        }
        catch (Exception error) when (error is CryptographicException or DecoderFallbackException)
        {
            plain = null;
        }
        return plain is not null;
    }

    public static string DecryptString(string base64, string key) => Decrypt(base64, key);

    public static string DecryptServerMsg(string base64, DateTime now) => Decrypt(base64, GetSecretHashedKey(now));

    /// <summary>AES-128 in CBC mode; the first 16 bytes of the key text, padded with zeros, are both key and IV.</summary>
    public static Aes GetRijndaelManaged(string key)
    {
        var bytes = Encoding.UTF8.GetBytes(key);
        Array.Resize(ref bytes, BlockBytes);
        var aes = Aes.Create();
        aes.Key = bytes;
        aes.IV = bytes;
        return aes;
    }

    public static string UrlEncoder(string base64) => base64.Replace('+', '.').Replace('/', '_').Replace('=', '-');

    public static string UrlDecoder(string text) => text.Replace('.', '+').Replace('_', '/').Replace('-', '=');
}
