/*
 * Shifts each character by itself, letters round the alphabet in their own case and digits round
 * the ten, by the distances in SharedSettings; decoding needs the same distances as encoding.
 */
using Quillon;

/// <summary>Turns a user id into the tag that other players see, and back. It hides nothing from someone who tries.</summary>
public static class AlphaNumericConverter
{
    public static string Encode(string text) => string.Concat(text.Select(EncodeChar));

    public static string Decode(string text) => string.Concat(text.Select(DecodeChar));

    public static char EncodeChar(char c)
    {
        if (char.IsLetter(c))
            return TurnLetter(c, SharedSettings.Current.letterDistance);

        var code = c + SharedSettings.Current.digitDistance;
        // With a distance of 3, '8' gives 59, which is past '9' (57), and wraps to 49, which is
        // '1'.
        return (char)(code > '9' ? code - 10 : code);
    }

    public static char DecodeChar(char c)
    {
        // Going on by the rest of the 26 completes the circle, which undoes the encoding without a
        // negative remainder.
        if (char.IsLetter(c))
            return TurnLetter(c, 26 - SharedSettings.Current.letterDistance);

        var code = c - SharedSettings.Current.digitDistance;
        return (char)(code < '0' ? code + 10 : code);
    }

    private static char TurnLetter(char letter, int distance)
    {
        var first = char.IsLower(letter) ? 'a' : 'A';
        return (char)(first + (letter - first + distance) % 26);
    }
}
