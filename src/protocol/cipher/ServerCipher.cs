using System.Diagnostics.CodeAnalysis;

namespace Quillon;

/// <summary>The server's end of the cipher.</summary>
public static class ServerCipher
{
    /// <summary>Takes the JSON out of a request's body; false when no key of these days fits or the digest is wrong.</summary>
    public static bool TryOpenRequest(string? body, DateTime now, [NotNullWhen(true)] out string? json)
    {
        foreach (var key in TokenGenerator.KeysAround(now))
        {
            // The parts are cut off the end, because the JSON may hold the delimiter itself: in a name, say.
            if (TokenGenerator.TryDecrypt(body, key, out var token)
                && CutLast(ref token, out var digest)
                && CutLast(ref token, out _)
                && digest == TokenGenerator.ConvertStringTOHash(token))
            {
                json = token;
                return true;
            }
        }
        json = null;
        return false;
    }

    /// <summary>The body of an answer. The game cuts it at the first delimiter, so one inside a text is escaped.</summary>
    public static string SealAnswer(string json, DateTime now) =>
        TokenGenerator.Encrypt(json.Replace(TokenGenerator.delimiter, @"::\u003a"), TokenGenerator.GetSecretHashedKey(now));

    /// <summary>The body that tells the server's time.</summary>
    public static string SealTime(DateTimeOffset now) =>
        TokenGenerator.Encrypt($"{now.ToUnixTimeMilliseconds()}", SharedSettings.Current.offlineModeEncryptionKey);

    private static bool CutLast(ref string text, out string part)
    {
        var at = text.LastIndexOf(TokenGenerator.delimiter, StringComparison.Ordinal);
        part = at < 0 ? "" : text[(at + TokenGenerator.delimiter.Length)..];
        text = at < 0 ? text : text[..at];
        return at >= 0;
    }
}
