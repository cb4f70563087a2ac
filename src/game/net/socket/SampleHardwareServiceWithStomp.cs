/*
 * Shows the order a socket conversation needs: register callbacks, connect, subscribe, send. Talk
 * is an iterator, so nothing in it runs until a caller steps through it, and each wait hands
 * control back to that caller.
 */
using System.Collections;
using Lyr.Net;
using Newtonsoft.Json;
using StompHelper;

namespace SampleHardwareServiceWithStomp;

/// <summary>A conversation to learn from: it subscribes to a destination, and then speaks to all who have.</summary>
public static class Program
{
    const string Letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789";

    /// <summary>A routine. The server must know both destinations.</summary>
    public static IEnumerator Talk(string url, string destination, string broadcast)
    {
        var socket = new LyrWebSocket();
        foreach (var kind in (SocketCallbacks[])[SocketCallbacks.OnOpen, SocketCallbacks.OnMessage, SocketCallbacks.OnError])
            socket.RegisterCallback(kind, text => Lyr.Log.Print($"{DateTime.Now:T} {kind}: {text}"));
        socket.Create(url, RandomString(8));
        // Gives the connection time to open, because StompMessage drops frames while the socket is
        // not alive.
        yield return Wait.Seconds(1);

        socket.StompMessage(StompClientCommand.SUBSCRIBE, new() { ["id"] = "sub-0", ["destination"] = destination },
            destination, body => Lyr.Log.Print($"{DateTime.Now:T} {destination}: {body}"));
        yield return Wait.Seconds(1);

        string body = JsonConvert.SerializeObject(new { Subject = "Greeting", Message = $"Hello from {RandomString(4)}" });
        // The null callback is stored under broadcast, so that key should differ from destination,
        // whose callback it would otherwise replace.
        socket.StompMessage(StompClientCommand.SEND,
            new() { ["content-type"] = "application/json", ["destination"] = broadcast, ["Body"] = body }, broadcast, null);
    }

    /// <summary>
    /// Characters may repeat; a length of 0 gives an empty text, and a negative one throws.
    /// </summary>
    public static string RandomString(int length) => new(Random.Shared.GetItems<char>(Letters, length));
}
