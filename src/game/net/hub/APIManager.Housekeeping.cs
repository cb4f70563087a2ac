using Quillon.AppEvents;

namespace Quillon;

// Keeping what is stored on the device in bounds, and forgetting what belongs to another account.
public sealed partial class APIManager
{
    /// <summary>A folder with no more files than this is left alone.</summary>
    public int NumFilesAllowedLocally = 50;

    /// <summary>Days after which a file that nobody has opened may go.</summary>
    public int LocalFilesDaysExists = 30;

    /// <summary>Forgets the sign-in and the store's products, after the player has signed in as somebody else.</summary>
    public void Clearlocaldata()
    {
        LocalDataHandler.ClearLocalData(nameof(GamePacketType.Login));
        LocalDataHandler.ClearLocalData(nameof(GamePacketType.Store));
        Utils.EventAsync(new SetLoginDetailsEvent(null));
        UserStates.Change<StoreState>(state => state.products = []);
    }

    /// <summary>Deletes the surplus of a folder, as far as it is old.</summary>
    public void CheckDeleteUnusedLocalFiles(string path)
    {
        if (!Directory.Exists(path)) return;
        string[] files = Directory.GetFiles(path);
        var oldest = DateTime.Now.AddDays(-LocalFilesDaysExists);
        DeleteFiles(files.Where(file => File.GetLastAccessTime(file) < oldest)
            .Take(Math.Max(0, files.Length - NumFilesAllowedLocally)).ToList());
    }

    /// <summary>Notes that the file is in use.</summary>
    public static void SetLastAccess(string path) => File.SetLastAccessTime(path, DateTime.Now);
}
