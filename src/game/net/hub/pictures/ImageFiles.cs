using System.Text.RegularExpressions;

namespace Quillon;

/// <summary>Where downloaded pictures are kept: in a folder of their own, since their names come from outside.</summary>
public static partial class ImageFiles
{
    public static string Folder => Path.Combine(Device.DataFolder, "Pictures");

    /// <summary>The file named like the address's last segment; null when that is no plain name.</summary>
    public static string? PathOf(string address) => Within(Folder, LastSegment(address));

    /// <summary>The file in one of the callers' sub-folders, such as "/EventImages/".</summary>
    public static string? PathOf(string address, string folder) =>
        Within(Path.Combine(Folder, folder.Trim('/')), FormatFileName(LastSegment(address)));

    public static string AddressOf(string path) => new Uri(path).AbsoluteUri;

    public static string FormatFileName(string name) => UnusualCharacter().Replace(name, "_");

    static string LastSegment(string address) => address[(address.LastIndexOf('/') + 1)..];

    static string? Within(string folder, string name) => Disk.IsPlainName(name) ? Path.Combine(folder, name) : null;

    [GeneratedRegex("[^a-zA-Z0-9_.]")]
    private static partial Regex UnusualCharacter();
}
