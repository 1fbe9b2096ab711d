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
        var account = Account.Find(server.Players, session.PlayerId)!;
        if (asked.sequence <= account.Sequence || account.State == null || JsonNode.Parse(account.State) is not { } state || state["profile"] is not JsonObject profile) return null;
        foreach (var pair in asked.listObject)
            if (Read(pair) is { } value) profile[pair.dataKey!] = value;
        (account.State, account.Sequence) = (state.ToJsonString(Wire.Options), asked.sequence);
        account.Save(server.Players);
        return null;
    }

    /// <summary>None when the profile has no such value.</summary>
    private static JsonNode? Read(DataObject pair)
    {
        if (pair.dataKey == null || typeof(PlayerDataUtil.PlayerProfileData).GetField(pair.dataKey) is not { } field) return null;
        var value = field.FieldType == typeof(string) ? pair.value : JsonSerializer.Deserialize(pair.value ?? "", field.FieldType, Wire.Options);
        return JsonSerializer.SerializeToNode(value, field.FieldType, Wire.Options);
    }

    public sealed class Asked
    {
        public List<DataObject> listObject = [];
        public int sequence;
    }
}
