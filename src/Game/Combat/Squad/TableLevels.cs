namespace Quorvel.Game.Combat;

/// <summary>Tables with a row a level, from 0 on.</summary>
internal static class TableLevels
{
    /// <summary>The row of a level; the last row counts for all above it.</summary>
    public static T Row<T>(Dictionary<int, T> table, int level) => Row(table, ref level);

    /// <summary>The same, and the level itself stops at the last row.</summary>
    public static T Row<T>(Dictionary<int, T> table, ref int level) => table[level = Math.Clamp(level, 0, table.Count - 1)];
}
