namespace Quorvel.Game.Flow;

// What these classes offer besides, and the game itself never calls.

public sealed partial class LevelPosManager
{
    /// <summary>The road's end looks the same on every difficulty.</summary>
    public static void ReloadEndNodeCloudColor() { }
}
