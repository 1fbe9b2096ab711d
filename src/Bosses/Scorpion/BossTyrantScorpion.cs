/*
 * Runs the scorpion's fight: its entrance, five attacks, the rise in tier as health falls, and the
 * tail that aims and burns. StartBossAction clears what was running, then starts the repeating
 * tail laser and, three seconds later, the normal actions. The attacks are coroutines that take
 * counts and times from BossScorpionStats; FollowHealth raises the tier there, which sends new
 * values back to the tail, the guns and the ball. BreakOff returns nipper, rope, effects and
 * animation to rest.
 */
using System.Collections;
using BossScorpion;
using GAME_ZIZUR._5Pello.Scripts;

namespace Quorvel.Game.Bosses;

/// <summary>A machine scorpion with a claw on a rope. It has no phases: its tail never rests, and each tier of lost health thickens every gun.</summary>
public sealed class BossTyrantScorpion : BossBaseNew
{
    public SceneObject nipper = null!, startPointNipple = null!, endPointNipple = null!;
    public BoxShape colliderMain = null!;
    public Particles fx_power = null!, fx_charge = null!, fx_fire = null!, fx_rage = null!, fx_crackGr = null!;
    public Particles[] fx_fire_missile = [];
    public BossScorpionBallAccel nipperExpPrefab = null!;

    [SoundName]
    public string soundAppear = "", soundRoar = "", soundNipper = "", soundCharge = "";

    public int numberUpgradePower = 4;
    public BossScorpionChangeAnim bossScorpionChangeAnim = null!;
    public BossScorpionTailController TailController = null!;

    private BossScorpionBallAccel? _ball;
    private Vector2 _nipperHome;
    private Routine? _skill1, _skill2, _skill3, _skill4, _skill5;

    /// <summary>Tiers left, this one included.</summary>
    public int cntUpgradePower => numberUpgradePower - stats.IndexPower;

    public BossScorpionStats stats => field ??= Object.Need<BossScorpionStats>();

    public new bool SetCollider
    {
        set => circleCollider!.Enabled = colliderMain.Enabled = value;
    }

    private BossScorpionChangeAnim Anim => bossScorpionChangeAnim;

    private LineDrawer lineSkillCrab => field ??= nipper.Need<LineDrawer>();

