namespace Quorvel.Game.Modes;

/// <summary>New runs that pay gold, and quests that can be replaced again.</summary>
public sealed class EndlessDay : IDailyReset
{
    public void ResetDay()
    {
        CacheGame.SetTotalPlayEndless(CacheGame.EndlessPlaysADay);
        WexoCacheGame.SetTimeCollectEndless(WexoCacheGame.EndlessRunsWithGold);
        RuvoCacheGame.SetCountResetQuestEndLess(0);
    }
}
