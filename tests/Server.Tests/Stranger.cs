namespace Quorvel.Server.Tests;

/// <summary>
/// A player who is never there, with a row in every table of players: whatever forgets to say whose rows it asks for, counts or changes meets his. With one
/// player alone it would find the right ones.
/// </summary>
internal sealed class Stranger
{
    private readonly List<string> _rows;

    public Stranger(PlayerStore store, long now)
    {
        foreach (var table in TablesOf(store, now)) store.Run($"INSERT INTO {table.Name} ({table.Columns}) VALUES ({table.Values})");
        _rows = RowsIn(store);
    }

    /// <summary>His rows that were changed or taken. None when all are gone: the test has put another store in the place of his.</summary>
    public List<string> Missed(PlayerStore store) => RowsIn(store) is { Count: > 0 } rows ? [.. _rows.Except(rows)] : [];

    private static List<string> RowsIn(PlayerStore store) => [.. TablesOf(store).SelectMany(table =>
        store.All($"SELECT {table.Row} FROM {table.Name} WHERE player = 99999", row => $"{table.Name}: {row.GetString(0)}"))];

    /// <summary>But those whose rows end by themselves within the hour.</summary>
    private static List<(string Name, string Columns, string Row, string Values)> TablesOf(PlayerStore store, long now = 0) => store.All("""
        SELECT m.name, group_concat('"' || c.name || '"'), group_concat('quote("' || c.name || '")', ' || '' '' || '),
            group_concat(CASE WHEN c.name = 'player' THEN '99999' WHEN c.name IN ('at', 'time') THEN $0
                WHEN c.type = 'TEXT' THEN '''{}''' WHEN c.type = 'BLOB' THEN 'x''00''' ELSE '99' END)
        FROM sqlite_master m JOIN pragma_table_info(m.name) c
        WHERE m.type = 'table' AND m.name NOT IN ('clan_aid', 'gift_miss') GROUP BY m.name HAVING max(c.name = 'player')
        """, row => (row.GetString(0), row.GetString(1), row.GetString(2), row.GetString(3)), now);
}
