using System.Text.Json;
using System.Text.Json.Nodes;

namespace Quorvel.Desktop;

/// <summary>
/// A gift that the game takes by itself: its record of the event says what is taken, and a host only keeps that. All that <see cref="OwnParts"/> names is one.
/// </summary>
internal static class LedgerGift
{
    private const int Gold = 1000;

    public static IEnumerable<LedgerClaim> All =>
        from parts in OwnRecords.Known.Values
        from member in parts.Members
        where member != parts.Day
        let name = $"{parts.Event}'s {member}"
        select new LedgerClaim(name, () => Take(parts, member, name)) { Prepare = () => FillUp(parts), IsTakenAlone = true };

    /// <summary>A new season's record lacks what its event's class makes itself, until something else in it changes.</summary>
    private static void FillUp(OwnParts parts)
    {
        var keeper = typeof(IWrapper<>).MakeGenericType(parts.Record);
        if (AntiCheat.GetString(parts.Key).Length > 0 && Simple.Center.Instance.All<object>().FirstOrDefault(keeper.IsInstanceOfType) is { } found)
            _ = keeper.GetMethod(nameof(IWrapper<>.SaveOnClient))!.Invoke(found, []);
    }

    private static void Take(OwnParts parts, string member, string name)
    {
        if (AntiCheat.GetString(parts.Key) is not { Length: > 0 } text || JsonNode.Parse(text) is not { } saved) return;
        var record = parts.Within == null ? saved : saved[parts.Within];
        if (record == null || !Tick(member.Split('.').Aggregate(record, (at, part) => at?[part]!))) return;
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

    /// <summary>The first that is there. False when it is taken.</summary>
    private static bool Tick(JsonNode? node)
    {
        switch (node)
        {
            case JsonArray { Count: > 0 } list: return Tick(list[0]);
            case JsonObject lanes when lanes.FirstOrDefault(lane => lane.Value is JsonArray).Value is { } rewards: return Tick(rewards);
            case JsonValue value when value.ToJsonString() is "false" or "0":
                value.ReplaceWith(JsonNode.Parse(value.GetValueKind() == JsonValueKind.False ? "true" : "1"));
                return true;
            default: return false;
        }
    }
}
