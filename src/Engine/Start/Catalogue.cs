/*
 * Indexes the types of the program's own assemblies straight from their metadata and turns an
 * entry into a Type only when a query matches it. Names, Assemblies and Find go through Look,
 * which takes the lock, lets ReadNewAssemblies catch up and copies the answer out; types are then
 * loaded outside the lock. The indexes are keyed by simple name without namespace, so ThatAre and
 * Below check the real type after loading.
 */
using System.Reflection;
using System.Reflection.Metadata;

namespace Quorvel.Engine;

/// <summary>The names of all classes of the game, read without loading a single one: thousands take a few milliseconds.</summary>
internal static class Catalogue
{
    private static readonly Dictionary<string, List<Entry>> ByName = new(StringComparer.Ordinal);
    private static readonly Dictionary<string, List<Entry>> ByInterface = new(StringComparer.Ordinal);
    private static readonly Dictionary<string, List<Entry>> ByBase = new(StringComparer.Ordinal);
    private static readonly Dictionary<string, List<Entry>> ByMark = new(StringComparer.Ordinal);
    /// <summary>
    /// Assemblies already dealt with, so that a later pass enters nothing twice.
    /// </summary>
    private static readonly HashSet<Assembly> Read = [];
    private static readonly Lock Gate = new();
    private static int _assembliesSeen;

    public static IReadOnlyCollection<string> Names => Look(() => ByName.Keys.ToArray());

    public static IReadOnlyCollection<Assembly> Assemblies => Look(() => Read.ToArray());

    public static IEnumerable<Type> Called(string name) => Find(ByName, name).Select(Load);

    /// <summary>Classes that name the interface themselves; those derived from them are not found.</summary>
    public static IEnumerable<Type> ThatAre(Type contract) =>
        Find(ByInterface, contract.Name).Select(Load).Where(type => !type.IsAbstract && type.IsAssignableTo(contract));

    /// <summary>Classes below a class, however far; a generic or nested class ends the search.</summary>
    public static IEnumerable<Type> Below(Type ancestor)
    {
        // The key is only the parent's simple name, so a class under a namesake from another
        // namespace is dropped here by its real base. This level is loaded at once, deeper ones as
        // the caller walks on; each child comes before its own descendants.
        var children = Find(ByBase, ancestor.Name).Select(Load).Where(type => type.BaseType == ancestor).ToArray();
        return children.SelectMany(child => Below(child).Prepend(child));
    }

    /// <summary>Classes with an attribute of that class.</summary>
    public static IEnumerable<Type> Marked(Type attribute) => Find(ByMark, attribute.Name).Distinct().Select(Load);

    private static Type Load(Entry entry) => entry.Assembly.GetType(entry.FullName, throwOnError: true)!;

    private static Entry[] Find(Dictionary<string, List<Entry>> entries, string name) =>
        Look(() => entries.TryGetValue(name, out var found) ? found.ToArray() : []);

    // Several threads ask while the program starts, and a new assembly may come at any time: what they are given no longer changes.
    private static T Look<T>(Func<T> look)
    {
        lock (Gate)
        {
            ReadNewAssemblies();
            return look();
        }
    }

    private static void ReadNewAssemblies()
    {
        var loaded = AppDomain.CurrentDomain.GetAssemblies();
        // An unchanged count is taken to mean nothing new, which keeps the usual query cheap.
        if (loaded.Length == _assembliesSeen) return;
        var ours = loaded.Where(assembly => !assembly.IsDynamic && IsOurs(assembly.GetName())).ToHashSet();
        // Walks a copy, because LoadNeeded adds to the set meanwhile.
        foreach (var assembly in ours.ToArray()) LoadNeeded(assembly, ours);
        // A test's own class never hides one of the game.
        foreach (var assembly in ours.OrderBy(a => a.GetName().Name!.EndsWith(".Tests", StringComparison.Ordinal))
            .ThenBy(a => a.FullName, StringComparer.Ordinal))
            if (Read.Add(assembly)) ReadNames(assembly);
        // Counted again, since LoadNeeded may itself have loaded assemblies; the count from above
        // would send the next query through the whole pass once more.
        _assembliesSeen = AppDomain.CurrentDomain.GetAssemblies().Length;
    }

