using System.Text.Json;
using System.Text.Json.Nodes;

namespace Quorvel.Desktop;

/// <summary>
/// A gift that the game takes by itself: its record of the event says what is taken, and a host only keeps that. All that <see cref="OwnParts"/> names is one.
/// </summary>
internal static class LedgerGift
{
    private const int OfEach = 1, Gold = 1000;

    public static IEnumerable<LedgerClaim> All =>
        from parts in OwnRecords.Known.Values
        // A calendar's days are counted, not ticked.
        where parts.Day == null
        from member in parts.Members
        from place in Enumerable.Range(0, OfEach)
        let name = $"{parts.Event}'s {member}[{place}]"
        select new LedgerClaim(name, () => Take(parts, member, place, name)) { IsTakenAlone = true };

    private static void Take(OwnParts parts, string member, int place, string name)
    {
        if (AntiCheat.GetString(parts.Key) is not { Length: > 0 } text || JsonNode.Parse(text) is not { } saved) return;
        var record = parts.Within == null ? saved : saved[parts.Within];
        if (record == null || !Tick(member.Split('.').Aggregate(record, (at, part) => at?[part]!), place)) return;
        // As much as the events' own classes do.
        if (record["sequence"] is JsonValue number) record["sequence"] = number.GetValue<int>() + 2;
        Prefs.Together(() =>
        {
            AntiCheat.SetString(parts.Key, saved.ToJsonString());
            Purse.Gold.Add(Gold, Why_SourceSink.Test, Where_SourceSink.Test);
            LedgerBook.Note(name, Gold);
        });
        PvpUtil.SendUpdatePlayer("ledger", "");
    }

    /// <summary>False where there is no such gift, or it is taken.</summary>
    private static bool Tick(JsonNode? node, int place)
    {
        if (node is not JsonArray list || list.Count <= place) return false;
        switch (list[place])
        {
            case JsonArray lanes: return Tick(lanes, 0);
            case JsonObject one: return one.Any(part => part.Value is JsonArray lanes && Tick(lanes, 0));
            case JsonValue value when value.GetValueKind() == JsonValueKind.False: list[place] = true; return true;
            case JsonValue value when value.GetValueKind() == JsonValueKind.Number && value.ToJsonString() == "0": list[place] = 1; return true;
            default: return false;
        }
    }
}
