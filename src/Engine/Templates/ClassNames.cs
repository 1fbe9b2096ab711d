using System.Reflection;

namespace Quorvel.Engine;

/// <summary>What may stand in a template: behaviours and groups of settings, by their bare names.</summary>
public static class ClassNames
{
    private static readonly Dictionary<string, Type?> Known = new(StringComparer.Ordinal);

    /// <summary>A behaviour or a settings group; none when there is no such class.</summary>
    public static Type? Find(string name)
    {
        if (Known.TryGetValue(name, out var type)) return type;
        type = Catalogue.Called(name).FirstOrDefault(IsUsable);
        return type == null ? null : Known[name] = type;
    }

    /// <summary>All marks of a kind, whatever class they stand on.</summary>
    public static IEnumerable<T> Marked<T>() where T : Attribute =>
        Catalogue.Marked(typeof(T)).SelectMany(type => type.GetCustomAttributes<T>(false));

    internal static string Hint(string wrong, Type kind) =>
        Spelling.Hint(wrong, Catalogue.Names.Where(name => Math.Abs(name.Length - wrong.Length) < 4 && Find(name) is { } type && kind.IsAssignableFrom(type)));

    private static bool IsUsable(Type type) =>
        !type.IsAbstract && (typeof(Behaviour).IsAssignableFrom(type) || type.IsDefined(typeof(SettingsGroupAttribute), true));
}
