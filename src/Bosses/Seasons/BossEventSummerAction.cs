/*
 * Runs a boss that is beaten through the cores of its shield, not through its own health. Its loop
 * actions start repeating steps on the side guns, the middle weapon and the shield, each loop at
 * most once in a life. The weapons work in timed steps from pose or glow to shot. GoOutMap sends
 * the boss along its way out while the loops go on, and a routine silences everything once it is
 * out of view. The hull's collision ends it only on touching the dead zone.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The beach barge. Nothing hurts its hull; it leaves when its three cores are gone, or when its level sends it off.</summary>
public sealed class BossEventSummerAction : BossAction
{
    public BossEventSummerWeaponLeftRight bossEventSummerWeaponLeft = null!, bossEventSummerWeaponRight = null!;
    public BossEventSummerWeaponCenter bossEventSummerWeaponCenter = null!;
    public BossEventSummerSheildController bossEventShieldController = null!;
    public WaypointPath pathGoOutMap = null!;

    private const int SecondsShown = 60;
    private const float MouthBelowMiddle = 0.5f;

    /// <summary>
    /// Names of the loops already started in this life. They must be cleared when a life begins, or
    /// the new life would get no loops.
    /// </summary>
    private readonly HashSet<string> _loops = [];
    private BossTimeLimit _limit = null!;
    private float? _ownSpeed;
    private bool speedChanged;

    /// <summary>Seconds left on its clock, whose end changes nothing.</summary>
    public int time
    {
        get => _limit.time;
        set => _limit.time = value;
    }

    /// <summary>
    /// With an empty list of cores this is true at once, so the shield needs its cores in place.
    /// </summary>
    public override bool IsBeaten => Array.TrueForAll(bossEventShieldController.shieldCore, core => core.isShieldCoreDie);

    protected override void OnLifeBegins()
    {
        _loops.Clear();
        (speedChanged, M_SplineMove.Speed) = (false, _ownSpeed ??= M_SplineMove.Speed);
        _limit = BossTimeLimit.Begin(this, SecondsShown);
    }

    /// <summary>It has no bar: each core shows its own.</summary>
    public override void SetHpBoss() { }

    public override void Die(EnemyKilledBy killedBy)
    {
        bossEventShieldController.HideParticle();
        base.Die(killedBy);
    }

    [EnemyAction]
    public void ShootWeaponLeftRightLoop(float timeDelay) =>
        Loop(nameof(ShootWeaponLeftRightLoop), timeDelay, () => GunPart.Shoot(bossEventSummerWeaponLeft, bossEventSummerWeaponRight));

    [EnemyAction] public void ShootWeaponMixedLoop(float timeLoop) =>
        Loop(nameof(ShootWeaponMixedLoop), timeLoop, bossEventSummerWeaponCenter.ShootWeaponMixedStep1);

    [EnemyAction] public void ShootWeaponSpawnEnemyLoop(float timeLoop) =>
        Loop(nameof(ShootWeaponSpawnEnemyLoop), timeLoop, bossEventSummerWeaponCenter.ShootWeaponSpawnEnemyStep1);

    [EnemyAction] public void ChangeShieldGoldLoop(float timeLoop) =>
        Loop(nameof(ChangeShieldGoldLoop), timeLoop, bossEventShieldController.ChangeShieldStep1);

    [EnemyAction] public void ChangeSpeed() => speedChanged = speedChanged || this.TakeNewSpeed();

    [EnemyAction]
    public void GoOutMap()
    {
        if (IsLeaving) return;
        IsLeaving = true;
        bossEventShieldController.ShowParticle();
        this.LeaveBy(pathGoOutMap);
        _ = Run(FallSilent());
    }

    /// <summary>It fires on as it leaves, but not from where nobody sees it.</summary>
    private IEnumerator FallSilent()
    {
        // The loops run on until this wait is over, because GoOutMap itself stops nothing.
        yield return Wait.Until(() => !View.Holds(Object.Position, MouthBelowMiddle));
        StopAll();
        StopWeapons();
    }

    private void Loop(string name, float seconds, Action step)
    {
        // Adding a name that is already there gives false, so a second call is ignored even if it
        // asks for another period. A period of zero or less is raised to one time step, which
        // keeps the repeat from running without a pause.
        if (_loops.Add(name)) _ = Repeat(MathF.Max(seconds, Time.StepSeconds), step);
    }
}

/// <summary>The hull: it stops shots and takes nothing from them.</summary>
public sealed class BossEventSummerCollision : EnemyCollisionBase
{
    public override bool IsUnbreakable => true;

    protected override void OnTriggerEnter(Contact contact)
    {
        base.OnTriggerEnter(contact);
        // Calls Die directly, because an unbreakable hull has no hit that could end it.
        if (contact.Tag == BattleTags.DeadZone) baseEnemy.Die(EnemyKilledBy.DeadZone);
    }

    public override void Pool_EffectDie() => _ = Fu.SpawnExplosion(EffectList.Instance?.BossDie, Object.Position);
}

/// <summary>A side gun of the barge: it draws back, and fires half a second after its kick.</summary>
public sealed class BossEventSummerWeaponLeftRight : GunPart
{
    public BrxShotCtrl[] gunCtrlList = [];

    protected override BrxShotCtrl[] Guns => gunCtrlList;

    public override void ShootMainWeaponStep1()
    {
        Trigger(Attack1);
        this.After(0.3f, gun => gun.ShootMainWeaponStep2());
    }

    /// <summary>
    /// Only poses and does not go on to step 3. The shot waits until something outside this class
    /// calls that step.
    /// </summary>
    public override void ShootMainWeaponStep2() => Trigger(Attack2);

    public override void ShootMainWeaponStep3()
    {
        Trigger(Attack3);
        this.After(0.5f, gun => gun.Fire());
    }

    public override void ChangeAnim_Atk_To_Idle() => Trigger(Idle);
}

/// <summary>The barge's middle: a charged volley, and two chutes that let followers out.</summary>
public sealed partial class BossEventSummerWeaponCenter : WeaponPart
{
    public Poses animSpawnLeft = null!, animSpawnRight = null!;
    public BrxShotCtrl[] gunCtrlMixed = [], gunCtrlSpawnEnemy = [];
    public Particles? effectGunMixed;

    /// <summary>
    /// The two chutes take the place of the weapon's own poses, so Trigger and CeaseFire reach
    /// both. The list is built at first use and kept.
    /// </summary>
    protected override Poses[] Animators => field ??= [animSpawnLeft, animSpawnRight];

    public void ShootWeaponMixedStep1()
    {
        effectGunMixed.ShowAndPlay();
        this.After(1.5f, weapon => weapon.ShootWeaponMixedStep2());
    }

    public void ShootWeaponMixedStep2()
    {
        effectGunMixed.StopAndHide();
        ShootWeaponMixedStep3();
    }

    /// <summary>
    /// The volley comes 1.7 seconds after the glow: 1.5 of charging and 0.2 here. Start asks
    /// MayFire only then, so a weapon no longer in play by that time fires nothing.
    /// </summary>
    public void ShootWeaponMixedStep3() => this.After(0.2f, weapon => weapon.Start(weapon.gunCtrlMixed));

    public void ShootWeaponSpawnEnemyStep1()
    {
        Trigger(Attack1);
        this.After(0.1f, weapon => weapon.ShootWeaponSpawnEnemyStep2());
    }

    public void ShootWeaponSpawnEnemyStep2()
    {
        Trigger(Attack2);
        ShootWeaponSpawnEnemyStep3();
    }

    public void ShootWeaponSpawnEnemyStep3()
    {
        Trigger(Attack3);
        // Counted from step 1, the second and third poses come together at 0.1 seconds, the return
        // to idle at 0.2 and the followers at 1.1.
        this.After(1, weapon => weapon.Start(weapon.gunCtrlSpawnEnemy));
        this.After(0.1f, weapon => weapon.ChangeAnim_Atk_To_Idle());
    }

    public void ChangeAnim_Atk_To_Idle() => Trigger(Idle);

    public override void CeaseFire()
    {
        base.CeaseFire();
        // The base hides only its own charge glow. Stopping the routines may also have dropped
        // step 2, which would have put this one out.
        effectGunMixed.StopAndHide();
    }
}
