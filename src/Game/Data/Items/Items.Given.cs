namespace Quorvel.Game.Data;

// What these classes offer besides, and the game itself never calls.

/// <summary>Names of resources.</summary>
public static class ResourceConstant
{
    public const string GOLD = "gold";
}
