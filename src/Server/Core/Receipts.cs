/*
 * Stores answers under player and message id together, so two players may use the same id. IdOf
 * takes the id from a request's body, Keep writes the finished answer and trims that player's
 * older rows, and Find rebuilds it from the stored JSON.
 */
using System.Text;
using System.Text.Json;

namespace Quorvel.Server;

/// <summary>The answers to requests that have an id of their own: asked again, such a request hears the same and changes nothing.</summary>
public sealed class Receipts : Feature
{
    /// <summary>
    /// Counted in characters: an id of 40 is taken, one of 41 is treated as no id at all.
    /// </summary>
    private const int LongestId = 40;

    /// <summary>
    /// AUTOINCREMENT does not reuse the numbers of deleted rows, so a higher number means a later
    /// answer; Keep trims by that.
    /// </summary>
    public override Tables Tables => new("receipt", """
        CREATE TABLE receipt (number INTEGER PRIMARY KEY AUTOINCREMENT, player INTEGER NOT NULL, id TEXT NOT NULL, event TEXT NOT NULL, answer TEXT NOT NULL);
        CREATE UNIQUE INDEX receipt_of ON receipt (player, id)
        """);

    /// <summary>None for a request that counts each time.</summary>
    internal static string? IdOf(JsonElement body) =>
        body.ValueKind == JsonValueKind.Object && body.TryGetProperty(nameof(CSMessage.messageId), out var id) && id.ValueKind == JsonValueKind.String
        && id.GetString() is { Length: > 0 and <= LongestId } text ? text : null;

    /// <summary>Everything is as it was but the server's time.</summary>
    internal Answer? Find(long player, string id)
    {
        var (name,
            text) = Store.First("SELECT event, answer FROM receipt WHERE player = $0 AND id = $1", row => Tuple.Create(row.GetString(0), row.GetString(1)),
                player, id) ?? Tuple.Create("", "{}");
        // The empty name comes from the fallback above, when no row matched.
        if (name.Length == 0) return null;
        using var written = JsonDocument.Parse(text);
        var answer = new Answer(name);
        // Both time members are dropped, as their stored values would be out of date.
        foreach (var member in written.RootElement.EnumerateObject())
            if (member.Name is not (nameof(SCMessage.timeServer) or nameof(SCMessage.localTimeString))) answer.With(member.Name, member.Value.GetRawText());
        return answer;
    }

    internal void Forget(long player, string id) => Store.Run("DELETE FROM receipt WHERE player = $0 AND id = $1", player, id);

    internal void Keep(long player, string id, string eventName, byte[] answer)
    {
        // The unique index makes a second insert for the same player and id fail, unless Forget
        // has removed the first.
        Store.Run("INSERT INTO receipt (player, id, event, answer) VALUES ($0, $1, $2, $3)", player, id, eventName, Encoding.UTF8.GetString(answer));
        Store.Run("DELETE FROM receipt WHERE player = $0 AND number NOT IN (SELECT number FROM receipt WHERE player = $0 ORDER BY number DESC LIMIT $1)",
            player, OpenRequests.MostRemembered);
    }
}
