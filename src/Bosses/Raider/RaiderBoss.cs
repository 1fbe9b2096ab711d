using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>A raider: two mini guns, a centre gun behind them, and two beams after which it blinks to another place.</summary>
public abstract class RaiderBoss : ScriptedBoss
{
    public float timeDelayShootCenter = 1.6f;
    public Boss5LaserGun boss5LaserGunLeft = null!, boss5LaserGunRight = null!;

    /// <summary>The lights over its head and its tail that flicker in a blink.</summary>
    public TweenAlpha tweenAlphaBlinkDau = null!, tweenAlphaBlinkDuoi = null!;

    /// <summary>Places on the screen; without any it blinks where it is.</summary>
    public Vector2[] listPoinBlink = [];

    protected abstract (GunPart Left, GunPart Right, GunPart Centre) Guns { get; }

    /// <summary>It leaves its path. The answer is a place within what it hangs under.</summary>
    public Vector2 GetPoinBlink() => Blinking.LeaveFor(this, listPoinBlink);

    public void Flicker(bool flickers) => Blinking.Flicker(flickers, tweenAlphaBlinkDau, tweenAlphaBlinkDuoi);

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        Flicker(false);
    }

    protected override void OnDeathBegins() => Flicker(false);

    protected IEnumerator ShootMainWeaponLoop(int seconds) => Every(seconds, () =>
    {
        GunPart.Shoot(Guns.Left, Guns.Right);
        this.After(timeDelayShootCenter, raider => raider.Guns.Centre.ShootMainWeaponStep1());
    });

    protected IEnumerator ShootLaserLoop(int seconds) => Every(seconds, () =>
    {
        boss5LaserGunLeft.ShootLaserStep1();
        boss5LaserGunRight.ShootLaserStep1();
    });
}

/// <summary>The old raider.</summary>
public class Boss5Action : RaiderBoss
{
    public Boss5MainWeanponCenter boss5MainWeanponCenter = null!;
    public Boss5MainWeanponMiniGun boss5MainWeanponMiniGunLeft = null!, boss5MainWeanponMiniGunRight = null!;

    protected override (GunPart Left, GunPart Right, GunPart Centre) Guns =>
        (boss5MainWeanponMiniGunLeft, boss5MainWeanponMiniGunRight, boss5MainWeanponCenter);

    public void ShootMainWeapon(int timeDelay) => Once(ShootMainWeaponLoop(timeDelay));

    public void ShootLaser(int timeDelay) => Once(ShootLaserLoop(timeDelay));
}

public sealed class Boss5Collision() : ScriptedCollision(AtThird);

/// <summary>The sixth world's ruler.</summary>
public sealed class BossW6ActionNew : RaiderBoss
{
    public Boss5MainWeanponCenter boss5MainWeaponCenter = null!;
    public Boss5MainWeanponMiniGun boss5MainWeaponMiniGunLeft = null!, boss5MainWeaponMiniGunRight = null!;

    protected override bool CountsBarsByShare => true;

    protected override (GunPart Left, GunPart Right, GunPart Centre) Guns => (boss5MainWeaponMiniGunLeft, boss5MainWeaponMiniGunRight, boss5MainWeaponCenter);

    [EnemyAction] public void ShootMainWeapon(int timeDelay) => Once(ShootMainWeaponLoop(timeDelay));

    [EnemyAction] public void ShootLaser(int timeDelay) => Once(ShootLaserLoop(timeDelay));
}

public sealed class BossW6CollisionNew() : ScriptedCollision(AtThird, testsBefore: false);

public sealed class BossW6ChangeAnim : NamedRigControl;
