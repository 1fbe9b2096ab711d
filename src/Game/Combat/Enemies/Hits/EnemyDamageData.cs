using Mode = Quorvel.Game.Flow.GameContext.ModeGamePlay;

namespace Quorvel.Game.Combat;

/// <summary>A shooting part that hits harder or softer than its enemy's others, or by a row of its own.</summary>
public sealed class EnemyDamageData : Behaviour
{
    /// <summary>Its row; without one, that of the enemy it hangs under, or the damage given here.</summary>
    public string ID_Enemy = "";
    public int indexGetDamage;
    public long damage;

    /// <summary>Who gets its damage; all shots and carriers under it when both are empty.</summary>
    public List<BrxEnemySetData> brxSetData = [];
    public List<EnemyDamage> enemyDamage = [];

    protected override void OnEnable()
    {
        if (ID_Enemy.Length > 0) ResetEnemyDamageData(EnemyDamageRule.Factor);
        else if (damage != 0 && Object.GetInParent<EnemyDamageController>() == null) Push();
    }

    public void ResetEnemyDamageData(float coeff)
    {
        if (EnemyDamageRule.Hit(ID_Enemy, indexGetDamage, coeff) is not { } hit) return;
        damage = hit;
        Push();
    }

    private void Push()
    {
        if (brxSetData.Count + enemyDamage.Count == 0)
        {
            Object.GetAll(brxSetData, alsoInactive: true);
            Object.GetAll(enemyDamage, alsoInactive: true);
        }
        foreach (var shot in brxSetData) shot.SetDamage(damage);
        foreach (var carrier in enemyDamage) carrier.Damage = damage;
    }
}

/// <summary>How hard the tables' shots hit in the mode that is played.</summary>
public static class EnemyDamageRule
{
    public static float Factor => GameContext.modeGamePlay switch
    {
        Mode.Campaign => GameContext.CoeffByDifficult(),
        Mode.Events => GameContext.CoeffEventByDifficult(GameContext.difficultModeEnum),
        Mode.ClanWarBoss => ClanWarFactor(),
        Mode.TryPlane or Mode.None => 1,
        _ => WaveCacheManager.coeff != 0 ? WaveCacheManager.coeff : 1,
    };

    /// <summary>-1 kills outright, whatever the factor.</summary>
    public static long Scale(long damage, float factor) => damage == -1 ? -1 : (long)(damage * factor);

    /// <summary>None when the tables have no such row or entry.</summary>
    public static long? Hit(string row, int index, float factor) => HitsOf(row) is var hits && index >= 0 && index < hits.Length ? Scale(hits[index], factor) : null;

    public static long[] HitsOf(string row) =>
        BattleState.IsClimbTower && DataEnemyNewEventHalloweenSheetSource.GetDictionary().TryGetValue(row, out var own) ? own.damageHit
        : BattleContext.EnemyRow(row)?.damageHit ?? [];

    private static float ClanWarFactor()
    {
        var (power, tier) = CacheGame.GetPowerOfSquad();
        var row = BattleContext.PowerRow(power, tier);
        return tier == 2 ? row.clanwar_boss_tier2 : row.clanwar_boss_tier1;
    }
}
