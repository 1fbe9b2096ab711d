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

    private readonly SortedDictionary<string, string> _save = Prefs.Export(_ => true);

    /// <summary>A line for each function that has something to say, in the order of their names.</summary>
    public IEnumerable<string> Of(Type type)
    {
        Prefs.Import(_save, _ => true);
        return from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
            where !method.IsPrivate && !method.IsGenericMethod && !method.Name.Contains('<')
                && method.GetParameters().All(one => one.ParameterType.IsEnum || Given.ContainsKey(one.ParameterType))
            orderby method.Name.ToUpperInvariant(), method.ToString()
            let told = ToldBy(method)
            where told.Length > 0
            select $"{type.Name}.{method.Name.Replace("get_", "", StringComparison.Ordinal)}: {told}";
    }

    private string ToldBy(MethodInfo method)
    {
        var lists = method.GetParameters().Select(one => one.ParameterType)
            .Select(type => type.IsEnum ? [.. Enum.GetValues(type).Cast<object>().Take(MostOfList)] : Given[type]).ToArray();
        var turns = lists.Select(list => list.Length).Append(1).Max();
        var told = Enumerable.Range(0, turns).Select(turn => lists.Select(list => list[turn % list.Length]).ToArray())
            .Select(given => (Given: string.Join(' ', given.Select(TextOf)), Answer: Ask(method, given))).Where(one => one.Answer.Length > 0).ToArray();
        // Most answer much alike.
        return told.DistinctBy(one => one.Answer).Count() == 1 && told.Length == turns ? told[0].Answer
            : Short(string.Join(" | ", told.Select(one => $"{one.Given} > {one.Answer}")), MostOfLine);
    }

    private string Ask(MethodInfo method, object[] given)
    {
        Rng.Play.Seed(1);
        var (changes, told) = (Prefs.Changes, "");
        try { told = TextOf(method.Invoke(null, given)); }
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

    private static string TextOf(object? value) => value switch
    {
        string text => Short(text),
        Enum or bool or RewardInfo => $"{value}",
        IConvertible number => number.ToString(CultureInfo.InvariantCulture),
        IDictionary or null => "",
        IEnumerable list => Short(string.Join(',', list.Cast<object?>().Take(MostOfList).Select(TextOf))),
        _ => "",
    };

    private static string Short(string text, int most = MostOfAnswer) =>
        (text.Length <= most ? text : $"{text[..(most / 2)]}..{ShortJson.Digest(text)}").ReplaceLineEndings("\\n");
}
