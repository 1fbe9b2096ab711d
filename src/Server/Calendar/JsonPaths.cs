using System.Collections;
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Quorvel.Server;

/// <summary>Reads and writes records by paths such as "server.packs[].remainTime" and "scores[2]".</summary>
internal static class JsonPaths
{
    private const string Zeros = "zeros ";

    public static JsonNode? At(this JsonNode? node, string? path) => path == null ? null : StepsOf(path).Aggregate(node, Step);

    /// <summary>None where there is no whole number, written as a number or as a text.</summary>
    public static long? NumberAt(this JsonNode? node, string? path) =>
        node.At(path) is JsonValue value && long.TryParse(value.ToString(), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)
            ? number : null;

    /// <summary>Missing objects on the way are made; lists never grow.</summary>
    public static void Put(this JsonNode node, string? path, JsonNode? value)
    {
        if (path != null) Put(node, StepsOf(path), value);
    }

    /// <summary>Each of the marks is there with that value.</summary>
    public static bool Has(this JsonObject message, JsonObject marks) => marks.All(mark => JsonNode.DeepEquals(message[mark.Key], mark.Value));

    /// <summary>What the record lacks of the pattern, members and the ends of lists, is added to it.</summary>
    public static JsonNode? FilledUp(JsonNode? record, JsonNode? pattern)
    {
        switch (record, pattern)
        {
            case (JsonObject members, JsonObject wanted):
                foreach (var (name, part) in wanted)
                    if (FilledUp(members[name], part) is var whole && whole != members[name]) members[name] = whole;
                return record;
            case (JsonArray items, JsonArray wanted):
                for (var i = 0; i < wanted.Count; i++)
                    if (i == items.Count) items.Add(wanted[i]?.DeepClone());
                    else if (FilledUp(items[i], wanted[i]) is var whole && whole != items[i]) items[i] = whole;
                return record;
            default:
                return pattern == null || (record is JsonValue && pattern is JsonValue) ? record : pattern.DeepClone();
        }
    }

    /// <summary>A first record with its lists of zeros written out.</summary>
    public static JsonNode? SpeltOut(JsonNode? node) => node switch
    {
        JsonObject members => new JsonObject(members.Select(member => KeyValuePair.Create(member.Key, SpeltOut(member.Value)))),
        JsonArray items => new JsonArray([.. items.Select(SpeltOut)]),
        JsonValue text when text.GetValueKind() == JsonValueKind.String && text.ToString().StartsWith(Zeros, StringComparison.Ordinal) =>
            new JsonArray([.. Enumerable.Range(0, CountOf(text.ToString()[Zeros.Length..])).Select(_ => (JsonNode)0)]),
        _ => node?.DeepClone(),
    };

    private static int CountOf(string what) => int.TryParse(what, CultureInfo.InvariantCulture, out var count) ? count
        : (typeof(SCMessage).Assembly.GetType($"Quorvel.Game.Data.{what}SheetSource")?.GetMethod("GetDictionary")?.Invoke(null, null)
            as IEnumerable)?.Cast<object>().Count()
            ?? throw new FormatException($"There is no table {what}");

    private static string[] StepsOf(string path) => path.Replace("[", ".[").Split('.');

    private static JsonNode? Step(JsonNode? node, string step) => node is JsonArray items
        ? PlaceIn(items, step) is { } place ? items[place] : null
        : (node as JsonObject)?[step];

    private static int? PlaceIn(JsonArray items, string step) =>
        int.TryParse(step.Trim('[', ']'), NumberStyles.None, CultureInfo.InvariantCulture, out var place) && place < items.Count ? place : null;

    private static void Put(JsonNode? node, ReadOnlySpan<string> steps, JsonNode? value)
    {
        if (node is JsonObject members && !steps[0].StartsWith('['))
        {
            if (steps.Length == 1) members[steps[0]] = value?.DeepClone();
            else Put(steps[1].StartsWith('[') ? members[steps[0]] : members[steps[0]] ??= new JsonObject(), steps[1..], value);
        }

        if (node is not JsonArray items) return;

        for (var i = 0; i < items.Count; i++)
        {
            if (steps[0] != "[]" && PlaceIn(items, steps[0]) != i) continue;

            if (steps.Length == 1) items[i] = value?.DeepClone();
            else Put(items[i], steps[1..], value);
        }
    }
}
