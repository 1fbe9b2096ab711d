namespace Quorvel.Game.Combat;

/// <summary>What the enemies of the running level have come to: how many are gone, and what they left.</summary>
public sealed class EnemyTally
{
    public static EnemyTally Current { get; private set; } = new();

    /// <summary>Gone in any way.</summary>
    public int totalEnemyDie { get; private set; }

    /// <summary>Gone while the fight was on, and the player should have killed them.</summary>
    public int totalEnemyCanDie { get; private set; }

    /// <summary>Gone, and nobody had to kill them.</summary>
    public int Excused { get; private set; }

    /// <summary>The worth of all coins that fell.</summary>
    public int coinDropCache { get; set; }

    public int numItemPowerDrop { get; set; }

    /// <summary>Coins that living enemies carry, and how many of them do.</summary>
    public (int Coins, int Enemies) Promised { get; set; }

    public static void Begin() => Current = new EnemyTally();

    public void CountDeath(bool counts)
    {
        totalEnemyDie++;
        if (!counts) Excused++;
        else if (!BattleState.GameFinished) totalEnemyCanDie++;
    }
}
