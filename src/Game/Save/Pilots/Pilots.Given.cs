using Simple;

namespace Quorvel.Game.Save;

// What these classes offer besides, and the game itself never calls.

public static partial class QuibCacheGame
{
    /// <summary>100 always wins, 0 never.</summary>
    public static bool GetResultByPercent(float percent, int maximum = 100) => Rng.Play.Range(1, maximum + 1) <= percent;

    /// <summary>Places, the empty ones included.</summary>
    public static int CountPilot => Roster.Count;

    public static int GetNumPilotEquipped() => Enumerable.Range(0, 2).Count(squad => CacheGame.GetSquadData(squad).PilotIndex != -1);
}
