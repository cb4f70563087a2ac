namespace Quillon;

/// <summary>Why nothing can be saved, as the id of a text for the player.</summary>
public static class SavingTrouble
{
    public const string NoRoom = "ID_POP_DISKFULL", NoAccess = "ID_POP_SAVECLOSED";

    /// <summary>For whoever plays on another machine, and cannot help.</summary>
    public const string Elsewhere = "ID_POP_SERVERCANNOTSAVE";

    /// <summary>With less than this a disk is full, whatever the error is called: files are written in blocks.</summary>
    const long LeastRoom = 1 << 20;

    /// <param name="folder">Where something could not be written. It need not exist.</param>
    public static string In(string folder)
    {
        string? there = Path.GetFullPath(folder);
        while (there is not null && !Directory.Exists(there)) there = Path.GetDirectoryName(there);
        return there is not null && new DriveInfo(there).AvailableFreeSpace < LeastRoom ? NoRoom : NoAccess;
    }
}
