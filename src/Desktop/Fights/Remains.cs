using System.Collections;
using System.Globalization;
using System.Reflection;

namespace Quorvel.Desktop;

/// <summary>
/// What all static fields of the game hold at a moment, and the things behind them: two such looks tell what the flights between them have left behind.
/// </summary>
internal sealed class Remains
{
    private const int Deepest = 5, MostItems = 100;
    private const BindingFlags Own = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private readonly Dictionary<string, string> _values = [];
    private readonly HashSet<object> _seen = new(ReferenceEqualityComparer.Instance);

    public Remains()
    {
        // The engine's are caches, or belong to the scene.
        var types = Classes.All.Where(type => type.Assembly != typeof(World).Assembly && !type.ContainsGenericParameters);
        foreach (var type in types.SelectMany(WithGenericParents).Distinct())
            foreach (var field in type.GetFields(Own | BindingFlags.Static))
                if (!field.IsLiteral) Note($"{type.Name}.{NameOf(field)}", field.GetValue(null), 0);
    }

    /// <summary>With both values. What has only come since is most often a cache, and what has died hurts nobody.</summary>
    public IEnumerable<string> Since(Remains before) =>
        from value in _values
        where before._values.TryGetValue(value.Key, out var was) && was != value.Value && value.Value.Length > 0
        orderby value.Key
        select $"{value.Key}: {before._values[value.Key]} -> {value.Value}";

    /// <summary>Fields of a generic class are there once for each that is made of it.</summary>
    private static IEnumerable<Type> WithGenericParents(Type type)
    {
        yield return type;
        for (var parent = type.BaseType; parent != null && IsOurs(parent); parent = parent.BaseType)
            if (parent.IsConstructedGenericType) yield return parent;
    }

    private static bool IsOurs(Type type) => type.Namespace?.StartsWith("System", StringComparison.Ordinal) == false;

    private static string NameOf(FieldInfo field) => field.Name.TrimStart('<').Split('>')[0];

    private void Note(string way, object? value, int depth)
    {
        if (value is string or IFormattable or bool) _values[way] = Convert.ToString(value, CultureInfo.InvariantCulture)!.ReplaceLineEndings(" ");
        else if (value is null or SceneObject { Destroyed: true } or Behaviour { Destroyed: true }) _values[way] = "";
        else if (value is SceneObject or Behaviour or Delegate) _values[way] = $"a {value.GetType().Name}";
        else if (depth < Deepest && (value.GetType().IsValueType || _seen.Add(value))) Enter(way, value, depth + 1);
    }

    private void Enter(string way, object value, int depth)
    {
        if (value is ICollection items)
        {
            _values[$"{way}.Count"] = $"{items.Count}";
            if (value is IDictionary named)
                foreach (var key in named.Keys.Cast<object>().Take(MostItems)) Note($"{way}[{key}]", named[key], depth);
            else
                foreach (var (item, place) in items.Cast<object>().Take(MostItems).Select((item, place) => (item, place))) Note($"{way}[{place}]", item, depth);
            return;
        }
        for (var type = value.GetType(); type != null && IsOurs(type); type = type.BaseType)
            foreach (var field in type.GetFields(Own | BindingFlags.Instance)) Note($"{way}.{NameOf(field)}", field.GetValue(value), depth);
    }
}
