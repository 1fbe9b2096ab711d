namespace Quorvel.Game.Modes;

/// <summary>What the server and the statistics hear of a campaign level.</summary>
public static class CampaignReports
{
    private static readonly int[] LevelsThatOpenSomething = [5, 9, 15, 21, 24];

    public static void Send(LevelResult result, MainScene session)
    {
        if (result.End == LevelEnd.Left) return;
        var isNormal = GameContext.levelCampaignMode == GameContext.LevelCampaignMode.Normal;
        var difficulty = YarroUtils.ChangeDifficultCampaignToInt();
        if (!result.IsWon)
        {
            CachePvp.LogEndLevel(result.Level, 0, result.Seconds, difficulty, "");
            return;
        }
        // The server answers with the events and offers that the new level has opened.
        if (result.IsFirstWin && LevelsThatOpenSomething.Contains(result.Level)) new CSHomeOK().Send(false);
        if (isNormal) CachePvp.LogEndLevel(result.Level, 1, result.Seconds, difficulty, string.Join(',', StarRow.Saved().Select(has => has ? 1 : 0)));
    }
}
