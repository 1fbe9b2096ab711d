namespace Quorvel.Game.Combat;

/// <summary>Tables with a row a level, from 0 on.</summary>
internal static class TableLevels
{
    /// <summary>The row of a level; the last row counts for all above it.</summary>
    public static T Row<T>(Dictionary<int, T> table, int level) => table[Math.Clamp(level, 0, table.Count - 1)];
}
