namespace Quorvel.Game.Combat;

/// <summary>Gives an enemy's shots and parts the damage that its row in the tables says.</summary>
public sealed class EnemyDamageController : Behaviour, IHoldsShotDamage
{
    /// <summary>The row when no enemy is on the same object.</summary>
    public string ID = "";

    /// <summary>Which of the row's damages all parts have that name none of their own.</summary>
    public int indexDamageHit;

    private readonly List<(BrxEnemySetData Shot, int Index)> _shots = [];
    private readonly List<(EnemyDamage Part, int Index)> _parts = [];

    protected override void OnWake()
    {
        foreach (var shot in Object.GetAll<BrxEnemySetData>(alsoInactive: true)) _shots.Add((shot, IndexOf(shot.Object)));
        foreach (var part in Object.GetAll<EnemyDamage>(alsoInactive: true)) _parts.Add((part, IndexOf(part.Object)));
    }

    protected override void OnEnable() => ResetDamage(GameContext.CoeffByDifficult());

    public void ResetDamage(float coeff)
    {
        var row = Get<BaseEnemy>() is { } enemy ? enemy.iDGetData : ID;
        if (row.Length == 0 || BattleContext.EnemyRow(row) is not { } data) return;
        foreach (var (shot, index) in _shots)
            if (Hit(data, index, coeff) is { } damage) shot.SetDamage(damage);
        foreach (var (part, index) in _parts)
            if (Hit(data, index, coeff) is { } damage) part.Damage = damage;
    }

    private int IndexOf(SceneObject part) => part.GetInParent<EnemyDamageData>()?.indexGetDamage ?? indexDamageHit;

    // -1 kills outright, whatever the difficulty.
    private static long? Hit(DataEnemyNewSheetSource row, int index, float factor) =>
        index < 0 || index >= row.damageHit.Length ? null : row.damageHit[index] == -1 ? -1 : (long)(row.damageHit[index] * factor);
}

/// <summary>A part whose shots hit harder or softer than the enemy's others.</summary>
public sealed class EnemyDamageData : Behaviour
{
    public int indexGetDamage;
}
