using System.Reflection;

namespace Quorvel.Engine;

/// <summary>What may stand in a template: behaviours and groups of settings, by their bare names or with their namespace's end: World1.Boss1Action.</summary>
public static class ClassNames
{
    private static readonly Dictionary<string, Type[]> Known = new(StringComparer.Ordinal);

    /// <summary>A behaviour or a settings group; none when there is no such class. When the name fits several it is the first, and an error says so.</summary>
    public static Type? Find(string name)
    {
        if (Fitting(name) is { Length: > 1 } several) Log.Error(Ambiguous(name, several));
        return First(name);
    }

    /// <summary>All marks of a kind, whatever class they stand on.</summary>
    public static IEnumerable<T> Marked<T>() where T : Attribute =>
        Catalogue.Marked(typeof(T)).SelectMany(type => type.GetCustomAttributes<T>(false));

    /// <summary>The one class of that kind that a content file means; none when there is none. Throws when the name fits several.</summary>
    internal static Type? Choose(string name, Type kind)
    {
        var fitting = Fitting(name);
        if (fitting.Length > 1) fitting = Array.FindAll(fitting, kind.IsAssignableFrom);
        if (fitting.Length > 1) throw new FormatException(Ambiguous(name, fitting));
        return fitting is [var only] && kind.IsAssignableFrom(only) ? only : null;
    }

    /// <summary>The same as <see cref="Find"/>, for those who have told of the mistake already.</summary>
    internal static Type? First(string name) => Fitting(name) is [var first, ..] ? first : null;

    internal static string Hint(string wrong, Type kind) =>
        Spelling.Hint(wrong,
            Catalogue.Names.Where(name => Math.Abs(name.Length - wrong.Length) < 4 && First(name) is { } type && kind.IsAssignableFrom(type)));

    private static Type[] Fitting(string name)
    {
        if (Known.TryGetValue(name, out var known)) return known;
        var called = Catalogue.Called(name[(name.LastIndexOf('.') + 1)..]);
        var fitting = called.Where(type => IsUsable(type) && $".{FullNameOf(type)}".EndsWith($".{name}", StringComparison.Ordinal)).ToArray();
        if (fitting.Length == 0) return fitting;
        // A test's own class never gets in the way of one of the game.
        return Known[name] = Array.FindAll(fitting, type => IsOfTest(type) == IsOfTest(fitting[0]));
    }

    private static string Ambiguous(string name, Type[] several) =>
        $"{name} fits several classes; write the end of one's full name: {string.Join(", ", several.Select(FullNameOf))}";

    private static string FullNameOf(Type type) => type.FullName!.Replace('+', '.');

    private static bool IsOfTest(Type type) => type.Assembly.GetName().Name!.EndsWith(".Tests", StringComparison.Ordinal);

    private static bool IsUsable(Type type) =>
        !type.IsAbstract && !type.IsDefined(typeof(MadeByCodeAttribute), false)
            && (typeof(Behaviour).IsAssignableFrom(type) || type.IsDefined(typeof(SettingsGroupAttribute), true));
}
