namespace Quorvel.Engine;

/// <summary>Finds classes of the game by their name or by what they can do, so that no list has to be kept.</summary>
public static class Classes
{
    /// <summary>All classes of the game. Programs that run it, as its server or its tests, keep theirs to themselves.</summary>
    public static IEnumerable<Type> All => Catalogue.Assemblies.Where(assembly => assembly.EntryPoint == null).SelectMany(assembly => assembly.GetTypes());

    /// <summary>All classes that name an interface themselves, or stand below a class.</summary>
    public static IEnumerable<Type> That<T>() =>
        typeof(T).IsInterface ? Catalogue.ThatAre(typeof(T)) : Catalogue.Below(typeof(T)).Where(type => !type.IsAbstract);

    /// <summary>All classes that carry an attribute themselves.</summary>
    public static IEnumerable<Type> Marked<T>() where T : Attribute => Catalogue.Marked(typeof(T));

    /// <summary>One new object of each class derived from a class that can be made without arguments, in the order of their names.</summary>
    public static List<T> MakeAllBelow<T>() where T : class =>
    [
        .. That<T>().Where(type => type.GetConstructor(Type.EmptyTypes) != null)
            .OrderBy(type => type.FullName, StringComparer.Ordinal).Select(type => (T)Activator.CreateInstance(type)!),
    ];

    /// <summary>The class called name + ending, whatever the case; none if there is none.</summary>
    public static T? Make<T>(string name, string ending = "") where T : class =>
        That<T>().FirstOrDefault(type => type.Name.Equals(name + ending, StringComparison.OrdinalIgnoreCase)) is { } found
            ? (T)Activator.CreateInstance(found)!
            : null;
}
