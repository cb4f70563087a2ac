/*
 * Looks up songs by id and decodes sounds to interleaved stereo floats; an unknown id or another
 * sample rate fails the calling test.
 */
namespace Quillon.SongTool.Tests;

/// <summary>The committed files, read as the game reads them.</summary>
static class Made
{
    public static TheoryData<int> SongIds => [.. Repertoire.Songs.Select(song => song.Id)];

    public static Song Song(int id) => Repertoire.Songs.Single(song => song.Id == id);

    public static string PathOf(string file) => Path.Combine(Kite.Content.Folder, file);

    public static TrackDocument Track(int id) => Json.Read<TrackDocument>(PathOf($"songs/{id}/{Workshop.TrackFile}"));

    public static Sound Decode(string file)
    {
        var pcm = Kite.Pcm.Decode(File.ReadAllBytes(PathOf(file)));
        Assert.Equal(Sound.Rate, pcm.Rate);
        var stereo = new float[2 * pcm.Frames];
        // With one channel the index runs 0, 0, 1, 1, so each sample fills both sides; with two it
        // is i itself.
        for (var i = 0; i < stereo.Length; i++) stereo[i] = pcm.Samples[i * pcm.Channels / 2] / 32768f;
        return new Sound(stereo);
    }
}
