namespace Quorvel.Game.Save;

/// <summary>
/// What the player has bought for good or for a season, and which gifts he has taken, each with its day. It is his own and lies in his save: he tells it at
/// each login, so that no server sells or pays it again.
/// </summary>
public static class Belongings
{
    /// <summary>The first word of a mark, as both sides know it: a purchase, or whose gift was taken. Behind it stands which.</summary>
    public const string Bought = "bought", Slayer = "slayer", Festival = "festival", Tower = "tower", Tournament = "tournament", Membership = "membership",
        Surprise = "surprise", Recruit = "recruit", Spin = "spin", Login = "login", Streak = "streak", Newcomer = "newcomer", Letter = "letter",
        Began = "began", Season = "season";

    /// <summary>What one server alone has to give. Behind it stand which server and which account there: it can forget it only with its store.</summary>
    public const string Had = "had";

    /// <summary>Its day is that of the last login before this one, wherever it was.</summary>
    public const string Seen = "seen";

    /// <summary>Under which they lie in the save.</summary>
    public const string Key = "belongings";

    private const string EditionKey = "belongings_edition";

    /// <summary>In bytes. A host hangs up on a stranger who says 32 KB, so some stay unsaid; a mark has quotes and its day around it.</summary>
    private const int MostTold = 24 * 1024, AroundMark = 9;

    /// <summary>A server that has missed a season's end may still ask about it, but for no year.</summary>
    private const int DaysOfSeason = 200;

    /// <summary>What a day, a week or an event ends. All else is had once and for good, and lies years back when it matters.</summary>
    private static readonly string[] Passing = [Festival, Tower, Tournament, Membership, Surprise, Recruit, Spin, Login, Streak, Season];

    /// <summary>What a server asks about once more when their season is over.</summary>
    private static readonly string[] Lanes = [Bought, Festival, Tower, Tournament, Login];

    /// <summary>Of no save: it lies in a letter, or nothing was paid for it.</summary>
    private static readonly string[] Unpaid = [Letter, Began, Seen];

    /// <summary>Counts the saves that took another's place and had something else. Each server hears once what this one has, and nothing beside it.</summary>
    internal static int Edition { get => AntiCheat.GetInt(EditionKey); private set => AntiCheat.SetInt(EditionKey, value); }

    private static Dictionary<string, int> All
    {
        get => StoredJson.Read<Dictionary<string, int>>(Key, AntiCheat.GetString(Key)) ?? [];
        set => AntiCheat.SetString(Key, StoredJson.Write(value));
    }

    /// <summary>As this server is told it.</summary>
    public static Dictionary<string, int> ToTell
    {
        get
        {
            var (all, left) = (Counted, MostTold);
            return all.Keys.OrderBy(Passes).ThenByDescending(mark => all[mark])
                .TakeWhile(mark => (left -= mark.Length + AroundMark) > 0).ToDictionary(mark => mark, mark => all[mark]);
        }
    }

    /// <summary>For a server that may know of more. What he still waits for has no day: older ones take it for gone otherwise.</summary>
    internal static Dictionary<string, int> Whole
    {
        get
        {
            var all = Counted;
            foreach (var mark in OpenRequests.Marks.Keys) all.TryAdd(mark, 0);
            return all;
        }
    }

    /// <summary>With what other servers still owe an answer about: they may pay it yet.</summary>
    private static Dictionary<string, int> Counted
    {
        get
        {
            var all = All;
            foreach (var (mark, day) in ServerPlaces.AskedElsewhere)
                if (day > all.GetValueOrDefault(mark)) Note(all, mark, day);
            return all;
        }
    }

    internal static IReadOnlyCollection<string> Marks => All.Keys;

    public static void Add(params string[] marks) => Take(marks.ToDictionary(mark => mark, _ => (int)TimeServer.ToDay));

    /// <summary>0 for what never was.</summary>
    public static int DayOf(string mark) => All.GetValueOrDefault(mark);

    /// <summary>Takes the place of all marks that begin so.</summary>
    internal static void Renew(string start, string mark)
    {
        var all = All;
        var older = all.Where(one => one.Key != mark && (one.Key.StartsWith(start, StringComparison.Ordinal)
            || (one.Key.StartsWith($"{Season} ", StringComparison.Ordinal) && one.Value < TimeServer.ToDay - DaysOfSeason))).ToArray();
        if (older.Length == 0 && all.ContainsKey(mark)) return;
        foreach (var (gone, _) in older) all.Remove(gone);
        all[mark] = (int)TimeServer.ToDay;
        All = all;
    }

    /// <summary>They are as they were before, but for what was taken since the last day.</summary>
    internal static void PutBack(Dictionary<string, int> marks, int last)
    {
        var all = All;
        foreach (var (mark, day) in marks)
            if (all.GetValueOrDefault(mark) > last) continue;
            else if (day > 0) all[mark] = day;
            else all.Remove(mark);
        All = all;
    }

    /// <summary>
    /// The same save, only further, takes this one's place. If another had taken its place meanwhile on another machine, what went there is gone here too.
    /// </summary>
    public static void Keep(Action change)
    {
        var (all, edition) = (All, Edition);
        change();
        Take(Edition > edition ? all.Where(one => !GoesWithSave(one.Key)).ToDictionary() : all);
    }

    /// <summary>
    /// Another save of the same player takes this one's place. What was bought and taken in this one alone goes with it, as do its price and its prizes: it
    /// can be had again.
    /// </summary>
    public static void Replace(Action change)
    {
        var (left, edition) = (All, Edition);
        change();
        // One from an older game does not say what it has.
        var isOlder = All.Count == 0;
        Take(left.Where(one => isOlder || !GoesWithSave(one.Key)).ToDictionary());
        OwnRecords.Note();
        Edition = Math.Max(edition, Edition) + (isOlder ? 0 : 1);
    }

    /// <summary>Its price or its prize lies there.</summary>
    public static bool GoesWithSave(string mark) => mark.StartsWith(Had, StringComparison.Ordinal)
        || (!Mark.TopicOf(mark).Contains(Mark.At) && !Array.Exists(Unpaid, topic => mark.StartsWith(topic, StringComparison.Ordinal)));

    /// <summary>Of two days the later one counts, unless a clock was wrong.</summary>
    public static void Take(IReadOnlyDictionary<string, int> others)
    {
        var all = All;
        var news = others.Where(other => !all.TryGetValue(other.Key, out var day) || IsWrong(day) || (other.Value > day && !IsWrong(other.Value))).ToArray();
        if (news.Length == 0) return;
        foreach (var (mark, day) in news) Note(all, mark, day);
        All = all;
    }

    private static void Note(Dictionary<string, int> all, string mark, int day)
    {
        if (all.TryGetValue(mark, out var before) && before < day && IsSettledLate(mark)) all[Mark.Earlier(mark)] = before;
        all[mark] = day;
    }

    /// <summary>By letter too.</summary>
    private static bool IsSettledLate(string mark) => Mark.LaterOf(mark) == null
        && Array.Exists(Lanes, topic => mark.StartsWith(topic, StringComparison.Ordinal) && mark.AsSpan(topic.Length) is [' ' or Mark.At, ..]);

    private static bool Passes(string mark) => Array.Exists(Passing, topic => mark.StartsWith(topic, StringComparison.Ordinal));

    private static bool IsWrong(int day) => day > TimeServer.ToDay + TimeServer.MostDaysSetBack;
}
