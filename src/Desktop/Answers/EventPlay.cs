using System.Text.Json.Nodes;
using Quorvel.Server;

namespace Quorvel.Desktop;

/// <summary>What a game says of an event that somebody plays: a day's points wherever it counts any, and no prize taken.</summary>
internal static class EventPlay
{
    private const int PointsADay = 100;

    /// <summary>Read by the rules that pay at an event's end what nobody has taken.</summary>
    private static readonly string[] Counted = ["medal", "hat", "inAppTime", "maxFloor", "battleCoin"];

    /// <param name="place">The first player has the most points.</param>
    public static JsonObject Said(EventRow row, EventEntry entry, DateTime now, int place)
    {
        // None of one that is only announced.
        var (record, days) = ((JsonObject)entry.Record.DeepClone(), Math.Max(0, (int)(now - entry.Run.Start).TotalDays + 1));
        var names = row.boards.Select(board => board.score).Where(score => score.Length > 0).Select(score => score.Split('[')[0])
            .Union(Counted).Union(record.Select(member => member.Key).Where(name => name.StartsWith("progress", StringComparison.Ordinal)));
        foreach (var name in names.ToArray()) Count(record, name, days * PointsADay / (1 + place));
        Count(record, "tier", days);
        // The tiers of the home's own pass, none of them taken.
        record["itemData"] = new JsonArray([.. Enumerable.Range(0, days).Select(_ => JsonNode.Parse("""{ "basic": [false], "advance": [false] }"""))]);
        foreach (var day in row.boards.Select(board => board.day).OfType<string>()) record[day] = Period.Daily.RunAt(now);
        // Further than any change of the server leads.
        record[row.sequence] = (int)(now - DateTime.UnixEpoch).TotalMinutes;
        if (row.code is { } code) record[code.Split('.')[^1]] = row.codeIsNumber ? (JsonNode)entry.Player : $"{entry.Player}";

        var said = (JsonObject)row.constants.DeepClone();
        said[row.updateMember ?? row.member] = record;
        return said;
    }

    private static void Count(JsonObject record, string name, int points) =>
        record[name] = record[name] is JsonArray list ? new JsonArray([.. list.Select(_ => (JsonNode)points)]) : points;
}
