namespace Quorvel.Game.Combat;

// What these classes offer besides, and the game itself never calls.

public abstract partial class IdleFrames
{
    /// <summary>What the pictures' names begin with.</summary>
    public string DAU => prefix;
}

public sealed partial class ShotLooks
{
    /// <summary>For every kind the pictures that its shots wear in this wave.</summary>
    public IEnumerable<(string Kind, IEnumerable<string> Pictures)> Worn => _worn.Select(kind => (kind.Key, kind.Value.Values.AsEnumerable()));
}
