using System.Text.Json;
using System.Text.Json.Nodes;

namespace Quorvel.Game.Tests;

/// <summary>The rows of the server's calendar, as a game without a server needs them.</summary>
internal static class EventRows
{
    public static JsonNode Read(string name) =>
        JsonNode.Parse(File.ReadAllText(Path.Combine(ContentFolder.Source, "events", name + ".json")),
            documentOptions: new() { CommentHandling = JsonCommentHandling.Skip })!;

    /// <summary>What a new player is sent ten days before the end.</summary>
    public static (string Push, JsonObject Record) First(string name, params (string Name, int Value)[] changes)
    {
        var row = Read(name);
        var record = row["first"]!.AsObject();
        foreach (var (member, value) in record.ToList()) record[member] = WrittenOut(value);

        foreach (var (path, kind) in row["times"]!.AsObject())
        {
            if (path.Split('.') is [_, var member] && $"{kind}".StartsWith("To", StringComparison.Ordinal)) record[member] = 864_000;
        }

        (record["id"], record["code"]) = (1, CachePvp.Code);
        foreach (var (member, value) in changes) record[member] = value;
        return ($"{row["push"]}", record);
    }

    private static JsonNode? WrittenOut(JsonNode? value) =>
        value is JsonArray list ? new JsonArray([.. list.Select(WrittenOut)])
        : value?.GetValueKind() == JsonValueKind.String && $"{value}".Split(' ') is ["zeros", var count]
            ? JsonSerializer.SerializeToNode(new int[int.TryParse(count, out var length) ? length : RowsOf(count)])
        : value?.DeepClone();

    /// <summary>Its first line names the columns.</summary>
    private static int RowsOf(string table) =>
        File.ReadLines(Path.Combine(ContentFolder.Source, "tables", table + ".csv")).Count(line => !line.StartsWith('#')) - 1;
}
