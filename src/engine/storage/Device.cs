using System.ComponentModel;
using System.Diagnostics;
using System.Text;

namespace Kite;

/// <summary>What a program may know of the machine that it runs on, and ask of it.</summary>
public static class Device
{
    /// <summary>The name under which servers and version files know this build, whatever it really runs on.</summary>
    public const string Platform = "Android";

    static readonly TimeSpan OpeningTime = TimeSpan.FromSeconds(5);

    /// <summary>Where the program keeps its files. It is set once, before anything is stored.</summary>
    public static string DataFolder
    {
        get => field ?? throw new InvalidOperationException($"{nameof(Device)}.{nameof(DataFolder)} is not set.");
        set => field = Directory.CreateDirectory(value).FullName;
    }

    /// <summary>For files that may be lost at any time.</summary>
    public static string TempFolder => Directory.CreateDirectory(Path.Combine(DataFolder, "temp")).FullName;

    /// <summary>
    /// Puts a file into the folder for these and returns its path, which is another one while a viewer still holds the last file.
    /// </summary>
    public static string WriteTemp(string name, byte[] bytes)
    {
        string path = Path.Combine(TempFolder, name);
        if (!Disk.Delete(path)) path = Path.Combine(TempFolder, $"{Guid.NewGuid():N}-{name}");
        File.WriteAllBytes(path, bytes);
        return path;
    }

    /// <summary>Made once for the data folder and kept apart from the preferences, so that it survives their deletion.</summary>
    public static string Id => field ??= ReadOrMakeId();

    public static int MemoryInMegabytes => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    public static string AppVersion => field ??= typeof(Device).Assembly.GetName().Version!.ToString(3);

    /// <summary>Hands an address or a path to the program that the user has for it. A host without a window replaces it.</summary>
    public static Action<string> AddressOpener { get; set; } = OpenWithSystem;

    /// <summary>Raised when the system has found no program that opens an address or a file.</summary>
    public static event Action<string>? NotOpened;

    /// <summary>Opens web and mail addresses only: on a desktop any other kind could start a program.</summary>
    public static bool OpenAddress(string? address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https" or "mailto"))
        {
            Journal.Warning($"Not a web or mail address, so not opened: \"{address}\"");
            return false;
        }
        AddressOpener(uri.AbsoluteUri);
        return true;
    }

    /// <summary>
    /// Shows a picture that the program has made to the user, to pass it on. A desktop has no other place for that than its viewer.
    /// </summary>
    public static void ShareFile(string path) => AddressOpener(Path.GetFullPath(path));

    /// <summary>A desktop has nothing to shake.</summary>
    public static bool CanVibrate => false;

    public static void Vibrate() { }

    static void OpenWithSystem(string place) => Background.Run(() => IsOpened(place), done: task =>
    {
        if (!task.Result) NotOpened?.Invoke(place);
    });

    static bool IsOpened(string place)
    {
        try
        {
            using var opener = Process.Start(new ProcessStartInfo(place) { UseShellExecute = true });
            // Outside Windows this is a script that looks for a browser. What still runs after that time has found one.
            return OperatingSystem.IsWindows() || opener?.WaitForExit(OpeningTime) != true || opener.ExitCode == 0;
        }
        catch (Win32Exception error)
        {
            Journal.Warning($"{place} cannot be opened: {error.Message}");
            return false;
        }
    }

    /// <summary>Without these, nothing that is stored under a key of this device can be read.</summary>
    public static string[] KeyFiles =>
        [.. new[] { "device-id", "secrets.key", "secrets.json" }.Select(name => Path.Combine(DataFolder, name))];

    static string ReadOrMakeId() => Encoding.ASCII.GetString(KeptFile.ReadOrMake(
        Path.Combine(DataFolder, "device-id"), () => Encoding.ASCII.GetBytes(Guid.NewGuid().ToString("N")),
        id => Guid.TryParseExact(Encoding.ASCII.GetString(id), "N", out _)));
}
