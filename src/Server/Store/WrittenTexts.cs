namespace Quorvel.Server;

/// <summary>Finds damage that the store's own check passes over: inside the texts in which features keep their records.</summary>
internal static class WrittenTexts
{
    // Only what is always written as JSON: any other text here would pass for damage at every start.
    private static readonly string[] _records =
    [
        "asked_offer.body", "card_shop.stock", "chat_line.line", "clan_shop.items", "debt.prize", "event_record.record", "event_record.state",
        "explorer.state", "mail.body", "player.record", "receipt.answer", "recruit.record", "tournament.entry",
    ];

    /// <summary>The condition under which a row of the table is damaged.</summary>
    public static string IsDamaged(string table, IEnumerable<string> columns) =>
        string.Join(" OR ", columns.Where(column => _records.Contains($"{table}.{column}"))
            .Select(column => $"NOT json_valid({column}) OR instr(CAST({column} AS BLOB), x'FF')").DefaultIfEmpty("0"));

    /// <summary>The name of a table with a damaged row; none when all is well.</summary>
    public static string? FindDamage(PlayerStore store) =>
        store.All(
            "SELECT m.name, group_concat(c.name) FROM sqlite_master m, pragma_table_info(m.name) c WHERE m.type = 'table' GROUP BY m.name",
            row => (Table: row.GetString(0), Columns: row.GetString(1).Split(',')))
            .Find(row => IsDamaged(row.Table, row.Columns) is not "0" and var condition
                && store.Number($"SELECT 1 FROM {row.Table} WHERE {condition} LIMIT 1") == 1).Table;
}
