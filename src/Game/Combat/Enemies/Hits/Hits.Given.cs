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

    /// <summary>For designers: reads the indexes of the enemy and its parts out as values, to be changed and handed to <see cref="LoadIndex"/>.</summary>
    public void GetData()
    {
        if (baseEnemy is { } enemy)
            (hpSelect, damageCrashSelect) = (GetHpSelect().ElementAtOrDefault(enemy.indexHP), GetDamageCrash().ElementAtOrDefault(enemy.indexDmgCrash));
        if (enemySetDamages.Count == 0)
            enemySetDamages.AddRange(Object.GetAll<EnemyDamageData>(alsoInactive: true).Select(part => new EnemyDamageSetData(part)));
        foreach (var entry in enemySetDamages)
        {
            entry.listDamage = _rule.HitsOf(entry.enemyDamageData.ID_Enemy is { Length: > 0 } own ? own : Row);
            entry.damage = entry.listDamage.ElementAtOrDefault(entry.enemyDamageData.indexGetDamage);
        }
    }

    public IReadOnlyList<long> GetHpSelect() => BattleContext.EnemyRow(Row)?.hp ?? [];

    public IReadOnlyList<long> GetDamageCrash() => BattleContext.EnemyRow(Row)?.damageCrash ?? [];
}

public sealed partial class EnemyDamageSetData
{
    /// <summary>What there is to choose from.</summary>
    public IReadOnlyList<long> SetDamageHit() => listDamage;

    internal void Store(string row, int index) => (part.ID_Enemy, part.indexGetDamage, part.damage) = (row, index, damage);

    public EnemyDamageData enemyDamageData => part;
}

public abstract partial class EnemyCollisionBase
{
    /// <summary>The larger burst of a heavy shot.</summary>
    public virtual void Pool_EffectTriggerBurstShot(SceneObject bullet)
    {
        if (bullet.ActiveInTree) Fu.SpawnExplosion(EffectList.Instance?.EnemyTriggerBulletBurstShot, bullet.Position);
    }
}

/// <summary>A designer's choice of damage for one part of an enemy.</summary>
public sealed partial class EnemyDamageSetData(EnemyDamageData part)
{
    public long[] listDamage { get; internal set; } = [];

    public long damage { get; set; }
}
