using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Quorvel.Server;

/// <summary>Takes a copy of the store from time to time, beside the play, and keeps it only if it is sound.</summary>
public sealed class StoreCopies : Feature, IDisposable
{
    private const long FirstAfter = 60_000;
    private const int PagesAtOnce = 1000;
    private const long Megabyte = 1 << 20;

    private readonly CancellationTokenSource _end = new();
    private long? _last;
    private Task _work = Task.CompletedTask;
    private long[] _damagedStates = [];
    private bool _isOver;

    public TimeSpan Every { get; set; } = TimeSpan.FromHours(1);

    /// <summary>Players write on while a copy is made, and after it.</summary>
    public long BytesLeftFree { get; set; } = 32 * Megabyte;

    public static string CopyOf(string store) => store + ".copy";

    /// <summary>None when there is no copy.</summary>
    internal static PlayerStore? Open(PlayerStore store) =>
        store.Path is { } path && File.Exists(CopyOf(path)) ? PlayerStore.OpenUnchecked(CopyOf(path)) : null;

    public override void OnTick()
    {
        if (_last == null)
        {
            _last = Environment.TickCount64 + FirstAfter - (long)Every.TotalMilliseconds;
            // Its list of tables opens a store that has lost its own, so there is one before the first player has anything to lose.
            if (Store.Path != null && !HasAllTables(Store)) _ = Take();
        }
        if (_damagedStates.Length > 0 && _work.IsCompleted) MendStates();
        if (Environment.TickCount64 - _last < Every.TotalMilliseconds) return;
        _last = Environment.TickCount64;
        _ = Take();
    }

    /// <summary>Ends when there is a copy of all that is stored now.</summary>
    public Task Take()
    {
        if (Store.Path is not { } path) return Task.CompletedTask;
        lock (_end) return _work = _work.ContinueWith(_ => Copy(path, _end.Token), TaskScheduler.Default);
    }

    public void Dispose()
    {
        if (_isOver) return;
        _isOver = true;
        _end.Cancel();
        _work.Wait();
        _end.Dispose();
    }

    private static bool HasAllTables(PlayerStore store)
    {
        try
        {
            using var copy = Open(store);
            return copy != null && TablesOf(copy) == TablesOf(store);
        }
        catch (SqliteException) { return false; }

        static string? TablesOf(PlayerStore store) => store.First("SELECT group_concat(rootpage || sql) FROM sqlite_master", row => row.GetString(0));
    }

    /// <summary>While the last copy still has them.</summary>
    private void MendStates()
    {
        Store.LastState = null;
        foreach (var player in _damagedStates) Account.ReadKept(Store, player);
        _damagedStates = [];
        _last -= (long)Every.TotalMilliseconds;
    }

    private void Copy(string path, CancellationToken end)
    {
        var made = CopyOf(path) + ".new";
        try
        {
            // A host that was killed leaves a part of one.
            Drop(made);
            if (!HasRoomFor(path)) return;
            PlayerStore.CreateOwn(made);
            if (!IsSoundCopy(path, made, end))
            {
                if (!end.IsCancellationRequested)
                    Log.Error($"{path} was damaged while it was in use. The next start saves what can be read of it; its last sound copy is kept until then");
                Drop(made);
                return;
            }
            _damagedStates = FindDamagedStates(made);
            if (_damagedStates.Length > 0) Drop(made);
            else File.Move(made, CopyOf(path), overwrite: true);
        }
        catch (Exception e) when (e is SqliteException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"No copy of {path} could be made: {e.Message}");
            Drop(made);
        }
    }

    private static void Drop(string made)
    {
        foreach (var file in (string[])[made, made + "-journal"]) File.Delete(file);
    }

    /// <summary>The last copy stays until there is a new one, so there has to be room for both.</summary>
    private bool HasRoomFor(string path)
    {
        var (needed, free) = (SizeOf(path) + SizeOf(path + "-wal") + BytesLeftFree, new DriveInfo(Path.GetFullPath(path)).AvailableFreeSpace);
        if (free >= needed) return true;
        Log.Error($"No copy of {path} is made: {free / Megabyte} MB are free, and it needs {needed / Megabyte}");
        return false;

        static long SizeOf(string file) => File.Exists(file) ? new FileInfo(file).Length : 0;
    }

    private static bool IsSoundCopy(string path, string made, CancellationToken end)
    {
        using PlayerStore from = PlayerStore.OpenUnchecked(path), to = PlayerStore.OpenUnchecked(made);
        // Holds still what is read; whoever writes meanwhile need not wait.
        from.Run("BEGIN");
        from.Number("SELECT count(*) FROM sqlite_master");
        var backup = raw.sqlite3_backup_init(to.Handle, "main", from.Handle, "main");
        var state = raw.SQLITE_OK;
        while (state == raw.SQLITE_OK && !end.IsCancellationRequested) state = raw.sqlite3_backup_step(backup, PagesAtOnce);
        raw.sqlite3_backup_finish(backup);
        from.Run("COMMIT");
        if (state != raw.SQLITE_DONE) return end.IsCancellationRequested ? false : throw new IOException(raw.sqlite3_errmsg(to.Handle).utf8_to_string());

        using var stop = end.Register(() => raw.sqlite3_interrupt(to.Handle));
        try { return to.First("PRAGMA quick_check(1)", row => row.GetString(0)) == "ok" && WrittenTexts.FindDamage(to) == null; }
        catch (SqliteException) when (end.IsCancellationRequested) { return false; }
    }

    private static long[] FindDamagedStates(string path)
    {
        using var copy = PlayerStore.OpenUnchecked(path);
        return Account.FindDamagedStates(copy);
    }
}
