using System.Reflection;

namespace Quorvel.Engine;

/// <summary>The game's classes by their bare names, over all of its assemblies.</summary>
public static class ClassNames
{
    private static readonly Dictionary<string, Type> Known = new(StringComparer.Ordinal);
    private static readonly HashSet<Assembly> Read = [];

    /// <summary>A behaviour or a settings group; none when there is no such class.</summary>
    public static Type? Find(string name)
    {
        if (Known.TryGetValue(name, out var type)) return type;
        return ReadAssemblies() ? Known.GetValueOrDefault(name) : null;
    }

    /// <summary>All classes that can be used as a type, for catalogues that nobody has to keep.</summary>
    public static IEnumerable<Type> Of<T>()
    {
        ReadAssemblies();
        return Known.Values.Where(typeof(T).IsAssignableFrom).OrderBy(t => t.Name, StringComparer.Ordinal);
    }

    /// <summary>Every class of the game, whatever it is for.</summary>
    internal static IEnumerable<Type> All()
    {
        ReadAssemblies();
        return Read.SelectMany(assembly => assembly.GetTypes());
    }

    /// <summary>All marks of a kind, whatever class they stand on.</summary>
    public static IEnumerable<T> Marked<T>() where T : Attribute
    {
        return All().SelectMany(type => type.GetCustomAttributes<T>(false));
    }

    internal static string Hint(string wrong, Type kind) =>
        Spelling.Hint(wrong, Known.Where(k => kind.IsAssignableFrom(k.Value)).Select(k => k.Key));

    private static bool ReadAssemblies()
    {
        var found = new List<Assembly>();
        // The game's own assembly may be named by nobody and lie only beside the program.
        if (Read.Count == 0)
            foreach (var file in Directory.GetFiles(AppContext.BaseDirectory, "Quorvel.*.dll")) Assembly.Load(Path.GetFileNameWithoutExtension(file));
        var waiting = new Queue<Assembly>(AppDomain.CurrentDomain.GetAssemblies().Where(IsOurs));
        while (waiting.TryDequeue(out var assembly))
        {
            if (!Read.Add(assembly)) continue;
            found.Add(assembly);
            // The game's own assembly may not be loaded yet when the first template is asked for.
            foreach (var reference in assembly.GetReferencedAssemblies())
                if (IsOurs(reference.Name)) waiting.Enqueue(Assembly.Load(reference));
        }
        // A test's own class never hides one of the game.
        foreach (var assembly in found.OrderBy(a => a.GetName().Name!.EndsWith(".Tests", StringComparison.Ordinal)).ThenBy(a => a.FullName, StringComparer.Ordinal))
            foreach (var type in assembly.GetTypes())
                if (type is { IsClass: true, IsAbstract: false, IsGenericTypeDefinition: false } && IsUsable(type)) Known.TryAdd(type.Name, type);
        return found.Count > 0;
    }

    private static bool IsUsable(Type type) =>
        typeof(Behaviour).IsAssignableFrom(type) || type.IsDefined(typeof(SettingsGroupAttribute), true);

    private static bool IsOurs(Assembly assembly) => !assembly.IsDynamic && IsOurs(assembly.GetName().Name);

    private static bool IsOurs(string? name) => name != null && name.StartsWith("Quorvel.", StringComparison.Ordinal);
}
