/*
 * Runs all SQL over one connection, which the first statement opens and Close drops, so that the
 * next statement opens the file again. Work goes through Transaction or Pretend, which hold the
 * lock while the work calls Run, Text, Number and Rows; these take no lock themselves. Each of
 * them gets its command from Command, which prepares a statement once and afterwards only fills in
 * new values. Storage errors close the connection and reach the caller as StorageTrouble, and
 * reopening is where a damaged file is replaced by its copy.
 */
using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Quillon.Server;

/// <summary>
/// The SQLite file, opened when it is first needed. Statements are interpolated strings whose holes become parameters, so no
/// value can reach SQL as text.
/// </summary>
sealed partial class Database(string file, TimeProvider clock) : IDisposable
{
    // The write-ahead log keeps every commit through a killed process without waiting for the disk each time.
    const string Schema = """
        PRAGMA journal_mode = WAL;
        PRAGMA synchronous = NORMAL;
        PRAGMA foreign_keys = ON;
        PRAGMA secure_delete = ON;

        CREATE TABLE IF NOT EXISTS players (
            number INTEGER PRIMARY KEY AUTOINCREMENT, id TEXT NOT NULL UNIQUE, name TEXT NOT NULL, picture TEXT NOT NULL,
            level INTEGER NOT NULL, border TEXT NOT NULL, background TEXT NOT NULL, state TEXT NOT NULL);

        CREATE TABLE IF NOT EXISTS links (
            account TEXT PRIMARY KEY, player TEXT NOT NULL REFERENCES players (id) ON DELETE CASCADE);

        CREATE TABLE IF NOT EXISTS accounts (
            number INTEGER PRIMARY KEY, service TEXT NOT NULL, id TEXT NOT NULL UNIQUE, name TEXT NOT NULL, email TEXT NOT NULL);

        CREATE TABLE IF NOT EXISTS records (
            account TEXT NOT NULL REFERENCES accounts (id) ON DELETE CASCADE, kind INTEGER NOT NULL, name TEXT NOT NULL,
            value INTEGER NOT NULL, PRIMARY KEY (account, kind, name));

        CREATE TABLE IF NOT EXISTS scores (
            board TEXT NOT NULL, player TEXT NOT NULL REFERENCES players (id) ON DELETE CASCADE, score INTEGER NOT NULL,
            PRIMARY KEY (board, player));
        CREATE INDEX IF NOT EXISTS scores_by_place ON scores (board, score DESC);

        CREATE TABLE IF NOT EXISTS residents (
            player TEXT PRIMARY KEY REFERENCES players (id) ON DELETE CASCADE, number INTEGER NOT NULL, since INTEGER NOT NULL,
            seen INTEGER NOT NULL);

        CREATE TABLE IF NOT EXISTS friendships (
            asker TEXT NOT NULL REFERENCES players (id) ON DELETE CASCADE,
            asked TEXT NOT NULL REFERENCES players (id) ON DELETE CASCADE,
            accepted INTEGER NOT NULL, time INTEGER NOT NULL, PRIMARY KEY (asker, asked));

        CREATE TABLE IF NOT EXISTS brags (
            sender TEXT NOT NULL REFERENCES players (id) ON DELETE CASCADE,
            receiver TEXT NOT NULL REFERENCES players (id) ON DELETE CASCADE,
            song TEXT NOT NULL, sender_score INTEGER NOT NULL, receiver_score INTEGER NOT NULL, emoji INTEGER NOT NULL,
            time INTEGER NOT NULL, PRIMARY KEY (sender, receiver, song));

        CREATE TABLE IF NOT EXISTS turns (event TEXT PRIMARY KEY, state TEXT NOT NULL);

        CREATE TABLE IF NOT EXISTS answers (
            id INTEGER PRIMARY KEY, request TEXT NOT NULL UNIQUE,
            player TEXT NOT NULL REFERENCES players (id) ON DELETE CASCADE, answer TEXT NOT NULL);
        CREATE INDEX IF NOT EXISTS answers_by_player ON answers (player, id);

        CREATE TABLE IF NOT EXISTS deleted (player TEXT PRIMARY KEY);

        CREATE TABLE IF NOT EXISTS restored (
            player TEXT PRIMARY KEY REFERENCES players (id) ON DELETE CASCADE, copied INTEGER NOT NULL);

        CREATE TABLE IF NOT EXISTS reports (
            id INTEGER PRIMARY KEY, time INTEGER NOT NULL, player TEXT REFERENCES players (id) ON DELETE CASCADE,
            kind TEXT NOT NULL, text TEXT NOT NULL);
        """;

