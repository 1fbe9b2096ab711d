using System.Globalization;
using System.Reflection;

namespace Quorvel.Engine;

/// <summary>Reads "2:@barrel.Shoot(6) after 3": what an event calls, on what, with which arguments and when.</summary>
internal static class CallReader
{
    private const BindingFlags Callable = BindingFlags.Public | BindingFlags.Instance;

    private static readonly Dictionary<(Type, string Name, int Count, bool Sets), MethodInfo?> Known = [];

    public static EventCalls Read(string text, Behaviour owner, References references)
    {
        var calls = new EventCalls();
        foreach (var part in Cut(text, ';')) calls.Bind(ReadCall(part, owner, references));
        return calls;
    }

    private static BoundCall ReadCall(string text, Behaviour owner, References references)
    {
        var rest = text;
        int? when = null;
        var colon = rest.IndexOf(':');
        if (colon > 0 && int.TryParse(rest[..colon], CultureInfo.InvariantCulture, out var parameter)) (when, rest) = (parameter, rest[(colon + 1)..].Trim());

        var delay = 0f;
        var after = rest.LastIndexOf(" after ", StringComparison.Ordinal);
        if (after > 0 && float.TryParse(rest[(after + 7)..], CultureInfo.InvariantCulture, out delay)) rest = rest[..after].Trim();

        string[] arguments = [];
        var bracket = rest.IndexOf('(');
        var equals = rest.IndexOf('=');
        var sets = equals > 0 && (bracket < 0 || equals < bracket);
        if (sets) (arguments, rest) = ([rest[(equals + 1)..].Trim()], rest[..equals].Trim());
        else (rest, arguments) = Parts(rest);

        var names = rest.Split('.', StringSplitOptions.TrimEntries);
        var home = owner.Object;
        if (names[0].StartsWith('@')) (home, names) = (references.Find(names[0], owner.Object), names[1..]);
        if (names.Length is 0 or > 2) throw new FormatException($"\"{text}\" names no method: write @object.Method(arguments)");
        var (target, method) = Choose(home, names.Length == 2 ? names[0] : null, names[^1], arguments.Length, sets);
        return new BoundCall(target, method, Arguments(method, arguments, owner, references)) { Owner = owner, When = when, Delay = delay };
    }

    /// <summary>"Shoot(1, 2)" as a name and its arguments.</summary>
    public static (string Name, string[] Arguments) Parts(string text)
    {
        var bracket = text.IndexOf('(');
        if (bracket <= 0) return (text, []);
        if (!text.EndsWith(')')) throw new FormatException($"\"{text}\" lacks its closing bracket");
        return (text[..bracket], [.. Cut(text[(bracket + 1)..^1], ',')]);
    }

    /// <summary>The public method of a class that takes so many arguments; none when it has no such name.</summary>
    public static MethodInfo? Find(Type type, string name, int count) => Choose(type, name, count, sets: false);

    private static (object Target, MethodInfo Method) Choose(SceneObject home, string? className, string name, int count, bool sets)
    {
        // The behaviours come first, then what every object can do, such as Active=false.
        for (var i = 0; i <= home.Behaviours.Count; i++)
        {
            object target = i < home.Behaviours.Count ? home.Behaviours[i] : home;
            var type = target.GetType();
            if (className != null && !IsA(type, className)) continue;
            if (!Known.TryGetValue((type, name, count, sets), out var method)) Known[(type, name, count, sets)] = method = Choose(type, name, count, sets);
            if (method != null) return (target, method);
        }
        var types = home.Behaviours.Select(b => b.GetType()).Append(typeof(SceneObject));
        var known = types.SelectMany(t => sets ? t.GetProperties(Callable).Select(p => p.Name) : t.GetMethods(Callable).Select(m => m.Name)).Distinct();
        throw new FormatException(
            $"nothing on {(home.Name.Length > 0 ? home.Name : types.First().Name)} has a {(sets ? "property" : "method")} {name}.{Spelling.Hint(name, known)}");
    }

    private static MethodInfo? Choose(Type type, string name, int count, bool sets)
    {
        if (sets) return type.GetProperty(name, Callable)?.SetMethod is { IsPublic: true } setter ? setter : null;
        var named = type.GetMember(name, MemberTypes.Method, Callable).Cast<MethodInfo>().Where(m => !m.IsGenericMethodDefinition).ToList();
        if (named.Count == 0) return null;
        var fitting = named.Where(m => Fits(m, count)).ToList();
        return fitting.Count switch
        {
            1 => fitting[0],
            0 => throw new FormatException(
                $"{type.Name}.{name} takes {string.Join(" or ", named.Select(m => m.GetParameters().Length))} arguments, not {count}"),
            _ => throw new FormatException($"{type.Name} has several methods {name} with {count} arguments"),
        };
    }

    /// <summary>Without references the arguments are plain values only.</summary>
    public static object?[] Arguments(MethodInfo method, string[] texts, Behaviour? owner = null, References? references = null)
    {
        var parameters = method.GetParameters();
        if (TakesOnePoint(parameters, texts.Length)) texts = [string.Join(',', texts)];
        var values = new object?[parameters.Length];
        for (var i = 0; i < values.Length; i++)
            values[i] = i >= texts.Length ? parameters[i].DefaultValue
                : references != null && SettingsOf.PointsElsewhere(parameters[i].ParameterType)
                ? references.Read(parameters[i].ParameterType, texts[i], owner!)
                : Values.Read(parameters[i].ParameterType, Unquoted(texts[i]), parameters[i].Name!);
        return values;
    }

    private static bool Fits(MethodInfo method, int count)
    {
        var parameters = method.GetParameters();
        if (TakesOnePoint(parameters, count)) return true;
        return count <= parameters.Length && parameters.Skip(count).All(p => p.HasDefaultValue);
    }

    // Turn(1,2) means one point; beside other arguments it stands in brackets: Fly((1,2), 3).
    private static bool TakesOnePoint(ParameterInfo[] parameters, int count) =>
        count == 2 && parameters is [{ ParameterType: var type }] && type == typeof(System.Numerics.Vector2);

    private static bool IsA(Type type, string name)
    {
        for (var t = type; t != null; t = t.BaseType)
            if (t.Name == name) return true;
        return false;
    }

    private static string Unquoted(string text) => text.Length > 1 && (text[0], text[^1]) is ('\'', '\'') or ('(', ')') ? text[1..^1] : text;

    /// <summary>Cuts at a sign that stands outside brackets and quotes.</summary>
    private static List<string> Cut(string text, char at)
    {
        var parts = new List<string>();
        var (from, depth, quoted) = (0, 0, false);
        for (var i = 0; i <= text.Length; i++)
        {
            if (i == text.Length || (text[i] == at && depth == 0 && !quoted))
            {
                if (text[from..i].Trim() is { Length: > 0 } part) parts.Add(part);
                from = i + 1;
            }
            else if (text[i] == '\'') quoted = !quoted;
            else if (text[i] == '(' && !quoted) depth++;
            else if (text[i] == ')' && !quoted) depth--;
        }
        return parts;
    }
}
