/*
 * Turns a hit into lost health on the enemy found among its parents at waking. TakeDamage scales
 * the hit, applies slow, burn and critical effects, lowers the health and passes shares to a
 * connector, then goes to Kill or ShowHit; AfterTakeDamage closes both ways. Subclasses can
 * override IsSpared, ShowHit or Kill to change the outcome.
 */
namespace Quorvel.Game.Combat;

/// <summary>The hit side of an ordinary enemy.</summary>
public class EnemyCollision : EnemyCollisionBase
{
    /// <summary>Tied to a connector it keeps one part in so many of a hit, and the connector takes so many parts.</summary>
    public int ConnectedDivisor = 3;
    /// <summary>
    /// At zero the connector takes nothing, yet the enemy's own part is still divided.
    /// </summary>
    public int ConnectorShares = 2;

    private const float Push = 0.05f;

    /// <summary>Called once when damage kills it, before its explosion.</summary>
    public Action? actionWhenDie { get; set; }

    protected EnemyAction2017 enemyObj { get; private set; } = null!;

    protected virtual bool IsSpared => !enemyObj.isTakeDamage || Object.Tag == BattleTags.Hazard;

    protected override void OnWake()
    {
        base.OnWake();
        enemyObj = Object.GetInParent<EnemyAction2017>()!;
    }

    protected override void OnTriggerEnter(Contact contact)
    {
        base.OnTriggerEnter(contact);
        // Leaving the field goes straight to Die, so neither actionWhenDie nor the explosion in
        // Kill runs.
        if (contact.Tag == BattleTags.DeadZone) enemyObj?.Die(LostAs);
    }

    public override void TakeDamage(BulletDataBase damage, bool fromServer = false)
    {
        if (IsSpared || enemyObj.State == EnemyState.InPool) return;
        var total = BeforeTakeDamage(damage);
        if (!LevelIsOver)
        {
            TakeSpecialDamage(damage);
            enemyObj.currentHP -= total;
            if (ConnectorShares > 0 && enemyObj is { isConnect: true, enemyConnector: { } connector })
            {
                Pool_EffectTriggerBullet(connector.Object.Position);
                connector.TakeShareDamage(total * ConnectorShares);
            }
            enemyObj.enemyHpBarIns?.ChangeHPBar(enemyObj.currentHP, enemyObj.maxHP);
        }
        // Checked even when the level is over and no health was taken, so an enemy already below 1
        // still dies.
        if (enemyObj.currentHP < 1) Kill(fromServer);
        else ShowHit();
        AfterTakeDamage(damage, fromServer);
    }

    public override void Pool_EffectDie() => enemyObj.Pool_EffectDie();

    /// <summary>
    /// Whole-number division: with the defaults a hit of 100 costs a connected enemy 33, and its
    /// connector is handed 66.
    /// </summary>
    protected override long BeforeTakeDamage(BulletDataBase damage) => base.BeforeTakeDamage(damage) / (enemyObj.isConnect ? ConnectedDivisor : 1);

    protected override void TakeSpecialDamage(BulletDataBase damage)
    {
        ref readonly var special = ref damage.Special;
        if (damage.isFreezeAmmo) enemyObj.SlowDown(special.percentValueSlowEnemy / 100f, special.timeSlowEnemy);
        // The percentage is spread over the burning time, 20 over 4 giving 5; times under 1 divide
        // by 1, which also covers zero.
        if (damage.isFlameAmmo) enemyObj.BurnEnemy(special.timeBurnEnemy, special.percentBurnByHP / MathF.Max(1, special.timeBurnEnemy));
        if (damage.isCriticalAmmo) Fu.SpawnExplosion(EffectList.Instance?.FXCristicalEnemy, Object.Position);
    }

    /// <summary>A hit that it has survived.</summary>
    protected virtual void ShowHit()
    {
        SoundManager.SoundBullet_Enemy();
        enemyObj.Body?.Flinch(Angles.Direction(Rng.Looks.Range(50f, 130f)) * Push);
    }

    /// <summary>How it ends when its health is gone; some have a last trick.</summary>
    protected virtual void Kill(bool fromServer)
    {
        // Further killing hits find fxDie set, so callback and explosion are not repeated, though
        // Die is called again.
        if (!enemyObj.fxDie)
        {
            enemyObj.fxDie = true;
            actionWhenDie?.Invoke();
            Pool_EffectDie();
        }
        enemyObj.Die(fromServer ? EnemyKilledBy.Server : EnemyKilledBy.Player);
    }
}
