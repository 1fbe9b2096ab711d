using System.Text.Json;
using System.Text.Json.Nodes;

namespace Quorvel.Server;

// Reads the rows, and hears what the games say about them.
public sealed partial class EventCalendar
{
    private static readonly JsonDocumentOptions Strict = new() { AllowDuplicateProperties = false };

    public override IEnumerable<Handler> Handlers()
    {
        _day = Today;
        foreach (var (name, row) in Server.Content.ReadAll<EventRow>("events"))
        {
            row.Name = name;
            try { Add(row); }
            catch (FormatException e) { Log.Error($"The event {name} is left out: {e.Message}"); }
        }
        _displaced = FindDisplaced();
        foreach (var unknown in Opened.Where(name => name != "all" && !_rows.Exists(row => row.Name == name)))
            Log.Warn($"QUORVEL_EVENTS: there is no event \"{unknown}\" in content/events");

        var heard = _rows.SelectMany(row => row.patches.Select(patch => patch.eventName).Append(row.update).Append(row.ask)).OfType<string>().Distinct();
        return [.. heard.Select(name => new Listener(name, this)), new RowHandler<CSLateEventRecord>(Events.LATE_EVENT_RECORD, TakeLate),
            .. _rules.Values.SelectMany(rules => rules.Handlers())];
    }

    private void Add(EventRow row)
    {
        if (row.push.Length == 0 || !row.schedule.IsSound) throw new FormatException("it needs a push and a schedule with days");
        if (_rows.Find(other => EventRun.NumberOf(other.Name) == EventRun.NumberOf(row.Name)) is { } twin)
            throw new FormatException($"its runs would have the ids of {twin.Name}: rename it");

        row.first = (JsonObject)JsonPaths.SpeltOut(row.first)!;
        if (row.rules != null)
        {
            var type = Server.FeatureAssemblies.SelectMany(assembly => assembly.GetTypes())
                .FirstOrDefault(type => type.Name == row.rules && type.IsSubclassOf(typeof(RowRules)));
            var rules = _rules[row] = (RowRules)Activator.CreateInstance(type ?? throw new FormatException($"there are no rules {row.rules}"))!;
            (rules.Server, rules.Row) = (Server, row);
        }

        _rows.Add(row);
    }

    private void Hear(string eventName, long player, JsonObject message)
    {
        Push(_rows.Where(row => row.ask == eventName && row.update != eventName), player);
        Update(_rows.Where(row => row.update == eventName), player, message);
        foreach (var row in _rows)
            foreach (var patch in row.patches.Where(patch => patch.eventName == eventName && message.Has(patch.when)))
                EntryOf(row, player)?.Patch(patch, message);
    }

    private void Update(IEnumerable<EventRow> rows, long player, JsonObject sent)
    {
        foreach (var (row, message) in Meant(rows, sent))
        {
            var id = message.NumberAt(row.id) ?? 0;
            if (RunOf(row, player) is not { } run || (id != 0 && id != run.Id))
            {
                // Said just before the end, and heard after it.
                RulesOf(row)?.TakeLate(player, id, message);
                continue;
            }

            var entry = new EventEntry(Server, run, player);
            if (entry.Take(message))
            {
                RulesOf(row)?.OnUpdate(entry);
                return;
            }

            Server.Push(player, entry.Message());
        }
    }

    /// <summary>While the run is open the two copies are merged at the login anyway.</summary>
    private Answer TakeLate(long player, CSLateEventRecord late)
    {
        if (late.record.ValueKind != JsonValueKind.Object) throw new JsonException("no record");
        var sent = (JsonObject)JsonNode.Parse(late.record.GetRawText(), null, Strict)!;
        foreach (var (row, message) in Meant(_rows.Where(row => row.update == late.name), sent))
        {
            var id = message.NumberAt(row.id) ?? 0;
            if (RunOf(row, player) is not { } run || (id != 0 && id != run.Id)) RulesOf(row)?.TakeLate(player, id, message);
        }
        return new SCLateEventRecord { name = late.name };
    }

    /// <summary>The rows that an update is about, with it in the shape of their push, where the row's paths start.</summary>
    private static IEnumerable<(EventRow Row, JsonObject Message)> Meant(IEnumerable<EventRow> rows, JsonObject sent)
    {
        foreach (var row in rows.Where(row => row.constants.All(mark => sent[mark.Key] == null || JsonNode.DeepEquals(sent[mark.Key], mark.Value))))
        {
            var message = (JsonObject)sent.DeepClone();
            if (row.updateMember != null) message[row.member] = sent[row.updateMember]?.DeepClone();
            yield return (row, message);
        }
    }

    private sealed class Listener(string eventName, EventCalendar calendar) : Handler
    {
        public override string Event => eventName;

        internal override Work Read(JsonElement body)
        {
            var message = JsonNode.Parse(body.GetRawText(), null, Strict) as JsonObject ?? throw new JsonException("no message");
            return (_, session) =>
            {
                calendar.Hear(eventName, session.PlayerId, message);
                return null;
            };
        }
    }
}
