namespace Quorvel.Game.Combat;

// What these classes offer besides, and the game itself never calls.

public sealed partial class EnemyDamageData
{
    public void ResetEnemyDamageData(float coeff) => Take(EnemyDamageRule.OfLevel(coeff));
}

public sealed partial class EnemyDamageController
{
    public bool isEnemy => baseEnemy != null;

    /// <summary>Stores the chosen values as indexes; -1 for one that the row does not have.</summary>
    public void LoadIndex()
    {
        foreach (var entry in enemySetDamages) entry.Store(Row, Array.IndexOf(entry.listDamage, entry.damage));
        if (baseEnemy is not { } enemy) return;
        (enemy.indexHP, enemy.indexDmgCrash) = (GetHpSelect().ToList().IndexOf(hpSelect), GetDamageCrash().ToList().IndexOf(damageCrashSelect));
        enemy.crashingType = BattleContext.EnemyRow(Row)?.crashType ?? "";
    }

    public void ClearIndex()
    {
        foreach (var entry in enemySetDamages)
        {
            entry.damage = 0;
            entry.Store("", 0);
        }
        if (baseEnemy is { } enemy) (enemy.indexHP, enemy.indexDmgCrash) = (0, 0);
    }
}

public sealed partial class EnemyDamageSetData
{
    /// <summary>What there is to choose from.</summary>
    public IReadOnlyList<long> SetDamageHit() => listDamage;
}
