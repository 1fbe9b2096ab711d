namespace Quorvel.Game.Kit;

/// <summary>What a battle asks about the game around it.</summary>
public static class BattleContext
{
    private const int PowerStep = 15, PowerOfTier2 = 420;

    public static bool IsReplay => GameContext.CURRENTLEVEL < CacheGame.GetMaxLevel(GameContext.DIFFICULT_CAMPAIGN);

    public static bool IsCampaign => ModeRules.Now.IsCampaign;

    /// <summary>Coins of one enemy: at least, and below.</summary>
    public static (int Least, int Below) CoinDrop =>
        LevelCoinDropInGameSheetSource.GetDictionary().TryGetValue(GameContext.CURRENTLEVEL, out var row) ? (row.minDrop, row.maxDrop) : (0, 0);

    /// <summary>How strong enemies are for a squad of this power; the second tier counts from its own start.</summary>
    public static DataCoefficientPowerUserPvpSheetSource PowerRow(int power, int tier)
    {
        var rows = DataCoefficientPowerUserPvpSheetSource.GetDictionary();
        return rows[PowerStep * Math.Clamp((tier == 2 ? power - PowerOfTier2 : power) / PowerStep, 1, rows.Count)];
    }

    public static DataEnemyNewSheetSource? EnemyRow(string id) => DataEnemyNewSheetSource.GetDictionary().GetValueOrDefault(id);
}
