namespace Quorvel.Game.Bosses;

/// <summary>The butterfly queen: after each aimed laser she is somewhere else, while her plasma fires she stands still, and she calls her court.</summary>
public sealed class BossBuomChuaClanWarAction : ClanWarBoss
{
    public BossBuomChuaMainWeaponCenter bossMainWeanponCenter = null!;
    public BossBuomChuaMainWeaponMiniGun bossMainWeanponMiniGunLeft = null!, bossMainWeanponMiniGunRight = null!;
    public BossBuomChuaLaserGun bossLaserGunLeft = null!, bossLaserGunRight = null!;
    public BossBuomChuaSpawnBuffterFly bossSpawnBuffterfly = null!;
    public BossBuomChuaPlasmaGunLeftRight bossPlasmaGun = null!;

    /// <summary>The lights over her head and her tail that flicker in a blink.</summary>
    public TweenAlpha tweenAlphaBlinkDau = null!, tweenAlphaBlinkDuoi = null!;
    public Vector2[] listPoinBlink = [];

    private const float SecondsBehindLaser = 4, SecondsBehindPlasma = 3;

    [ReadsEntry("ShootMainWeapon")] public void ShootMainWeapon() => Volley(bossMainWeanponCenter);

    [ReadsEntry("ShootMainMiniGun")] public void ShootMainMiniGun() => Volley(bossMainWeanponMiniGunLeft, bossMainWeanponMiniGunRight);

    /// <summary>While her lasers aim, it waits.</summary>
    public void ShootGunPlasma() => this.After(bossLaserGunLeft.isFollowPlayer ? SecondsBehindLaser : 0, queen => queen.bossPlasmaGun.ShootMainWeaponStep1());

    /// <summary>While her plasma's barrels turn, they wait.</summary>
    public void ShootLaser() => this.After(bossPlasmaGun.isRotationGunPlasma ? SecondsBehindPlasma : 0, queen =>
    {
        queen.bossLaserGunLeft.ShootLaserStep1();
        queen.bossLaserGunRight.ShootLaserStep1();
    });

    public void ShootBulletAfterBlink() => bossMainWeanponCenter.ShootBulletAfterBlink();

    public void SpawBuffterfly() => bossSpawnBuffterfly.ShootMainWeaponStep1();

    /// <summary>She leaves her path. The answer is a place within what she hangs under.</summary>
    public Vector2 GetPoinBlink() => Blinking.LeaveFor(this, listPoinBlink);

    public void Flicker(bool flickers) => Blinking.Flicker(flickers, tweenAlphaBlinkDau, tweenAlphaBlinkDuoi);

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        Flicker(false);
    }

    protected override void OnDeathBegins() => Flicker(false);
}

public sealed class BossBuomChuaClanWarCollision() : BossClanWarCollision(ClanWarHits.OnScreen);
