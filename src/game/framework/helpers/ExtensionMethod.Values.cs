using System.Globalization;
using System.Security.Cryptography;
using Quillon;

// Conversions of numbers, dates, texts and rectangles.
public static partial class ExtensionMethod
{
    public static float GetFloatWithDecimals(float value, int decimalToShow) => MathF.Round(value, decimalToShow);

    /// <summary>How far a date like "24/12/2026 03:30:00 PM" lies ahead of the device's clock.</summary>
    public static TimeSpan Converttoglobaltime(string text) =>
        DateTime.ParseExact(text, "dd/MM/yyyy hh:mm:ss tt", CultureInfo.InvariantCulture) - DateTime.Now;

    /// <summary>Seconds since 1970 as the date's own clock shows them, whatever its time zone.</summary>
    public static double GetEpochTime(DateTime moment) => (moment - DateTime.UnixEpoch).TotalSeconds;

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

    /// <summary>A record out of an answer; a new one when the text is not such a record.</summary>
    public static T GetJSONDataFromServer<T>(string? text) where T : class, new() =>
        Json.TryRead(text, out T? record) ? record : new();

    public static string RemoveWhitespace(string text) => string.Concat(text.Where(letter => !char.IsWhiteSpace(letter)));

    /// <summary>An element's rectangle in world units, centred on its pivot.</summary>
    public static Rect RectTransformToScreenSpace(NodeRect element)
    {
        var size = element.Size * element.Node.WorldScale.XY();
        return new Rect(element.Node.Position.XY() - size / 2, size);
    }
}
