/*
 * Runs a fortress with a centre gun, two side guns and a shield. Gun actions start repeating
 * routines, and Boss3Shield_Hide turns a lowered shield into a stun that a delayed call ends after
 * timeHideShield seconds. The stun links the classes: the centre gun checks it before it opens,
 * and a side gun before it takes up its aim again.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The old fortress. Three cores hold its shield; with the last it is stunned for a while.</summary>
public sealed class Boss3Action : FortressBoss, IShieldedBoss
{
    public Poses animBoss3 = null!;
    public Boss3MainWeanponCenter boss3MainWeanponCenter = null!;
    public Boss3MainWeanponLeftRight boss3MainWeanponLeft = null!, boss3MainWeanponRight = null!;
    public Boss3ShieldController shieldController = null!;
    public float timeHideShield = 6;

    /// <summary>
    /// Derived from isStun and not from the controller, so lowering and raising the shield must go
    /// together with SetStun.
    /// </summary>
    public bool shieldIsActive => !isStun;

    protected override SideGun Left => boss3MainWeanponLeft;

    protected override SideGun Right => boss3MainWeanponRight;

    [EnemyAction] public void ShootMainWeaponCenter(int timeDelay) => Once(ShootMainWeaponCenterLoop(timeDelay));

    [EnemyAction] public void ShootMainWeaponLeftRight(int timeDelay2Shoot) => Once(ShootMainWeaponLeftRightLoop(timeDelay2Shoot));

    public void Boss3Shield_Hide()
    {
        // When Lower reports false nothing else happens, so a repeated call starts no second stun
        // and no second timer.
        if (!shieldController.Lower()) return;
        M_SplineMove.Pause();
        SetStun(true);
        _ = Delay(timeHideShield, () =>
        {
            M_SplineMove.Resume();
            SetStun(false);
            shieldController.Raise();
        });
    }

    void IShieldedBoss.BossShield_Hide() => Boss3Shield_Hide();

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        shieldController.Raise();
    }

    private IEnumerator ShootMainWeaponCenterLoop(int seconds) => Every(seconds, boss3MainWeanponCenter.ShootMainWeaponStep1, IsAwake);

    private void SetStun(bool isStunned)
    {
        isStun = isStunned;
        animBoss3.Trigger(isStunned ? "isStun" : "isIdle");
        Aim(!isStunned);
    }
}

/// <summary>Even a hit that it refuses uses up a pilot's first strike.</summary>
public sealed class Boss3Collision : ShieldedCollision
{
    public override void TakeDamage(BulletDataBase damage, bool fromServer = false)
    {
        // A refused hit goes no further than BeforeTakeDamage, which is called for its effect
        // while its result is dropped.
        if (RefusesHit()) _ = BeforeTakeDamage(damage);
        else base.TakeDamage(damage, fromServer);
    }
}

public sealed class Boss3ShieldController : BossShield;

public sealed class Boss3ShieldCore : BossShieldCore;

/// <summary>The old fortress's centre gun. A charge that ends in a stun comes to nothing.</summary>
public sealed class Boss3MainWeanponCenter() : DrawingGun(1.1f)
{
    protected override void Open()
    {
        // The stun can begin during the charge, so it is tested at the moment of opening; step 3
        // then ends the shot without firing.
        if (Boss is FortressBoss { isStun: true }) ShootMainWeaponStep3();
        else base.Open();
    }
}

/// <summary>The old fortress's side gun holds its aim while it fires.</summary>
public sealed class Boss3MainWeanponLeftRight : SideGun
{
    public Enemy_MuiTenXanh_Rotate gunFollowPlayer = null!;

    private const float SecondsToAimAgain = 1;

    /// <summary>
    /// Keeps no state of its own: the follower's flag is read and written directly.
    /// </summary>
    public override bool Aims
    {
        get => gunFollowPlayer.isStartFollow;
        set => gunFollowPlayer.isStartFollow = value;
    }

    public override void OnBossRestart()
    {
        base.OnBossRestart();
        Object.LocalRotation = 0;
    }

    public override void ShootMainWeaponStep2()
    {
        // Comes before the base step, so the gun has stopped following when that step begins.
        Aims = false;
        base.ShootMainWeaponStep2();
    }

    public override void ShootMainWeaponStep3()
    {
        base.ShootMainWeaponStep3();
        // The stun is tested after the second has passed, not at its start. A gun stunned by then
        // stays without aim until Aim(true), and one that already aims is left as it is.
        this.After(SecondsToAimAgain, gun => gun.Aims |= !gun.IsStunned);
    }
}
