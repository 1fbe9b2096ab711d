namespace Quorvel.Game.Combat;

/// <summary>What a touch of this thing costs the player's ship.</summary>
public sealed class EnemyDamage : Behaviour
{
    /// <summary>-1 kills outright.</summary>
    [Setting]
    public long Damage
    {
        get;
        set
        {
            field = value;
            if (isShotGun)
                foreach (var shot in brxSetData) shot.SetDamage(value);
            if (isSetDamageForChild)
                foreach (var part in enemyDamageChild) part.SetAlone(value);
        }
    } = 250;

    public bool isPlayerDieImmediate;

    /// <summary>Keeps its template's damage instead of its enemy's: that of the first world, which grows with the world.</summary>
    public bool IsFixed;

    /// <summary>The shots of this part deal the same.</summary>
    public bool isShotGun;
    public List<BrxEnemySetData> brxSetData = [];

    /// <summary>The parts below deal the same; they don't pass it on.</summary>
    public bool isSetDamageForChild;
    public List<EnemyDamage> enemyDamageChild = [];

    private long _firstWorld;

    protected override void OnWake() => _firstWorld = Damage;

    protected override void OnEnable()
    {
        if (IsFixed) Damage = OfThisWorld(_firstWorld);
    }

    /// <summary>What a damage of the first world comes to in the fight that runs.</summary>
    public static long OfThisWorld(long damage) => EnemyDamageRule.OfMode.Scale(damage);

    private void SetAlone(long damage)
    {
        var (gun, parts) = (isShotGun, isSetDamageForChild);
        (isShotGun, isSetDamageForChild) = (false, false);
        Damage = damage;
        (isShotGun, isSetDamageForChild) = (gun, parts);
    }
}
