using System.Text;

namespace StompHelper;

/// <summary>Writes a frame as text: its command, a line for each header, an empty line, the body and a zero.</summary>
public static class StompMessageSerializer
{
    public static string Serialize(StompMessage message)
    {
        var text = new StringBuilder(message.Command).Append('\n');
        foreach (var (name, value) in message.Headers) text.Append(name).Append(':').Append(value).Append('\n');
        return text.Append('\n').Append(message.Body).Append('\0').ToString();
    }

    /// <summary>Skips header lines with more than one colon.</summary>
    public static StompMessage Deserialize(string text)
    {
        var lines = new StringReader(text);
        string command = lines.ReadLine() ?? "";
        Dictionary<string, string> headers = [];
        while (lines.ReadLine() is { Length: > 0 } line)
            if (line.Split(':') is [var name, var value]) headers[name.Trim()] = value.Trim();
        return new StompMessage(command, lines.ReadToEnd().TrimEnd('\r', '\n', '\0'), headers);
    }
}
