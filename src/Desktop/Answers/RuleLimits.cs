/*
 * Finds the numbers at which a method's answer changes, by calling it through reflection again and
 * again with one input varied. Of prepares a type and asks its methods with a few sets of
 * arguments; the first call of each set also shows, through the watched store and clock, which
 * saved keys it reads and whether it looks at the time. EdgesOf then tries a row of numbers for
 * each input and narrows a change down by halving. Ask makes each of these calls: it resets static
 * memory and both random sources before it, and the store after it, so that answers can be
 * compared.
 */
using System.Globalization;
using System.Reflection;
using Quorvel.Server;

namespace Quorvel.Desktop;

/// <summary>
/// Where the answer of a rule changes: at which number that it is given, that its object holds or that is saved, and after how many seconds. So each limit
/// stands in a line, exactly.
/// </summary>
internal sealed class RuleLimits : IDisposable
{
    private const int MostSteps = 12, MostTurns = 4, MostKeys = 8, MostAsked = 60, MostOfLine = 240, MostOfMany = 100, KeyFrom = 3, Usual = 7, MostSaved = 4;
    /// <summary>
    /// The answer of a call that threw. EdgesOf treats it like any other, so a number from which a
    /// method throws is a limit too.
    /// </summary>
    private const string Refused = "!";
    private const BindingFlags Static = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>
    /// These must rise, as EdgesOf halves the gap between neighbours. From -1 to 21 there is no gap
    /// to halve; a limit outside the row is not found.
    /// </summary>
    private static readonly long[] Numbers =
        [-1, .. Enumerable.Range(0, 22).Select(one => (long)one), 25, 30, 35, 40, 50, 60, 75, 100, 150, 200, 301, 500, 1000];

    private static readonly long[] Saved = [.. Numbers, 10_000, 100_000, 1_000_000];

    /// <summary>What is saved beside everything else.</summary>
    private static readonly string[] Usually = ["CapDo_Lon_Nhat_3DoKho", "n_sequence" + AntiCheat.Suffix];

    /// <summary>
    /// Hours turned into seconds: 24 becomes 86,400, and 5000 becomes 18,000,000.
    /// </summary>
    private static readonly long[] Seconds = [.. new[] { 0, 1, 24, 72, 168, 336, 720, 1440, 5000 }.Select(hours => hours * 3600L)];

    /// <summary>
    /// The store as it was at the start, by key without prefix. One key may have several entries,
    /// such as a secure and a plain one, hence the groups.
    /// </summary>
    private readonly Dictionary<string, KeyValuePair<string, string>[]> _save =
        Prefs.Export(_ => true).GroupBy(entry => entry.Key[KeyFrom..]).ToDictionary(same => same.Key, same => same.ToArray());

    private readonly HashSet<string> _changed = [];
    /// <summary>
    /// Sorted, so that the first MostKeys do not depend on the order in which a method reads them.
    /// </summary>
    private readonly SortedSet<(string Key, bool IsSecure, char Kind)> _asked = [];
    /// <summary>
    /// Initialized before the constructor body puts Now in as the clock, so it is the fixed start
    /// to which _later is added.
    /// </summary>
    private readonly DateTime _noon = WallClock.UtcNow;
    private long _later;
    private int _looks;

    public RuleLimits()
    {
        WallClock.Set(Now);
        Prefs.Watched += Note;
        Prefs.Asked += Listen;
    }

    /// <summary>
    /// The lines are made lazily, so they must all be taken before this: afterwards Note hears of
    /// no change, and Restore would put nothing back.
    /// </summary>
    public void Dispose()
    {
        Prefs.Watched -= Note;
        Prefs.Asked -= Listen;
    }

    /// <summary>Of all its functions that need no more than numbers and names, in the order of these names.</summary>
    public IEnumerable<string> Of(Type type)
    {
        // Read as soon as Of is called, while the methods run only as the lines are taken.
        var memory = type.GetFields(Static).Where(RuleTable.IsMemory).Select(field => (Field: field, Value: field.GetValue(null))).ToArray();
        // A static class is abstract to reflection, so it is asked for its static methods only,
        // like a type without a public empty constructor.
        var one = type.IsSubclassOf(typeof(Behaviour)) || type.IsAbstract || type.GetConstructor(Type.EmptyTypes) == null ? null : Made(type);
        return type.GetMethods(one == null ? Static : Static | BindingFlags.Instance)
            .Where(method => !method.IsGenericMethod && !method.Name.Contains('<') && RuleTable.IsGiven(method) && !TakesPath(method)
                // What all objects have is no rule, and a hash is another one in each build.
                && method.GetBaseDefinition().DeclaringType != typeof(object))
            .OrderBy(method => method.Name.ToUpperInvariant(), StringComparer.Ordinal).ThenBy(method => method.ToString(), StringComparer.Ordinal)
            .SelectMany(method => Of(method, method.IsStatic ? null : one, $"{type.Name}.{method.Name.Replace("get_", "", StringComparison.Ordinal)}", Forget));

        void Forget()
        {
            foreach (var (field, value) in memory) field.SetValue(null, value);
        }
    }