    /// <summary>
    /// Keyed by the statement's text with numbered holes, so calls that differ only in their values
    /// share a command. The commands belong to the current connection and must go when it does.
    /// </summary>
    readonly Dictionary<string, SqliteCommand> prepared = [];
    /// <summary>
    /// Guards the connection and the prepared commands. A thread may enter it again, but a
    /// Transaction inside another still fails, because SQLite refuses a second BEGIN.
    /// </summary>
    readonly Lock turn = new();
    SqliteConnection? connection;

    /// <summary>How players are read.</summary>
    public PlayerFormat Format { get; } = new(new JsonSerializerOptions { Converters = { new PastTimeConverter(clock) } });

    SqliteConnection Connection => connection ??= Open();

    /// <summary>Does the work alone and whole: if it throws, nothing of it has happened.</summary>
    public T Transaction<T>(Func<T> work)
    {
        T result = default!;
        // The COMMIT runs as part of the work, so if it fails, Pretend still rolls back. After it
        // succeeds, no transaction is open and Pretend has nothing to undo.
        Pretend(() =>
        {
            result = work();
            Run($"COMMIT");
        });
        return result;
    }

    /// <summary>Does the work alone and takes back whatever it has not committed.</summary>
    public void Pretend(Action work)
    {
        lock (turn)
        {
            try
            {
                // IMMEDIATE takes SQLite's write lock now instead of at the first change, so a
                // lock held elsewhere shows before any work is done. This may also be the
                // statement that opens the file, so errors in opening are translated below as
                // well.
                Run($"BEGIN IMMEDIATE");
                try
                {
                    work();
                }
                finally
                {
                    // After some errors, such as a full disk, SQLite has rolled back by itself.
                    if (SQLitePCL.raw.sqlite3_get_autocommit(Connection.Handle) == 0) Run($"ROLLBACK");
                }
            }
            catch (Exception error) when (StorageTrouble.From(error, Path.GetDirectoryName(file)!) is { } trouble)
            {
                // The next call opens it again, when there may be room, or goes back to the copy.
                Close();
                // Errors that are not the storage's do not come here: they pass through unchanged
                // after the rollback, and the connection stays open.
                throw trouble;
            }
        }
    }

    /// <summary>Returns the number of rows that changed.</summary>
    public int Run(FormattableString statement) => Command(statement).ExecuteNonQuery();

    /// <summary>
    /// Null stands both for no row and for a NULL in it.
    /// </summary>
    public string? Text(FormattableString query) => Command(query).ExecuteScalar() as string;

    /// <summary>
    /// No row and NULL both give 0, so a caller that must tell a missing row from a stored 0 has to
    /// use Rows.
    /// </summary>
    public long Number(FormattableString query) => Command(query).ExecuteScalar() as long? ?? 0;

    /// <summary>
    /// Reads everything before it returns, because the command is shared and cannot run again while
    /// its reader is open. For the same reason, the read function must not run this very statement.
    /// </summary>
    public List<T> Rows<T>(FormattableString query, Func<SqliteDataReader, T> read)
    {
        using var reader = Command(query).ExecuteReader();
        var rows = new List<T>();
        while (reader.Read()) rows.Add(read(reader));
        return rows;
    }

    public void Dispose()
    {
        // Waits for a transaction that another thread has under way.
        lock (turn) Close();
    }

    /// <summary>
    /// The caller must hold the lock. Calling it twice does no harm, as the second time finds
    /// nothing to dispose of.
    /// </summary>
    void Close()
    {
        foreach (var command in prepared.Values) command.Dispose();
        prepared.Clear();
        connection?.Dispose();
        connection = null;
    }

    /// <summary>
    /// The command returned is the shared one: the next call with the same text overwrites its
    /// values, so it has to be run at once.
    /// </summary>
    SqliteCommand Command(FormattableString statement)
    {
        if (!prepared.TryGetValue(statement.Format, out var command))
        {
            string[] names = [.. Enumerable.Range(0, statement.ArgumentCount).Select(index => $"$p{index}")];
            // The holes are filled with parameter names, not values: "WHERE id = {0}" becomes
            // "WHERE id = $p0". A hole can therefore stand for a value only, not for a table or
            // column.
            prepared[statement.Format] = command = new SqliteCommand(string.Format(statement.Format, names), Connection);
            foreach (string name in names) command.Parameters.AddWithValue(name, null);
        }
        // Sets each value anew, since a reused command still has those of the last call. Null has
        // to become DBNull, as a parameter without a value is refused.
        for (int index = 0; index < statement.ArgumentCount; index++)
            command.Parameters[index].Value = statement.GetArgument(index) ?? DBNull.Value;
        return command;
    }
}
