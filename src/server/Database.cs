using Microsoft.Data.Sqlite;

namespace LocalServer;

/// The SQLite file with the accounts. Only its owner can read it, and no other process can open it while the server runs.
/// Committed data survives if the process is killed.
sealed class Database : IDisposable
{
    const int MaxBackups = 3;

    // The table "answer" has the last response to each kind of request, "moved" the new ids of linked guests, and "value" single values.
    const string Tables = """
        CREATE TABLE IF NOT EXISTS account (id TEXT PRIMARY KEY, text TEXT NOT NULL) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS name (name TEXT PRIMARY KEY, id TEXT NOT NULL UNIQUE) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS answer (
            id TEXT, kind INTEGER, number INTEGER, hash BLOB, time INTEGER, text TEXT, PRIMARY KEY (id, kind)) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS board (board INTEGER, id TEXT, points INTEGER, text TEXT, PRIMARY KEY (board, id)) WITHOUT ROWID;
        CREATE INDEX IF NOT EXISTS best ON board (board, points DESC);
        CREATE TABLE IF NOT EXISTS moved (id TEXT PRIMARY KEY, newId TEXT NOT NULL) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS value (name TEXT PRIMARY KEY, value INTEGER NOT NULL) WITHOUT ROWID;
        """;

    readonly SqliteConnection _file;
    readonly string _folder;

    Database(SqliteConnection file, string folder) => (_file, _folder) = (file, folder);

    /// True if a backup copy has replaced the file. Progress made after the copy is lost, unless the game's own save contains it.
    internal bool IsRestoredFromBackup { get; set; }

    /// Opens the database. If the file is missing or damaged, the newest readable copy replaces it. A damaged file is kept beside it.
    internal static Database Open(string folder)
    {
        Directory.CreateDirectory(folder);
        var path = Path.Combine(folder, "accounts.db");
        var backups = FindBackups(folder);
        for (int tries = 0, next = 0; ; tries++)
        {
            var isRestored = !HasContent(path) && next < backups.Length;
            if (isRestored)
            {
                // The journal files of the old database would damage the copy.
                DeleteJournalFiles(path);
                File.Copy(backups[next++], path, overwrite: true);
            }
            try
            {
                var database = new Database(ConnectPatiently(path), folder) { IsRestoredFromBackup = isRestored };
                database.MakeDailyBackup();
                return database;
            }
            catch (SqliteException busy) when (busy.SqliteErrorCode is 5 or 6)
            {
                throw new IOException(
                    $"The accounts in {folder} are in use. Is the game running already? --data DIR uses another folder.", busy);
            }
            catch (SqliteException damage) when (damage.SqliteErrorCode is 11 or 26 && tries <= backups.Length)
            {
                File.Move(path, $"{path}.damaged", overwrite: true);
                DeleteJournalFiles(path);
            }
            catch (SqliteException failure)
            {
                throw new IOException($"The accounts in {folder} cannot be used: {failure.Message}", failure);
            }
        }
    }

    /// Returns false for a missing or empty file. SQLite would accept an empty one as a new database.
    static bool HasContent(string file) => new FileInfo(file) is { Exists: true, Length: > 0 };

    static string GetTodaysBackup(string folder) => Path.Combine(folder, $"accounts-{DateTime.UtcNow:yyyyMMdd}.db");

    /// Returns the backup copies, newest first. Those with a date in the future come last: they were made while the clock was wrong.
    static string[] FindBackups(string folder) =>
        [.. Directory.GetFiles(folder, "accounts-*.db").Where(HasContent)
            .OrderBy(copy => string.CompareOrdinal(copy, GetTodaysBackup(folder)) > 0)
            .ThenByDescending(static copy => copy, StringComparer.Ordinal)];

    /// On Windows, virus scanners and backup programs open files for a moment in which nobody else can use them. SQLite then reports that
    /// the file is read-only (8), or an error of the disk (10) or of opening the file (14).
    static SqliteConnection ConnectPatiently(string path)
    {
        const int MaxTries = 10, Pause = 200;
        for (var tries = 1; ; tries++)
            try
            {
                return Connect(path);
            }
            catch (Exception inUse) when (OperatingSystem.IsWindows() && tries < MaxTries
                && inUse is IOException or SqliteException { SqliteErrorCode: 8 or 10 or 14 })
            {
                Thread.Sleep(Pause);
            }
    }

    static SqliteConnection Connect(string path)
    {
        CreateFile(path);
        if (!HasKnownFormat(path)) throw new SqliteException("The accounts are damaged", 26);
        var file = CreateConnection(new() { DataSource = path, Pooling = false, DefaultTimeout = 1 });
        try
        {
            file.Open();
            Run(file, "PRAGMA locking_mode = EXCLUSIVE; PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL; BEGIN IMMEDIATE; COMMIT");
            if (Read(file, "PRAGMA quick_check(1)", static row => row.GetString(0)) is not ["ok"])
                throw new SqliteException("The accounts are damaged", 11);
            Run(file, Tables);
            if (!HasColumns(file)) throw new SqliteException("The accounts are damaged", 11);
            return file;
        }
        catch
        {
            file.Dispose();
            throw;
        }
    }

