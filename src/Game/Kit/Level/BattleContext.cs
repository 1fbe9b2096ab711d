namespace Quorvel.Game.Kit;

/// <summary>What a battle asks about the game around it.</summary>
public static class BattleContext
{
    /// <summary>The campaign level that is played, from 1.</summary>
    public static Func<int> CurrentLevel { get; set; } = () => 1;

    /// <summary>The highest level that the player reached at this difficulty.</summary>
    public static Func<int> HighestLevel { get; set; } = () => 0;

    /// <summary>Health that a world adds as a share, and how many times over its boss has it. The balance may be changed from afar.</summary>
    public static Func<int, float> WorldFactor { get; set; } = _ => 0;
    public static Func<int, int> BossFactor { get; set; } = _ => 1;

    public static bool IsReplay => CurrentLevel() < HighestLevel();

    public static int World => GameContext.WorldOf(CurrentLevel());

    public static bool IsBossLevel => CurrentLevel() % 7 == 0;

    public static bool IsCampaign => GameContext.modeGamePlay == GameContext.ModeGamePlay.Campaign;

    /// <summary>How much stronger enemies are in this world, on this road.</summary>
    public static float DifficultyFactor
    {
        get
        {
            if (!IsCampaign || !DataCoefficientEnemySheetSource.GetDictionary().TryGetValue(World, out var row)) return 1;
            return GameContext.DIFFICULT_CAMPAIGN switch
            {
                GameContext.DIFFICULT_NOMAL => row.normal,
                GameContext.DIFFICULT_HARD => row.hard,
                _ => row.hell,
            };
        }
    }

    /// <summary>Coins of one enemy: at least, and below.</summary>
    public static (int Least, int Below) CoinDrop =>
        LevelCoinDropInGameSheetSource.GetDictionary().TryGetValue(CurrentLevel(), out var row) ? (row.minDrop, row.maxDrop) : (0, 0);

    public static DataEnemyNewSheetSource? EnemyRow(string id) => DataEnemyNewSheetSource.GetDictionary().GetValueOrDefault(id);
}
