/*
 * Sends frames over one socket and routes what comes back by the key under which each callback was
 * stored. StompMessage stores the callback, OnMessage compares incoming frames with the stored
 * keys, and Update hands out the queued bodies. Create must come before any send, and Update must
 * be called again and again, or queued messages stay where they are.
 */
using StompHelper;

namespace Lyr.Net;

/// <summary>Speaks STOMP over a web socket, and hands each message to whoever has subscribed to its destination.</summary>
public sealed class LyrWebSocket : IWebSocket
{
    /// <summary>
    /// Holds one callback for each key, and the callback may be null.
    /// </summary>
    readonly Dictionary<string, Action<string>?> callbacks = [];
    readonly Queue<CallbackSet> callSets = [];
    Action<string>? onOpenCallbacks, onCloseCallbacks, onErrorCallbacks, onMessageCallbacks;
    WebSocket? webSocket;

    public bool Create(string url, string userId)
    {
        if (IsAlive()) return true;
        Log.Print($"Creating Websocket : {url}", LogFilter.Network);
        webSocket = new WebSocket(url);
        // These handlers read the callback fields when the event fires, so a callback registered
        // after Create is still heard.
        webSocket.Opened += () => onOpenCallbacks?.Invoke(url);
        webSocket.Closed += reason => onCloseCallbacks?.Invoke(reason);
        webSocket.Failed += error => onErrorCallbacks?.Invoke(error);
        webSocket.Received += OnMessage;
        webSocket.Connect();
        return true;
    }

    public void Close()
    {
        if (IsAlive()) webSocket!.Close();
    }

    public void SendMessage(string text)
    {
        if (IsAlive()) webSocket!.Send(text);
    }

    public void RegisterCallback(SocketCallbacks kind, Action<string> callback)
    {
        switch (kind)
        {
            case SocketCallbacks.OnOpen: onOpenCallbacks += callback; break;
            case SocketCallbacks.OnClose: onCloseCallbacks += callback; break;
            case SocketCallbacks.OnError: onErrorCallbacks += callback; break;
            case SocketCallbacks.OnMessage: onMessageCallbacks += callback; break;
        }
    }

    public bool IsAlive() => webSocket is { IsAlive: true };

    public bool IsNull() => webSocket is null;

    public void StompMessage(StompClientCommand command, Dictionary<string, string> data, string key, Action<string>? callback)
    {
        // Without a live socket the frame is dropped and the callback is not stored, so the caller
        // has to subscribe again once connected.
        if (!IsAlive()) return;
        var frame = new StompMessage($"{command}");
        foreach (var (name, value) in data)
        {
            // The entry named Body becomes the frame's body and sets content-length, so "hello"
            // gives 5; other entries become headers.
            if (name == nameof(frame.Body)) frame.SetBody(value);
            else frame[name] = value;
        }
        string text = StompMessageSerializer.Serialize(frame);
        NetLog.Print("Serialized StompMessage :: ", text);
        SendMessage(text);

        // A later frame under the same key, SEND included, replaces the stored callback, even with
        // null.
        if (command == StompClientCommand.UNSUBSCRIBE) callbacks.Remove(key);
        else callbacks[key] = callback;
    }

    /// <summary>Delivers one message, so that a burst of them is spread over as many frames.</summary>
    public void Update()
    {
        if (callSets.TryDequeue(out var next)) next.callback?.Invoke(next.body);
    }

    void OnMessage(string text)
    {
        NetLog.Print("OnMessage :: ", text);
        var frame = StompMessageSerializer.Deserialize(text);

        // A copy, since whoever is called may subscribe to something else.
        foreach (var (key, callback) in callbacks.ToArray())
        {
            // Frames other than MESSAGE are matched by command: the key "CONNECTED" is called at
            // once, and receives that key, not the body.
            if (frame.Command != $"{StompResponse.MESSAGE}")
            {
                if (frame.Command == key) callback?.Invoke(key);
            }
            else if (frame.Headers.TryGetValue("destination", out string? destination) && destination == key)
                callSets.Enqueue(new(callback, frame.Body));
        }
        // Gets the raw text of each frame, whether or not a key matched.
        onMessageCallbacks?.Invoke(text);
    }

    /// <summary>
    /// Holds the callback as it was on arrival, so unsubscribing does not withdraw messages already
    /// queued.
    /// </summary>
    readonly record struct CallbackSet(Action<string>? callback, string body);
}