    /// <summary>Inside of a class, and in the server, a text may be the name of a file that would be written.</summary>
    private static bool TakesPath(MethodInfo method) =>
        (method.IsPrivate || method.DeclaringType!.Assembly == typeof(GameServer).Assembly)
        && method.GetParameters().Any(one => one.ParameterType == typeof(string));

    private static object? Made(Type type)
    {
        try { return Activator.CreateInstance(type); }
        catch (TargetInvocationException) { return null; }
    }

    /// <summary>A line for each number on which it depends.</summary>
    private IEnumerable<string> Of(MethodInfo method, object? owner, string rule, Action forget)
    {
        // The set told spans all turns, so a limit that stays the same with other arguments is
        // written once.
        var (asked, told) = (method.GetParameters(), new HashSet<string>());
        FieldInfo[] held = owner == null ? [] : [.. FieldsOf(owner.GetType())];
        // The methods of a type share one object, so numbers that an earlier one left in it are
        // set back first.
        foreach (var field in held) field.SetValue(owner, From(Usual, field.FieldType));
        foreach (var given in RuleTable.Turns(method).Take(MostTurns))
        {
            _asked.Clear();
            _looks = 0;
            // This call is made for what it leaves in _asked and _looks, which is why both are
            // emptied before it. A turn that throws or reads too many keys is passed over.
            if (Ask(method, owner, given, forget) == Refused || _asked.Count > MostAsked) continue;
            var needs = asked.Length < 2 ? "" : " " + string.Join(' ', given.Select(RuleTable.TextOf));
            // Built as an array at once, because the calls below may add to _asked, which must not
            // change while it is enumerated.
            Input[] inputs =
            [
                .. asked.Where(one => IsNumber(one.ParameterType))
                    .Select(one => new Input(one.Name!, Numbers, value => given[one.Position] = From(value, one.ParameterType))),
                .. held.Select(field => new Input(field.Name, Numbers, value => field.SetValue(owner, From(value, field.FieldType)))),
                // Of two forms of the same number the newer one counts.
                .. _asked.Where(one => !_asked.Any(other => other.Key == one.Key + AntiCheat.Suffix)).Take(MostKeys)
                    .Select(one => new Input(one.Key, Saved, value => Put(one.IsSecure, one.Kind, one.Key, value))),
                .. _looks == 0 ? (Input[])[] : [new Input("seconds", Seconds, value => _later = value)],
            ];
            foreach (var input in inputs)
            {
                // The inputs write into given itself; this copy brings the usual arguments back,
                // so that only one input varies at a time.
                var usual = given.ToArray();
                var edges = EdgesOf(input, () => Ask(method, owner, given, forget, input.Name));
                usual.CopyTo(given, 0);
                _later = 0;
                foreach (var field in held) field.SetValue(owner, From(Usual, field.FieldType));
                if (edges.Length > 0 && told.Add($"{input.Name} {edges}")) yield return $"{rule}{needs} by {input.Name}: {edges}";
            }
        }
    }

    private static bool IsNumber(Type type) => type == typeof(int) || type == typeof(long) || type == typeof(float) || type == typeof(double);

    private static object From(long number, Type type) => Convert.ChangeType(number, type, CultureInfo.InvariantCulture);

    /// <summary>
    /// Climbs through the base types one by one, since reflection on a derived type leaves out the
    /// private fields of its bases.
    /// </summary>
    private static IEnumerable<FieldInfo> FieldsOf(Type? type)
    {
        for (; type != null && type != typeof(object); type = type.BaseType)
            foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                if (IsNumber(field.FieldType) && !field.IsInitOnly) yield return field;
    }

