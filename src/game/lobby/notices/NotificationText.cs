/// <summary>Texts with places for what only the moment knows, such as "{0} wants to be your friend".</summary>
public sealed class NotificationText
{
    public List<Attributes> EventText = [];

    /// <summary>The same by key, made when it is first asked for.</summary>
    public Dictionary<string, string>? noteTestDic;

    public string ConvertText(string key, params object?[] parameters) =>
        string.Format((noteTestDic ??= EventText.ToDictionary(text => text.key!, text => text.value ?? ""))[key], parameters);
}