    // The program may not have touched most of the game yet when the first template is asked for.
    private static void LoadNeeded(Assembly assembly, HashSet<Assembly> ours)
    {
        // Adding to the set is also what ends the recursion: an assembly that is already in it is
        // not followed again.
        foreach (var name in assembly.GetReferencedAssemblies().Where(IsOurs))
            if (Assembly.Load(name) is var needed && ours.Add(needed)) LoadNeeded(needed, ours);
    }

    private static bool IsOurs(AssemblyName name) => name.Name!.StartsWith("Quorvel.", StringComparison.Ordinal);

    private static unsafe void ReadNames(Assembly assembly)
    {
        // The reader works on the assembly's own memory, not on a copy, so the assembly must stay
        // alive until the last name is read; KeepAlive below sees to that.
        if (!assembly.TryGetRawMetadata(out var start, out var length)) return;
        var reader = new MetadataReader(start, length);
        foreach (var handle in reader.TypeDefinitions)
        {
            var type = reader.GetTypeDefinition(handle);
            // Names that begin with "<", such as "<Module>", cannot be written in C#, and a
            // generic type could not be used without its arguments.
            if (reader.StringComparer.StartsWith(type.Name, "<") || type.GetGenericParameters().Count > 0) continue;
            var entry = new Entry(assembly, FullNameOf(reader, type));
            Add(ByName, reader.GetString(type.Name), entry);
            // Interfaces have no base. Structs and enums do, but it is a system type, so NameOf
            // gives null and they are entered by name without a parent.
            if (!type.BaseType.IsNil && NameOf(reader, type.BaseType) is { } parent) Add(ByBase, parent, entry);
            foreach (var implemented in type.GetInterfaceImplementations())
                if (NameOf(reader, reader.GetInterfaceImplementation(implemented).Interface) is { } contract) Add(ByInterface, contract, entry);
            foreach (var mark in type.GetCustomAttributes())
                if (NameOf(reader, ClassOf(reader, reader.GetCustomAttribute(mark).Constructor)) is { } attribute) Add(ByMark, attribute, entry);
        }
        GC.KeepAlive(assembly);
    }

    private static string FullNameOf(MetadataReader reader, TypeDefinition type)
    {
        var name = reader.GetString(type.Name);
        // Assembly.GetType expects a plus sign before a nested type, and only the outermost type
        // carries the namespace: Source inside Sound becomes "Quorvel.Engine.Sound+Source", while
        // ByName lists it as "Source".
        if (!type.GetDeclaringType().IsNil) return $"{FullNameOf(reader, reader.GetTypeDefinition(type.GetDeclaringType()))}+{name}";
        return type.Namespace.IsNil ? name : $"{reader.GetString(type.Namespace)}.{name}";
    }

    /// <summary>
    /// An attribute declared in the same assembly is reached through its constructor's definition,
    /// one from another assembly through a member reference, whose parent is the class.
    /// </summary>
    private static EntityHandle ClassOf(MetadataReader reader, EntityHandle constructor) => constructor.Kind == HandleKind.MethodDefinition
        ? reader.GetMethodDefinition((MethodDefinitionHandle)constructor).GetDeclaringType()
        : reader.GetMemberReference((MemberReferenceHandle)constructor).Parent;

    /// <summary>Only names of the game's own: the system's marks stand on nearly everything.</summary>
    private static string? NameOf(MetadataReader reader, EntityHandle type)
    {
        // A generic base or interface is a type specification and falls to the default, whose nil
        // name gives null below.
        var (space, name) = type.Kind switch
        {
            HandleKind.TypeDefinition when reader.GetTypeDefinition((TypeDefinitionHandle)type) is var own => (own.Namespace, own.Name),
            HandleKind.TypeReference when reader.GetTypeReference((TypeReferenceHandle)type) is var other => (other.Namespace, other.Name),
            _ => default,
        };
        // A nested type has an empty namespace in metadata and fails this test too, so nothing is
        // indexed under a nested parent, interface or attribute.
        return !name.IsNil && reader.StringComparer.StartsWith(space, "Quorvel") ? reader.GetString(name) : null;
    }

    private static void Add(Dictionary<string, List<Entry>> into, string name, Entry entry)
    {
        if (!into.TryGetValue(name, out var entries)) into[name] = entries = new List<Entry>(1);
        entries.Add(entry);
    }

    /// <summary>
    /// Equality by value lets Marked drop the repeats of a class that bears the same attribute
    /// twice.
    /// </summary>
    private readonly record struct Entry(Assembly Assembly, string FullName);
}
