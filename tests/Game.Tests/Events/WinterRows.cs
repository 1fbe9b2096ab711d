using System.Text.Json;
using System.Text.Json.Nodes;

namespace Quorvel.Game.Tests;

/// <summary>The first records of the server's calendar, ten days before their end.</summary>
internal static class WinterRows
{
    public static (string Push, JsonObject Record) First(string name, params (string Name, int Value)[] changes)
    {
        var row = JsonNode.Parse(File.ReadAllText(Path.Combine(ContentFolder.Source, "events", name + ".json")), documentOptions: new() { CommentHandling = JsonCommentHandling.Skip })!;
        var record = row["first"]!.AsObject();
        foreach (var (member, value) in record.ToList())
        {
            if (value?.GetValueKind() == JsonValueKind.String && $"{value}".Split(' ') is ["zeros", var count])
                record[member] = JsonSerializer.SerializeToNode(new int[int.TryParse(count, out var length) ? length : 8]);
        }

        foreach (var (path, kind) in row["times"]!.AsObject())
        {
            if (path.Split('.') is [_, var member] && $"{kind}".StartsWith("To", StringComparison.Ordinal)) record[member] = 864_000;
        }

        (record["id"], record["code"]) = (1, CachePvp.Code);
        foreach (var (member, value) in changes) record[member] = value;
        return ($"{row["push"]}", record);
    }
}