    /// Creates an empty file that only its owner can read, because some file systems cannot change permissions later. SQLite fills the
    /// file, and gives the same permissions to its journal files.
    static void CreateFile(string path)
    {
        if (File.Exists(path)) return;
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        new FileStream(path, options).Dispose();
    }

    /// Checks the header, because SQLite treats a file of a few bytes as empty, and opens later formats as read-only.
    /// Must be called before SQLite opens the file: closing the file here would release SQLite's locks.
    static bool HasKnownFormat(string path)
    {
        const int WriteVersionOffset = 18, SchemaFormatOffset = 47;
        Span<byte> head = stackalloc byte[100];
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
        return file.ReadAtLeast(head, head.Length, throwOnEndOfStream: false) is var length
            && (length == 0 || length == head.Length && head[WriteVersionOffset] <= 2 && head[SchemaFormatOffset] <= 4);
    }

    /// Returns false if a column name is damaged, which SQLite's own check does not detect.
    static bool HasColumns(SqliteConnection file)
    {
        try
        {
            Run(file, "SELECT account.id, account.text, name.name, name.id, answer.id, kind, number, hash, time, answer.text, "
                + "board, board.id, points, board.text, moved.id, newId, value.name, value "
                + "FROM account, name, answer, board, moved, value LIMIT 0");
            return true;
        }
        catch (SqliteException wrong) when (wrong.SqliteErrorCode == 1)
        {
            return false;
        }
    }

    static SqliteConnection CreateConnection(SqliteConnectionStringBuilder options) => new(options.ToString());

    static void DeleteJournalFiles(string path)
    {
        foreach (var rest in (string[])["-wal", "-shm"]) File.Delete(path + rest);
    }

    /// Makes a backup copy at the first start of the day, and deletes the oldest.
    void MakeDailyBackup()
    {
        // Another process may have made a copy while this one waited for the file.
        var backups = FindBackups(_folder);
        var today = GetTodaysBackup(_folder);
        if (backups.Contains(today) || Read("SELECT 1 FROM account LIMIT 1", static _ => true).Count == 0) return;
        // On Windows, another program could open the empty file before SQLite does, which then could not write it.
        if (!OperatingSystem.IsWindows()) CreateFile(today);
        Run("VACUUM INTO $1", today);
        foreach (var old in backups.Skip(MaxBackups - 1))
            try
            {
                File.Delete(old);
            }
            catch (Exception inUse) when (inUse is IOException or UnauthorizedAccessException)
            {
                // Another program has opened it, and Windows does not delete it then. The next backup tries again.
            }
    }

    /// Runs an SQL command, in which $1, $2 ... stand for the values. Returns the number of changed rows.
    internal int Run(string sql, params ReadOnlySpan<object> values) => Run(_file, sql, values);

    internal List<TRow> Read<TRow>(string query, Func<SqliteDataReader, TRow> row, params ReadOnlySpan<object> values) =>
        Read(_file, query, row, values);

    /// Runs a query on the backup copies, newest first. Unreadable copies are skipped.
    internal IEnumerable<TRow> ReadBackups<TRow>(string query, Func<SqliteDataReader, TRow> row, string value)
    {
        return FindBackups(_folder).SelectMany(ReadCopy);

        List<TRow> ReadCopy(string copy)
        {
            try
            {
                using var file = CreateConnection(new() { DataSource = copy, Pooling = false, Mode = SqliteOpenMode.ReadOnly });
                file.Open();
                return Read(file, query, row, value);
            }
            catch (SqliteException)
            {
                return [];
            }
        }
    }

    /// Rolls back the transaction, unless SQLite has already done so after an error.
    internal void RollBack()
    {
        if (SQLitePCL.raw.sqlite3_get_autocommit(_file.Handle) == 0) Run("ROLLBACK");
    }

    static int Run(SqliteConnection file, string sql, params ReadOnlySpan<object> values)
    {
        using var command = CreateCommand(file, sql, values);
        return command.ExecuteNonQuery();
    }

    static List<TRow> Read<TRow>(SqliteConnection file, string query, Func<SqliteDataReader, TRow> row,
        params ReadOnlySpan<object> values)
    {
        using var command = CreateCommand(file, query, values);
        using var reader = command.ExecuteReader();
        var rows = new List<TRow>();
        while (reader.Read()) rows.Add(row(reader));
        return rows;
    }

    static SqliteCommand CreateCommand(SqliteConnection file, string text, ReadOnlySpan<object> values)
    {
        var command = file.CreateCommand();
        command.CommandText = text;
        for (var i = 0; i < values.Length; i++) command.Parameters.AddWithValue($"${i + 1}", values[i]);
        return command;
    }

    public void Dispose() => _file.Dispose();
}
