using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>Marks the ring of crystal shields.</summary>
public sealed class BossDeathCrystalShieldController : Behaviour;

/// <summary>A crystal that guards its boss. Broken, it lays the boss open and grows back after a while; whole, it can charge a burst and a beam.</summary>
public class BossDeathCrystalShieldCollision : BossCollision, IBossPart, IWeapon
{
    public Sprite? spr;
    public Poses anim = null!;

    /// <summary>As in the first world; 0 stands for 1000.</summary>
    public int maxHP;
    public Beam spriteBasedLaser = null!;

    /// <summary>Shows where the beam will be while it charges.</summary>
    public SceneObject Sign = null!;
    public float timeShootLaser = 3, timeReduce = 30;
    public BrxShotCtrl? gun_Step2;
    public Particles? fx_Tu;

    private BossAction bossDeathAction = null!;
    private Shape circleCollider2D = null!;
    private bool isReduce;
    private float time;
    private long _lost;

    public long curHpShieldCore => (long)((maxHP == 0 ? 1000 : maxHP) * bossDeathAction.Growth) - _lost;

    public bool isDie { get; private set; }

    protected override void OnWake()
    {
        base.OnWake();
        (bossDeathAction, circleCollider2D) = (Object.GetInParent<BossAction>()!, Object.Need<Shape>());
        spriteBasedLaser.Arm(Get<EnemyDamage>(), otherwise: 1500);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!isReduce || (time += Time.Delta) <= timeReduce) return;
        (isReduce, time) = (false, 0);
        // One that is whole again by now may be firing.
        if (isDie) ResetData();
    }

    public void OnBossRestart()
    {
        (isReduce, time) = (false, 0);
        ResetData();
    }

    /// <summary>Whole again. The clock that a break has started runs on, and so does a charge.</summary>
    public void ResetData()
    {
        if (bossDeathAction.bossFx) return;
        _lost = 0;
        if (isDie) anim.Trigger("isDeadToIdle");
        (isDie, circleCollider2D.Enabled) = (false, true);
        spriteBasedLaser.TurnOff();
    }

    public void Reduce() => isReduce = true;

    /// <summary>After its turn it is whole again, also if it was broken.</summary>
    public void ShootLaser()
    {
        _ = Delay(timeShootLaser + 2.5f, ResetData);
        if (isDie) return;
        fx_Tu.ShowAndPlay();
        Sign.Active = true;
        _ = Delay(3, () =>
        {
            if (!Sign.Active) return;
            GoDark();
            SoundManager.SoundLaser();
            spriteBasedLaser.TurnOn();
            ShootGun();
        });
    }

    public void ShootGun() => gun_Step2?.StartIfIdle();

    public void CeaseFire()
    {
        StopAll();
        GoDark();
    }

    public override void TakeDamage(BulletDataBase damage, bool fromServer = false)
    {
        if (!IsOpen || !bossDeathAction.isTakeDamage || !View.Holds(Object.Position)) return;
        _lost += BeforeTakeDamage(damage);
        if (curHpShieldCore < 1) Break();
        else
        {
            Pool_EffectTriggerBullet(Object.Position);
            PoolExplosiveSmall(spr);
        }
        AfterTakeDamage(damage, fromServer);
    }

    private void Break()
    {
        (isDie, circleCollider2D.Enabled) = (true, false);
        anim.Trigger("isDead");
        SoundManager.SoundBreakShield();
        GoDark();
        Reduce();
        bossDeathAction.circleCollider?.Enabled = true;
    }

    private void GoDark()
    {
        Sign.Active = false;
        fx_Tu.StopAndHide();
        spriteBasedLaser.TurnOff();
    }
}

/// <summary>A cannon that turns to the ship, sweeps its two warning lines together, recoils and fires.</summary>
public sealed class BossDeathGunLaser : Behaviour, IWeapon
{
    public BrxShotCtrl? gun;
    public float speedLookAt = 50;
    public TweenRotation tweenRotationLeft = null!, tweenRotationRight = null!;
    public LineDrawer lineSignLeft = null!, lineSignRight = null!;

    /// <summary>The barrel.</summary>
    public SceneObject child = null!;

    private int _aims;

    protected override void OnEnable() => CeaseFire();

    /// <summary>It may aim again before it has fired: both shots come.</summary>
    public void StartLaser() => _ = Run(Fire(++_aims));

    public void CeaseFire()
    {
        StopAll();
        HideSigns();
        Object.LocalRotation = 0;
    }

    private void HideSigns()
    {
        tweenRotationLeft.Pause();
        tweenRotationRight.Pause();
        lineSignLeft.Enabled = lineSignRight.Enabled = false;
    }

    private IEnumerator Fire(int aim)
    {
        lineSignLeft.Enabled = lineSignRight.Enabled = true;
        tweenRotationLeft.Restart();
        tweenRotationRight.Restart();
        if (BossAim.Ship is { } ship) HelperWexo.LookAtToPosition(ship, Object, speedLookAt);
        yield return Wait.Seconds(1);
        child.MoveLocalTo(new Vector2(0, 0.12f), 0.04f).From(Vector2.Zero).Loop(2, LoopKind.Yoyo);
        yield return Wait.Seconds(0.1f);
        SoundManager.Play("EnemyShotBig");
        gun?.StartIfIdle();
        // The lines and the turn of a newer aim stay.
        if (aim == _aims) HideSigns();
        yield return Wait.Seconds(0.5f);
        if (aim == _aims) Object.LocalRotation = 0;
    }
}
