using System.Text.Json.Serialization;

namespace Quorvel.Game.Combat;

/// <summary>A power-up that the player owns outside of levels, as it is saved.</summary>
public sealed class PUOutgameData
{
    [JsonConverter(typeof(JsonStringEnumConverter<powerupName>))]
    public powerupName name;

    /// <summary>How many of each level; the keys are the levels.</summary>
    public Dictionary<string, int> totalbyLevel = [];

    /// <summary>Chosen for the next level.</summary>
    public bool isChoosen;

    public int maxLevel;
}
