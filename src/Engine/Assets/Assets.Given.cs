namespace Quorvel.Engine;

// What these classes offer besides, and the game itself never calls.

public static partial class Assets
{
    /// <summary>Another content folder, for tests and tools; none goes back to the game's own.</summary>
    public static void UseRoot(string? root)
    {
        ContentFolder.Use(root);
        _files = new(ListFiles);
        Cache.Clear();
        Missed.Clear();
        Templates.Forget();
    }

    public static void Release<T>(string name) where T : class
    {
        if (!Cache.TryGetValue((typeof(T), name), out var known) || --known.Users > 0) return;
        Cache.Remove((typeof(T), name));
        (known.Asset as IDisposable)?.Dispose();
    }
}
