using System.Text;
using Kite;

namespace Quillon.Server;

/// <summary>A server runs on this folder already, and has its players.</summary>
public sealed class FolderIsServed(string folder) : IOException($"Another server runs on {folder}.")
{
    /// <summary>What a game on the same machine has to know to play there.</summary>
    public string ConfigUrl { get; } = $"http://{KeptFile.Read(PlaceIn(folder), Encoding.ASCII.GetString)}/config";

    /// <summary>The file with the address at which the server hears its own machine.</summary>
    internal static string PlaceIn(string folder) => Path.Combine(folder, "claim", "address");
}
