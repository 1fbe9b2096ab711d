using System.Text.Json.Nodes;
using Quorvel.Server;

namespace Quorvel.Desktop;

/// <summary>All that lies in a server's store, and what has changed there since the last look.</summary>
internal sealed class StoreLook
{
    private const int MostOfTable = 8;

    // The clock's own notes, and reports that nobody reads.
    private static readonly string[] Unread = ["clock", "chore", "step", "log"];

    private readonly PlayerStore _store;
    private readonly List<(string Name, string[] Keys, string Question)> _tables;
    private Dictionary<string, (string Table, string Row)> _known;

    public StoreLook(PlayerStore store)
    {
        (_store, _tables) = (store, TablesOf(store));
        _known = Read();
    }

    public IEnumerable<string> Changes(Func<string, bool> isWanted)
    {
        var before = _known;
        _known = Read();
        return Changed(before).Where(change => isWanted(change.Table)).Select(change => $"{change.Sign} {change.Table} {change.Text}");
    }

    /// <summary>Of many rows of one table the first are told, and a digest of the others.</summary>
    public static IEnumerable<string> Shortened(IEnumerable<string> changes) =>
        from change in changes
        group change by string.Join(' ', change.Split(' ')[..2]) into table
        let rows = table.ToArray()
        let told = rows.Length <= MostOfTable ? rows.Length : MostOfTable / 2
        from line in told == rows.Length ? rows
            : [.. rows[..told], $"{table.Key} and {rows.Length - told} more {ShortJson.Digest(string.Concat(rows[told..]))}"]
        select line;

    private IEnumerable<(char Sign, string Table, string Text)> Changed(Dictionary<string, (string Table, string Row)> before)
    {
        foreach (var (key, (table, row)) in _known)
            if (!before.TryGetValue(key, out var old)) yield return ('+', table, ShortJson.Change(new JsonObject(), JsonNode.Parse(row), tellsBefore: false));
            else if (old.Row != row && ShortJson.Change(JsonNode.Parse(old.Row), JsonNode.Parse(row), tellsBefore: true) is { Length: > 0 } change)
                yield return ('~', table, $"{key[(table.Length + 1)..]}: {change}");
        foreach (var (key, (table, row)) in before)
            if (!_known.ContainsKey(key)) yield return ('-', table, ShortJson.Change(new JsonObject(), JsonNode.Parse(row), tellsBefore: false));
    }

    private Dictionary<string, (string Table, string Row)> Read()
    {
        var all = new Dictionary<string, (string, string)>(StringComparer.Ordinal);
        foreach (var (name, keys, question) in _tables)
            foreach (var row in _store.All(question, row => row.GetString(0)))
            {
                var key = $"{name} {(keys.Length == 0 ? row : string.Join(' ', keys.Select(column => JsonNode.Parse(row)![column])))}";
                while (!all.TryAdd(key, (name, row))) key += " again";
            }
        return all;
    }

    /// <summary>Bytes are digests of what nobody may know, or of a text beside them.</summary>
    private static List<(string Name, string[] Keys, string Question)> TablesOf(PlayerStore store) =>
    [
        .. store.All("""
            SELECT m.name, coalesce(group_concat(CASE WHEN c.pk > 0 THEN c.name END, ' '), ''), 'SELECT json_object('
                || group_concat('''' || c.name || ''', CASE typeof("' || c.name || '") WHEN ''blob'' THEN 0 ELSE "' || c.name || '" END') || ') FROM ' || m.name
            FROM sqlite_master m JOIN pragma_table_info(m.name) c WHERE m.type = 'table' AND m.name NOT LIKE 'sqlite%' GROUP BY m.name ORDER BY m.name
            """, row => (row.GetString(0), row.GetString(1).Split(' ', StringSplitOptions.RemoveEmptyEntries), row.GetString(2)))
            .Where(table => !Unread.Contains(table.Item1)),
    ];
}
