using Microsoft.Data.Sqlite;

namespace Quillon.Server;

/// <summary>
/// The database cannot be used now. The message is the id of a text that tells the player why. The status is no refusal: the
/// game keeps a run that it has reported, and reports it again.
/// </summary>
sealed class StorageTrouble(string message, Exception cause) : Refusal(message, ResponseStatus.TimeOut, cause)
{
    /// <summary>None for an error that is not the storage's.</summary>
    /// <param name="error">What the storage has thrown.</param>
    /// <param name="folder">Where the database lies.</param>
    public static StorageTrouble? From(Exception error, string folder) => error switch
    {
        SqliteException { SqliteErrorCode: SQLitePCL.raw.SQLITE_FULL } => new(SavingTrouble.NoRoom, error),
        SqliteException
        {
            SqliteErrorCode: SQLitePCL.raw.SQLITE_CANTOPEN or SQLitePCL.raw.SQLITE_IOERR or SQLitePCL.raw.SQLITE_READONLY
            or SQLitePCL.raw.SQLITE_PERM or SQLitePCL.raw.SQLITE_CORRUPT or SQLitePCL.raw.SQLITE_NOTADB
        } or IOException or UnauthorizedAccessException => new(SavingTrouble.In(folder), error),
        _ => null,
    };
}
