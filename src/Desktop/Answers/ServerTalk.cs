using System.Globalization;
using System.Text;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Quorvel.Server;

namespace Quorvel.Desktop;

/// <summary>
/// Plays a text in which players talk to a server. Whatever they are told, and what changes in the store, is written below each line. The dice begin anew with
/// each line, so a new one changes no other.
/// </summary>
internal sealed partial class ServerTalk : IDisposable
{
    private const string Indent = "    ";

    /// <summary>The first player's.</summary>
    public const int FirstCode = 100001;

    private readonly List<string> _written = [];
    private readonly Dictionary<string, int> _times = [];
    private readonly List<string> _players = [];
    private readonly Dictionary<string, Session> _lines = [];
    private readonly List<(string Player, string Event, byte[] Body)> _heard = [];
    private readonly Dictionary<(string Player, string Event), JsonNode?> _told = [];
    private readonly Dictionary<string, string> _lastValues = [];
    private readonly Rng _dice = new(1);
    private readonly GameServer _server;
    private readonly StoreLook _store;
    private string[] _subjects = [];
    private DateTime _now;

    public ServerTalk(string rules, DateTime begin)
    {
        _now = begin;
        WallClock.Set(() => _now);
        Log.Written += Note;
        _server = new GameServer(PlayerStore.InMemory(), _dice, new ServerContent(rules));
        _store = new StoreLook(_server.Players);
    }

    public HashSet<string> Said { get; } = [];

    /// <summary>Of each message the first of each outcome that a player was told.</summary>
    public Dictionary<(string Event, string Status), byte[]> Told { get; } = [];

    /// <summary>To what the server listens.</summary>
    public IEnumerable<string> Known => _server.Handlers.Select(handler => handler.Event);

    /// <summary>Of the text only what is said counts: what came of it the last time is written anew.</summary>
    public IReadOnlyList<string> Play(IEnumerable<string> text)
    {
        _written.Clear();
        foreach (var line in text.Where(line => !line.StartsWith(Indent, StringComparison.Ordinal)))
        {
            _written.Add(line);
            if (line.Length > 0 && line[0] != '#') Do(line);
        }
        return _written;
    }

    public void Dispose()
    {
        _server.Dispose();
        Log.Written -= Note;
        WallClock.Set(null);
    }

    private void Do(string line)
    {
        _times[line] = _times.GetValueOrDefault(line) + 1;
        _dice.Seed(line.Aggregate((ulong)_times[line], (sum, letter) => sum * 31 + letter));
        switch (line.Split(' '))
        {
            case ["about", .. var subjects]: _subjects = subjects; break;
            case ["open", .. var events]: _server.Get<EventCalendar>().Opened = events; break;
            case ["wait", var count, var unit]: Wait(Number(count), unit); break;
            case ["live", var days, "days", .. var players]: Live(Number(days), players); break;
            case [var player, "comes"]: Come(player); break;
            case [var player, "leaves"]: _lines[player].Close("left"); break;
            case [var player, "plays"]: PlayEvents(player); break;
            case [var player, var name, ..]: Say(player, name, line[(player.Length + name.Length + 1)..]); break;
        }
        WriteTold();
        WriteStored(_ => true);
    }

    /// <summary>Day by day, as a server that runs has them. Only what belongs to the talk's subjects is written, and of each message the last.</summary>
    private void Wait(int count, string unit)
    {
        var step = unit.TrimEnd('s') switch { "day" => TimeSpan.FromDays(1), "hour" => TimeSpan.FromHours(1), "minute" => TimeSpan.FromMinutes(1),
            _ => TimeSpan.FromSeconds(1) };
        for (; count > 0; count--)
        {
            _now += step;
            _server.Tick();
        }
        var last = _heard.Where(told => IsSubject(told.Event)).GroupBy(told => (told.Player, told.Event)).Select(same => same.Last()).ToList();
        _heard.Clear();
        _heard.AddRange(last);
        WriteTold();
        WriteStored(IsSubject);
    }

    /// <summary>
    /// Each day they come, play whatever runs, and leave. Written is what has changed of the talk's subjects, each change once: with its first day, the number
    /// of its days and their digest.
    /// </summary>
    private void Live(int days, string[] players)
    {
        var (seen, daysOf) = (new HashSet<string>(), new Dictionary<string, List<string>>());
        for (; days > 0; days--)
        {
            _now += TimeSpan.FromDays(1);
            _server.Tick();
            foreach (var player in players)
            {
                Come(player);
                PlayEvents(player);
                _lines[player].Close("left");
            }
            _server.Tick();
            var changes = _heard.Where(told => told.Player == players[0] && RowsOf(told.Event).Any() && seen.Add(told.Event))
                .Select(told => $"{told.Player}: {told.Event} {ShortJson.Change(new JsonObject(), Read(told.Body), tellsBefore: false)}")
                .Concat(_store.Changes(IsSubject)).ToArray();
            foreach (var change in changes)
            {
                var line = Run().Replace(Named(change), "..");
                if (!daysOf.TryGetValue(line, out var known)) daysOf[line] = known = [];
                known.Add($"{_now:MM-dd}");
            }
            _heard.Clear();
        }
        foreach (var (line, own) in daysOf)
            _written.Add($"{Indent}{own[0]}{(own.Count > 1 ? $" and {own.Count - 1} more {ShortJson.Digest(string.Concat(own))}" : "")} {line}");
    }

