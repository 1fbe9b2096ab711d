using SQLitePCL;

namespace Quorvel.Server;

/// <summary>A row that a question to the store has found, for as long as it is being read.</summary>
public readonly struct Row
{
    private readonly sqlite3_stmt _found;

    internal Row(sqlite3_stmt found) => _found = found;

    public string GetString(int column) => raw.sqlite3_column_text(Filled(column), column).utf8_to_string();

    public long GetInt64(int column) => raw.sqlite3_column_int64(Filled(column), column);

    public int GetInt32(int column) => checked((int)GetInt64(column));

    public bool GetBoolean(int column) => GetInt64(column) != 0;

    public double GetDouble(int column) => raw.sqlite3_column_double(Filled(column), column);

    /// <summary>None for anything but bytes.</summary>
    public byte[]? GetBytes(int column) =>
        raw.sqlite3_column_type(_found, column) == raw.SQLITE_BLOB ? raw.sqlite3_column_blob(_found, column).ToArray() : null;

    private sqlite3_stmt Filled(int column) => raw.sqlite3_column_type(_found, column) != raw.SQLITE_NULL ? _found
        : throw new InvalidOperationException($"Nothing stands in column {column}");
}
