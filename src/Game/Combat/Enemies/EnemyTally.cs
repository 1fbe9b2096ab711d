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

    /// <summary>The day's gold before this level. Long runs save theirs on the way, which must not dry up the coins of the rest.</summary>
    public int GoldOfDayBefore { get; private init; }

    public int numItemPowerDrop { get; set; }

    /// <summary>Coins that living enemies carry, and how many of them do.</summary>
    public (int Coins, int Enemies) Promised { get; set; }

    public static void Begin() => Current = new EnemyTally { GoldOfDayBefore = WexoCacheGame.GetCoinLimitDay() };

    public void CountDeath(bool counts)
    {
        totalEnemyDie++;
        if (!counts) Excused++;
        else if (!BattleState.GameFinished) totalEnemyCanDie++;
    }
}
