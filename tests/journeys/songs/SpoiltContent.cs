namespace Quillon.Journeys;

/// <summary>A copy of the server's content with only two songs, of which a test may spoil one.</summary>
sealed class SpoiltContent : IDisposable
{
    public const string Song = "103", OtherSong = "101";

    readonly TempFolder copy = new();

    public SpoiltContent()
    {
        foreach (string file in Directory.GetFiles(Content.Folder, "*", SearchOption.AllDirectories))
        {
            string name = Path.GetRelativePath(Content.Folder, file);
            string[] parts = name.Split(Path.DirectorySeparatorChar);
            if (parts is ["songs", not (Song or OtherSong), _] or ["fonts" or "icons", ..]) continue;
            Directory.CreateDirectory(Path.GetDirectoryName(copy.File(name))!);
            File.Copy(file, copy.File(name));
        }
    }

    public JourneyOptions Served => new() { Server = server => server with { ContentFolder = copy.Path } };

    /// <summary>Puts a text, or nothing, in the place of the song's files that match.</summary>
    public void Replace(string pattern, string? text)
    {
        foreach (string file in Directory.GetFiles(copy.File($"songs/{Song}"), pattern))
        {
            if (text is null) File.Delete(file);
            else File.WriteAllText(file, text);
        }
    }

    public void Dispose() => copy.Dispose();
}
