using System.Net.WebSockets;
using System.Text;
using System.Threading.Channels;

namespace Kite;

/// <summary>A connection on which texts go both ways. It runs beside the main thread; its events come between frames.</summary>
public sealed class WebSocket(string url)
{
    const int BlockSize = 4096;

    /// <summary>Bytes of a message. A server that sends more of it has gone astray.</summary>
    const int LongestMessage = 16 << 20;

    /// <summary>For the server's part in the greeting and in the goodbye.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(15);

    readonly Channel<string> outgoing = System.Threading.Channels.Channel.CreateUnbounded<string>();

    public event Action? Opened;

    public event Action<string>? Received;

    /// <summary>Raised with the reason when a connection has broken, or never came about.</summary>
    public event Action<string>? Failed;

    /// <summary>Raised last, with the reason that the server gave, if it gave one.</summary>
    public event Action<string>? Closed;

    /// <summary>True from the start of connecting until the end. What is sent before the connection stands waits for it.</summary>
    public bool IsAlive { get; private set; }

    public void Connect()
    {
        IsAlive = true;
        Task.Run(Talk);
    }

    public void Send(string text) => outgoing.Writer.TryWrite(text);

    /// <summary>Says goodbye after all that was sent; <see cref="Closed"/> follows when the server has answered.</summary>
    public void Close() => outgoing.Writer.TryComplete();

    async Task Talk()
    {
        using var client = new ClientWebSocket { Options = { Proxy = new ProxyBeyondLoopback() } };
        using var patience = new CancellationTokenSource(Patience);
        try
        {
            await client.ConnectAsync(new Uri(url), patience.Token);
            patience.CancelAfter(Timeout.InfiniteTimeSpan);
            Background.Post(() => Opened?.Invoke());
            var sending = SendAll(client, patience);
            await ReceiveAll(client, patience.Token);
            Close();
            await sending;
        }
        catch (Exception error)
        {
            Close();
            Background.Post(() => Failed?.Invoke(error.Message));
        }
        string reason = client.CloseStatusDescription ?? "";
        Background.Post(() =>
        {
            IsAlive = false;
            Closed?.Invoke(reason);
        });
    }

    async Task SendAll(ClientWebSocket client, CancellationTokenSource patience)
    {
        await foreach (string text in outgoing.Reader.ReadAllAsync())
            await client.SendAsync(Encoding.UTF8.GetBytes(text), WebSocketMessageType.Text, true, CancellationToken.None);
        patience.CancelAfter(Patience);
        await client.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, CancellationToken.None);
    }

    async Task ReceiveAll(ClientWebSocket client, CancellationToken cancel)
    {
        byte[] block = new byte[BlockSize];
        var message = new MemoryStream();
        while (await client.ReceiveAsync(block, cancel) is { MessageType: not WebSocketMessageType.Close } part)
        {
            message.Write(block, 0, part.Count);
            if (message.Length > LongestMessage) throw new InvalidDataException("A message does not end.");
            if (!part.EndOfMessage) continue;
            string text = Encoding.UTF8.GetString(message.GetBuffer(), 0, (int)message.Length);
            if (part.MessageType == WebSocketMessageType.Text) Background.Post(() => Received?.Invoke(text));
            message.SetLength(0);
        }
    }
}
