namespace Quorvel.Server;

/// <summary>A table as a rescue needs to know it.</summary>
internal sealed class RescuedTable
{
    private static readonly string[] _owners = ["player", "owner", "donor"];

    private RescuedTable(PlayerStore made, string name)
    {
        Name = name;
        var columns = made.All($"SELECT name, type, pk FROM pragma_table_info('{name}')", row =>
            (Name: row.GetString(0), Type: row.GetString(1), Key: row.GetInt32(2)));
        Columns = columns.ConvertAll(column => column.Name);
        IsNumbered = made.Number("SELECT wr FROM pragma_table_list WHERE name = $0", name) == 0;
        Key = columns.FindAll(column => column.Key > 0).OrderBy(column => column.Key).Select(column => column.Name).ToList();
        Number = IsNumbered && columns.FindAll(column => column.Key > 0) is [{ Type: "INTEGER", Name: var key }] ? key : null;
        Counts = made.Number("SELECT sql LIKE '%AUTOINCREMENT%' FROM sqlite_master WHERE name = $0", name) == 1;
        Owner = name == "player" ? Number : Array.Find(_owners, Columns.Contains);
        Indexes = made.All($"SELECT name FROM pragma_index_list('{name}') WHERE NOT partial", row => row.GetString(0))
            .ConvertAll(index => (index, made.All($"SELECT name FROM pragma_index_info('{index}') WHERE name IS NOT NULL", row => row.GetString(0))));
    }

    public string Name { get; }

    public List<string> Columns { get; }

    /// <summary>Its rows have numbers: <see cref="Number"/>, or hidden ones.</summary>
    public bool IsNumbered { get; }

    public string? Number { get; }

    public List<string> Key { get; }

    /// <summary>Never gives a number twice.</summary>
    public bool Counts { get; }

    /// <summary>The column that says whose a row is.</summary>
    public string? Owner { get; }

    public List<(string Name, List<string> Columns)> Indexes { get; }

    /// <summary>The number first, then all columns, then whether one of them is damaged.</summary>
    public string Selected =>
        $"SELECT {(IsNumbered ? "rowid" : "0")}, {List(Columns)}, coalesce({WrittenTexts.IsDamaged(Name, Columns)}, 1) FROM {Quote(Name)}";

    /// <summary>Takes the part <see cref="Inserted"/> of what <see cref="Selected"/> gives.</summary>
    public string Insert
    {
        get
        {
            var values = Enumerable.Range(0, Columns.Count + (HidesNumber ? 1 : 0)).Select(at => $"${at}");
            return $"INSERT OR IGNORE INTO {Quote(Name)} ({(HidesNumber ? "rowid, " : "")}{List(Columns)}) VALUES ({string.Join(", ", values)})";
        }
    }

    public Range Inserted => (HidesNumber ? 0 : 1)..(Columns.Count + 1);

    private bool HidesNumber => IsNumbered && Number == null;

    /// <summary>Makes the same tables in the new store; the players come first.</summary>
    public static List<RescuedTable> MakeAll(PlayerStore source, PlayerStore made)
    {
        var names = new List<string>();
        foreach (var (kind, name, sql) in source.All("""
            SELECT type, name, sql FROM sqlite_master WHERE sql IS NOT NULL AND name NOT LIKE 'sqlite_%' ORDER BY type = 'index', name <> 'player'
            """, row => (row.GetString(0), row.GetString(1), row.GetString(2))))
        {
            made.Run(sql);
            if (kind == "table") names.Add(name);
        }
        return names.ConvertAll(name => new RescuedTable(made, name));
    }

    public static string List(IEnumerable<string> columns) => string.Join(", ", columns.Select(Quote));

    public static string Quote(string name) => name == "rowid" ? name : $"\"{name}\"";
}