    protected override void OnWake()
    {
        base.OnWake();
        _nipperHome = nipper.LocalPosition;
    }

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        // The ball must exist before the tier is set, since UpdateNipperExp skips a missing one
        // and the bullet count would not reach it.
        _ball = Make(nipperExpPrefab);
        stats.IndexPower = 0;
        BreakOff();
    }

    [EnemyAction]
    public void ActionAppear() => _ = Run(StartAppear());

    public override void StartBossAction()
    {
        if (bossFx) return;

        // The old routines stop before new ones start, or a second laser loop would run beside the
        // first.
        StopAll();
        BreakOff();
        TakeNextPath();
        LoopSkillLaser();
        this.After(3, static boss => boss.Run(boss.StartNormalAction()));
    }

    public override bool FollowHealth()
    {
        CheckUpgradePower();
        return false;
    }

    /// <summary>One tier at most, however far its health has fallen.</summary>
    public void CheckUpgradePower()
    {
        // The next tier begins when health is at or below the share that the later tiers cover:
        // with 1000 health, 4 tiers and tier 0, that is 3 * 1000 / 4 = 750. A hit from 1000 to 400
        // gives tier 1 now and tier 2, whose threshold is 500, at the next check. The last tier,
        // 3, leaves at once.
        if (cntUpgradePower <= 1 || (cntUpgradePower - 1) * (float)maxHP / numberUpgradePower < currentHP) return;

        stats.IndexPower++;
        fx_power.ShowAndPlay();
        SoundManager.SoundBossPowerUp();
    }

    public void Skill1_LaserTail() => RunAnew(ref _skill1, Skill1_StartLaserTail());

    public void Skill2_ShotGun(BrxShotCtrl bulletData) => RunAnew(ref _skill2, Skill2_StartShotGun(bulletData));

    /// <summary>
    /// PowerUpGun sets the ways on the gun in stats.skillSpreadGun, so their growth shows only if
    /// that gun is the one passed here.
    /// </summary>
    public void Skill3_GunSpread(BrxShotCtrl bulletData) => RunAnew(ref _skill3, Skill3_StartGunSpread(bulletData));

    public void Skill4_GunSpeed(BrxShotCtrl bulletData) => RunAnew(ref _skill4, Skill4_StartGunSpeed(bulletData));

    public void Skill5_Crab() => RunAnew(ref _skill5, Skill5_StartCrab());

    public void LoopSkillLaser() => _ = Run(StartLoopSkillLaser());

    public void UpdateNipperExp() => _ball?.UpdateBullet((int)stats.Calculation(stats.skillNipper.numberBullet));

    public void EffectFire() => fx_fire.ShowAndPlay();

    public void EffectFireMissile()
    {
        foreach (var effect in fx_fire_missile) effect.ShowAndPlay();
    }

    public void EmptyAnim()
    {
        StopAll();
        Anim.EmptyAnim(0);
    }

    protected override void BreakOff()
    {
        base.BreakOff();
        // Tweens end first, or one still running would carry the nipper away from home again. The
        // rope is hidden on the next line because a stopped MakeRope never reaches its own last
        // step.
        Tweens.KillAll(nipper);
        (nipper.LocalPosition, lineSkillCrab.Enabled) = (_nipperHome, false);
        fx_charge.StopAndHide();
        fx_rage.StopAndHide();
        Anim.SetTimeScale(1);
        Anim.Loop("idle");
    }

    protected override void OnDeathBegins()
    {
        BreakOff();
        SetCollider = false;
        // This comes last, because BreakOff has just started the idle loop and EmptyAnim empties
        // track 0.
        EmptyAnim();
    }

    /// <summary>
    /// Starts the animation at once and returns a wait that the caller must yield: a share of 0.5
    /// on a length of 1.2 seconds waits 0.6.
    /// </summary>
    private Wait Act(string animation, float timeScale, float share = 1)
    {
        Anim.Play(animation, timeScale);
        return Wait.Seconds(Anim.GetTimeDuration(animation) * share);
    }

    private IEnumerator StartAppear()
    {
        MoveToHeight(2, 0.2f);
        yield return Wait.Seconds(0.2f);
        Shake(0, -1, 0.1f);
        PlaySound(soundAppear);
        fx_crackGr.ShowAndPlay();
        yield return Wait.Seconds(0.8f);
        yield return Act("skill5_1", 0.7f);
        Anim.Loop("skill5_2");
        Shake(0, 1, 1);
        fx_rage.ShowAndPlay();
        PlaySound(soundRoar);
        yield return Wait.Seconds(1);
        fx_rage.StopAndHide();
        yield return Act("skill5_3", 0.7f);
        Anim.SetTimeScale(1);
        Anim.Loop("idle");
    }

    private IEnumerator StartLoopSkillLaser()
    {
        while (true)
        {
            Skill1_LaserTail();
            // Counted from the start of the shot, not from its end. The interval has to outlast
            // the shot, because ShotLaser stops one that is still running.
            yield return Wait.Seconds(stats.CalculationMinus(stats.skillLaser.timeToLoop));
        }
    }

    private IEnumerator Skill1_StartLaserTail()
    {
        TailController.ShotLaser();
        yield return Wait.Seconds(0.6f);
        while (!TailController.isDone) yield return null;
    }

    private IEnumerator Skill2_StartShotGun(BrxShotCtrl gun)
    {
        PausePath();
        Anim.SetTimeScale(1);
        Anim.Loop("skill2");
        UpdateRotationShotgun(gun);
        gun.StartIfIdle();
        // The end is fixed once, so a tier gained during the burst does not lengthen it.
        for (var until = Time.Now + stats.Calculation(stats.skillShotGun.timeDuration); Time.Now < until;)
        {
            UpdateRotationShotgun(gun);
            yield return null;
        }

        gun.StopShotRoutine();
        Anim.Loop("idle");
        yield return Wait.Seconds(0.2f);
        ResumePath();
    }

    /// <summary>Its pellets follow the turning gun.</summary>
    private static void UpdateRotationShotgun(BrxShotCtrl gun) => ((BrxLinearShot)gun.m_shotList[0].m_shotObj!).m_angle = gun.Object.Rotation;

    private IEnumerator Skill3_StartGunSpread(BrxShotCtrl gun)
    {
        PausePath();
        // The limit is worked out again before each volley, so a tier gained midway can add some.
        // A fraction counts as a whole volley: 2.5 gives volleys 0, 1 and 2.
        for (var volley = 0; volley < stats.Calculation(stats.skillSpreadGun.numberAction); volley++)
        {
            yield return Act("skill1", 1, 0.5f);
            gun.StartIfIdle();
            yield return Wait.Seconds(Anim.GetTimeDuration("skill1") / 2);
            Anim.Loop("idle");
            yield return Wait.Seconds(stats.CalculationMinus(stats.skillSpreadGun.timeDelay));
        }

        ResumePath();
    }

    private IEnumerator Skill4_StartGunSpeed(BrxShotCtrl gun)
    {
        PausePath();
        for (var volley = 0; volley < stats.Calculation(stats.skillSpeedGun.numberAction); volley++)
        {
            gun.StartIfIdle();
            yield return Wait.Seconds(stats.CalculationMinus(stats.skillSpeedGun.timeDelay));
        }

        ResumePath();
    }

    private IEnumerator Skill5_StartCrab()
    {
        fx_charge.ShowAndPlay();
        PlaySound(soundCharge);
        yield return Act("skill4_1", 0.5f);
        fx_charge.StopAndHide();
        PlaySound(soundNipper);
        var seconds = stats.CalculationMinus(stats.skillNipper.timeChargeToAtk);
        // The rope outlasts the flight by 0.2 seconds, the time the nipper is given to return: a
        // flight of 0.8 draws it for 1.
        _ = Run(MakeRope(seconds + 0.2f));
        _ = nipper.MoveTo(Ship, seconds);
        Anim.SetTimeScale(1);
        Anim.Loop("skill4_2");
        yield return Wait.Seconds(seconds);
        (_ball!.Object.Position, _ball.Object.Active) = (nipper.Position, true);
        _ball.Explosion();
        Tweens.KillAll(nipper);
        _ = nipper.MoveLocalTo(_nipperHome, 0.2f);
        yield return Wait.Seconds(1);
        yield return Act("skill4_3", 1);
        Anim.Loop("idle");
    }

    private IEnumerator MakeRope(float seconds)
    {
        for (var until = Time.Now + seconds; Time.Now < until;)
        {
            lineSkillCrab.Show(startPointNipple.Position, endPointNipple.Position);
            yield return Wait.EndOfFrame;
        }

        lineSkillCrab.Enabled = false;
    }
}

