namespace Kite;

/// <summary>What an audio file says about itself. What it leaves out is empty, or 0.</summary>
public sealed record AudioTags(string Title, string Artist, string Album, int Tempo, double Seconds, byte[] Picture)
{
    /// <summary>Reads the tags without decoding the sound; none, and a line in the log, if the file cannot be read.</summary>
    public static AudioTags? Read(string path)
    {
        try
        {
            using var file = TagLib.File.Create(path);
            var tag = file.Tag;
            return new AudioTags(tag.Title ?? "", tag.FirstPerformer ?? "", tag.Album ?? "", (int)tag.BeatsPerMinute,
                file.Properties?.Duration.TotalSeconds ?? 0, tag.Pictures.FirstOrDefault()?.Data.Data ?? []);
        }
        catch (Exception error)
        {
            // The library answers damage with whatever it happens to trip over.
            Journal.Warning($"The tags of {path} cannot be read: {error.Message}");
            return null;
        }
    }
}
