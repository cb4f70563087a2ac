using System.Text;
using Lyr;

namespace Quillon;

/// <summary>
/// Empties the game's folder after the last frames and the quit hooks, which still write logs and copies. If the game is killed
/// before, its next start does it.
/// </summary>
static class AccountDeletion
{
    /// <summary>Is there while the folder is still to be emptied, and names the files that stay, relative to the folder.</summary>
    static string Order => Path.Combine(Device.DataFolder, "deleted");

    public static void Begin()
    {
        string spared = string.Join('\n', OwnSongs.FilesOfOthers().Select(file => Path.GetRelativePath(Device.DataFolder, file)));
        KeptFile.TryWrite(Order, Encoding.UTF8.GetBytes(spared));
        Engine.At(Phase.Shutdown, Finish);
    }

    public static void Finish()
    {
        if (KeptFile.Read(Order, Encoding.UTF8.GetString) is not { } spared) return;
        HashSet<string> stays = [.. spared.Split('\n').Append("deleted").Select(file => Path.Combine(Device.DataFolder, file))];
        PostDeletePresistence(new DirectoryInfo(Device.DataFolder), stays);
        KeptFile.Delete(Order);
    }

    /// <summary>Deletes the game's own files. What a link among them leads to belongs to somebody else and stays.</summary>
    static void PostDeletePresistence(DirectoryInfo root, HashSet<string> spared)
    {
        foreach (var entry in root.EnumerateFileSystemInfos().Where(entry => !spared.Contains(entry.FullName)))
        {
            try
            {
                if (entry is DirectoryInfo { LinkTarget: null } folder)
                {
                    PostDeletePresistence(folder, spared);
                    if (!folder.EnumerateFileSystemInfos().Any()) folder.Delete();
                }
                else if (entry is DirectoryInfo link) link.Delete();
                else Disk.Delete(entry.FullName);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Log.Warning($"{entry.Name} cannot be deleted: {error.Message}");
            }
        }
    }
}
