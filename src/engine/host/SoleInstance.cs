using System.Diagnostics;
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

    /// <summary>Milliseconds after which a call looks again whether the folder has become free.</summary>
    const int CallPatience = 200;

    static readonly TimeSpan ClaimPatience = TimeSpan.FromSeconds(10), LinePatience = TimeSpan.FromSeconds(2);

    readonly FileStream claim;
    readonly CancellationTokenSource end = CancellationTokenSource.CreateLinkedTokenSource(Engine.QuitToken);

    SoleInstance(FileStream claim) => this.claim = claim;

    /// <summary>
    /// Null when a running program has the folder, and has taken the line. One that is about to end takes none any more, and its
    /// folder is waited for. Throws when the folder cannot be used. The system lets go of the claim however the program ends.
    /// </summary>
    /// <param name="called">Hears the lines of later starts, on another thread.</param>
    public static SoleInstance? Claim(string folder, string line, Action<string> called)
    {
        Directory.CreateDirectory(folder);

        // Where nothing can be written, there is nobody to wait for.
        File.Create(Path.Combine(folder, $"{Environment.ProcessId}.tmp"), 1, FileOptions.DeleteOnClose).Dispose();
        for (long start = Stopwatch.GetTimestamp(); ;)
        {
            try
            {
                var instance = new SoleInstance(
                    File.Open(Path.Combine(folder, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
                Task.Run(() => instance.Listen(NameOf(folder), called));
                return instance;
            }
            catch (IOException) when (Stopwatch.GetElapsedTime(start) < ClaimPatience)
            {
                if (Call(folder, line)) return null;
            }
        }
    }

    public void Dispose()
    {
        end.Cancel();
        claim.Dispose();
    }

    static bool Call(string folder, string line)
    {
        try
        {
            using var pipe = new NamedPipeClientStream(
                ".", NameOf(folder), PipeDirection.InOut, PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
            pipe.Connect(CallPatience);

            // The system also connects to a program that has just stopped listening. One that listens says a first byte.
            using var patience = new CancellationTokenSource(CallPatience);
            pipe.ReadExactlyAsync(new byte[1], patience.Token).AsTask().GetAwaiter().GetResult();
            pipe.Write(Encoding.UTF8.GetBytes(line));
            return true;
        }
        catch (Exception error) when (error
            is IOException or TimeoutException or OperationCanceledException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    // Short, since on some systems the pipe is a file whose path must fit into about a hundred letters.
    static string NameOf(string folder)
    {
        // One folder has several names: shells end them with a slash, links lead there, and only Linux cares about capitals.
        string path = WithoutLinks(Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder)));
        if (!OperatingSystem.IsLinux()) path = path.ToUpperInvariant();
        return "kite-" + Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(path)))[..24];
    }

    static string WithoutLinks(string path)
    {
        if (Path.GetDirectoryName(path) is not { } parent) return path;
        parent = WithoutLinks(parent);
        path = Path.Combine(parent, Path.GetFileName(path));
        return new DirectoryInfo(path).LinkTarget is { } target ? WithoutLinks(Path.GetFullPath(target, parent)) : path;
    }

    async Task Listen(string name, Action<string> called)
    {
        try
        {
            for (var pipe = Open(name); ;)
            {
                await using var current = pipe;
                await current.WaitForConnectionAsync(end.Token);

                // Before this one closes: between two pipes a caller would find nobody.
                pipe = Open(name);
                if (await LineFrom(current) is { } line) called(line);
            }
        }
        catch (OperationCanceledException)
        {
            // The program ends.
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Journal.Warning($"Later starts cannot reach this one: {error.Message}");
        }
    }

    static NamedPipeServerStream Open(string name) => new(
        name, PipeDirection.InOut, 2, PipeTransmissionMode.Byte, PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);

    /// <returns>Null from a caller that says nothing, who must not keep the others waiting.</returns>
    static async Task<string?> LineFrom(NamedPipeServerStream pipe)
    {
        try
        {
            using var patience = new CancellationTokenSource(LinePatience);
            await pipe.WriteAsync(new byte[1], patience.Token);
            byte[] line = new byte[LongestLine];
            int length = await pipe.ReadAtLeastAsync(line, line.Length, throwOnEndOfStream: false, patience.Token);
            return Encoding.UTF8.GetString(line, 0, length);
        }
        catch (Exception error) when (error is IOException or OperationCanceledException)
        {
            return null;
        }
    }
}
