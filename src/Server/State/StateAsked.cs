using System.Runtime.InteropServices;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Quorvel.Server;

/// <summary>A state of the game with its number; what was not sent is not touched.</summary>
public class StateAsked : IPartlyRead
{
    public Player? player;
    public int sequence;

    /// <summary>A part of the message itself, so only for as long as that is being dealt with.</summary>
    [JsonIgnore] public JsonElement clientData;

    public Purse? accountInfo;

    /// <summary>All that the save has, after it took another's place.</summary>
    public Dictionary<string, int>? belongings;
    public int? edition;

    /// <summary>The ids of what it still waits for. Older games do not say.</summary>
    public HashSet<string>? openRequests;

    /// <summary>The ids of the latest that were answered.</summary>
    public HashSet<string>? settledRequests;

    public string? why;

    /// <summary>The save's number before this message: a game with a new token has counted its first word already.</summary>
    public int SaveNumber => why == nameof(SCGetToken) ? sequence - 1 : sequence;

    public bool HasState => clientData.ValueKind == JsonValueKind.Object;

    public bool HasDebts => player is { gold: < 0 } or { diamond: < 0 } or { energy: < 0 } or { medal: < 0 } or { vip: < 0 }
        || accountInfo is { gold: < 0 } or { gem: < 0 } or { energy: < 0 };

    void IPartlyRead.Take(JsonElement body)
    {
        // Only the state is long. Of the record others are told too.
        if (body.TryGetProperty(nameof(player), out var record) && JsonMarshal.GetRawUtf8Value(record).Length > GameServer.LongestWord)
            throw new JsonException("no record");
        body.TryGetProperty(nameof(clientData), out clientData);
    }

    public sealed class Purse
    {
        public int gold;
        public int gem;
        public int energy;
    }
}
