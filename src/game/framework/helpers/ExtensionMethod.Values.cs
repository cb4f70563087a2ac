using Quillon;

// Conversions of numbers, texts and rectangles.
public static partial class ExtensionMethod
{
    public static float GetFloatWithDecimals(float value, int decimalToShow) => MathF.Round(value, decimalToShow);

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
