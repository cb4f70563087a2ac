using Quillon.Server;

namespace Quillon.Journeys;

// The server, and the line that leads to it.
public sealed partial class Journey
{
    readonly ServerOptions serverOptions;
    GameServer? server;
    volatile bool isCut;

    public GameServer Server => server ?? throw new InvalidOperationException("The server is off.");

    /// <summary>
    /// Stands between game and server while the line is up. It is called off the main thread with the real way of sending,
    /// which it may delay, leave out, or follow with an exception to lose the answer. What the request says can be read only before.
    /// </summary>
    public Func<WebRequest, Func<Task>, Task>? OnTheLine { get; set; }

    /// <summary>The server does what these requests ask, but its answers wait until the result is set.</summary>
    public TaskCompletionSource HoldAnswers(Func<WebRequest, bool> areHeld)
    {
        var gate = new TaskCompletionSource();
        OnTheLine = async (request, send) =>
        {
            bool isHeld = areHeld(request);
            await send();
            if (isHeld) await gate.Task;
        };
        return gate;
    }

    /// <summary>Starts the server with its data and its address of before.</summary>
    public void StartServer() => server ??= GameServer.Start(serverOptions);

    public void StopServer()
    {
        server?.Dispose();
        server = null;
    }

    /// <summary>Every request fails from now on, also those whose answer is on its way. The server goes on running.</summary>
    public void CutConnection() => isCut = true;

    public void RestoreConnection() => isCut = false;

    async Task Carry(WebRequest request, Func<Task> send)
    {
        if (!isCut) await (OnTheLine?.Invoke(request, send) ?? send());
        if (isCut) throw new HttpRequestException("The connection is cut.");
    }
}