    /// <summary>
    /// Gives each stretch as its first number and its answer, such as "-1 &gt; a | 28 &gt; b", or
    /// nothing if the answer stays the same.
    /// </summary>
    private static string EdgesOf(Input input, Func<string> ask)
    {
        var steps = new List<(long From, string Answer)> { (input.Values[0], At(input.Values[0])) };
        foreach (var (before, value) in input.Values.Zip(input.Values.Skip(1)))
        {
            var answer = At(value);
            if (answer == steps[^1].Answer) continue;
            var (low, high) = (before, value);
            // Where every number has an answer of its own there is no edge to be found.
            while (high - low > 1 && steps.Count <= MostSteps)
            {
                // With a limit at 28, the row shows a change between 25 and 30. 27 still gives the
                // old answer, so low rises to 27; 28 gives the new one, so high falls to 28, and a
                // gap of 1 ends the loop.
                var middle = low + (high - low) / 2;
                if (At(middle) is var there && there == steps[^1].Answer) low = middle;
                else (high, answer) = (middle, there);
            }
            steps.Add((high, answer));
        }
        // What only hands the number on, or writes it into a text, has no limit.
        if (steps.TrueForAll(step => step.Answer == steps[0].Answer.Replace($"{steps[0].From}", $"{step.From}", StringComparison.Ordinal))) return "";
        // Steps found once there are more than MostSteps are not narrowed, and such a line is cut
        // shorter.
        return RuleTable.Short(string.Join(" | ", steps.Select(step => $"{step.From} > {step.Answer}")), steps.Count > MostSteps ? MostOfMany : MostOfLine);

        string At(long value)
        {
            // Set anew for each call, because Restore takes a saved input back out after it.
            input.Set(value);
            return ask();
        }
    }

    private string Ask(MethodInfo method, object? owner, object[] given, Action forget, string input = "")
    {
        forget();
        // With the same seeds each time, a change by chance does not pass for a limit.
        Rng.Play.Seed(1);
        Rng.Looks.Seed(1);
        // The answer and the changed entries become text before the finally block puts the store
        // back.
        try { return $"{RuleTable.TextOf(method.Invoke(owner, given))} {Kept(input)}".Trim(); }
        // It was asked for what nobody asks it.
        catch (Exception) { return Refused; }
        finally { Restore(); }
    }

    private string Kept(string input)
    {
        // A change of the input's own key is no result, as the trial itself wrote it.
        if (_changed.Count == 0 || (_changed.Count == 1 && _changed.Contains(input))) return "";
        // An entry that equals one in _save is left out, so writing back what was there shows
        // nothing.
        return string.Join(' ', Prefs.Export(key => key != input && _changed.Contains(key) && !Usually.Contains(key))
            .Where(entry => !_save.GetValueOrDefault(entry.Key[KeyFrom..], []).Contains(entry))
            .Select(entry => $"[{entry.Key[KeyFrom..]}={RuleTable.Short(ShortJson.WithoutSecrets(entry.Value))}]").Take(MostSaved));
    }

    private void Restore()
    {
        if (_changed.Count == 0) return;
        foreach (var key in _changed.ToArray())
        {
            // Both forms are deleted, as _changed does not tell which was written. A key without
            // an entry in _save stays deleted.
            Prefs.Delete(key);
            Prefs.DeleteSecure(key);
        }
        var lost = _changed.SelectMany(key => _save.GetValueOrDefault(key) ?? []).ToArray();
        foreach (var (name, value) in lost)
        {
            // The first character is 's' for a secure entry, the second is the kind. A float is
            // kept as the bits of a double, so 4607182418800017408 means 1; Put takes the number
            // itself and would write the bits as a value.
            var (key, isSecure) = (name[KeyFrom..], name[0] == 's');
            if (name[1] == 't' && isSecure) Prefs.SetSecureText(key, value);
            else if (name[1] == 't') Prefs.SetText(key, value);
            else if (name[1] == 'f') Prefs.SetFloat(key, (float)BitConverter.Int64BitsToDouble(long.Parse(value, CultureInfo.InvariantCulture)));
            else Put(isSecure, name[1], key, long.Parse(value, CultureInfo.InvariantCulture));
        }
        // Cleared last, so that what the writes above report through Note is forgotten too.
        _changed.Clear();
    }

    private static void Put(bool isSecure, char kind, string key, long value)
    {
        // The kinds l and b are written in secure form and f in plain form, whatever isSecure
        // says. A bool is true from 1 on, so -1 and 0 give the same answer.
        switch (kind)
        {
            case 'i' when isSecure: Prefs.SetSecureInt(key, (int)value); break;
            case 'i': Prefs.SetInt(key, (int)value); break;
            case 'l': Prefs.SetSecureLong(key, value); break;
            case 'b': Prefs.SetSecureBool(key, value > 0); break;
            case 'f': Prefs.SetFloat(key, value); break;
        }
    }

    private DateTime Now()
    {
        // One look during the first call of a turn is enough to make the seconds an input.
        _looks++;
        return _noon.AddSeconds(_later);
    }

    private void Note(string key)
    {
        if (key.Length > 0) _changed.Add(key);
    }

    private void Listen(string key, bool isSecure, char kind)
    {
        // Text is left out, as the inputs are numbers and Put has no case for it.
        if (kind != 't') _asked.Add((key, isSecure, kind));
    }

    /// <summary>
    /// Name is also the key that Kept leaves out, so for a saved input it has to be the key itself.
    /// </summary>
    private sealed record Input(string Name, long[] Values, Action<long> Set);
}
