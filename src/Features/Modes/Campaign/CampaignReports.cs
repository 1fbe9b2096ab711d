/*
 * Sends the outcome of a campaign level to the game server and the analytics services. Send splits
 * wins from defeats; a level that was simply left is not reported. A win passes through narrowing
 * filters: first wins, then new levels, then normal mode, then single milestone levels.
 */
namespace Quorvel.Game.Modes;

/// <summary>What the server and the statistics hear of a campaign level.</summary>
public static class CampaignReports
{
    /// <summary>
    /// Looked up on a first win only, in normal and extra mode alike.
    /// </summary>
    private static readonly int[] LevelsThatOpenSomething = [5, 7, 9, 14, 15, 20, 21, 24];
    /// <summary>
    /// This list and the next are read for new levels in normal mode, at any difficulty.
    /// </summary>
    private static readonly int[] FinishLevels = [2, 5, 8, 10, 20];
    private static readonly int[] levelPassLogList = [14, 21, 28, 35, 42, 49];

    /// <summary>By the furthest level, which is one more than the name says.</summary>
    private static readonly Dictionary<int, string> WithoutPurchase = new()
    {
        [6] = "complete_level_5_with_no_iap", [11] = "complete_level_10_with_no_iap", [16] = "complete_level_15_with_no_iap",
        [21] = "complete_level_20_with_no_iap", [26] = "complete_level_25_with_no_iap", [31] = "complete_level_30_with_no_iap",
    };

    private static bool IsNormal => GameContext.levelCampaignMode == GameContext.LevelCampaignMode.Normal;

    public static void Send(LevelResult result, MainScene session)
    {
        if (result.IsWon) SendVictory(result);
        else if (result.End == LevelEnd.Lost) LogLevel(result, session.Wave);
    }

    private static void LogLevel(LevelResult lost, int wave)
    {
        CachePvp.LogEndLevel(lost.Level, 0, lost.Seconds, YarroUtils.ChangeDifficultCampaignToInt(), "");
        var furthest = CacheGame.GetMaxLevel(lost.Difficulty);
        // A defeat is logged at the furthest level only, unless the player left at the revival
        // offer, which in normal mode is logged for any level. With the furthest at 12, dying on
        // level 9 logs nothing, but leaving its revival offer logs FailAfterPassed.
        if (lost.IsLeftAtRevival ? IsNormal : lost.Level == furthest)
            Log(lost, furthest, lost.Level == furthest ? PassLevelStatus.Fail : PassLevelStatus.FailAfterPassed, $"{wave}");
    }

    private static void SendVictory(LevelResult won)
    {
        // The server answers with the events and offers that the new level has opened.
        if (won.IsFirstWin && LevelsThatOpenSomething.Contains(won.Level)) new CSHomeOK().Send(false);

        // An extra level beside the furthest one is news as well, though it opens none.
        if (won.IsFirstWin && (IsNormal || won.Level == CacheGame.GetMaxLevel(won.Difficulty))) SendNewLevel(won);
        // The stars are read from the save and not from the result, so they depend on what has
        // been stored by now. First and third star give "1,0,1".
        if (IsNormal)
            CachePvp.LogEndLevel(won.Level, 1, won.Seconds, YarroUtils.ChangeDifficultCampaignToInt(),
                string.Join(',', StarRow.Saved().Select(has => has ? 1 : 0)));
    }

    private static void SendNewLevel(LevelResult won)
    {
        Log(won, won.Level, PassLevelStatus.Pass, "");
        QuorvelFirebaseLogger.FinishMaxLevel(won.Level);
        if (IsNormal) SendOpening(won);
        if (won.Difficulty == GameContext.DIFFICULT_NOMAL) FunnelSteps.LevelPassed(won.Level);
    }

    private static void SendOpening(LevelResult won)
    {
        if (FinishLevels.Contains(won.Level)) QuorvelFirebaseLogger.FinishLevel(won.Level);
        if (levelPassLogList.Contains(won.Level))
        {
            QuorvelFirebaseLogger.LogPassLevel(won.Level);
            QuorvelLog.AppsFlyerLogPassLevel(won.Level);
        }
        QuorvelLog.AppsFlyerLog("af_level_achieved", new() { ["level"] = $"{won.Level + 1}" });
        if (won.Difficulty == GameContext.DIFFICULT_NOMAL && WithoutPurchase.TryGetValue(won.Level, out var name) && CacheGame.GetUsedInapp() == 0)
            QuorvelLog.AppsFlyerLog(name, new() { ["level"] = $"{won.Level - 1}", ["purchase_iap"] = "no" });
    }

    /// <summary>
    /// The difficulty is sent as its position in LIST_LEVEL_DIFFICULTY, so reordering that list
    /// changes what the server receives.
    /// </summary>
    private static void Log(LevelResult result, int furthest, PassLevelStatus status, string where) =>
        LogServerManager.LogLevel(result.Level, furthest, LogServerManager.LIST_LEVEL_DIFFICULTY.IndexOf(result.Difficulty), result.Seconds, status, where);
}
