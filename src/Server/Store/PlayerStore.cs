using Microsoft.Data.Sqlite;

namespace Quorvel.Server;

/// <summary>All players, in one SQLite file. Used by one thread at a time.</summary>
public sealed class PlayerStore : IDisposable
{
    private const int Corrupt = 11;
    private const int NoDatabase = 26;

    private const string Schema = """
        CREATE TABLE IF NOT EXISTS player (
            id INTEGER PRIMARY KEY AUTOINCREMENT,
            record TEXT NOT NULL,
            state TEXT,
            sequence INTEGER NOT NULL DEFAULT 0,
            created INTEGER NOT NULL,
            token BLOB UNIQUE,
            next_token BLOB UNIQUE,
            device BLOB UNIQUE);
        CREATE TABLE IF NOT EXISTS purchase (id TEXT PRIMARY KEY, player INTEGER NOT NULL, item TEXT);
        CREATE TABLE IF NOT EXISTS social_profile (code BLOB PRIMARY KEY, player INTEGER NOT NULL UNIQUE);
        CREATE TABLE IF NOT EXISTS push_token (player INTEGER PRIMARY KEY, token TEXT NOT NULL);
        CREATE TABLE IF NOT EXISTS offer_owed (player INTEGER NOT NULL, item INTEGER NOT NULL, volume INTEGER NOT NULL);
        """;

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
            Run("ROLLBACK");
            throw;
        }
    }

    internal void AllOrNothing(Action change)
    {
        Run("SAVEPOINT message");
        try { change(); }
        catch
        {
            Run("ROLLBACK TO message");
            Run("RELEASE message");
            throw;
        }
        Run("RELEASE message");
    }

    /// <summary>How many rows were changed.</summary>
    internal int Run(string sql, params ReadOnlySpan<object?> values) => Prepare(sql, values).ExecuteNonQuery();

    internal T? First<T>(string sql, Func<SqliteDataReader, T> read, params ReadOnlySpan<object?> values) where T : class
    {
        using var reader = Prepare(sql, values).ExecuteReader();
        return reader.Read() ? read(reader) : null;
    }

    internal long NewId() => (long)Prepare("SELECT last_insert_rowid()", []).ExecuteScalar()!;

    private void MakeReady()
    {
        _connection.Open();
        // A finished commit survives the program's end; a power cut may take the last moments, and the game then has the newer copy.
        Run("PRAGMA journal_mode=WAL");
        Run("PRAGMA synchronous=NORMAL");
        Run(Schema);
        // Codes of few digits look like something else to the game.
        Run("INSERT OR IGNORE INTO sqlite_sequence(name, seq) SELECT 'player', 100000 WHERE NOT EXISTS (SELECT 1 FROM sqlite_sequence WHERE name = 'player')");
    }

    // Values only ever travel as parameters: $0, $1 and so on.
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
