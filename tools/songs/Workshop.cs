/*
 * Writes a song's audio, track and covers below the content folder, and its MIDI file and
 * spectrogram below the artifacts folder. The methods that make a song's files leave the catalogue
 * alone: a caller runs them inside UpdateCatalogue, which compares the files from before and after
 * and raises the stamps. Measure reads the MP3s and the track back from the disk, so these must
 * have been made already.
 */
using System.Security.Cryptography;

namespace Quillon.SongTool;

/// <summary>
/// Makes the files of a content folder. Each kind can be made alone, so mending a track leaves the audio as it is.
/// </summary>
public sealed class Workshop(string content, string artifacts)
{
    public const string TrackFile = "track.json";

    string CataloguePath => Path.Combine(content, "songs", "catalogue.json");

    /// <summary>
    /// The score is mixed and mastered once, and that one master is encoded at each quality, so the
    /// MP3s differ only in their encoding.
    /// </summary>
    public void MakeAudio(Score score)
    {
        MidiFile.Write(Prepare(artifacts, $"{score.Song.Id}.mid"), score, score.Notes);
        using var studio = new Studio();
        var master = Mastering.Master(Mastering.Close(new Mixer(score, studio).Mix(), score), studio);
        foreach (var (file, kilobits) in Mastering.Qualities)
            Mastering.WriteMp3(master, PathOf(score.Song, file), kilobits, studio);
    }

    public void MakeTrack(Score score) => File.WriteAllText(PathOf(score.Song, TrackFile), TrackDocument.Of(score).ToJson());

    public void MakeCovers(Song song)
    {
        foreach (var size in Cover.Sizes) File.WriteAllBytes(PathOf(song, Cover.FileName(size)), Cover.Draw(song, size));
    }

    public void MakeSounds()
    {
        using var studio = new Studio();
        foreach (var effect in Effects.All)
            studio.Encode(effect.Render(), Prepare(content, $"sounds/{effect.Name}.wav"), "-ac", "1");

        // Vorbis, because an MP3 has silence at both ends and cannot loop.
        var score = new Score(StartUpMusic.Song);
        studio.Encode(Mastering.Loop(new Mixer(score, studio).Mix(), score),
            Prepare(content, "sounds/music/BG1.ogg"), "-q:a", "4");
    }

    /// <summary>Runs work on the songs' files, then writes the catalogue with a higher stamp for whatever has changed.</summary>
    public void UpdateCatalogue(Action work)
    {
        // Without a catalogue nothing is known, and each entry below then serves as its own old
        // one, with its stamps starting at 1.
        var known = File.Exists(CataloguePath) ? Json.Read<Catalogue>(CataloguePath).Songs : [];
        // Takes in the whole repertoire even if the work is for one song, because the catalogue is
        // written anew in full. ToDictionary reads the files at once, which has to happen before
        // the work replaces them.
        var before = Repertoire.Songs.ToDictionary(song => song.Id, Fingerprints);
        work();

        var entries = Repertoire.Songs.Select(song =>
        {
            var entry = CatalogueEntry.Of(new Score(song));
            var old = known.FirstOrDefault(other => other.Id == entry.Id) ?? entry;
            // The places follow the order in Fingerprints: audio, track, cover. An audio stamp of
            // 3 becomes 4 when the hash differs, and stays 3 when it is equal or when there was no
            // file before.
            var raise = before[song.Id].Zip(Fingerprints(song), (was, now) => was != null && was != now ? 1 : 0).ToArray();
            return entry with
            {
                AudioStamp = old.AudioStamp + raise[0],
                TrackStamp = old.TrackStamp + raise[1],
                CoverStamp = old.CoverStamp + raise[2],
            };
        });
        // The entries are worked out only here, as the list is filled, so the second fingerprints
        // see the finished work.
        File.WriteAllText(CataloguePath, Json.Readable(new Catalogue(Repertoire.Categories, [.. entries])));
    }

    /// <summary>
    /// Measures the made files, draws the song's picture, and gives a line of the table with any faults under it.
    /// </summary>
    public (string Line, string[] Faults) Measure(Song song)
    {
        var track = Json.Read<TrackDocument>(PathOf(song, TrackFile));
        var sounds = Mastering.Qualities.Select(quality => Sound.ReadMp3(PathOf(song, quality.File))).ToArray();
        Spectrogram.Write(Prepare(artifacts, $"{song.Id}.png"), sounds[0], track);

        var all = sounds.Select(sound => Figures.Of(sound, track)).ToArray();
        var score = new Score(song);
        var pace = string.Join(" / ", Density.Thirds(score, track).Select(part => $"{part.RowsPerSecond:F1}"));
        // Joins one figure of every quality, in the order of Mastering.Qualities, which the
        // heading of the table has to match.
        string Both(Func<Figures, double> figure) => string.Join(" / ", all.Select(figures => $"{figure(figures):F1}"));
        return (
            $"| {song.Id} {song.Title} | {song.Difficulty} | {song.Tempo} | {all[0].Seconds:F0} | {all[0].Rows.Length} "
                + $"| {Density.Of(score, track).Share:P0} | {pace} "
                + $"| {Both(figures => figures.Lufs)} | {Both(figures => figures.PeakDb)} "
                + $"| {Both(figures => figures.WorstOctave)} | {Both(figures => 1000 * figures.WorstRow)} |",
            [.. all.Zip(Mastering.Qualities)
                .SelectMany(pair => pair.First.Faults().Select(fault => $"{pair.Second.File}: {fault}"))]);
    }

    /// <summary>
    /// One quality and one cover size stand for the rest, since MakeAudio and MakeCovers write all
    /// of theirs together. A missing file gives null, which keeps its place so that the three still
    /// line up.
    /// </summary>
    string?[] Fingerprints(Song song) =>
    [
        .. from file in (string[])[Mastering.Qualities[0].File, TrackFile, Cover.FileName(Cover.Sizes[0])]
           let path = PathOf(song, file)
           select File.Exists(path) ? Convert.ToHexString(SHA256.HashData(File.ReadAllBytes(path))) : null,
    ];

    string PathOf(Song song, string file) => Prepare(content, $"songs/{song.Id}/{file}");

    /// <summary>
    /// Creates the folder above the file as well, so even asking for a path in order to read it
    /// leaves a folder behind.
    /// </summary>
    static string Prepare(string folder, string file)
    {
        var path = Path.Combine(folder, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        return path;
    }
}
