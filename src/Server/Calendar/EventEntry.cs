using System.Globalization;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Quorvel.Server;

/// <summary>One player in one run of an event: the record that the game keeps here, and what the rules remember.</summary>
public sealed class EventEntry
{
    /// <summary>More than three times as long as a whole battle pass, the longest that a game has. Each login tells those of all events that run.</summary>
    public const int LongestRecord = 12 * 1024;

    // Further than updates that are still on their way can be, so none of them undoes a change of the server.
    internal const int Leap = 1000;
    private const int HighestSequence = int.MaxValue / 2;
    private const string Mine = "player = $0 AND name = $1 AND run = $2";

    private readonly GameServer _server;
    private long _sequence;
    private bool _isForced;

    public EventEntry(GameServer server, EventRun run, long player)
    {
        (_server, Run, Player) = (server, run, player);
        var kept = Store.All($"SELECT sequence, forced, record FROM event_record WHERE {Mine}", row => (row.GetInt64(0), row.GetBoolean(1), row.GetString(2)),
            player, Row.Name, run.Id);
        (_sequence, _isForced, var text) = kept.FirstOrDefault((0, false, "{}"));
        Record = (JsonObject)JsonPaths.FilledUp(Read<JsonObject>(text), Row.first)!;
        if (kept.Count == 0) Begin();
    }

    public EventRun Run { get; }

    public long Player { get; }

    /// <summary>To read; <see cref="Change"/> writes.</summary>
    public JsonObject Record { get; private set; }

    /// <summary>How far the game had come that wrote the record.</summary>
    internal long Sequence => _sequence;

    private EventRow Row => Run.Row;

    /// <summary>By which the game knows the run; 0 where its record has no number.</summary>
    internal long RunTold => Row.id == null ? 0 : Run.Id;

    private PlayerStore Store => _server.Players;

    /// <summary>The game has to take this copy, now or at its next login.</summary>
    public void Change(Action<JsonObject> change)
    {
        change(Record);
        (_sequence, _isForced) = (_sequence + Leap, true);
        Save();
        _server.Push(Player, Message());
    }

    /// <summary>Keeps what the rules have written into the record. The game takes it if it ever comes back to this run.</summary>
    internal void Overrule()
    {
        _isForced = true;
        Save();
    }

    /// <summary>What he has bought and taken in this run on other servers, when he comes from there.</summary>
    internal void TakeOver()
    {
        if (_server.Get<BelongingsBook>().Join(Player, Row.Name, RunTold, Record, isWhole: false)) Save();
    }

    /// <summary>Another save goes on, which has only what his game says. False when the record says the same.</summary>
    internal bool TakeBack()
    {
        if (!_server.Get<BelongingsBook>().Join(Player, Row.Name, RunTold, Record, isWhole: true)) return false;
        Change(_ => { });
        return true;
    }

    /// <summary>What the rules keep for this player and run; no game sees it.</summary>
    public T State<T>() where T : class, new() =>
        Read<T>(Store.First($"SELECT state FROM event_record WHERE {Mine}", row => row.GetString(0), Player, Row.Name, Run.Id) ?? "{}") ?? new T();

    public void Keep<T>(T state) =>
        Store.Run($"UPDATE event_record SET state = $3 WHERE {Mine}", Player, Row.Name, Run.Id, JsonSerializer.Serialize(state, Wire.Options));

    /// <summary>Header and times are written anew each time: games send zeros, old times and the force flag back.</summary>
    internal Answer Message()
    {
        var message = (JsonObject)Row.constants.DeepClone();
        message[Row.member] = Record.DeepClone();
        if (Row.definition != null) message[Row.definitionMember] = Row.definition.DeepClone();

        message[Row.member]!.Put(Row.sequence, _sequence);
        message.Put(Row.id, Run.Id);
        message.Put(Row.code, Row.codeIsNumber ? (JsonNode)Player : Player.ToString(CultureInfo.InvariantCulture));
        message.Put(Row.force, Row.alwaysForced || _isForced || (Row.forcesFirst && _sequence == 0));
        foreach (var (path, kind) in Row.times) message.Put(path, Run.Tell(kind, _server.Now));
        _server.Get<EventCalendar>().RulesOf(Row)?.OnPush(this, message);

        return message.Aggregate(new Answer(Row.push), (answer, member) => answer.With(member.Key, member.Value?.ToJsonString(Wire.Options)));
    }

