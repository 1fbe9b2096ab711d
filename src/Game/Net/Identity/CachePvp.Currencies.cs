namespace Quorvel.Game.Net;

/// <summary>The short way to gold, gems and energy: each change is logged and sent.</summary>
public static partial class CachePvp
{
    public static int GetGold() => CacheGame.GetTotalCoin();

    public static int GetGem() => CacheGame.GetTotalGem();

    public static int GetEnergy() => CacheGame.GetTotalEnergy();

    public static void SetGold(int total, Why_SourceSink why, Where_SourceSink where, string detail = "") => CacheGame.SetTotalCoin(total, why, where, detail);

    public static void SetGem(int total, Why_SourceSink why, Where_SourceSink where, string detail = "") => CacheGame.SetTotalGem(total, why, where, detail);

    public static void SetEnergy(int total, Why_SourceSink why, Where_SourceSink where, string detail = "") => CacheGame.SetTotalEnergy(total, why, where, detail);
}
