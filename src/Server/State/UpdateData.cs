/*
 * Refuses a list that is null or holds a null, then has StateKeeper.Patch write the pairs into the
 * state's "profile" object under the sequence the game sent. Read gives each text the type of the
 * PlayerProfileData field its key names.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Quorvel.Game.Save;

namespace Quorvel.Server;

/// <summary>Single values of the profile, written into the state that is kept.</summary>
public sealed class UpdateData : Handler<UpdateData.Asked>
{
    public override string Event => Events.UPDATE_DATA;

    protected override Answer? Handle(GameServer server, Session session, Asked asked)
    {
        if (asked.listObject is not { } pairs || pairs.Contains(null!)) throw new Refusal("no values");
        StateKeeper.Patch(server, Account.Find(server.Players, session.PlayerId)!, asked.sequence, state =>
        {
            // A pair without a usable value is skipped and the others still go in; of two with the
            // same key, the later wins.
            foreach (var pair in pairs)
                if (state["profile"] is JsonObject profile && Read(pair) is { } value) profile[pair.dataKey!] = value;
        });
        return null;
    }

    /// <summary>None when the profile has no such value.</summary>
    private static JsonNode? Read(DataObject pair)
    {
        if (pair.dataKey == null || typeof(PlayerDataUtil.PlayerProfileData).GetField(pair.dataKey) is not { } field) return null;
        // Strings stay as they are, and a null one leaves the old value in place. Other types are
        // parsed: "12" for an int field becomes 12, while null or empty text throws JsonException.
        var value = field.FieldType == typeof(string) ? pair.value : JsonSerializer.Deserialize(pair.value ?? "", field.FieldType, Wire.Options);
        return JsonSerializer.SerializeToNode(value, field.FieldType, Wire.Options);
    }

    public sealed class Asked
    {
        public List<DataObject>? listObject = [];
        public int sequence;
    }
}
