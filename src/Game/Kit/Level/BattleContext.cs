namespace Quorvel.Game.Kit;

/// <summary>What a battle asks about the game around it. The play context, the save store and the tables answer once they are there.</summary>
public static class BattleContext
{
    /// <summary>The campaign level that is played, from 1.</summary>
    public static Func<int> CurrentLevel { get; set; } = () => 1;

    /// <summary>The highest level that the player reached at this difficulty.</summary>
    public static Func<int> HighestLevel { get; set; } = () => 0;

    /// <summary>How much stronger enemies are at the chosen difficulty.</summary>
    public static Func<float> DifficultyFactor { get; set; } = () => 1;

    /// <summary>Health that a world adds, as a share.</summary>
    public static Func<int, float> WorldFactor { get; set; } = _ => 0;

    /// <summary>How many times over a world's boss has its health.</summary>
    public static Func<int, int> BossFactor { get; set; } = _ => 1;

    /// <summary>An enemy's row in the tables, or none.</summary>
    public static Func<string, EnemyRow?> EnemyRow { get; set; } = _ => null;

    /// <summary>Coins of one enemy in a level: at least, and below.</summary>
    public static Func<int, (int Least, int Below)> CoinDrop { get; set; } = _ => (1, 4);

    public static bool IsReplay => CurrentLevel() < HighestLevel();

    public static int World => Math.Clamp((CurrentLevel() + 6) / 7, 1, 43);

    public static bool IsBossLevel => CurrentLevel() % 7 == 0;

    public static bool IsCampaign => GameContext.modeGamePlay == GameContext.ModeGamePlay.Campaign;
}

/// <summary>What the tables say of an enemy.</summary>
public sealed record EnemyRow(IReadOnlyList<long> Hp, IReadOnlyList<long> DamageCrash, string CrashType);
