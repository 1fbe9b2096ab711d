using System.Buffers.Binary;
using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Quorvel.Server;

/// <summary>
/// Makes a new store in a damaged one's place, table by table: of the rows that can still be read, of what the indexes say of the others,
/// and for the rest of the last sound copy. The damaged file is kept beside it.
/// </summary>
internal sealed partial class StoreRescue : IDisposable
{
    private const string Made = ".new", Worked = ".work";

    // More than are given while a number can be lost.
    private const long Leap = 10_000;

    private static readonly string[] _ends = ["", "-wal", "-shm"];

    private readonly PlayerStore? _damaged, _copy;
    private readonly PlayerStore _made;
    private readonly RescueNews _news = new();

    private StoreRescue(string path)
    {
        _copy = OpenReadable(StoreCopies.CopyOf(path));
        _damaged = OpenReadable(path) ?? OpenWithTablesOf(_copy, path);
        PlayerStore.CreateOwn(path + Made);
        _made = PlayerStore.OpenUnchecked(path + Made);
    }

    /// <param name="concernsAll">Nobody can say what is missing.</param>
    public static void Run(string path, string trouble, bool concernsAll)
    {
        Delete(path + Made);
        var news = Fill(path, concernsAll);
        Delete(path + Worked);
        // The log of an emptied store would be written into the new one.
        var aside = Array.Exists(_ends, end => File.Exists(path + end) && new FileInfo(path + end).Length > 0) ? FreeName(path) : null;
        if (aside != null) Move(path, aside);
        Move(path + Made, path);
        Log.Error($"{path} is damaged ({trouble}){(aside == null ? "" : $" and is kept as {System.IO.Path.GetFileName(aside)}")}. {news}");
    }

    public void Dispose()
    {
        _damaged?.Dispose();
        _copy?.Dispose();
        _made.Dispose();
    }

    private static RescueNews Fill(string path, bool concernsAll)
    {
        using var rescue = new StoreRescue(path);
        // It only becomes the store when it is whole.
        rescue._made.Run("PRAGMA journal_mode=OFF");
        if ((rescue._damaged ?? rescue._copy) == null)
        {
            rescue._made.Run(PlayerStore.StepTable);
            rescue._made.Bring(Account.Tables);
        }
        if (concernsAll) rescue._news.TellAll("player");
        rescue._made.Together(() => rescue.FillAll(path));
        return rescue._news;
    }

    private void FillAll(string path)
    {
        var source = _damaged ?? _copy;
        var tables = source == null ? [] : RescuedTable.MakeAll(source, _made);
        foreach (var table in tables)
            new TableRescue(table, _damaged, _copy, _made, _news).Run();
        // Whoever has changed machines since has no newer save to send.
        foreach (var player in source == null ? [] : Account.AfterRescue(_made, _copy, _news.CopiedIn("player_state")))
            _news.Tell("player", player - 1, player + 1);
        KeepNumbers(tables, GivenCodes.Read(path));
        _news.Keep(_made, isAnew: source == null);
    }

    /// <summary>No number of a player, a mail or a clan is given twice.</summary>
    private void KeepNumbers(List<RescuedTable> tables, long codes)
    {
        if (tables.Count == 0) _made.Run("UPDATE sqlite_sequence SET seq = max(seq, $0) WHERE name = 'player'", codes);
        foreach (var table in tables.Where(table => table.Counts))
        {
            var (made, copied, latest) = (NumberOf(_made, table.Name) ?? 0, NumberOf(_copy, table.Name) ?? 0, NumberOf(_damaged, table.Name));
            var known = Math.Max(made, copied);
            // A number far from all others is damaged itself.
            var next = latest is { } number && number >= known && number - known < Leap * Leap ? number : known + Leap;
            if (table.Name == "player" && next != latest && codes > known) next = codes;
            _made.Run("DELETE FROM sqlite_sequence WHERE name = $0", table.Name);
            _made.Run("INSERT INTO sqlite_sequence (name, seq) VALUES ($0, $1)", table.Name, next);
        }
    }

    private static long? NumberOf(PlayerStore? store, string table)
    {
        try { return store?.Number("SELECT seq FROM sqlite_sequence WHERE name = $0", table); }
        catch (SqliteException) { return null; }
    }

    private static PlayerStore? OpenReadable(string path)
    {
        if (!File.Exists(path) || new FileInfo(path).Length == 0) return null;
        PlayerStore? store = null;
        try
        {
            store = PlayerStore.OpenUnchecked(path);
            // Reads the list of all tables.
            if (store.Number("SELECT count(*) FROM sqlite_master WHERE name = 'player'") == 1) return store;
        }
        catch (SqliteException) { }
        store?.Dispose();
        return null;
    }

    /// <summary>
    /// The list of tables has pages of its own, which stay as they are while no table is made. Those of the copy, which has every page in
    /// its old place, open the damaged file when its own cannot be read.
    /// </summary>
    private static PlayerStore? OpenWithTablesOf(PlayerStore? copy, string path)
    {
        if (copy == null || new FileInfo(path).Length == 0) return null;
        foreach (var end in _ends[..2])
            if (File.Exists(path + end)) File.Copy(path + end, path + Worked + end, overwrite: true);
        using (var to = File.Open(path + Worked, FileMode.Open))
        using (var from = File.Open(copy.Path!, FileMode.Open, FileAccess.Read, FileShare.ReadWrite))
        {
            var head = new byte[100];
            from.ReadExactly(head);
            var size = BinaryPrimitives.ReadUInt16BigEndian(head.AsSpan(16)) is var told && told == 1 ? 65536 : told;
            TakeList(from, to, new byte[size], 1);
            // The length of the file holds, not the one that the copy had.
            to.Position = 92;
            to.Write(new byte[4]);
        }
        return OpenReadable(path + Worked);
    }

    private static void TakeList(FileStream from, FileStream to, byte[] page, uint number)
    {
        const byte Branch = 5;
        from.Position = to.Position = (number - 1L) * page.Length;
        from.ReadExactly(page);
        to.Write(page);
        var head = page.AsSpan(number == 1 ? 100 : 0);
        if (head[0] != Branch) return;

        List<uint> below = [BinaryPrimitives.ReadUInt32BigEndian(head[8..])];
        for (var i = 0; i < BinaryPrimitives.ReadUInt16BigEndian(head[3..]); i++)
            below.Add(BinaryPrimitives.ReadUInt32BigEndian(page.AsSpan(BinaryPrimitives.ReadUInt16BigEndian(head[(12 + 2 * i)..]))));
        foreach (var next in below) TakeList(from, to, page, next);
    }

    public static string FreeName(string path)
    {
        var free = $"{path}.damaged-{WallClock.UtcNow.ToString("yyyyMMdd-HHmmss", CultureInfo.InvariantCulture)}";
        while (File.Exists(free)) free += "+";
        return free;
    }

    private static void Move(string path, string to)
    {
        foreach (var end in _ends.Reverse())
            if (File.Exists(path + end)) File.Move(path + end, to + end, overwrite: true);
    }

    private static void Delete(string path)
    {
        foreach (var end in _ends) File.Delete(path + end);
    }
}
