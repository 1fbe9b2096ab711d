namespace Quorvel.Game.Net;

public static partial class TestMode
{
    public static string Server => Environment.GetEnvironmentVariable("QUORVEL_TEST_SERVER") ?? "localhost";

    /// <summary>So many Normal levels with a star each, and a full purse.</summary>
    public static void GiveHeadStart(int levels)
    {
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, levels);
        for (var level = 1; level <= levels; level++)
            CacheGame.SetNumStarLevel(level, 1, 1, GameContext.DIFFICULT_NOMAL, GameContext.LevelCampaignMode.Normal);
        CacheGame.SetTotalCoin(Gold, Why_SourceSink.Test, Where_SourceSink.Test, "Test", sendToServer: false, isSendCS: false);
        CacheGame.SetTotalGem(Gems, Why_SourceSink.Test, Where_SourceSink.Test, "Test", isSendToSever: false, isSendCS: false);
    }
}
