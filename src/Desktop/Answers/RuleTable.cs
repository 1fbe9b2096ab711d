using System.Collections;
using System.Globalization;
using System.Reflection;

namespace Quorvel.Desktop;

/// <summary>
/// Rules that are plain functions of a few numbers or names: what each answers, and what it writes into the save, for some of both. One that needs more, such
/// as a scene, has no line.
/// </summary>
internal sealed class RuleTable
{
    private const int MostOfAnswer = 70, MostOfLine = 300, MostOfList = 400, MostOfSave = 6, KeyFrom = 3;

    private static readonly Dictionary<Type, object[]> Given = new()
    {
        [typeof(int)] = [0, 1, 2, 7, 30, 60, 301], [typeof(long)] = [0L, 1L, 2L, 7L, 3600L, 90000L],
        [typeof(float)] = [0f, 0.5f, 1f, 2.5f, 30f, 100f], [typeof(double)] = [0d, 0.5, 1d, 2.5, 30d, 100d],
        [typeof(bool)] = [false, true], [typeof(string)] = ["", "1", "30", "Gold"],
    };

    // What a class remembers while the game runs would change the answers of those behind it.
    private static readonly FieldInfo[] Remembered =
    [
        .. Classes.All.Where(type => HasRules(type) && !type.Name.Contains('<'))
            .SelectMany(type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            .Where(IsMemory),
    ];

    private readonly SortedDictionary<string, string> _save = Prefs.Export(_ => true);
    private readonly ILookup<Type, (FieldInfo Field, object? Value)> _memory =
        Remembered.ToLookup(field => field.DeclaringType!, field => (field, field.GetValue(null)));

    /// <summary>A line for each function that has something to say, in the order of their names.</summary>
    public IEnumerable<string> Of(Type type)
    {
        Prefs.Import(_save, _ => true);
        foreach (var memory in _memory) Forget(memory);
        var own = Of(type, null, type.Name, BindingFlags.Static);
        return IsOneOfSeveral(type) && Made(() => Activator.CreateInstance(type)) is { } one
            ? own.Concat(Of(type, one, type.Name, BindingFlags.Instance)) : own;
    }

    /// <summary>One that everybody asks at the same place, such as the purse, is asked too.</summary>
    private IEnumerable<string> Of(Type type, object? owner, string name, BindingFlags kind)
    {
        foreach (var method in type.GetMethods(kind | BindingFlags.Public | BindingFlags.NonPublic)
            // What all have from their first ancestor is usual.
            .Where(method => IsPlain(method) && (method.DeclaringType == type || (owner != null && method.DeclaringType!.BaseType != typeof(object))))
            .OrderBy(method => method.Name.ToUpperInvariant(), StringComparer.Ordinal).ThenBy(method => method.ToString(), StringComparer.Ordinal))
        {
            Forget(_memory[type]);
            var rule = $"{name}.{method.Name.Replace("get_", "", StringComparison.Ordinal)}";
            if (ToldBy(method, owner) is { Length: > 0 } told) yield return $"{rule}: {told}";
            if (owner != null || !method.Name.StartsWith("get_", StringComparison.Ordinal) || !HasRules(method.ReturnType)) continue;
            if (Made(() => method.Invoke(null, null)) is not { } shared) continue;
            foreach (var line in Of(method.ReturnType, shared, rule, BindingFlags.Instance)) yield return line;
        }
    }

    private static void Forget(IEnumerable<(FieldInfo Field, object? Value)> memory)
    {
        foreach (var (field, value) in memory) field.SetValue(null, value);
    }

    private static object? Made(Func<object?> make)
    {
        try { return make(); }
        catch (TargetInvocationException) { return null; }
    }

    /// <summary>The rules of a mode, say: what they say that other modes' rules say otherwise.</summary>
    private static bool IsOneOfSeveral(Type type) => HasRules(type) && type is { IsAbstract: false, BaseType: { } several }
        && HasRules(several) && !type.IsAssignableTo(typeof(IMessage)) && type.GetConstructor(Type.EmptyTypes) != null;

    private static bool HasRules(Type type) => type is { IsClass: true, ContainsGenericParameters: false }
        && type.Namespace?.StartsWith("Quorvel.Game", StringComparison.Ordinal) == true && !type.IsSubclassOf(typeof(Behaviour));

    private static bool IsPlain(MethodInfo method) => !method.IsPrivate && !method.IsGenericMethod && !method.Name.Contains('<')
        && method.GetBaseDefinition().DeclaringType != typeof(object)
        && IsGiven(method);

    /// <summary>No more than some numbers and names.</summary>
    public static bool IsGiven(MethodInfo method) => method.GetParameters().All(one => one.ParameterType.IsEnum || Given.ContainsKey(one.ParameterType));

    /// <summary>It can be set back.</summary>
    public static bool IsMemory(FieldInfo field) => !field.IsLiteral && !field.IsInitOnly && (field.FieldType.IsEnum || Given.ContainsKey(field.FieldType));

    /// <summary>Some of everything that a function may be given, in turn.</summary>
    public static IEnumerable<object[]> Turns(MethodInfo method)
    {
        var lists = method.GetParameters().Select(one => one.ParameterType)
            .Select(type => type.IsEnum ? [.. Enum.GetValues(type).Cast<object>().Take(MostOfList)] : Given[type]).ToArray();
        return Enumerable.Range(0, lists.Select(list => list.Length).Append(1).Max()).Select(turn => lists.Select(list => list[turn % list.Length]).ToArray());
    }

    private string ToldBy(MethodInfo method, object? owner)
    {
        var turns = Turns(method).ToArray();
        var told = turns.Select(given => (Given: string.Join(' ', given.Select(TextOf)), Answer: Ask(method, owner, given)))
            .Where(one => one.Answer.Length > 0).ToArray();
        // Most answer much alike.
        return told.DistinctBy(one => one.Answer).Count() == 1 && told.Length == turns.Length ? told[0].Answer
            : Short(string.Join(" | ", told.Select(one => $"{one.Given} > {one.Answer}")), MostOfLine);
    }

    private string Ask(MethodInfo method, object? owner, object[] given)
    {
        Rng.Play.Seed(1);
        Rng.Looks.Seed(1);
        var (changes, told) = (Prefs.Changes, "");
        try { told = TextOf(method.Invoke(owner, given)); }
        // It was asked for what nobody asks it.
        catch (Exception) { }
        return (Prefs.Changes == changes ? told : $"{told} {Saved()}").Trim();
    }

    private string Saved()
    {
        var now = Prefs.Export(_ => true);
        var changed = now.Where(entry => _save.GetValueOrDefault(entry.Key) != entry.Value)
            .Select(entry => $"[{entry.Key[KeyFrom..]}={Short(ShortJson.WithoutSecrets(entry.Value))}]")
            .Concat(_save.Keys.Where(key => !now.ContainsKey(key)).Select(key => $"[no {key[KeyFrom..]}]")).ToArray();
        if (changed.Length > 0) Prefs.Import(_save, _ => true);
        return string.Join(' ', changed.Take(MostOfSave));
    }

    public static string TextOf(object? value) => value switch
    {
        string text => Short(text),
        Enum or bool or RewardInfo => $"{value}",
        IConvertible number => number.ToString(CultureInfo.InvariantCulture),
        IDictionary or null => "",
        IEnumerable list => Short(string.Join(',', list.Cast<object?>().Take(MostOfList).Select(TextOf))),
        _ => "",
    };

    public static string Short(string text, int most = MostOfAnswer) =>
        (text.Length <= most ? text : $"{text[..(most / 2)]}..{ShortJson.Digest(text)}").ReplaceLineEndings("\\n");
}
