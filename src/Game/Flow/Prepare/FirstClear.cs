namespace Quorvel.Game.Flow;

/// <summary>The three gifts of a level's first victory, by difficulty and kind of level.</summary>
public static class FirstClear
{
    public const int FirstLevelWithRequirement = 22;

    /// <summary>The gifts as they are granted: card boxes are opened.</summary>
    public static RewardInfo[] GetListReward((string Type, int Amount)[] gifts) =>
        GetCardInBox.Opened(gifts.Select(gift => new RewardInfo(gift.Type, gift.Amount)), Why_SourceSink.Campaign_StarChest);

    public static (string Type, int Amount)[] GiftsOf(int level, string difficulty, GameContext.LevelCampaignMode mode) =>
        mode == GameContext.LevelCampaignMode.Extra ? ExtraGifts(level, difficulty) : Gifts(level, difficulty);

    /// <summary>Only the next level to play still has them.</summary>
    public static bool IsReceived(int level, string difficulty, GameContext.LevelCampaignMode mode) =>
        mode == GameContext.LevelCampaignMode.Extra ? CacheGame.GetPassedLevelExtra(level, difficulty) == 1 : level != CacheGame.GetMaxLevel(difficulty);

    private static (string, int)[] Gifts(int level, string difficulty)
    {
        if (BelowHell(level, difficulty) is { } row)
        {
            var card = difficulty == GameContext.DIFFICULT_NOMAL ? $"Aircraft{row.TypeGift3}Card" : $"Drone{row.TypeGift3}Card";
            return [(row.TypeGift1, row.ValueGift1), (row.TypeGift2, row.ValueGift2), (card, row.ValueGift3)];
        }
        var hell = LevelClearRewardHellSheetSource.Get(level);
        return [(hell.TypeGift1, hell.ValueGift1), (hell.TypeGift2, hell.ValueGift2),
            hell.ValueGift3 != 0 ? (hell.TypeGift3, hell.ValueGift3) : ($"Wing{hell.TypeGift4}Card", hell.ValueGift4)];
    }

    private static (string, int)[] ExtraGifts(int level, string difficulty)
    {
        // The first extra levels ask for no squad: they give the cards of the first one that does.
        var needed = ExtraLevelRequirementSheetSource.Get(Math.Max(level, FirstLevelWithRequirement));
        if (BelowHell(level, difficulty) is { } row)
        {
            var card = difficulty == GameContext.DIFFICULT_NOMAL ? $"Aircraft{needed.aircraft_index}Card" : $"Drone{needed.wingman_index}Card";
            return [(row.TypeGift4, row.ValueGift4), (row.TypeGift5, row.ValueGift5), (card, row.ValueGift7)];
        }
        var hell = LevelClearRewardHellSheetSource.Get(level);
        return [(hell.TypeGift5, hell.ValueGift5), hell.ValueGift6 != 0 ? (hell.TypeGift6, hell.ValueGift6) : (hell.TypeGift7, hell.ValueGift7),
            ($"Wing{needed.wing_index}Card", hell.ValueGift8)];
    }

    /// <summary>None for hell, which chooses among its gifts.</summary>
    private static IFirstClearRow? BelowHell(int level, string difficulty) => difficulty switch
    {
        GameContext.DIFFICULT_NOMAL => LevelClearRewardNormalSheetSource.Get(level),
        GameContext.DIFFICULT_HARD => LevelClearRewardHardSheetSource.Get(level),
        _ => null,
    };
}
