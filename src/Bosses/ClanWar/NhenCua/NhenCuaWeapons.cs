namespace Quorvel.Game.Bosses;

/// <summary>The crab spider's spinneret.</summary>
public sealed class BossNhenClanWarMainWeapon() : PhaseGun(toFire: 1.1f);

/// <summary>One of her eyes' guns.</summary>
public sealed class BossNhenClanWarMainWeaponLeftRight() : PhaseGun(toStep2: 0.15f);

/// <summary>One of her claws. It stands open for half a second; guns that its list has not come to by then stay silent.</summary>
public sealed partial class BossNhenCuaClanWarMissileLeftRight() : PhaseGun(toStep2: 0.15f)
{
    private const float SecondsToFire = 0.5f, SecondsToClose = 1;

    public override void ShootMainWeaponStep2()
    {
        Trigger(Attack2);
        this.After(SecondsToFire, claw => claw.Shoot(claw.bulletData));
        this.After(SecondsToClose, claw => claw.ShootMainWeaponStep3());
    }
}

/// <summary>A volley of hers, and then a barrage from above the screen that never falls twice in the same rhythm.</summary>
public sealed partial class BossNhenCuaShootRandomBullet : WeaponPart
{
    public BrxShotCtrl? gun;
    public BrxShotCtrl randomBulletPrefab = null!;
    public Particles? effect;

    private const float SecondsToOpen = 0.5f, SecondsToFire = 1.5f, SecondsToBarrage = 2, AboveTop = 2, LongestRest = 0.75f;

    private BrxShotCtrl randomBullet = null!;

    public override void OnBossRestart()
    {
        base.OnBossRestart();
        randomBullet = Boss!.PutOut(randomBulletPrefab, new Vector2(0, BossArena.Top + AboveTop));
    }

    public override void CeaseFire()
    {
        base.CeaseFire();
        effect.StopAndHide();
    }

    public void ShootBulletRandomStep1()
    {
        Trigger(Attack1);
        this.After(SecondsToOpen, part => part.ShootBulletRandomStep2());
    }

    public void ShootBulletRandomStep2()
    {
        Trigger(Attack2);
        effect.ShowAndPlay();
        this.After(SecondsToFire, part =>
        {
            part.effect.StopAndHide();
            if (part.gun != null) part.Start(part.gun);
        });
    }

    /// <summary>The template binds it to the end of the volley.</summary>
    public void ShootBulletRandomStep3()
    {
        Trigger(Attack3);
        this.After(SecondsToBarrage, part => part.Barrage());
    }

    private void Barrage()
    {
        if (!MayFire) return;
        foreach (var shot in randomBullet.m_shotList) shot.m_afterDelay = Rng.Play.Range(0, LongestRest);
        randomBullet.StartIfIdle();
    }
}

/// <summary>Her belly.</summary>
public sealed class BossNhenClanWarSpawnSpiderBaby() : SpawnPart("BabySpiderBoss4", toSpawn: 0.5f, toClose: 0.75f);
