namespace Quorvel.Game.Combat;

// What these classes offer besides, and the game itself never calls.

public abstract partial class IdleFrames
{
    /// <summary>What the pictures' names begin with.</summary>
    public string DAU => prefix;
}
