/// <summary>A music file on the device, or a song that was made of one.</summary>
/// <param name="name">The file's name without folder and ending.</param>
/// <param name="path">Empty for a song whose file may be gone.</param>
/// <param name="artist">Empty when the file does not name one.</param>
/// <param name="songId">The server's id of the song; empty for a file.</param>
public sealed class AudioPickData(string name, string path, string artist, string songId)
{
    public readonly string filename = name, filePath = path, artist = artist, id = songId;

    /// <summary>From the tags, else the file's name.</summary>
    public string Title { get; init; } = name;

    public double Seconds { get; init; }

    /// <summary>In bytes.</summary>
    public long Size { get; init; }

    /// <summary>Whether a search for the text finds it.</summary>
    public bool Contains(string text) =>
        $"{Title}\n{artist}\n{filename}".Contains(text, StringComparison.CurrentCultureIgnoreCase);
}
