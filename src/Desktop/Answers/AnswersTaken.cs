/*
 * Plays each server message to a freshly prepared game and writes down in lines what comes of it.
 * The object takes the place of the connection: Begin hands it to NetManager, the listener arrives
 * through Open, and Of then speaks to that listener directly. Around each message Of takes two
 * snapshots as JSON, one of the saved entries and one of the static properties in Known, and lists
 * their differences. What the game sends, tells or logs as an error meanwhile gathers in _said,
 * which Begin empties, so Begin has to come before each message.
 */
using System.Collections;
using System.Globalization;
using System.Reflection;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Quorvel.Desktop;

/// <summary>
/// What a game does with what a server tells it, each time with the same save and no screen open: what it keeps, what it remembers while it runs, and what it
/// says back.
/// </summary>
internal sealed class AnswersTaken : IServerLink
{
    /// <summary>
    /// KeyFrom skips the three characters that stand before the name in an exported key.
    /// </summary>
    private const int Level = 60, KeyFrom = 3;
    /// <summary>
    /// Runs once before a message and once after it; what a message brings later than this is not
    /// written down.
    /// </summary>
    private const float SecondsToAct = 0.3f;
    private const string Indent = "    ";

    /// <summary>What is set while the game runs: a change of it is a change of what the game knows.</summary>
    private static readonly PropertyInfo[] Known =
    [
        .. Classes.All.Where(type => type is { ContainsGenericParameters: false, IsInterface: false }
                && type.Namespace?.StartsWith("Quorvel.Game", StringComparison.Ordinal) == true && type.Assembly != typeof(Career).Assembly)
            .SelectMany(type => type.GetProperties(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            .Where(property => property is { CanRead: true, CanWrite: true } && IsRecord(property.PropertyType)
                && property.GetIndexParameters().Length == 0)
            .OrderBy(property => $"{property.DeclaringType!.Name}.{property.Name}", StringComparer.Ordinal),
    ];

    private readonly List<string> _said = [];
    /// <summary>
    /// Lines told with no new message given. It only grows, so a line that was usual once is left
    /// out for the messages that follow too.
    /// </summary>
    private readonly HashSet<string> _usual = [];
    private ILinkListener? _game;
    private JsonNode? _heard;

    public bool IsOpen => true;

    /// <summary>
    /// The game counts as connected before this call returns. Of needs _game, and nothing else sets
    /// it.
    /// </summary>
    public void Open(ILinkListener listener)
    {
        _game = listener;
        listener.OnConnect("talk");
    }

    public void Introduce(Func<IReadOnlyList<KeyValuePair<string, string>>> handshake) { }

    /// <summary>
    /// Compared with an empty object, so that the body is written as a change from nothing.
    /// </summary>
    public void Send(string eventName, byte[] body) => _said.Add($"says {eventName} {Change(new JsonObject(), Read(body))}".TrimEnd());

    /// <summary>Each message that makes it do anything, and what that is below it.</summary>
    public IEnumerable<string> Of(IEnumerable<(string Event, byte[] Body)> told)
    {
        // As this is an iterator, the events are joined when the caller asks for the first line,
        // and left after the last message.
        Messages.Sent += Hear;
        Log.Written += NoteError;
        foreach (var (name, body) in told)
        {
            Begin();
            // Taken after Begin, so that what the start itself saves or sets makes no difference.
            var (saved, known) = (Saved(), Remembered());
            // _heard and message are one node: the time that AsOfNow writes into it is also in
            // what Hear compares with and in the heading below.
            var message = _heard = Read(body);
            _game!.OnEvent(name, AsOfNow(message));
            World.Run(SecondsToAct);
            // Collected before Stop, so that nothing that stopping brings gets in.
            string[] done = [.. Differences(saved, Saved()), .. Differences(known, Remembered()), .. _said];
            NetManager.Instance.Stop();
            if (done.Length == 0) continue;
            yield return $"{name} {Change(new JsonObject(), message)}".TrimEnd();
            foreach (var line in done) yield return Indent + line;
        }
        Messages.Sent -= Hear;
        Log.Written -= NoteError;
    }

    /// <summary>
    /// The order counts: the store is emptied before the save grows in it, and Home is open before
    /// the link starts.
    /// </summary>
    private void Begin()
    {
        _ = SameNoon.Begin(Language.English.Name);
        Prefs.DeleteAll();
        new TourSave(Level, HasPlenty: true).Grow();
        // What each machine has of its own.
        (CachePvp.Code, CachePvp.deviceId, CachePvp.uniqueId, CachePvp.Country) = ($"{ServerTalk.FirstCode}", "device", "device", "de");
        // Much is only heard at home.
        _ = Scenes.Open("Home");
        NetManager.Instance.Start(this);
        (CachePvp.isConnectServer, TimeServer.totalSeconds, CachePvp.timeFromServer) = (true, Now.ToUnixTimeSeconds(), LocalTime);
        // What opening and connecting said is dropped; what is told in the quiet time after it
        // becomes usual.
        _said.Clear();
        World.Run(SecondsToAct);
        // What it tells without being told anything.
        _usual.UnionWith(_said);
        _said.Clear();
    }

    private void Hear(Message message)
    {
        // Data is looked up by name, as the type argument of the message is not known here; a
        // message without it gives null.
        var data = Text(() => message.GetType().GetProperty(nameof(Message<>.Data))?.GetValue(message));
        // What it only hands on has just been written.
        var line = $"tells {message.Name} {Change(_heard, data)}".TrimEnd();
        if (!_usual.Contains(line)) _said.Add(line);
    }

    private void NoteError(LogKind kind, string text)
    {
        if (kind == LogKind.Error) _said.Add($"! {text.Split('\n')[0].TrimEnd('\r')}");
    }

    private static DateTimeOffset Now => new(WallClock.UtcNow, TimeSpan.Zero);

    private static string LocalTime => Now.ToString("dd/MM/yyyy HH:mm:ss", CultureInfo.InvariantCulture);

    /// <summary>As if the server said it today.</summary>
    public static byte[] AsOfNow(JsonNode? message)
    {
        if (message is JsonObject members && members.ContainsKey("timeServer"))
            (members["timeServer"], members["localTimeString"]) = (Now.ToUnixTimeMilliseconds(), LocalTime);
        // No message at all goes out as an empty object.
        return Encoding.UTF8.GetBytes(message?.ToJsonString() ?? "{}");
    }

    /// <summary>
    /// The names must stay unique without their prefix, since ToDictionary throws on a second one.
    /// </summary>
    private static Dictionary<string, JsonNode?> Saved() =>
        Prefs.Export(_ => true).ToDictionary(entry => $"keeps {entry.Key[KeyFrom..]}", entry => ShortJson.Read(entry.Value));

    public static JsonNode? Read(byte[] body) => ShortJson.Read(Encoding.UTF8.GetString(body));

    /// <summary>
    /// A name that only one side has is compared with null. A change that begins with '=' is joined
    /// on, so "keeps x" and "=5" give "keeps x=5"; others follow after a space.
    /// </summary>
    private static IEnumerable<string> Differences(Dictionary<string, JsonNode?> before, Dictionary<string, JsonNode?> now) =>
        from name in before.Keys.Union(now.Keys).Order(StringComparer.Ordinal)
        let change = Change(before.GetValueOrDefault(name), now.GetValueOrDefault(name))
        where change.Length > 0
        select $"{name}{(change[0] == '=' ? "" : " ")}{change}";

    private static string Change(JsonNode? before, JsonNode? now) => ShortJson.Change(before, now, tellsBefore: false);

    /// <summary>
    /// Values become JSON at once: a list that the game changes in place would otherwise be the
    /// same object in both snapshots.
    /// </summary>
    private static Dictionary<string, JsonNode?> Remembered() =>
        Known.ToDictionary(property => $"knows {property.DeclaringType!.Name}.{property.Name}", property => Text(() => property.GetValue(null)));

    private static JsonNode? Text(Func<object?> read)
    {
        try { return read() is { } value ? JsonSerializer.SerializeToNode(value, value.GetType(), Wire.Options) : null; }
        // It belongs to a screen, or holds what no line can carry.
        catch (Exception) { return null; }
    }

    /// <summary>
    /// Judges by the type alone. Collections pass if their arguments do, so List&lt;int&gt; is
    /// taken; TimeSpan is not, being neither primitive nor a class.
    /// </summary>
    private static bool IsRecord(Type type) => type.IsPrimitive || type.IsEnum || type == typeof(string) || type == typeof(DateTime)
        || (type.IsArray ? IsRecord(type.GetElementType()!) : type.IsGenericType
            ? type.IsAssignableTo(typeof(IEnumerable)) && type.GetGenericArguments().All(IsRecord) || Nullable.GetUnderlyingType(type) != null
            : type.IsClass && type.Namespace?.StartsWith("Quorvel.Game", StringComparison.Ordinal) == true
                && !type.IsAssignableTo(typeof(Behaviour)) && type.GetConstructor(Type.EmptyTypes) != null);
}
