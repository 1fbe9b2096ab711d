/*
 * Gives the static ClanWarFight the shape of IClanPool; it holds no state of its own.
 */
namespace Quorvel.Game.Social;

public sealed class ClanPool : IClanPool
{
    public long Size => ClanWarFight.PoolSize;
    public long Left => ClanWarFight.PoolLeft;
    public int BonusPercent => ClanWarFight.DimensionPercent;

    public void Report() => ClanWarFight.Report();

    public void ReportIfDue() => ClanWarFight.ReportIfDue();
}
