using Microsoft.Data.Sqlite;

namespace Quorvel.Server;

/// <summary>All players, in one SQLite file. Used by one thread at a time.</summary>
public sealed class PlayerStore : IDisposable
{
    internal const string StepTable = "CREATE TABLE IF NOT EXISTS step (name TEXT PRIMARY KEY, taken INTEGER NOT NULL)";

    private const int Corrupt = 11;

    /// <summary>In seconds, when another program holds the file.</summary>
    private const int Patience = 5;

    // Of all else that SQLite may say when it opens a file, a damaged head is the reason.
    private static readonly int[] _faultsOfTheMachine = [3, 5, 6, 7, 10, 13, 14, 23];

    private readonly SqliteConnection _connection;
    private readonly Dictionary<string, SqliteCommand> _commands = [];
    private readonly Dictionary<string, Statement?> _statements = [];

    /// <summary>How many changes that are whole or nothing are within each other now, and how many of them have a mark in the store.</summary>
    private int _depth, _marks;

    private PlayerStore(string? path, Action<PlayerStore> begin)
    {
        (Path, Codes) = (path, new GivenCodes(path));
        var source = new SqliteConnectionStringBuilder { DataSource = path ?? ":memory:", Pooling = false, DefaultTimeout = Patience };
        _connection = new SqliteConnection(source.ToString());
        try
        {
            _connection.Open();
            SQLitePCL.raw.sqlite3_busy_timeout(Handle, Patience * 1000);
            begin(this);
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    /// <summary>None in memory.</summary>
    public string? Path { get; }

    internal GivenCodes Codes { get; }

    /// <summary>Made of what could be read of a damaged one.</summary>
    internal bool IsRescued { get; private init; }

    /// <summary>The state that was read last, under its digest.</summary>
    internal (byte[] Digest, KeptState State)? LastState { get; set; }

    internal SQLitePCL.sqlite3 Handle => _connection.Handle!;

    private bool IsInTransaction => SQLitePCL.raw.sqlite3_get_autocommit(_connection.Handle) == 0;

    /// <summary>A damaged store, or one that has gone, is made anew of all that can still be read of it and of its copy.</summary>
    public static PlayerStore Open(string path)
    {
        Directory.CreateDirectory(System.IO.Path.GetDirectoryName(System.IO.Path.GetFullPath(path))!);
        StoreRescue.FinishLast(path);
        var isLogDamaged = StoreLog.Settle(path, () => StoreRescue.FreeName(path));
        var trouble = isLogDamaged ? "its log cannot be read whole"
            // Without a trace beside it, an empty one is a first start that was broken off.
            : File.Exists(path) && new FileInfo(path).Length > 0 || !StoreRescue.KnowsOf(path) ? null
            : File.Exists(path) ? "it is empty" : "it has gone";
        try
        {
            if (!File.Exists(path)) CreateOwn(path);
            if (trouble == null) return new PlayerStore(path, store => store.MakeReady());
        }
        catch (SqliteException e) when (!_faultsOfTheMachine.Contains(e.SqliteErrorCode)) { trouble = e.Message; }
        StoreRescue.Run(path, trouble, isLogDamaged);
        return new PlayerStore(path, store => store.MakeReady()) { IsRescued = true };
    }

    public static PlayerStore InMemory() => new(null, store => store.MakeReady());

    /// <summary>Without a look at what is in it.</summary>
    internal static PlayerStore OpenUnchecked(string path) => new(path, _ => { });

    /// <summary>Nobody else on this machine reads the players.</summary>
    internal static void CreateOwn(string path)
    {
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        File.Open(path, options).Dispose();
    }

    public void Dispose()
    {
        foreach (var command in _commands.Values) command.Dispose();
        foreach (var statement in _statements.Values) statement?.Dispose();
        _connection.Dispose();
    }

    /// <summary>How many rows were changed. Values only ever travel as parameters: $0, $1 and so on.</summary>
    public int Run(string sql, params ReadOnlySpan<object?> values)
    {
        if (StatementOf(sql, values.Length) is { } statement) return statement.Run(values);
        MarkAll();
        return Prepare(sql, values).ExecuteNonQuery();
    }

    public T? First<T>(string sql, Func<Row, T> read, params ReadOnlySpan<object?> values) where T : class =>
        Single(sql, values.Length).Read(read, most: 1, values) is [var first] ? first : null;

    public List<T> All<T>(string sql, Func<Row, T> read, params ReadOnlySpan<object?> values) =>
        Single(sql, values.Length).Read(read, int.MaxValue, values);

    /// <summary>Hands over row by row: those before a damaged one are taken when it throws.</summary>
    internal void Each(string sql, Action<SqliteDataReader> take, params ReadOnlySpan<object?> values)
    {
        using var reader = Prepare(sql, values).ExecuteReader();
        while (reader.Read()) take(reader);
    }

    /// <summary>The first column of the first row; none without one.</summary>
    public long? Number(string sql, params ReadOnlySpan<object?> values) => Single(sql, values.Length).Number(values);

    public long NewId() => Number("SELECT last_insert_rowid()")!.Value;

    /// <summary>Takes the steps that this file has not taken yet, each whole or not at all.</summary>
    internal void Bring(Tables tables)
    {
        for (var taken = (int)(Number("SELECT taken FROM step WHERE name = $0", tables.Name) ?? 0); taken < tables.Steps.Length; taken++)
            Together(() =>
            {
                Take(tables.Steps[taken]);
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

    /// <summary>Within <see cref="Together"/>. Most of a login only reads, so a mark to go back to is set at the first change.</summary>
    internal void AllOrNothing(Action change)
    {
        var depth = ++_depth;
        try
        {
            change();
            if (_marks == depth) Run("RELEASE message");
        }
        catch (Exception e) when (e is not StoreFailure)
        {
            if (!IsInTransaction) throw new StoreFailure(e);
            if (_marks == depth)
            {
                Run("ROLLBACK TO message");
                Run("RELEASE message");
            }
            throw;
        }
        finally
        {
            _depth = depth - 1;
            _marks = Math.Min(_marks, _depth);
        }
    }

    // The mark of a step may be what was damaged.
    private void Take(string step)
    {
        try { Run(step); }
        catch (SqliteException e)
            when (IsRescued && (e.Message.Contains("already exists", StringComparison.Ordinal)
                || e.Message.Contains("duplicate column", StringComparison.Ordinal)))
        {
        }
    }

    private void MakeReady()
    {
        // Damage deep in the file would only show at some later login, and then at every one.
        if (First("PRAGMA integrity_check(1)", row => row.GetString(0)) is var finding and not "ok") throw new SqliteException(finding, Corrupt);
        if (WrittenTexts.FindDamage(this) is { } table) throw new SqliteException($"a text in {table} cannot be read", Corrupt);
        // A finished commit survives the program's end; a power cut may take the last moments, and the game then has the newer copy.
        Run("PRAGMA journal_mode=WAL");
        Run("PRAGMA synchronous=NORMAL");
        Run("PRAGMA temp_store=MEMORY");
        Run(StepTable);
    }

    private void MarkAll()
    {
        for (; _marks < _depth; _marks++) Run("SAVEPOINT message");
    }

    private Statement? StatementOf(string sql, int values)
    {
        if (!_statements.TryGetValue(sql, out var statement)) _statements[sql] = statement = Statement.Prepare(Handle, sql, values);
        if (statement is { IsReadOnly: false }) MarkAll();
        return statement;
    }

    private Statement Single(string sql, int values) =>
        StatementOf(sql, values) ?? throw new ArgumentException("Only one line of SQL has an answer", nameof(sql));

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
