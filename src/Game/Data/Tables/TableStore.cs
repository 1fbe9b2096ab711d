namespace Quorvel.Game.Data;

/// <summary>All rows of one table by their key, in the order of the table.</summary>
internal static class TableStore<TKey, TKeyed> where TKey : notnull
{
    public static Dictionary<TKey, TKeyed> Rows { get; set; } = [];

    public static Dictionary<TKey, TKeyed> Loaded
    {
        get
        {
            Deserializer.EnsureLoaded();
            return Rows;
        }
    }

    public static TKeyed Get(TKey key)
    {
        if (Rows.TryGetValue(key, out var row) || Loaded.TryGetValue(key, out row)) return row;
        throw new KeyNotFoundException($"{typeof(TKeyed).Name} has no row \"{key}\"");
    }
}