    /// <summary>False when the game is behind and should hear the stored copy. What is only refused gets no answer: the game would send it again.</summary>
    internal bool Take(JsonObject message)
    {
        if (message[Row.member] is not JsonObject record || (record.NumberAt(Row.sequence) ?? 0) is var sequence && sequence < _sequence) return false;
        if (sequence > HighestSequence || !Fits(record)) return true;
        if (Row.code != null && Row.code.StartsWith(Row.member + ".", StringComparison.Ordinal) && message.NumberAt(Row.code) != Player) return true;

        (Record, _sequence, _isForced) = (record, sequence, false);
        Save();
        return true;
    }

    /// <summary>The sequence stays, so that the device's fuller copy wins the next merge.</summary>
    internal void Patch(RowPatch patch, JsonObject message)
    {
        if (message.NumberAt("sequence") < _sequence) return;

        foreach (var (path, source) in patch.fields)
        {
            if (message[source] is not { } value) continue;

            if (patch.matchBy == null) Record.Put(WithPlace(path, message), value);
            else if (Record.At(path) is JsonArray kept && value is JsonArray changed) Replace(kept, changed, patch.matchBy);
        }

        if (Fits(Record)) Save();
    }

    private static bool Fits(JsonObject record) => Encoding.UTF8.GetByteCount(record.ToJsonString(Wire.Options)) < LongestRecord;

    private static string? WithPlace(string path, JsonObject message) => path.Split('[', ']') is [var list, var name, var rest] && name.Any(char.IsLetter)
        ? message.NumberAt(name) is { } place ? FormattableString.Invariant($"{list}[{place}]{rest}") : null
        : path;

    /// <summary>Each entry takes one place: a list of thousands that all have its key, or none, would become thousands of copies.</summary>
    private static void Replace(JsonArray kept, JsonArray changed, string key)
    {
        var byKey = changed.OfType<JsonObject>().Where(entry => entry[key] != null).GroupBy(entry => entry[key]!.ToString())
            .ToDictionary(same => same.Key, same => same.Last());
        for (var i = 0; i < kept.Count; i++)
            if (kept[i].At(key)?.ToString() is { } name && byKey.Remove(name, out var entry)) kept[i] = entry.DeepClone();
    }

    private T? Read<T>(string text) where T : class
    {
        try { return JsonSerializer.Deserialize<T>(text, Wire.Options); }
        catch (JsonException)
        {
            Log.Error($"What player {Player} had in {Row.Name} is damaged and begins anew");
            return null;
        }
    }

    // The run before this one stays, for prizes that are claimed late.
    private void Begin()
    {
        Store.Run("""
            DELETE FROM event_record WHERE player = $0 AND name = $1
                AND run < (SELECT max(run) FROM event_record WHERE player = $0 AND name = $1 AND run < $2)
            """, Player, Row.Name, Run.Id);
        Store.Run("INSERT INTO event_record (player, name, run) VALUES ($0, $1, $2)", Player, Row.Name, Run.Id);
        Store.Run("INSERT OR IGNORE INTO event_run (name, start) VALUES ($0, $1)", Row.Name, Period.Daily.RunAt(Run.Start));
        TakeOver();
    }

    private void Save()
    {
        Store.Run($"UPDATE event_record SET sequence = $3, forced = $4, record = $5 WHERE {Mine}", Player, Row.Name, Run.Id, _sequence, _isForced,
            Record.ToJsonString(Wire.Options));
        Rank();
    }

    /// <summary>Puts the record's scores on their boards.</summary>
    internal void Rank()
    {
        if (!Run.IsInPlay(_server.Now)) return;

        // One that was ended on a wrong date goes on, and owes again what is reached from now on.
        Store.Run("UPDATE event_run SET ended = 0 WHERE ended AND name = $0 AND start = $1", Row.Name, Period.Daily.RunAt(Run.Start));
        foreach (var board in Row.boards.Where(board => board.score.Length > 0
            && (board.day == null || Record.NumberAt(board.day) == Period.Daily.RunAt(_server.Now))))
        {
            // Some scores can fall again, also below zero.
            var run = _server.Get<EventCalendar>().BoardRunOf(Run, board.type);
            if (Record.NumberAt(board.score) is not (> 0 and var score)) _server.Get<Scores>().Remove(run.Board, Player);
            else if (_server.Get<Scores>().Of(run.Board, Player) != score)
                _server.Get<EventBoards>().Post(run with { Most = MostOn(board) }, Player, score);
        }
    }

    private long MostOn(RowBoard board)
    {
        var most = board.mostAPoint == 0 ? board.most : board.most + (long)board.mostAPoint * _server.Get<PurchaseTables>().PointsOf(Player);
        return Math.Min(most, _server.Get<EventCalendar>().RulesOf(Row)?.MostOn(this, board.type) ?? long.MaxValue);
    }
}
