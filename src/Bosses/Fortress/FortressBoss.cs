using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>A fortress: a centre gun, and two side guns that turn after the ship and fire left, then right.</summary>
public abstract class FortressBoss : ScriptedBoss
{
    public float timeBetweenGunLeft_Right = 1.6f;

    private bool isFollowed;

    /// <summary>A stun holds back the right gun, but not that of the first pair.</summary>
    private bool _owesFirstRight;

    /// <summary>Its shield is down: it stands, begins no attack, and can be hurt.</summary>
    public bool isStun { get; protected set; }

    public override bool MustHoldFire => isStun;

    protected abstract SideGun Left { get; }

    protected abstract SideGun Right { get; }

    [EnemyAction]
    public void GunFollowPlayer()
    {
        if (isFollowed) return;
        isFollowed = true;
        Aim(true);
    }

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        (isStun, isFollowed) = (false, false);
        Aim(false);
    }

    protected bool IsAwake() => !isStun;

    protected void Aim(bool aims) => (Left.Aims, Right.Aims) = (aims, aims);

    protected IEnumerator ShootMainWeaponLeftRightLoop(int seconds)
    {
        _owesFirstRight = true;
        return Every(seconds, LeftThenRight, IsAwake);
    }

    private void LeftThenRight()
    {
        Left.ShootMainWeaponStep1();
        this.After(timeBetweenGunLeft_Right, boss =>
        {
            if (!boss.isStun || boss._owesFirstRight) boss.Right.ShootMainWeaponStep1();
            boss._owesFirstRight = false;
        });
    }
}

/// <summary>A side gun of a fortress. In the campaign the boss stands still for it.</summary>
public abstract class SideGun : ClipGun
{
    /// <summary>It turns after the ship.</summary>
    public abstract bool Aims { get; set; }

    protected bool IsStunned => Boss is FortressBoss { isStun: true };

    public override void ShootMainWeaponStep1()
    {
        if (BattleContext.IsCampaign) PausePath();
        base.ShootMainWeaponStep1();
    }

    public override void ShootMainWeaponStep2()
    {
        if (IsStunned) ShootMainWeaponStep3();
        else base.ShootMainWeaponStep2();
    }

    public override void ChangeAnim_Atk_To_Idle()
    {
        if (!IsStunned) ResumePath();
    }
}

/// <summary>The hit side of a fortress with a shield: its body is hurt only on the screen, and only while it is stunned.</summary>
public abstract class ShieldedCollision : ScriptedCollision
{
    protected ShieldedCollision() : base(Never, testsBefore: false, keepsAssault: true) =>
        (Refuses, AssaultCountsWhileStopping) = (Refuses | RefusedHits.OffScreen, true);

    protected override bool RefusesHit() => base.RefusesHit() || bossActionBase is FortressBoss { isStun: false };
}
