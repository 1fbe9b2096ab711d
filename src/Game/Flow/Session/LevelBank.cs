namespace Quorvel.Game.Flow;

/// <summary>Hands a level's takings to the player's save, each thing once however often it is asked.</summary>
public sealed class LevelBank
{
    private readonly BaseCollector _collector = new();
    private readonly Dictionary<ItemTypeEnum, int> _banked = [];
    private bool _isDecided;

    /// <summary>What came since the last time, and the result once there is one: all of it on the disk, or nothing.</summary>
    public void Take(BattleLoot loot, LevelResult? result)
    {
        var fresh = FreshOf(loot);
        if (fresh.Count == 0 && (result == null || _isDecided)) return;
        Prefs.Together(() =>
        {
            var detail = $"Level {GameContext.CURRENTLEVEL} difficult : {GameContext.DIFFICULT_CAMPAIGN}";
            _collector.Claim(fresh, typeof(MainScene), Where_SourceSink.EndGame, Why_SourceSink.Campaign_DropInGame, detail);
            if (result != null && !_isDecided) TakeResult(result, loot[ItemTypeEnum.Gold]);
        });
        _isDecided |= result != null;
        foreach (var (item, amount) in loot.Amounts) _banked[item] = amount;
    }

    private List<RewardInfo> FreshOf(BattleLoot loot)
    {
        var fresh = new List<RewardInfo>();
        foreach (var (item, amount) in loot.Amounts)
            if (amount > _banked.GetValueOrDefault(item)) fresh.Add(new RewardInfo(item, amount - _banked.GetValueOrDefault(item)));
        return fresh;
    }

    /// <summary>Stars, and the next level if this was the last one open.</summary>
    private void TakeResult(LevelResult won, int gold)
    {
        LevelCounters.Count(won, gold + won.CoinBonus);
        if (won.CoinBonus > 0) _collector.Claim(new RewardInfo(ItemTypeEnum.Gold, won.CoinBonus), typeof(MainScene), Where_SourceSink.EndGame, Why_SourceSink.Campaign_DropInGame);
        if (!won.IsWon) return;
        var mode = GameContext.levelCampaignMode;
        _collector.Claim(won.Gifts, typeof(MainScene), Where_SourceSink.FirstEndGame, Why_SourceSink.Campaign_FirstClear, $"Level {won.Level} , Difficult : {won.Difficulty}");
        for (var star = 1; star <= won.Stars.Length; star++)
            if (won.Stars[star - 1]) CacheGame.SetNumStarLevel(won.Level, star, 1, won.Difficulty, mode);
        if (mode == GameContext.LevelCampaignMode.Normal && won.Level == CacheGame.GetMaxLevel(won.Difficulty) && won.Level <= GameContext.TOTAL_LEVEL)
            CacheGame.SetMaxLevel(won.Difficulty, won.Level + 1);
        if (mode == GameContext.LevelCampaignMode.Extra) CacheGame.SetPassedLevelExtra(won.Level, won.Difficulty, 1);
    }
}
