using System.IO.Pipes;
using System.Security.Cryptography;
using System.Text;

namespace Kite;

/// <summary>
/// The right to use a folder, which only one running program can have. Whoever is started after it can hand it a line instead.
/// </summary>
public sealed class SoleInstance : IDisposable
{
    const int LongestLine = 4096;

    /// <summary>Milliseconds: the first program may still be starting.</summary>
    const int CallPatience = 3000;

    static readonly TimeSpan LinePatience = TimeSpan.FromSeconds(2);

    readonly FileStream claim;
    readonly CancellationTokenSource end = new();

    SoleInstance(FileStream claim) => this.claim = claim;

    /// <summary>
    /// Throws when the folder is in use or cannot be written. The system lets go of the claim however the program ends.
    /// </summary>
    /// <param name="called">Hears the lines of later starts, on another thread.</param>
    public static SoleInstance Claim(string folder, Action<string> called)
    {
        Directory.CreateDirectory(folder);
        var claim = File.Open(Path.Combine(folder, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        var instance = new SoleInstance(claim);
        Task.Run(() => instance.Listen(NameOf(folder), called));
        return instance;
    }

    /// <summary>Hands a line to the program that uses the folder; false if there is none that listens.</summary>
    public static bool Call(string folder, string line)
    {
        try
        {
            using var pipe = new NamedPipeClientStream(".", NameOf(folder), PipeDirection.Out, PipeOptions.CurrentUserOnly);
            pipe.Connect(CallPatience);
            pipe.Write(Encoding.UTF8.GetBytes(line));
            return true;
        }
        catch (Exception error) when (error is IOException or TimeoutException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    public void Dispose()
    {
        end.Cancel();
        claim.Dispose();
    }

    // Short, since on some systems the pipe is a file whose path must fit into about a hundred letters.
    static string NameOf(string folder) =>
        "kite-" + Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(Path.GetFullPath(folder))))[..24];

    async Task Listen(string name, Action<string> called)
    {
        while (!end.IsCancellationRequested)
        {
            try
            {
                await using var pipe = new NamedPipeServerStream(
                    name, PipeDirection.In, 1, PipeTransmissionMode.Byte, PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
                await pipe.WaitForConnectionAsync(end.Token);

                // A caller that says nothing must not keep the others waiting.
                using var patience = CancellationTokenSource.CreateLinkedTokenSource(end.Token);
                patience.CancelAfter(LinePatience);
                byte[] line = new byte[LongestLine];
                int length = await pipe.ReadAtLeastAsync(line, line.Length, throwOnEndOfStream: false, patience.Token);
                called(Encoding.UTF8.GetString(line, 0, length));
            }
            catch (OperationCanceledException)
            {
                // Either the program ends, or the next caller has his turn.
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Journal.Warning($"Later starts cannot reach this one: {error.Message}");
                return;
            }
        }
    }
}
