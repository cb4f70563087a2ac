/*
 * Runs a GameServer as a console process until a signal ends it. The arguments become options
 * first, then the server starts, and its address is printed only once its content has loaded.
 * Leaving the try block disposes the server, which copies the database a last time. The exit code
 * is 2 for unreadable arguments, 1 for a failed start and 0 after a signal.
 */
using System.Net;
using System.Net.Sockets;
using System.Runtime.InteropServices;

namespace Quillon.Server;

/// <summary>The server on its own, for several games to play against.</summary>
static class Program
{
    const string Usage = "Options: --data FOLDER  --content FOLDER  --port NUMBER  --listen IP-ADDRESS";

    static async Task<int> Main(string[] args)
    {
        if (Read(args) is not { } options)
        {
            Console.Error.WriteLine(Usage);
            return 2;
        }

        try
        {
            using var server = GameServer.Start(options);
            // WhenAny doesn't rethrow a failure of Ready, which the server has already passed to
            // OnFault; the next line turns it into the exit code.
            await Task.WhenAny(server.Ready);
            if (server.Ready.IsFaulted) return 1;

            Console.WriteLine($"Quillon's server is at {server.Address}, its data in {options.DataFolder}. Ctrl+C ends it.");
            await UntilToldToStop();
            return 0;
        }
        catch (FolderIsServed error)
        {
            // FolderIsServed is an IOException, so this clause must stay ahead of the general one.
            Console.Error.WriteLine($"{error.Message} Another folder is chosen with --data FOLDER.");
            return 1;
        }
        catch (SocketException error)
        {
            Console.Error.WriteLine($"The server cannot listen at {error.Message}. Another port is chosen with --port NUMBER.");
            return 1;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"The server cannot start: {error.Message}");
            return 1;
        }
    }

    static ServerOptions? Read(string[] args)
    {
        string home = Environment.GetFolderPath(
            Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        var options = new ServerOptions(Path.Combine(home, "Quillon Server")) { WantsLogs = true, CanMove = false };
        // An odd count leaves a last chunk of one, which matches no pattern: "--port 80 --data"
        // gives null, as does port 70000, beyond ushort.
        foreach (string[] pair in args.Chunk(2))
        {
            options = pair switch
            {
                ["--data", var folder] => options with { DataFolder = folder },
                ["--content", var folder] => options with { ContentFolder = folder },
                ["--port", var text] when ushort.TryParse(text, out ushort port) => options with { Port = port },
                ["--listen", var text] when IPAddress.TryParse(text, out var address) => options with { Address = address },
                _ => null,
            };
            if (options == null) break;
        }
        return options;
    }

    static async Task UntilToldToStop()
    {
        var told = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
        await told.Task;

        void Stop(PosixSignalContext signal)
        {
            // Without this the process would end at once, skipping the server's disposal.
            signal.Cancel = true;
            // A second signal finds the task completed, where SetResult would throw.
            told.TrySetResult();
        }
    }
}
