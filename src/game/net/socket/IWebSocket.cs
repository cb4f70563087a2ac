using StompHelper;

namespace Lyr.Net;

public enum SocketCallbacks { OnOpen, OnClose, OnError, OnMessage }

/// <summary>A channel on which the server can speak first.</summary>
public interface IWebSocket
{
    /// <summary>Starts to connect; a channel that stands already is kept.</summary>
    bool Create(string url, string userId);

    void Close();

    void SendMessage(string text);

    void RegisterCallback(SocketCallbacks kind, Action<string> callback);

    bool IsAlive();

    bool IsNull();

    /// <summary>Sends one frame and keeps the callback under the key: a destination, or the name of an answer.</summary>
    void StompMessage(StompClientCommand command, Dictionary<string, string> data, string key, Action<string>? callback);

    /// <summary>Called once a frame.</summary>
    void Update();
}
