using System.Collections.Concurrent;
using System.Diagnostics;
using Quillon;

/// <summary>Finds the MP3 files on the device that are neither too short nor too long to be played.</summary>
public sealed class AudioPicker
{
    /// <summary>Seconds between two reports of what was found so far: cold disks take their time.</summary>
    const double ReportEvery = 0.2;

    /// <summary>Links can lead in circles.</summary>
    const int DeepestFolder = 8;

    /// <summary>How Windows marks files that it would first have to download, one by one, for their tags to be read.</summary>
    const FileAttributes InTheCloud = FileAttributes.Offline | (FileAttributes)0x440000;

    public static AudioPicker Instance => field ??= new();

    /// <summary>Where music is looked for: the player's own folder, and what was added to it.</summary>
    public static List<string> Folders { get; set; } =
        [Environment.GetFolderPath(Environment.SpecialFolder.MyMusic, Environment.SpecialFolderOption.DoNotVerify)];

    /// <summary>What the last search has found.</summary>
    public List<AudioPickData> audiodetails = [];

    /// <summary>By path, size and time of the last change; none for a file that is not to be offered.</summary>
    readonly ConcurrentDictionary<(string, long, DateTime), AudioPickData?> known = [];

    int search;

    public bool IsSearching { get; private set; }

    /// <summary>Searches in the background. The callback hears of all files found so far, and once more at the end.</summary>
    public void GetDeviceAudioFiles(Action<List<AudioPickData>> callback) => FetchAudioFiles(callback);

    public void FetchAudioFiles(Action<List<AudioPickData>> callback)
    {
        if (!checkAudioPermission())
        {
            openSettings();
            return;
        }

        int mine = ++search;
        IsSearching = true;
        var limits = (Constants.minCustomLength, Constants.maxCustomLength);
        Background.Run(() => GetAllAudioFiles(limits, found => Background.Post(() => Report(found, isLast: false))),
            done => Report(done.IsCompletedSuccessfully ? done.Result : [], isLast: true));

        void Report(List<AudioPickData> found, bool isLast)
        {
            if (mine != search) return;
            (audiodetails, IsSearching) = (found, !isLast);
            callback(found);
        }
    }

    /// <summary>Whether the system lets the game read the player's music. A folder that does not exist forbids nothing.</summary>
    public bool checkAudioPermission() => Folders.Exists(folder =>
    {
        try
        {
            if (Directory.Exists(folder)) _ = Directory.EnumerateFileSystemEntries(folder).Any();
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    });

    /// <summary>Shows the music folder in the system's file manager, where files can be put in, and rights be given.</summary>
    public void openSettings()
    {
        try
        {
            Device.ShareFile(Directory.CreateDirectory(Folders[0]).FullName);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException)
        {
            Journal.Warning($"The music folder cannot be opened: {error.Message}");
        }
    }

    /// <summary>What stands before the first hyphen, as in "Artist - Title".</summary>
    public static string GetArtistFromFilename(string name) =>
        name.IndexOf('-') is >= 0 and var hyphen ? name[..hyphen].Trim() : "Unknown Artist";

    List<AudioPickData> GetAllAudioFiles((float Shortest, float Longest) limits, Action<List<AudioPickData>> soFar)
    {
        List<AudioPickData> found = [];
        var watch = Stopwatch.StartNew();
        double reported = 0;
        HashSet<(string, long, DateTime)> seen = [];
        foreach (var file in Folders.Where(Directory.Exists).SelectMany(FilesIn))
        {
            if (Read(file, seen) is not { } song || (int)song.Seconds < limits.Shortest || (int)song.Seconds > limits.Longest) continue;
            found.Add(song);
            if (watch.Elapsed.TotalSeconds - reported < ReportEvery) continue;
            reported = watch.Elapsed.TotalSeconds;
            soFar([.. found]);
        }
        return found;
    }

    static IEnumerable<FileInfo> FilesIn(string folder)
    {
        var everywhere = new EnumerationOptions
        {
            RecurseSubdirectories = true,
            MaxRecursionDepth = DeepestFolder,
            MatchCasing = MatchCasing.CaseInsensitive,
            AttributesToSkip = FileAttributes.Hidden | FileAttributes.System | InTheCloud,
        };
        return new DirectoryInfo(folder).EnumerateFiles("*.mp3", everywhere).OrderBy(file => file.FullName, StringComparer.CurrentCulture);
    }

    /// <param name="seen">One folder may lie in another, and a link can lead back to its own folder.</param>
    AudioPickData? Read(FileInfo file, HashSet<(string, long, DateTime)> seen)
    {
        try
        {
            if (!seen.Add((file.Name, file.Length, file.LastWriteTimeUtc))) return null;
            return known.GetOrAdd((file.FullName, file.Length, file.LastWriteTimeUtc), _ =>
            {
                if (AudioTags.Read(file.FullName, withPicture: false) is not { } tags) return null;
                string name = Path.GetFileNameWithoutExtension(file.Name);
                return new AudioPickData(name, file.FullName, tags.Artist, "")
                {
                    Title = tags.Title == "" ? name : tags.Title,
                    Seconds = tags.Seconds,
                    Size = file.Length,
                };
            });
        }
        catch (IOException)
        {
            // It was deleted since the folder was listed.
            return null;
        }
    }
}
