using Kite;
using Microsoft.Data.Sqlite;

namespace Quillon.Server;

// Going back to the last good copy when the file is damaged, and keeping that copy up to date.
sealed partial class Database
{
    readonly string copy = file + ".copy";

    /// <summary>What the copy holds, in changed rows since the file was opened.</summary>
    int copiedChanges;

    /// <summary>Has SQLite copy the file, if it has changed since the last time. Players do not have to wait for it.</summary>
    public void Copy()
    {
        int changes;
        lock (turn)
        {
            if (connection is null) return;
            changes = SQLitePCL.raw.sqlite3_total_changes(connection.Handle);
            if (changes == copiedChanges) return;
        }

        string draft = copy + ".tmp";
        Disk.Delete(draft);
        using (var source = Connect(file))
        using (var target = Connect(draft))
        {
            source.BackupDatabase(target);

            // A damaged file must not take the good copy's place. The next call finds the damage too, and mends it.
            if (!IsSound(target, mayBeNew: false))
            {
                lock (turn) Close();
                return;
            }
            Execute(target, "PRAGMA journal_mode = DELETE");
        }
        Disk.Move(draft, copy);
        copiedChanges = changes;
    }

    /// <summary>When the copy was made to which the player's record had to go back. Each return is told once.</summary>
    public long? TakeReturnOf(string player)
    {
        long copied = Number($"SELECT copied FROM restored WHERE player = {player}");
        if (copied == 0) return null;
        Run($"DELETE FROM restored WHERE player = {player}");
        return copied;
    }

    SqliteConnection Open()
    {
        copiedChanges = 0;
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        bool hasCopy = File.Exists(copy);
        if (TryOpen(mayBeNew: !hasCopy) is { } sound) return sound;

        if (hasCopy)
        {
            long copied = new DateTimeOffset(File.GetLastWriteTimeUtc(copy)).ToUnixTimeMilliseconds();
            File.Copy(copy, file);
            if (TryOpen(mayBeNew: false) is { } restored)
            {
                Execute(restored, $"INSERT OR REPLACE INTO restored (player, copied) SELECT id, {copied} FROM players");
                return restored;
            }
        }
        return TryOpen(mayBeNew: true)!;
    }

    /// <summary>None if the file is not sound. It is then set aside, in case somebody can rescue it.</summary>
    SqliteConnection? TryOpen(bool mayBeNew)
    {
        // To open an empty file would delete its log.
        if (mayBeNew || new FileInfo(file) is { Exists: true, Length: > 0 })
        {
            var opened = Connect(file);
            if (IsSound(opened, mayBeNew)) return opened;
            opened.Dispose();
        }
        SetAside();
        return null;
    }

    void SetAside()
    {
        // A log that stayed behind would be played into the next file of this name.
        string damaged = $"{file}.{DateTime.UtcNow:yyyyMMdd-HHmmssfff}.damaged";
        foreach (string part in new[] { "", "-wal" })
            if (File.Exists(file + part)) Disk.Move(file + part, damaged + part);
        Disk.Delete(file + "-shm");
    }

    /// <summary>Also brings the tables up to date.</summary>
    static bool IsSound(SqliteConnection opened, bool mayBeNew)
    {
        try
        {
            // SQLite takes a file that is gone or empty for a new database.
            if (!mayBeNew && Read(opened, "SELECT count(*) FROM sqlite_schema") is 0L) return false;
            Execute(opened, Schema);
            return Read(opened, "PRAGMA quick_check(1)") is "ok";
        }
        catch (SqliteException error) when (error.SqliteErrorCode is SQLitePCL.raw.SQLITE_CORRUPT or SQLitePCL.raw.SQLITE_NOTADB)
        {
            return false;
        }
    }

    static SqliteConnection Connect(string file)
    {
        var target = new SqliteConnectionStringBuilder { DataSource = file, Pooling = false };
        var connection = new SqliteConnection(target.ToString());
        connection.Open();
        return connection;
    }

    static object? Read(SqliteConnection connection, string query)
    {
        using var command = new SqliteCommand(query, connection);
        return command.ExecuteScalar();
    }

    static void Execute(SqliteConnection connection, string statements)
    {
        using var command = new SqliteCommand(statements, connection);
        command.ExecuteNonQuery();
    }
}
