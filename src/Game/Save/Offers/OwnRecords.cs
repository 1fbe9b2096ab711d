using System.IO.Compression;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Quorvel.Game.Save;

/// <summary>
/// Carries the player's <see cref="OwnParts"/> from one server's records to those of the next. In between they are marks among his
/// <see cref="Belongings"/>, one for each run of an event, which every login tells.
/// </summary>
public static class OwnRecords
{
    /// <summary>Of a mark that is spelt out, twice as long as that of a whole battle pass. Anybody can say one to a server.</summary>
    private const int LongestMark = 4 * 1024;

    /// <summary>A game has one of its own, and one for each server that has mailed what was left.</summary>
    private const int MostMarksOfRun = 3;

    /// <summary>Of calendars: not all of them number their runs, and last year's says nothing of this one.</summary>
    private const int MostDaysOfRun = 100;

    private static readonly JsonDocumentOptions Strict = new() { AllowDuplicateProperties = false };

    private static readonly Lazy<Dictionary<string, OwnParts>> All =
        new(() => Classes.That<IOwnParts>().SelectMany(type => ((IOwnParts)Activator.CreateInstance(type)!).Parts).ToDictionary(parts => parts.Event));

    /// <summary>By the event's name.</summary>
    public static IReadOnlyDictionary<string, OwnParts> Known => All.Value;

    /// <summary>Of the records, which are the servers' but for those parts.</summary>
    internal static IEnumerable<string> Keys => All.Value.Values.SelectMany(parts =>
        parts.RunKey == null ? [parts.Key] : (string[])[parts.Key, parts.RunKey, parts.RunKey + AntiCheat.Suffix]);

    /// <summary>Before a server is asked for anything: the marks are as the records of the one that spoke last.</summary>
    public static void Note()
    {
        foreach (var parts in All.Value.Values)
        {
            if (Find(parts) is not var (run, _, record)) continue;
            _ = Join(parts.Event, run, record, Belongings.Marks, TimeServer.ToDay);
            if (MarkOf(parts.Event, run, record) is { } mark) Belongings.Renew(StartOf(parts.Event, run), $"{mark}");
        }
    }

    /// <summary>The records of another server have come back into the save, inside that write.</summary>
    /// <param name="isWhole">They are of another save: the marks say all that this one has.</param>
    internal static void Carry(bool isWhole = false)
    {
        foreach (var parts in All.Value.Values)
            if (Find(parts) is var (run, whole, record) && Join(parts.Event, run, record, Belongings.Marks, TimeServer.ToDay, isWhole: isWhole))
                AntiCheat.SetString(parts.Key, whole.ToJsonString());
    }

    /// <summary>None while nothing of it is bought or taken.</summary>
    /// <param name="mailedBy">The server whose letter holds some of it, until that is claimed: no other one owes it, but this one does.</param>
    public static Mark? MarkOf(string name, long run, JsonObject record, string? mailedBy = null)
    {
        if (!All.Value.TryGetValue(name, out var parts)) return null;
        var own = new JsonObject(parts.Members.Select(path => KeyValuePair.Create(path, At(record, path)?.DeepClone())));
        return IsBlank(own) ? null : new Mark(TopicOf(name), FormattableString.Invariant($"{run} {Pack(own)}"), mailedBy);
    }

    /// <summary>Puts what the marks say of this run into the record. False when it knew all of it.</summary>
    /// <param name="server">Who asks. Its own letters are no news to it, unless it has lost them with its store.</param>
    /// <param name="isWhole">What the marks don't say he has not.</param>
    public static bool Join(string name, long run, JsonObject record, IEnumerable<string> marks, long today, string? server = null, bool isWhole = false)
    {
        if (!All.Value.TryGetValue(name, out var parts)) return false;
        if (isWhole)
        {
            var before = record.DeepClone();
            foreach (var path in parts.Members)
                if (At(record, path) is { } own) _ = Put(record, path, Blank(own));
            _ = Join(name, run, record, marks, today, server);
            return !JsonNode.DeepEquals(before, record);
        }
        var (start, isChanged) = (FormattableString.Invariant($"{run} "), false);
        foreach (var mark in Mark.Of(TopicOf(name), marks).Where(mark => (mark.By == null || (server != null && mark.By != server))
            && mark.What.StartsWith(start, StringComparison.Ordinal)).OrderBy(mark => mark.By != null).Take(MostMarksOfRun))
            if (Unpack(mark.What[start.Length..]) is { } own && parts.AreSound(own)) isChanged |= Join(parts, record, own, today);
        return isChanged;
    }

