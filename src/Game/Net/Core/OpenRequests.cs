using System.Text.Json;
using System.Text.Json.Serialization;

namespace Quorvel.Game.Net;

/// <summary>
/// Requests whose answers pay or cost something. They stay in the save and are asked again, word for word, until the server has answered:
/// it acts on each once and always answers the same.
/// </summary>
public static class OpenRequests
{
    internal const string Key = "open_requests";

    /// <summary>Under which lie the latest that were answered: a copy of this save may still have them open.</summary>
    public const string SettledKey = "settled_requests";

    /// <summary>
    /// So many answers a server keeps, and a save their ids: of what is asked again after that nobody knows any more whether it was paid. A player may claim
    /// all that there is before he notices that his line is dead.
    /// </summary>
    public const int MostRemembered = 200;

    private static readonly string[] NotKept = [nameof(CSMessage.messageId), nameof(CSMessage.clientTime), nameof(CSMessage.isImportant)];

    /// <summary>What was asked on a line that has broken is never answered there.</summary>
    private static readonly PerRun<HashSet<(string Line, string Id)>> Asked = new(() => []);

    /// <summary>An answer has come to something that nobody has asked; for checks.</summary>
    public static event Action<string>? Unasked;

    private static List<Kept> All => AntiCheat.GetString(Key) is { Length: > 0 } text ? JsonSerializer.Deserialize<List<Kept>>(text, Wire.Options) ?? [] : [];

    internal static string[] Settled
    {
        get => AntiCheat.GetString(SettledKey).Split(' ', StringSplitOptions.RemoveEmptyEntries);
        private set => AntiCheat.SetString(SettledKey, string.Join(' ', value));
    }

    public static int Count => All.Count;

    internal static string[] Ids => [.. All.Select(one => one.Id)];

    /// <summary>
    /// What was asked for here, with the day. It belongs to the player and to no save of his: until this server has answered he has not had it, all other
    /// servers pass over it, and whichever save is played when the answer comes gets it.
    /// </summary>
    internal static Dictionary<string, int> Marks
    {
        get
        {
            var marks = new Dictionary<string, int>();
            foreach (var one in All)
                foreach (var mark in one.Marks?.Keys ?? Enumerable.Empty<string>()) marks[mark] = one.Day;
            return marks;
        }
    }

    /// <summary>While a topic is open nothing else is asked about it.</summary>
    /// <param name="marks">What it takes, as <see cref="Belongings"/> names it, if that is to be had once wherever the player goes.</param>
    public static void Ask(string topic, CSMessage message, params string[] marks)
    {
        if (!IsOpen(topic)) _ = Add(topic, message, marks);
        AskAgain(topic);
    }

    /// <summary>On the next line, unless the topic is closed by then.</summary>
    public static void AskLater(string topic, CSMessage message)
    {
        if (!IsOpen(topic)) _ = Asked.Value.Add((Handshake.Session, Add(topic, message)));
    }

    public static int CountOf(string topics) => All.Count(one => one.Topic.StartsWith(topics, StringComparison.Ordinal));

    internal static bool IsSettled(string id) => Settled.Contains(id);

    public static bool IsOpen(string topic) => All.Exists(one => one.Topic == topic);

    /// <summary>All topics that begin so, each once a line.</summary>
    public static void AskAgain(string topics) => AskAgain(one => one.Topic.StartsWith(topics, StringComparison.Ordinal));

    /// <summary>After a login, but for what the server itself asks for.</summary>
    internal static void AskAtLogin()
    {
        var matters = Classes.MakeAllBelow<IOpenMatter>().FindAll(matter => matter.IsOpen);
        foreach (var matter in matters) matter.AskForState().Send(false);
        AskAgain(one => !one.Topic.StartsWith(CSLateEventRecord.Topics, StringComparison.Ordinal));
        foreach (var matter in matters) matter.AskForState().Send(false);
    }

