namespace Quorvel.Game.Bosses;

/// <summary>The angel's beams sweep to the right, next time to the left.</summary>
public sealed partial class BossThienSuLaserGun() : Boss8LaserGun(damageWithoutCarrier: 100)
{
}

/// <summary>Barrels that aim.</summary>
public sealed partial class BossThienSuAmingGun() : PhaseGun(toFire: 0.2f, toStop: null, toIdle: 0.5f)
{
    public Poses[] animList = [];

    public IReadOnlyList<BulletData> bulletDataAming { get => bulletData; set => bulletData = value; }

    protected override Poses[] Animators => animList;

    public void ShootAmingWeaponStep1() => ShootMainWeaponStep1();

    public void ShootAmingWeaponStep3() => ShootMainWeaponStep3();
}

/// <summary>Launchers; their pattern calls the third step after its last missile.</summary>
public sealed class BossThienSuMissileGun() : PhaseGun(toFire: 0.2f, toStop: null, toIdle: 0.5f);

/// <summary>Throws boomerangs.</summary>
public sealed class BossThienSuBoomerangGun() : PhaseGun(toStep2: 0.2f, toIdle: 0);

/// <summary>Emitters that fire a volley while they turn, to the right and next time to the left.</summary>
public sealed class BossThienSuArrowGun : PhaseGun
{
    public float laserRotationPhase1 = 30, durationRotationPhase1 = 3;
    public TweenRotation tweenRotation = null!;
    public Particles? effectLaser;
    public Poses[] animLaserList = [];

    private const string Unfold = "isLaserAttack2", Fold = "isLaserIdle";
    private const float SecondsToFire = 3, SecondsToStop = 1.8f;

    private int count;

    public IReadOnlyList<BulletData> bulletDataArrow { get => bulletData; set => bulletData = value; }

    protected override Poses[] Animators => animLaserList;

    public void ShootArrowStep1()
    {
        Trigger(Unfold);
        effectLaser.ShowAndPlay();
        SoundManager.Play("LaserCharge");
        this.After(SecondsToFire, arrows => arrows.ShootArrowStep2());
    }

    /// <summary>The template binds it to the end of the turn.</summary>
    public void ShootArrowStep3()
    {
        Trigger(Fold);
        this.After(SecondsToStop, arrows => arrows.Rest());
    }

    public override void CeaseFire()
    {
        base.CeaseFire();
        effectLaser.StopAndHide();
        Park(tweenRotation);
    }

    protected override void Rest()
    {
        base.Rest();
        Park(tweenRotation);
    }

    private void ShootArrowStep2()
    {
        effectLaser.StopAndHide();
        (tweenRotation.To, tweenRotation.Duration) = (++count % 2 == 1 ? -laserRotationPhase1 : laserRotationPhase1, durationRotationPhase1);
        tweenRotation.Restart();
        Shoot(bulletData);
    }
}

/// <summary>Throws a few boomerangs, and then lets them rain from above the screen: each phase has its own patterns for that.</summary>
public sealed class BossThienSuBoomerangRandom : WeaponPart
{
    public BrxShotCtrl? gun;

    /// <summary>A gun above the screen. It has a child for each of three phases, with a pattern for each entry of its list.</summary>
    public BrxShotCtrl gunBoomerangRandomPrefab = null!;

    private const float SecondsToFire = 0.5f, SecondsToRain = 1.5f;

    private BrxShotCtrl gunBoomerangRandom = null!;

    public override void OnBossRestart()
    {
        base.OnBossRestart();
        gunBoomerangRandom = Boss!.PutOut(gunBoomerangRandomPrefab, new Vector2(0, BossArena.Top));
    }

    public void ShootBoomerangRandomStep1()
    {
        Trigger(Attack1);
        ShowCharge();
        this.After(SecondsToFire, part => part.ShootBoomerangRandomStep2());
    }

    public void ShootBoomerangRandomStep2()
    {
        Trigger(Attack2);
        if (gun != null) Start(gun);
    }

    /// <summary>The template binds it to the end of the gun.</summary>
    public void ShootBoomerangRandomStep3()
    {
        Trigger(Attack3);
        HideCharge();
        gun?.StopShotRoutine();
        Trigger(Idle);
        this.After(SecondsToRain, part => part.Rain());
    }

    private void Rain()
    {
        if (!MayFire) return;
        var phase = ((ClanWarBoss)Boss!).phase;
        if (phase < gunBoomerangRandom.Object.Children.Count)
        {
            var patterns = gunBoomerangRandom.Object.Children[phase].Children;
            for (var i = 0; i < gunBoomerangRandom.m_shotList.Count; i++) gunBoomerangRandom.m_shotList[i].m_shotObj = patterns[i].Get<BrxBaseShot>();
        }
        gunBoomerangRandom.StartIfIdle();
    }
}
