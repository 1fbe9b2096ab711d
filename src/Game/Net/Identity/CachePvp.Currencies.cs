namespace Quorvel.Game.Net;

/// <summary>The short way to gold, gems and energy: each change is logged and sent.</summary>
public static partial class CachePvp
{
    public static int GetGold() => CacheGame.GetTotalCoin();

    public static int GetGem() => CacheGame.GetTotalGem();
}
