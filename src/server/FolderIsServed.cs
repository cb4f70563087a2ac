namespace Quillon.Server;

/// <summary>A server runs on this folder already, and has its players.</summary>
public sealed class FolderIsServed(string folder) : IOException($"Another server runs on {folder}.")
{
    /// <summary>What a game on the same machine has to know to play there.</summary>
    public string ConfigUrl { get; } = $"http://127.0.0.1:{KeptPort.Of(folder)}/config";
}
