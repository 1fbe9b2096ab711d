using System.Collections.Concurrent;

namespace Quorvel.Engine;

/// <summary>Finds everything under content/ by its name, in a checkout and in a published program.</summary>
public static partial class Assets
{
    private static readonly Dictionary<Type, Func<string, object?>> Readers = new()
    {
        [typeof(SceneObject)] = Templates.Find,
        [typeof(string)] = name => PathOf(name) is { } path ? File.ReadAllText(path) : null,
        [typeof(byte[])] = name => PathOf(name) is { } path ? File.ReadAllBytes(path) : null,
    };

    private static readonly Dictionary<(Type, string), Loaded> Cache = [];
    private static readonly ConcurrentDictionary<string, bool> Missed = new();
    private static Lazy<Dictionary<string, string>> _files = new(ListFiles);

    /// <summary>Given the place where a file was found, the place it is read from.</summary>
    public static Func<string, string>? Redirect { get; set; }

    /// <summary>Where a file of content/ lies, whatever its folder: "Wasp.xml". None when there is none.</summary>
    public static string? PathOf(string fileName) => _files.Value.GetValueOrDefault(fileName) is { } path ? Redirect?.Invoke(path) ?? path : null;

    /// <summary>All files of one kind, such as ".xml", in a stable order.</summary>
    public static IEnumerable<string> PathsOf(string extension) =>
        _files.Value.Values.Where(path => path.EndsWith(extension, StringComparison.Ordinal)).Order(StringComparer.Ordinal);

    /// <summary>Loads at once and keeps it until it was released as often as loaded. Missing gives none and one line in the log.</summary>
    public static T? Load<T>(string name) where T : class
    {
        if (Cache.TryGetValue((typeof(T), name), out var known))
        {
            known.Users++;
            return (T)known.Asset;
        }
        if (!Readers.TryGetValue(typeof(T), out var reader)) throw new InvalidOperationException($"Nobody told how to load a {typeof(T).Name}");
        if (reader(name) is not T asset)
        {
            Miss(typeof(T).Name, name);
            return null;
        }
        Cache[(typeof(T), name)] = new Loaded(asset) { Users = 1 };
        return asset;
    }

    /// <summary>Makes a file from elsewhere known by its name, unless the game has one of that name.</summary>
    public static void Add(string path)
    {
        if (_files.Value.TryAdd(Path.GetFileName(path), path)) Templates.Forget(Path.GetFileNameWithoutExtension(path));
    }

    /// <summary>Says once that something is not there, however often it is asked for.</summary>
    public static void Miss(string kind, string name)
    {
        if (Missed.TryAdd($"{kind} {name}", true)) Log.Error($"There is no {kind} \"{name}\" in content/");
    }

    /// <summary>Files that cannot be found because another one has their name.</summary>
    internal static List<(string Path, string First)> Clashes { get; } = [];

    private static Dictionary<string, string> ListFiles()
    {
        Clashes.Clear();
        var files = new Dictionary<string, string>(StringComparer.Ordinal);
        if (!Directory.Exists(ContentFolder.Source)) return files;
        foreach (var folder in Directory.EnumerateDirectories(ContentFolder.Source))
        {
            // The build makes atlases and clips of these; the game never opens them.
            if (Path.GetFileName(folder) is "art" or "sounds") continue;
            foreach (var path in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
                if (!files.TryAdd(Path.GetFileName(path), path)) TellClash(path, files[Path.GetFileName(path)]);
        }
        return files;
    }

    private static void TellClash(string path, string first)
    {
        Clashes.Add((path, first));
        Log.Error($"Two content files have one name: {first} and {path}");
    }

    private sealed class Loaded(object asset)
    {
        public object Asset { get; } = asset;

        public int Users { get; set; }
    }
}
