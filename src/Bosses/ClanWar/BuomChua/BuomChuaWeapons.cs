namespace Quorvel.Game.Bosses;

/// <summary>The queen's proboscis, which also fires where she comes out of a blink.</summary>
public sealed class BossBuomChuaMainWeaponCenter() : PhaseGun(toStep2: 0.25f, toStop: null)
{
    public BrxShotCtrl? gunAfterBlink;
    public Particles? effectBlink;

    private const float SecondsToFireAfterBlink = 0.35f, SecondsOfGlow = 0.7f;

    public void ShootBulletAfterBlink()
    {
        effectBlink.ShowAndPlay();
        this.After(SecondsToFireAfterBlink, gun =>
        {
            if (gun.MayFire) gun.gunAfterBlink?.StartIfIdle();
        });
        this.After(SecondsOfGlow, gun => gun.effectBlink.StopAndHide());
    }

    public override void CeaseFire()
    {
        base.CeaseFire();
        effectBlink.StopAndHide();
    }
}

/// <summary>One of a pair. The marks of its poses fire and silence it.</summary>
public sealed class BossBuomChuaMainWeaponMiniGun : PhaseGun
{
    public override void ShootMainWeaponStep1() => Trigger(Attack1);
}

/// <summary>
/// Two barrels that turn while plasma pours out between them. The boss stands still until the third step, which the template binds to the gun's end.
/// </summary>
public sealed class BossBuomChuaPlasmaGunLeftRight : WeaponPart
{
    public BossBuomChuaClanWarAction bossObj = null!;
    public Particles? effect;
    public BrxShotCtrl? gun;
    public TweenRotation tweenLaserLeft = null!, tweenLaserRight = null!;

    private const float SecondsToCharge = 0.6f, SecondsToFire = 3.2f;

    public bool isRotationGunPlasma { get; private set; }

    public override void OnBossRestart()
    {
        base.OnBossRestart();
        Rest();
    }

    public void ShootMainWeaponStep1()
    {
        // A blink or a new phase in the midst of it brings a new path, which waits as well.
        if (!isRotationGunPlasma) bossObj.Halt(true);
        isRotationGunPlasma = true;
        tweenLaserLeft.Restart();
        tweenLaserRight.Restart();
        this.After(SecondsToCharge, plasma => plasma.ShootMainWeaponStep2());
    }

    public void ShootMainWeaponStep2()
    {
        effect.ShowAndPlay();
        SoundManager.Play("BossCharge");
        this.After(SecondsToFire, plasma =>
        {
            if (plasma.gun != null) plasma.Start(plasma.gun);
        });
    }

    public void ShootMainWeaponStep3()
    {
        if (isRotationGunPlasma && !bossObj.bossFx) bossObj.Halt(false);
        Rest();
    }

    public override void CeaseFire()
    {
        base.CeaseFire();
        Rest();
    }

    private void Rest()
    {
        isRotationGunPlasma = false;
        effect.StopAndHide();
        Park(tweenLaserLeft);
        Park(tweenLaserRight);
    }
}

/// <summary>Lets the queen's butterflies out.</summary>
public sealed class BossBuomChuaSpawnBuffterFly() : SpawnPart("SpawnBuffterFly", toSpawn: 0.25f, toClose: 0.25f);
