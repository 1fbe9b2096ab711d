namespace Quorvel.Game.Combat;

/// <summary>Gives an enemy's shots and parts the damage that its row in the tables says.</summary>
public sealed partial class EnemyDamageController : Behaviour, IHoldsShotDamage, IChecksSettings
{
    /// <summary>The row when no enemy is on the same object.</summary>
    public string ID = "";

    /// <summary>Which of the row's damages all parts have that name none of their own.</summary>
    public int indexDamageHit;

    private readonly List<BrxEnemySetData> _shots = [];
    private readonly List<EnemyDamage> _carriers = [];
    private readonly List<EnemyDamageData> listEnemyData = [];
    private EnemyDamageRule _rule = new(1, ReadsEventRows: false);

    /// <summary>A designer's choice among the row's values, see <see cref="GetData"/>.</summary>
    public long hpSelect { get; set; }

    public long damageCrashSelect { get; set; }

    public List<EnemyDamageSetData> enemySetDamages { get; } = [];

    private BaseEnemy? baseEnemy => Get<BaseEnemy>();

    private string Row => baseEnemy?.iDGetData ?? ID;

    protected override void OnWake()
    {
        Object.GetAll(_shots, alsoInactive: true);
        Object.GetAll(_carriers, alsoInactive: true);
        Object.GetAll(listEnemyData, alsoInactive: true);
    }

    protected override void OnEnable() => Follow(EnemyDamageRule.OfMode);

    public void ResetDamage(float coeff) => Follow(EnemyDamageRule.OfLevel(coeff));

    /// <summary>The same for a part that was made later, wherever it hangs.</summary>
    public void Adopt(SceneObject part)
    {
        foreach (var shot in part.Each<BrxEnemySetData>(alsoInactive: true)) Give(shot);
        foreach (var carrier in part.Each<EnemyDamage>(alsoInactive: true)) Give(carrier);
        foreach (var data in part.Each<EnemyDamageData>(alsoInactive: true)) data.Take(_rule);
    }

    /// <summary>For a weapon without a carrier: what its enemy deals, or under none that of the first world, grown.</summary>
    public static long HitOf(Behaviour weapon, long damageInFirstWorld) =>
        weapon.Object.GetInParent<EnemyDamageController>()?.HitFor(weapon) ?? EnemyDamage.OfThisWorld(damageInFirstWorld);

    private void Follow(EnemyDamageRule rule)
    {
        _rule = rule;
        foreach (var shot in _shots) Give(shot);
        foreach (var carrier in _carriers) Give(carrier);
        foreach (var data in listEnemyData) data.Take(_rule);
    }

    private void Give(BrxEnemySetData shot)
    {
        if (HitFor(shot) is { } damage) shot.SetDamage(damage);
    }

    private void Give(EnemyDamage carrier)
    {
        if (!carrier.IsFixed && HitFor(carrier) is { } damage) carrier.Damage = damage;
    }

    private long? HitFor(Behaviour part) => _rule.Hit(Row, part.Object.GetInParent<EnemyDamageData>()?.indexGetDamage ?? indexDamageHit);
}