    private void Come(string player)
    {
        if (!_players.Contains(player)) _players.Add(player);
        _lines[player] = new Session((name, body) => _heard.Add((player, name, body)), why => WriteEnd(player, why));
        var device = $"the-device-of-{player,-8}";
        _server.Receive(_lines[player], Events.GET_TOKEN, Wire.Write(new { deviceId = device, uniqueId = device }));
    }

    private void Say(string player, string name, string body)
    {
        Said.Add(name);
        body = Player().Replace(body, found => $"{FirstCode + _players.IndexOf(found.Groups[1].Value)}");
        body = Value().Replace(body, found => _lastValues.GetValueOrDefault(found.Groups[1].Value, "0"));
        _server.Receive(_lines[player], name, Encoding.UTF8.GetBytes(body.Length > 0 ? body : "{}"));
    }

    /// <summary>Says of each event that runs what a game would.</summary>
    private void PlayEvents(string player)
    {
        var (calendar, place) = (_server.Get<EventCalendar>(), _players.IndexOf(player));
        foreach (var row in calendar.Rows.Where(row => row.update != null))
            if (calendar.EntryOf(row, FirstCode + place) is { } entry) Say(player, row.update!, EventPlay.Said(row, entry, _now, place).ToJsonString());
    }

    private IEnumerable<EventRow> RowsOf(string push) => _server.Get<EventCalendar>().Rows.Where(row => row.push == push);

    private void WriteTold()
    {
        foreach (var (player, name, body) in _heard)
        {
            var told = Read(body);
            Keep(told);
            _ = Told.TryAdd((name, OutcomeOf(told)), body);
            var news = Named(ShortJson.Change(_told.GetValueOrDefault((player, name), new JsonObject()), told, tellsBefore: false));
            _told[(player, name)] = told;
            _written.Add($"{Indent}{player}: {name} {news}".TrimEnd());
        }
        _heard.Clear();
    }

    /// <summary>Some say it under a name of their own, such as "buyStatus".</summary>
    private static string OutcomeOf(JsonNode? told) => string.Join(' ', from member in told as JsonObject ?? []
        where member.Key.EndsWith("status", StringComparison.OrdinalIgnoreCase) && member.Value is JsonValue
        select $"{member.Value}");

    private void WriteStored(Func<string, bool> isWanted) =>
        _written.AddRange(StoreLook.Shortened(_store.Changes(isWanted).Select(Named)).Select(change => Indent + change));

    private void WriteEnd(string player, string why)
    {
        if (why != "left") _written.Add($"{Indent}{player}'s line ends: {why}");
    }

    private void Keep(JsonNode? told)
    {
        foreach (var item in told as JsonArray ?? []) Keep(item);
        foreach (var (name, value) in told as JsonObject ?? [])
            if (value is JsonValue) _lastValues[name] = value.ToString();
            else Keep(value);
    }

    private bool IsSubject(string name) => _subjects.Length == 0 || _subjects.Any(subject => name.StartsWith(subject, StringComparison.Ordinal));

    private string Named(string text) =>
        Code().Replace(text, found => Number(found.Value) - FirstCode is var at && at < _players.Count ? _players[at] : found.Value);

    private static JsonNode? Read(byte[] body) => ShortJson.Read(Encoding.UTF8.GetString(body));

    private static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    private void Note(LogKind kind, string text)
    {
        if (kind != LogKind.Info) _written.Add($"{Indent}! {LineName().Replace(text.ReplaceLineEndings("\\n"), "Line ..")}");
    }

    [GeneratedRegex("@([a-z]+)")]
    private static partial Regex Player();

    [GeneratedRegex(@"\$([A-Za-z]+)")]
    private static partial Regex Value();

    [GeneratedRegex(@"\b10000[1-9]\b")]
    private static partial Regex Code();

    /// <summary>A number of a row, a time, a day or a run: another one each time.</summary>
    [GeneratedRegex(@"(?<=\bid=)\d+|\b20\d\d-\d\d-\d\d(/[\d:]+)?|\b20[45678]\d\d\b|\b1[01]\d{7}\b")]
    private static partial Regex Run();

    [GeneratedRegex("Line [0-9a-f]{6}")]
    private static partial Regex LineName();
}
