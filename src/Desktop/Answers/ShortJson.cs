/*
 * Turns two JSON trees into one line of path=value parts that tells how the second differs from
 * the first. Change collects the parts that Parts yields; Parts renders both sides with Text and
 * goes deeper only where the renderings differ. Equality is therefore that of the rendered text,
 * so whatever Text or Number leaves out or rounds off counts as no change. Nothing is kept between
 * calls.
 */
using System.Globalization;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Quorvel.Desktop;

/// <summary>
/// Records in few letters, to compare: only what differs from what was there before. What is long ends with its digest, so a change of it shows too. Secrets
/// are left out, since each is another one, and a time is a date.
/// </summary>
internal static partial class ShortJson
{
    private const int MostOfPart = 90, MostOfLine = 330, Digits = 6;

    // In seconds.
    private const double FirstTime = 1.6e9, LastTime = 2.2e9;

    private const double LeastTicks = 1e17;

    public static JsonNode? Read(string text)
    {
        // Text that is no JSON becomes a string node, so plain values can be compared too; the
        // text null gives a null node.
        try { return JsonNode.Parse(text); }
        catch (JsonException) { return text; }
    }

    /// <summary>Nothing when both are the same. What was there stands before what is there now, if the reader has to know.</summary>
    public static string Change(JsonNode? before, JsonNode? now, bool tellsBefore)
    {
        var (line, rest) = (new StringBuilder(), new StringBuilder());
        // After the first part that doesn't fit, all later ones go to the rest, even short ones,
        // so the line keeps its order and the digest covers everything cut off.
        foreach (var part in Parts(before, now, "", tellsBefore))
            (rest.Length == 0 && line.Length + part.Length <= MostOfLine ? line : rest).Append(part).Append(' ');
        return rest.Length == 0 ? line.ToString().TrimEnd() : $"{line}.. {Digest(rest.ToString())}";
    }

    private static IEnumerable<string> Parts(JsonNode? before, JsonNode? now, string path, bool tellsBefore)
    {
        (before, now) = (Within(before), Within(now));
        // A missing member, null, false, 0 and an empty string all render as 0, so going from one
        // to another is no change.
        var (old, text) = (Text(before), Text(now));
        if (old == text) return [];
        // A new record is split into members only if it is long and nothing was there; a short one
        // is written whole.
        if (now is JsonObject members && (before is JsonObject || (text.Length > MostOfPart && IsEmpty(old))))
            return Names(before as JsonObject, members)
                .SelectMany(name =>
                    Parts((before as JsonObject)?[name], members[name], path.Length == 0 ? name : $"{path}.{WithoutSecrets(name)}", tellsBefore));
        // Items are matched by position, so lists of different lengths are written whole instead.
        if (now is JsonArray items && before is JsonArray known && items.Count == known.Count)
            return Enumerable.Range(0, items.Count).SelectMany(at => Parts(known[at], items[at], $"{path}[{at}]", tellsBefore));
        var count = now is JsonArray { Count: > 2 } list && text.Length > MostOfPart ? $"{list.Count} x " : "";
        return [$"{path}={(tellsBefore && !IsEmpty(old) ? Cut(old) + ">" : "")}{count}{Cut(text)}"];
    }

    /// <summary>
    /// Names found only in the old record come last; their new value is null, so a removed member
    /// shows as name=0.
    /// </summary>
    private static IEnumerable<string> Names(JsonObject? before, JsonObject now) =>
        now.Select(member => member.Key).Union(before?.Select(member => member.Key) ?? []).Where(name => !IsSecret(name));

    private static string Text(JsonNode? node) => node switch
    {
        null => "0",
        JsonObject members => "{" + string.Join(' ', from member in members
            where !IsSecret(member.Key)
            let text = Text(Within(member.Value))
            where !IsEmpty(text)
            select $"{WithoutSecrets(member.Key)}={text}") + "}",
        JsonArray items => "[" + string.Join(' ', items.Select(item => Text(Within(item)))) + "]",
        _ => node.GetValueKind() switch
        {
            // Expects a number parsed from text, which is held as a JsonElement.
            JsonValueKind.Number => Number(node.GetValue<JsonElement>().GetDouble()),
            JsonValueKind.String => node.GetValue<string>() is { Length: > 0 } text ? $"\"{WithoutSecrets(text).ReplaceLineEndings("\\n")}\"" : "0",
            JsonValueKind.True => "yes",
            _ => "0",
        },
    };

    /// <summary>Some members hold a record as text.</summary>
    private static JsonNode? Within(JsonNode? node) =>
        node?.GetValueKind() == JsonValueKind.String && node.GetValue<string>() is ['{' or '[', ..] text ? Read(text) : node;

    /// <summary>
    /// Above LeastTicks it is read as .NET ticks, above 1.6e12 as Unix milliseconds, between 1.6e9
    /// and 2.2e9 as Unix seconds: 1700000000 and 1700000000000 both give 2023-11-14/22:13:20. Other
    /// fractions keep six significant digits.
    /// </summary>
    private static string Number(double number) =>
        number > LeastTicks ? TimeOf(number / TimeSpan.TicksPerSecond - DateTime.UnixEpoch.Ticks / TimeSpan.TicksPerSecond)
        : (number > FirstTime * 1000 ? number / 1000 : number) is > FirstTime and < LastTime and var seconds ? TimeOf(seconds)
        : number == Math.Floor(number) ? number.ToString("0", CultureInfo.InvariantCulture)
        : number.ToString($"G{Digits}", CultureInfo.InvariantCulture);

    /// <summary>And without ids that are made up anew each time.</summary>
    public static string WithoutSecrets(string text) => Secret().Replace(text, "..");

    /// <summary>
    /// Midnight is dropped, leaving the date alone.
    /// </summary>
    private static string TimeOf(double seconds) => DateTime.UnixEpoch.AddSeconds(seconds)
        .ToString("yyyy-MM-dd/HH:mm:ss", CultureInfo.InvariantCulture).Replace("/00:00:00", "", StringComparison.Ordinal);

    private static bool IsEmpty(string text) => text is "0" or "{}" or "[]";

    private static bool IsSecret(string name) => name.EndsWith("token", StringComparison.OrdinalIgnoreCase) || name is "timeServer" or "localTimeString";

    private static string Cut(string text) => text.Length <= MostOfPart ? text : $"{text[..(MostOfPart * 2 / 3)]}..{Digest(text)}";

    /// <summary>
    /// 32-bit FNV-1a over the UTF-16 units, relying on overflow to wrap; the low 24 bits give six
    /// hex digits.
    /// </summary>
    public static string Digest(string text) => "#" + (text.Aggregate(2166136261u, (sum, letter) => (sum ^ letter) * 16777619u) & 0xFFFFFF)
        .ToString("x6", CultureInfo.InvariantCulture);

    /// <summary>Tokens, and the number of a store.</summary>
    [GeneratedRegex("(?=[0-9]*[a-f])[0-9a-f]{24,}|(?<=@)[0-9a-f]{16}")]
    private static partial Regex Secret();
}
