/*
 * Implements a shielded and an unshielded boss on a base that ties centre guns to a figure's
 * blows. A gun action starts Loop, which calls Attack at once and then at intervals; Attack stores
 * the gun in Chosen and plays the matching blow, or starts the centre gun directly for DanToa.
 * Boss3ActionNew adds a stun, in which Boss3Shield_Hide halts the guns' aim and the path until
 * Recover restores them. BossW3ActionNoShield has no such state and lets its loops add up.
 */
using System.Collections;
using System.Runtime.CompilerServices;

namespace Quorvel.Game.Bosses;

/// <summary>The four centre guns of a jointed fortress.</summary>
public enum CentreGun { None, RandomGun, Shotgun1, Shotgun2, DanToa }

/// <summary>A fortress with a jointed body. Each gun action chooses a centre gun, and a blow of its figure fires whichever was chosen last.</summary>
public abstract class JointedFortress : FortressBoss
{
    /// <summary>The glow of the random gun.</summary>
    public Particles? effectStep1Gun;

    /// <summary>
    /// Written by Attack alone and None before the first attack. The four checks below compare
    /// against it, so no two of them are true together.
    /// </summary>
    public CentreGun Chosen { get; private set; }

    public bool checkRandomGun => Chosen == CentreGun.RandomGun;

    public bool checkShotgun1 => Chosen == CentreGun.Shotgun1;

    public bool checkShotgun2 => Chosen == CentreGun.Shotgun2;

    public bool checkDanToa => Chosen == CentreGun.DanToa;

    public abstract ChoosingGun Centre { get; }

    protected abstract FortressFigure Figure { get; }

    protected override HitLook Look => HitLook.Figure;

    protected override void OnDeathBegins()
    {
        effectStep1Gun.StopAndHide();
        Figure.PlayAnimDie();
        (Left.Object.Active, Right.Object.Active) = (false, false);
    }

    protected IEnumerator Loop(CentreGun gun, int seconds)
    {
        // The first attack sits in the initializer and so comes without a wait: 3 seconds give
        // attacks at 0, 3 and 6 s. The loop has no end of its own and runs until its routine is
        // stopped.
        for (Attack(gun); ;)
        {
            yield return Wait.Seconds(seconds);
            // An attack that falls due while the boss is not free or awake is dropped, not put
            // off; the next chance comes a full interval later.
            if (IsFree && IsAwake()) Attack(gun);
        }
    }

    private void Attack(CentreGun gun)
    {
        // Stored before the animation starts, because the blow fires by this value. When several
        // loops run, the latest attack decides for all of them.
        switch (Chosen = gun)
        {
            case CentreGun.RandomGun:
                effectStep1Gun.ShowAndPlay();
                Figure.PlayAnimAttackRandomGun();
                break;
            case CentreGun.Shotgun1: Figure.PlayAnimAttackShotgun1(); break;
            case CentreGun.Shotgun2: Figure.PlayAnimAttackShotgun2(); break;
            // DanToa ends up here: it plays no blow of the figure, so the centre gun has to be
            // started directly.
            default: Centre.ShootMainWeaponStep1(); break;
        }
    }
}

/// <summary>The citadel: a jointed fortress behind a shield, which drops a power-up each time that it breaks.</summary>
public sealed class Boss3ActionNew : JointedFortress, IShieldedBoss
{
    public Boss3MainWeaponCenterNew boss3MainWeanponCenter = null!;
    public Boss3MainWeaponLeftRightNew boss3MainWeanponLeft = null!, boss3MainWeanponRight = null!;
    public Boss3ChangeAnim boss3ChangeAnim = null!;
    public Boss3ShieldControllerNew shieldController = null!;
    public DropItemCustom? dropItemCustom;
    public Particles? fxTarget1, fxTarget2, fxTarget3;
    public float timeHideShield = 6;

    private const float SecondsToShowPlace = 0.5f, SecondsOfTargets = 2.5f;

    private static readonly Vector2 ShowPlace = new(0, 2);

    public override ChoosingGun Centre => boss3MainWeanponCenter;

    protected override FortressFigure Figure => boss3ChangeAnim;

    protected override SideGun Left => boss3MainWeanponLeft;

    protected override SideGun Right => boss3MainWeanponRight;

    /// <summary>
    /// Built at the first read, so a target effect assigned later is not picked up.
    /// </summary>
    private Particles?[] Targets => field ??= [fxTarget1, fxTarget2, fxTarget3];

    [EnemyAction] public void RandomGun(int timeDelay2Shoot) => Begin(CentreGun.RandomGun, timeDelay2Shoot);

    [EnemyAction] public void Shotgun1(int timeDelay2Shoot) => Begin(CentreGun.Shotgun1, timeDelay2Shoot);

    [EnemyAction] public void Shotgun2(int timeDelay2Shoot) => Begin(CentreGun.Shotgun2, timeDelay2Shoot);

    [EnemyAction] public void DanToa(int timeDelay2Shoot) => Begin(CentreGun.DanToa, timeDelay2Shoot);

