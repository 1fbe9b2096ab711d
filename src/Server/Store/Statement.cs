/*
 * Keeps one line of SQL prepared, so that it can be run again with other values. Prepare finds the
 * place of each value; Run, Number and Read then bind, step, and reset even after a failure.
 * Without that reset the next call could not bind, since SQLite refuses new values for a statement
 * under way.
 */
using System.Globalization;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Quorvel.Server;

/// <summary>
/// A prepared line of SQL. A login runs a hundred of them, and the library's commands cost three times as much.
/// </summary>
internal sealed class Statement : IDisposable
{
    private readonly sqlite3 _store;
    private readonly sqlite3_stmt _prepared;
    /// <summary>
    /// SQLite counts places from 1 as names first appear: a line with $1 before $0 gives [2, 1]. A
    /// name that is missing gives 0.
    /// </summary>
    private readonly int[] _places;
    private bool _isBeingRead;

    private Statement(sqlite3 store, sqlite3_stmt prepared, int values)
    {
        (_store, _prepared, IsReadOnly) = (store, prepared, raw.sqlite3_stmt_readonly(prepared) != 0);
        _places = [.. Enumerable.Range(0, values).Select(value => raw.sqlite3_bind_parameter_index(prepared, $"${value}"))];
        // A question that forgets whose rows it wants would find everybody's.
        if (_places.Contains(0) || raw.sqlite3_bind_parameter_count(prepared) != values)
            throw new ArgumentException($"It names other values than the {values} that it is given: {raw.sqlite3_sql(prepared).utf8_to_string()}");
    }

    /// <summary>Also true for what begins and ends a transaction.</summary>
    public bool IsReadOnly { get; }

    /// <summary>None for several lines at once.</summary>
    public static Statement? Prepare(sqlite3 store, string sql, int values)
    {
        Check(raw.sqlite3_prepare_v2(store, sql, out var prepared, out var rest), store);
        // Blank space may follow the first line, but even a comment after its semicolon makes this
        // none.
        if (string.IsNullOrWhiteSpace(rest)) return new Statement(store, prepared, values);
        prepared.Dispose();
        return null;
    }

    /// <summary>How many rows were changed.</summary>
    public int Run(ReadOnlySpan<object?> values)
    {
        try
        {
            Step(values);
            // After a line that writes nothing, SQLite still tells the count of an earlier write,
            // hence -1.
            return IsReadOnly ? -1 : raw.sqlite3_changes(_store);
        }
        finally { raw.sqlite3_reset(_prepared); }
    }

    /// <summary>
    /// None without a row, or when its first column holds no integer, as with max() over an empty
    /// table.
    /// </summary>
    public long? Number(ReadOnlySpan<object?> values)
    {
        try { return Step(values) && raw.sqlite3_column_type(_prepared, 0) == raw.SQLITE_INTEGER ? raw.sqlite3_column_int64(_prepared, 0) : null; }
        finally { raw.sqlite3_reset(_prepared); }
    }

    public List<T> Read<T>(Func<Row, T> read, int most, ReadOnlySpan<object?> values)
    {
        var rows = new List<T>();
        try
        {
            // With most at 1 this ends after the first row, without a second step.
            for (var isFound = Step(values); isFound; isFound = rows.Count < most && Step())
            {
                _isBeingRead = true;
                rows.Add(read(new Row(_prepared)));
                _isBeingRead = false;
            }
            return rows;
        }
        finally
        {
            _isBeingRead = false;
            raw.sqlite3_reset(_prepared);
        }
    }

    public void Dispose() => _prepared.Dispose();

    private static void Check(int result, sqlite3 store)
    {
        if (result is not (raw.SQLITE_OK or raw.SQLITE_ROW or raw.SQLITE_DONE)) SqliteException.ThrowExceptionForRC(result, store);
    }

    private bool Step(ReadOnlySpan<object?> values)
    {
        // A read callback that runs this same statement would otherwise bind and step it under the
        // row being read.
        if (_isBeingRead) throw new InvalidOperationException("Its last answer is still being read");
        for (var i = 0; i < _places.Length; i++)
            Check(Bind(_places[i], values[i]), _store);
        return Step();
    }

    private bool Step()
    {
        var result = raw.sqlite3_step(_prepared);
        Check(result, _store);
        return result == raw.SQLITE_ROW;
    }

    /// <summary>
    /// Bytes in a ReadOnlyMemory become text, those in an array a blob. Whatever falls through must
    /// convert to a long: true is bound as 1, and a ulong above long.MaxValue throws.
    /// </summary>
    private int Bind(int place, object? value) => value switch
    {
        null or DBNull => raw.sqlite3_bind_null(_prepared, place),
        string text => raw.sqlite3_bind_text(_prepared, place, text),
        ReadOnlyMemory<byte> text => raw.sqlite3_bind_text(_prepared, place, text.Span),
        byte[] bytes => raw.sqlite3_bind_blob(_prepared, place, bytes),
        double or float => raw.sqlite3_bind_double(_prepared, place, Convert.ToDouble(value, CultureInfo.InvariantCulture)),
        _ => raw.sqlite3_bind_int64(_prepared, place, Convert.ToInt64(value, CultureInfo.InvariantCulture)),
    };
}
