namespace Quorvel.Game.Bosses;

/// <summary>The hit side of either kind of drone. Its health is a share of its boss's, and it counts for the set piece once.</summary>
public class BossCyberpunkGorillaDroneCollision : EnemyCollisionBase
{
    public float percentHP = 0.5f;

    /// <summary>Its health when the share comes to nothing.</summary>
    public int hpBackup = 1000;
    public EnemyHPbar? enemyHpBarIns;

    /// <summary>What flashes at a hit: a picture, or a figure.</summary>
    public Sprite? spr;
    public Rig? Figure;

    /// <summary>A flying fist destroys it.</summary>
    public bool isDieByBoss;

    private long maxHp;

    public static List<BossCyberpunkGorillaDroneCollision> listBossCyberpunkGorillaDroneCollision { get; } = [];

    public long currentHp { get; private set; }

    public bool fxDie { get; private set; }

    public Action? actionDie { get; set; }

    public BossCyberpunkGorillaAction? bossCyberpunkGorillaAction { get; private set; }

    public override bool IsPart => true;

    protected override void OnWake()
    {
        base.OnWake();
        baseEnemy = BossField.OwnerOf(Object)!;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        listBossCyberpunkGorillaDroneCollision.Add(this);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        listBossCyberpunkGorillaDroneCollision.Remove(this);
        // It falls with its boss.
        if (baseEnemy is BossAction { bossFx: true } && !fxDie) Pool_EffectDie();
    }

    protected virtual long FullHealth => (long)(percentHP * (double)(bossCyberpunkGorillaAction?.maxHP ?? 0) / 100);

    /// <summary>Only that of a boss with a set piece counts the drones that fall.</summary>
    public void SetData(BossCyberpunkGorillaAction? boss)
    {
        bossCyberpunkGorillaAction = boss;
        maxHp = FullHealth;
    }

    /// <summary>Whole again; in play it shows so for a moment.</summary>
    public void ResetData()
    {
        (currentHp, actionDie, fxDie) = (maxHp < 1 ? maxHp = hpBackup : maxHp, null, false);
        enemyHpBarIns?.ChangeHPBar(currentHp, maxHp);
    }

    public override void TakeDamage(BulletDataBase damage, bool fromServer = false)
    {
        if (fxDie) return;
        if (!LevelIsOver) currentHp -= BeforeTakeDamage(damage);
        enemyHpBarIns?.ChangeHPBar(currentHp, maxHp);
        if (currentHp > 0)
        {
            PoolExplosiveSmall(spr);
            Figure?.Flash();
            SoundManager.SoundBullet_Enemy();
        }
        else
        {
            Pool_EffectDie();
            DieCounted();
        }
        AfterTakeDamage(damage, fromServer);
    }

    public void MeetFist(BossCyberpunkGorillaHeavyPunchController fist)
    {
        if (isDieByBoss && fist.isMovetarget && !fxDie) DieCounted();
    }

    /// <summary>It bursts without being counted. Only one that is shot down also goes up in an explosion.</summary>
    public void Die()
    {
        if (fxDie) return;
        (fxDie, Object.Need<Shape>().Enabled) = (true, false);
        actionDie?.Invoke();
    }

    public override void Pool_EffectDie()
    {
        Fu.SpawnExplosion(EffectList.Instance?.EnemyDie, Object.Position);
        SoundManager.Play("EnemyDie");
    }

    private void DieCounted()
    {
        Die();
        bossCyberpunkGorillaAction?.CountDroneDestroy += 1;
    }
}

/// <summary>A drone that appears near the ship, turns to it and fires; it bursts into shots when it dies.</summary>
public partial class BossCyberpunkGorillaDroneMachine : Behaviour
{
    public Particles? fx_Spawn;
    public BrxShotCtrl[] brxShotCtrl = [], brxShotCtrlWhenDie = [];
    public float speedAttackPlayer = 5, timeDelayShoot = 1;
    public Poses anim = null!;

    private const float SecondsToArm = 1.2f;

    public BossCyberpunkGorillaDroneCollision bossCyberpunkGorillaDroneCollision => field ??= Object.Need<BossCyberpunkGorillaDroneCollision>();

    private Shape circleCollider2D => field ??= Object.Need<Shape>();

    protected override void OnEnable()
    {
        circleCollider2D.Enabled = false;
        fx_Spawn?.Play();
        anim.Play("BossCyberpunkGorillaMachineDrone_Idle");
        this.After(SecondsToArm, drone => drone.circleCollider2D.Enabled = true);
        this.After(SecondsToArm + timeDelayShoot, drone => drone.ShootGun());
    }

    protected override void OnDisable()
    {
        StopShootGun();
        Tweens.KillAll(Object);
    }

    protected override void OnUpdate() => HelperWexo.LookAtToDirection(Object.WayToShip(), anim.Object, 1000);

    public void SetData(BossCyberpunkGorillaAction? boss)
    {
        bossCyberpunkGorillaDroneCollision.SetData(boss);
        bossCyberpunkGorillaDroneCollision.ResetData();
        bossCyberpunkGorillaDroneCollision.actionDie = ExploreAndShot;
    }

    public void ShootGun()
    {
        ChangeAnimToAttack1();
        this.After(0.4f, drone => drone.brxShotCtrl.StartAll());
    }

    public void StopShootGun() => brxShotCtrl.StopAll();

    public void ExploreAndShot()
    {
        StopAll();
        StopShootGun();
        foreach (var gun in brxShotCtrlWhenDie) (gun.m_shotList[0].m_shotObj as BrxNwayShot)?.m_centerAngle = Rng.Play.Range(0, 360);
        brxShotCtrlWhenDie.StartAll();
    }

    /// <summary>Dives to where the ship is now, and bursts there.</summary>
    public void AttackPlayer()
    {
        if (BattleTargets.Player is { } player)
            _ = Object.MoveTo(player.Position, 1).BySpeed(speedAttackPlayer).WhenDone(bossCyberpunkGorillaDroneCollision.Die);
        else bossCyberpunkGorillaDroneCollision.Die();
    }

    public void Despawn() => Object.Active = false;

    public void ChangeAnimToAttack1() => anim.Trigger("isAttack1");
}

public sealed class BossW20DroneMachine : BossCyberpunkGorillaDroneMachine;

public sealed class BossW20DroneMachineCollision : BossCyberpunkGorillaDroneCollision;
