using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using Quorvel.Game.Net;

namespace Quorvel.Game.Save;

/// <summary>A feature names what of the servers' records is the player's own.</summary>
public interface IOwnParts
{
    OwnParts[] Parts { get; }
}

/// <summary>What a player has bought and taken in an event. All else of its record, such as tiers and points, stays with the server that keeps it.</summary>
/// <param name="Event">As the servers' calendar names it.</param>
/// <param name="Record">Its class, which says what each member can be.</param>
/// <param name="Key">Of the record in the save.</param>
/// <param name="Members">Paths in the record, such as "battlePass.lsPack".</param>
public sealed record OwnParts(string Event, Type Record, string Key, params string[] Members)
{
    private static readonly JsonSerializerOptions Exact = new(Wire.Options) { NumberHandling = JsonNumberHandling.Strict };

    private readonly Type[] _types = [.. Members.Select(path => path.Split('.').Aggregate(Record, (type, name) =>
        type.GetField(name)?.FieldType ?? throw new ArgumentException($"{type.Name} has no {name}", nameof(Members))))];

    /// <summary>The member that numbers the run. All servers have the same number for the same season.</summary>
    public string Run { get; init; } = "id";

    /// <summary>Of the number, where it lies beside the record.</summary>
    public string? RunKey { get; init; }

    /// <summary>Where the record stands in a text that holds several.</summary>
    public string? Within { get; init; }

    /// <summary>
    /// The member with the day of the last gift, where a day begins something anew: of two records the later one's parts count. Without it whatever was
    /// bought or taken once stays so.
    /// </summary>
    public string? Day { get; init; }

    /// <summary>Anybody can tell a server anything: what is not of its member's type would spoil the record into which it is joined.</summary>
    internal bool AreSound(JsonObject told)
    {
        try
        {
            return Members.Zip(_types).All(member => told[member.First] is not { } value
                || (!HoldsNone(value) && value.Deserialize(member.Second, Exact) != null));
        }
        catch (JsonException) { return false; }

        static bool HoldsNone(JsonNode value) => value switch
        {
            JsonArray items => items.Any(item => item == null || HoldsNone(item)),
            JsonObject members => members.Any(member => member.Value == null || HoldsNone(member.Value)),
            _ => false,
        };
    }
}
