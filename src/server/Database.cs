using Microsoft.Data.Sqlite;

namespace LocalServer;

/// One file that only this server uses and only the player can read. What was committed is there after a kill, too.
sealed class Database : IDisposable
{
    const int MostCopies = 3;

    const string Tables = """
        CREATE TABLE IF NOT EXISTS account (id TEXT PRIMARY KEY, text TEXT NOT NULL) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS name (name TEXT PRIMARY KEY, id TEXT NOT NULL UNIQUE) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS answer (id TEXT, kind INTEGER, number INTEGER, hash BLOB, time INTEGER, text TEXT, PRIMARY KEY (id, kind)) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS board (board INTEGER, id TEXT, points INTEGER, text TEXT, PRIMARY KEY (board, id)) WITHOUT ROWID;
        CREATE INDEX IF NOT EXISTS best ON board (board, points DESC);
        CREATE TABLE IF NOT EXISTS moved (id TEXT PRIMARY KEY, newId TEXT NOT NULL) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS value (name TEXT PRIMARY KEY, value INTEGER NOT NULL) WITHOUT ROWID;
        """;

    readonly SqliteConnection _file;
    readonly string _folder;

    Database(SqliteConnection file, string folder) => (_file, _folder) = (file, folder);

    /// What was played after it was made is gone, unless the game's own save knows it.
    internal bool IsCopy { get; set; }

    /// A damaged or lost file gives way to the newest copy that can be read; the damaged one is kept beside it.
    internal static Database Open(string folder)
    {
        Directory.CreateDirectory(folder);
        var path = Path.Combine(folder, "accounts.db");
        var copies = Copies(folder);
        for (int tries = 0, next = 0; ; tries++)
        {
            var isCopy = !IsWhole(path) && next < copies.Length;
            if (isCopy)
            {
                // What belonged to the lost one would spoil the copy.
                DeleteRest(path);
                File.Copy(copies[next++], path, overwrite: true);
            }
            try
            {
                var database = new Database(Connect(path), folder) { IsCopy = isCopy };
                database.Copy();
                return database;
            }
            catch (SqliteException busy) when (busy.SqliteErrorCode is 5 or 6)
            {
                throw new IOException(
                    $"The accounts in {folder} are in use. Is the game running already? --data DIR takes another folder.", busy);
            }
            catch (SqliteException damage) when (damage.SqliteErrorCode is 11 or 26 && tries <= copies.Length)
            {
                File.Move(path, $"{path}.damaged", overwrite: true);
                DeleteRest(path);
            }
            catch (SqliteException failure)
            {
                throw new IOException($"The accounts in {folder} cannot be used: {failure.Message}", failure);
            }
        }
    }

    /// An empty file would count as a new beginning.
    static bool IsWhole(string file) => new FileInfo(file) is { Exists: true, Length: > 0 };

    static string Today(string folder) => Path.Combine(folder, $"accounts-{DateTime.UtcNow:yyyyMMdd}.db");

    /// The newest comes first. One from a day to come was made while the clock was wrong, and is older than all others.
    static string[] Copies(string folder) =>
        [.. Directory.GetFiles(folder, "accounts-*.db").Where(IsWhole)
            .OrderBy(copy => string.CompareOrdinal(copy, Today(folder)) > 0)
            .ThenByDescending(static copy => copy, StringComparer.Ordinal)];

    static SqliteConnection Connect(string path)
    {
        Create(path);
        if (!HasKnownFormat(path)) throw new SqliteException("The accounts are damaged", 26);
        var file = At(new() { DataSource = path, Pooling = false, DefaultTimeout = 1 });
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

    /// With its rights from the beginning: not every disk can change them later. SQLite fills an empty file, and gives its other ones the
    /// same rights.
    static void Create(string path)
    {
        if (File.Exists(path)) return;
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        new FileStream(path, options).Dispose();
    }

    /// SQLite takes a few bytes for an empty file, and does not write to one of a later format. It is not open yet: closing a file ends
    /// all locks on it.
    static bool HasKnownFormat(string path)
    {
        const int Write = 18, Tables = 47;
        Span<byte> head = stackalloc byte[100];
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
        return file.ReadAtLeast(head, head.Length, throwOnEndOfStream: false) is var length
            && (length == 0 || length == head.Length && head[Write] <= 2 && head[Tables] <= 4);
    }

    /// A wrong letter in one of their names is no damage for SQLite.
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

    static SqliteConnection At(SqliteConnectionStringBuilder place) => new(place.ToString());

    static void DeleteRest(string path)
    {
        foreach (var rest in (string[])["-wal", "-shm"]) File.Delete(path + rest);
    }

    /// Once a day, at the first start.
    void Copy()
    {
        // Another game may have made one while this one waited for it to end.
        var copies = Copies(_folder);
        var today = Today(_folder);
        if (copies.Contains(today) || Read("SELECT 1 FROM account LIMIT 1", static _ => true).Count == 0) return;
        Create(today);
        Run("VACUUM INTO $1", today);
        foreach (var old in copies.Skip(MostCopies - 1)) File.Delete(old);
    }

    /// $1, $2 ... stand for the values.
    internal int Run(string order, params ReadOnlySpan<object> values) => Run(_file, order, values);

    internal List<TRow> Read<TRow>(string question, Func<SqliteDataReader, TRow> row, params ReadOnlySpan<object> values) =>
        Read(_file, question, row, values);

    /// What the copies say, the newest first.
    internal IEnumerable<TRow> ReadCopies<TRow>(string question, Func<SqliteDataReader, TRow> row, string value)
    {
        return Copies(_folder).SelectMany(ReadCopy);

        List<TRow> ReadCopy(string copy)
        {
            try
            {
                using var file = At(new() { DataSource = copy, Pooling = false, Mode = SqliteOpenMode.ReadOnly });
                file.Open();
                return Read(file, question, row, value);
            }
            catch (SqliteException)
            {
                return [];
            }
        }
    }

    /// After a failure the file may have ended the transaction itself.
    internal void Undo()
    {
        if (SQLitePCL.raw.sqlite3_get_autocommit(_file.Handle) == 0) Run("ROLLBACK");
    }

    static int Run(SqliteConnection file, string order, params ReadOnlySpan<object> values)
    {
        using var command = Command(file, order, values);
        return command.ExecuteNonQuery();
    }

    static List<TRow> Read<TRow>(SqliteConnection file, string question, Func<SqliteDataReader, TRow> row,
        params ReadOnlySpan<object> values)
    {
        using var command = Command(file, question, values);
        using var reader = command.ExecuteReader();
        var rows = new List<TRow>();
        while (reader.Read()) rows.Add(row(reader));
        return rows;
    }

    static SqliteCommand Command(SqliteConnection file, string text, ReadOnlySpan<object> values)
    {
        var command = file.CreateCommand();
        command.CommandText = text;
        for (var i = 0; i < values.Length; i++) command.Parameters.AddWithValue($"${i + 1}", values[i]);
        return command;
    }

    public void Dispose() => _file.Dispose();
}
