namespace Quorvel.Game.Data;

/// <summary>Fills the stores that the whole game reads its numbers from.</summary>
public static class Deserializer
{
    private static readonly Lock Gate = new();
    private static bool _loaded;

    /// <summary>Replaces all stores by those of the set. A faulty set throws and changes nothing.</summary>
    public static void Deserialize(SerializableSet set)
    {
        lock (Gate)
        {
            set.Publish();
            _loaded = true;
        }
    }

    /// <summary>Loads the game's own tables unless some are loaded: start-up does it early, tests need not care.</summary>
    public static void EnsureLoaded()
    {
        if (Volatile.Read(ref _loaded)) return;
        lock (Gate)
        {
            if (!_loaded) Deserialize(SerializableSet.Read(TableFolder()));
        }
    }

    /// <summary>Where the built-in tables are: beside the program, or in the sources it was built from.</summary>
    public static string TableFolder()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        {
            var tables = Path.Combine(folder.FullName, "content", "tables");
            if (Directory.Exists(tables)) return tables;
        }

        throw new DirectoryNotFoundException($"No content/tables beside or above {AppContext.BaseDirectory}");
    }
}
