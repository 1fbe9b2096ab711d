namespace Quorvel.Game.Combat;

/// <summary>A shooting part that hits harder or softer than its enemy's others, or by a row of its own.</summary>
public sealed partial class EnemyDamageData : Behaviour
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
        if (ID_Enemy.Length > 0) Take(EnemyDamageRule.OfMode);
        else if (damage != 0 && Object.GetInParent<EnemyDamageController>() == null) Push();
    }

    internal void Take(EnemyDamageRule rule)
    {
        if (rule.Hit(ID_Enemy, indexGetDamage) is not { } hit) return;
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

/// <summary>How hard the tables' shots hit: by which factor, and whether the events' own rows come first.</summary>
public readonly record struct EnemyDamageRule(float Factor, bool ReadsEventRows)
{
    /// <summary>What the mode that is played asks for.</summary>
    public static EnemyDamageRule OfMode => ModeRules.Now.Hits;

    /// <summary>A level has set a factor of its own.</summary>
    public static EnemyDamageRule OfLevel(float coeff) => new(coeff, ModeRules.Now.HasEventRows);

    /// <summary>-1 kills outright, whatever the factor.</summary>
    public long Scale(long damage) => damage == -1 ? -1 : (long)(damage * Factor);

    /// <summary>None when the tables have no such row or entry.</summary>
    public long? Hit(string row, int index) => HitsOf(row) is var hits && index >= 0 && index < hits.Length
        ? (this with { Factor = Factor * FistOf(row) }).Scale(hits[index]) : null;

    public long[] HitsOf(string row) =>
        ReadsEventRows && DataEnemyNewEventHalloweenSheetSource.GetDictionary().TryGetValue(row, out var own) ? own.damageHit
        : BattleContext.EnemyRow(row)?.damageHit ?? [];

    /// <summary>In the campaign a ruler hits as hard as its world says, elsewhere all hit as hard as the mode does.</summary>
    private static float FistOf(string row) =>
        !BattleContext.IsCampaign ? ModeRules.Now.Fist
        : BattleContext.EnemyRow(row) is { rules: > 0 and var world } ? DataCoefficientEnemySheetSource.Get(world).fist : 1;
}
