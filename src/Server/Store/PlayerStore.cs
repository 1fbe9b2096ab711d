using Microsoft.Data.Sqlite;

namespace Quorvel.Server;

/// <summary>All players, in one SQLite file. Used by one thread at a time.</summary>
public sealed class PlayerStore : IDisposable
{
    private const int Corrupt = 11;
    private const int NoDatabase = 26;

    private readonly SqliteConnection _connection;
    private readonly Dictionary<string, SqliteCommand> _commands = [];

    private PlayerStore(string connection)
    {
        _connection = new SqliteConnection(connection);
        try { MakeReady(); }
        catch
        {
            Dispose();
            throw;
        }
    }

    private bool IsInTransaction => SQLitePCL.raw.sqlite3_get_autocommit(_connection.Handle) == 0;

    public static PlayerStore Open(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        // Nobody else on this machine reads the players.
        if (!OperatingSystem.IsWindows() && !File.Exists(path)) File.Open(path, new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write, UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite }).Dispose();
        var connection = new SqliteConnectionStringBuilder { DataSource = path, Pooling = false, DefaultTimeout = 5 }.ToString();
        try { return new PlayerStore(connection); }
        catch (SqliteException e) when (e.SqliteErrorCode is Corrupt or NoDatabase)
        {
            // The games still have their saves and send them again.
            Log.Error($"{path} is damaged and was put aside: {e.Message}");
            foreach (var end in new[] { "", "-wal", "-shm" })
                if (File.Exists(path + end)) File.Move(path + end, $"{path}.damaged{end}", overwrite: true);
            return new PlayerStore(connection);
        }
    }

    public static PlayerStore InMemory() => new("Data Source=:memory:;Pooling=False");

    public void Dispose()
    {
        foreach (var command in _commands.Values) command.Dispose();
        _connection.Dispose();
    }

    /// <summary>How many rows were changed. Values only ever travel as parameters: $0, $1 and so on.</summary>
    public int Run(string sql, params ReadOnlySpan<object?> values) => Prepare(sql, values).ExecuteNonQuery();

    public T? First<T>(string sql, Func<SqliteDataReader, T> read, params ReadOnlySpan<object?> values) where T : class
    {
        using var reader = Prepare(sql, values).ExecuteReader();
        return reader.Read() ? read(reader) : null;
    }

    public List<T> All<T>(string sql, Func<SqliteDataReader, T> read, params ReadOnlySpan<object?> values)
    {
        using var reader = Prepare(sql, values).ExecuteReader();
        var rows = new List<T>();
        while (reader.Read()) rows.Add(read(reader));
        return rows;
    }

    /// <summary>The first column of the first row; none without one.</summary>
    public long? Number(string sql, params ReadOnlySpan<object?> values) => Prepare(sql, values).ExecuteScalar() as long?;

    public long NewId() => Number("SELECT last_insert_rowid()")!.Value;

    /// <summary>Takes the steps that this file has not taken yet, each whole or not at all.</summary>
    internal void Bring(Tables tables)
    {
        for (var taken = (int)(Number("SELECT taken FROM step WHERE name = $0", tables.Name) ?? 0); taken < tables.Steps.Length; taken++)
            Together(() =>
            {
                Run(tables.Steps[taken]);
                Run("INSERT OR REPLACE INTO step (name, taken) VALUES ($0, $1)", tables.Name, taken + 1);
            });
    }

    /// <summary>One write to the disk for everything that the action changes.</summary>
    internal void Together(Action change)
    {
        Run("BEGIN");
        try
        {
            change();
            Run("COMMIT");
        }
        catch
        {
            if (IsInTransaction) Run("ROLLBACK");
            throw;
        }
    }

    internal void AllOrNothing(Action change)
    {
        Run("SAVEPOINT message");
        try { change(); }
        catch (Exception e) when (e is not StoreFailure)
        {
            if (!IsInTransaction) throw new StoreFailure(e);
            Run("ROLLBACK TO message");
            Run("RELEASE message");
            throw;
        }
        Run("RELEASE message");
    }

    private void MakeReady()
    {
        _connection.Open();
        // Damage deep in the file would only show at some later login, and then at every one.
        if (First("PRAGMA integrity_check(1)", row => row.GetString(0)) is var finding and not "ok") throw new SqliteException(finding, Corrupt);
        // A finished commit survives the program's end; a power cut may take the last moments, and the game then has the newer copy.
        Run("PRAGMA journal_mode=WAL");
        Run("PRAGMA synchronous=NORMAL");
        Run("PRAGMA temp_store=MEMORY");
        Run("CREATE TABLE IF NOT EXISTS step (name TEXT PRIMARY KEY, taken INTEGER NOT NULL)");
    }

    private SqliteCommand Prepare(string sql, ReadOnlySpan<object?> values)
    {
        if (!_commands.TryGetValue(sql, out var command))
        {
            command = _connection.CreateCommand();
            command.CommandText = sql;
            for (var i = 0; i < values.Length; i++) command.Parameters.Add(new SqliteParameter { ParameterName = $"${i}" });
            _commands[sql] = command;
        }
        for (var i = 0; i < values.Length; i++) command.Parameters[i].Value = values[i] ?? DBNull.Value;
        return command;
    }
}

/// <summary>The store gave up all that was to be written together, as it does when the disk is full.</summary>
internal sealed class StoreFailure(Exception cause) : Exception(cause.Message, cause);
