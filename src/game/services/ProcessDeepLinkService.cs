using System.Net;
using Quillon;

/// <summary>
/// Reads what a link asks for: "quillon://open?type=playSong&amp;songID=104". What comes before the question mark does not
/// matter. The menu does it, at once or when it has loaded.
/// </summary>
public sealed class ProcessDeepLinkService : SingleTon<ProcessDeepLinkService>
{
    /// <summary>The last address that the game was called with.</summary>
    public string deeplinkURL = "[none]";

    /// <summary>What the last address with a query asked for.</summary>
    public Dictionary<string, string>? parameters;

    public void SaveDeeplinkData() => Utils.EventAsync(new SetDeepLinkEvent(parameters));

    /// <summary>A name without a value has the empty one; of two values for a name the last holds.</summary>
    public void OnDeepLinkActivated(string address)
    {
        deeplinkURL = address;
        if (address.Split('?') is not [_, var query, ..]) return;
        parameters = [];
        foreach (string piece in query.Split('&'))
        {
            string[] parts = piece.Split('=');
            parameters[parts[0]] = parts.Length > 1 ? WebUtility.UrlDecode(parts[1]) : "";
        }
        Journal.Info($"DEEPLINK ProcessDeepLinkService OnDeepLinkActivated parameters: {Json.Write(parameters)}");
    }

    protected override void OnWake()
    {
        DoNotDestroyOnLoad = true;
        Links.Opened += OnLink;
        if (Links.Latest is { } first) OnDeepLinkActivated(first);
    }

    protected override void OnDestroyed()
    {
        Links.Opened -= OnLink;
        base.OnDestroyed();
    }

    void OnLink(string address)
    {
        var former = parameters;
        OnDeepLinkActivated(address);
        if (parameters != former) SaveDeeplinkData();
    }
}