    [EnemyAction] public void ShootMainWeaponLeftRight(int timeDelay2Shoot) => Once(ShootMainWeaponLeftRightLoop(timeDelay2Shoot));

    /// <summary>Comes close and shows the player what to shoot at.</summary>
    [EnemyAction]
    public void ShowTarget()
    {
        foreach (var core in shieldController.Cores) core.Object.Active = true;
        _ = Glide(ShowPlace, SecondsToShowPlace).WhenDone(() => Array.ForEach(Targets, BossEffects.ShowAndPlay));
        // Counts from the call and not from the arrival: the glide takes 0.5 s, so the targets
        // show for about 2 s.
        _ = Delay(SecondsOfTargets, () =>
        {
            SetNextPath();
            // The new path would carry a stunned boss away, so it is paused again until Recover
            // resumes it.
            if (isStun) M_SplineMove.Pause();
            Array.ForEach(Targets, BossEffects.StopAndHide);
        });
    }

    public void Boss3Shield_Hide()
    {
        // A shield that is already down ends the call here, which prevents a second power-up and a
        // second recovery timer.
        if (!shieldController.Lower()) return;
        // From here on Begin refuses new gun actions.
        isStun = true;
        boss3ChangeAnim.CloseAnim();
        boss3ChangeAnim.PlayAnimStun();
        // Ends whatever the centre gun was doing. The glow needs its own stop below, since Attack
        // started it apart from the gun.
        Centre.ShootMainWeaponStep3();
        effectStep1Gun.StopAndHide();
        M_SplineMove.Pause();
        Aim(false);
        dropItemCustom?.GetItemDrop();
        dropItemCustom?.DropItem(Object.Position);
        _ = Delay(timeHideShield, Recover);
    }

    void IShieldedBoss.BossShield_Hide() => Boss3Shield_Hide();

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        shieldController.Raise();
        Array.ForEach(Targets, BossEffects.StopAndHide);
    }

    /// <summary>
    /// CallerMemberName passes on the public action's name, such as Shotgun1. Without it Once would
    /// be called under the name of this helper for all four guns and could not tell them apart. A
    /// call during a stun is dropped and not kept for later.
    /// </summary>
    private void Begin(CentreGun gun, int seconds, [CallerMemberName] string action = "")
    {
        if (!isStun) Once(Loop(gun, seconds), action);
    }

    private void Recover()
    {
        M_SplineMove.Resume();
        boss3ChangeAnim.PlayAnimIdle();
        // Cleared before Aim and Raise, so whatever they reach finds a boss that is no longer
        // stunned.
        isStun = false;
        Aim(true);
        shieldController.Raise();
    }
}

public sealed class Boss3CollisionNew : ShieldedCollision;

/// <summary>Shots glance off it.</summary>
public sealed class Boss3ShieldControllerNew : BossShield
{
    public override void Pool_EffectTriggerBullet(Vector2 place) => Fu.SpawnExplosion(EffectList.Instance?.EnemyImmortalTriggerBullet, place);
}

public sealed class Boss3ShieldCoreNew : BossShieldCore;

/// <summary>The third world's ruler: a jointed fortress without a shield. Every call of a gun action adds a beat.</summary>
public sealed class BossW3ActionNoShield : JointedFortress
{
    public BossW3GunCenterNoShield bossW3GunCenter = null!;
    public BossW3GunLeftRightNoShield bossW3GunLeft = null!, bossW3GunRight = null!;
    public BossW3ChangeAnimNoShield bossW3ChangeAnim = null!;

    public override ChoosingGun Centre => bossW3GunCenter;

    protected override FortressFigure Figure => bossW3ChangeAnim;

    protected override SideGun Left => bossW3GunLeft;

    protected override SideGun Right => bossW3GunRight;

    /// <summary>
    /// Goes through Again and not Once, so a second call does not replace the first: two calls with
    /// 4 leave two loops, each attacking every 4 s from its own start. There is no stun test as in
    /// Begin, since this boss has no shield to lose.
    /// </summary>
    [EnemyAction] public void RandomGun(int timeDelay) => Again(Loop(CentreGun.RandomGun, timeDelay));

    [EnemyAction] public void Shotgun1(int timeDelay) => Again(Loop(CentreGun.Shotgun1, timeDelay));

    [EnemyAction] public void Shotgun2(int timeDelay) => Again(Loop(CentreGun.Shotgun2, timeDelay));

    [EnemyAction] public void DanToa(int timeDelay) => Again(Loop(CentreGun.DanToa, timeDelay));

    [EnemyAction] public void ShootMainWeaponLeftRight(int timeDelay) => Again(ShootMainWeaponLeftRightLoop(timeDelay));
}

/// <summary>
/// Adds no code of its own; these four arguments settle how the base treats hits, an assault, the
/// burst and the dead zone.
/// </summary>
public sealed class BossW3CollisionNoShield() : ScriptedCollision(Never, keepsAssault: true, burst: AtOnce, diesInDeadZone: false);
