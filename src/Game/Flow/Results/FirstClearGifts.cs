/*
 * Looks up the three gifts of a level in the sheet of its difficulty. Of chooses one of six row
 * readers by difficulty and by whether the mode is Extra; the plain and the extra reader of a
 * difficulty share one row but take different columns. Of does not ask whether the level was won
 * before, so a caller that must not give twice has to check IsReceived.
 */
namespace Quorvel.Game.Flow;

/// <summary>The three gifts that a level gives the first time it is won.</summary>
public static class FirstClearGifts
{
    public static RewardInfo[] Of(int level, string difficulty, GameContext.LevelCampaignMode mode)
    {
        var isExtra = mode == GameContext.LevelCampaignMode.Extra;
        // A difficulty that is neither normal nor hard, even an unknown text, gets the hell gifts.
        return difficulty switch
        {
            GameContext.DIFFICULT_NOMAL => isExtra ? NormalExtra(level) : Normal(level),
            GameContext.DIFFICULT_HARD => isExtra ? HardExtra(level) : Hard(level),
            _ => isExtra ? HellExtra(level) : Hell(level),
        };
    }

    /// <summary>The player has won it before.</summary>
    public static bool IsReceived(int level, string difficulty, GameContext.LevelCampaignMode mode) =>
        mode == GameContext.LevelCampaignMode.Extra ? CacheGame.GetPassedLevelExtra(level, difficulty) == 1 : level != CacheGame.GetMaxLevel(difficulty);

    private static RewardInfo[] Normal(int level)
    {
        var row = LevelClearRewardNormalSheetSource.Get(level);
        return [new(row.TypeGift1, row.ValueGift1), new(row.TypeGift2, row.ValueGift2), new($"Aircraft{row.TypeGift3}Card", row.ValueGift3)];
    }

    private static RewardInfo[] Hard(int level)
    {
        var row = LevelClearRewardHardSheetSource.Get(level);
        return [new(row.TypeGift1, row.ValueGift1), new(row.TypeGift2, row.ValueGift2), new($"Drone{row.TypeGift3}Card", row.ValueGift3)];
    }

    private static RewardInfo[] Hell(int level)
    {
        var row = LevelClearRewardHellSheetSource.Get(level);
        // A zero in ValueGift3 means that the wing card takes the third place: with TypeGift4 2
        // and ValueGift4 5 the gift is 5 of "Wing2Card".
        var third = row.ValueGift3 != 0 ? new RewardInfo(row.TypeGift3, row.ValueGift3) : new RewardInfo($"Wing{row.TypeGift4}Card", row.ValueGift4);
        return [new(row.TypeGift1, row.ValueGift1), new(row.TypeGift2, row.ValueGift2), third];
    }

    private static RewardInfo[] NormalExtra(int level)
    {
        var row = LevelClearRewardNormalSheetSource.Get(level);
        // The amount of cards stands in this row, but which aircraft they are for comes from the
        // extra level's requirements, so both sheets need the level.
        return [new(row.TypeGift4, row.ValueGift4), new(row.TypeGift5, row.ValueGift5), new($"Aircraft{ExtraLevelRequirementSheetSource.Get(level).aircraft_index}Card", row.ValueGift7)];
    }

    private static RewardInfo[] HardExtra(int level)
    {
        var row = LevelClearRewardHardSheetSource.Get(level);
        return [new(row.TypeGift4, row.ValueGift4), new(row.TypeGift5, row.ValueGift5), new($"Drone{ExtraLevelRequirementSheetSource.Get(level).wingman_index}Card", row.ValueGift7)];
    }

    private static RewardInfo[] HellExtra(int level)
    {
        var row = LevelClearRewardHellSheetSource.Get(level);
        // Gift 7 steps in only where ValueGift6 is zero, which keeps the array at three entries.
        var second = row.ValueGift6 != 0 ? new RewardInfo(row.TypeGift6, row.ValueGift6) : new RewardInfo(row.TypeGift7, row.ValueGift7);
        return [new(row.TypeGift5, row.ValueGift5), second, new($"Wing{ExtraLevelRequirementSheetSource.Get(level).wing_index}Card", row.ValueGift8)];
    }
}
