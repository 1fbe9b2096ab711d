/*
 * Runs a set piece in which small bosses on a turning ring fight in their parent's place. The
 * controller wakes them with SetData and passes orders to those in play; a child plays its
 * animation, then fires the gun that suits the parent's phase. Its collision takes hits off the
 * child's own health and, at the fatal one, asks the controller whether all have fallen, which
 * ends the set piece. The parent has to be set on the controller first, since both the guns and
 * the ending use it.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The three small copies on their turning ring: it hands on Krampus's orders, and calls him back when all have fallen.</summary>
public sealed partial class BossChristmasKrampusMiniController : Behaviour
{
    public BossChristmasKrampusMiniChild[] bossChristmasKrampusMiniChild = [];
    public TweenRotation tweenRotation = null!;

    /// <summary>
    /// Only the first three children decide when the set piece ends, though orders go to the whole
    /// list.
    /// </summary>
    private const int ChildrenThatCount = 3;

    public BossChristmasKrampusAction bossChristmasKrampusAction { get; set; } = null!;

    private float SecondsToGrow => bossChristmasKrampusMiniChild[0].tweenScale.Duration;

    /// <summary>
    /// Waits for the length of one growth, read from the first child, so the list must not be
    /// empty. Each child then gets the same full health, not a share of it.
    /// </summary>
    public void SetData(long maxHpMiniboss) => _ = DelayWith(SecondsToGrow, maxHpMiniboss, health =>
    {
        foreach (var child in bossChristmasKrampusMiniChild)
        {
            child.Object.Active = true;
            child.SetData(health);
        }
    });

    public void ShootLightningChain() => TellLiving(child => child.ShootGunLightningChain_Step1());

    public void ShootLightningBall() => TellLiving(child => child.ShootLightningBall_Step1());

    public void ShootFallingLightningBall() => TellLiving(child => child.FallingLightningBall_Step1());

    public void ShootLaser(int phase)
    {
        if (InPlay) _ = Run(StartShootLaser());
    }

    public void CheckEndOverride()
    {
        // Asks isDie and not InPlay, because the child that has just fallen is still active when
        // it calls this.
        foreach (var child in bossChristmasKrampusMiniChild.UpTo(ChildrenThatCount))
            if (!child.isDie) return;
        _ = Delay(0.5f, () => bossChristmasKrampusAction.EndOverride());
    }

    private void TellLiving(Action<BossChristmasKrampusMiniChild> order)
    {
        foreach (var child in bossChristmasKrampusMiniChild)
            if (child.InPlay) order(child);
    }

    /// <summary>
    /// Three living children fire at 0, 0.3 and 0.6 seconds. Each is checked when its turn comes,
    /// and a fallen one costs no wait: without the second, the third fires at 0.3.
    /// </summary>
    private IEnumerator StartShootLaser()
    {
        foreach (var child in bossChristmasKrampusMiniChild)
        {
            if (!child.InPlay) continue;
            child.ShootLaser();
            yield return Wait.Seconds(0.3f);
        }
    }
}

/// <summary>One small Krampus, with a health of its own, three kinds of lightning and an aimed laser.</summary>
public sealed partial class BossChristmasKrampusMiniChild : Behaviour
{
    public EnemyHPbar enemyHpBarIns = null!;

    /// <summary>A gun for each phase that has a set piece.</summary>
    public BrxShotCtrl[] gunLightningChain = [], gunLightningBall = [], gunFallingLightningBall = [];

    public Beam lineBasedLaser = null!;
    public float timeActiveLaser = 1;
    public Poses animAvatar = null!, animAoChoang = null!;
    public SceneObject pointLaserGun = null!, sign = null!;
    public TweenScale tweenScale = null!;

    private const float SecondsToFire = 0.25f;
    private const long LaserDamage = 1000;

    /// <summary>
    /// True while this child's laser has stopped the ring. Die ends the laser whether or not one is
    /// burning, and without this it would restart a ring that another child has stopped.
    /// </summary>
    private bool _holdsRing;

    public long maxHP { get; private set; }

    public long currentHP { get; set; }

    public bool isDie { get; set; }

    /// <summary>
    /// Looked up among the parents at first use and then kept.
    /// </summary>
    public BossChristmasKrampusMiniController bossChristmasKrampusMiniController => field ??= Object.GetInParent<BossChristmasKrampusMiniController>()!;

    protected override void OnWake() => lineBasedLaser.Arm(null, LaserDamage);

    /// <summary>
    /// Undone after the frame's updates, so the ring carries the child round without tilting it.
    /// </summary>
    protected override void OnLateUpdate() => Object.Rotation = 0;

    /// <summary>
    /// Also brings a fallen child back: it clears isDie, makes it solid again and lets it grow from
    /// nothing.
    /// </summary>
    public void SetData(long maxHP)
    {
        this.maxHP = maxHP;
        currentHP = maxHP;
        isDie = false;
        Object.Need<Shape>().Enabled = true;
        tweenScale.Play(Vector2.Zero, Vector2.One);
    }

    public void ShootGunLightningChain_Step1()
    {
        animAvatar.Trigger("isAttack1_up");
        // Gives the arm a quarter second to rise before the gun fires. Lowering it is left to
        // Step3, which has to be called separately.
        this.After(SecondsToFire, child => child.Fire(child.gunLightningChain));
    }

    public void ShootGunLightningChain_Step3() => animAvatar.Trigger("isAttack1_down");

    public void ShootLightningBall_Step1()
    {
        animAvatar.Trigger("isAttack1_up");
        this.After(SecondsToFire, child => child.Fire(child.gunLightningBall));
    }

    public void ShootLightningBall_Step3()
    {
        animAvatar.Trigger("isAttack1_down");
        gunLightningBall.StopAll();
    }

    public void FallingLightningBall_Step1()
    {
        animAoChoang.Trigger("isAttack1");
        this.After(SecondsToFire, child => child.Fire(child.gunFallingLightningBall));
    }

    public void FallingLightningBall_Step3()
    {
        gunFallingLightningBall.StopAll();
        animAoChoang.Trigger("isAttack3");
    }

    public void ShootLaser() => _ = Run(Burn());

    public void Die()
    {
        // Comes first, so that a child falling in the middle of its laser turns the beam off and
        // lets the ring go.
        EndLaser();
        animAvatar.Play("BossKrampusMini_Idle");
        Object.Active = false;
    }

    /// <summary>
    /// Phases 0 and 1 both take the first gun, phase 2 the second. Each array needs a gun for the
    /// highest phase reached.
    /// </summary>
    private void Fire(BrxShotCtrl[] guns) => guns[Math.Max(0, bossChristmasKrampusMiniController.bossChristmasKrampusAction.phase - 1)].StartIfIdle();

    /// <summary>
    /// The ring stops and the aim is taken once, then the sign warns for half a second before the
    /// beam. With the default burn of 1 second, the child holds the ring for 1.5 seconds.
    /// </summary>
    private IEnumerator Burn()
    {
        animAvatar.Trigger("isAttack2_up");
        bossChristmasKrampusMiniController.tweenRotation.Pause();
        (_holdsRing, sign.Active, pointLaserGun.Rotation) = (true, true, HelperWexopp.RotateLookAt(pointLaserGun.WayToShip()));
        yield return Wait.Seconds(0.5f);
        lineBasedLaser.TurnOn();
        SoundManager.SoundLaser();
        sign.Active = false;
        yield return Wait.Seconds(timeActiveLaser);
        EndLaser();
        animAvatar.Trigger("isAttack2_down");
    }

    /// <summary>
    /// Can be called with no laser burning; the ring is then left as it is.
    /// </summary>
    private void EndLaser()
    {
        lineBasedLaser.TurnOff();
        if (_holdsRing) bossChristmasKrampusMiniController.tweenRotation.PlayForward();
        (_holdsRing, sign.Active, pointLaserGun.LocalRotation) = (false, false, 0);
    }
}

/// <summary>Takes the hits on a small Krampus.</summary>
public sealed class BossChristmasKrampusMiniChildCollision : EnemyCollisionBase
{
    private BossChristmasKrampusMiniChild enemyobj = null!;

    public override bool IsPart => true;

    protected override void OnWake()
    {
        base.OnWake();
        (enemyobj, baseEnemy) = (Object.Need<BossChristmasKrampusMiniChild>(), BossField.OwnerOf(Object)!);
    }

    public override void TakeDamage(BulletDataBase damage, bool fromServer = false)
    {
        // Further hits on a fallen child are ignored, so its death, and the end of the set piece,
        // are not set off twice.
        if (enemyobj.isDie) return;
        enemyobj.currentHP -= BeforeTakeDamage(damage);
        enemyobj.enemyHpBarIns.ChangeHPBar(enemyobj.currentHP, enemyobj.maxHP);
        if (enemyobj.currentHP < 1)
        {
            // Must be set before CheckEndOverride, or the last child would count itself as living
            // and the set piece would not end.
            enemyobj.isDie = true;
            Pool_EffectDie();
            enemyobj.bossChristmasKrampusMiniController.CheckEndOverride();
            enemyobj.Die();
        }
        else
        {
            SoundManager.SoundBullet_Enemy();
        }

        // Runs for the fatal hit as well, after the child has been switched off.
        AfterTakeDamage(damage, fromServer);
    }

    public override void Pool_EffectDie() => _ = Fu.SpawnExplosion(EffectList.Instance?.EnemyDie, Object.Position);
}
