namespace Quorvel.Game.Flow;

/// <summary>Hands a level's takings to the player's save, each thing once however often it is asked.</summary>
public sealed class LevelBank
{
    private readonly BaseCollector _collector = new();
    private readonly Dictionary<ItemTypeEnum, int> _banked = [];
    private bool _hasProgress;

    /// <summary>Only what came since the last time.</summary>
    public void Take(BattleLoot loot)
    {
        var fresh = new List<RewardInfo>();
        foreach (var (item, amount) in loot.Amounts)
        {
            if (amount <= _banked.GetValueOrDefault(item)) continue;
            fresh.Add(new RewardInfo(item, amount - _banked.GetValueOrDefault(item)));
            _banked[item] = amount;
        }
        if (fresh.Count == 0) return;
        var detail = $"Level {GameContext.CURRENTLEVEL} difficult : {GameContext.DIFFICULT_CAMPAIGN}";
        _collector.Claim(fresh, typeof(MainScene), Where_SourceSink.EndGame, Why_SourceSink.Campaign_DropInGame, detail);
    }

    /// <summary>Stars, and the next level if this was the last one open.</summary>
    public void Take(LevelResult won)
    {
        if (_hasProgress) return;
        _hasProgress = true;
        var mode = GameContext.levelCampaignMode;
        _collector.Claim(won.Gifts, typeof(MainScene), Where_SourceSink.FirstEndGame, Why_SourceSink.Campaign_FirstClear, $"Level {won.Level} , Difficult : {won.Difficulty}");
        for (var star = 1; star <= won.Stars.Length; star++)
            if (won.Stars[star - 1]) CacheGame.SetNumStarLevel(won.Level, star, 1, won.Difficulty, mode);
        if (mode == GameContext.LevelCampaignMode.Normal && won.Level == CacheGame.GetMaxLevel(won.Difficulty) && won.Level <= GameContext.TOTAL_LEVEL)
            CacheGame.SetMaxLevel(won.Difficulty, won.Level + 1);
        if (mode == GameContext.LevelCampaignMode.Extra) CacheGame.SetPassedLevelExtra(won.Level, won.Difficulty, 1);
        Prefs.Save();
    }
}
