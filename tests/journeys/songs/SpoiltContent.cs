namespace Quillon.Journeys;

/// <summary>A copy of the server's content with only two songs, of which a test may spoil one or bring out a new edition.</summary>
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

    public string Folder => copy.Path;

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

    /// <summary>Gives the song the music and the track of the other, and new stamps.</summary>
    public void PublishNewEdition()
    {
        foreach (string file in (string[])["high.mp3", "mid.mp3", "track.json"])
            File.Copy(copy.File($"songs/{OtherSong}/{file}"), copy.File($"songs/{Song}/{file}"), overwrite: true);
        string catalogue = copy.File("songs/catalogue.json");
        File.WriteAllText(catalogue, File.ReadAllText(catalogue).Replace("Stamp\": ", "Stamp\": 20"));
    }

    public void Dispose() => copy.Dispose();
}
