using System.IO.Compression;
using Lyr;
using Lyr.Engine;
using Lyr.GameEvents;
using Quillon;
using Quillon.AppEvents;

/// <summary>
/// Keeps the log of the last days: text files of some megabytes, packed into an archive for each day. The server may ask for
/// them, so nothing private may be logged. The disk is touched only when much has gathered and when the window loses its focus.
/// </summary>
public sealed class LogCollector : EngineLogger, IController
{
    const string DayFormat = "dd-MM-yyyy";
    const int maxLogLenth = 20000;

    readonly string directoryPath = Directory.CreateDirectory(Constants.LogcollectionDirectory).FullName;
    readonly List<string> LogData = [];
    int messageLengh;

    /// <summary>The limits come with the server's configuration, and nothing is written before.</summary>
    bool canSave;

    /// <summary>The text file that is being written.</summary>
    string fileName = "";

    // Now, not when the controllers are added: the configuration may come before that.
    public LogCollector() => RegisterListener();

    static string Today => NetworkUtils.Getglobaltime.ToString(DayFormat);

    public override void Warning(object? message)
    {
        base.Warning(message);
        Collect(message);
    }

    public override void Print(object? message, LogFilter filter) => Collect(message);

    public override void Print(object? message, object? context, LogFilter filter) => Collect(message);

    public override void Error(object? message)
    {
        base.Error(message);
        Collect(message);
    }

    public void Initialize() { }

    public void RegisterListener() => Listen(on: true);

    public void UnRegisterListener() => Listen(on: false);

    public void Update() { }

    /// <summary>The program ends: what has gathered is written, and dropped if it cannot be.</summary>
    public void Release()
    {
        Save();
        LogData.Clear();
    }

    void Listen(bool on)
    {
        Utils.EM.Listen<OnDownloadServerConfig>(OnServerConfigDownload, on);
        Utils.EM.Listen<ApplicationFocusEvent>(LogOnFocus, on);
    }

    void LogOnFocus(ApplicationFocusEvent change)
    {
        if (!change.focus) Save();
    }

    void OnServerConfigDownload(OnDownloadServerConfig _)
    {
        canSave = true;
        Guarded(DropTheOldest);
    }

    void Collect(object? message)
    {
        if (message?.ToString() is not { Length: > 0 } text) return;
        long now = new DateTimeOffset(Time.UtcNow).ToUnixTimeMilliseconds();
        LogData.Add($"{now}_{NetworkUtils.Getglobaltime:hh:mm:ss tt} \n {text} \n");
        messageLengh += LogData[^1].Length;
        if (messageLengh > Constants.logMaxMessageLenth || LogData.Count > maxLogLenth) Save();
    }

    void Save()
    {
        if (!canSave || LogData.Count == 0) return;
        string batch = string.Join('\n', LogData);
        LogData.Clear();
        messageLengh = 0;
        Guarded(() => File.AppendAllText(FileToWriteTo(), batch));
    }

    /// <summary>The present file, until it is full. Then the day's files go into the archive, and the next one begins.</summary>
    string FileToWriteTo()
    {
        if (!fileName.StartsWith(Today)) fileName = NameOf(GetCurrentFileIndex());
        var file = new FileInfo(Path.Combine(directoryPath, fileName));
        if (file.Exists && APIManager.GetSizeInMB(file.Length) >= Constants.logMaxFileSizeInMB)
        {
            fileName = NameOf(IndexOf(fileName) + 1);
            ZipFiles();
        }
        return Path.Combine(directoryPath, fileName);
    }

    /// <summary>After a restart the last text file of the day goes on, but never under a name that is in the archive.</summary>
    int GetCurrentFileIndex()
    {
        int open = TextFiles().Where(file => DayOf(file) == Today).Select(file => IndexOf(file.Name)).DefaultIfEmpty().Max();
        string path = ArchiveOf(Today);
        if (!File.Exists(path)) return Math.Max(1, open);
        using var archive = ZipFile.OpenRead(path);
        return Math.Max(open, 1 + archive.Entries.Select(entry => IndexOf(entry.Name)).DefaultIfEmpty().Max());
    }

    void ZipFiles()
    {
        foreach (var day in TextFiles().GroupBy(DayOf).ToList())
        {
            string[] paths = [.. day.Select(file => file.FullName)];
            ZipManager.ZipTextFiles(paths, ArchiveOf(day.Key), CompressionLevel.Optimal);
            foreach (string path in paths) Disk.Delete(path);
        }
    }

    /// <summary>Leaves a megabyte of the folder's budget for what is to come.</summary>
    void DropTheOldest()
    {
        float total = 0;
        foreach (var file in new DirectoryInfo(directoryPath).GetFiles().OrderByDescending(file => file.LastWriteTimeUtc))
        {
            float size = APIManager.GetSizeInMB(file.Length);
            if (total >= Constants.logMaxDirectorySizeInMB - 1) Disk.Delete(file.FullName);
            total += size;
        }
    }

    IEnumerable<FileInfo> TextFiles() => new DirectoryInfo(directoryPath).GetFiles("*.txt");

    string ArchiveOf(string day) => Path.Combine(directoryPath, $"{day}.zip");

    static string NameOf(int index) => $"{Today}_{index}.txt";

    static string DayOf(FileInfo file) => file.Name.Split('_')[0];

    static int IndexOf(string name) =>
        int.TryParse(Path.GetFileNameWithoutExtension(name).Split('_')[^1], out int index) ? index : 0;

    /// <summary>A log that cannot be written must not break off whoever logged.</summary>
    static void Guarded(Action work)
    {
        try
        {
            work();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Journal.Warning($"The log cannot be written: {error.Message}");
        }
    }
}