    /// <summary>For a server that was there all the time and could not store what it was asked: it never answers that.</summary>
    public static void AskAllAnew()
    {
        var unanswered = All.FindAll(one => Asked.Value.Remove((Handshake.Session, one.Id)));
        foreach (var one in unanswered) AskAgain(one.Topic);
    }

    /// <summary>An answer has come. False when it is not the first.</summary>
    /// <param name="isGranted">What was refused can be asked for again, here and elsewhere.</param>
    public static bool Close(string topic, bool isGranted = true)
    {
        var all = All;
        if (all.Find(one => one.Topic == topic) is not { } closed)
        {
            Unasked?.Invoke(topic);
            return false;
        }
        all.Remove(closed);
        Asked.Value.RemoveWhere(asked => asked.Id == closed.Id);
        Prefs.Together(() =>
        {
            Keep(all);
            Settled = [.. Settled.Append(closed.Id).TakeLast(MostRemembered)];
            if (isGranted && closed.Marks != null) Belongings.Take(closed.Marks.Keys.ToDictionary(mark => mark, _ => closed.Day));
        });
        return true;
    }

    /// <summary>Another save of the same player takes this one's place, inside that write. What only this one has asked still waits for its answer.</summary>
    internal static void Outlast(Action change)
    {
        var mine = All;
        change();
        var (all, settled) = (All, Settled);
        mine.RemoveAll(one => settled.Contains(one.Id) || all.Exists(other => other.Topic == one.Topic));
        if (mine.Count > 0) Keep([.. all, .. mine]);
    }

    /// <summary>Older games took what they asked for as had already, and kept the day of the time before.</summary>
    internal static void SetApart()
    {
        var all = All;
        var older = all.FindAll(one => one is { Marks: not null, IsApart: false });
        if (older.Count == 0) return;
        Prefs.Together(() =>
        {
            foreach (var one in older) Belongings.PutBack(one.Marks!, one.Day);
            Keep(all.ConvertAll(one => older.Contains(one) ? one with { Day = Math.Min(one.Day, (int)TimeServer.ToDay), IsApart = true } : one));
        });
    }

    private static void AskAgain(Predicate<Kept> isMeant)
    {
        // The server hears nobody whom it has not let in yet.
        if (!NetManager.Instance.IsOnline) return;
        foreach (var one in All.FindAll(one => isMeant(one) && Asked.Value.Add((Handshake.Session, one.Id)))) new Repeated(one).Send(false);
    }

    private static string Add(string topic, CSMessage message, params string[] marks)
    {
        var members = JsonSerializer.SerializeToElement(message, message.GetType(), Wire.Options).EnumerateObject()
            .Where(member => !NotKept.Contains(member.Name));
        var added = new Kept(topic, message.GetEvent(), $"{Guid.NewGuid():N}", members.ToDictionary(member => member.Name, member => member.Value),
            marks.Length == 0 ? null : marks.ToDictionary(mark => mark, Belongings.DayOf), (int)TimeServer.ToDay, IsApart: true);
        Keep([.. All, added]);
        return added.Id;
    }

    private static void Keep(List<Kept> all) =>
        Prefs.Together(() => AntiCheat.SetString(Key, all.Count == 0 ? "" : JsonSerializer.Serialize(all, Wire.Options)));

    /// <param name="Marks">With the day of the time before, or 0: for older games.</param>
    /// <param name="IsApart">None of its marks lies among the <see cref="Belongings"/>.</param>
    internal sealed record Kept(string Topic, string Event, string Id, Dictionary<string, JsonElement> Members, Dictionary<string, int>? Marks = null,
        int Day = int.MaxValue, bool IsApart = false);

    private sealed class Repeated : CSMessage
    {
        private readonly string _event;

        public Repeated(Kept kept) => (_event, messageId, Members) = (kept.Event, kept.Id, kept.Members);

        [JsonExtensionData]
        public Dictionary<string, JsonElement> Members { get; }

        public override string GetEvent() => _event;
    }
}
