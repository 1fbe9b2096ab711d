using Simple;

namespace Quorvel.Game.Meta;

// What these classes offer besides, and the game itself never calls.

public sealed partial class UIGoldenPack
{
    /// <summary>For developers: counts kills that never were.</summary>
    public static void cheat(int count) => SCGoldenQuorvelPack.Held?.UploadEnemies(count);
}
