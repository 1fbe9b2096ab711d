namespace Quorvel.Game.Flow;

/// <summary>The small gift for a video after a level: five sets a world, in turn.</summary>
public static partial class EndGameVideo
{
    private const int Sets = 5, LastWorld = 45;

    /// <summary>The player is far enough, and has not had all of the day's.</summary>
    public static bool IsOffered => RemoteConfigManager.Config.level_show_popup_endgame_video < CacheGame.GetMaxLevel3Difficult()
        && CacheGame.GetNumUseVideoEndGameOneDay() < WexoCacheGame.GetNumberShowVideoEndGame(RemoteConfigManager.Config.show_popup_endgame_video);

    public static string Key => $"World{Math.Clamp(CacheGame.GetCurrentWorld(), 1, LastWorld)}Show{Set}";

    private static int Set => (CacheGame.GetNumUseVideoEndGameOneDay() + CacheGame.GetIndexRandomVideoEndGameFirst()) % Sets + 1;

    public static RewardInfo[] GiftsOf(string key)
    {
        var row = EndGameVideoRewardSheetSource.Get(key);
        return [.. row.typeGiftList.Zip(row.numGiftList, (kind, amount) => new RewardInfo(kind, amount))];
    }
}
