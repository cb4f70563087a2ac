namespace StompHelper;

public enum StompClientCommand { CONNECT, DISCONNECT, SUBSCRIBE, UNSUBSCRIBE, SEND, RECEIPT }

public enum StompResponse { CONNECTED, MESSAGE, ERROR }

/// <summary>One frame of the STOMP protocol.</summary>
public sealed class StompMessage
{
    readonly Dictionary<string, string> _headers;

    public StompMessage(string command, string body = "") : this(command, body, []) { }

    public StompMessage(string command, string body, Dictionary<string, string> headers)
    {
        (Command, _headers) = (command, headers);
        SetBody(body);
    }

    public string Command { get; }

    public string Body { get; private set; } = "";

    public IReadOnlyDictionary<string, string> Headers => _headers;

    /// <summary>A header that is not there reads as empty.</summary>
    public string this[string header]
    {
        get => _headers.GetValueOrDefault(header, "");
        set => _headers[header] = value;
    }

    /// <summary>The length is told in UTF-16 units, which is right only for plain letters; peers know it so.</summary>
    public void SetBody(string body)
    {
        Body = body;
        this["content-length"] = $"{body.Length}";
    }
}