/// <summary>The scorpion's animations.</summary>
public sealed class BossScorpionChangeAnim : RigFront
{
    protected override string FirstIdle => "idle";

    public void EmptyAnim(int indexTrack) => skeletonAnimation.PlayEmpty(indexTrack, 0.25f);
}

public sealed class BossScorpionCollision : TemplateCollision<BossTyrantScorpion>
{
    protected override bool BurstsDouble => true;
}

/// <summary>The sting. It follows the ship, holds still to burn, and then sweeps to the side that the ship has taken.</summary>
public sealed class BossScorpionTailController : Behaviour, IBossPart
{
    public LaserCenterController laser = null!;

    private const float BrisknessOfAim = 20;

    private Vector2 _director;
    private bool _isAim = true;

    /// <summary>Degrees of the sweep.</summary>
    public float angle { get; set; }

    public bool isDone { get; private set; }

    public float TimeLaser
    {
        get => laser.timeLaser;
        set => laser.timeLaser = value;
    }

    protected override void OnUpdate()
    {
        // The last aim stays in _director once aiming stops, and FindPlayer measures the ship's
        // move against it.
        if (_isAim) LookAtToDirection(_director = Direct(), Object, BrisknessOfAim);
    }

    /// <summary>
    /// A shot broken off halfway can leave aiming off, and the tail would then hold still without
    /// this.
    /// </summary>
    public void OnBossRestart() => _isAim = true;

    public void ShotLaser()
    {
        StopAll();
        _ = Run(StartShot());
    }

    /// <summary>
    /// Without a ship the tail aims at the world's origin.
    /// </summary>
    public Vector2 Direct() => (BossAim.Ship ?? default) - Object.Position;

    /// <summary>1 when the ship has gone counter-clockwise of the last aim, else -1.</summary>
    public int FindPlayer() => Angles.Difference(Angles.Of(_director), Angles.Of(Direct())) > 0 ? 1 : -1;

    /// <summary>
    /// Closes a share of the remaining angle: at 60 frames a second and a speed of 20, a third of
    /// it per frame. The cap of 1 keeps a frame longer than 0.05 seconds from overshooting.
    /// </summary>
    public static void LookAtToDirection(Vector2 diretion, SceneObject objLookAt, float speedLockAt) =>
        objLookAt.Rotation += Angles.Difference(objLookAt.Rotation, Angles.Of(diretion)) * MathF.Min(1, Time.Delta * speedLockAt);

    /// <summary>
    /// With a charge of 1 second and a burn of 2, aiming stops at 0.7, the sweep runs from 2 to 3,
    /// and the shot is done at 3.6. Aiming has to stay off until then, or OnUpdate would turn the
    /// tail back during the sweep.
    /// </summary>
    private IEnumerator StartShot()
    {
        (isDone, _isAim) = (false, true);
        // Kept for the whole shot, so a tier gained midway cannot shift its later steps.
        var burns = TimeLaser;
        laser.ShotLaser();
        yield return Wait.Seconds(0.7f * laser.timeCharge);
        _isAim = false;
        yield return Wait.Seconds(0.3f * laser.timeCharge + 0.5f * burns);
        _ = Object.TurnTo(Object.LocalRotation + angle * FindPlayer(), 0.5f * burns);
        yield return Wait.Seconds(0.8f * burns);
        (isDone, _isAim) = (true, true);
    }
}
