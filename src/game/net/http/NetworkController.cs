/*
 * Carries an optional web socket for subclasses: CreateWebSocket installs it, Update and the send
 * methods forward to it, and its four events come back to virtual handlers that only log unless
 * overridden. Until CreateWebSocket has run the field is null, and updates and sends are dropped
 * without an error.
 */
using StompHelper;

namespace Lyr.Net;

/// <summary>The base of a controller that talks to a server: over HTTP, and over a socket if one is asked for.</summary>
public abstract class NetworkController : Controller
{
    protected IWebSocket? webSocket;

    public override void Update() => webSocket?.Update();

    public virtual void CreateWebSocket(string url, string userID, bool isStompFormat)
    {
        // A second call replaces the socket, so the old one is closed first. Callbacks are
        // registered before Create, so that an early event already finds its handler.
        webSocket?.Close();
        webSocket = new LyrWebSocket();
        webSocket.RegisterCallback(SocketCallbacks.OnOpen, OnOpen);
        webSocket.RegisterCallback(SocketCallbacks.OnClose, OnClose);
        webSocket.RegisterCallback(SocketCallbacks.OnError, OnError);
        webSocket.RegisterCallback(SocketCallbacks.OnMessage, OnMessage);
        webSocket.Create(url, userID);
    }

    /// <inheritdoc cref="IWebSocket.StompMessage"/>
    public void StompMessage(StompClientCommand command, Dictionary<string, string> data, string key, Action<string>? callback) =>
        webSocket?.StompMessage(command, data, key, callback);

    public void SendMessage(string message) => webSocket?.SendMessage(message);

    public virtual void OnOpen(string message) => Log.Print($"Websocket Opened ::{message}", LogFilter.Network);

    public virtual void OnClose(string reason) => Log.Print($"Closed WebSocket Reason :: {reason}", LogFilter.Network);

    public virtual void OnMessage(string message) => NetLog.Print("Message Recieved :: ", message);

    public virtual void OnError(string error) => Log.Error($"Websocket Error :: {error}");

    /// <summary>
    /// Subscribes to nothing; a subclass that needs bus events overrides it.
    /// </summary>
    protected override void Listen(EventManager bus, bool on) { }
}