    private static bool Join(OwnParts parts, JsonObject record, JsonObject own, long today)
    {
        var (mine, others) = parts.Day == null ? (0, 0) : (NumberIn(record[parts.Day]), NumberIn(own[parts.Day]));
        if (others < mine || (parts.Day != null && (others > today + TimeServer.MostDaysSetBack || others < today - MostDaysOfRun))) return false;
        var isChanged = false;
        foreach (var path in parts.Members)
        {
            var before = At(record, path);
            var after = others > mine ? own[path]?.DeepClone() : Joined(before, own[path]);
            if (!JsonNode.DeepEquals(before, after)) isChanged |= Put(record, path, after);
        }
        return isChanged;
    }

    private static string TopicOf(string name) => $"{Belongings.Season} {name}";

    private static string StartOf(string name, long run) => FormattableString.Invariant($"{TopicOf(name)} {run} ");

    private static (long Run, JsonNode Whole, JsonObject Record)? Find(OwnParts parts)
    {
        if (AntiCheat.GetString(parts.Key) is not { Length: > 0 } text) return null;
        try
        {
            return JsonNode.Parse(text, documentOptions: Strict) is { } whole && (parts.Within == null ? whole : whole[parts.Within]) is JsonObject record
                ? (parts.RunKey == null ? (long)NumberIn(record[parts.Run]) : AntiCheat.GetInt(parts.RunKey), whole, record) : null;
        }
        // Whoever reads it to play says so in the log.
        catch (Exception e) when (e is JsonException or InvalidOperationException) { return null; }
    }

    private static JsonNode? At(JsonNode? record, string path) => path.Split('.').Aggregate(record, (at, name) => (at as JsonObject)?[name]);

    private static bool Put(JsonObject record, string path, JsonNode? value)
    {
        var place = path.LastIndexOf('.');
        if ((place < 0 ? record : At(record, path[..place])) is not JsonObject parent) return false;
        parent[path[(place + 1)..]] = value;
        return true;
    }

    /// <summary>Whatever either of them has.</summary>
    private static JsonNode? Joined(JsonNode? mine, JsonNode? others) => (mine, others) switch
    {
        (JsonArray one, JsonArray other) => new JsonArray([.. Enumerable.Range(0, Math.Max(one.Count, other.Count))
            .Select(place => Joined(one.ElementAtOrDefault(place), other.ElementAtOrDefault(place)))]),
        (JsonObject one, JsonObject other) => new JsonObject(one.Select(member => member.Key).Union(other.Select(member => member.Key))
            .Select(name => KeyValuePair.Create(name, Joined(one[name], other[name])))),
        (JsonValue one, JsonValue other) => (NumberIn(other) > NumberIn(one) ? other : one).DeepClone(),
        _ => (mine ?? others)?.DeepClone(),
    };

    /// <summary>As it was before anything of it was bought or taken.</summary>
    private static JsonNode? Blank(JsonNode? node) => node switch
    {
        JsonArray items => new JsonArray([.. items.Select(Blank)]),
        JsonObject members => new JsonObject(members.Select(member => KeyValuePair.Create(member.Key, Blank(member.Value)))),
        JsonValue value => value.GetValueKind() switch
        {
            JsonValueKind.True => false,
            JsonValueKind.Number => 0,
            _ => value.DeepClone(),
        },
        _ => null,
    };

    private static bool IsBlank(JsonNode? node) => node switch
    {
        JsonArray items => items.All(IsBlank),
        JsonObject members => members.All(member => IsBlank(member.Value)),
        _ => NumberIn(node) == 0,
    };

    /// <summary>1 for what is so.</summary>
    private static double NumberIn(JsonNode? value) => value is JsonValue read && read.TryGetValue(out JsonElement element)
        ? element.ValueKind switch { JsonValueKind.True => 1, JsonValueKind.Number => element.GetDouble(), _ => 0 }
        : value?.ToJsonString() is not { } text ? 0
        : text == "true" ? 1 : double.TryParse(text, System.Globalization.CultureInfo.InvariantCulture, out var number) ? number : 0;

    /// <summary>A pass has hundreds of flags, and each login tells them.</summary>
    private static string Pack(JsonObject own)
    {
        var bytes = Encoding.UTF8.GetBytes(own.ToJsonString());
        var packed = new byte[BrotliEncoder.GetMaxCompressedLength(bytes.Length)];
        return BrotliEncoder.TryCompress(bytes, packed, out var length, quality: 5, window: 16) ? Convert.ToBase64String(packed, 0, length) : "";
    }

    private static JsonObject? Unpack(string text)
    {
        var (packed, bytes) = (new byte[text.Length], new byte[LongestMark]);
        if (!Convert.TryFromBase64String(text, packed, out var length) || !BrotliDecoder.TryDecompress(packed.AsSpan(0, length), bytes, out var written))
            return null;
        try { return JsonNode.Parse(bytes.AsSpan(0, written), documentOptions: Strict) as JsonObject; }
        catch (JsonException) { return null; }
    }
}
