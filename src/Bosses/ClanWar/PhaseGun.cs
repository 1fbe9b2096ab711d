using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>
/// A weapon of the war's bosses: it charges, starts the guns that its boss has handed it one after the other, and is silenced by its third step.
/// Bind that to the end of the last gun, or it never rests.
/// </summary>
/// <param name="toStep2">Seconds from its first step to its second.</param>
/// <param name="toFire">From the second to the first gun.</param>
/// <param name="toStop">From the third to silence; none: the third step leaves the guns to their lists.</param>
/// <param name="toIdle">From the third to rest; none: its poses find back by themselves.</param>
public abstract partial class PhaseGun(float toStep2 = 0, float toFire = 0, float? toStop = 0, float? toIdle = null) : WeaponPart, IMissileGun
{
    /// <summary>The poses of its barrels, where it has several.</summary>
    public Poses[] animMissileList = [];

    protected override Poses[] Animators => animMissileList.Length > 0 ? animMissileList : base.Animators;

    /// <summary>What it fires: those of its boss's phase.</summary>
    public IReadOnlyList<BulletData> bulletData { get; set; } = [];

    public virtual void ShootMainWeaponStep1()
    {
        Trigger(Attack1);
        ShowCharge();
        this.After(toStep2, gun => gun.ShootMainWeaponStep2());
    }

    public virtual void ShootMainWeaponStep2() => this.After(toFire, gun => gun.Open(gun.bulletData));

    public virtual void ShootMainWeaponStep3()
    {
        Trigger(Attack3);
        if (toStop is { } seconds) this.After(seconds, gun => gun.Rest());
        else HideCharge();
        if (toIdle is { } rest) this.After(rest, gun => gun.ChangeAnim_Atk_To_Idle());
    }

    public virtual void ChangeAnim_Atk_To_Idle() => Trigger(Idle);

    /// <summary>The charge is over: it opens, and the list begins.</summary>
    protected void Open(IReadOnlyList<BulletData> guns)
    {
        Trigger(Attack2);
        Shoot(guns);
    }

    protected void Shoot(IReadOnlyList<BulletData> guns)
    {
        if (MayFire && guns.Count > 0) _ = Run(ShootBullet(guns));
    }

    /// <summary>What <see cref="ShootMainWeaponStep3"/> leads to.</summary>
    protected virtual void Rest()
    {
        Silence(bulletData);
        HideCharge();
    }

    protected static void Silence(IReadOnlyList<BulletData> guns)
    {
        foreach (var shot in guns.Each()) shot.bulletInfo?.StopShotRoutine();
    }

    // Pairs share one list: whoever comes second finds its guns at work.
    private IEnumerator ShootBullet(IReadOnlyList<BulletData> guns)
    {
        foreach (var shot in guns.Each())
        {
            if (shot.bulletInfo is { InPlay: true, shooting: false } gun)
            {
                SoundManager.SoundBossAction(shot.soundBullet.Length > 0 ? shot.soundBullet : SoundFire);
                gun.StartShotRoutine();
            }
            if (shot.timeNextShoot > 0) yield return Wait.Seconds(shot.timeNextShoot);
        }
    }
}
