/*
 * Chooses a gift set by the player's world and the day's count of videos, reads its rewards from
 * the sheet and grants them. Granting raises the count that Key is built from, so a key read
 * afterwards names the next set.
 */
namespace Quorvel.Game.Flow;

public static partial class EndGameVideo
{
    private const int Sets = 5, LastWorld = 45;

    /// <summary>
    /// Worlds past 45 use the sets of world 45.
    /// </summary>
    public static string Key => $"World{Math.Clamp(CacheGame.GetCurrentWorld(), 1, LastWorld)}Show{Set}";

    /// <summary>
    /// Runs from 1 to 5 and round again: a count of 3 and a first index of 4 give 7 % 5 + 1 = 3.
    /// </summary>
    private static int Set => (CacheGame.GetNumUseVideoEndGameOneDay() + CacheGame.GetIndexRandomVideoEndGameFirst()) % Sets + 1;

    public static RewardInfo[] GiftsOf(string key)
    {
        var row = EndGameVideoRewardSheetSource.Get(key);
        // Zip pairs by position and stops at the shorter list, so a kind without an amount is
        // dropped.
        return [.. row.typeGiftList.Zip(row.numGiftList, (kind, amount) => new RewardInfo(kind, amount))];
    }

    /// <summary>Grants a set and counts it; the answer has the card boxes opened.</summary>
    public static IReadOnlyList<IReward> AddGiftToPlayer(RewardInfo[] gifts)
    {
        IReadOnlyList<IReward> got = [];
        Prefs.Together(() =>
        {
            CacheGame.SetNumUseVideoEndGameOneDay(CacheGame.GetNumUseVideoEndGameOneDay() + 1);
            got = new BaseCollector().Claim(GetCardInBox.Opened(gifts, Why_SourceSink.Campaign_RandomEndGameRewardADS), typeof(EndGameVideo),
                Where_SourceSink.EndGame, Why_SourceSink.Campaign_RandomEndGameRewardADS, LevelTexts.RewardDetail);
        });
        // Gold and gems ring into the purse; these would come without a sound.
        if (Array.Exists(gifts, gift => (ItemTypeEnum)gift is ItemTypeEnum.Life or ItemTypeEnum.PowerUp or ItemTypeEnum.EMP)) SoundManager.PlayClickButton();
        return got;
    }
}
